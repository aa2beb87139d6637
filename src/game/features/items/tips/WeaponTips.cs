/*
 * Explains weapons, by their chips or as super weapons, out of parts that both windows share. Each
 * window looks up the weapon's config first and fills nothing if it is missing. It then hands the
 * picture, quality and titles to the head, and builds one cell for each skill that can be
 * unlocked. A tap on such a cell goes to the single popup of the window, which places itself by
 * the cell's position. Super weapons add a recipe, effects around the picture and the use of
 * blueprints.
 */
namespace Holm.Game;

/// <summary>Explains the chip of a weapon by that weapon: what it does at its first level, and which skills its levels open.</summary>
[Template("EquipFragmentTipsUI")]
public sealed partial class EquipFragmentTipsUI : TipsWindow
{
    private WeaponTipsHead m_head = null!;
    private RewardItem m_rewardItem = null!;
    private BuildPopup m_skillInfo = null!;
    private DeveloperGifts m_gifts = null!;
    private List<BagWeaponDetailAttrItem>? m_attrList;
    private List<FragmentTipsSkillItem>? m_skillList;

    public void InitUI(BootyBaseShowData data)
    {
        // Chips carry the id of their weapon in the first function parameter, so both lookups must
        // succeed before anything is drawn.
        if (
            ItemConfigMgr.Instance.GetGoodsConfig((int)data.ItemId) is not { } goods
            || BagWeaponConfigMgr.Instance.GetBagWeaponConfig(goods.Func.ArrFuncParam[0]) is not { } weapon
        )
            return;
        m_textTitle.text = weapon.Name;
        m_head.Init(weapon.WeaponResearchIcon, (ColorQuality)weapon.Quality, weapon.BoxShape, (uint)weapon.MagicType, weapon.Title);
        m_textSkillDecs.text = weapon.Desc;
        // The cell gets a copy with number 0, as the number has a text of its own below.
        m_rewardItem.InitItem(data with { Num = 0 }, bindClickEvent: false);
        m_textFragmentName.text = G.R(TextDefine.LabelId20290008, goods.NameText);
        m_textDecsInfo.text = goods.FuncDescText;
        m_textNum.text = G.R(TextDefine.ID_LABEL_TIP_UI_NUM_TEXT, data.Num);
        m_textNum.SetActive(data.Num > 0);
        m_gifts.OfferChips(weapon.WeaponID);
        // Hides a popup that may still show a skill of the goods explained before.
        m_skillInfo.Show(false);
        ShowAttributes(weapon);

        var unlocks = BagWeaponConfigMgr.Instance.GetSkillUnlockCfgList(weapon.WeaponID) ?? [];
        AdjustIconNum(ref m_skillList, unlocks.Count, m_tfSkillItemRoot, m_itemSkillRoot);
        // Cells and unlocks are paired by position, and each round has its own variables, so every
        // tap finds its own cell.
        foreach (var (cell, unlock) in m_skillList.Zip(unlocks))
        {
            cell.InitData(unlock);
            cell.BindClickEvent(_ => m_skillInfo.ShowAt(cell.BuildConfig, cell.transform));
        }
    }

    protected override void BindMemberProperty()
    {
        m_head = CreateWidget<WeaponTipsHead>(m_itemHead)!;
        m_rewardItem = CreateWidget<RewardItem>(m_itemIcon)!;
        m_skillInfo = CreateWidget<BuildPopup>(m_itemSkillInfo)!;
        m_gifts = CreateWidget<DeveloperGifts>(m_itemGifts)!;
    }

    private void ShowAttributes(BagWeaponConfig weapon)
    {
        // The rows compare with the player's attributes, so without a player no level is read. The
        // list is then empty, and the loop that relies on both being there never runs.
        var firstLevel = PlayerData.Current == null ? null : BagWeaponConfigMgr.Instance.GetWeaponUpLevelConfig(weapon.WeaponID, 1);
        var attrs = firstLevel?.ShowAttrData.Where(static attr => attr.ShowType != 0).ToList() ?? [];
        AdjustIconNum(ref m_attrList, attrs.Count, m_tfAttrNode);
        foreach (var (row, attr) in m_attrList.Zip(attrs))
            row.InitAttr(attr, firstLevel!, PlayerData.Current!.AttrData);
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>A skill of a weapon, with the level that opens it.</summary>
[Template("EquipFragmentTipsUI/m_itemSkillRoot")]
public sealed partial class FragmentTipsSkillItem : UIEventItem<FragmentTipsSkillItem>
{
    private SkillItem m_skillItem = null!;

    /// <summary>
    /// Kept for the window's tap handler, which passes it to the popup. InitData has to run first,
    /// or it is null.
    /// </summary>
    public BuildConfig? BuildConfig { get; private set; }

    public void InitData(BagWeaponSkillUnlockCfg cfg)
    {
        BuildConfig = SkillConfigMgr.Instance.GetBuildConfig((uint)cfg.BuildID);
        m_skillItem.InitItem(BuildConfig);
        m_textLevel.text = G.R(Texts.Items.UnlocksAtLevel, cfg.UnlockLv);
    }

    protected override void BindMemberProperty() => m_skillItem = CreateWidget<SkillItem>(m_itemSkill)!;
}

/// <summary>Explains a super weapon or its blueprint: what it is merged from, and which skills its stars open.</summary>
[Template("SuperWeaponTipsUI")]
public sealed partial class SuperWeaponTipsUI : TipsWindow
{
    private WeaponTipsHead m_head = null!;
    private SuperWeaponRecipe m_recipe = null!;
    private BuildPopup m_skillInfo = null!;
    private List<SuperWeaponUISkillItem>? m_skillList;
    private ItemInfo? m_itemInfo;

    public void Init(uint superWeaponID) => Fill(superWeaponID, null);

    public void InitUI(SuperWeaponBaseConfig data) => Fill(data.SuperWeaponID, null);

    /// <summary>For blueprints in the bag, which can be used.</summary>
    public void InitUI(ItemInfo data, GoodsConfig cfg) => Fill((uint)cfg.Func.ArrFuncParam[0], data);

    protected override void BindMemberProperty()
    {
        m_head = CreateWidget<WeaponTipsHead>(m_itemHead)!;
        m_recipe = CreateWidget<SuperWeaponRecipe>(m_itemRecipe)!;
        m_skillInfo = CreateWidget<BuildPopup>(m_itemSkillInfo)!;
    }

    // What the blueprints bring would open below the tips.
    protected override void RegisterEvent() => AddUIEvent(IShopUI_Event.UseItemSuccessRes, Close);

    private void Fill(uint superWeaponId, ItemInfo? stack)
    {
        // An unknown id returns before any field or text is touched.
        if (BagWeaponConfigMgr.Instance.GetSuperWeaponBaseConfig(superWeaponId) is not { } weapon)
            return;
        // Null unless the window was opened from blueprints in the bag.
        m_itemInfo = stack;
        m_textTitle.text = weapon.Name;
        m_head.Init(weapon.WeaponResearchIcon, (ColorQuality)weapon.Quality, weapon.BoxShape, (uint)weapon.MagicType, weapon.Title);
        m_head.Adorn(weapon.BigWeaponRotate, (uint)weapon.EffectIDs[0], (uint)weapon.EffectIDs[1]);
        m_textNum.text = G.R(TextDefine.ID_LABEL_SHOP_NUM, stack?.ItemNum);
        // Hides the owned number when there is no stack, for which the text above was given null.
        m_goOwned.SetActive(stack != null);
        m_recipe.Init(weapon);
        m_skillInfo.Show(false);

        // A weapon without unlock rows gives an empty list, which also hides the whole skill
        // block.
        var unlocks = BagWeaponConfigMgr.Instance.GetSuperWeaponSkillUnlockCfgs(superWeaponId) ?? [];
        m_goSkills.SetActive(unlocks.Count > 0);
        AdjustIconNum(ref m_skillList, unlocks.Count, m_rectSkillItemRoot);
        foreach (var (cell, unlock) in m_skillList.Zip(unlocks))
        {
            cell.InitInfo(unlock, unlock.UnlockStar > 0);
            // Reads the cell's skill at the tap, so a cell that was filled anew shows its latest
            // one.
            cell.BindClickEvent(_ => m_skillInfo.ShowAt(cell.BuildConfig, cell.transform));
        }
    }

    /// <summary>
    /// Uses all blueprints of the stack at once, so it needs the window to have been opened with
    /// one. The window stays until the event for a successful use closes it.
    /// </summary>
    private void OnClickUseBtn() => ItemHelper.Use(m_itemInfo!, m_itemInfo!.ItemNum);

    private void OnClickCloseBtn() => Close();
}

/// <summary>A weapon large on its quality, with its shape, its element and its two titles.</summary>
[Template("WeaponTipsHead")]
public sealed partial class WeaponTipsHead : UIWindowWidget
{
    /// <summary>
    /// Needs at least two titles, as both places are filled without a check of the length. The
    /// element's icon is looked up from magicType, while picture and shape are passed on as sprite
    /// names.
    /// </summary>
    public void Init(string picture, ColorQuality quality, string shape, uint magicType, string[] titles)
    {
        UICommonCfg.SetStage(m_imgStage, quality);
        UICommonCfg.SetSprite(m_imgEquip, picture);
        UICommonCfg.SetSprite(m_imgBoxShape, shape);
        UICommonCfg.SetSprite(m_imgType, UICommonCfg.GetMagicTypeIcon(magicType));
        UICommonCfg.SetTitleText(m_goTitle1, m_textTitle1, titles[0]);
        UICommonCfg.SetTitleText(m_goTitle2, m_textTitle2, titles[1]);
        m_textQuality.text = UICommonCfg.GetQualityName(quality);
    }

    /// <summary>Turns the picture, and puts effects before and behind it; 0 for none.</summary>
    public void Adorn(float degrees, uint frontEffect, uint backEffect)
    {
        // Sets the angle rather than adding to it, so repeated calls don't turn the picture
        // further.
        m_imgEquip.transform.localRotation = Quaternion.Euler(0, 0, degrees);
        // Clears the effects of an earlier call, which would otherwise pile up when the window is
        // filled again.
        DestroyEffect();
        if (frontEffect != 0)
            CreateUIEffect(frontEffect, m_tfEffFront);
        if (backEffect != 0)
            CreateUIEffect(backEffect, m_tfEffBack);
    }
}

/// <summary>Explains a skill above the cell that was tapped; the next tap takes it away.</summary>
[Template("BuildPopup")]
public sealed partial class BuildPopup : UIWindowWidget
{
    /// <summary>
    /// Distance in the popup's own units between the cell's origin and the bubble.
    /// </summary>
    private const float AboveCell = 62;

    public void ShowAt(BuildConfig? build, Transform cell)
    {
        // A cell without a skill hides the popup, even if it was open for another cell.
        Show(build != null);
        if (build == null)
            return;
        m_textSkillName.text = build.Name;
        m_textSkillDesc.text = build.Desc;
        // The cell has another parent, so its world position is brought into the popup's space.
        // The bubble stays centred and only the tail follows sideways: a cell at (30, -100) puts
        // the bubble at (0, -38) and the tail at (30, -38).
        var at = m_transform.InverseTransformPoint(cell.position);
        m_tfBubble.localPosition = new Vector3(0, at.y + AboveCell, 0);
        m_tfTail.localPosition = new Vector3(at.x, at.y + AboveCell, 0);
    }

    private void OnClickAwayBtn() => Show(false);
}
