namespace Holm.Game;

/// <summary>Opens dialogs for whoever asks.</summary>
public sealed class ConfirmUIContrller : IUiController
{
    public void RegUIMessage()
    {
        GameEvent.AddListener<ButtonTipTitleConfirmUIParam>(
            ICommUI_Event.ShowTipTitleConfirmUI,
            static param =>
            {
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
        GameEvent.AddListener<NotEnoughConfirmParam>(
            ICommUI_Event.ShowNotEnoughConfirmUI,
            static param => UISys.Mgr.ShowWindowAsync<NotEnoughConfirmUI>(window => window.Init(param))
        );
    }
}
