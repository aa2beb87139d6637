using System.Diagnostics.CodeAnalysis;

namespace Holm.Game;

/// <summary>How swiped pages come to rest.</summary>
public sealed class ScrollSwitchPageMgrOptions
{
    /// <summary>The smooth time of a glide, in seconds.</summary>
    public float Elasticity = 0.1f;

    /// <summary>A shorter swipe springs back, a longer one always changes the page; with 0 the nearest page is taken.</summary>
    public float XCheckThreshold = 100;
}

/// <summary>What the window tells a page.</summary>
public sealed class ScrollChildPageStyle
{
    public object? m_shareParam;
    public uint m_shareParamUint01;
}

/// <summary>One of the pages that the player swipes through. It is made when it first comes into reach.</summary>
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
/// Pages side by side in a scroll view, each as big as the view, with a tab for each: the player taps a tab or swipes, and the view glides to
/// the page. Bind the pages, call Flush, and Update in each frame.
/// </summary>
public sealed class ScrollSwitchPageMgr
{
    public const int InvalidChildID = -100;

    // The square of the distance from which a glide snaps into place.
    private const float SnapReach = 300;

    private readonly ScrollRect m_pageScrollRect;
    private readonly RectTransform m_pageContent;
    private readonly Transform m_tabParent;
    private readonly UIWindowBase m_uiWindow;
    private readonly ScrollSwitchPageMgrOptions m_options;
    private readonly List<SwipedPage> m_pages = [];
    private int m_currentChildID = InvalidChildID,
        m_targetChildID = InvalidChildID,
        m_lastFocusChildID = InvalidChildID;
    private bool m_isMoving,
        m_isFlush;
    private Vector2 m_velocity;
    private float m_startX;
    private int m_leftIndex,
        m_startIndex,
        m_rightIndex;

    public ScrollSwitchPageMgr(
        ScrollRect pageScrollRect,
        Transform tabParent,
        UIWindowBase uiBase,
        ScrollSwitchPageMgrOptions? options = null
    )
    {
        m_pageScrollRect = pageScrollRect;
        m_pageContent = pageScrollRect.content!;
        m_tabParent = tabParent;
        m_uiWindow = uiBase;
        m_options = options ?? new ScrollSwitchPageMgrOptions();

        pageScrollRect.movementType = MovementType.Unrestricted;
        if (tabParent.GetComponent<LayoutGroup>() == null)
            tabParent.sceneObject.AddComponent<HorizontalLayoutGroup>();
        var trigger = DEngineUtil.AddBehaviour<EventTrigger>(pageScrollRect);
        trigger[TriggerType.BeginDrag].AddListener(_ => OnBeginDrag());
        trigger[TriggerType.Drag].AddListener(_ => OnDrag());
        trigger[TriggerType.EndDrag].AddListener(_ => OnEndDrag());
        trigger[TriggerType.Scroll].AddListener(OnScroll);
    }

    /// <summary>While it is dragged or glides: how much of all pages lies left of the view, from 0 to 1.</summary>
    public Action<float>? m_onScrollMoving { get; set; }

    /// <summary>The page that was last chosen, and the one that the view goes to.</summary>
    public Action<int, int>? m_onCenterChild { get; set; }
    public Action? m_onCreateTabDone { get; set; }

    private float PageInterval => m_pageScrollRect.viewport.rect.width;
    private float ContentX => m_pageContent.anchoredPosition.x;

    /// <summary>A second page for an id is passed over.</summary>
    public void BindChildPage<T>(
        int childID,
        ScrollSwitchTabItemStyle tabStyle,
        ScrollChildPageStyle? pageStyle = null,
        SceneObject? goPage = null
    )
        where T : ScrollChildPageBase, new()
    {
        if (IndexOf(childID) >= 0)
            return;
        var page = new T();
        page.Init(this, pageStyle);
        m_pages.Add(new SwipedPage(childID, page, tabStyle, goPage));
    }

    /// <summary>Lays out the pages, makes the tabs after an object or after the template named like their class, and shows a page.</summary>
    public void Flush<T>(int initChildID, SceneObject? tabTemp = null)
        where T : ScrollSwitchTabItem, new()
    {
        LayoutRebuilder.ForceRebuildLayoutImmediate(m_uiWindow.transform);
        m_pageContent.SetSizeWithCurrentAnchors(0, PageInterval * m_pages.Count);
        foreach (var (index, page) in m_pages.Index())
        {
            if (page.Holder == null)
                page.Holder = CreateHolder(index);
            page.Tab ??= CreateTab<T>(page, tabTemp);
        }
        LayoutRebuilder.ForceRebuildLayoutImmediate((RectTransform)m_tabParent);
        m_onCreateTabDone?.Invoke();
        SwitchPageImpl(initChildID, true, false);
        m_isFlush = true;
    }

    /// <summary>Glides to a page, or jumps. An unknown id changes nothing, and neither does any before Flush.</summary>
    public void SwitchPage(int selectID, bool isImmediately = false)
    {
        if (m_isFlush)
            SwitchPageImpl(selectID, isImmediately, false);
    }

    public void SetTabRedNode(int tabId, Func<bool> isShow) => m_pages.Find(page => page.Id == tabId)?.Tab?.SetRedNote(isShow);

    public bool TryGetChildPageIndex(int childID, out int index) => (index = IndexOf(childID)) >= 0;

    public bool TryGetChildPage(int childID, [NotNullWhen(true)] out ScrollChildPageBase? page) =>
        (page = TryGetChildPageIndex(childID, out var index) ? m_pages[index].Page : null) != null;

    public void Update()
    {
        if (!m_isMoving)
            return;
        var target = m_pages[IndexOf(m_targetChildID)];
        var (at, delta) = (m_pageContent.anchoredPosition, FromCenter(target));
        m_pageContent.anchoredPosition = ScrollMath.SmoothDamp(at, at - delta, ref m_velocity, m_options.Elasticity, GameTime.deltaTime);
        if (delta.sqrMagnitude < SnapReach)
            CenterOnChild(target, true);
        ReportProgress();
    }

    private int IndexOf(int childID)
    {
        for (var i = 0; i < m_pages.Count; i++)
            if (m_pages[i].Id == childID)
                return i;
        return -1;
    }

    private RectTransform CreateHolder(int index)
    {
        var holder = (RectTransform)SceneObject.CreateRect($"PageParent_{index}", m_pageContent).transform;
        holder.anchorMin = Vector2.zero;
        holder.anchorMax = new Vector2(0, 1);
        holder.pivot = new Vector2(0, 0.5f);
        (holder.sizeDelta, holder.anchoredPosition) = (new Vector2(PageInterval, 0), new Vector2(PageInterval * index, 0));
        return holder;
    }

    private T? CreateTab<T>(SwipedPage page, SceneObject? template)
        where T : ScrollSwitchTabItem, new()
    {
        var tab =
            template == null ? m_uiWindow.CreateWidgetByType<T>(m_tabParent) : m_uiWindow.CreateWidgetByTemplate<T>(template, m_tabParent);
        tab?.UpdateTab(page.Style);
        tab?.BindClickEvent(TabOnClick, page.Id);
        return tab;
    }

    private void TabOnClick(ScrollSwitchTabItem tab) => SwitchPageImpl((int)tab.EventParam1!, tab.IsImmediately(), false);

    private void SwitchPageImpl(int selectID, bool isImmediately, bool isForceSwitch)
    {
        if (selectID == m_targetChildID && !isForceSwitch || !TryGetChildPageIndex(selectID, out var to) || m_pages[to].Holder == null)
            return;
        if (isImmediately || !TryGetChildPageIndex(m_currentChildID, out var from))
            from = to;
        Prepare(Math.Min(from, to), Math.Max(from, to));
        foreach (var page in m_pages)
            page.Tab?.SetState(page.Id == selectID);
        CenterOnChild(m_pages[to], isImmediately);
    }

    /// <summary>Makes and shows the pages from one place to another.</summary>
    private void Prepare(int first, int last)
    {
        for (var i = first; i <= last; i++)
        {
            var page = m_pages[i];
            if (page.Page.IsCreated)
                page.Page.Show(true);
            else if (page.Existing != null)
                page.Page.Create(m_uiWindow, page.Existing);
            else if (page.Page.CreateByPath(UIManager.GetUIResourcePath(page.Page.GetType().Name), m_uiWindow, page.Holder))
                page.Page.transform.anchoredPosition = Vector2.zero;
        }
    }

    /// <summary>A page that can't be made is an empty place that the view goes to all the same.</summary>
    private void CenterOnChild(SwipedPage target, bool isImmediately)
    {
        m_targetChildID = target.Id;
        m_isMoving = !isImmediately;
        if (isImmediately)
            Settle(target);
        var last = m_lastFocusChildID;
        m_lastFocusChildID = m_targetChildID;
        m_onCenterChild?.Invoke(last, m_targetChildID);
    }

    private void Settle(SwipedPage target)
    {
        m_pageContent.anchoredPosition -= FromCenter(target);
        m_pageScrollRect.StopMovement();
        m_velocity = Vector2.zero;
        foreach (var page in m_pages)
            page.Page.Show(page == target);

        var old = m_currentChildID;
        m_currentChildID = target.Id;
        if (target.Page.IsCreated)
            target.Page.OnPageShowed(old, target.Id);
        ReportProgress();
    }

    private Vector2 FromCenter(SwipedPage page) => new(ScrollMath.FromCenter(m_pageScrollRect, page.Holder!).x, 0);

    private void ReportProgress() => m_onScrollMoving?.Invoke(-FromCenter(m_pages[0]).x / (PageInterval * m_pages.Count));

    private void OnBeginDrag()
    {
        (m_isMoving, m_startX) = (false, ContentX);
        m_startIndex = Math.Max(IndexOf(m_currentChildID), 0);
        m_leftIndex = m_rightIndex = m_startIndex;
    }

    private void OnDrag()
    {
        if (!m_isFlush || m_pages.Count == 0)
            return;
        var diff = ContentX - m_startX;
        var reach = 1 + (int)(MathF.Abs(diff) / PageInterval);
        if (diff < 0)
            m_rightIndex = Math.Clamp(m_startIndex + reach, m_rightIndex, m_pages.Count - 1);
        else if (diff > 0)
            m_leftIndex = Math.Clamp(m_startIndex - reach, 0, m_leftIndex);
        Prepare(m_leftIndex, m_rightIndex);
        ReportProgress();
    }

    private void OnEndDrag()
    {
        if (!m_isFlush || m_pages.Count == 0)
            return;
        m_pageScrollRect.StopMovement();
        var threshold = m_options.XCheckThreshold;
        var isShort = MathF.Abs(ContentX - m_startX) < threshold;
        SwitchPageImpl(m_pages[isShort ? m_startIndex : FindClosest(leavesStart: threshold != 0)].Id, false, true);
    }

    private void OnScroll(PointerEvent e)
    {
        var next = IndexOf(m_targetChildID) - Math.Sign(e.scroll + e.scrollSideways);
        if (m_isFlush && !m_isMoving && next >= 0 && next < m_pages.Count)
            SwitchPageImpl(m_pages[next].Id, false, false);
    }

    private int FindClosest(bool leavesStart)
    {
        var (closest, least) = (m_leftIndex, float.PositiveInfinity);
        for (var i = m_leftIndex; i <= m_rightIndex; i++)
            if (!(leavesStart && i == m_startIndex) && MathF.Abs(FromCenter(m_pages[i]).x) is var distance && distance < least)
                (closest, least) = (i, distance);
        return closest;
    }

    private sealed class SwipedPage(int id, ScrollChildPageBase page, ScrollSwitchTabItemStyle style, SceneObject? existing)
    {
        public int Id => id;
        public ScrollChildPageBase Page => page;
        public ScrollSwitchTabItemStyle Style => style;
        public SceneObject? Existing => existing;
        public RectTransform? Holder { get; set; }
        public ScrollSwitchTabItem? Tab { get; set; }
    }
}
