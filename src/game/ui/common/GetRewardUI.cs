using System.Collections;

namespace Holm.Game;

/// <summary>Shows what the player got, one thing after the other.</summary>
[Template("GetRewardUI")]
public sealed partial class GetRewardUI : UIWindow
{
    private const float FirstDelay = 0.1f,
        ItemDelay = 0.08f,
        PopTime = 0.22f;

    // Until the first of it can be read: the second press of a double one isn't meant for it.
    private const float ReadingTime = 0.45f;
    private const int Columns = 5,
        RowHeight = 172,
        MostRows = 3;

    private List<RewardItem>? m_rewardItem;
    private GameRoutine? m_Routine;

    /// <summary>Whether it is heard when it opens.</summary>
    public bool NeedAudio { get; set; } = true;

    public override UIWindowType GetWindowType() => UIWindowType.WindowTop;

    public override ModalType GetModalType() => ModalType.NormalType;

    public override void OnBackKey() => OnClickCloseBtn();

    public void Init(CSBootyAwardList awardList, bool bShowExp, bool isSort) => Init(Shown(awardList, bShowExp), isSort);

    /// <param name="why">Said below what nobody has asked for.</param>
    public void Init(CSBootyAwardList awardList, string why)
    {
        Init(awardList, false, false);
        Explain(why);
    }

    public void Init(List<BootyBaseShowData> awardList, bool isSort)
    {
        Explain("");
        HoldBackPresses(ReadingTime);
        if (isSort)
            awardList = [.. awardList.OrderByDescending(static award => award.Quality)];
        StopRoutine(m_Routine);
        AdjustIconNum(ref m_rewardItem, awardList.Count, m_tfRewardNode);
        foreach (var item in m_rewardItem)
            item.Show(false);
        // What doesn't fit is scrolled to as it comes.
        var rows = (awardList.Count + Columns - 1) / Columns;
        ((RectTransform)m_scrollRewards.transform).SetSizeWithCurrentAnchors(1, Math.Min(rows, MostRows) * RowHeight + 6);
        // Between the rewards a tap goes on, too, unless there is more to scroll to.
        m_scrollRewards.GetComponent<Graphic>()!.raycastTarget = rows > MostRows;
        m_Routine = StartRoutine("InitRewardUI", Reveal(awardList));
    }

    /// <summary>What of a list is worth a window.</summary>
    internal static List<BootyBaseShowData> Shown(CSBootyAwardList awardList, bool bShowExp) =>
        BootyHelper.GetBaseShowDataList(awardList).FindAll(award => bShowExp || award.type != BootyItemType.BOOTY_ITEM_TYPE_EXP);

    private void Explain(string why)
    {
        m_textWhy.text = why;
        m_textWhy.sceneObject.SetActive(why != "");
    }

    protected override void OnCreate()
    {
        CreateUIEffect(CommonEffectID.UIgongxihuode1, m_tfEffectGetBgNode);
        if (NeedAudio)
            AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundGongXiHuoDe);
    }

    protected override void OnDestroy() => StopRoutine(m_Routine);

    private IEnumerator Reveal(List<BootyBaseShowData> awards)
    {
        yield return new WaitForRealSeconds(FirstDelay);
        for (var i = 0; i < awards.Count; i++)
        {
            ShowItem(m_rewardItem![i], awards[i]);
            m_scrollRewards.verticalNormalizedPosition = 0;
            yield return new WaitForRealSeconds(ItemDelay);
        }
        GameEvent
            .Get<ICommUI>()
            .ShowCurrencyGetEffectUI(Has(BootyItemType.BOOTY_ITEM_TYPE_GOLD), Has(BootyItemType.BOOTY_ITEM_TYPE_DIAMOND));

        bool Has(BootyItemType type) => awards.Exists(award => award.type == type);
    }

    private static void ShowItem(RewardItem item, BootyBaseShowData award)
    {
        item.InitItem(award, showQualityBoxEffect: true);
        item.SetName(award);
        item.Show(true);
        item.transform.localScale = Vector3.one * 0.5f;
        Tween.Scale(item.sceneObject, Vector3.one, PopTime).SetEase(Ease.OutBack).SetIgnoreTimeScale();
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.UIAwardAppear);
    }

    private void OnClickCloseBtn()
    {
        Close();
        GameEvent.Get<ICommUI>().OnTapToGoOn();
        GameEvent.Get<ICommUI>().ShowActiveWeaponUI();
    }
}
