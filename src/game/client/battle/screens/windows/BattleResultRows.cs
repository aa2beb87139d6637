/*
 * Builds two kinds of rows for the end of a battle: damage per weapon, and ways to become
 * stronger. A window calls ShowAll with one player's statistics; WeaponsOf picks and sorts the
 * records, and Init fills each row and hides it when the item is unknown. The count of visible
 * rows goes back to the caller, who can size the list with FitList. BattleResultGrowUpWidget
 * likewise fills its rows first and then shows itself only if one of them stayed visible. A click
 * on such a row raises an event that closes the result window and passes on the place to go.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>A weapon's share of the damage.</summary>
[Template("BattleResultDamageItem")]
public sealed partial class BattleResultDamageItem : UIEventItem<BattleResultDamageItem>
{
    /// <summary>
    /// Height that FitList reckons for one row, so four rows make a list 336 high.
    /// </summary>
    private const float RowPitch = 84;

    /// <summary>A row for each weapon of a player, the best first. Tells how many are seen.</summary>
    public static int ShowAll(
        UIWindowBase owner,
        ref List<BattleResultDamageItem>? items,
        Transform parent,
        CSFinChapterStatDataEntry? stat
    )
    {
        var records = WeaponsOf(stat);
        // Summed after skill records are dropped, so no damage counts twice and the shares of the
        // rows add up to one.
        var total = records.Sum(static record => record.Damage);
        owner.Fill(ref items, records, parent, (item, record) => item.Init(record.ItemID, record.Damage, total));
        // Init may hide a row, so the visible ones are counted, not the records.
        return items.Count(static item => item.sceneObject.activeSelf);
    }

    /// <summary>The best first. Records with a skill are parts of those without.</summary>
    public static List<CSBattleWeaponDamageRunData> WeaponsOf(CSFinChapterStatDataEntry? stat) =>
        [
            .. (stat?.WeaponDamageDataList.Take(stat.WeaponDamageDataCnt) ?? [])
                .Where(static record => record.SkillID == 0)
                .OrderByDescending(static record => record.Damage),
        ];

    /// <summary>For two columns: the bar takes the place of the name.</summary>
    public void Narrow(float width)
    {
        // Taken off the row's width for what stands beside the bar: a row 300 wide leaves a bar of
        // 196.
        const float IconAndRim = 104;
        m_textWeaponName.SetActive(false);
        var (row, bar) = ((RectTransform)sceneObject.transform, (RectTransform)m_sliderDamage.transform);
        row.sizeDelta = row.sizeDelta with { x = width };
        bar.sizeDelta = bar.sizeDelta with { x = width - IconAndRim };
        // The x depends on the new bar width, so this must follow the resizing: a bar of 196 gets
        // x = -98 - 18 = -116. The damage text takes the very same position and lies over the bar.
        m_textDamage.rectTransform.anchoredPosition = bar.anchoredPosition = bar.anchoredPosition with { x = -bar.sizeDelta.x / 2 - 18 };
    }

    /// <summary>Makes a list as high as so many rows; the rest can be scrolled to.</summary>
    public static void FitList(RectTransform list, int rows) => list.sizeDelta = new Vector2(list.sizeDelta.x, rows * RowPitch);

    /// <summary>Hides the row when nothing is known of the weapon.</summary>
    public void Init(int itemID, long damage, long totalDamage)
    {
        var item = itemID == 0 ? null : BattleBagCfgMgr.Instance.GetBagItemCfg(itemID);
        var isWeapon =
            (BattleBagItemType?)item?.ItemType
            is BattleBagItemType.BATTLE_BAG_ITEM_TYPE_EQUIP
                or BattleBagItemType.BATTLE_BAG_ITEM_TYPE_SUPER_WEAPON;
        // An item that is no weapon itself still gets a row if it links to a gun.
        Show(isWeapon || GunOf(itemID) != null);
        if (!isWeapon)
        {
            // Without a gun this returns before filling anything, which does no harm because the
            // row is already hidden.
            InitGuin(itemID, damage, totalDamage);
            return;
        }
        // The player's own weapon data goes first; the general item icon is used when he has none
        // for this ID.
        var icon = BagWeaponDataMgr.Current?.GetBagWeaponData(itemID)?.Icon ?? BagItemLooks.GetIcon(itemID, 1);
        // The item cannot be null here, since isWeapon is only true when its type could be read.
        Fill(item!.Name, icon, BagItemLooks.GetQuality(itemID), damage, totalDamage);
    }

    /// <summary>Bullets fight for their gun.</summary>
    public void InitGuin(int itemID, long damage, long totalDamage)
    {
        if (GunOf(itemID) is not { } gun)
            return;
        // The female icon is used only if the gun has one; otherwise, and without player data, the
        // male one is.
        var isGirl = PlayerData.Current?.BodyType == RoleBodyType.ROLE_BODY_FEMALE && gun.IconFemale != "";
        Fill(gun.Name, isGirl ? gun.IconFemale : gun.IconMale, ColorQuality.COLOR_ZI, damage, totalDamage);
    }

    /// <summary>
    /// Follows the bullet's LinkID to the gun's fashion; null for ID 0, an unknown item or a
    /// missing fashion.
    /// </summary>
    private static ResDef.FashionConfig? GunOf(int itemID) =>
        itemID != 0 && BattleBagCfgMgr.Instance.GetBagItemCfg(itemID) is { } bullet
            ? FashionConfigMgr.Instance.GetFashionConfig(FashionType.GunFashionType, (uint)bullet.LinkID)
            : null;

    private void Fill(string name, string icon, ColorQuality quality, long damage, long totalDamage)
    {
        UICommonCfg.SetSprite(m_imgBgFrame, UICommonCfg.GetItemQualityImgName(quality));
        UICommonCfg.SetSprite(m_imgWeaponIcon, icon);
        m_textWeaponName.text = name;
        // Clamped before the cast, because a negative number would turn into a huge unsigned one.
        m_textDamage.text = TextConfigMgr.LetterDispose((ulong)Math.Max(damage, 0));
        // 300 of 1200 fills a quarter of the bar; a total of zero leaves it empty instead of
        // dividing by zero.
        m_sliderDamage.value = totalDamage > 0 ? (float)damage / totalDamage : 0;
    }
}

/// <summary>The ways to become stronger that are open to the player. Without any it is not seen.</summary>
[Template("BattleResultGrowUpWidget")]
public sealed partial class BattleResultGrowUpWidget : UIWindowWidget
{
    private List<BattleResultGrowUpItem>? m_growUpItems;

    public void Init(byte[] ways)
    {
        // Zeros are empty slots and get no row.
        ways = Array.FindAll(ways, static way => way != 0);
        this.Fill(ref m_growUpItems, ways, m_tfGrowUpNode, (item, way) => item.Init(LevelCfgMgr.Instance.GetGrowUpWayConfig(way)));
        Show(m_growUpItems.Exists(static item => item.sceneObject.activeSelf));
    }
}

/// <summary>Leaves the battle for a place where one becomes stronger.</summary>
[Template("BattleResultGrowUpItem")]
public sealed partial class BattleResultGrowUpItem : UIEventItem<BattleResultGrowUpItem>
{
    public void Init(GrowUpWayConfig? cfg)
    {
        var way = cfg == null ? null : ItemConfigMgr.Instance.GetGetGoodsWayConfig((uint)cfg.JumpId);
        // Needs a known destination, an opened function (a FuncID of 0 needs none) and something
        // left to improve. cfg is not null once way is not.
        Show(
            way != null && (way.FuncID == 0 || FuncOpenMgr.Instance.CheckFuncOpenUint(way.FuncID)) && LeadsOn((GrowUpWay)cfg!.GrowUpWayID)
        );
        if (cfg == null)
            return;
        UICommonCfg.SetSprite(m_imgIcon, cfg.Icon);
        m_textName.text = cfg.Name;
        // BattleResultWindow listens for this event, keeps the ID and hands it to LeaveBattle when
        // it is destroyed.
        BindClickEvent(_ => GameEvent.Get<IBattleUI>().CloseBattleResultUI((int)cfg.JumpId));
    }

    /// <summary>Not where all is at its top.</summary>
    private static bool LeadsOn(GrowUpWay way) =>
        way switch
        {
            GrowUpWay.Weapons or GrowUpWay.Research => PlayerData.Current!.BagWeaponDataMgr.BagWeaponDataList.Exists(static weapon =>
                weapon.GetNextUpLvConfig() != null || weapon.GetNextStarCfg() != null
            ),
            GrowUpWay.Gear => PlayerData.Current!.EquipData.GetEquippedData() is not { Count: > 0 } worn
                || worn.Exists(static piece => !piece.IsMaxEquipLv || piece.GetNextEquipReforgeConfig != null),
            GrowUpWay.Gun => !GunDataMgr.Instance.IsMaxLevel(),
            GrowUpWay.Wall => CityWallDataMgr.Instance.Next != null,
            GrowUpWay.Pets => PetDataMgr.Instance.GetActivePetDataList() is not { Count: > 0 } pets
                || pets.Exists(static pet => !pet.CheckIsMaxLv()),
            _ => true,
        };

    /// <summary>The rows of <see cref="GrowUpWayConfig"/>.</summary>
    private enum GrowUpWay
    {
        /// <summary>
        /// The numbers must match GrowUpWayID, so Gear is 2 and Research 6; a name put in between
        /// would shift those after it.
        /// </summary>
        Weapons = 1,
        Gear,
        Gun,
        Wall,
        Pets,
        Research,
    }
}
