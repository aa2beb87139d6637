namespace Holm.Engine;

/// <summary>How a recycled list is laid out. Distances are counted from the edges of the view.</summary>
public record LoopListSettings
{
    /// <summary>Rows that are further away than this give their object back.</summary>
    public float recycleDistance { get; init; } = 400;

    /// <summary>Rows are made when they come nearer than this.</summary>
    public float createDistance { get; init; } = 300;
    public float spacing { get; init; }
    public float paddingStart { get; init; }
    public float paddingEnd { get; init; }

    /// <summary>Rows that were never shown count as this long; 0 for as long as the first template that is used.</summary>
    public float defaultSize { get; init; }

    /// <summary>Rows that stand side by side in one line.</summary>
    public int columns { get; init; } = 1;

    /// <summary>Comes to rest with a row exactly at the start of the view.</summary>
    public bool snap { get; init; }
}

/// <summary>A row of a recycled list. Its object shows one index after the other.</summary>
public sealed class LoopListItem : Behaviour
{
    /// <summary>The place in the data that it shows now.</summary>
    public int index { get; internal set; }

    /// <summary>Stays the same for the life of the object.</summary>
    public int itemId => GetInstanceID();

    internal SceneObject? Template { get; set; }
}

/// <summary>
/// Shows thousands of rows with as many objects as fit into its scroll view. Whoever owns the data hands out a row for an index:
/// it takes one from <see cref="NewItem(SceneObject)"/>, fills it and returns it, or returns null where the data ends.
/// </summary>
public sealed class LoopListView : Behaviour
{
    /// <summary>Rows go on until the data says that there are no more.</summary>
    public const int Endless = -1;

    [NotCloned]
    private readonly List<LoopListItem> m_shown = [];
    private readonly Dictionary<SceneObject, Stack<LoopListItem>> m_spare = [];

    // Along the list, by line; 0 where nothing was shown yet.
    private readonly List<float> m_sizes = [];

    private LoopListSettings m_settings = new();
    private Func<LoopListView, int, LoopListItem?>? m_getItem;
    private int m_count;
    private float m_usualSize;
    private bool m_isStale;
    private (float at, float length) m_seen;

    public ScrollRect scrollRect =>
        GetComponent<ScrollRect>() ?? throw new InvalidOperationException($"'{name}' is a list without a scroll view");
    public IReadOnlyList<LoopListItem> shownItems => m_shown;

    /// <summary>Starts the list; the function hands out the row for an index.</summary>
    public void Init(int count, Func<LoopListView, int, LoopListItem?> getItem, LoopListSettings? settings = null)
    {
        (m_getItem, m_settings) = (getItem, settings ?? new LoopListSettings());
        m_usualSize = m_settings.defaultSize;
        scrollRect.FindRest = m_settings.snap ? FindLineStart : null;
        PinContent();
        SetItemCount(count);
    }

    /// <summary>Changes the number of rows and fills the visible ones anew, from the start or from where the list stands.</summary>
    public void SetItemCount(int count, bool resetPosition = true)
    {
        m_count = count;
        if (resetPosition)
        {
            m_sizes.Clear();
            scrollRect.StopMovement();
            Position = 0;
        }
        RefreshShownItems();
    }

    /// <summary>Asks for all visible rows again. Each object keeps its index.</summary>
    public void RefreshShownItems()
    {
        m_isStale = true;
        Arrange();
    }

    /// <summary>Brings a row to the start of the view, or to a distance from it; near the end the list can't go that far.</summary>
    public void MoveToIndex(int index, float distance = 0)
    {
        scrollRect.StopMovement();
        // The way there shows rows whose size wasn't known when it was worked out.
        for (var i = 0; i < 3; i++)
        {
            Position = Math.Clamp(StartOf(index / m_settings.columns) - distance, 0, Math.Max(0, ContentLength - ViewLength));
            Arrange();
        }
    }

    /// <summary>A row made after a template: one that is no longer needed, or a new copy.</summary>
    public LoopListItem NewItem(SceneObject template)
    {
        if (!m_spare.TryGetValue(template, out var spare))
            m_spare[template] = spare = [];
        if (!spare.TryPop(out var item))
        {
            item = template.Clone(Content).AddComponent<LoopListItem>();
            item.Template = template;
        }
        item.sceneObject.SetActive(true);
        if (m_usualSize == 0)
            m_usualSize = Along(((RectTransform)item.transform).rect.size);
        return item;
    }

    /// <summary>A row made after the template of that name in the content.</summary>
    public LoopListItem NewItem(string template) =>
        NewItem(
            Content.Find(template) is { } found
                ? found.sceneObject
                : throw new ArgumentException($"the list '{name}' has no template '{template}'")
        );

    protected internal override void LateUpdate()
    {
        if (m_getItem == null)
            return;
        if (m_seen != (Position, ViewLength) || HasNewSize())
            Arrange();
    }

    private RectTransform Content =>
        scrollRect.content is { IsDestroyed: false } content
            ? content
            : throw new InvalidOperationException($"the scroll view of '{name}' has no content");
    private int Axis => scrollRect.vertical ? 1 : 0;
    private int Lines => m_count == Endless ? m_sizes.Count : (m_count + m_settings.columns - 1) / m_settings.columns;
    private float ViewLength => Along(scrollRect.viewport.rect.size);
    private float ContentLength => Along(Content.rect.size);

    private float Along(Vector2 v) => Axis == 1 ? v.y : v.x;

    /// <summary>How far the start of the list lies before that of the view.</summary>
    private float Position
    {
        get => Axis == 1 ? Content.anchoredPosition.y : -Content.anchoredPosition.x;
        set =>
            Content.anchoredPosition =
                Axis == 1 ? new Vector2(Content.anchoredPosition.x, value) : new Vector2(-value, Content.anchoredPosition.y);
    }

    private void PinContent()
    {
        var content = Content;
        // Rows are placed here and nowhere else.
        if (content.GetComponent<LayoutGroup>() is { } layout)
            layout.enabled = false;
        if (content.GetComponent<ContentSizeFitter>() is { } fitter)
            fitter.enabled = false;
        var start = Axis == 1 ? 1 : 0;
        content.SetAnchors(Axis, start);
        content.pivot = Axis == 1 ? new Vector2(content.pivot.x, start) : new Vector2(start, content.pivot.y);
    }

    /// <summary>Goes through all lines once: places those in reach, takes back those out of reach, and adds up how long the list is.</summary>
    private void Arrange()
    {
        if (m_getItem == null)
            return;
        TakeBack();
        var at = m_settings.paddingStart;
        for (var line = 0; m_count == Endless || line < Lines; line++)
        {
            var size = SizeOf(line);
            var isInReach = at + size > Position - m_settings.createDistance && at < Position + ViewLength + m_settings.createDistance;
            if (isInReach && !Show(line, at))
                break;
            if (m_count == Endless && at > Position + ViewLength + m_settings.createDistance)
                break;
            // What grows before the view must not push away what the player looks at.
            if (size > 0 && at + size <= Position)
                Position += SizeOf(line) - size;
            at += SizeOf(line) + m_settings.spacing;
        }
        Content.SetSizeWithCurrentAnchors(Axis, Math.Max(0, at - m_settings.spacing + m_settings.paddingEnd));
        foreach (var spare in m_spare.Values)
        foreach (var item in spare)
            item.sceneObject.SetActive(false);
        (m_isStale, m_seen) = (false, (Position, ViewLength));
    }

    private void TakeBack()
    {
        // When all are filled anew, those that wouldn't be made now would keep old data.
        var reach = m_isStale ? m_settings.createDistance : Math.Max(m_settings.recycleDistance, m_settings.createDistance);
        for (var i = m_shown.Count - 1; i >= 0; i--)
        {
            var item = m_shown[i];
            var (line, start) = (item.index / m_settings.columns, StartOf(item.index / m_settings.columns));
            var isFar = start + SizeOf(line) <= Position - reach || start >= Position + ViewLength + reach;
            if (isFar || m_count != Endless && item.index >= m_count)
                Release(item);
        }
    }

    private void Release(LoopListItem item)
    {
        m_shown.Remove(item);
        m_spare[item.Template!].Push(item);
    }

    /// <summary>Shows and places the rows of a line; false where the data ends.</summary>
    private bool Show(int line, float at)
    {
        var size = 0f;
        for (var column = 0; column < m_settings.columns; column++)
        {
            var index = line * m_settings.columns + column;
            if (m_count != Endless && index >= m_count)
                break;
            if (GetRow(index) is not { } item)
            {
                if (m_count == Endless)
                    m_count = index;
                if (column == 0)
                    return false;
                break;
            }
            size = Math.Max(size, Put(item, at, column));
        }
        while (m_sizes.Count <= line)
            m_sizes.Add(0);
        m_sizes[line] = size;
        return true;
    }

    private LoopListItem? GetRow(int index)
    {
        var shown = FindShown(index);
        if (shown is not null && !m_isStale)
            return shown;
        // Given back last, it is the first to be taken again.
        if (shown is not null)
            Release(shown);
        if (AskFor(index) is not { } item)
            return null;
        item.index = index;
        m_shown.Add(item);
        if (item.GetComponent<LayoutController>() is not null)
            LayoutRebuilder.ForceRebuildLayoutImmediate((RectTransform)item.transform);
        return item;
    }

    private LoopListItem? AskFor(int index)
    {
        try
        {
            return m_getItem!(this, index);
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, $"row {index} of the list '{name}'");
            return null;
        }
    }

    private LoopListItem? FindShown(int index)
    {
        foreach (var item in m_shown)
            if (item.index == index)
                return item;
        return null;
    }

    private float Put(LoopListItem item, float at, int column)
    {
        var rect = (RectTransform)item.transform;
        var size = rect.rect.size;
        LayoutUtility.Put(rect, Axis, at, Along(size));
        if (m_settings.columns == 1)
            return Along(size);
        var (across, room) = Axis == 1 ? (size.x, Content.rect.width) : (size.y, Content.rect.height);
        var start = (room - m_settings.columns * (across + m_settings.spacing) + m_settings.spacing) / 2;
        LayoutUtility.Put(rect, 1 - Axis, start + column * (across + m_settings.spacing), across);
        return Along(size);
    }

    private bool HasNewSize()
    {
        foreach (var item in m_shown)
            if (m_settings.columns == 1 && MathF.Abs(Along(((RectTransform)item.transform).rect.size) - SizeOf(item.index)) > 0.01f)
                return true;
        return false;
    }

    private float SizeOf(int line) => line < m_sizes.Count && m_sizes[line] > 0 ? m_sizes[line] : m_usualSize;

    private float StartOf(int line)
    {
        var at = m_settings.paddingStart;
        for (var i = 0; i < line; i++)
            at += SizeOf(i) + m_settings.spacing;
        return at;
    }

    /// <summary>The start of the line that lies nearest to a place.</summary>
    private float FindLineStart(float near)
    {
        var (at, line) = (m_settings.paddingStart, 0);
        for (; at + (SizeOf(line) + m_settings.spacing) / 2 < near && line < Lines; line++)
            at += SizeOf(line) + m_settings.spacing;
        return line == 0 ? 0 : at;
    }
}
