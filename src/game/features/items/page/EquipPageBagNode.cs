/*
 * Lists the player's items of one tab in a recycled grid, with filters, red dots and buttons for
 * merging and levelling. Refresh reads the items into m_allGoodsInfos, sets the grid's count and
 * then updates tabs and buttons. Tab and filter clicks refresh at once and from the start; data
 * events only set m_isStale, and OnUpdate then does one refresh that keeps the position. Gem tips
 * belong to EquipPage and are reached through the ShowGemTips event, while m_curSelectGid records
 * the gem they were opened for.
 */
namespace Holm.Game;

/// <summary>The bag on the gear tab: four tabs over one grid, each with its filter and its buttons.</summary>
[Template("EquipPageBagNode")]
public sealed partial class EquipPageBagNode : UIWindowWidget
{
    /// <summary>
    /// Indexed by the number of EquipPageTabType, so the order has to follow that enum.
    /// FUNC_TYPE_NONE marks a tab that needs no unlocking.
    /// </summary>
    private static readonly (TextDefine name, FuncType func)[] s_tabs =
    [
        (TextDefine.ID_LABEL_EQUIP_PAGE_BAG_TAB_EQUIP, FuncType.FUNC_TYPE_NONE),
        (TextDefine.ID_LABEL_EQUIP_PAGE_BAG_TAB_CAILIAO, FuncType.FUNC_TYPE_NONE),
        (TextDefine.ID_LABEL_EQUIP_PAGE_BAG_TAB_STONE, FuncType.FUNC_TYPE_GEM),
        (Texts.Items.Elements, FuncType.FUNC_TYPE_WEAPON_ELEMENT),
    ];

    private UIRecycleListWidget<EquipPageBagNodeItem> m_grid = null!;
    private BagFilter m_posFilter = null!;
    private BagFilter m_weaponFilter = null!;
    private TabRow<SwitchTabItem> m_tabItems = null!;
    /// <summary>
    /// FillCell indexes into this list, so a change to it has to be followed by SetItemCount.
    /// </summary>
    private List<ItemInfo> m_allGoodsInfos = [];
    private EquipPageTabType m_curTabType;

    // The gem whose tips are open; 0 for none.
    private uint m_curSelectGid;

    // Role data comes in several pieces, each with an event of its own; the bag is laid out once for all of them.
    private bool m_isStale;

    /// <summary>Whether something on a tab waits for the player.</summary>
    public static bool HasRed(EquipPageTabType tab) =>
        EquipData.Own is { } bag
        && tab switch
        {
            EquipPageTabType.Equip => bag.CheckCanChangeEquip() || bag.CheckCanLv(),
            EquipPageTabType.Material => bag.HasMaterialMergeEnough() || bag.HasFullBox(),
            EquipPageTabType.Stone => IsOpen(tab) && (bag.CheckGemCanCompose() || bag.CheckGemCanXq()),
            _ => bag.HaveOneKeyElementRed() || bag.HaveAddOrReplyRed(),
        };

    public void ShowChooseTapTypeItems(EquipPageTabType tabType)
    {
        // Tips belong to a gem of the tab being left. Choosing the current tab again leaves them
        // open.
        if (tabType != m_curTabType)
            CloseGemTips();
        m_curTabType = tabType;
        Refresh(fromStart: true);
    }

    public void ClearSelection()
    {
        if (m_curSelectGid == 0)
            return;
        // Zeroed before the grid is set again, so that cells filled from now on compare unequal
        // and lose their mark.
        m_curSelectGid = 0;
        m_grid.SetItemCount(m_allGoodsInfos.Count);
    }

    protected override void BindMemberProperty()
    {
        m_grid = CreateWidget<UIRecycleListWidget<EquipPageBagNodeItem>>(m_scrollEquip.sceneObject)!;
        m_grid.Init(0, m_itemCell, FillCell);
        m_posFilter = CreateWidget<BagFilter>(m_itemPosFilter)!;
        m_weaponFilter = CreateWidget<BagFilter>(m_itemWeaponFilter)!;
        // One handler serves both filters, as Refresh itself picks the filter that suits the tab.
        m_posFilter.Changed = m_weaponFilter.Changed = () => Refresh(fromStart: true);
        DEngineUtil.AddBehaviour<EventTrigger>(m_scrollEquip.sceneObject)[TriggerType.Click].AddListener(_ => CloseGemTips());

        m_tabItems = new(this, m_tfTabs, index => ShowChooseTapTypeItems((EquipPageTabType)index)) { Waits = true };
        m_tabItems.Fill(s_tabs.Select(static tab => G.R(tab.name)));
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, MarkStale);
        AddUIEvent(IEquipUI_Event.NotifyEquipGemInlayData, MarkStale);
        AddUIEvent<CurrencyType, uint, uint>(IActorLogicEvent_Event.OnMainPlayerCurrencyChange, (_, _, _) => MarkStale());
        AddUIEvent<FuncOpenTypeList>(IFuncOpenLogic_Event.OnFuncOpenDataChange, _ => MarkStale());
        AddUIEvent(IBagWeaponUI_Event.UpdateBagWeaponData, InitElementDD);
    }

    /// <summary>
    /// The filters get their options before Refresh reads their values. Refresh also clears the
    /// stale mark that InitElementDD sets, so no second pass follows in OnUpdate.
    /// </summary>
    protected override void OnCreate()
    {
        InitDD();
        InitElementDD();
        Refresh(fromStart: true);
    }

    protected override void OnUpdate()
    {
        if (m_isStale)
            Refresh(fromStart: false);
    }

    private static bool IsOpen(EquipPageTabType tab) =>
        s_tabs[(int)tab].func is var func && (func == FuncType.FUNC_TYPE_NONE || FuncOpenMgr.Instance.CheckFuncOpen(func, false));

    private void MarkStale() => m_isStale = true;

    private void InitDD()
    {
        var tables = ItemConfigMgr.Instance;
        // Runs from the last slot down to 1; BagFilter then adds 0 for "all" at the end.
        var slots = Enumerable.Range(1, (int)EquipPosDefine.EquipShoe).Reverse();
        m_posFilter.SetOptions(
            slots.Select(pos => (pos, tables.GetRoleEquipPosTypeName((EquipPosDefine)pos), tables.GetEquipTypeSlotIcon(pos)))
        );
    }

    private void InitElementDD()
    {
        // Only weapons of a quality above COLOR_ZI are offered. Without weapon data the list is
        // empty and the filter shows just "all".
        var weapons =
            BagWeaponDataMgr.Current?.GetAcitveBagWeaponList().FindAll(static weapon => weapon.Quality > (byte)ColorQuality.COLOR_ZI) ?? [];
        m_weaponFilter.SetOptions(weapons.Select(static weapon => (weapon.WeaponID, weapon.WeaponCfg.Name, weapon.Icon)));
        // SetOptions may have reset the choice to 0 without calling Changed, so the list has to be
        // read again.
        MarkStale();
    }

    private void Refresh(bool fromStart)
    {
        // Cleared before the check for a bag, so a missing bag isn't retried on each update but
        // waits for the next event.
        m_isStale = false;
        if (EquipData.Own is not { } bag)
            return;
        // The element call takes the list by reference and may replace it; the other one gets the
        // existing list to fill.
        if (m_curTabType == EquipPageTabType.Element)
            bag.GetItemListByIdTabType(m_curTabType, ref m_allGoodsInfos, m_weaponFilter.Value);
        else
            bag.GetItemListByTabType(m_curTabType, m_allGoodsInfos, (EquipPosDefine)m_posFilter.Value);
        // Higher quality first, then lower ItemID, because the qualities are swapped between the
        // two tuples. For a with quality 5 and ID 20 against b with quality 3 and ID 10, (3, 20)
        // is compared with (5, 10), which is negative, so a comes first. At equal quality, ID 10
        // comes before 20. Items without config data go last.
        if (m_curTabType == EquipPageTabType.Material)
            m_allGoodsInfos.Sort(static (a, b) => (b.ConfigData?.Quality, a.ItemID).CompareTo((a.ConfigData?.Quality, b.ItemID)));

        m_goEmpty.SetActive(m_allGoodsInfos.Count == 0);
        m_textEmpty.text = G.R(m_curTabType == EquipPageTabType.Element ? Texts.Items.NoCharms : Texts.Items.EmptyTab);
        m_grid.SetItemCount(m_allGoodsInfos.Count, fromStart);
        RefreshTab(bag);
    }

    private void RefreshTab(EquipData bag)
    {
        m_tabItems.Refresh(static i => HasRed((EquipPageTabType)i), static i => IsOpen((EquipPageTabType)i));
        m_tabItems.Mark((int)m_curTabType);
        var isGems = m_curTabType == EquipPageTabType.Stone;
        var isElements = m_curTabType == EquipPageTabType.Element;
        m_posFilter.Show(isGems);
        m_weaponFilter.Show(isElements);
        m_goEquipBtn.SetActive(m_curTabType == EquipPageTabType.Equip);
        m_textGoodsHint.SetActive(m_curTabType == EquipPageTabType.Material);
        m_btnOneKeyCompose.sceneObject.SetActive(isGems || isElements);
        ShowDot(m_goComposeRed, CanMerge);
        ShowDot(m_goLvUpRed, bag.CheckCanLv);
        m_btnOneKeyCompose.IsPromising = CanMerge();
        m_btnOneClickLvUp.IsPromising = bag.CheckCanLv();

        // Tests elements on any tab but the gem one; the merge button is shown only on the gem and
        // element tabs.
        bool CanMerge() => isGems ? bag.CheckGemCanCompose() : bag.HaveOneKeyElementRed();
    }

    private void FillCell(EquipPageBagNodeItem cell, int index)
    {
        var item = m_allGoodsInfos[index];
        cell.Init(item);
        // Cells are reused for other items, so the mark is set to on or off at each fill.
        cell.SetSelectState(item.ItemGID == m_curSelectGid);
        cell.IsClickSound = false;
        // The handler keeps the item and not the index, since the list may be in another order by
        // the time of the click.
        cell.BindClickEvent(_ => OnClickBagItem(item));
    }

    private void OnClickBagItem(ItemInfo item)
    {
        NewItemSaveDataMgr.Instance.RemoveTemp(item.ItemGID);
        if (ItemInfo.IsEquip(item))
            ShowGear(item);
        else if (ItemInfo.IsGem(item))
            SelectGem(item);
        else if (ItemInfo.IsElement(item))
            ShowElement(item);
        else
            BootyHelper.CommonClickFunc(item, BootyItemType.BOOTY_ITEM_TYPE_RESERVED, 0, isFromBag: true);
        // The tap may have taken away a "new" mark or changed the selection; the cells are redrawn
        // on the next update.
        MarkStale();
    }

    private static void ShowGear(ItemInfo piece)
    {
        // An empty slot is recognised by IsEquip being false for what is returned. Only a worn
        // piece leads to the comparison window.
        var worn = EquipData.Own!.GetEquippedEquipDataByPos(piece.EquipPos);
        if (ItemInfo.IsEquip(worn))
            UISys.Mgr.ShowWindowAsync<EquipCompareTipsUI>(window => window.Init(worn, piece));
        else
            EquipTipsUI.Open(TipsUIScene.Bag, piece, true, PlayerData.Current);
    }

    private static void ShowElement(ItemInfo element)
    {
        GameEvent.Get<IBagWeaponUI>().ShowElementBagOverviewUI(element);
        if (!element.ElementIsNew)
            return;
        // Cleared locally before the request, so a second tap doesn't send it again.
        element.ElementIsNew = false;
        BagWeaponNetMgr.Instance.ElementItemAllRedReq((int)element.ItemGID);
    }

    private void SelectGem(ItemInfo gem)
    {
        // A tap on the selected gem deselects it. With gem 7, the first tap sets 7 and shows the
        // tips; the second sets 0 and hides them. ClearSelection then finds 0 and returns at once,
        // so the mark on the cell goes only with the refresh that OnClickBagItem asks for.
        m_curSelectGid = gem.ItemGID == m_curSelectGid ? 0 : gem.ItemGID;
        GameEvent.Get<IEquipUI>().ShowGemTips(gem, m_curSelectGid != 0);
        // A gem that was looked at calls no longer.
        RedDots.MarkAllDue();
    }

    private void CloseGemTips()
    {
        // The id isn't reset here: the page answers the event by calling ClearSelection, which
        // does it.
        if (m_curSelectGid != 0)
            GameEvent.Get<IEquipUI>().ShowGemTips(null, false);
    }

    private void OnClickFenjieBtn() => UISys.Mgr.ShowFullWindowAsync<EquipDisassembleUI>();

    private void OnClickOneClickLvUpBtn()
    {
        // The pattern needs at least one worn piece; with none, or without gear data, the click
        // does nothing.
        if (EquipData.Own?.GetEquippedData() is [var first, ..])
            EquipLvUpUI.RaiseAll(first);
    }

    private void OnClickOneKeyComposeBtn()
    {
        CloseGemTips();
        // Gems need no test here, since GemOneClickComUI.Open checks for itself and shows its own
        // message. Elements are checked before their window is opened.
        if (m_curTabType == EquipPageTabType.Stone)
            GemOneClickComUI.Open();
        else if (EquipData.Own?.HaveOneKeyElementRed() == true)
            GameEvent.Get<IBagWeaponUI>().ShowElementMergeUI(EquipData.Own.GetMergeableElements());
        else
            UIManager.ShowTipMsg(Texts.Items.NoElementsToMerge);
    }
}
