/*
 * Turns the player's weapon list into a packed bag for one of three duel plans and sends the
 * result to the server. OnCreate builds the bag, the list and the tabs in that order, and LoadPlan
 * swaps the bag's contents when a tab is chosen. Clicks and drags on the list take copies out into
 * the bag, and UpdateBagItemCost then works out the coins left and the price of the next copies
 * from what the bag holds. Plans that were looked at and left wait in m_drafts, and nothing is
 * sent before OnClickConfirmBtn.
 */
namespace Holm.Game;

/// <summary>Packs a bag for duels: weapons cost mirror coins, more for a higher merge level and for each further copy.</summary>
[Template("VirtualFightWeaponPlanUI")]
public sealed partial class VirtualFightWeaponPlanUI : UIWindow
{
    private const int MaxMergeLv = 4,
        FlyingCoins = 4;
    private const float CoinSpread = 40,
        CoinFlight = 1;

    private SimpleMergeBagUIWidget m_bag = null!;
    private List<VirtualFightWeaponPlanUIItem>? m_itemList;
    private TabRow<ChipTab> m_tabs = null!;

    // What was dragged out of the list.
    private SimpleMergeBagUIWidgetBagItem? m_tmpDragPreItem;
    private int m_curMergeLv = 1;

    // What was packed for the other plans, so that a look at one doesn't empty the next.
    private readonly Dictionary<byte, VirtualFightPlanData> m_drafts = [];
    /// <summary>
    /// Zero until the first LoadPlan. Plans count from 1, so zero tells LoadPlan that there is
    /// nothing to put away yet.
    /// </summary>
    private byte m_shownPlan;

    public override bool IsFullScreen => true;

    /// <summary>
    /// Tabs count from 0 and plans from 1: the first tab is plan 1.
    /// </summary>
    private byte CurPlan => (byte)(m_tabs.Current + 1);
    /// <summary>
    /// A lazy query, so each use reads the bag anew. It includes pieces with a negative GridIdx;
    /// LastCost charges for them, while Pack leaves them out.
    /// </summary>
    private IEnumerable<SimpleMergeBagUIWidgetBagItem> Bought => m_bag.GetBagItemList().Where(static item => item.IsActive);

    /// <summary>What waits beside the bag counts, too.</summary>
    private int LastCost =>
        (int)(PlayerData.Current?.GetMoney(CurrencyType.CURRENCY_VIRTUAL_FIGHT_COIN) ?? 0)
        - VirtualFightPlanData.CostOf(Bought.Select(static item => (item.CurData.ItemID, item.CurData.MergeLv)));

    protected override void RegisterEvent() => AddUIEvent(IChallenge_Event.UpdateVirtualWeaponPlanCost, UpdateBagItemCost);

    protected override void OnCreate()
    {
        m_bag = CreateWidget<SimpleMergeBagUIWidget>(m_itemBag)!;
        m_bag.InitNormalSize(4, 5);
        m_bag.Init(VirtualFightDataMgr.Param(VirtualFightFuncID.VIRTUAL_FIGHT_LEVELID));
        m_bag.SetAction(() => SetDragState(true), null, () => SetDragState(false), RecoveryWeapon);
        UICommonCfg.SetSprite(m_imgCoin, UICommonCfg.GetCurrencyIconName(CurrencyType.CURRENCY_VIRTUAL_FIGHT_COIN));

        // Tuples compare from left to right, so quality outweighs level, and level outweighs size:
        // quality 3 at level 1 stands before quality 2 at level 9. SortingID settles ties, the
        // lowest first.
        var weapons = (BagWeaponDataMgr.Current?.GetAcitveBagWeaponList() ?? [])
            .OrderByDescending(static weapon => (weapon.Quality, weapon.WeaponLevel, weapon.GridCnt))
            .ThenBy(static weapon => weapon.WeaponCfg.SortingID);
        this.Fill(ref m_itemList, weapons.ToList(), m_tfWeapons, BindWeapon, m_itemWeapon);
        SetDragState(false);
        // The tabs come last because LoadPlan needs the bag and the filled list. LoadPlan works
        // from its index and doesn't read m_tabs, so it can run even before this assignment is
        // done. A saved plan of 0 or 1 selects tab 0, and 3 selects tab 2.
        m_tabs = TabRow.Create<ChipTab>(this, m_tfPlans, ["1", "2", "3"], LoadPlan, Math.Max(1, (int)Duels.Data.CurrWeaponPlan) - 1);
    }

    private void BindWeapon(VirtualFightWeaponPlanUIItem item, BagWeaponData weapon)
    {
        item.InitItem(weapon);
        item.BindClickEvent(OnClickWeaponItem);
        // A drag begins as a scroll of the list; OnDragWeapon decides later whether it becomes a
        // weapon.
        item.BindBeginDragEvent((_, e) => m_scrollWeapons.OnBeginDrag(e));
        item.BindDragEvent(OnDragWeapon);
        item.BindEndDragEvent(OnEndDragWeapon);
    }

    private void LoadPlan(int index)
    {
        // The bag is still showing the former plan here, so it has to be packed before
        // UpdateVirtualFightPlan replaces its contents.
        if (m_shownPlan != 0)
            m_drafts[m_shownPlan] = Pack(m_shownPlan);
        m_shownPlan = (byte)(index + 1);
        // Taking the draft out keeps the shown plan absent from m_drafts, and OnClickConfirmBtn
        // relies on that to send it just once. Going from plan 1 to 2 leaves a draft of 1; going
        // back leaves only a draft of 2.
        m_drafts.Remove(m_shownPlan, out var draft);
        // A draft with no weapons is not null, so a plan that the player emptied comes back empty
        // instead of falling back to the saved one.
        m_bag.UpdateVirtualFightPlan(draft ?? Duels.Data.GetPlanData(m_shownPlan));
        UpdateBagItemCost();
    }

    /// <summary>What lies in the bag.</summary>
    private VirtualFightPlanData Pack(byte plan) =>
        new(
            plan,
            Bought
                .Where(static item => item.GridIdx >= 0)
                .Select(static item => new VirtualFightPlanWeaponData(item.CurData.ItemID, (byte)item.CurData.MergeLv, (byte)item.GridIdx))
                .ToList()
        );

    /// <summary>
    /// Has to run after a change to the bag or the merge level, because the prices that the click
    /// and drag handlers compare with LastCost are set only from here, through SetBuyCnt.
    /// </summary>
    private void UpdateBagItemCost()
    {
        m_textCoins.text = $"{LastCost}";
        m_textMergeLv.text = G.R(TextDefine.ID_LABEL_VIRTUAL_FIGHT_WEAPON_PLAN_LEVEL_TIP, m_curMergeLv);
        m_btnReduce.sceneObject.SetActive(m_curMergeLv > 1);
        m_btnAdd.sceneObject.SetActive(m_curMergeLv < MaxMergeLv);
        // Copies count per weapon and merge level. With two copies of a weapon at level 2, the
        // item shows the price of the third while level 2 is chosen, but that of the first at
        // level 1.
        foreach (var item in m_itemList!)
            item.SetBuyCnt(
                m_curMergeLv,
                Bought.Count(piece => piece.CurData.ItemID == item.WeaponID && piece.CurData.MergeLv == m_curMergeLv)
            );
    }

    private void SetDragState(bool isDragging)
    {
        m_bag.ShowRecoverArea(isDragging);
        m_goButtons.SetActive(!isDragging);
    }

    /// <summary>
    /// The pattern matches whatever the transform is and only gives it a name; the answer comes
    /// from Contains, with the pointer in the list's own coordinates.
    /// </summary>
    private bool IsOverList(PointerEvent e) => (RectTransform)m_scrollWeapons.transform is var list && list.rect.Contains(e.In(list));

    private void OnClickWeaponItem(VirtualFightWeaponPlanUIItem item)
    {
        // Exactly enough is enough: with 5 coins left, a weapon for 5 is bought and leaves 0.
        if (LastCost < item.VirtualFightCost)
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_VIRTUAL_FIGHT_WEAPON_PLAN_NO_COST_TIP);
        else
            m_bag.CreateOutBagItem(item.WeaponID, m_curMergeLv);
        UpdateBagItemCost();
    }

    // The list scrolls until the pointer leaves it; then a weapon comes along.
    private void OnDragWeapon(VirtualFightWeaponPlanUIItem item, PointerEvent e)
    {
        // The order of the tests matters. Once a weapon is out, it keeps the drag even if the
        // pointer returns to the list. Before that, the drag goes on scrolling while the pointer
        // is over the list or the coins don't suffice. If GetPreItem yields nothing, this move
        // does nothing and the next one tries again.
        if (m_tmpDragPreItem != null)
            m_bag.OnBagItemDrag(m_tmpDragPreItem, e);
        else if (IsOverList(e) || LastCost < item.VirtualFightCost)
            m_scrollWeapons.OnDrag(e);
        else if (m_bag.GetPreItem(item.WeaponID, m_curMergeLv) is { } bought)
        {
            // The drag changes hands: the list's scroll ends before the bag's drag begins, and
            // later moves reach only the bag.
            m_scrollWeapons.OnEndDrag(e);
            m_tmpDragPreItem = bought;
            m_bag.OnBagItemBeginDrag(bought, e);
            m_bag.OnBagItemDrag(bought, e);
            UpdateBagItemCost();
        }
    }

    private void OnEndDragWeapon(VirtualFightWeaponPlanUIItem item, PointerEvent e)
    {
        m_scrollWeapons.OnEndDrag(e);
        // The tip about missing coins appears only when the weapon was let go outside the list and
        // none had come along.
        if (m_tmpDragPreItem != null)
            m_bag.OnBagItemEndDrag(m_tmpDragPreItem, e);
        else if (!IsOverList(e) && LastCost < item.VirtualFightCost)
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_VIRTUAL_FIGHT_WEAPON_PLAN_NO_COST_TIP);
        // Left set, it would make the next drag move this old piece, as OnDragWeapon tests it
        // first.
        m_tmpDragPreItem = null;
    }

    /// <summary>The coins fly home, and count when they are there.</summary>
    private void RecoveryWeapon()
    {
        // Each coin raises the event on landing, so the cost is refreshed once per coin. The sum
        // is worked out from the bag each time, so repeats don't add up.
        for (var i = 0; i < FlyingCoins; i++)
        {
            var coin = SceneObject.CreateRect("coin", m_tfEffect).AddComponent<Image>();
            coin.sprite = m_imgCoin.sprite;
            // Keeps the flying coin from catching clicks and drags meant for what lies under it.
            coin.raycastTarget = false;
            coin.rectTransform.sizeDelta = m_imgCoin.rectTransform.sizeDelta;
            // The position has to be set before the random offset is added; the other way round,
            // it would wipe out the spread.
            coin.transform.position = m_bag.RecoverPosition;
            coin.transform.localPosition += new Vector3(
                DEngineUtil.RandomRangeFloat(-CoinSpread, CoinSpread),
                DEngineUtil.RandomRangeFloat(-CoinSpread, CoinSpread),
                0
            );
            Tween
                .Move(coin.sceneObject, m_imgCoin.transform.position, CoinFlight)
                .SetEase(Ease.OutQuad)
                .OnComplete(() =>
                {
                    SceneObject.Destroy(coin.sceneObject);
                    GameEvent.Get<IChallenge>().UpdateVirtualWeaponPlanCost();
                });
        }
    }

    private void OnClickAddBtn() => SetMergeLv(m_curMergeLv + 1);

    private void OnClickReduceBtn() => SetMergeLv(m_curMergeLv - 1);

    private void SetMergeLv(int level)
    {
        // Stays within 1 to 4: adding to 4 gives 4, and taking from 1 gives 1.
        m_curMergeLv = Math.Clamp(level, 1, MaxMergeLv);
        UpdateBagItemCost();
    }

    private void OnClickResetBtn()
    {
        // Touches only the plan that is shown; drafts of the others stay, and the server hears of
        // it only on confirmation.
        m_bag.UpdateVirtualFightPlan(null);
        UpdateBagItemCost();
    }

    /// <summary>
    /// Merge levels and copies of one weapon are one kind: items 7, 7 and 9 make two. Exactly
    /// SlotCount kinds still pass.
    /// </summary>
    private static bool HasTooManyKinds(VirtualFightPlanData plan) =>
        plan.WeaponList.DistinctBy(static weapon => weapon.ItemID).Count() > BagWeaponDataMgr.SlotCount;

    private void OnClickConfirmBtn()
    {
        // Packed from the bag, since the shown plan isn't among the drafts. It is put in front of
        // them below, so its own excess is reported first.
        var plan = Pack(CurPlan);

        // A battle holds no more kinds than a plan has slots; the window stays and shows that plan, so that the work isn't lost.
        if (m_drafts.Values.Prepend(plan).FirstOrDefault(HasTooManyKinds) is { } full)
        {
            m_tabs.Choose(full.Plan - 1);
            UIManager.ShowTipMsg(Texts.Duel.TooManyKinds, BagWeaponDataMgr.SlotCount);
            return;
        }
        // The balance can fall below zero because LoadPlan doesn't compare a plan's cost with the
        // coins held. No plan and no choice is sent then.
        if (LastCost < 0)
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_VIRTUAL_FIGHT_DONT_FIGHT_COIN_TIP);
        else
        {
            // One that was emptied, too, but none that was never packed.
            foreach (
                var other in m_drafts.Values.Where(static draft => draft.WeaponList.Count > 0 || Duels.Data.GetPlanData(draft.Plan) != null)
            )
                VirtualFightNetMgr.Instance.SetWeaponPlanReq(other);
            // The chosen plan's contents go out before the request that chooses it.
            VirtualFightNetMgr.Instance.SetWeaponPlanReq(plan);
            VirtualFightNetMgr.Instance.ChooseWeaponPlanReq(CurPlan);
        }
        Close();
    }

    private void OnClickRuleBtn() => GameEvent.Get<ICommUI>().ShowCommRuleUI(G.R(Texts.Duel.PlanWords));

    private void OnClickCloseBtn() => Close();
}

/// <summary>A weapon on offer, with the price of its next copy.</summary>
[Template("VirtualFightWeaponPlanUI/m_itemWeapon")]
public sealed partial class VirtualFightWeaponPlanUIItem : UIEventItem<VirtualFightWeaponPlanUIItem>
{
    public int WeaponID { get; private set; }
    /// <summary>
    /// Zero until SetBuyCnt first runs, as InitItem doesn't set it.
    /// </summary>
    public int VirtualFightCost { get; private set; }

    /// <summary>
    /// Sets what doesn't depend on the merge level; icon, price and count come from SetBuyCnt.
    /// </summary>
    public void InitItem(BagWeaponData data)
    {
        WeaponID = data.WeaponID;
        m_go.name = $"weapon-{WeaponID}";
        WeaponLooks.SetFrame(m_imgFrame, data.Quality);
        UICommonCfg.SetSprite(m_imgBoxShape, data.BoxShape);
        UICommonCfg.SetSprite(m_imgHitType, UICommonCfg.GetMagicTypeIcon(data.WeaponCfg.MagicType));
        UICommonCfg.SetSprite(m_imgCoin, UICommonCfg.GetCurrencyIconName(CurrencyType.CURRENCY_VIRTUAL_FIGHT_COIN));
        m_textLv.text = G.R(TextDefine.ID_LABEL_BAG_WEAPON_UP_LV_CFG_LV_TEXT, data.WeaponLevel);
    }

    public void SetBuyCnt(int mergeLv, int num)
    {
        UICommonCfg.SetSprite(m_imgIcon, Duels.IconOf(WeaponID, mergeLv));
        // The price is for the copy after those already bought: with 2 in the bag, that of the
        // third. With none, it equals the first copy's price, so the item isn't marked as dearer.
        VirtualFightCost = VirtualFightPlanData.PriceOf(WeaponID, mergeLv, num + 1);
        var isDearer = VirtualFightCost > VirtualFightPlanData.PriceOf(WeaponID, mergeLv, 1);
        (m_textCost.text, m_textCost.color) = ($"{VirtualFightCost}", isDearer ? Color.Parse("FF8A7A") : Color.white);
        m_goDearer.SetActive(isDearer);
        m_textBought.text = num > 0 ? G.R(Texts.Duel.Bought, num) : "";
    }
}
