/*
 * Shows what the patrol has gathered, how long it has run and what it yields in an hour, and
 * offers quick patrols. OnCreate takes the stamina cost and the yields from the furthest chapter
 * won, then starts a timer that redraws the clock each second. Rewards, adverts and stamina are
 * redrawn on their events, and the buttons send requests through TourNetMgr and AdDataMgr.
 * OnDestroy stops the timer and the background sound and raises OnMainTourUIClose, on which
 * ShowGuaJiTipProgress ends its turn.
 */
namespace Holm.Game;

/// <summary>The patrol: what it has gathered so far, and quick patrols for stamina or an advert.</summary>
[Template("MainTourUI")]
public sealed partial class MainTourUI : UIWindow
{
    private const AdType Advert = AdType.AD_TYPE_QUICK_FINISH_BATTLE;
    /// <summary>
    /// A float, so that parts of an hour survive the division: 30600 seconds give 8.5.
    /// </summary>
    private const float Hour = 3600;

    /// <summary>
    /// Must ascend, since RefreshMultiple takes the last entry that can be paid for as the largest.
    /// </summary>
    private readonly int[] m_multipleCntList = [Params.Int(FuncIdDef.TourLevel1), Params.Int(FuncIdDef.TourLevel2)];
    private List<RewardItem>? m_rewardList;
    private List<MainTourCurrencyItem>? m_currencyItemList;
    private GameTimer? m_tourTimer;
    private uint m_audioGID;
    private int m_multipleIndex;
    /// <summary>
    /// The stamina for a single quick patrol, from the chapter; 0 until OnCreate has found one.
    /// </summary>
    private int m_initUseTili;

    private static TourDataMgr Tour => TourDataMgr.Instance;
    private static uint Stamina => PlayerData.Current?.GetMoney(CurrencyType.CURRENCY_STMA) ?? 0;
    /// <summary>
    /// Never below 0, even if more patrols were made than the limit now allows.
    /// </summary>
    private static int QuickToursLeft => Math.Max(0, Params.Int(FuncIdDef.QuickTourDailyLimitCnt) - (int)Tour.QuiTourCnt);
    /// <summary>
    /// With a chapter cost of 5 and a multiple of 2 this is 10.
    /// </summary>
    private int QuickTourTiLi => m_multipleCntList[m_multipleIndex] * m_initUseTili;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    /// <summary>The seconds for which a patrol gathers; a monthly card adds to them.</summary>
    public static int GetMaxTourTime()
    {
        var privilege = PrivilegeDataMgr.Instance.GetPrivilegeData(PrivilegeType.PRIVILEGE_TYPE_ADD_TOUR_TIME);
        // The bonus counts only while the monthly card is active. It is a percentage, and the
        // multiplication comes first because whole numbers are divided: 28800 with 25 percent
        // gives 28800 * 125 / 100 = 36000, whereas 125 / 100 alone would be 1 and lose the bonus.
        var percent = privilege != null && MonthlyCardDataMgr.Instance.CheckActiveIsOpen() ? (int)privilege.Val : 0;
        return Params.Int(FuncIdDef.TourMaxTime) * (100 + percent) / 100;
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(ITourUI_Event.OnRefreshTourInfo, RefreshTourInfo);
        AddUIEvent(IADLogic_Event.OnADDataChange, RefreshAD);
        // A card changes the maximum, and with it the clock and the bar.
        AddUIEvent(ImonthlyCard_Event.OnMonthlyDataChange, RefreshTime);
        // Redraws the cost only; the multiple that the player has chosen stays.
        AddUIEvent<int, int>(IActorLogicEvent_Event.OnMainPlayerPowerChange, (_, _) => RefreshQuickTourTiLi());
        AddUIEvent<FuncOpenTypeList>(IFuncOpenLogic_Event.OnFuncOpenDataChange, OnFuncOpen);
    }

    protected override void OnCreate()
    {
        // A role that has won no wave yet patrols the first chapter.
        var furthest = ActorHelper.GetMaxPassChapterID(LevelDifficultType.DifficultNormal, ChapterType.CHAPTER_TYPE_NORMAL);
        if (LevelCfgMgr.Instance.GetChapterCfg(furthest > 0 ? furthest : Params.Int(FuncIdDef.FirstGuideChapterID)) is not { } chapter)
            return;
        // Must be set before RefreshMultiple, which weighs this cost against the stamina.
        m_initUseTili = chapter.TourCostStma;
        m_textCharter.text = ChapterTexts.Title(chapter);
        // Entries without a type or an amount are left out.
        var yields = Array.FindAll(chapter.HangDropCurrency, static drop => drop is { Type: not 0, Num: > 0 });
        this.Fill(ref m_currencyItemList, yields, m_tfCurrencies, (item, drop) => item.Init(drop));

        RefreshTourInfo();
        RefreshMultiple();
        m_tourTimer = GameTimerMgr.Instance.CreateLoopTimer("TourUiTime", 1, RefreshTime);
        m_audioGID = AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundYouLiUIBg);
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundCommonTips);
    }

    protected override void OnDestroy()
    {
        GameTimerMgr.Instance.DestroyTimer(m_tourTimer);
        AudioSys.GameMgr.StopAudioClip(m_audioGID);
        GameEvent.Get<ITourUI>().OnMainTourUIClose();
    }

    private void RefreshTourInfo()
    {
        // Advert and clock don't depend on the rewards, so they are drawn even when there is no
        // patrol data and the rest is left as it was.
        RefreshAD();
        RefreshTime();
        if (Tour.GetHangTourAwardInfo() is not { } rewards)
        {
            UIManager.ShowTipMsg(G.R(Texts.Hub.NoPatrolData));
            return;
        }
        this.ShowAwards(ref m_rewardList, rewards, m_rectItemRoot);
        m_goNoReward.SetActive(rewards.AwardItemCnt == 0);
        m_btnReceive.IsPromising = rewards.AwardItemCnt > 0;
        ShowDot(m_goReceiveRed, static () => Tour.GetHangTourAwardInfo()?.AwardItemCnt > 0);
        ShowDot(m_goTourRed, static () => QuickToursLeft > 0 && Tour.IsShowFastTourRedDot());
        m_textTourLeft.text = G.R(Texts.Hub.LeftToday, QuickToursLeft);
        m_btnTour.IsPromising = QuickToursLeft > 0;
    }

    private void RefreshTime()
    {
        var most = GetMaxTourTime();
        // Time beyond the maximum gathers nothing more, so clock and bar stop there: 40000 seconds
        // with a maximum of 36000 show ten hours and a full bar.
        var time = Math.Min(Tour.SecondsToured, most);
        m_textGuajiMaxTime.text = G.R(Texts.Hub.PatrolHours, most / Hour);
        m_textTime.text = G.R(Texts.Hub.PatrolTime, TimeUtil.GetFormatTime(time, FormatTimeType.DayToHourMinSecType, ":"));
        m_sliderTime.value = (float)time / most;
    }

    private void RefreshAD()
    {
        m_goAdvert.SetActive(AdDataMgr.Instance.IsCanWatchAD(Advert));
        m_textAdTime.text = G.R(Texts.Hub.LeftToday, AdDataMgr.Instance.GetAdCanWatchNum(Advert));
    }

    private void OnFuncOpen(FuncOpenTypeList opened)
    {
        if (opened.ContainsKey(FuncType.FUNC_TYPE_MULTIPLE_TOUR))
            RefreshMultiple();
    }

    /// <summary>Chooses the largest multiple that the stamina pays for.</summary>
    private void RefreshMultiple()
    {
        var isOpen = FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_MULTIPLE_TOUR);
        m_btnMultiple.sceneObject.SetActive(isOpen);
        // With a cost of 5 and multiples 2 and 4, a stamina of 20 picks the second and 15 the
        // first. When neither can be paid for the search gives -1, which is raised to 0, and the
        // cost is shown in the warning colour.
        m_multipleIndex = isOpen ? Math.Max(0, Array.FindLastIndex(m_multipleCntList, times => times * m_initUseTili <= Stamina)) : 0;
        RefreshQuickTourTiLi();
    }

    private void RefreshQuickTourTiLi()
    {
        m_textMultiple.text = $"×{m_multipleCntList[m_multipleIndex]}";
        m_textConsume.text = UICommonCfg.GetColorDesc(Stamina < QuickTourTiLi ? "FF7A7A" : "", $"×{QuickTourTiLi}");
    }

    private void OnClickMultipleBtn()
    {
        // Goes round the list, and may land on a multiple that costs too much; the colour of the
        // cost then tells so.
        m_multipleIndex = (m_multipleIndex + 1) % m_multipleCntList.Length;
        RefreshQuickTourTiLi();
    }

    /// <summary>
    /// Sends the multiple, not the stamina. If patrols are left but the stamina falls short, the
    /// purchase window opens instead.
    /// </summary>
    private void OnClickTourBtn()
    {
        // When none is left the refusal says so: no stamina is sold for it.
        if (Stamina >= QuickTourTiLi || QuickToursLeft == 0)
            TourNetMgr.Instance.DrawQuickTourBootyReq(m_multipleCntList[m_multipleIndex]);
        else
            GameEvent.Get<IShopUI>().ShowBuyPowerUI();
    }

    private void OnClickReceiveBtn()
    {
        // Goes by the rewards drawn last; null, before patrol data has come, counts as empty.
        if (m_rewardList?.Count > 0)
            TourNetMgr.Instance.DrawHangTourBootyReq();
        else
            UIManager.ShowTipMsg(Texts.Hub.PatrolIsEmpty);
    }

    private void OnClickADBuyBtn() => AdDataMgr.Instance.ShowAd(Advert);

    /// <summary>
    /// The button that closes the tip is also what is switched on to show it.
    /// </summary>
    private void OnClickInfoBtn() => m_btnCloseTip.sceneObject.SetActive(true);

    private void OnClickCloseTipBtn() => m_btnCloseTip.sceneObject.SetActive(false);

    private void OnClickCloseBtn() => Close();
}

/// <summary>How much of a currency a patrol gathers in an hour.</summary>
[Template("MainTourCurrencyItem")]
public sealed partial class MainTourCurrencyItem : UIEventItem<MainTourCurrencyItem>
{
    public void Init(ChapterHangDropCurrency drop)
    {
        // Built once here and kept by the click handler, so that a tap shows details for the same
        // hourly amount.
        var currency = BootyHelper.GetCurrencyBaseShowData((CurrencyType)drop.Type, drop.Num);
        UICommonCfg.SetSprite(m_imgIcon, UICommonCfg.GetCurrencyIconName((CurrencyType)drop.Type));
        m_textNum.text = G.R(Texts.Hub.AnHour, drop.Num);
        BindClickEvent(_ => BootyHelper.CommonClickFunc(currency));
    }
}
