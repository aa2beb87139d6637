/*
 * Shows what each star of a weapon brings and offers the step to the next one. BagWeaponStepPage
 * draws the header, skills, rows and costs; this page supplies the star rows and decides which of
 * the star and button nodes are visible. The button only sends a request, and the page redraws on
 * the events of the base class.
 */
namespace Holm.Game;

/// <summary>What a weapon's stars bring, and what the next one costs.</summary>
[Template("BagWeaponDetailUpStarPage")]
public sealed partial class BagWeaponDetailUpStarPage : BagWeaponStepPage
{
    private BagWeaponStar m_starItem = null!,
        m_nextStarItem = null!;

    protected override void BindMemberProperty()
    {
        SetUp(new(m_itemHeader, m_itemActiveTip, m_rectSkillItemNode, m_tfSkillNode, m_rectCost));
        m_starItem = CreateWidget<BagWeaponStar>(m_itemNowStar)!;
        m_nextStarItem = CreateWidget<BagWeaponStar>(m_itemNextStar)!;
    }

    protected override void RefreshUI(BagWeaponData weapon)
    {
        ShowSteps(
            weapon,
            BagWeaponConfigMgr.Instance.GetBagWeaponStarCfgList(weapon.WeaponID),
            (cell, row) =>
            {
                cell.UpdateStarCfg(row);
                // With 2 stars, the rows of stars 1 and 2 are open and that of star 3 is locked.
                cell.SetLockState(weapon.StarLv < row.Star);
            }
        );

        var next = weapon.GetNextStarCfg();
        m_goStarNode.SetActive(weapon.IsActive);
        m_starItem.UpdateStar(weapon.StarLv, isShowEmpty: true);
        m_goStarArrow.SetActive(next != null);
        m_nextStarItem.Show(next != null);
        m_goMaxStar.SetActive(next == null);
        // A comparison with a null next is false, so at the top star neither this node nor the
        // following one shows. Otherwise an owned weapon shows exactly one: at level 30 with
        // UnlockLv 40 it is the second.
        m_goCanUpStar.SetActive(weapon.IsActive && weapon.WeaponLevel >= next?.UnlockLv);
        m_goDontUpStar.SetActive(weapon.IsActive && weapon.WeaponLevel < next?.UnlockLv);
        if (next == null)
            return;
        m_nextStarItem.UpdateStar(next.Star, isShowEmpty: true);
        m_textDontUpStar.text = G.R(TextDefine.ID_LABEL_BAG_WEAPON_UPSTAR_NEED_LEVEL_TIP, next.UnlockLv);
        ShowCosts(weapon, next.CostFragment, next.NeedItem);
    }

    private void OnClickUpStarBtn() => BagWeaponNetMgr.Instance.BagWeaponUpStarReq(m_curData!.WeaponID);

    private void OnClickGoToUpLvBtn() => SwitchTo(BWDetailTabType.UPGRADE);
}
