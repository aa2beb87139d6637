/*
 * Connects gear events and taps on items with the windows that answer them. RegUIMessage is the
 * entry: it binds each event to an opener and registers with BootyHelper one tips opener per item
 * type, goods function or fashion type. An opener for a tap receives a TipsRequest and picks a
 * window, and mostly also a way to fill it, by whether the tap came from the bag and carries an
 * item. All of them end in Show, which passes the filling as a callback to the asynchronous
 * opening. The class keeps no state, so whatever a window needs travels in the captured request.
 */
namespace Holm.Game;

/// <summary>Opens the windows of gear for whoever asks, and says which tips explain which items.</summary>
public sealed class EquipUIController : IUiController
{
    public void RegUIMessage()
    {
        GameEvent.AddListener<uint>(IEquipUI_Event.ShowXiLianUI, static gid => Show<EquipXiLianUI>(window => window.Init(gid)));
        GameEvent.AddListener(IEquipUI_Event.CloseXiLianUI, static () => UISys.Mgr.CloseWindow<EquipXiLianUI>());
        GameEvent.AddListener<EquipDevelopmentType>(IEquipUI_Event.ShowEquipDevelopUI, static page => EquipDevelopMainUI.Open(page: page));
        GameEvent.AddListener(IEquipUI_Event.ShowEquipDisassembleUI, static () => UISys.Mgr.ShowFullWindowAsync<EquipDisassembleUI>());
        GameEvent.AddListener<FashionInfo, PlayerDataBase>(
            IEquipUI_Event.ShowWornSkinTips,
            static (skin, owner) => Show<BagWeaponFashionTipsUI>(window => window.Init(skin, owner))
        );
        GameEvent.AddListener<GoodsConfig, PetData>(IEquipUI_Event.ShowOwnedPetTips, ShowOwnedPet);

        BootyHelper.RegisterTips(ItemType.ITEM_GOODS, ShowGoods<ItemTipsUI>);
        // An item that came with the tap is shown as it is. Otherwise PieceOf builds one from the
        // reward, forcing the equipment type and a quality of at least 1: quality 0 becomes 1,
        // quality 4 stays 4.
        BootyHelper.RegisterTips(
            ItemType.ITEM_EQUIP,
            static tap => Show<EquipDetailTipsUI>(window => window.Init(tap.Item ?? PieceOf(tap.Shown)))
        );
        BootyHelper.RegisterTips(ItemType.ITEM_GEM, static tap => Show<GemTipsOutsideBag>(window => window.Init(tap.Shown)));
        BootyHelper.RegisterTips(GoodsFuncType.GOODS_FUNCTYPE_MULTI_CUSTOM_BOX, ShowGoods<CommonBoxTipsUI>);
        BootyHelper.RegisterTips(GoodsFuncType.GOODS_FUNCTYPE_SHOW_BOX, ShowGoods<CommonBoxTipsUI>);
        BootyHelper.RegisterTips(GoodsFuncType.GOODS_FUNCTYPE_BAG_WEAPON_CHIP, ShowChip);
        BootyHelper.RegisterTips(GoodsFuncType.GOODS_FUNCTYPE_SUPER_WEAPON, ShowBlueprint);
        BootyHelper.RegisterTips(GoodsFuncType.GOODS_FUNCTYPE_FASHION, ShowCostume);
        BootyHelper.RegisterTips(FashionType.WeaponFashionType, ShowWeaponSkin);
        BootyHelper.RegisterTips(GoodsFuncType.GOODS_FUNCTYPE_PET, ShowPet);
        BootyHelper.RegisterTips(GoodsFuncType.GOODS_FUNCTYPE_PET_CHIP, ShowPet);
    }

    [DeveloperScene]
    private static void WaysGallery() =>
        Show<GetItemTipsUI>(static window => window.Initdata(BootyHelper.GetCurrencyBaseShowData(CurrencyType.CURRENCY_ORE)));

    /// <summary>
    /// The filling is handed over, not run here, so lookups inside it, such as GoodsOf, happen only
    /// when it is called.
    /// </summary>
    private static void Show<T>(Action<T> fill)
        where T : UIWindow, new() => UISys.Mgr.ShowWindowAsync(fill);

    // Whoever shows a piece by its id alone may have called it goods.
    private static ItemInfo PieceOf(BootyBaseShowData reward) =>
        ItemInfo.Of(reward with { type = BootyItemType.BOOTY_ITEM_TYPE_EQUIP, Quality = (ColorQuality)Math.Max(1, (int)reward.Quality) });

    /// <summary>
    /// The id has to be in the goods table: the result is not checked, and ShowBlueprint reads its
    /// parameters at once.
    /// </summary>
    private static GoodsConfig GoodsOf(TipsRequest tap) => ItemConfigMgr.Instance.GetGoodsConfig((int)tap.Shown.ItemId)!;

    /// <summary>
    /// Only the item decides here, not IsFromBag as in ShowEither: an item tapped outside the bag
    /// still gets the goods tips.
    /// </summary>
    private static void ShowChip(TipsRequest tap)
    {
        if (tap.Item != null)
            ShowGoods<ItemTipsUI>(tap);
        else
            Show<EquipFragmentTipsUI>(window => window.InitUI(tap.Shown));
    }

    /// <summary>
    /// Outside the bag the window is filled by the first function parameter of the goods, not by
    /// their own id, so such goods need at least one parameter.
    /// </summary>
    private static void ShowBlueprint(TipsRequest tap) =>
        ShowEither<SuperWeaponTipsUI>(
            tap,
            (window, stack) => window.InitUI(stack, GoodsOf(tap)),
            window => window.Init((uint)GoodsOf(tap).Func.ArrFuncParam[0])
        );

    private static void ShowCostume(TipsRequest tap) =>
        ShowEither<FashionItemTipsUI>(
            tap,
            static (window, stack) => window.Init(stack, true),
            window => window.Init((int)tap.Shown.ItemId)
        );

    private static void ShowWeaponSkin(TipsRequest tap)
    {
        // Without a logged-in role the male body is taken. It is read before the opening, so both
        // fillings use the same value.
        var body = PlayerData.Current?.BodyType ?? RoleBodyType.ROLE_BODY_MALE;
        ShowEither<BagWeaponFashionTipsUI>(
            tap,
            (window, stack) => window.Init(stack, body, true),
            window => window.Init((int)tap.Shown.ItemId, body)
        );
    }

    private static void ShowPet(TipsRequest tap) =>
        ShowEither<PetItemTipsUI>(
            tap,
            static (window, stack) => window.Init(stack, true),
            window => window.Init(tap.Shown.ItemId, GoodsOf(tap), 0)
        );

    private static void ShowOwnedPet(GoodsConfig goods, PetData pet) =>
        Show<PetItemTipsUI>(window =>
        {
            // RefreshAttr has to follow, so that the owned pet's data has the last word over the
            // general filling.
            window.Init(goods.ItemID, goods, 0);
            window.RefreshAttr(pet);
        });

    /// <summary>
    /// Both conditions must hold for the first filling. A bag tap without an item, or an item from
    /// elsewhere, takes the second, which therefore must not count on tap.Item.
    /// </summary>
    private static void ShowEither<T>(TipsRequest tap, Action<T, ItemInfo> fromBag, Action<T> fromElsewhere)
        where T : UIWindow, new() => Show(tap is { IsFromBag: true, Item: { } stack } ? window => fromBag(window, stack) : fromElsewhere);

    private static void ShowGoods<T>(TipsRequest tap)
        where T : GoodsTipsWindow, new() =>
        Show<T>(window =>
        {
            // The item may be null here; the reward goes along so that the window can still tell
            // what was tapped.
            window.Init(tap.Item, tap.Shown, tap.IsFromBag);
            window.SetPosY(tap.YOffset);
        });
}
