namespace Holm.Game;

/// <summary>Opens the GM console, for developers alone.</summary>
public sealed class InputUIController : IUiController
{
    public void RegUIMessage() => GameEvent.AddListener(ICommUI_Event.ShowGmPannel, OnShowGMUI);

    private static void OnShowGMUI()
    {
        if (ClientGm.IsOn)
            UISys.Mgr.ShowWindowAsync<GMPanel>();
    }
}
