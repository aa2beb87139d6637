/*
 * Keeps the main screen's weapon page in step with weapons, items and fashion. BagWeaponPage draws
 * the planned slots, the super weapons ready to merge and the bag, and hosts two child pages
 * through SwitchPageMgr: BagWeaponNormalPage and BagWeaponSuperPage. Events ask for a refresh; the
 * outer page and the normal page put it off while they are hidden, remember it in a flag, and
 * catch up in OnUpdate or when they become visible.
 */
namespace Holm.Game;

/// <summary>The main screen's page of weapons: the plan in the player's bag, and below it all other weapons.</summary>
[Template("BagWeaponPage")]
public sealed partial class BagWeaponPage : ChildPageBase
{
    /// <summary>
    /// The tab keys are the function IDs themselves, so the super tab's key also finds its row in
    /// the table of functions.
    /// </summary>
    private const int NormalTab = (int)FuncType.FUNC_TYPE_BAGWEAPON,
        SuperTab = (int)FuncType.FUNC_TYPE_SUPER_WEAPON;

    private List<BagWeaponPageEquipItem>? m_equipItemList;
    private List<SuperWeaponMergeTargetItem>? m_canMergeSuperWeaponList;
    private SwitchPageMgr m_switchPageMgr = null!;
    /// <summary>
    /// Set when a refresh was asked for while the page was hidden; OnUpdate then tries again.
    /// </summary>
    private bool m_isStale;

    protected override void BindMemberProperty()
    {
        m_switchPageMgr = new SwitchPageMgr(m_tfTabNode, m_tfPageNode, this);
        m_switchPageMgr.BindChildPage<BagWeaponNormalPage>(NormalTab, Texts.Weapons.Title);
        // The super tab takes its name from the function's config row, and without that row its
        // page isn't bound.
        if (FuncOpenCfgMgr.Instance.GetFuncOpenCfg(SuperTab) is { } function)
            m_switchPageMgr.BindChildPage<BagWeaponSuperPage>(SuperTab, function.FuncNameID);
        m_switchPageMgr.CreatTab<SwitchTabItem>(NormalTab, m_itemTab);
        // Clicks on the super tab go through OnClickSuperTab, which switches the page only when
        // the function is open.
        m_switchPageMgr.SetCustomTabClickAction(SuperTab, _ => OnClickSuperTab());

        // The slots are made once, so the click is bound once here; Refresh only changes what they
        // show.
        AdjustIconNum(ref m_equipItemList, BagWeaponDataMgr.SlotCount, m_tfEquipNode);
        foreach (var slot in m_equipItemList)
            slot.BindClickEvent(OnClickEquipItem);
    }

    protected override void RegisterEvent()
    {
        // The events share one wrapped delegate, because a single change of weapons can raise more
        // than one of them.
        var refresh = Once(Refresh);
        AddUIEvent(IBagWeaponUI_Event.UpdateBagWeaponData, refresh);
        AddUIEvent(IBagWeaponUI_Event.UpdateSuperWeaponData, refresh); // also told of every change of items and money
        AddUIEvent(IFashionUI_Event.UpdateFashionData, refresh);
    }

    protected override void OnVisible()
    {
        // The outer page redraws itself first, then passes the call on to the child page, which
        // does nothing if its content is still current.
        Refresh();
        m_switchPageMgr.RefreshCurrentChildPage();
    }

    // A page isn't told when the window that covered the main screen goes.
    protected override void OnUpdate()
    {
        if (m_isStale)
            Refresh();
    }

    private static void OnClickEquipItem(BagWeaponPageEquipItem cell)
    {
        // The lock is tested first, so a locked slot explains itself whatever it holds. An open
        // slot shows its weapon's details, or leads to the plan editor when it is empty.
        if (cell.IsLock)
            cell.TellWhatOpens();
        else if (cell.WeaponID != 0)
            cell.ShowDetailUI();
        else
            GameEvent.Get<IBagWeaponUI>().ShowFightPlanUI();
    }

    private void Refresh()
    {
        // The flag is worked out anew on each call, so a refresh on the visible page also clears
        // it. Without a data manager the page stays as it is and the flag stays clear, so the next
        // try waits for an event or OnVisible.
        m_isStale = !m_go.activeInHierarchy;
        if (m_isStale || BagWeaponDataMgr.Current is not { } weapons)
            return;
        UpdateEquip(weapons);
        UpdateCanMergeSuperWeapon(weapons);
        UpdateModel();
        m_switchPageMgr.SetTabRedNode(NormalTab, weapons.CheckBagWeaponRedPoint);
        m_switchPageMgr.SetTabRedNode(SuperTab, SuperWeaponDataMgr.Instance.HasCanStarUp);
    }

    private void UpdateEquip(BagWeaponDataMgr weapons)
    {
        m_textFight.text = $"{weapons.FightVal}";
        foreach (var (i, slot) in m_equipItemList!.Index())
        {
            // ShowSlot must come before UpdateUpLvState, which reads the weapon that ShowSlot
            // stored in the slot.
            slot.ShowSlot(i, weapons.GetCurFightPlanData.WeaponIDList, weapons);
            slot.UpdateUpLvState();
        }
        ShowDot(m_goRedPoint, weapons.CheckHasSlotNoWeapon);
    }

    private void UpdateCanMergeSuperWeapon(BagWeaponDataMgr weapons)
    {
        // The list is made concrete before Fill, and each cell takes only the config of a super
        // weapon that can merge now.
        var ready = SuperWeaponDataMgr.Instance.SuperWeaponDataList.Where(weapon => weapon.CanMerge(weapons)).ToList();
        this.Fill(ref m_canMergeSuperWeaponList, ready, m_tfSuperWeaponNode, static (cell, weapon) => cell.Init(weapon.Config));
    }

    private void UpdateModel()
    {
        if (ActorHelper.GetPlayerFashionData() is not { } wardrobe)
            return;
        const FashionType Bags = FashionType.BagFashionType;
        // Goes from the type of fashion to the ID worn and on to its info; if no info is found,
        // the old bag picture stays.
        if (wardrobe.GetFashionInfoByID(wardrobe.GetWearingFashionIdByFashionType(Bags)) is { } bag)
            UICommonCfg.SetSprite(m_imgBagModel, bag.FashionCfgData.FashionIcon);
        // One dot stands for two cases: a new skill among the bags, or a skill that can be
        // equipped.
        ShowDot(m_goSkillRedPoint, () => wardrobe.CheckFashionNewSkillRedPoint(Bags) || wardrobe.CheckFashionCanEquipSkillRedPoint(Bags));
    }

    private void OnClickSuperTab()
    {
        if (FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_SUPER_WEAPON, true))
            m_switchPageMgr.SwichPage(SuperTab);
    }

    private void OnClickOpenBagBtn() => GameEvent.Get<IBagWeaponUI>().ShowFightPlanUI();

    private void OnClickBagAddBtn() => UISys.Mgr.ShowWindowAsync<BagWeaponAttrOverviewUI>(static window => window.InitUI());

    private void OnClickBagSkillBtn() => GameEvent.Get<IFashionUI>().ShowFashionEquipSkillUI(FashionType.BagFashionType);

    private void OnClickBagFashionBtn() => GameEvent.Get<IFashionUI>().ShowFashionUI((int)FashionType.BagFashionType);
}

/// <summary>The weapons outside the plan: those owned, then those still to be found, each followed by such super weapons.</summary>
[Template("BagWeaponNormalPage")]
public sealed partial class BagWeaponNormalPage : ChildPageBase
{
    /// <summary>
    /// Owned weapons and unlocked super weapons share one parent node, the locked ones of both
    /// kinds another. Each kind keeps its own list of cells, because the widgets differ.
    /// </summary>
    private List<BagWeaponPageBagItem>? m_bagItemList,
        m_lockItemList;
    private List<BagWeaponSuperPageItem>? m_superUnlockList,
        m_superLockList;
    /// <summary>
    /// True from the start, so that the first DoRefresh fills the page. It is cleared only when
    /// data was there to draw.
    /// </summary>
    private bool m_dirty = true;

    public override void RefreshCurrentChildPage() => DoRefresh();

    protected override void RegisterEvent()
    {
        var refresh = Once(OnRefresh);
        AddUIEvent(IBagWeaponUI_Event.UpdateSuperWeaponData, refresh); // follows every change of weapons, items and money
        AddUIEvent(IFashionUI_Event.UpdateFashionData, refresh);
        // Super weapons appear here only while their function is open, so a change of open
        // functions can change the lists. Which functions changed doesn't matter.
        AddUIEvent<FuncOpenTypeList>(IFuncOpenLogic_Event.OnFuncOpenDataChange, _ => refresh());
    }

    protected override void OnVisible() => DoRefresh();

    protected override void OnUpdate()
    {
        if (m_dirty)
            OnRefresh();
    }

    private static void ShowWeapon(BagWeaponPageBagItem cell, BagWeaponData weapon)
    {
        cell.InitBagItem(weapon, isInBag: true);
        // Must follow InitBagItem, which shows the name of an active weapon again.
        cell.SetNameActive(false);
        cell.BindClickEvent(static clicked => clicked.ShowDetailUI());
    }

    private static void ShowSuperWeapon(BagWeaponSuperPageItem cell, SuperWeaponData weapon)
    {
        cell.InitBagItem(weapon, isInbag: true);
        // Moves super weapons behind the ordinary ones under the shared parent. As each cell goes
        // last in turn, they also keep the order of their list, even after new weapon cells were
        // added.
        cell.transform.SetAsLastSibling();
    }

    /// <summary>
    /// Marks first and draws second: on a hidden page the mark remains, and OnUpdate or OnVisible
    /// picks it up.
    /// </summary>
    private void OnRefresh()
    {
        m_dirty = true;
        if (m_go.activeInHierarchy)
            DoRefresh();
    }

    private void DoRefresh()
    {
        // Returning before the flag is cleared means that a missing data manager leaves the page
        // dirty, and OnUpdate keeps trying until there is one.
        if (!m_dirty || BagWeaponDataMgr.Current is not { } weapons)
            return;
        m_dirty = false;

        var (owned, locked) = weapons.GetWeaponsOutsidePlan();
        this.Fill(ref m_bagItemList, owned, m_tfWeaponNode, ShowWeapon);
        this.Fill(ref m_lockItemList, locked, m_tfLockWeaponNode, ShowWeapon);

        // While the function is closed both super lists are filled from an empty list, which takes
        // away cells shown earlier.
        var isOpen = FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_SUPER_WEAPON);
        this.Fill(
            ref m_superUnlockList,
            isOpen ? SuperWeaponDataMgr.Instance.GetSuperWeaponData(true) : [],
            m_tfWeaponNode,
            ShowSuperWeapon
        );
        this.Fill(
            ref m_superLockList,
            isOpen ? SuperWeaponDataMgr.Instance.GetSuperWeaponData(false) : [],
            m_tfLockWeaponNode,
            ShowSuperWeapon
        );

        // Both counts matter: with no owned weapon outside the plan but one unlocked super weapon,
        // 0 + 1 still shows the section. The title of the locked section follows the same rule.
        m_tfWeaponNode.sceneObject.SetActive(owned.Count + m_superUnlockList.Count > 0);
        m_goLockTitle.SetActive(locked.Count + m_superLockList.Count > 0);
    }
}

[Template("BagWeaponSuperPage")]
public sealed partial class BagWeaponSuperPage : ChildPageBase
{
    private List<BagWeaponSuperPageItem>? m_itemList;

    /// <summary>
    /// This page keeps no dirty flag: it fills once when created and again on the event.
    /// </summary>
    protected override void RegisterEvent() => AddUIEvent(IBagWeaponUI_Event.UpdateSuperWeaponData, Once(Refresh));

    protected override void OnCreate() => Refresh();

    private void Refresh() =>
        this.Fill(
            ref m_itemList,
            SuperWeaponDataMgr.Instance.SuperWeaponDataList,
            m_tfWeaponNode,
            static (cell, weapon) =>
            {
                // Owned and locked super weapons stand in one list here; the cell itself shows the
                // difference.
                cell.InitBagItem(weapon, isInbag: true);
                cell.ShowTitle();
            }
        );
}
