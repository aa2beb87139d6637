namespace Holm.Game;

/// <summary>What the platform tells the game; each action holds any number of listeners.</summary>
public static class SDKCallback
{
    public static Action? BackBtnClickAction;

    public static void OnBackBtnClick() => BackBtnClickAction?.Invoke();
}
