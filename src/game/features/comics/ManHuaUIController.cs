/*
 * Ties game events to the comics' windows, so that other code can open one by raising an event.
 * RegUIMessage has to run before those events are raised. The windows are opened asynchronously,
 * and their Init is passed along as a callback.
 */
namespace Holm.Game;

/// <summary>Opens the comics' windows, and has the store follow the chapters.</summary>
public sealed class ManHuaUIController : IUiController
{
    public void RegUIMessage()
    {
        // Goes through the delayed refresh, so several changes in a row cost one pass over the
        // store.
        GameEvent.AddListener(
            IActorLogicEvent_Event.OnMainPlayerLevelDataChange,
            static () => ManHuaDataMgr.Instance.RefreshManHuaBookStore()
        );
        // The tab travels as the number of a ManHuaPageType; a negative page opens the tab without
        // choosing a place in it.
        GameEvent.AddListener<int, int>(
            IManHuaUI_Event.ShowManHuaUI,
            static (tab, page) => UISys.Mgr.ShowFullWindowAsync<ManHuaMainUI>(window => window.Init((ManHuaPageType)tab, page))
        );
        // Raised by ManHuaDataMgr for the last new comic of a push, not for a whole list.
        GameEvent.AddListener<int>(
            IManHuaUI_Event.ActiveManHuaSuccessResult,
            static id => UISys.Mgr.ShowWindowAsync<ManHuaActivateTipsUI>(window => window.Init(id))
        );
        GameEvent.AddListener<int, int>(
            IManHuaUI_Event.ShowManHuaShuDetailsTips,
            static (id, level) => UISys.Mgr.ShowWindowAsync<ManHuaShuDetailsTips>(window => window.Init(id, level))
        );
        GameEvent.AddListener<int>(
            IManHuaUI_Event.ShowManHuaShuUpgradeTips,
            static id => UISys.Mgr.ShowWindowAsync<ManHuaShuUpgradeTips>(window => window.Init(id))
        );
        GameEvent.AddListener(
            IManHuaUI_Event.ShowManHuaShuOverviewTips,
            static () => UISys.Mgr.ShowFullWindowAsync<ManHuaShuOverviewTips>()
        );
    }
}
