/*
 * Provides the cells from which pages about a weapon are built: skills, the effects of levels and
 * stars, costs, and the hint on how to get a weapon. The static ShowAll methods collect the rows
 * and have the page's Fill make or update cells, with the cell list kept by the caller and passed
 * by reference. The cells hold little state; the skill cell remembers its unlock row, so it must
 * be given that row before its lock is set.
 */
namespace Holm.Game;

/// <summary>A skill of a weapon, grey until the weapon has the level for it. A tap explains it.</summary>
[Template("BagWeaponDetailSkillItem")]
public sealed partial class BagWeaponDetailSkillItem : UIEventItem<BagWeaponDetailSkillItem>
{
    private SkillItem m_skill = null!;
    private BagWeaponSkillUnlockCfg? m_unlockCfg;

    public void InitInfo(BagWeaponSkillUnlockCfg row)
    {
        m_unlockCfg = row;
        var build = SkillConfigMgr.Instance.GetBuildConfig((uint)row.BuildID);
        m_skill.InitItem(build);
        m_textName.text = build?.Name ?? "";
        m_textLevel.text = G.R(Texts.Fashion.Level, row.UnlockLv);
        m_goDefaultGet.SetActive(row.IsDefaultGet == 1);
        BindClickEvent(_ => WeaponSkillTipUI.Show(build, m_skill.transform));
    }

    /// <summary>
    /// Grey below the unlock level: with UnlockLv 5, level 4 is grey and level 5 isn't. Before
    /// InitInfo the row is null, the comparison is false and the skill isn't greyed.
    /// </summary>
    public void SetLock(int curLv) => m_skill.SetGray(curLv < m_unlockCfg?.UnlockLv);

    internal static void ShowAll(UIWindowBase page, ref List<BagWeaponDetailSkillItem>? cells, BagWeaponData weapon, Transform parent) =>
        page.Fill(
            ref cells,
            BagWeaponConfigMgr.Instance.GetSkillUnlockCfgList(weapon.WeaponID) ?? [],
            parent,
            (cell, row) =>
            {
                // SetLock compares with the row that InitInfo stores, so the order matters: the
                // other way round, a reused cell would be judged by its former skill.
                cell.InitInfo(row);
                cell.SetLock(weapon.WeaponLevel);
            }
        );

    protected override void BindMemberProperty() => m_skill = CreateWidget<SkillItem>(m_itemSkill)!;
}

/// <summary>What a level or a star brings.</summary>
[Template("BagWeaponDetailUpgradeAttrItem")]
public sealed partial class BagWeaponDetailUpgradeAttrItem : UIWindowWidget
{
    public void UpdateLevelCfg(BagWeaponLvAttrConfig row) => ShowStep(G.R(Texts.Fashion.Level, row.Level), row.Desc, isStar: false);

    public void UpdateStarCfg(BagWeaponStarConfig row) => ShowStep($"×{row.Star}", row.Desc, isStar: true);

    /// <summary>
    /// Sets lock, mark and opacity both ways, so it can be called again after an upgrade. Only the
    /// alpha of the text changes, its colour stays.
    /// </summary>
    public void SetLockState(bool isLock)
    {
        m_goLock.SetActive(isLock);
        m_goActFlag.SetActive(!isLock);
        m_richTextDesc.color = m_richTextDesc.color with { a = isLock ? 0.75f : 1 };
    }

    /// <summary>
    /// An empty text hides the whole cell, so a level or star without a description takes no row.
    /// The remaining parts are filled in regardless.
    /// </summary>
    public void ShowStep(string step, string text, bool isStar)
    {
        Show(text != "");
        m_goStar.SetActive(isStar);
        m_textLv.text = step;
        m_richTextDesc.text = text;
    }
}

/// <summary>Something that a step costs, with how much of it the player has.</summary>
[Template("BagWeaponDetailUpgradeCostItem")]
public sealed partial class BagWeaponDetailUpgradeCostItem : UIWindowWidget
{
    private RewardItem m_item = null!;

    public void UpdateCost(BootyBaseShowData cost, long have)
    {
        m_item.InitItem(cost);
        // The item's own number is turned off because the text below already tells the need beside
        // what the player has.
        m_item.ActiveNum(false);
        m_textCost.text = WeaponLooks.HaveOfNeed(have, cost.Num);
    }

    /// <summary>The weapon's chips, and then the other goods.</summary>
    internal static void ShowAll(
        UIWindowBase page,
        ref List<BagWeaponDetailUpgradeCostItem>? cells,
        BagWeaponData weapon,
        int chips,
        BagWeaponCostGoods[] goods,
        Transform parent
    )
    {
        // The chips come first and are listed even when 0 are needed, whereas goods without an id
        // or a count are unused places in the table and are skipped. Chips are counted from the
        // weapon's data, goods from the player's items.
        List<(int Id, int Need, long Have)> costs =
        [
            (weapon.WeaponCfg.ChipItemID, chips, weapon.ChipCnt),
            .. goods
                .Where(static cost => cost.ItemID != 0 && cost.ItemCnt != 0)
                .Select(static cost => (cost.ItemID, cost.ItemCnt, (long)ActorHelper.GetItemCountByItemId((uint)cost.ItemID))),
        ];
        page.Fill(
            ref cells,
            costs,
            parent,
            static (cell, cost) => cell.UpdateCost(BootyHelper.GetBaseShowData((uint)cost.Id, cost.Need), cost.Have)
        );
    }

    protected override void BindMemberProperty() => m_item = CreateWidget<RewardItem>(m_itemIcon)!;
}

/// <summary>How a weapon that isn't owned can be had, and the way to research.</summary>
[Template("BagWeaponUnlockTip")]
public sealed partial class BagWeaponUnlockTip : UIWindowWidget
{
    /// <summary>
    /// The meaning of UnlockParam depends on the type. For a chapter it is an id that is translated
    /// to the chapter's number, or shown itself if the chapter isn't found; for levels and chips it
    /// is put into the text directly. Other types give an empty text.
    /// </summary>
    public static string Describe(BagWeaponConfig weapon) =>
        (BagWeaponUnlockType)weapon.UnlockType switch
        {
            BagWeaponUnlockType.Chapter => G.R(
                TextDefine.ID_LABEL_BAG_WEAPON_WEAPON_UNLOCK_CHAPTER_TIP,
                LevelCfgMgr.Instance.GetChapterCfg(weapon.UnlockParam)?.ChapterNum ?? weapon.UnlockParam
            ),
            BagWeaponUnlockType.Level => G.R(TextDefine.ID_LABEL_BAG_WEAPON_DETAIL_UNLOCK_LEVEL_TIP, weapon.UnlockParam),
            BagWeaponUnlockType.Chips => G.R(TextDefine.ID_LABEL_BAG_WEAPON_DETAIL_UNLOCK_GET_TIP, weapon.UnlockParam),
            _ => "",
        };

    public void Refresh(BagWeaponData weapon)
    {
        // Shown only while the weapon isn't active, so calling Refresh again after the unlocking
        // hides the tip.
        Show(!weapon.IsActive);
        m_textActiveTip.text = Describe(weapon.WeaponCfg);
    }

    private void OnClickGoToGetBtn()
    {
        // The window is asked for only if research is open to the player; otherwise the tap leads
        // nowhere further.
        if (FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_BAG_WEAPON_RESEARCH, true))
            GameEvent.Get<IWeaponCenterUI>().ShowWeaponCenterUI(WeaponCenterPageType.WeaponDevelopType);
    }
}
