namespace Holm.Game;

/// <summary>The lucky wheel, under the name that the server gives it.</summary>
public sealed class MainLvPageWheelBtn()
    : MainLevelPageBtnBase(FuncType.FUNC_TYPE_EAST_HAN_TREASURY, ActivityType.ACTIVITY_TYPE_EAST_HAN_TREASURY)
{
    // PENDING(lottery): or LuckWheelDataMgr.GetLuckWheelRedAll()
    protected override bool IsRed() => WelfareDataMgr.Instance.CheckWheelGiftRedByType(ActivityType.ACTIVITY_TYPE_EAST_HAN_TREASURY);

    protected override void RegisterEvent()
    {
        CheckOn(ILuckWheelUI_Event.LuckWheelUpdate, IWelfareUI_Event.UpdataWheelGift);
        AddUIEvent(ILuckWheelUI_Event.UpdateLuckWheelCfg, OnUpdateLuckWheelCfg);
    }

    protected override void OnClick() => GameEvent.Get<ILuckWheelUI>().ShowLuckWheelUI();

    protected override void OnCreate() => OnUpdateLuckWheelCfg();

    // PENDING(lottery): pass Icon and Name of LuckWheelDataMgr.m_resourceCfg, if there is one
    private void OnUpdateLuckWheelCfg()
    {
        InitIcon();
        InitName();
    }
}

/// <summary>The grand wheel.</summary>
public sealed class MainLvDuShiMiZangBtn() : MainLevelPageBtnBase(FuncType.FUNC_TYPE_XIANJUNBAOKU, ActivityType.ACTIVITY_TYPE_XIANJUN_ACT)
{
    protected override bool HasClickSound => true;

    // PENDING(lottery): or DuShiMiZangDataMgr.IsFreeTurn() or HasCumuAwardCanTake()
    protected override bool IsRed() => WelfareDataMgr.Instance.CheckWheelGiftRedByType(ActivityType.ACTIVITY_TYPE_XIANJUN_ACT);

    protected override void RegisterEvent() => CheckOn(IWelfareUI_Event.OnXianJunBaoKuActDataChange, IWelfareUI_Event.UpdataWheelGift);

    protected override void OnClick()
    {
        // PENDING(lottery): open DuShiMiZangUI as a full window
    }
}

/// <summary>The layer wheel.</summary>
public sealed class MainLvPageYongPanBtn() : MainLevelPageBtnBase(FuncType.FUNC_TYPE_PEAK_ACT, ActivityType.ACTIVITY_TYPE_PEAK_ACT)
{
    protected override bool HasClickSound => true;

    protected override bool IsShown() => IsOpenOrLingers;

    // PENDING(lottery): only with data; or YongPanDataMgr.CheckHaveCanGetRoundsAward(), FreeResetTime 0
    protected override bool IsRed() => WelfareDataMgr.Instance.CheckWheelGiftRedByType(ActivityType.ACTIVITY_TYPE_PEAK_ACT);

    protected override void RegisterEvent() => CheckOn(IWelfareUI_Event.UpdateYongPanData, IWelfareUI_Event.UpdataWheelGift);

    protected override void OnClick()
    {
        // PENDING(lottery): open YongPanUI as a full window
    }
}
