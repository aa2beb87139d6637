/*
 * Supplies hub buttons for activities, each handing the base a function type together with an
 * activity type. The red dot joins an activity's own data with the gift state kept in
 * WelfareDataMgr, and a click opens the activity's window. Two of the buttons also take icon and
 * name from data: they fill them in once in OnCreate and again when an event tells of a change,
 * through the same method both times.
 */
namespace Holm.Game;

/// <summary>The lucky wheel, under the name that the server gives it.</summary>
public sealed class MainLvPageWheelBtn()
    : MainLevelPageBtnBase(FuncType.FUNC_TYPE_EAST_HAN_TREASURY, ActivityType.ACTIVITY_TYPE_EAST_HAN_TREASURY)
{
    protected override bool IsRed() =>
        LuckWheelDataMgr.Instance.GetLuckWheelRedAll()
        || WelfareDataMgr.Instance.CheckWheelGiftRedByType(ActivityType.ACTIVITY_TYPE_EAST_HAN_TREASURY);

    protected override void RegisterEvent() => AddUIEvent(ILuckWheelUI_Event.UpdateLuckWheelCfg, OnUpdateLuckWheelCfg);

    protected override void OnClick() => GameEvent.Get<ILuckWheelUI>().ShowLuckWheelUI();

    protected override void OnCreate() => OnUpdateLuckWheelCfg();

    /// <summary>
    /// While there is no ResourceCfg both calls get null; the next UpdateLuckWheelCfg event runs
    /// this again with what has come by then.
    /// </summary>
    private void OnUpdateLuckWheelCfg()
    {
        InitIcon(LuckWheelDataMgr.Instance.ResourceCfg?.Icon);
        InitName(LuckWheelDataMgr.Instance.ResourceCfg?.Name);
    }
}

/// <summary>The treasure wheel.</summary>
public sealed class MainLvDuShiMiZangBtn() : MainLevelPageBtnBase(FuncType.FUNC_TYPE_XIANJUNBAOKU, ActivityType.ACTIVITY_TYPE_XIANJUN_ACT)
{
    protected override bool HasClickSound => true;

    protected override bool IsRed() =>
        DuShiMiZangDataMgr.Instance.IsFreeTurn()
        || DuShiMiZangDataMgr.Instance.HasCumuAwardCanTake()
        || WelfareDataMgr.Instance.CheckWheelGiftRedByType(ActivityType.ACTIVITY_TYPE_XIANJUN_ACT);

    protected override void OnClick() => UISys.Mgr.ShowFullWindowAsync<DuShiMiZangUI>();
}

/// <summary>The layer wheel.</summary>
public sealed class MainLvPageYongPanBtn() : MainLevelPageBtnBase(FuncType.FUNC_TYPE_PEAK_ACT, ActivityType.ACTIVITY_TYPE_PEAK_ACT)
{
    protected override bool HasClickSound => true;

    protected override bool IsShown() => IsOpenOrLingers;

    /// <summary>
    /// Without YongPanData the dot stays off, whatever the gifts say. With it, a FreeResetTime of 0
    /// lights the dot at once; any other value leaves it to the rounds award and then the wheel
    /// gift.
    /// </summary>
    protected override bool IsRed() =>
        YongPanDataMgr.Instance.YongPanData is { } state
        && (
            state.FreeResetTime == 0
            || YongPanDataMgr.Instance.CheckHaveCanGetRoundsAward()
            || WelfareDataMgr.Instance.CheckWheelGiftRedByType(ActivityType.ACTIVITY_TYPE_PEAK_ACT)
        );

    protected override void RegisterEvent() => CheckOn(IWelfareUI_Event.UpdateYongPanData, IWelfareUI_Event.UpdataWheelGift);

    protected override void OnClick() => UISys.Mgr.ShowFullWindowAsync<YongPanUI>();
}

/// <summary>The week of the featured weapon, under the name that the server gives it.</summary>
public sealed class MainLvPageUpPoolBtn()
    : MainLevelPageBtnBase(FuncType.FUNC_TYPE_UP_POOL_ACT_ENTRANCE, ActivityType.ACTIVITY_TYPE_UP_POOL_ENTRY)
{
    protected override bool IsRed() =>
        UpPoolDataMgr.Instance.HaveLoginWelfareRewardToGet(ActivityType.ACTIVITY_TYPE_LOGIN_BOOTY)
        || UpPoolDataMgr.Instance.IsCurUpStarHaveCanGet(ActivityType.ACTIVITY_TYPE_WEAPON_UP_LEV)
        || WelfareDataMgr.Instance.CheckUpPoolDailyGiftRed();

    protected override void RegisterEvent()
    {
        AddUIEvent(ICommUI_Event.OnActivityOpenCfg, RefreshEnterIcon);
        AddUIEvent(ICommUI_Event.OnActivityOpenChg, RefreshEnterIcon);
    }

    protected override void OnCreate() => RefreshEnterIcon();

    protected override void OnClick() => GameEvent.Get<IWelfareUI>().ShowUpPoolUI(UpPoolPageType.LoginWelfare);

    /// <summary>
    /// Takes two lookups: the activity type gives the current entry, and that entry's ActivityID
    /// gives the row with icon and name. If either is missing, the button keeps what it shows, and
    /// the next open event tries again.
    /// </summary>
    private void RefreshEnterIcon()
    {
        var activities = ActivityDataMgr.Instance;
        if (
            activities.GetActivityEntry(ActivityType.ACTIVITY_TYPE_UP_POOL_ENTRY) is not { } run
            || activities.GetActivityCfgEntry((uint)run.ActivityID) is not { } entrance
        )
            return;
        InitIcon(entrance.EntranceIcon);
        InitName(entrance.EntranceName);
    }
}
