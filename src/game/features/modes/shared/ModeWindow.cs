namespace Holm.Game;

/// <summary>The whole screen of a mode. It gives way when the player is led to the shop.</summary>
public abstract class ModeWindow : UIWindow
{
    public override bool IsFullScreen => true;

    protected override void RegisterEvent() => AddUIEvent<ShopSubPageType, int>(IShopLogicEvent_Event.JumpMainShop, (_, _) => Close());

    protected override void OnFirstVisible() => Modes.Play(SysEffectSoundID.SysSoundWanFa);
}

/// <summary>A dialog that a tap beside it closes.</summary>
public abstract class ModeDialog : UIWindow
{
    public override ModalType GetModalType() => ModalType.NormalHaveClose;
}
