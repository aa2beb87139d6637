namespace Holm.Game;

/// <summary>
/// A row of tabs and the pages that they lead to. A tab may show several pages at once, and several tabs the same one.
/// <code>
/// m_pages = new SwitchPageMgr(m_tfTabs, m_tfPages, this);
/// m_pages.BindChildPage&lt;MailPage&gt;(0, TextDefine.ID_LABEL_RULE_TITLE);
/// m_pages.BindChildPage&lt;NoticePage&gt;(1, TextDefine.ID_LABEL_TIP_ITEM_NOT_ENOUGH);
/// m_pages.CreatTab&lt;SwitchTabItem&gt;(0);
/// </code>
/// </summary>
public partial class SwitchPageMgr(Transform grid, Transform childPageParent, UIWindowBase uibase)
{
    private const int NoTab = -100;

    private readonly List<PageTab> m_tabs = [];
    private readonly Dictionary<Type, ChildPageBase> m_childPageDic = [];
    private readonly ChildPageSharData m_shareData = new();
    private Action<int, int>? m_switchTabAction;
    private int m_currentChildID = NoTab;

    /// <summary>The tab that is open.</summary>
    public int GetCurShowType() => m_currentChildID;

    /// <summary>Called with the old and the new tab after each choice, also of the one that is open.</summary>
    public void AddSwitchAction(Action<int, int> action) => m_switchTabAction += action;

    /// <summary>Leads a tab to a page, which stands in the window already or is made after the template named like its class.</summary>
    public void BindChildPage<T>(int childID, string tabName = "", SceneObject? goPage = null)
        where T : ChildPageBase, new()
    {
        if (Find(childID) is not { } tab)
            m_tabs.Add(tab = new PageTab(childID));
        if (!m_childPageDic.TryGetValue(typeof(T), out var page))
            m_childPageDic[typeof(T)] = page = new T();
        if (!tab.Pages.Contains(page))
            tab.Pages.Add(page);
        if (goPage != null && !tab.Existing.TryAdd(page, goPage))
            DLogger.Error("the page {0} of tab {1} has an object already", typeof(T).Name, childID);
        tab.Name = tabName;
    }

    public void BindChildPage<T>(int childID, TextDefine tabTextID, SceneObject? goPage = null)
        where T : ChildPageBase, new() => BindChildPage<T>(childID, G.R(tabTextID), goPage);

    /// <summary>Makes the tabs that are missing, after an object or after the template named like their class.</summary>
    public void CreatTab<T>(int initChildID, SceneObject? tabTemp = null, bool needSwitch = true)
        where T : SwitchTabItem, new()
    {
        foreach (var tab in m_tabs)
            CreateItem<T>(tab, tabTemp);
        if (needSwitch)
            SwichPage(initChildID);
    }

    public void CreateSingleTab<T>(int childID, SceneObject? tabTemp = null, bool switchTo = true)
        where T : SwitchTabItem, new()
    {
        if (Find(childID) is { } tab)
            CreateItem<T>(tab, tabTemp);
        if (switchTo)
            SwichPage(childID);
    }

    /// <summary>Puts the tabs in the order of their ids, for pages that were added later; not before each has its button.</summary>
    public void SortTabs()
    {
        if (m_tabs.Exists(static tab => tab.Item == null))
            return;
        m_tabs.Sort(static (a, b) => a.Id.CompareTo(b.Id));
        foreach (var tab in m_tabs)
            tab.Item?.transform.SetAsLastSibling();
    }

    public virtual void SwichPage(int selectID)
    {
        var old = m_currentChildID;
        m_currentChildID = selectID;
        if (old != selectID && Find(selectID) is { } selected)
            ShowPages(selected, old);
        m_switchTabAction?.Invoke(old, selectID);
    }

    public SwitchTabItem? GetTabById(int tabId) => Find(tabId)?.Item;

    public void SetTabRedNode(int tabId, Func<bool> isShow) => GetTabById(tabId)?.SetRedNote(isShow);

    public void SetTabIcon(int tabId, string SelectIconUrl, string? NoSelectIconUrl = null) =>
        GetTabById(tabId)?.SetTabIcon(SelectIconUrl, NoSelectIconUrl);

    public void SetTabBg(int tabId, string? selectStr, string? noSelectStr) => GetTabById(tabId)?.SetTabBg(selectStr, noSelectStr);

    public void TabOnClick(SwitchTabItem tab) => SwichPage((int)tab.EventParam1!);

    /// <summary>Lets a tab do something else than open its page.</summary>
    public void SetCustomTabClickAction(
        int tabIdx,
        Action<SwitchTabItem> clickAction,
        object? param1 = null,
        object? param2 = null,
        object? param3 = null
    ) => GetTabById(tabIdx)?.BindClickEvent(clickAction, param1, param2, param3);

    public T? GetChildPage<T>()
        where T : ChildPageBase => m_childPageDic.GetValueOrDefault(typeof(T)) as T;

    /// <summary>The first page that was bound to a tab.</summary>
    public T? GetChildPageById<T>(int childID)
        where T : ChildPageBase => Find(childID)?.Pages[0] as T;

    public void RefreshCurrentChildPage() => RefreshCurrentChildPage(m_currentChildID);

    public void RefreshCurrentChildPage(int childID)
    {
        foreach (var page in Find(childID)?.Pages ?? [])
            if (page.IsCreated)
                page.RefreshCurrentChildPage();
    }

    /// <summary>Something that every page can read.</summary>
    public void SetShareParam(int paramIdx, object? param) => m_shareData.SetParam(paramIdx, param);

    private PageTab? Find(int id) => m_tabs.Find(tab => tab.Id == id);

    private void CreateItem<T>(PageTab tab, SceneObject? template, bool resize = true)
        where T : SwitchTabItem, new()
    {
        if (tab.Item != null)
            return;
        tab.Item = template == null ? uibase.CreateWidgetByType<T>(grid) : uibase.CreateWidgetByTemplate<T>(template, grid);
        tab.Item?.UpdateTabName(tab.Name, resize);
        tab.Item?.SetState(tab.Id == m_currentChildID);
        tab.Item?.BindClickEvent(TabOnClick, tab.Id);
    }

    private void ShowPages(PageTab selected, int old)
    {
        foreach (var page in selected.Pages)
            if (!page.IsCreated)
                CreatePage(page, selected.Existing.GetValueOrDefault(page));
        foreach (var page in m_childPageDic.Values)
            page.Show(selected.Pages.Contains(page));
        foreach (var tab in m_tabs)
            tab.Item?.SetState(tab == selected);
        var side = m_tabs.FindIndex(tab => tab.Id == old) is var from and >= 0 ? Math.Sign(m_tabs.IndexOf(selected) - from) : 0;
        foreach (var page in selected.Pages)
        {
            if (!page.IsCreated)
                continue;
            if (side != 0)
                page.SlideIn(side);
            page.OnPageShowed(old, selected.Id);
        }
    }

    private void CreatePage(ChildPageBase page, SceneObject? existing)
    {
        page.InitData(m_shareData, this);
        if (existing != null)
            page.Create(uibase, existing);
        else
            page.CreateByPath(UIManager.GetUIResourcePath(page.GetType().Name), uibase, childPageParent);
    }

    private sealed class PageTab(int id)
    {
        public int Id => id;
        public string Name { get; set; } = "";
        public List<ChildPageBase> Pages { get; } = [];
        public Dictionary<ChildPageBase, SceneObject> Existing { get; } = [];
        public SwitchTabItem? Item { get; set; }
    }
}
