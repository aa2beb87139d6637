namespace Holm.Game;

/// <summary>What a tab of swiped pages looks like. One that jumps doesn't pass the pages in between.</summary>
public sealed record ScrollSwitchTabItemStyle(
    string TabName,
    string SelectIcon = "",
    string? NoSelectIcon = null,
    bool IsImmediately = false
);

/// <summary>What the window tells a page.</summary>
public sealed record ScrollChildPageStyle(object? m_shareParam = null, uint m_shareParamUint01 = 0);

/// <summary>One of the pages that the player swipes through. It is made when it first comes into view.</summary>
public class ScrollChildPageBase : UIWindowWidget
{
    protected ScrollSwitchPageMgr m_scrollSwitchPageMgr { get; private set; } = null!;
    protected ScrollChildPageStyle? m_scrollChildPageStyle { get; private set; }

    /// <summary>Called when the view has come to rest on the page.</summary>
    public virtual void OnPageShowed(int oldShowType, int newShowType) { }

    internal void Init(ScrollSwitchPageMgr mgr, ScrollChildPageStyle? style) =>
        (m_scrollSwitchPageMgr, m_scrollChildPageStyle) = (mgr, style);
}

/// <summary>
/// Pages side by side in a scroll view, with a tab for each: the player taps a tab or swipes, and the view glides to the page. Bind the
/// pages, call Flush once, and Update in each frame.
/// </summary>
public sealed class ScrollSwitchPageMgr(ScrollRect pageScrollRect, Transform tabParent, UIWindowBase uiBase, float swipeDistance = 100)
{
    private const int InvalidChildID = -100;

    private readonly List<SwipedPage> m_pages = [];
    private readonly UICenterOnChild m_center = new();
    private int m_currentChildID = InvalidChildID;

    /// <summary>Called with the id of the page that the view goes to.</summary>
    public Action<int>? m_onCenterChild { get; set; }

    /// <summary>A second page for an id is passed over.</summary>
    public void BindChildPage<T>(
        int childID,
        ScrollSwitchTabItemStyle tabStyle,
        ScrollChildPageStyle? pageStyle = null,
        SceneObject? goPage = null
    )
        where T : ScrollChildPageBase, new()
    {
        if (m_pages.Exists(page => page.Id == childID))
            return;
        var page = new T();
        page.Init(this, pageStyle);
        m_pages.Add(new SwipedPage(childID, page, tabStyle, goPage));
    }

    /// <summary>Lays out the pages, makes the tabs after an object or after the template named like their class, and shows a page.</summary>
    public void Flush<T>(int initChildID, SceneObject? tabTemp = null)
        where T : SwitchTabItem, new()
    {
        LayOut(pageScrollRect.content!);
        foreach (var page in m_pages)
            page.Tab = CreateTab<T>(page, tabTemp);
        m_center.Init(pageScrollRect, swipeDistance);
        m_center.m_callback = Choose;
        m_center.m_onEndMovingCallback = Settle;
        DEngineUtil
            .AddBehaviour<EventTrigger>(pageScrollRect)[TriggerType.BeginDrag]
            .AddListener(_ => Prepare(m_center.TargetIdx - 1, m_center.TargetIdx + 1));
        SwitchPage(initChildID, true);
    }

    /// <summary>Glides to a page, or jumps; an unknown id changes nothing.</summary>
    public void SwitchPage(int selectID, bool isImmediately = false)
    {
        if (m_pages.FindIndex(page => page.Id == selectID) is not (>= 0 and var index) || pageScrollRect.content!.childCount == 0)
            return;
        Prepare(isImmediately ? index : Math.Min(index, m_center.TargetIdx), isImmediately ? index : Math.Max(index, m_center.TargetIdx));
        m_center.CenterOnChild(index, isImmediately);
        if (!isImmediately)
            return;
        Choose(index);
        Settle(index);
    }

    public void SetTabRedNode(int tabId, bool isShow) => m_pages.Find(page => page.Id == tabId)?.Tab?.SetRedNote(isShow);

    public T? GetChildPage<T>(int childID)
        where T : ScrollChildPageBase => m_pages.Find(page => page.Id == childID)?.Page as T;

    public void Update() => m_center.Update();

    /// <summary>Each page gets a place as big as the view.</summary>
    private void LayOut(RectTransform content)
    {
        var view = pageScrollRect.viewport.rect.size;
        content.SetSizeWithCurrentAnchors(0, view.x * m_pages.Count);
        for (var i = 0; i < m_pages.Count; i++)
        {
            var place = (RectTransform)SceneObject.CreateRect($"PageParent_{i}", content).transform;
            (place.anchorMin, place.anchorMax, place.pivot) = (Vector2.zero, new Vector2(0, 1), new Vector2(0, 0.5f));
            (place.sizeDelta, place.anchoredPosition) = (new Vector2(view.x, 0), new Vector2(view.x * i, 0));
        }
    }

    private SwitchTabItem? CreateTab<T>(SwipedPage page, SceneObject? template)
        where T : SwitchTabItem, new()
    {
        var tab = template == null ? uiBase.CreateWidgetByType<T>(tabParent) : uiBase.CreateWidgetByTemplate<T>(template, tabParent);
        tab?.UpdateTabName(page.Style.TabName);
        tab?.SetTabIcon(page.Style.SelectIcon, page.Style.NoSelectIcon);
        tab?.BindClickEvent(_ => SwitchPage(page.Id, page.Style.IsImmediately));
        return tab;
    }

    /// <summary>Makes and shows the pages from one place to another.</summary>
    private void Prepare(int first, int last)
    {
        for (var i = Math.Max(first, 0); i <= last && i < m_pages.Count; i++)
        {
            var (page, place) = (m_pages[i], pageScrollRect.content!.GetChild(i));
            if (page.Page.IsCreated)
                page.Page.Show(true);
            else if (page.Existing != null)
                page.Page.Create(uiBase, page.Existing);
            else
                page.Page.CreateByPath(UIManager.GetUIResourcePath(page.Page.GetType().Name), uiBase, place);
        }
    }

    private void Choose(int index)
    {
        foreach (var page in m_pages)
            page.Tab?.SetState(page == m_pages[index]);
        m_onCenterChild?.Invoke(m_pages[index].Id);
    }

    private void Settle(int index)
    {
        for (var i = 0; i < m_pages.Count; i++)
            m_pages[i].Page.Show(i == index);
        var old = m_currentChildID;
        m_currentChildID = m_pages[index].Id;
        if (m_pages[index].Page.IsCreated)
            m_pages[index].Page.OnPageShowed(old, m_currentChildID);
    }

    private sealed class SwipedPage(int id, ScrollChildPageBase page, ScrollSwitchTabItemStyle style, SceneObject? existing)
    {
        public int Id => id;
        public ScrollChildPageBase Page => page;
        public ScrollSwitchTabItemStyle Style => style;
        public SceneObject? Existing => existing;
        public SwitchTabItem? Tab { get; set; }
    }
}
