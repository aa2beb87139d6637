/*
 * Lists what the bands of a board earn, with the time that is left. The dialog only hosts
 * RankRewardPage, which draws the bands at once and asks for the player's place. When the place
 * arrives, the same rows are filled again and the player's band is lit.
 */
namespace Holm.Game;

/// <summary>What the places of a mode's board earn, and when.</summary>
[Template("ShiLianZhiDiRewardUI")]
public sealed partial class ShiLianZhiDiRewardUI : ModeDialog
{
    public void Init(CSRankIDCommonList rankId, int endTime) => CreateWidgetByType<RankRewardPage>(m_tfPage)!.Init(rankId, endTime);

    private void OnClickCloseBtn() => Close();
}

[Template("RankRewardPage")]
public partial class RankRewardPage : ChildPageBase
{
    private List<WorldBossRankRewardItem>? m_items;

    public void Init(CSRankIDCommonList rankId, int endTime)
    {
        // A board without rewards leaves the page as it is: no rows, no countdown and no request.
        if (RankConfigMgr.Instance.GetRankRewardList(rankId) is not { } bands)
            return;
        // The own place isn't known yet; 0 lies before the first place, so no band is lit.
        this.Fill(ref m_items, bands, m_tfRows, static (item, band) => item.SetCfg(band, 0));
        m_textTime.RunWith(Texts.Modes.TrialTimeLeft, endTime);
        this.OnOwnRank(
            rankId,
            ranking =>
            {
                m_textSelfRank.text = Modes.OwnRankText(ranking);
                this.Fill(ref m_items, bands, m_tfRows, (item, band) => item.SetCfg(band, ranking));
            }
        );
        // Sent after the listener above is registered, since the answer comes only as an event.
        Modes.AskOwnRank(rankId);
    }
}

[Template("WorldBossRankRewardItem")]
public sealed partial class WorldBossRankRewardItem : UIWindowWidget
{
    private List<RewardItem>? m_rewardItems;

    /// <summary>The band in which the player stands is lit.</summary>
    public void SetCfg(RankBootyConfig band, int ownRank)
    {
        // MaxRank is the best place and so the smaller number. A band from 4 to 10 has MaxRank 4
        // and MinRank 10, and is lit for place 7.
        UICommonCfg.SetSprite(m_go.GetComponent<Image>(), band.MaxRank <= ownRank && ownRank <= band.MinRank ? "row-self" : "row");
        UICommonCfg.SetSprite(m_imgRank, UICommonCfg.GetRankIcon((int)band.MaxRank));
        // The icon is kept for bands that begin at place 1, 2 or 3.
        m_imgRank.sceneObject.SetActive(band.MaxRank <= 3);
        m_textRank.text = band.MaxRank == band.MinRank ? $"{band.MaxRank}" : $"{band.MaxRank}-{band.MinRank}";
        this.ShowBooty(ref m_rewardItems, (int)band.BootyID, m_tfRewards);
    }
}
