using static ResDef.VirtualFightFuncID;

namespace Holm.Game;

/// <summary>The mirror duel: the best players and the own rivals on one stair, with income, attempts and the ways to the plans.</summary>
[Template("VirtualFightMainUI")]
public sealed partial class VirtualFightMainUI : ModeWindow, IEventWindow
{
    private const CSRankIDCommonList Board = CSRankIDCommonList.RANKID_VIRTUAL_FIGHT;

    private List<VirFightPlayerInfoData> m_rankPlayerInfoList = [];
    private List<VirtualFightPlayerInfoItem>? m_cards;
    private VirFightPlayerInfoData? m_selfInfoData;
    private ChapterBoxTip m_dailyPreview = null!;

    // Whom a fight that is being bought is for.
    private ulong m_tempRoleId;
    private int m_shownSecond,
        m_shownRank;

    public ActivityType? Event => VirtualFightDataMgr.Activity;
    public TextDefine News => Texts.Duel.SeasonOver;

    private static VirtualFightDataMgr Data => VirtualFightDataMgr.Instance;
    private static VirtualFightSaveData Saved => ClientSaveData.Instance.GetSaveData<VirtualFightSaveData>();
    private static CSActivityOpenEntry? Season => ActivityDataMgr.Instance.GetActivityEntry(VirtualFightDataMgr.Activity);
    private static int CooldownLeft =>
        Data.LastRefreshTime + VirtualFightDataMgr.Param(VIRTUAL_FIGHT_MATCH_REFRESH_TIME) - TimeUtil.GetServerSeconds();
    private static int HangTime =>
        Season is { } season
            ? Math.Clamp(
                TimeUtil.GetServerSeconds() - (Data.LastDrawHangBootyTime != 0 ? Data.LastDrawHangBootyTime : (int)season.OpenTime),
                0,
                VirtualFightDataMgr.Param(VIRTUAL_FIGHT_HANG_MAX_TIME)
            )
            : 0;

    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        this.OnBoard(Board, OnRankDataChange);
        AddUIEvent(IChallenge_Event.OnVirFightMatchDataUpdate, AskBoard);
        AddUIEvent(ICommUI_Event.OnActivityOpenChg, RefreshSeason);
        foreach (
            var id in (int[])
                [
                    IChallenge_Event.UpdateVirFightData,
                    IChallenge_Event.GetMaxRankAwardRes,
                    IChallenge_Event.OnGetDailyReward,
                    IChallenge_Event.OnRcvHangAward,
                ]
        )
            AddUIEvent(id, RefreshTopUiInfo);
        AddUIEvent<int>(IChallenge_Event.OnUnLockSlot, _ => RefreshTopUiInfo());
        AddUIEvent<int>(IChallenge_Event.OnUnLockUnit, _ => RefreshTopUiInfo());
        AddUIEvent<VirFightPlayerInfoData, bool>(IChallenge_Event.UpdateLineUpData, ShowLineUp);
        AddUIEvent<ulong, int>(IChallenge_Event.OnBuyChangeCntCanEnterBattle, (roleId, _) => m_tempRoleId = roleId);
        AddUIEvent<int>(IWorldBossUI_Event.ChallengeActBuyCountRes, OnFightBought);
        AddUIEvent<int, CSVirtualFightMatchEntry[]>(IChallenge_Event.OnShowTopVirFightPlayerInfo, ShowTopThree);
    }

    protected override void OnCreate()
    {
        CreateWidgetByType<CurrencyDisplayBlock>(m_tfCurrencies)!
            .SetShowType(CurrencyType.CURRENCY_VIRTUAL_FIGHT_MONEY, CurrencyType.CURRENCY_DIAMOND);
        m_dailyPreview = CreateWidgetByType<ChapterBoxTip>(m_transform, false)!;
        RefreshSeason();

        // Once a season.
        if (Season?.OpenTime >= Saved.LastVirFightTopThreeData)
            VirtualFightNetMgr.Instance.VirtualFightGetShowTopReq();
    }

    protected override void OnUpdate()
    {
        if (m_shownSecond != TimeUtil.GetServerSeconds())
            RefreshClocks();
    }

    private static bool CheckOpen()
    {
        if (!VirtualFightDataMgr.IsOpen)
            UIManager.ShowTipMsg(Texts.Modes.Closed);
        return VirtualFightDataMgr.IsOpen;
    }

    private static void AskBoard() =>
        PlayerRankNetMgr.Instance.GetRankReq(Board, VirtualFightDataMgr.Param(VIRTUAL_FIGHT_FIX_SHOW_PLAYER_CNT));

    private static void ShowLineUp(VirFightPlayerInfoData rival, bool showInfoUi)
    {
        if (showInfoUi)
            UISys.Mgr.ShowWindowAsync<VirtualFightPlayerInfoUI>(window => window.Init(rival, false));
    }

    private static void ShowTopThree(int cnt, CSVirtualFightMatchEntry[] list)
    {
        if (cnt < 1)
            return;
        Saved.LastVirFightTopThreeData = TimeUtil.GetServerSeconds();
        Saved.SaveSoon();
        UISys.Mgr.ShowWindowAsync<VirtualFightShowTopInfoUI>(window => window.InitUi(cnt, list));
    }

    private void RefreshSeason()
    {
        m_goEnded.SetActive(!VirtualFightDataMgr.IsOpen);
        if (VirtualFightDataMgr.IsOpen)
        {
            m_textTime.RunWith(Texts.Modes.EndsIn, Modes.EndOf(VirtualFightDataMgr.Activity));
            AskBoard();
        }
        else
            m_textTime.Stop(G.R(Texts.Kit.Ended));
        RefreshTopUiInfo();
    }

    private void RefreshTopUiInfo()
    {
        m_textCount.text = G.R(Texts.Duel.FightsToday, Data.GetTodayCanFightCnt(), Data.GetTodayCanFightMaxCnt());
        ShowDot(m_goRewardRed, () => Data.HasMaxRankAward);
        ShowDot(m_goLineUpRed, () => VirtualFightDataMgr.IsOpen && (Data.CheckSlotRed() || Data.CheckUnitCanUnLock()));
        ShowDot(m_goDailyRed, () => VirtualFightDataMgr.IsOpen && Data.CheckDailyReward());
        m_goDailyDone.SetActive(Data.DailyRewardGet == 1);
        RefreshClocks();
    }

    private void RefreshClocks()
    {
        m_shownSecond = TimeUtil.GetServerSeconds();
        m_progressHang.Set(
            (float)HangTime / Math.Max(1, VirtualFightDataMgr.Param(VIRTUAL_FIGHT_HANG_MAX_TIME)),
            Countdown.Format(HangTime)
        );
        ShowDot(m_goHangRed, static () => HangTime >= VirtualFightDataMgr.Param(VIRTUAL_FIGHT_HANG_DRAW_MINTIME));
        m_textRefresh.text = CooldownLeft > 0 ? G.R(Texts.Duel.RefreshIn, CooldownLeft) : G.R(Texts.Duel.Refresh);
    }

    private void OnRankDataChange(PlayerRankDataMgr board)
    {
        m_rankPlayerInfoList =
        [
            .. board
                .PlayerRankDatas.Take(VirtualFightDataMgr.Param(VIRTUAL_FIGHT_FIX_SHOW_PLAYER_CNT) + 1)
                .Select(static row => new VirFightPlayerInfoData(row.BaseShowData, row.Rank)),
        ];
        if (board.SelfRankData is not { } own)
            return;
        m_selfInfoData = new VirFightPlayerInfoData(own.BaseShowData, own.Rank);
        Duels.ShowIncome(m_imgIncome, m_textIncome, m_selfInfoData.Rank);

        // Who is on the board and a rival too keeps his button.
        var cards = Data.GetMatchDataList().Concat(m_rankPlayerInfoList).Append(m_selfInfoData).OrderBy(static who => who.Rank).ToList();
        if (Data.GetSaoDangPlayerInfoData() is { } swept)
            cards.Add(swept);
        cards = [.. cards.DistinctBy(static who => who.RoleId)];
        AdjustIconNum(ref m_cards, cards.Count, m_tfRows);
        foreach (var (i, who) in cards.Index())
            m_cards[i].Refresh(who, i);

        if (m_shownRank == m_selfInfoData.Rank)
            return;
        m_shownRank = m_selfInfoData.Rank;
        LayoutRebuilder.ForceRebuildLayoutImmediate(m_tfRows);
        m_scrollList.verticalNormalizedPosition = m_shownRank > VirtualFightDataMgr.Param(VIRTUAL_FIGHT_FIX_SHOW_PLAYER_CNT) ? 0 : 1;
    }

    private void OnFightBought(int chapterType)
    {
        if (
            chapterType == (int)ChapterType.CHAPTER_TYPE_VIRTUAL_FIGHT
            && Data.GetMatchDataList().Find(rival => rival.RoleId == m_tempRoleId) is { } found
        )
            Duels.VirtualFightStartBattleCheck(found);
        m_tempRoleId = 0;
    }

    private void OnClickRuleBtn() => GameEvent.Get<ICommUI>().ShowCommRuleUI(G.R(Texts.Duel.Rules));

    private void OnClickBuyBtn() => Duels.OfferFight(null);

    private void OnClickWeaponPlanBtn()
    {
        if (CheckOpen())
            UISys.Mgr.ShowFullWindowAsync<VirtualFightWeaponPlanUI>();
    }

    private void OnClickLineUpBtn()
    {
        if (CheckOpen() && m_selfInfoData is { } own)
            UISys.Mgr.ShowWindowAsync<VirtualFightPlayerInfoUI>(window => window.Init(own, true));
    }

    private void OnClickRecordsBtn() => UISys.Mgr.ShowWindowAsync<VirtualFightChallengeRecordUI>();

    private void OnClickHangBtn()
    {
        if (HangTime >= VirtualFightDataMgr.Param(VIRTUAL_FIGHT_HANG_DRAW_MINTIME))
            VirtualFightNetMgr.Instance.VirtualFightRcvHangAwardReq();
        else
            UIManager.ShowTipMsg(Texts.Duel.IncomeTooSmall);
    }

    private void OnClickRefreshBtn()
    {
        if (Data.DailyRefreshCnt >= VirtualFightDataMgr.Param(VIRTUAL_FIGHT_DAILY_MATCH_REFRESH_CNT))
            UIManager.ShowTipMsg(Texts.Duel.NoRefreshes);
        else if (CooldownLeft > 0)
            UIManager.ShowTipMsg(Texts.Duel.RefreshCooling);
        else
            VirtualFightNetMgr.Instance.QueryRefreshMatchDataReq();
    }

    private void OnClickShopBtn() => Exchanges.Open(ShopType.SHOP_TYPE_VIRTUAL_FIGHT, CurrencyType.CURRENCY_VIRTUAL_FIGHT_MONEY);

    private void OnClickRewardBtn() => UISys.Mgr.ShowWindowAsync<VirtualFightRankRewardUI>();

    private void OnClickDailyBtn()
    {
        if (!CheckOpen())
            return;
        if (Data.CheckDailyReward())
            VirtualFightNetMgr.Instance.VirtualFightRecvDailyAwardReq();
        else
            m_dailyPreview.SetValue(
                VirtualFightDataMgr.Param(VIRTUAL_FIGHT_FIRST_BATTLE_SHOW_BOOTY),
                0,
                (RectTransform)m_btnDaily.transform
            );
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>Somebody on the stair; they stand left and right by turns.</summary>
[Template("VirtualFightPlayerInfoItem")]
public sealed partial class VirtualFightPlayerInfoItem : UIWindowWidget
{
    private const float Left = -140,
        Right = 129;

    private VirFightPlayerInfoData m_infoData = null!;
    private DuelFigure m_figure = null!;

    public void Refresh(VirFightPlayerInfoData data, int index)
    {
        m_infoData = data;
        var isSelf = ActorHelper.IsSelfRoleId(data.RoleId);
        m_go.name = isSelf ? "self" : RivalName(data);
        var side = index % 2 == 1 ? Left : Right;
        m_rectPlace.anchoredPosition = new Vector2(index == 0 ? 0 : side, 0);
        m_figure.Init(data);
        UICommonCfg.SetSprite(m_imgPlate, isSelf ? "row-self" : "row");
        m_textRank.text = Duels.PlaceText(data.Rank);
        m_textName.text = data.RoleName;
        m_textFight.text = Amounts.Short(data.FightVal);
        Duels.ShowIncome(m_imgIncome, m_textIncome, data.Rank);
        m_btnFight.sceneObject.SetActive(data.CanChallenge);
        m_textAction.text = Duels.ActionOn(data);
    }

    private static string RivalName(VirFightPlayerInfoData data)
    {
        if (Duels.Data.IsSwept(data))
            return "swept";
        return data.CanChallenge ? "rival" : "leader";
    }

    protected override void BindMemberProperty() => m_figure = CreateWidget<DuelFigure>(m_itemFigure)!;

    private void OnClickBodyBtn()
    {
        if (ActorHelper.IsSelfRoleId(m_infoData.RoleId))
            UIManager.ShowTipMsg(Texts.Duel.ThatIsYou);
        else
            VirtualFightNetMgr.Instance.QueryDefenseListReq(m_infoData.RoleId, m_infoData, true);
    }

    private void OnClickFightBtn() => Duels.Challenge(m_infoData);
}
