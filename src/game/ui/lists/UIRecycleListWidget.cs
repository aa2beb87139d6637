namespace Holm.Game;

/// <summary>A row of a recycled list: it fills itself for one index after the other.</summary>
public class UILoopItemWidget : UIEventItem<UILoopItemWidget>
{
    public LoopListItem LoopItem { get; internal set; } = null!;
    public int Index { get; private set; }

    public virtual void UpdateItem(int index) => Index = index;
}

/// <summary>
/// A list of any length on a scroll view, with as many rows as fit into it. Each row's object keeps its widget for life.
/// <code>
/// m_list = CreateWidget&lt;UIRecycleListWidget&lt;MailItem&gt;&gt;(m_scrollMails.sceneObject)!;
/// m_list.Init(mails.Count, m_itemMail);         // MailItem.UpdateItem(index) fills a row
/// m_list.SetItemCount(mails.Count);             // after a change
/// </code>
/// </summary>
public class UIRecycleListWidget<T> : UIWindowWidget
    where T : UILoopItemWidget, new()
{
    private readonly ZavDictionary<int, T> m_itemCache = new();
    private Action<T, int>? m_fill;

    public LoopListView LoopRectView { get; private set; } = null!;

    /// <summary>Starts the list with rows after one template. Without settings it keeps the gaps and columns of its content's layout.</summary>
    public void Init(int count, SceneObject template, LoopListSettings? settings = null)
    {
        template.SetActive(false);
        settings ??= ReadLayout(template);
        // The view may get its size from a layout.
        if (OwnerWindow is { } window)
            LayoutRebuilder.ForceRebuildLayoutImmediate(window.transform);
        LoopRectView.Init(
            count,
            (_, index) =>
            {
                var item = CreateItem(template);
                item.UpdateItem(index);
                m_fill?.Invoke(item, index);
                return item.LoopItem;
            },
            settings
        );
    }

    /// <summary>The same for rows that the window fills: it gets each row with its index.</summary>
    public void Init(int count, SceneObject template, Action<T, int> fill, LoopListSettings? settings = null)
    {
        m_fill = fill;
        Init(count, template, settings);
    }

    /// <summary>Fills the visible rows anew, from where the list stands or from the start.</summary>
    public void SetItemCount(int count, bool resetPosition = false) => LoopRectView.SetItemCount(count, resetPosition);

    /// <summary>A row made after the template that is named like its class.</summary>
    public T CreateItem() => CreateItem(typeof(T).Name);

    public T CreateItem(string itemName) => CreateItem(LoopRectView.NewItem(itemName));

    public T CreateItem(SceneObject template) => CreateItem(LoopRectView.NewItem(template));

    /// <summary>The widget on a row's object.</summary>
    public T CreateItem(LoopListItem row)
    {
        // It still shows what it showed before.
        RowWatch.Expect(row.transform.parent!);
        if (m_itemCache.TryGetValue(row.itemId, out var known))
            return known;
        var item = CreateWidget<T>(row.sceneObject)!;
        item.LoopItem = row;
        m_itemCache.Add(row.itemId, item);
        return item;
    }

    /// <summary>All widgets made so far, those that wait for their next use included.</summary>
    public List<T> GetItemList() => m_itemCache.KeyList.ConvertAll(id => m_itemCache.Dic[id]);

    protected override void BindMemberProperty() => LoopRectView = DEngineUtil.AddBehaviour<LoopListView>(m_go);

    private LoopListSettings? ReadLayout(SceneObject template)
    {
        var scroll = LoopRectView.scrollRect;
        if (scroll.content!.GetComponent<LayoutGroup>() is not { } layout)
            return null;
        var pad = layout.padding;
        var settings = new LoopListSettings
        {
            paddingStart = scroll.vertical ? pad.top : pad.left,
            paddingEnd = scroll.vertical ? pad.bottom : pad.right,
        };
        if (layout is not GridLayoutGroup grid)
            return layout is LinearLayoutGroup line ? settings with { spacing = line.spacing } : settings;
        ((RectTransform)template.transform).sizeDelta = grid.cellSize;
        return settings with { spacing = grid.spacing.y, columns = Math.Max(grid.columns, 1) };
    }
}
