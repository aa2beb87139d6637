/*
 * Shows the values of a weapon at its level, what the next level adds, and its price. RefreshUI
 * fills the shared parts through ShowSteps, then finds the current and the next level rows and
 * passes them to RefreshRoleAttr, ShowAttr and ShowCost. A null next stands both for the top level
 * and for a weapon that isn't owned, so code that must tell them apart also asks IsActive. The
 * level button sends a request and leaves the redraw to the base class's events.
 */
namespace Holm.Game;

/// <summary>A weapon's values and skills, and what its next level brings and costs.</summary>
[Template("BagWeaponDetailUpgradePage")]
public sealed partial class BagWeaponDetailUpgradePage : BagWeaponStepPage
{
    /// <summary>The way that leads from a try-out back to the page of weapons.</summary>
    private const int WayToWeapons = 14;

    private BagWeaoinDetailuiAttrItem m_attrItem = null!;
    private List<BagWeaponDetailAttrItem>? m_attrList;
    private List<WeaponMergeLevel>? m_mergeLevels;

    protected override void BindMemberProperty()
    {
        SetUp(new(m_itemHeader, m_itemActiveTip, m_rectSkillItemNode, m_tfSkillNode, m_rectCost));
        m_attrItem = CreateWidget<BagWeaoinDetailuiAttrItem>(m_itemAddAttr)!;
    }

    protected override void RefreshUI(BagWeaponData weapon)
    {
        m_btnSample.sceneObject.SetActive(weapon.WeaponCfg.SampleID != 0);
        var mergeLevels = BattleBagCfgMgr.Instance.GetBattleBagItemMergeCfgList(weapon.WeaponCfg.LinkBagItemId) ?? [];
        this.Fill(ref m_mergeLevels, mergeLevels, m_tfMergeLevels, (cell, row) => cell.Init(row));
        ShowSteps(
            weapon,
            BagWeaponConfigMgr.Instance.GetBagWeaponLvAttrCfgList(weapon.WeaponID),
            (cell, row) =>
            {
                cell.UpdateLevelCfg(row);
                // At level 10, a row for level 10 is open and one for level 11 is locked.
                cell.SetLockState(weapon.WeaponLevel < row.Level);
            }
        );

        // A weapon that isn't owned shows its first level, and no step.
        if (BagWeaponConfigMgr.Instance.GetWeaponUpLevelConfig(weapon.WeaponID, Math.Max(weapon.WeaponLevel, 1)) is not { } now)
            return;
        var next = weapon.IsActive ? weapon.GetNextUpLvConfig() : null;
        RefreshRoleAttr(now, next);
        ShowAttr(now, next, BagWeaponConfigMgr.Instance.GetStarsTimes(weapon.WeaponID, weapon.StarLv));
        ShowCost(weapon, now, next);
    }

    /// <summary>
    /// What the next level adds to one of the player's own attributes. An entry that is missing
    /// counts as 0, so a bonus of 50 that first appears at the next level is a gain of 50. Both
    /// values are cast to int before they are subtracted.
    /// </summary>
    private static int RoleGain(BagWeaponUpLevelConfig now, BagWeaponUpLevelConfig next, ActorAttrDataType type)
    {
        return Bonus(next) - Bonus(now);

        int Bonus(BagWeaponUpLevelConfig level) =>
            (int)(Array.Find(level.RoleAttrImpactData, bonus => bonus.DataType == (int)type)?.Value ?? 0);
    }

    private void RefreshRoleAttr(BagWeaponUpLevelConfig now, BagWeaponUpLevelConfig? next)
    {
        var bonus = BagWeaoinDetailuiAttrItem.BonusOf(now);
        // Without a next level this equals the current bonus, so the row shows whenever there is a
        // bonus now or one is coming.
        var coming = BagWeaoinDetailuiAttrItem.BonusOf(next ?? now);
        m_attrItem.Show(coming != null);
        if (next == null)
            m_attrItem.SetMaxValue(bonus);
        else
            m_attrItem.SetUpgradeValue(bonus, coming);
    }

    private void ShowAttr(BagWeaponUpLevelConfig now, BagWeaponUpLevelConfig? next, float starsTimes)
    {
        if (PlayerData.Current?.AttrData is not { } player)
            return;
        // Index comes before the filter so that each slot keeps its place in the config row. With
        // show types 1, 0, 2 the slots left are 0 and 2, and the second cell must read slot 2 of
        // the next level, not slot 1. This relies on both rows listing their attributes in the
        // same order.
        var slots = now.ShowAttrData.Index().Where(static slot => slot.Item.ShowType != 0).ToList();
        this.Fill(
            ref m_attrList,
            slots,
            m_tfAttrNode,
            (cell, slot) =>
            {
                if (next == null)
                    cell.InitAttr(slot.Item, now, player, starsTimes);
                else
                    cell.UpdateNextAttr(
                        slot.Item,
                        now,
                        next.ShowAttrData[slot.Index],
                        next,
                        player,
                        RoleGain(now, next, ActorAttrDataType.MaxHp),
                        RoleGain(now, next, ActorAttrDataType.Atk),
                        starsTimes
                    );
            }
        );
    }

    private void ShowCost(BagWeaponData weapon, BagWeaponUpLevelConfig now, BagWeaponUpLevelConfig? next)
    {
        // IsActive is needed because next is null for a weapon that isn't owned, too.
        m_goMax.SetActive(weapon.IsActive && next == null);
        // Both comparisons are false when next is null, which hides both nodes. Otherwise one
        // shows: 2 stars against a MinStar of 3 shows the second.
        m_goCanUpLv.SetActive(weapon.StarLv >= next?.MinStar);
        m_goDontUpLv.SetActive(weapon.StarLv < next?.MinStar);
        if (next == null)
            return;
        m_textDontUplv.text = G.R(TextDefine.ID_LABEL_BAG_WEAPON_UPLV_NEED_STAR_TIP, next.MinStar);
        // The price stands in the row of the current level, not in that of the level to be
        // reached. It takes both a currency type and an amount to count as a price.
        if (now.NeedMoneyType != 0 && now.NeedMoneyCnt != 0)
            m_btnUpLv.SetCost((CurrencyType)now.NeedMoneyType, (uint)now.NeedMoneyCnt);
        else
            m_btnUpLv.SetNoCost();
        ShowCosts(weapon, now.CostFragment, now.NeedItem);
    }

    private void OnClickUpLvBtn() => BagWeaponNetMgr.Instance.BagWeaponUpLvReq(m_curData!.WeaponID);

    private void OnClickGoToUpStarBtn() => SwitchTo(BWDetailTabType.UP_STAR);

    private void OnClickSampleBtn()
    {
        var weapon = m_curData!.WeaponCfg;
        // The way back is set before the try-out starts, and the parameter that names this weapon
        // after it.
        BattleSys.Instance.SampleLevelJumpID = WayToWeapons;
        BattleSys.Instance.StartSampleLevel(weapon.SampleID);
        BattleSys.Instance.SetSampleLevelOverJumpParam(SampleLevelOverJumeType.BagWeaponDetailMain, weapon.WeaponID);
    }
}
