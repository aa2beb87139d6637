/*
 * Shows the next tower floor with its neighbours, monsters and rewards, and leads to the battle,
 * the sweep and the purchase of attempts. The floor is worked out once in OnCreate; later pushes
 * only run RefreshCounts, which updates the buttons and the attempts. The sweep button opens
 * SwapUI, which shows what a sweep would bring and sends the request. Both windows take attempts
 * and joint rewards from ClimbTowerDataMgr.
 */
namespace Holm.Game;

/// <summary>The tower: the next floor with its monsters, and the ways up.</summary>
[Template("ClimbTowerUI")]
public sealed partial class ClimbTowerUI : ModeWindow
{
    /// <summary>
    /// The most floors drawn on either side of the current one.
    /// </summary>
    private const int SideFloors = 3;

    private static readonly Color s_above = Color.Parse("76D5EA"),
        s_next = Color.Parse("F9CE39");

    private List<MonsterShowItem>? m_monsterShowItems;
    private List<ClimbTowerLayerItem>? m_leftLayerItems,
        m_rightLayerItems;
    private List<RewardItem>? m_rewardItems,
        m_firstItems;

    private static int Floors => LevelCfgMgr.Instance.GetChapterCfg(LevelCfgMgr.Instance.TowerChapterID)?.StageCount ?? 0;
    private static int SweepFloor => ElementTowerConfigMgr.Instance.GetFuncParam(TowerFuncType.TOWER_TYPE_SAODANG_STAGE);
    private static bool IsFinished => ClimbTowerDataMgr.MaxPassStage >= Floors;

    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        AddUIEvent(IChallenge_Event.OnClimbTowerDataUpdate, RefreshCounts);
    }

    protected override void OnCreate()
    {
        CreateWidget<ModeEntries>(m_itemEntries)!.Init(CSRankIDCommonList.RANKID_TOWER, Texts.Modes.TowerRules);
        CreateWidget<RankTopThreeItem>(m_itemTop)!.Init(CSRankIDCommonList.RANKID_TOWER, static floor => G.R(Texts.Social.Floor, floor));
        // The next floor, held at the top: after 12 of 100 it is 13, and after all 100 it stays
        // 100, so a finished tower still has a floor to show.
        var floor = Math.Min(ClimbTowerDataMgr.MaxPassStage + 1, Floors);
        m_textFloor.text = IsFinished ? G.R(Texts.Modes.TowerDone) : G.R(Texts.Social.Floor, floor);
        m_textFloor.color = IsFinished ? Color.white : s_next;

        // Floor 1 has nothing below it and floor 2 has one. For floor 13 this is 3, and the range
        // below gives 10, 11, 12.
        var below = Math.Min(floor - 1, SideFloors);
        this.Fill(
            ref m_leftLayerItems,
            [.. Enumerable.Range(floor - below, below)],
            m_tfLeft,
            static (ClimbTowerLayerItem item, int n) => item.Init(Color.white, n),
            m_itemLayer
        );
        // Stops at the top: on floor 99 of 100 only 100 is drawn, and on the last floor nothing.
        this.Fill(
            ref m_rightLayerItems,
            [.. Enumerable.Range(floor + 1, Math.Min(Floors - floor, SideFloors))],
            m_tfRight,
            static (ClimbTowerLayerItem item, int n) => item.Init(s_above, n),
            m_itemLayer
        );
        // A floor without a config leaves out monsters and rewards, but the counts and buttons are
        // still set.
        if (ElementTowerConfigMgr.Instance.GetTowerConfig(floor) is { } row)
            ShowFloor(row);
        RefreshCounts();
    }

    private void ShowFloor(TowerConfig row)
    {
        // One tip serves all the monsters; a click moves it to the one clicked.
        var tip = CreateWidgetByType<ChapterMonsterTipWidget>(m_transform, false)!;
        this.Fill(
            ref m_monsterShowItems,
            Array.FindAll(row.MonsterList, static id => id > 0),
            m_tfMonsters,
            (item, id) =>
            {
                item.Init(id);
                item.BindClickEvent(_ => tip.RefreshUI(id, item.transform));
            }
        );
        // In a finished tower the floor shown has been passed already, so there is no first reward
        // to offer.
        m_goFirst.SetActive(!IsFinished);
        if (!IsFinished)
            this.ShowBooty(ref m_firstItems, row.BootyID, m_tfFirstRewards);
        // These are the merged rewards of all floors up to and including this one, not of this
        // floor alone.
        this.Fill(
            ref m_rewardItems,
            ClimbTowerDataMgr.RewardsUpTo(row.LevelNO),
            m_tfRewards,
            static (item, reward) => item.InitItem(reward)
        );
    }

    private void RefreshCounts()
    {
        // The sweep opens once a set floor has been passed; until then the button's own words name
        // that floor.
        m_btnSweep.interactable = ClimbTowerDataMgr.MaxPassStage >= SweepFloor;
        m_textSweep.text = m_btnSweep.interactable ? G.R(Texts.Modes.Sweep) : G.R(Texts.Modes.FromFloor, SweepFloor);
        m_btnChallenge.sceneObject.SetActive(!IsFinished);
        // While the rules are unknown the number is null and the text stays as it is, rather than
        // showing a wrong count.
        if (ClimbTowerDataMgr.Instance.AttemptsLeft is { } left)
            m_textCount.text = G.R(TextDefine.ID_LABEL_SHILIANZHIDI_LAST_CHALLENGE_TIP, left);
    }

    private void OnClickSweepBtn()
    {
        Modes.Play(SysEffectSoundID.SysSoundBattleEnter);
        UISys.Mgr.ShowWindowAsync<SwapUI>();
    }

    private void OnClickChallengeBtn()
    {
        // Only a known count of exactly 0 leads to the purchase. A count that is still null
        // compares as false and goes to the battle.
        if (ClimbTowerDataMgr.Instance.AttemptsLeft == 0)
            OnClickBuyBtn();
        else
            Modes.Start(LevelCfgMgr.Instance.TowerChapterID);
    }

    private void OnClickBuyBtn()
    {
        // The offer needs the rules, so without them the click does nothing.
        if (ClimbTowerDataMgr.Rules is { } rules)
            Modes.OfferAttempt(
                ChapterType.CHAPTER_TYPE_TOWER,
                rules,
                ClimbTowerDataMgr.Instance.BuyChallengeCnt,
                AdType.AD_TYPE_AD_CLIMB_TOWER
            );
    }

    private void OnClickCloseBtn() => Close();
}

[Template("ClimbTowerUI/m_itemLayer")]
public sealed partial class ClimbTowerLayerItem : UIWindowWidget
{
    public void Init(Color color, int floor) => (m_textPoint.color, m_textPoint.text) = (color, $"{floor}");
}

/// <summary>What sweeping the tower brings: all floors up to the last checkpoint.</summary>
[Template("SwapUI")]
public sealed partial class SwapUI : ModeDialog
{
    private List<RewardItem>? m_rewardItems;

    protected override void RegisterEvent() => AddUIEvent(IChallenge_Event.OnClimbTowerDataUpdate, RefreshCount);

    protected override void OnCreate()
    {
        var passed = ClimbTowerDataMgr.MaxPassStage;
        // Finds the last checkpoint passed: with checkpoints at 10, 20 and 30 and 27 floors
        // passed, it is 20. The cast to int? makes Max give null instead of throwing when none is
        // passed, and that becomes 0.
        var reach =
            ElementTowerConfigMgr
                .Instance.GetAllTowerConfig()
                .Where(row => row.RecordPoint > 0 && row.LevelNO <= passed)
                .Max(static row => (int?)row.LevelNO)
            ?? 0;
        m_textHeadline.text = G.R(Texts.Modes.YourFloor, passed);
        m_textWords.text = G.R(Texts.Modes.SweepsUpTo, reach);
        this.Fill(ref m_rewardItems, ClimbTowerDataMgr.RewardsUpTo(reach), m_tfRewards, static (item, reward) => item.InitItem(reward));
        RefreshCount();
    }

    private void RefreshCount()
    {
        // Unknown attempts leave the text and the button untouched until a push brings the counts.
        if (ClimbTowerDataMgr.Instance.AttemptsLeft is not { } left)
            return;
        m_textRemain.text = G.R(Texts.Modes.TowerAttempts, left);
        UISpriteHelper.Instance.SetGray(m_btnSweep.sceneObject, left == 0);
    }

    /// <summary>
    /// Only asks for the sweep. The remaining attempts change when the next tower push runs
    /// RefreshCount.
    /// </summary>
    private void OnClickSweepBtn() => ChallengeNetMgr.SaoDangReq(ChapterType.CHAPTER_TYPE_TOWER);

    private void OnClickCloseBtn() => Close();
}
