/*
 * Shows a weapon skin, its weapon and its first-star bonus. All Init overloads lead to RefreshUI,
 * which looks up the item and its skin, picks m_iconBase by body type and hands over to
 * ShowWeapon, ShowFirstStar and ShowLook. ShowWeapon and ShowLook build sprite names from
 * m_iconBase, so it must be set before they run. The arrows go through ShowLook alone.
 */
namespace Holm.Game;

/// <summary>Explains the skin of a weapon, with its look at each of the four merge levels to leaf through.</summary>
[Template("BagWeaponFashionTipsUI")]
public sealed partial class BagWeaponFashionTipsUI : TipsWindow
{
    private const int Looks = 4;
    private const string PlainLook = "01",
        BestLook = "04";

    private RewardItem m_weaponIcon = null!;
    private SkillItem m_currSkillItem = null!;
    private DeveloperGifts m_gifts = null!;
    private string m_iconBase = "";
    /// <summary>
    /// Counts from 0, while the merge level and the icon name count from 1.
    /// </summary>
    private int m_fashionIdx;

    public void Init(ItemInfo itemInfo, RoleBodyType bodyType, bool isFromBag) =>
        RefreshUI(itemInfo.ItemID, bodyType, isFromBag ? itemInfo.ItemNum : null);

    public void Init(int itemID, RoleBodyType bodyType) => RefreshUI((uint)itemID, bodyType, null);

    /// <summary>The skin that another player wears.</summary>
    public void Init(FashionInfo fashionInfo, PlayerDataBase playerData)
    {
        RefreshUI((uint)(fashionInfo.FashionCfgData.FashionConfig?.ActiveItemID ?? 0), playerData.BodyType, null);
        // Has to follow RefreshUI, which sets m_iconBase and gives this same image the look of
        // level 1.
        UICommonCfg.SetSprite(m_imgIcon_b, UICommonCfg.GetWeaponFashionLHName(m_iconBase, BestLook));
    }

    protected override void BindMemberProperty()
    {
        m_weaponIcon = CreateWidget<RewardItem>(m_itemWeapon)!;
        m_currSkillItem = CreateWidget<SkillItem>(m_itemSkill)!;
        m_gifts = CreateWidget<DeveloperGifts>(m_itemGifts)!;
    }

    /// <param name="inBag">How many there are, for one that was tapped in the bag.</param>
    private void RefreshUI(uint itemId, RoleBodyType bodyType, uint? inBag)
    {
        // An item without a config, or without a skin, leaves the window as it was.
        if (
            ItemConfigMgr.Instance.GetGoodsConfig((int)itemId) is not { } goods
            || FashionConfigMgr.Instance.GetFashionConfig(goods.ActiveFashionID) is not { } skin
        )
            return;
        m_textTitle.text = skin.Name;
        m_textAttrDecs.text = goods.FuncDescText;
        UICommonCfg.SetStage(m_imgStage, (ColorQuality)skin.Quality);
        m_textQulity.text = G.R(TextDefine.ID_LABEL_TIP_UI_QUALITY_TEXT, UICommonCfg.GetQualityName((ColorQuality)goods.Quality));
        m_textCount.text = G.R(Texts.Fashion.YouHave, inBag);
        // Null means that the skin wasn't opened from the bag; a count of 0 would still show the
        // text and the button.
        m_textCount.SetActive(inBag != null);
        m_btnUse.sceneObject.SetActive(inBag != null);
        m_gifts.OfferItem(itemId);

        m_iconBase = bodyType == RoleBodyType.ROLE_BODY_MALE ? skin.IconMale : skin.IconFemale;
        ShowWeapon((int)skin.WeaponID, atOwnLevel: inBag != null);
        ShowFirstStar(FashionConfigMgr.Instance.GetFashionUpStarConfig(goods.ActiveFashionID, 1));
        ShowLook(0);
    }

    private void ShowWeapon(int weaponId, bool atOwnLevel)
    {
        // The player's own level counts only for a skin from the bag. A weapon that he has no data
        // for, or one at level 0, is taken as level 1, and a level without a config row gets
        // PlainLook.
        var level = atOwnLevel ? BagWeaponDataMgr.Current?.GetBagWeaponData(weaponId)?.WeaponLevel ?? 1 : 1;
        var look = BagWeaponConfigMgr.Instance.GetWeaponUpLevelConfig(weaponId, Math.Max(1, level))?.IconAssist ?? PlainLook;
        UICommonCfg.SetSprite(m_imgIcon_b, UICommonCfg.GetWeaponFashionLHName(m_iconBase, look));

        var weapon = BagWeaponConfigMgr.Instance.GetBagWeaponConfig(weaponId);
        m_goWeaponIcon.SetActive(weapon != null);
        if (weapon == null)
            return;
        // The weapon is pictured by its chip's item, with the weapon's quality in place of the
        // chip's.
        m_weaponIcon.InitItem(BootyHelper.GetBaseShowData((uint)weapon.ChipItemID, 0) with { Quality = (ColorQuality)weapon.Quality });
        m_textWeapon.text = G.R(Texts.Items.SkinFor, weapon.Name);
    }

    private void ShowFirstStar(FashionUpStarConfig? star)
    {
        // An id of 0 is an empty place; with nothing but those, or with no star at all, the skill
        // block is hidden.
        var hasSkill = star?.BuildID.Any(static id => id != 0) == true;
        m_goAttachAttrNode.SetActive(hasSkill);
        m_currSkillItem.InitItem(star, bindClickEvent: false);
        m_textAttachDec.text = star?.EffectDesc ?? "";

        // Where bonus and skill are one and the same, it is said once.
        var bonus = star is { AttrBuildID: not 0 } ? SkillConfigMgr.Instance.GetBuildConfig((uint)star.AttrBuildID) : null;
        m_textAttrsDesc.text = bonus?.Desc ?? "";
        // With BuildIDs 12 and 0, an AttrBuildID of 12 hides this line and one of 15 shows it. A
        // bonus is only looked up where there is a star, so star! holds.
        m_textAttrsDesc.SetActive(bonus != null && !star!.BuildID.Any(id => id == star.AttrBuildID));
    }

    private void ShowLook(int index)
    {
        // Index 0 hides the left arrow and index 3 the right one; index 2 shows merge level 3.
        m_fashionIdx = Math.Clamp(index, 0, Looks - 1);
        m_btnLeft.sceneObject.SetActive(m_fashionIdx > 0);
        m_btnRight.sceneObject.SetActive(m_fashionIdx < Looks - 1);
        m_textLook.text = G.R(Texts.Items.MergeLevel, m_fashionIdx + 1);
        UICommonCfg.SetSprite(m_imgFashionShow, UICommonCfg.GetWeaponFashionIconName(m_iconBase, m_fashionIdx + 1));
    }

    private void OnClickLeftBtn() => ShowLook(m_fashionIdx - 1);

    private void OnClickRightBtn() => ShowLook(m_fashionIdx + 1);

    // A skin is put on in its weapon's window.
    private void OnClickUseBtn()
    {
        // Nothing is put on here: the window closes, and the hint follows only if the function is
        // open.
        Close();
        if (FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_WEAPON_FASHION, true))
            UIManager.ShowTipMsg(Texts.Items.SkinHint);
    }

    private void OnClickCloseBtn() => Close();
}
