namespace Holm.Game;

/// <summary>What the platform tells the game; each action holds any number of listeners.</summary>
public static partial class SDKCallback
{
    /// <summary>With the login as a JSON object.</summary>
    public static Action<string>? LoginSuccessAction;
    public static Action<string>? LoginCancelAction;
    public static Action? GameLogoutAction;

    /// <summary>True when the game itself has to ask whether the player means it.</summary>
    public static Action<bool>? ExitAction;
    public static Action? BackBtnClickAction;
    public static Action? UpgradeAction;
    public static Action? UpgradeSucAction;
    public static Action? BindAccountSuccessAction;
    public static Action<string>? FBShareAndThumbUpAction;
    public static Action<bool>? CheckVnGooglePromoRegisterAction;

    /// <summary>With the phone's number.</summary>
    public static Action<string>? OnShowBindPhoneNumReward;

    /// <summary>How the binding of a phone went, as a JSON object.</summary>
    public static Action<string>? IphoneSuccessAction;

    /// <summary>The host has brought the game to the front; <see cref="MiniGameLib.DyShowQuery"/> says from where.</summary>
    public static Action? OnDyShowResultCB;

    public static void OnLoginSuccess(string text) => LoginSuccessAction?.Invoke(text);

    public static void OnLoginCancel(string text) => LoginCancelAction?.Invoke(text);

    public static void PlatformToGameLogout() => GameLogoutAction?.Invoke();

    public static void OnExit(bool showGameExit) => ExitAction?.Invoke(showGameExit);

    public static void OnBindAccountSuccess() => BindAccountSuccessAction?.Invoke();

    public static void OnFBShareAndThumbUp(string text) => FBShareAndThumbUpAction?.Invoke(text);

    public static void OnCheckVnGooglePromoRegister(bool hasPromo) => CheckVnGooglePromoRegisterAction?.Invoke(hasPromo);

    public static void OnBindPhoneNumAction(string number) => OnShowBindPhoneNumReward?.Invoke(number);

    public static void OnUpgrade() => UpgradeAction?.Invoke();

    public static void OnUpgradeSuc() => UpgradeSucAction?.Invoke();

    public static void OnBackBtnClick() => BackBtnClickAction?.Invoke();
}
