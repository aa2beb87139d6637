/*
 * Two windows that only display what the gun does. One adds up the attribute bonuses of the
 * learned levels and lists those levels that have a build; the other goes from a gun costume to
 * its bullet and lists the bullet's merge levels. Both fill their lists from config rows and send
 * nothing.
 */
namespace Holm.Game;

/// <summary>All that the gun's levels have brought so far.</summary>
[Template("GunAttrUI")]
public sealed partial class GunAttrUI : UIWindow
{
    private List<GunAttrUIAttrItem>? m_attrItem;
    private List<UnlockRow>? m_buildItem;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    /// <summary>
    /// Collects the bonuses in a new ActorAttrImpactMgr on each call, so no sum carries over into
    /// the next. The level page uses it too, with a single level.
    /// </summary>
    internal static List<ActorAttrImpactData> Sum(IEnumerable<GunSkillConfig> levels)
    {
        var sum = new ActorAttrImpactMgr();
        foreach (var bonus in levels.SelectMany(static level => level.ImpactData))
            sum.AddAttrImpact(bonus);
        return sum.listEffect;
    }

    protected override void OnCreate()
    {
        // Includes the current level: at level 5 the rows up to and including 5 count.
        var learned = GunConfigMgr.Instance.GetGunSkillConfigLst().FindAll(static row => row.Level <= GunDataMgr.Instance.CurGunSkillLevel);
        var named = learned.FindAll(static row => row.IsBuild == 1);
        this.Fill(ref m_attrItem, Sum(learned), m_tfAttr, static (cell, bonus) => cell.InitAttrItem(bonus));
        this.Fill(
            ref m_buildItem,
            named,
            m_tfBuild,
            static (cell, row) => cell.Init(row.IconName, row.SkillName, row.SkillDes, isOpen: true, ColorQuality.COLOR_CHEN)
        );
        m_goBuildNode.SetActive(named.Count > 0);
    }

    private void OnClickCloseBtn() => Close();
}

[Template("GunAttrUIAttrItem")]
public sealed partial class GunAttrUIAttrItem : UIWindowWidget
{
    public void InitAttrItem(ActorAttrImpactData bonus)
    {
        // An attribute without display info leaves both texts empty instead of failing.
        var shown = AttrHelper.GetAttrDisplayInfo(bonus);
        m_textSkillDesc.text = shown?.attrName ?? "";
        m_textSkillValue.text = shown == null ? "" : $"+{shown.strVal}";
        if (GunConfigMgr.Instance.GetGunAttrIconConfig((uint)bonus.m_dataType) is { } row)
            UICommonCfg.SetSprite(m_imgGunAttrcon, row.Icon);
    }
}

/// <summary>What the bullet of a gun does at each merge level.</summary>
[Template("GunBulletDetailUI")]
public sealed partial class GunBulletDetailUI : UIWindow
{
    private List<UnlockRow>? m_gunBulletItems;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    /// <param name="fashionID">The gun's costume; 0 for the one that is worn.</param>
    public void RefreshUI(uint fashionID)
    {
        if (ActorHelper.GetPlayerFashionData() is not { } wardrobe)
            return;
        var pieces = BattleBagCfgMgr.Instance;
        // An ID of 0 is replaced by the worn gun costume before any lookup.
        var gun = fashionID != 0 ? fashionID : wardrobe.GetWearingFashionIdByFashionType(FashionType.GunFashionType);
        // The costume names a BulletID, which finds the bullet's item, whose ItemID finds the
        // merge levels. A break in that chain leaves the list as it was.
        if (
            FashionConfigMgr.Instance.GetFashionConfig(gun) is not { } costume
            || pieces.GetBattleBagItemConfig((int)BattleBagItemType.BATTLE_BAG_ITEM_TYPE_BULLET, (int)costume.BulletID) is not { } bullet
        )
            return;
        // A bullet without merge levels fills the list with nothing, and a level without a build
        // config gets an empty description.
        this.Fill(
            ref m_gunBulletItems,
            pieces.GetBattleBagItemMergeCfgList(bullet.ItemID) ?? [],
            m_tfBullets,
            static (cell, level) =>
                cell.Init(
                    level.Icon,
                    G.R(Texts.Battle.WeaponLevel, level.mergeLv),
                    SkillConfigMgr.Instance.GetBuildConfig(level.BuildID)?.Desc ?? "",
                    isOpen: true
                )
        );
    }

    private void OnClickCloseBtn() => Close();
}
