/*
 * Shows the costumes of a weapon and sends the player's wishes about the chosen one to the server.
 * Choosing a weapon picks the first costume of the sorted list; RefreshUI then draws the large
 * picture, the bonuses, the buttons and the row from that costume. Clicks on the row and on the
 * tier arrows change m_curSelectFashion or m_tier and redraw through Refresh. The request buttons
 * change nothing on the page themselves: it redraws when the events that the base class listens to
 * arrive.
 */
namespace Holm.Game;

/// <summary>The costumes of a weapon: the chosen one large, with what it brings, and all of them in a row.</summary>
[Template("BagWeaponDetailFashinPage")]
public sealed partial class BagWeaponDetailFashinPage : BagWeaponDetailChildPageBase
{
    /// <summary>A costume has a picture for each merge level.</summary>
    private const int Tiers = 4;

    private WeaponFashionSkillItem m_currSkillItem = null!,
        m_nextSkillItem = null!;
    private List<WeaponFashionItem>? m_weaponFashionItemList;
    private List<BagWeaponDetailUpgradeAttrItem>? m_bonusRows;
    private FashionInfo? m_curSelectFashion;
    /// <summary>
    /// Changed by the two arrows only, so it stays as it is when another costume or weapon is
    /// chosen.
    /// </summary>
    private int m_tier = 1;

    protected override void BindMemberProperty()
    {
        m_currSkillItem = CreateWidget<WeaponFashionSkillItem>(m_itemCurSkill)!;
        m_nextSkillItem = CreateWidget<WeaponFashionSkillItem>(m_itemNextSkill)!;
    }

    /// <summary>
    /// The list is sorted, so this is the worn costume if there is one. Among costumes of equal
    /// standing the higher FashionID comes first. It is null when the weapon has no costumes.
    /// </summary>
    protected override void OnWeaponChosen(BagWeaponData weapon) => m_curSelectFashion = CostumesOf(weapon).FirstOrDefault();

    protected override void RefreshUI(BagWeaponData weapon)
    {
        // Without a costume, or without its config row, there is nothing to draw from, and the
        // rest is skipped.
        if (m_curSelectFashion is not { FashionCfgData.FashionConfig: { } row } costume)
            return;
        var icon = costume.FashionCfgData.FashionIcon;
        // A weapon at level 0 borrows the row of level 1. The row only supplies the picture's
        // suffix, which falls back to "01" when the row or its IconAssist is missing.
        var level = BagWeaponConfigMgr.Instance.GetWeaponUpLevelConfig(weapon.WeaponID, Math.Max(weapon.WeaponLevel, 1));
        UICommonCfg.SetStage(m_imgStage, costume.FashionCfgData.FashionQuality);
        UICommonCfg.SetSprite(m_imgIcon, UICommonCfg.GetWeaponFashionLHName(icon, level?.IconAssist ?? "01"));
        m_textQuality.text = UICommonCfg.GetQualityName(costume.FashionCfgData.FashionQuality);
        m_textLevel.text = row.Name;
        m_stars.Set(costume.IsActive ? (int)costume.FashionStar : 0);

        // This smaller picture follows the tier picked with the arrows, while the large one above
        // follows the weapon's own level.
        UICommonCfg.SetSprite(m_imgShowIcon, UICommonCfg.GetWeaponFashionIconName(icon, m_tier));
        m_textShowLevel.text = G.R(Texts.Weapons.Tier, m_tier);
        // The arrows vanish at the ends: at tier 1 only the right one is left, at tier 4 only the
        // left one.
        m_btnLeftShow.sceneObject.SetActive(m_tier > 1);
        m_btnRightShow.sceneObject.SetActive(m_tier < Tiers);

        ShowBonuses(costume);
        SetBtnState(costume, row);
        this.Fill(
            ref m_weaponFashionItemList,
            CostumesOf(weapon),
            m_tfFashionRoot,
            (cell, other) => cell.InitData(other, other == costume, () => Choose(other)),
            m_itemWeaponFashion
        );
    }

    /// <summary>The worn one first, then those owned, then those that can be activated.</summary>
    private static List<FashionInfo> CostumesOf(BagWeaponData weapon) =>
        [
            .. (FashionConfigMgr.Instance.GetFashionConfigListByWeaponId((uint)weapon.WeaponID) ?? [])
                .Select(static row => ActorHelper.GetPlayerFashionData()?.GetFashionInfoByID(row.FashionID))
                .OfType<FashionInfo>()
                .Where(static costume => costume.FashionType == FashionType.WeaponFashionType)
                .OrderByDescending(static costume => (costume.IsWearing, costume.IsActive, costume.CanActive(), costume.FashionID)),
        ];

    private void ShowBonuses(FashionInfo costume)
    {
        var now = costume.FashionCfgData.FashionUpStarConfig;
        // There is a next star only for an owned costume below its top star. The arrow, the second
        // skill and the second bonus row all hang on this one value.
        var next = costume.IsActive && !costume.IsMaxStar() ? costume.FashionCfgData.NextFashionUpStarConfig : null;
        m_textAttrTltle.text = G.R(costume.IsActive ? Texts.Weapons.CostumeBonus : Texts.Weapons.CostumeBonusLocked);
        m_goSkills.SetActive(costume.IsHaveSkill && now != null);
        m_goSkillArrow.SetActive(next != null);
        m_currSkillItem.InitData(now, costume.IsActive);
        // The coming skill is passed as active so that it shows its star instead of the locked
        // text; a null next hides it.
        m_nextSkillItem.InitData(next, true);
        // OfType drops the nulls, so there are two rows below the top star, and one at the top
        // star or for a costume that isn't owned.
        this.Fill(
            ref m_bonusRows,
            new[] { now, next }.OfType<FashionUpStarConfig>().ToList(),
            m_tfContent,
            (cell, star) =>
            {
                cell.ShowStep($"×{star.FashionStar}", star.EffectDesc, isStar: true);
                // For an owned costume the current row is open and the coming one locked; for one
                // that isn't owned, the single row is locked.
                cell.SetLockState(!costume.IsActive || star == next);
            }
        );
    }

    private void SetBtnState(FashionInfo costume, FashionConfig row)
    {
        m_btnActive.sceneObject.SetActive(costume.CanActive());
        // The price is set only while the button is visible.
        if (costume.CanActive())
            m_btnActive.SetItemCost(row.ActiveItemID, row.ActiveItemCnt);
        // Tells where the costume comes from, but only while it is neither owned nor ready to be
        // activated, when no button could help.
        m_textGetWay.SetActive(!costume.IsActive && !costume.CanActive());
        m_textGetWay.text = G.R(Texts.Weapons.CostumeFrom, row.UnLockDecs);
        m_btnUpStar.sceneObject.SetActive(costume.IsActive && !costume.IsMaxStar());
        m_btnWear.sceneObject.SetActive(costume.IsActive && !costume.IsWearing);
        m_btnUnWear.sceneObject.SetActive(costume.IsActive && costume.IsWearing);
        ShowDot(m_goUpStarRed, costume.IsCanUpStar);
    }

    private void Choose(FashionInfo costume)
    {
        m_curSelectFashion = costume;
        Refresh();
    }

    private void ShowTier(int tier)
    {
        // The clamp keeps the tier among the pictures that exist: a step from 4 to 5 stays at 4,
        // and one from 1 to 0 stays at 1.
        m_tier = Math.Clamp(tier, 1, Tiers);
        Refresh();
    }

    /// <summary>
    /// The one guard for the request buttons: with no costume chosen a click does nothing.
    /// </summary>
    private void WithCostume(Action<uint> act)
    {
        if (m_curSelectFashion != null)
            act(m_curSelectFashion.FashionID);
    }

    private void OnClickActiveBtn() => WithCostume(FashionNetMgr.Instance.ActiveFashionReq);

    private void OnClickWearBtn() => WithCostume(FashionNetMgr.Instance.WearFashionReq);

    private void OnClickUnWearBtn() => WithCostume(FashionNetMgr.Instance.UnWearFashionReq);

    private void OnClickUpStarBtn() => WithCostume(GameEvent.Get<IFashionUI>().ShowFashionUpStarUI);

    private void OnClickLeftShowBtn() => ShowTier(m_tier - 1);

    private void OnClickRightShowBtn() => ShowTier(m_tier + 1);

    private void OnClickRulerBtn() => GameEvent.Get<ICommUI>().ShowCommRuleUI(G.R(TextDefine.ID_LABEL_WEAPONF_FASHION_RULER));
}

[Template("BagWeaponDetailFashinPage/m_itemWeaponFashion")]
public sealed partial class WeaponFashionItem : UIEventItem<WeaponFashionItem>
{
    public void InitData(FashionInfo info, bool isSelected, Action choose)
    {
        WeaponLooks.SetFrame(m_imgQuality, (int)info.FashionCfgData.FashionQuality);
        UICommonCfg.SetSprite(m_imgIcon, info.FashionCfgData.FashionIcon);
        m_stars.Set(info.IsActive ? (int)info.FashionStar : 0);
        m_goLock.SetActive(!info.IsActive);
        // The method itself is handed over, not its result, so the dot can ask again later.
        ShowDot(m_goRed, info.CanActive);
        m_goWear.SetActive(info.IsWearing);
        m_goSelect.SetActive(isSelected);
        BindClickEvent(_ => choose());
    }
}

/// <summary>The skill of a costume at one of its stars.</summary>
[Template("WeaponFashionSkillItem")]
public sealed partial class WeaponFashionSkillItem : UIWindowWidget
{
    private SkillItem m_skill = null!;

    /// <summary>Nothing hides it.</summary>
    public void InitData(FashionUpStarConfig? row, bool isActive)
    {
        Show(row != null);
        m_skill.InitItem(row);
        m_skill.SetGray(!isActive);
        // The star of the costume is shown as the level of its skill. The 0 is reached only with a
        // null row, when the widget is hidden anyway.
        m_textLevel.text = isActive ? G.R(Texts.Weapons.Level, row?.FashionStar ?? 0) : G.R(Texts.Weapons.Locked);
    }

    protected override void BindMemberProperty() => m_skill = CreateWidget<SkillItem>(m_itemSkill)!;
}
