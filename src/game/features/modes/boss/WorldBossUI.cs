/*
 * Shows the boss with the player's damage and attempts while the event is open, and the time of
 * the next opening while it is closed. Boss data and activity events both lead to OnDataUpdate,
 * which asks for the ranking again and redraws, and the board's own event fills the player's
 * place. ShowBoss runs if the event is open and data has arrived. Challenge and sweep both turn to
 * OnClickBuyBtn when no attempts are left.
 */
namespace Holm.Game;

/// <summary>Today's world boss: the weapons that it fears, the player's damage and place, and the way into the fight.</summary>
[Template("WorldBossUI")]
public sealed partial class WorldBossUI : ModeWindow
{
    private const CSRankIDCommonList Board = CSRankIDCommonList.RANKID_WORLD_BOSS;
    private const ActivityType Activity = ActivityType.ACTIVITY_TYPE_WORLD_BOSS;

    private UIActorWidget m_actorModel = null!;
    private RankTopThreeItem m_topThree = null!;
    private List<WorldBossUIWeaponItem>? m_worldBossUIWeaponItems;
    /// <summary>
    /// Id of the model on show, which lets ShowBoss skip loading it again when just damage or
    /// attempts have changed.
    /// </summary>
    private int m_modleId;

    private static WorldBossDataMgr Boss => WorldBossDataMgr.Instance;

    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        AddUIEvent(IWorldBossUI_Event.OnWorldBossDataUpdate, OnDataUpdate);
        AddUIEvent(ICommUI_Event.OnActivityOpenChg, OnDataUpdate);
        // Gets the time text, because the answer to the request that Refresh sends while closed
        // arrives later.
        this.OnNextOpening(Activity, m_textTime);
        this.OnBoard(Board, ShowOwnRank);
    }

    protected override void OnCreate()
    {
        CreateWidget<ModeEntries>(m_itemEntries)!.Init(Board, Texts.Modes.BossRules);
        m_topThree = CreateWidget<RankTopThreeItem>(m_itemTop)!;
        m_topThree.Init(Board, Amounts.Short);
        m_actorModel = CreateWidgetByType<UIActorWidget>(m_tfMonster)!;
        m_textTitle.text = ChallengeConfigMgr.Instance.GetChallengeConfig((int)FuncType.FUNC_TYPE_WORLD_BOSS)?.ChallengeName ?? "";
        Refresh();
    }

    private void OnDataUpdate()
    {
        // New boss data can mean new damage, which may have changed the top places.
        m_topThree.AskAgain();
        Refresh();
    }

    private void Refresh()
    {
        var isOpen = ActivityDataMgr.Instance.IsActivtyOpen(Activity);
        m_goOver.SetActive(!isOpen);
        foreach (var part in (SceneObject[])[m_goBoss, m_goFeared, m_goAttempts, m_btnSweep.sceneObject, m_btnChallenge.sceneObject])
            part.SetActive(isOpen);
        // Open without data draws nothing more here. The data event calls Refresh again once the
        // push is in.
        if (!isOpen)
            MainActivityNetMgr.Instance.GetActivityNextOpenTimeReq(Activity);
        else if (Boss.Data is { } data)
            ShowBoss(data);
    }

    private void ShowBoss(CSNotifyWorldBossData data)
    {
        m_textTime.RunWith(Texts.Modes.EndsIn, Modes.EndOf(Activity));
        if (WorldBossConfigMgr.Instance.GetWorldBossChapterConfig(data.ChapterID) is { } row && row.ModelID != m_modleId)
        {
            m_modleId = row.ModelID;
            m_actorModel.UpdateModel(UIActorModelType.Monster, (uint)row.ModelID);
            // A scale of 0 in the config counts as 1, or the boss would shrink to nothing.
            m_tfMonster.localScale = Vector3.one * (row.ModelScale == 0 ? 1 : row.ModelScale);
        }
        m_textBoss.text = LevelCfgMgr.Instance.GetChapterCfg(data.ChapterID)?.Name ?? "";
        m_textDamage.text = G.R(Texts.Modes.DamageToday, Amounts.Short(data.DailyTotalDamage));
        // Sweeping stays locked until there is damage from a fight, the same test that
        // OnClickSweepBtn makes.
        m_goSweepLock.SetActive(data.DailyMaxDamage == 0);
        // The old text stays while rules are unknown, since the attempts are then null and not
        // zero.
        if (Boss.AttemptsLeft is { } left)
            m_textCount.text = G.R(TextDefine.ID_LABEL_SHILIANZHIDI_LAST_CHALLENGE_TIP, left);
        this.Fill(ref m_worldBossUIWeaponItems, Boss.Feared, m_tfWeapons, static (item, weapon) => item.Init(weapon), m_itemWeapon);
    }

    private void ShowOwnRank(PlayerRankDataMgr board)
    {
        var own = Boss.Data?.DailyTotalDamage ?? 0;
        m_textSelfRank.text = Modes.OwnRankText(board.SelfRanking);
        m_textDistance.SetActive(board.SelfRanking != 1);
        // The larger score is taken first, so the gap cannot fall below zero: 1200 against an own
        // 800 leaves 400, and 500 against 800 leaves 0. First place has nobody ahead and hides the
        // text.
        m_textDistance.text = G.R(Texts.Modes.ToNextPlace, Amounts.Short(Math.Max(board.PreRankScore, own) - own));
    }

    private void OnClickSetBagBtn() => UISys.Mgr.ShowWindowAsync<WorldBossFightPlanUI>();

    private void OnClickBuyBtn()
    {
        if (WorldBossDataMgr.Rules is { } rules && Boss.Data is { } data)
            Modes.OfferAttempt(ChapterType.CHAPTER_TYPE_WORLD_BOSS, rules, data.BuyChallengeCnt, AdType.AD_TYPE_AD_WORLD_BOSS);
    }

    /// <summary>
    /// A sweep needs a best damage above 0 today, then an attempt, and then the player's consent.
    /// Unknown attempts fail the comparison and go the way of having none.
    /// </summary>
    private void OnClickSweepBtn()
    {
        if (Boss.Data is not { DailyMaxDamage: > 0 } data)
            UIManager.ShowTipMsg(Texts.Modes.FightBossFirst);
        else if (Boss.AttemptsLeft > 0)
            Modes.Ask(
                G.R(Texts.Modes.AskSweepBoss, Amounts.Short(data.DailyMaxDamage)),
                static () => ChallengeNetMgr.SaoDangReq(ChapterType.CHAPTER_TYPE_WORLD_BOSS)
            );
        else
            OnClickBuyBtn();
    }

    private void OnClickChallengeBtn()
    {
        // Null counts as no attempts here. Past this test Boss.Data is surely set, because
        // AttemptsLeft has a value only with data, and that is what the Data! below relies on.
        if (Boss.AttemptsLeft is not > 0)
            OnClickBuyBtn();
        else if (WorldBossDataMgr.Plan.Count == WorldBossDataMgr.PlanSize && !WorldBossDataMgr.Plan.Contains(0))
            Modes.Start(Boss.Data!.ChapterID);
        else
            OnClickSetBagBtn();
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>A weapon that the boss fears.</summary>
[Template("WorldBossUI/m_itemWeapon")]
public sealed partial class WorldBossUIWeaponItem : UIEventItem<WorldBossUIWeaponItem>
{
    public void Init(WorldBossWeaponLibConfig cfg)
    {
        UICommonCfg.SetSprite(m_imgFrame, UICommonCfg.GetItemQualityImgName(BagItemLooks.GetQuality(cfg.WeaponID)));
        UICommonCfg.SetSprite(m_imgIcon, BattleBagCfgMgr.Instance.GetBattleBagItemMergeCfg(cfg.WeaponID, 1)?.UIIcon);
        BindClickEvent(_ => ShowTips(cfg.WeaponID));
    }

    /// <summary>
    /// The id is looked up among the super weapons first and then among the player's bag weapons. A
    /// weapon found in neither opens nothing.
    /// </summary>
    private static void ShowTips(int id)
    {
        if (SuperWeaponDataMgr.Instance.GetSuperWeaponData((uint)id) is { } super)
            UISys.Mgr.ShowWindowAsync<SuperWeaponTipsUI>(window => window.InitUI(super.Config));
        else if (BagWeaponDataMgr.Current?.GetBagWeaponData(id) is { } weapon)
            BootyHelper.CommonClickFunc(BootyHelper.GetBaseShowData((uint)weapon.WeaponCfg.ChipItemID, 1));
    }
}
