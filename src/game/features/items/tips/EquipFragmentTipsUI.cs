/*
 * Explains a weapon chip through the weapon that it belongs to. InitUI goes from the item to its
 * goods config and from there to the weapon, then fills the head, the texts, the first-level
 * attributes and one FragmentTipsSkillItem for each skill unlock. Tapping a skill opens the shared
 * BuildPopup beside it.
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
        // The first function parameter of the goods is the weapon's id, so the array must not be
        // empty. An item without a config or a weapon leaves the window as it was.
        if (
            ItemConfigMgr.Instance.GetGoodsConfig((int)data.ItemId) is not { } goods
            || BagWeaponConfigMgr.Instance.GetBagWeaponConfig(goods.Func.ArrFuncParam[0]) is not { } weapon
        )
            return;
        m_textTitle.text = weapon.Name;
        m_head.Init(weapon.WeaponResearchIcon, (ColorQuality)weapon.Quality, weapon.BoxShape, (uint)weapon.MagicType, weapon.Title);
        m_textSkillDecs.text = weapon.Desc;
        // The icon is given a count of 0, since the count has its own line below, which is hidden
        // at 0.
        m_rewardItem.InitItem(data with { Num = 0 }, bindClickEvent: false);
        m_textFragmentName.text = G.R(Texts.Fashion.PieceName, goods.NameText);
        // A chip that is worth gold gets the text on spare chips with the value of one; any other
        // gets its item description.
        m_textDecsInfo.text = ItemHelper.GoldFor(data.ItemId, 1) is > 0 and var gold
            ? G.R(Texts.Weapons.SpareChips, gold)
            : goods.FuncDescText;
        m_textNum.text = G.R(TextDefine.ID_LABEL_TIP_UI_NUM_TEXT, data.Num);
        m_textNum.SetActive(data.Num > 0);
        m_gifts.OfferChips(weapon.WeaponID);
        // One popup serves all the skills, so it starts hidden and moves to the cell that is
        // tapped.
        m_skillInfo.Show(false);
        ShowAttributes(weapon);

        var unlocks = BagWeaponConfigMgr.Instance.GetSkillUnlockCfgList(weapon.WeaponID) ?? [];
        AdjustIconNum(ref m_skillList, unlocks.Count, m_tfSkillItemRoot, m_itemSkillRoot);
        foreach (var (cell, unlock) in m_skillList.Zip(unlocks))
        {
            cell.InitData(unlock);
            // The build is read from the cell at the time of the tap, so it is the one that
            // InitData set last.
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
        // Without a current player there is no first level and so no rows, which is why the row
        // callback can rely on both firstLevel! and Current!.
        var firstLevel = PlayerData.Current == null ? null : BagWeaponConfigMgr.Instance.GetWeaponUpLevelConfig(weapon.WeaponID, 1);
        // A ShowType of 0 keeps an attribute off the list.
        var attrs = firstLevel?.ShowAttrData.Where(static attr => attr.ShowType != 0).ToList() ?? [];
        this.Fill(ref m_attrList, attrs, m_tfAttrNode, (row, attr) => row.InitAttr(attr, firstLevel!, PlayerData.Current!.AttrData));
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>A skill of a weapon, with the level that opens it.</summary>
[Template("EquipFragmentTipsUI/m_itemSkillRoot")]
public sealed partial class FragmentTipsSkillItem : UIEventItem<FragmentTipsSkillItem>
{
    private SkillItem m_skillItem = null!;

    public BuildConfig? BuildConfig { get; private set; }

    public void InitData(BagWeaponSkillUnlockCfg cfg)
    {
        BuildConfig = SkillConfigMgr.Instance.GetBuildConfig((uint)cfg.BuildID);
        m_skillItem.InitItem(BuildConfig);
        m_textLevel.text = G.R(Texts.Items.UnlocksAtLevel, cfg.UnlockLv);
    }

    protected override void BindMemberProperty() => m_skillItem = CreateWidget<SkillItem>(m_itemSkill)!;
}
