/*
 * Connects fashion events to the windows that answer them. RegUIMessage has to run before such an
 * event is raised, or nobody is listening. Each handler opens its window asynchronously and fills
 * it in a callback, which gets the window as its argument. Two hooks, on SkillItem and
 * BootyHelper, let those open tips without an event.
 */
namespace Holm.Game;

/// <summary>Opens the windows of fashions and of the wall.</summary>
public sealed class FashionUIController : IUiController
{
    public void RegUIMessage()
    {
        On<int>(IFashionUI_Event.ShowFashionUI, static page => UISys.Mgr.ShowFullWindowAsync<FashionUI>(window => window.SwitchPage(page)));
        On<uint>(IFashionUI_Event.ShowFashionUpStarUI, ShowUpStar);
        On<FashionType>(IFashionUI_Event.ShowFashionEquipSkillUI, static type => Show<FashionEquipSkillUI>(window => window.Init(type)));
        On<ItemInfo>(IFashionUI_Event.ShowFashionDecomposeUI, static item => Show<FashionDecomposeUI>(window => window.Init(item)));
        On<uint>(IFashionUI_Event.ActiveFashionSuccessResult, static id => Show<FashionActiveUI>(window => window.Init(id)));
        On<uint>(IFashionUI_Event.ActiveWeaponFashionSuccess, static id => Show<WeaponFashionActiveUI>(window => window.Init(id)));
        On<uint>(IFashionUI_Event.ActiveCityWallFashionSuccessResult, static id => Show<CityWallActivateTipsUI>(window => window.Init(id)));
        // Registered directly because the On helper takes events with a single argument.
        GameEvent.AddListener<CityWallTabType, uint>(
            IFashionUI_Event.ShowCityWallFashionUI,
            static (tab, id) => UISys.Mgr.ShowFullWindowAsync<CityWallMainUI>(window => window.Init(tab, id))
        );

        // A plain assignment, so it replaces whatever handler was set before.
        SkillItem.ShowFashionSkill = static (star, at) => Show<FashionSkillDetailUI>(window => window.SetValue(star, at));
        BootyHelper.RegisterTips(FashionType.WallFashionType, static tapped => Show<CityWallFashionTipsUI>(window => window.Init(tapped)));
    }

    private static void ShowUpStar(uint id)
    {
        // An id without config compares as null and goes to the ordinary window, whose RefreshUI
        // draws nothing if the player's data has no such fashion either.
        if (FashionConfigMgr.Instance.GetFashionConfig(id)?.FashionType == (byte)FashionType.WallFashionType)
            Show<CityWallUpStarUI>(window => window.Init(id));
        else
            Show<FashionUpStarUI>(window => window.Init(id));
    }

    private static void On<T>(int eventId, Action<T> handler) => GameEvent.AddListener(eventId, handler);

    private static void Show<T>(Action<T> init)
        where T : UIWindow, new() => UISys.Mgr.ShowWindowAsync(init);
}
