namespace Holm.Game;

/// <summary>What places earn in the duels: once for the best one ever, and at the end of each season.</summary>
[Template("VirtualFightRankRewardUI")]
public sealed partial class VirtualFightRankRewardUI : ModeDialog
{
    private SwitchPageMgr m_switchPageMgr = null!;

    protected override void OnCreate()
    {
        m_switchPageMgr = new SwitchPageMgr(m_tfTabs, m_tfPages, this);
        m_switchPageMgr.BindChildPage<VirtualFightMaxRankRewardPage>(0, Texts.Duel.TabBestPlace);
        m_switchPageMgr.BindChildPage<VirtualFightTotalRankRewardPage>(1, Texts.Duel.TabSeason);
        m_switchPageMgr.CreatTab<FootTab>(0);
        m_switchPageMgr.SetTabRedNode(0, () => Duels.Data.HasMaxRankAward);
    }

    private void OnClickCloseBtn() => Close();
}

[Template("VirtualFightMaxRankRewardPage")]
public sealed partial class VirtualFightMaxRankRewardPage : ChildPageBase
{
    private List<VirtualFightMaxRankRewardItem>? m_items;

    protected override void RegisterEvent() => AddUIEvent(IChallenge_Event.GetMaxRankAwardRes, RefreshUI);

    protected override void OnCreate() => RefreshUI();

    private void RefreshUI()
    {
        m_textHeadline.text = Duels.Data.MaxRank > 0 ? G.R(Texts.Duel.BestPlace, Duels.Data.MaxRank) : G.R(Texts.Duel.NoPlaceYet);
        var tiers = Duels.Data.MaxRankAwardCfgs.ClaimableFirst(VirtualFightMaxRankRewardItem.StateOf);
        this.Fill(ref m_items, tiers, m_tfRows, static (item, tier) => item.Init(tier), m_itemTier);
    }
}

public sealed class VirtualFightMaxRankRewardItem : GoalRow
{
    public static ClaimState StateOf(CSVirtualFightMaxRankAwardCfg cfg)
    {
        var state = Duels.Data.GetMaxRankState(cfg.MaxRank);
        return ClaimButton.StateOf(state == VirtualFightMaxRankState.HasGet, state != VirtualFightMaxRankState.CantGet);
    }

    public void Init(CSVirtualFightMaxRankAwardCfg cfg)
    {
        ShowGoal(cfg.Desc, 0, 0, StateOf(cfg));
        ShowRewards(cfg.BootyList);
    }

    protected override void OnClaim() => VirtualFightNetMgr.GetMaxRankAwardReq();
}

public sealed class VirtualFightTotalRankRewardPage : RankRewardPage
{
    protected override void OnCreate() => Init(CSRankIDCommonList.RANKID_VIRTUAL_FIGHT, Modes.EndOf(VirtualFightDataMgr.Activity));
}

/// <summary>The first three of the duels, shown once in a season.</summary>
[Template("VirtualFightShowTopInfoUI")]
public sealed partial class VirtualFightShowTopInfoUI : ModeDialog
{
    public void InitUi(int cnt, CSVirtualFightMatchEntry[] resData)
    {
        foreach (var (place, entry) in ((RectTransform[])[m_tfFirst, m_tfSecond, m_tfThird]).Zip(resData.Take(cnt)))
            CreateWidgetByType<VirFightShowTopPlayerItem>(place)!.InitUi(new VirFightPlayerInfoData(entry.BaseShowData, entry.Rank));
    }

    private void OnClickCloseBtn() => Close();
}

[Template("VirFightShowTopPlayerItem")]
public sealed partial class VirFightShowTopPlayerItem : UIEventItem<VirFightShowTopPlayerItem>
{
    public void InitUi(VirFightPlayerInfoData who)
    {
        CreateWidget<DuelFigure>(m_itemFigure)!.Init(who);
        (m_textName.text, m_textFight.text) = (who.RoleName, Amounts.Short(who.FightVal));
        BindClickEvent(_ =>
        {
            if (who.IsRobot)
                UIManager.ShowTipMsg(Texts.Duel.Secret);
            else
                PlayerRows.ShowDetails(who.ShowData);
        });
    }
}
