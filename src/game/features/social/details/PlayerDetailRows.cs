/*
 * Draws the rows of a player's card: the weapons, costumes, skins and pets he owns. Init looks up
 * the row's title, picks the list and the cell for its type, and hands both to Fill, which makes
 * as many cells as there are things and binds a tip to each. The cell classes below draw a single
 * thing and hold no logic of the row. Clicks go back to the row's own tip methods or to an
 * IEquipUI event.
 */
namespace Holm.Game;

/// <summary>The rows of what another player owns.</summary>
public enum PlayerDetailEquipType
{
    /// <summary>
    /// PlayerDetailUI makes one row for each value, in ascending order, so the numbers decide the
    /// order on the card.
    /// </summary>
    FightBagWeapon = 1,
    FASHION,
    FASHION_GUN,
    FASHION_BAG,
    FASHION_CITYWALL,
    FASHION_WEAPON,
    PET,
}

/// <summary>All that another player has of one kind. Each cell opens its tip.</summary>
[Template("PlayerDetailUI/m_itemOtherEquipRow")]
public sealed partial class PlayerDetailOtherEquipRow : UIEventItem<PlayerDetailOtherEquipRow>
{
    /// <summary>
    /// Each value of the enum needs an entry, or Init throws when it looks up the type. The 0 of
    /// weapons and pets is a filler: their branches read lists of their own and do not use the
    /// kind.
    /// </summary>
    private static readonly Dictionary<PlayerDetailEquipType, (TextDefine Title, FashionType Fashions)> s_rows = new()
    {
        [PlayerDetailEquipType.FightBagWeapon] = (Texts.Social.RowLineUp, 0),
        [PlayerDetailEquipType.FASHION] = (Texts.Social.RowCostumes, FashionType.ClothFashionType),
        [PlayerDetailEquipType.FASHION_GUN] = (Texts.Social.RowGuns, FashionType.GunFashionType),
        [PlayerDetailEquipType.FASHION_BAG] = (Texts.Social.RowBags, FashionType.BagFashionType),
        [PlayerDetailEquipType.FASHION_CITYWALL] = (Texts.Social.RowWalls, FashionType.WallFashionType),
        [PlayerDetailEquipType.FASHION_WEAPON] = (Texts.Social.RowWeaponSkins, FashionType.WeaponFashionType),
        [PlayerDetailEquipType.PET] = (Texts.Social.RowPets, 0),
    };

    /// <summary>
    /// Each kind of cell has its own list, null until a row of that type is first filled. Later
    /// calls to Init reuse the cells in it.
    /// </summary>
    private List<PlayerDetailFightBagWeaponItem>? m_fightBagWeaponItems;
    private List<ClothFashtionPageItem>? m_fashionItems;
    private List<PlayerDetailWeaponFashionItem>? m_weaponFashionItems;
    private List<PlayerDetailPetItem>? m_petItems;

    public void Init(PlayerDetailEquipType type, OtherPlayerData playerData)
    {
        var (title, kind) = s_rows[type];
        m_textRowTitle.text = G.R(title);
        // Three types have their own cell or tip. The last branch serves the four others:
        // costumes, guns, bags and walls, which share one cell and differ in the kind from s_rows.
        if (type == PlayerDetailEquipType.FightBagWeapon)
            Fill(
                ref m_fightBagWeaponItems,
                playerData.FightBagWeaponDataList,
                static (cell, weapon) => cell.SetData(weapon),
                ShowWeaponTip
            );
        else if (type == PlayerDetailEquipType.PET)
            Fill(ref m_petItems, playerData.PetDataList, static (cell, pet) => cell.SetData(pet), ShowPetTip);
        else if (type == PlayerDetailEquipType.FASHION_WEAPON)
            Fill(
                ref m_weaponFashionItems,
                GetFashionInfosByType(playerData, kind),
                (cell, skin) => cell.Refresh(skin, playerData),
                skin => GameEvent.Get<IEquipUI>().ShowWornSkinTips(skin, playerData)
            );
        else
            Fill(
                ref m_fashionItems,
                GetFashionInfosByType(playerData, kind),
                (cell, fashion) => cell.Refresh(fashion, playerData),
                ShowFashionTip
            );
    }

    /// <summary>
    /// The list is passed by reference because AdjustIconNum may have to create it. It must run
    /// before the loop, so that cells and things are equally many and Zip leaves none out.
    /// </summary>
    private void Fill<TCell, TThing>(ref List<TCell>? cells, List<TThing> things, Action<TCell, TThing> show, Action<TThing> explain)
        where TCell : UIEventItem<TCell>, new()
    {
        // Exactly one of the two is visible: the tip for an empty row, or the node with the cells.
        m_goEmptyTip.SetActive(things.Count == 0);
        m_tfOtherEquipNode.sceneObject.SetActive(things.Count > 0);
        AdjustIconNum(ref cells, things.Count, m_tfOtherEquipNode);
        foreach (var (cell, thing) in cells.Zip(things))
        {
            show(cell, thing);
            cell.IsClickSound = false;
            // The loop variable is new in each pass, so each cell explains its own thing. Binding
            // again on each fill matters, as a reused cell may now show another thing.
            cell.BindClickEvent(_ => explain(thing));
        }
    }

    private static List<FashionInfo> GetFashionInfosByType(OtherPlayerData player, FashionType type)
    {
        // The filter builds a new list, so sorting it in place does not disturb the list that the
        // player's data handed out.
        var shown = player.FashionData.GetFashions(type, true).FindAll(static info => info.FashionCfgData.ShowType != FashionShowType.Hide);
        player.FashionData.SortFashionList(shown);
        return shown;
    }

    /// <summary>
    /// A weapon is explained through its chip item, shown with a count of 1 and marked as a bag
    /// weapon.
    /// </summary>
    private static void ShowWeaponTip(BagWeaponData weapon) =>
        BootyHelper.CommonClickFunc(
            BootyHelper.GetBaseShowData((uint)weapon.WeaponCfg.ChipItemID, 1, BootyItemType.BOOTY_ITEM_TYPE_BAG_WEAPON)
        );

    // What everybody has from the start comes from no item.
    private static void ShowFashionTip(FashionInfo fashion)
    {
        // A fashion without a config row, or with an ActiveItemID of 0, has no item to open, so
        // its name appears as a tip instead.
        if (fashion.FashionCfgData.FashionConfig is { ActiveItemID: > 0 } row)
            BootyHelper.SimpleClickFunc((uint)row.ActiveItemID);
        else
            UIManager.ShowTipMsg(fashion.FashionCfgData.FashionName);
    }

    private static void ShowPetTip(PetData pet)
    {
        // The pet's config row leads to its item. If either lookup finds nothing, the click does
        // nothing.
        if (
            PetConfigMgr.Instance.GetPetBaseCfg(pet.PetId) is not { } row
            || ItemConfigMgr.Instance.GetGoodsConfig((int)row.PetItemID) is not { } goods
        )
            return;
        GameEvent.Get<IEquipUI>().ShowOwnedPetTips(goods, pet);
    }
}

[Template("PlayerDetailFightBagWeaponItem")]
public sealed partial class PlayerDetailFightBagWeaponItem : UIEventItem<PlayerDetailFightBagWeaponItem>
{
    /// <summary>
    /// Created in BindMemberProperty, which must have run before SetData.
    /// </summary>
    private BagWeaponStar m_star = null!;

    public void SetData(BagWeaponData weapon)
    {
        UICommonCfg.SetSprite(m_imgFrame, UICommonCfg.GetItemQualityImgName((ColorQuality)weapon.Quality));
        UICommonCfg.SetSprite(m_imgIcon, weapon.Icon);
        UICommonCfg.SetSprite(m_imgType, weapon.BoxShape);
        m_textLv.text = G.R(TextDefine.ID_LABEL_BAG_WEAPON_UP_LV_CFG_LV_TEXT, weapon.WeaponLevel);
        m_star.UpdateStar(weapon.StarLv);
    }

    protected override void BindMemberProperty() => m_star = CreateWidget<BagWeaponStar>(m_itemStar)!;
}

[Template("PlayerDetailPetItem")]
public sealed partial class PlayerDetailPetItem : UIEventItem<PlayerDetailPetItem>
{
    public void SetData(PetData pet)
    {
        UICommonCfg.SetSprite(m_imgFrame, UICommonCfg.GetItemQualityImgName((ColorQuality)pet.PetQuality));
        // A pet without a config row passes a null icon; the frame and the level come from the pet
        // itself and are set regardless.
        UICommonCfg.SetSprite(m_imgIcon, PetConfigMgr.Instance.GetPetBaseCfg(pet.PetId)?.Icon);
        m_textLv.text = G.R(TextDefine.ID_LABEL_BAG_WEAPON_UP_LV_CFG_LV_TEXT, pet.PetLevel);
    }
}

[Template("PlayerDetailWeaponFashionItem")]
public sealed partial class PlayerDetailWeaponFashionItem : UIEventItem<PlayerDetailWeaponFashionItem>
{
    private const string ShownLevel = "04";

    public void Refresh(FashionInfo fashionInfo, PlayerDataBase playerData)
    {
        // Without a config row the cell is left as it was, including what an earlier fashion had
        // drawn.
        if (fashionInfo.FashionCfgData.FashionConfig is not { } row)
            return;
        // Any body type other than male takes the female icon. The skin is drawn at the one level
        // of ShownLevel.
        var icon = playerData.BodyType == RoleBodyType.ROLE_BODY_MALE ? row.IconMale : row.IconFemale;
        UICommonCfg.SetSprite(m_imgFrame, UICommonCfg.GetItemQualityImgName((ColorQuality)row.Quality));
        UICommonCfg.SetSprite(m_imgIcon, UICommonCfg.GetWeaponFashionIconName(icon, ShownLevel));
    }
}
