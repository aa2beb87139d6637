/*
 * Links the dialog events to the window system, so that callers need only send a parameter and
 * never hold a window. Each show event opens its window asynchronously and hands the parameter
 * over in the callback; each close event closes by window type. RegUIMessage must have run before
 * any of these events is sent.
 */
namespace Holm.Game;

/// <summary>Opens and closes dialogs for whoever asks.</summary>
public sealed class ConfirmUIContrller : IUiController
{
    public void RegUIMessage()
    {
        GameEvent.AddListener<ButtonTipTitleConfirmUIParam>(
            ICommUI_Event.ShowTipTitleConfirmUI,
            static param =>
            {
                // Asked before a window is opened, so a question that the player has turned off
                // never appears.
                if (!ButtonConfirmUIMgr.Instance.CheckSkip(param))
                    UISys.Mgr.ShowWindowAsync<ButtonTipTitleConfirmUI>(window => window.Init(param));
            }
        );
        GameEvent.AddListener<CommonButtonTipUIParam>(
            ICommUI_Event.ShowCommonButtonTipUI,
            static param =>
            {
                if (!ButtonConfirmUIMgr.Instance.CheckSkip(param))
                    UISys.Mgr.ShowWindowAsync<CommonButtonTipUI>(window => window.RefreshParam(param));
            }
        );
        // No skip check here, as this kind of parameter carries no tag to skip by.
        GameEvent.AddListener<NotEnoughConfirmParam>(
            ICommUI_Event.ShowNotEnoughConfirmUI,
            static param => UISys.Mgr.ShowWindowAsync<NotEnoughConfirmUI>(window => window.Init(param))
        );
        GameEvent.AddListener(ICommUI_Event.CloseTipTitleConfirmUI, static () => UISys.Mgr.CloseWindow<ButtonTipTitleConfirmUI>());
        GameEvent.AddListener(ICommUI_Event.CloseNotEnoughConfirmUI, static () => UISys.Mgr.CloseWindow<NotEnoughConfirmUI>());
        GameEvent.AddListener(ICommUI_Event.CloseCommonButtonTipUI, static () => UISys.Mgr.CloseWindow<CommonButtonTipUI>());
    }
}
