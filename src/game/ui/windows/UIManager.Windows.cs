namespace Holm.Game;

// Opening, stacking and closing.
public sealed partial class UIManager
{
    private readonly UIWindowStack[] m_listWindowStack = new UIWindowStack[(int)WindowStackIndex.StackMax];
    private readonly Dictionary<uint, UIWindow> m_allWindow = [];
    private readonly Dictionary<string, UIWindow> m_typeToInst = [];

    // The frame goes through a copy, as windows open and close each other. It is only ever replaced.
    private UIWindow[]? m_tmpWindowList;

    /// <summary>
    /// Tells what goes on now, such as a wave of a battle, by a question whether it still does; null when there is nothing of the kind. Whatever opens
    /// meanwhile ends with it, unless it <see cref="UIWindow.Outlasts"/> that or says itself how long it lasts.
    /// </summary>
    public Func<Func<bool>?>? Moment { get; set; }

    public static string GetUIResourcePath(string typeName) => "UI/" + typeName;

    /// <summary>
    /// Opens a window, or brings the open one to the top. The callback gets it before it is first seen: within this call, but for the
    /// browser build, where it may have to wait for its bundles, on request behind a sign that says so.
    /// </summary>
    public void ShowWindowAsync<T>(Action<T>? onCreated = null, bool bShowWaitUI = false, bool TweenPop = true)
        where T : UIWindow, new() => Open(onCreated, bShowWaitUI, TweenPop, DUIDepend.IsForceSyncLoad(typeof(T).Name));

    /// <summary>For full screens: they don't pop up.</summary>
    public void ShowFullWindowAsync<T>(Action<T>? onCreated = null)
        where T : UIWindow, new() => ShowWindowAsync(onCreated, TweenPop: false);

    public void ShowNoTweenWindow<T>(Action<T>? onCreated = null)
        where T : UIWindow, new() => ShowWindowAsync(onCreated, TweenPop: false);

    /// <summary>The same at once, with the window as its result; null when it can't be made.</summary>
    public T? ShowWindow<T>(bool TweenPop = true)
        where T : UIWindow, new()
    {
        Open<T>(null, false, TweenPop, true);
        return GetWindow<T>();
    }

    public T? GetWindow<T>()
        where T : UIWindow => GetUIWindowByType(typeof(T).Name) as T;

    /// <summary>Calls back with the window if it is open, or once it has loaded, and tells whether it is.</summary>
    public bool GetWindowAsync<T>(Action<T> onFound)
        where T : UIWindow
    {
        if (GetWindow<T>() is not { } window)
            return false;
        if (window.IsInLoading)
            window.AddOnLoadingOverAction(() => onFound(window));
        else
            onFound(window);
        return true;
    }

    public bool CheckWindowValid<T>(bool needActive = false)
        where T : UIWindow => GetWindow<T>() is { IsCreated: true } window && (!needActive || window.sceneObject.activeInHierarchy);

    public UIWindow? GetUIWindowByType(string typeName) => m_typeToInst.GetValueOrDefault(typeName);

    public UIWindow? FindWindow(uint windowId) => m_allWindow.GetValueOrDefault(windowId);

    public UIWindowStack GetUIWindowStack(UIWindow window) => m_listWindowStack[(int)GetIndexByWindowType(window.GetWindowType())];

    public static WindowStackIndex GetIndexByWindowType(UIWindowType type) =>
        type switch
        {
            UIWindowType.WindowTop => WindowStackIndex.StackTop,
            UIWindowType.WindowMaxTop => WindowStackIndex.StackMaxTop,
            _ => WindowStackIndex.StackNormal,
        };

    public UIWindow[] GetAllWindowList() => m_tmpWindowList ??= [.. m_allWindow.Values];

    /// <summary>The lowest one first.</summary>
    public List<UIWindow> GetSortWindowList() => [.. m_allWindow.Values.OrderBy(static window => window.SortingOrder)];

    public UIWindow? GetCurTopWindow() => m_allWindow.Values.MaxBy(static window => window.SortingOrder);

    /// <summary>The uppermost one that the player sees as a window: floating tips and the like lie above all, but he has opened none of them.</summary>
    public UIWindow? GetTopOpened() => GetSortWindowList().FindLast(static window => window is { Visible: true, IsPassing: false });

    /// <summary>The two uppermost windows, for reports of what went wrong.</summary>
    public string GetLogReportWindowName() =>
        string.Concat(GetSortWindowList().TakeLast(2).Reverse().Select(static window => $"[{window.name}]"));

    public void CloseWindow<T>()
        where T : UIWindow => CloseWindow(typeof(T).Name);

    public void CloseWindow(string typeName)
    {
        if (GetUIWindowByType(typeName) is { } window)
            CloseWindow(window);
    }

    public void CloseWindow(UIWindow window)
    {
        if (window.IsFreed)
            return;
        var stack = GetUIWindowStack(window);
        var index = stack.FindIndex(window.WindowId);
        DestroyWindowObject(window);
        ResortStackUI(stack, index);
        ShowTopUI(stack);
    }

    /// <summary>Closes the windows whose moment has passed.</summary>
    public void CloseOutlived()
    {
        foreach (var window in GetAllWindowList())
            if (window is { IsFreed: false, Lasts: { } lasts } && !lasts())
                CloseWindow(window);
    }

    /// <summary>Closes all but those that want to stay; at a logout really all.</summary>
    public void CloseAllWindow(bool isLogout)
    {
        foreach (var window in GetAllWindowList())
            if (isLogout || window.IsCanClear())
                DestroyWindowObject(window);
    }

    /// <summary>Leaves only the lowest of the normal windows.</summary>
    public void CloseAllTopWindow()
    {
        var stack = m_listWindowStack[(int)WindowStackIndex.StackNormal];
        foreach (var id in stack.m_windowList.Skip(1).Reverse().ToArray())
            if (FindWindow(id) is { } window)
                CloseWindow(window);
    }

    /// <summary>Brings a window to the top of its layer.</summary>
    public void ShowWindow(UIWindow window)
    {
        var stack = GetUIWindowStack(window);
        var index = stack.FindIndex(window.WindowId);
        if (index >= 0)
            stack.m_windowList.RemoveAt(index);
        stack.m_windowList.Add(window.WindowId);
        ResortStackUI(stack, index);
        ShowTopUI(stack);
    }

    /// <summary>Gives the windows from a position on their drawing orders; below 0 only the uppermost.</summary>
    public void ResortStackUI(UIWindowStack stack, int startIdx)
    {
        for (var i = startIdx < 0 ? Math.Max(0, stack.m_windowList.Count - 1) : startIdx; i < stack.m_windowList.Count; i++)
            if (FindWindow(stack.m_windowList[i]) is { } window)
                window.SortingOrder = stack.m_baseOrder + UIWindowStack.OrderBand * i;
    }

    /// <summary>Shows what no full screen covers, and hides the rest.</summary>
    public void ShowTopUI(UIWindowStack stack)
    {
        // A window that opens or closes others as it appears has all this decided anew; then the newer decision holds.
        var pass = ++stack.m_showPass;
        var isCovered = false;
        for (var i = stack.m_windowList.Count - 1; i >= 0 && pass == stack.m_showPass; i--)
        {
            if (FindWindow(stack.m_windowList[i]) is not { m_ignoreStackTopShow: false } window)
                continue;
            var isShown = !isCovered;
            isCovered |= window.IsFullScreen;
            window.Show(isShown);
        }
    }

    private void Open<T>(Action<T>? onCreated, bool bShowWaitUI, bool TweenPop, bool atOnce)
        where T : UIWindow, new()
    {
        if (GetWindow<T>() is { } open)
        {
            Bind(open);
            if (!open.IsInLoading)
                ShowWindow(open);
            if (onCreated != null)
                GetWindowAsync(onCreated);
            return;
        }
        var window = new T();
        Bind(window);
        if (atOnce)
            CreateWindowByType(window, typeof(T).Name, TweenPop, () => onCreated?.Invoke(window));
        else
            CreateWindowByTypeAsync(window, typeof(T).Name, bShowWaitUI, TweenPop, () => onCreated?.Invoke(window));
    }

    private void Bind(UIWindow window) => window.Lasts = window.Outlasts ? null : Moment?.Invoke();

    private void CreateWindowByType(UIWindow window, string typeName, bool TweenPop, Action onCreated)
    {
        var stack = Enter(window, typeName, TweenPop);
        Complete(window, typeName, DResources.AllocSceneObject(GetUIResourcePath(typeName), stack.m_parentTrans), onCreated);
    }

    private void CreateWindowByTypeAsync(UIWindow window, string typeName, bool bShowWaitUI, bool TweenPop, Action onCreated)
    {
        var stack = Enter(window, typeName, TweenPop);
        var isWaitShown = false;
        window.CreateUIAsync(GetUIResourcePath(typeName), stack.m_parentTrans, OnMade);
        isWaitShown = bShowWaitUI && window.IsInLoading;
        if (isWaitShown)
            GameEvent.Get<ICommUI>().ShowAsyncWaitUI(typeName);

        void OnMade(SceneObject made)
        {
            Complete(window, typeName, made, onCreated);
            if (isWaitShown)
                GameEvent.Get<ICommUI>().RemoveAsyncWaitRecord(typeName);
        }
    }

    /// <summary>It has its place on top of its layer from now on, also while it loads.</summary>
    private UIWindowStack Enter(UIWindow window, string typeName, bool TweenPop)
    {
        var stack = GetUIWindowStack(window);
        window.m_TweenPop = TweenPop;
        window.AllocWindowId();
        m_typeToInst[typeName] = m_allWindow[window.WindowId] = window;
        m_tmpWindowList = null;
        stack.m_windowList.Add(window.WindowId);
        return stack;
    }

    /// <summary>Brings a window to life and shows it. One that fails is forgotten, so that it can be tried again.</summary>
    private void Complete(UIWindow window, string typeName, SceneObject? made, Action onCreated)
    {
        if (made == null || !TryCreate(window, made))
        {
            DLogger.Warning("window create failed, typeName:{0}", typeName);
            CloseWindow(window);
            ZavUtil.SafeDestroy(made);
            return;
        }
        var stack = GetUIWindowStack(window);
        Guarded(onCreated, typeName);
        ResortStackUI(stack, 0);
        ShowTopUI(stack);
        if (window.m_ignoreStackTopShow)
            window.Show(true);
    }

    private bool TryCreate(UIWindow window, SceneObject made)
    {
        var isCreated = false;
        Guarded(() => isCreated = window.Create(this, made), window.name);
        return isCreated;
    }

    private static void Guarded(Action action, string place)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, place);
        }
    }

    private void DestroyWindowObject(UIWindow window)
    {
        if (m_typeToInst.GetValueOrDefault(window.GetType().Name) == window)
            m_typeToInst.Remove(window.GetType().Name);
        m_allWindow.Remove(window.WindowId);
        GetUIWindowStack(window).m_windowList.Remove(window.WindowId);
        m_tmpWindowList = null;
        window.Destroy();
    }
}
