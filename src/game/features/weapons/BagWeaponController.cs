/*
 * Ties the events about weapons, super weapons, elements and the gun to the windows that answer
 * them. RegUIMessage does all the registering, so whoever raises an event needs to know its
 * payload but not the window. Most windows open asynchronously, and the payload is handed over in
 * a callback that receives the window.
 */
namespace Holm.Game;

/// <summary>Opens the windows of weapons, elements and the gun.</summary>
public sealed class BagWeaponController : IUiController
{
    public void RegUIMessage()
    {
        GameEvent.AddListener(IBagWeaponUI_Event.ShowFightPlanUI, static () => UISys.Mgr.ShowFullWindowAsync<BagWeaponFightPlanUI>());
        GameEvent.AddListener<BagWeaponData>(IBagWeaponUI_Event.ShowDetailUI, ShowDetailUI);
        GameEvent.AddListener<BuildConfig, int>(IBagWeaponUI_Event.ShowBuildTip, WeaponSkillTipUI.ShowLinked);
        GameEvent.AddListener<int>(
            IBagWeaponUI_Event.ShowActiveUI,
            static id => UISys.Mgr.ShowWindowAsync<BagWeaponActiveUI>(window => window.InitUI(id))
        );
        GameEvent.AddListener<uint>(
            IBagWeaponUI_Event.ShowSuperWeaponActiveUI,
            static id => UISys.Mgr.ShowWindowAsync<SuperWeaponActiveUI>(window => window.Init(id))
        );
        GameEvent.AddListener<Holm.Battle.BattleBagItemData>(
            IBagWeaponUI_Event.ShowBattleItemTip,
            static piece => UISys.Mgr.ShowWindowAsync<BagWeaponTipUI>(window => window.Init(piece))
        );

        GameEvent.AddListener<ItemInfo>(
            IBagWeaponUI_Event.ShowElementBagOverviewUI,
            static element => UISys.Mgr.ShowWindowAsync<ElementBagOverviewUI>(window => window.InitData(element))
        );
        GameEvent.AddListener<List<ItemInfo>>(
            IBagWeaponUI_Event.ShowElementMergeUI,
            static elements => UISys.Mgr.ShowWindowAsync<ElementMergeUI>(window => window.Init(elements))
        );

        // Element tips are registered by item type instead of by event. The request carries both
        // the owned item and the shown data, and ShowElementTips chooses between them.
        BootyHelper.RegisterTips(ItemType.ITEM_WEAPON_ELEMENT, static asked => ShowElementTips(asked.Item, asked.Shown));

        GameEvent.AddListener(IGunUI_Event.ShowGunUI, static () => UISys.Mgr.ShowFullWindowAsync<GunUI>());
        GameEvent.AddListener<uint>(
            IGunUI_Event.ShowGunBulletDetailUI,
            static costume => UISys.Mgr.ShowWindowAsync<GunBulletDetailUI>(window => window.RefreshUI(costume))
        );
    }

    /// <summary>
    /// An owned element takes precedence over the shown data, which serves only when there is no
    /// owned one, as for a mere preview.
    /// </summary>
    private static void ShowElementTips(ItemInfo? owned, BootyBaseShowData shown) =>
        UISys.Mgr.ShowWindowAsync<BagWeaponElementTipsUI>(window =>
        {
            if (owned != null)
                window.Init(owned);
            else
                window.Init(shown);
        });

    /// <summary>
    /// Only the weapon's ID goes to the window, not the data object, and the window starts on the
    /// upgrade tab.
    /// </summary>
    private static void ShowDetailUI(BagWeaponData data) =>
        UISys.Mgr.ShowWindowAsync<BagWeaponDetailMainUI>(window => window.Init(BWDetailTabType.UPGRADE, data.WeaponID));
}
