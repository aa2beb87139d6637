namespace Holm.Game;

/// <summary>What a weapon's stars bring, and what the next one costs.</summary>
[Template("BagWeaponDetailUpStarPage")]
public sealed partial class BagWeaponDetailUpStarPage : BagWeaponDetailChildPageBase
{
    private BagWeaponHeader m_header = null!;
    private BagWeaponUnlockTip m_unlockTip = null!;
    private BagWeaponStar m_starItem = null!,
        m_nextStarItem = null!;
    private List<BagWeaponDetailSkillItem>? m_skillList;
    private List<BagWeaponDetailUpgradeAttrItem>? m_itemList;
    private List<BagWeaponDetailUpgradeCostItem>? m_costItemList;

    protected override void BindMemberProperty()
    {
        m_header = CreateWidget<BagWeaponHeader>(m_itemHeader)!;
        m_unlockTip = CreateWidget<BagWeaponUnlockTip>(m_itemActiveTip)!;
        m_starItem = CreateWidget<BagWeaponStar>(m_itemNowStar)!;
        m_nextStarItem = CreateWidget<BagWeaponStar>(m_itemNextStar)!;
    }

    protected override void RefreshUI(BagWeaponData weapon)
    {
        m_header.Refresh(weapon);
        m_unlockTip.Refresh(weapon);
        BagWeaponDetailSkillItem.ShowAll(this, ref m_skillList, weapon, m_rectSkillItemNode);
        this.Fill(
            ref m_itemList,
            BagWeaponConfigMgr.Instance.GetBagWeaponStarCfgList(weapon.WeaponID) ?? [],
            m_tfSkillNode,
            (cell, row) =>
            {
                cell.UpdateStarCfg(row);
                cell.SetLockState(weapon.StarLv < row.Star);
            }
        );

        var next = weapon.GetNextStarCfg();
        m_starItem.UpdateStar(weapon.StarLv, isShowEmpty: true);
        m_goStarArrow.SetActive(next != null);
        m_nextStarItem.Show(next != null);
        m_goMaxStar.SetActive(next == null);
        m_goCanUpStar.SetActive(weapon.IsActive && weapon.WeaponLevel >= next?.UnlockLv);
        m_goDontUpStar.SetActive(weapon.IsActive && weapon.WeaponLevel < next?.UnlockLv);
        if (next == null)
            return;
        m_nextStarItem.UpdateStar(next.Star, isShowEmpty: true);
        m_textDontUpStar.text = G.R(TextDefine.ID_LABEL_BAG_WEAPON_UPSTAR_NEED_LEVEL_TIP, next.UnlockLv);
        BagWeaponDetailUpgradeCostItem.ShowAll(this, ref m_costItemList, weapon, next.CostFragment, next.NeedItem, m_rectCost);
    }

    private void OnClickUpStarBtn() => BagWeaponNetMgr.Instance.BagWeaponUpStarReq(m_curData!.WeaponID);

    private void OnClickGoToUpLvBtn() => SwitchTo(BWDetailTabType.UPGRADE);
}
