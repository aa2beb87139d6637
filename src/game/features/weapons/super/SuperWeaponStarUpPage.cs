/*
 * Shows a super weapon in one of three states: not active, active with a star to gain, or active
 * at the last star. InitUI switches the parts that belong to the state, then has ShowAttr,
 * ShowRoleAttr and DoUpdateCost fill the lists. The buttons only send a request for the weapon in
 * m_data; the page shows the outcome when InitUI is called again. BindMemberProperty has to create
 * the star widgets before the first such call.
 */
namespace Holm.Game;

/// <summary>What a super weapon has at this star and the next, and what the step costs.</summary>
[Template("SuperWeaponStarUpPage")]
public sealed partial class SuperWeaponStarUpPage : UIWindowWidget
{
    private BagWeaponStar m_starLeft = null!,
        m_starRight = null!;
    private List<BagWeaponDetailAttrItem>? m_attrList;
    private List<BagWeaoinDetailuiAttrItem>? m_roleAttrList;
    private List<BagWeaponDetailUpgradeCostItem>? m_costList;
    private SuperWeaponData m_data = null!;

    public void InitUI(SuperWeaponData data)
    {
        m_data = data;
        if (data.StarCfg is not { } now || PlayerData.Current is not { } player)
            return;
        // Null for an inactive weapon as well as at the last star, so only together with IsActive
        // does it mean that no star is left.
        var next = data.IsActive ? data.NextStarCfg : null;

        m_starLeft.Show(data.IsActive);
        m_starLeft.UpdateStar(data.Star, isShowEmpty: true);
        m_starRight.UpdateStar(next?.Star ?? 0, isShowEmpty: true);
        m_starRight.Show(next != null);
        m_goHasNext.SetActive(next != null);
        m_goLock.SetActive(!data.IsActive);
        m_goMaxStar.SetActive(data.IsActive && next == null);
        m_btnActive.sceneObject.SetActive(!data.IsActive);
        m_btnUpStar.sceneObject.SetActive(next != null);

        ShowAttr(now, next, player.AttrData);
        // Takes NextStarCfg itself, so an inactive weapon also compares its role bonuses with the
        // following star.
        ShowRoleAttr(now, data.NextStarCfg);
        // The step is priced by the star held now, not by the one it leads to. At the last star
        // the list keeps its old entries, and m_rectCost is hidden instead.
        if (!data.IsActive)
            DoUpdateCost(
                player,
                data.Config.CostItemID,
                data.Config.CostItemCnt,
                data.Config.CostCurrencyType,
                data.Config.CostCurrencyCnt
            );
        else if (next != null)
            DoUpdateCost(player, now.CostItemID, now.CostItemCnt, now.CostCurrencyType, now.CostCurrencyCnt);
        m_rectCost.sceneObject.SetActive(!m_goMaxStar.activeSelf);
    }

    protected override void BindMemberProperty()
    {
        m_starLeft = CreateWidget<BagWeaponStar>(m_itemStarLeft)!;
        m_starRight = CreateWidget<BagWeaponStar>(m_itemStarRight)!;
    }

    private static List<ResAttrImpactData> RoleBonuses(SuperWeaponStarConfig star) =>
        [.. star.RoleAttrImpactData.Where(static bonus => bonus.DataType != 0)];

    private void ShowAttr(SuperWeaponStarConfig now, SuperWeaponStarConfig? next, GameActorAttrData player)
    {
        // Keeps the original indexes: show types 1, 0, 2 give slots 0 and 2, which ValueOf then
        // reads in both stars. The next star must therefore lay out its slots alike.
        var slots = Enumerable.Range(0, now.ShowImpactData.Length).Where(slot => now.ShowImpactData[slot].ShowType != 0).ToList();
        this.Fill(
            ref m_attrList,
            slots,
            m_tfAttrNode,
            (cell, slot) => cell.Show(ValueOf(now, slot), next == null ? null : ValueOf(next, slot))
        );

        WeaponValue ValueOf(SuperWeaponStarConfig star, int slot) =>
            new(star.ShowImpactData[slot], star.WeaponImpactData, player.Atk, player.MaxHp);
    }

    private void ShowRoleAttr(SuperWeaponStarConfig now, SuperWeaponStarConfig? next)
    {
        // Pairs bonuses by their place after the empty ones are dropped. With two held and three
        // to come, the third row gets a default as its held value.
        var held = RoleBonuses(now);
        this.Fill(
            ref m_roleAttrList,
            RoleBonuses(next ?? now).Index().ToList(),
            m_tfRoleAttrsNode,
            (cell, bonus) =>
            {
                if (next == null)
                    cell.SetMaxValue(bonus.Item);
                else
                    cell.SetBothValues(held.ElementAtOrDefault(bonus.Index), bonus.Item);
            }
        );
    }

    private void DoUpdateCost(PlayerData player, int itemId, int needItemCnt, int curType, int needCurrCnt)
    {
        List<(BootyBaseShowData Cost, uint Have)> costs = [];
        // An id or currency type of 0 means no such cost; with both 0 the list is empty.
        if (itemId != 0)
            costs.Add((BootyHelper.GetBaseShowData((uint)itemId, needItemCnt), player.GetItemCountByItemId((uint)itemId)));
        if (curType != 0)
            costs.Add((BootyHelper.GetCurrencyBaseShowData((CurrencyType)curType, needCurrCnt), player.GetMoney((CurrencyType)curType)));
        this.Fill(ref m_costList, costs, m_rectCost, static (cell, cost) => cell.UpdateCost(cost.Cost, cost.Have));
    }

    private void OnClickActiveBtn() => SuperWeaponNetMgr.ActiveSuperWeaponReq((int)m_data.WeaponId);

    private void OnClickUpStarBtn() => SuperWeaponNetMgr.SuperWeaponStarUpReq((int)m_data.WeaponId);
}
