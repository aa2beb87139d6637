namespace Holm.Game;

/// <summary>A reward on a track: it waits to be taken, is taken, or is locked.</summary>
[Template("RewardCell")]
public sealed partial class OrderSingleItem : UIWindowWidget
{
    private RewardItem m_rewardItem = null!;

    /// <summary>Shows the first of the rewards. A tap claims where it can, and else explains it.</summary>
    public void InitData(CSBootyAwardList? awards, Action? claim = null)
    {
        Show(awards?.AwardItemCnt > 0);
        if (awards is { AwardItemCnt: > 0 })
            InitData(awards.AwardItem[0], claim);
    }

    public void InitData(CSBootyAwardItem award, Action? claim = null)
    {
        m_rewardItem.InitItem(award, claim == null);
        m_rewardItem.ActiveNum(true);
        if (claim != null)
            m_rewardItem.BindClickEvent(_ => claim());
    }

    public void SetGetState(bool isCanGet, bool isGet, bool isBuy = true)
    {
        m_goLocked.SetActive(!isBuy);
        m_goCanGet.SetActive(isCanGet && isBuy);
        m_goRed.SetActive(isCanGet && isBuy);
        m_goHadGet.SetActive(isGet);
    }

    protected override void BindMemberProperty() => m_rewardItem = CreateWidgetByType<RewardItem>(m_tfReward)!;
}
