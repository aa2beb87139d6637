/*
 * The gun's main window: it shows the worn gun model and the gun's level above two tabbed pages,
 * one for levels and one for modifications. SwitchPageMgr owns the pages and tabs, while this
 * window keeps their red dots, the model and the upgrade effects up to date from events. Other
 * windows, for bullets, costumes and attributes, are opened from its buttons.
 */
namespace Holm.Game;

public enum GunPageType
{
    /// <summary>
    /// The values serve as page and tab keys through casts to int; GunModify follows as 2.
    /// </summary>
    GunLevelUp = 1,
    GunModify,
}

/// <summary>The player's gun on the workbench, above the pages of its levels and its modifications.</summary>
[Template("GunUI")]
public sealed partial class GunUI : UIWindow
{
    private SwitchPageMgr m_switchPageMgr = null!;
    private UIActorWidget m_actorModel = null!;
    private UIEffectGo? m_effShengJiSucc01,
        m_effShengJi01;

    public override bool IsFullScreen => true;

    protected override void OnCreate()
    {
        CreateWidgetByType<CurrencyDisplayBlock>(m_tfCurrency)!.SetShowType(CurrencyType.CURRENCY_GOLD, CurrencyType.CURRENCY_DIAMOND);
        m_actorModel = CreateWidgetByType<UIActorWidget>(m_tfGunModel)!;
        CreateUIEffect(CommonEffectID.Effect_QX_BG, m_tfShengJiBg);

        // Must exist before RefreshData at the end of this method, which sets the tabs' red dots
        // on it.
        m_switchPageMgr = new SwitchPageMgr(m_tfTabs, m_tfPageNode, this);
        m_switchPageMgr.BindChildPage<GunLevelUpPage>((int)GunPageType.GunLevelUp, Texts.Weapons.LevelUpGun);
        m_switchPageMgr.BindChildPage<GunModifyPage>((int)GunPageType.GunModify, Texts.Weapons.ModifyGun);
        m_switchPageMgr.CreatTab<SwitchTabItem>((int)GunPageType.GunLevelUp, m_itemTab);
        m_switchPageMgr.SetTabIcon((int)GunPageType.GunLevelUp, "actions/upgrade");
        m_switchPageMgr.SetTabIcon((int)GunPageType.GunModify, "items/gear");

        UpdateModel();
        RefreshData();
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IGunUI_Event.UpdateGunData, RefreshData);
        // A second handler on the same event: only a gun update plays the effects, while bag and
        // currency changes just refresh.
        AddUIEvent(IGunUI_Event.UpdateGunData, CreateEff);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, RefreshData);
        AddUIEvent<CurrencyType, uint, uint>(IActorLogicEvent_Event.OnMainPlayerCurrencyChange, (_, _, _) => RefreshData());
        // Makes way when something jumps to the shop.
        AddUIEvent<ShopSubPageType, int>(IShopLogicEvent_Event.JumpMainShop, (_, _) => Close());
        AddUIEvent(IFashionUI_Event.UpdateFashionData, UpdateModel);
    }

    private void RefreshData()
    {
        var gun = GunDataMgr.Instance;
        m_textLevel.text = G.R(Texts.Weapons.GunLevel, gun.CurGunSkillLevel);
        // Hands over the checks themselves, not their results.
        m_switchPageMgr.SetTabRedNode((int)GunPageType.GunLevelUp, gun.CheckGunSkillLvUpRedPoint);
        m_switchPageMgr.SetTabRedNode((int)GunPageType.GunModify, gun.CheckGunBuildRedPoint);
    }

    private void UpdateModel()
    {
        // Without a player there is no costume or body type to show, so the model is left as it
        // is.
        if (PlayerData.Current is not { } player)
            return;
        var worn = player.FashionData.GetWearingFashionIdByFashionType(FashionType.GunFashionType);
        // The body type goes along with the costume ID. The bullet picture below changes only if
        // that costume has a config.
        m_actorModel.UpdateWeaponModel(player.BodyType, worn);
        if (FashionConfigMgr.Instance.GetFashionConfig(worn) is { } costume)
            UICommonCfg.SetSprite(m_imgBullet, costume.BulletIcon);
    }

    private void CreateEff()
    {
        // Two updates in quick succession would otherwise leave the first pair of effects running
        // beneath the second.
        DestroyUIEffect(m_effShengJiSucc01);
        DestroyUIEffect(m_effShengJi01);
        m_effShengJiSucc01 = CreateUIEffect(CommonEffectID.Effect_QX_ShengJi_01, m_tfShengJi);
        m_effShengJi01 = CreateUIEffect(CommonEffectID.Effect_QX_ShengJi_Lizi_01, m_tfShengJi);
    }

    /// <summary>
    /// GunBulletDetailUI takes 0 for the costume that is worn.
    /// </summary>
    private void OnClickGunBulletBtn() => GameEvent.Get<IGunUI>().ShowGunBulletDetailUI(0);

    private void OnClickGunSkinBtn() => GameEvent.Get<IFashionUI>().ShowFashionUI((int)FashionType.GunFashionType);

    private void OnClickGunAttrBtn() => UISys.Mgr.ShowWindowAsync<GunAttrUI>();

    private void OnClickCloseBtn() => Close();
}
