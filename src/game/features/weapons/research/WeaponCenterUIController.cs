/*
 * Ties three events to the windows they open, so that callers needn't know the window classes.
 * Page, rate and quality travel with the event and reach the window in its opening callback.
 */
namespace Holm.Game;

public sealed class WeaponCenterUIController : IUiController
{
    public void RegUIMessage()
    {
        GameEvent.AddListener<WeaponCenterPageType>(
            IWeaponCenterUI_Event.ShowWeaponCenterUI,
            static page => UISys.Mgr.ShowFullWindowAsync<WeaponCenterUI>(window => window.SwitchPage(page))
        );
        GameEvent.AddListener(
            IWeaponCenterUI_Event.ShowWeaponDevelopUpTips,
            static () => UISys.Mgr.ShowWindowAsync<WeapnDevelopUpTipsPop>()
        );
        GameEvent.AddListener<int, ColorQuality>(
            IWeaponCenterUI_Event.ShowWeaponDevelopAutoGetRewardUI,
            static (rate, quality) => UISys.Mgr.ShowWindowAsync<WeaponDevelopAutoGetRewardUI>(window => window.Init(rate, quality))
        );
    }
}
