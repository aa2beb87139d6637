/*
 * Connects the shared entry button to the data managers of several events and gifts. IsShown and
 * IsRed ask the manager afresh each time, and the events named in RegisterEvent make the base
 * class ask again through CheckFuncOpen. The entries keep no state of their own, so a change in a
 * manager becomes visible only after such an event, a check by the panel or an explicit refresh.
 */
namespace Holm.Game;

/// <summary>The gift for a first purchase.</summary>
public sealed class MainLvFirstChargeBtn() : MainLevelPageBtnBase(FuncType.FUNC_TYPE_FIRST_KJ, ActivityType.ACTIVITY_TYPE_FIRST_KJ)
{
    protected override bool IsShown() => IsOpen && FirstChargeDataMgr.Instance.HaveDrawFirCharge();

    protected override bool IsRed() => FirstChargeDataMgr.Instance.CheckAllRedPoint();

    protected override void RegisterEvent() => CheckOn(IWelfareUI_Event.RefreshFirstCharge, IShopLogicEvent_Event.OnChargeDataChange);

    protected override void OnClick()
    {
        // The click is recorded before the refresh, so that IsRed is asked with the click already
        // noted.
        WelfareDataMgr.Instance.SetWelfareClick(WelfareClickType.FIRST_KJ);
        RefreshRedPoint();
        GameEvent.Get<IWelfareUI>().ShowFirstChargeUI(1);
    }
}

/// <summary>The tasks of the first seven days.</summary>
public sealed class MainLvSevenDayHappyBtn()
    : MainLevelPageBtnBase(FuncType.FUNC_TYPE_CUSTOM_SEVEN_DAY, ActivityType.ACTIVITY_TYPE_CARNIVAL)
{
    /// <summary>
    /// The function isn't checked here, because the panel creates the entry only once function and
    /// activity are open. From then on it may outlast the activity by its delay, as long as the
    /// manager agrees.
    /// </summary>
    protected override bool IsShown() => IsOpenOrLingers && SevenDayHappyDataMgr.Instance.CheckActivityIsOpen();

    protected override bool IsRed() => SevenDayHappyDataMgr.Instance.GetSevenDayAllRed();

    protected override void RegisterEvent() => CheckOn(IWelfareUI_Event.OnSevenDayDataChange, IWelfareUI_Event.CheckSevenDayEntrance);

    protected override void OnClick() => UISys.Mgr.ShowWindowAsync<SevenDayHappyUI>();
}

/// <summary>A gift for each of the first seven visits.</summary>
public sealed class MainLvPageSevenDayLoginBtn()
    : MainLevelPageBtnBase(FuncType.FUNC_TYPE_SEVENDAY_LOGIN_ACT, ActivityType.ACTIVITY_TYPE_SEVEN_LOGIN)
{
    /// <summary>
    /// The manager can end this early: the entry hides once it reports the end, even while the
    /// activity still runs.
    /// </summary>
    protected override bool IsShown() => IsOpen && !WelfareDataMgr.Instance.CheckSevenDayLoginActIsOver();

    protected override bool IsRed() => WelfareDataMgr.Instance.CheckSevenDayLoginRedPoint();

    protected override void RegisterEvent() => CheckOn(IWelfareUI_Event.NewPlayerLoginConfigUpdate);

    protected override void OnClick() => UISys.Mgr.ShowWindowAsync<NewPlayerLoginUI>();
}

/// <summary>The festival. It has no function of its own, and opens with signing in.</summary>
public sealed class MainLvFestivalBtn() : MainLevelPageBtnBase(FuncType.FUNC_TYPE_SIGN, Festival)
{
    /// <summary>
    /// A constant, because the activity is needed both as an argument to the base constructor and
    /// in OnCreate.
    /// </summary>
    private const ActivityType Festival = ActivityType.ACTIVITY_TYPE_FESTIVAL_SIGN;

    protected override bool IsRed() => WelfareDataMgr.Instance.IsNeedFestivalSignRed();

    protected override void OnCreate()
    {
        var activities = ActivityDataMgr.Instance;
        // The activity's entry gives the id of the row that holds icon and name. Without an entry
        // the id is 0. If the row or a field is null, InitIcon and InitName fall back on the row
        // of the sign-in function.
        var entrance = activities.GetActivityCfgEntry((uint)(activities.GetActivityEntry(Festival)?.ActivityID ?? 0));
        InitIcon(entrance?.EntranceIcon);
        InitName(entrance?.EntranceName);
    }

    protected override void OnClick() => GameEvent.Get<IWelfareUI>().ShowWelfareUI(WelfareType.Welfare_ContinueLogin);
}

/// <summary>The piggy bank.</summary>
public sealed class MainLvPageCaiYuanGunGunBtn() : MainLevelPageBtnBase(FuncType.FUNC_TYPE_MONEY_BOX, ActivityType.ACTIVITY_TYPE_MONEY_BOX)
{
    protected override bool HasClickSound => true;

    /// <summary>
    /// Being open isn't enough: the entry goes as soon as the manager reports the current award as
    /// collected.
    /// </summary>
    protected override bool IsShown() => IsOpen && !WelfareDataMgr.Instance.HasGetCurCaiYuanGunGunAward();

    protected override bool IsRed() => WelfareDataMgr.Instance.IsMaxCaiYuanGunGunProcess();

    protected override void RegisterEvent() => CheckOn(IWelfareUI_Event.OnUpdateCaiYuanGunGunData);

    protected override void OnClick() => GameEvent.Get<IShopUI>().ShowMoneyBoxUI();
}

/// <summary>The celebration.</summary>
public sealed class MainLvXFCFBtn() : MainLevelPageBtnBase(FuncType.FUNC_TYPE_XFCF_ACT, ActivityType.ACTIVITY_TYPE_XIANJIE_ACT)
{
    protected override bool HasClickSound => true;

    protected override bool IsShown() => IsOpenOrLingers && XFCFDataMgr.Instance.XFCFIsOpen();

    protected override bool IsRed() => XFCFDataMgr.Instance.GetXFCFAllRed();

    /// <summary>
    /// Bag changes are heard besides the feature's own three events, so visibility and dot are also
    /// looked at again when the player's items change.
    /// </summary>
    protected override void RegisterEvent() =>
        CheckOn(
            IXFCFUI_Event.XFCFSignDataChanged,
            IXFCFUI_Event.XFCFTaskDataChanged,
            IXFCFUI_Event.XFCFGiftDataChanged,
            IActorLogicEvent_Event.OnMainPlayerBagDataChange
        );

    protected override void OnClick() => GameEvent.Get<IXFCFUI>().ShowXFCFMainUI(0, -1);
}

/// <summary>The supply station.</summary>
public sealed class MainLvPageBuJiBtn() : MainLevelPageBtnBase(FuncType.FUNC_TYPE_SUPPLY_STATION)
{
    /// <summary>
    /// No activity is given, so the function alone decides whether the entry is open. It registers
    /// no events either; the panel's checks bring its dot up to date.
    /// </summary>
    protected override bool IsRed() => BuJiZhanDataMgr.Instance.GetBuJiZhanRedAll();

    protected override void OnClick() => GameEvent.Get<IBuJiZhanUI>().ShowBuJiZhanUI();
}
