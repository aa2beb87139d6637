namespace Holm.Game;

/// <summary>
/// Tabs without pages, for a window that shows the same list in several ways.
/// <code>m_filters = TabRow.Create&lt;ChipTab&gt;(this, m_tfFilters, [all, worn], ShowFilter);</code>
/// </summary>
public static class TabRow
{
    /// <summary>Makes a tab for each caption and chooses one, or none for -1.</summary>
    public static TabRow<T> Create<T>(
        UIWindowBase owner,
        Transform parent,
        IEnumerable<string> captions,
        Action<int> onChosen,
        int first = 0
    )
        where T : SwitchTabItem, new()
    {
        var row = new TabRow<T>(owner, parent, onChosen);
        row.Fill(captions);
        row.Choose(first);
        return row;
    }
}

/// <summary>Its tabs are made after the template of their class, or after an object.</summary>
public sealed class TabRow<T>(UIWindowBase owner, Transform parent, Action<int> onChosen, SceneObject? template = null)
    where T : SwitchTabItem, new()
{
    private List<T> m_tabs = [];

    /// <summary>Every tap is only told, and the row moves by <see cref="Mark"/>: when the server has agreed, or the window.</summary>
    public bool Waits { get; init; }

    /// <summary>Counted from 0; -1 until one is chosen.</summary>
    public int Current { get; private set; } = -1;

    public IReadOnlyList<T> Tabs => m_tabs;

    public T this[int index] => m_tabs[index];

    public void Fill(IEnumerable<string> captions) => Fill([.. captions], static (tab, caption) => tab.UpdateTabName(caption));

    /// <summary>One tab for each row. It may be filled again, and keeps its choice.</summary>
    public void Fill<TRow>(IReadOnlyList<TRow> rows, Action<T, TRow> fill)
    {
        owner.Fill(ref m_tabs!, rows, parent, fill, template);
        foreach (var (index, tab) in m_tabs.Index())
            tab.BindClickEvent(_ => (Waits ? onChosen : Choose)(index));
    }

    /// <summary>Which tabs are there, and on which something waits.</summary>
    public void Refresh(Func<int, bool> isRed, Func<int, bool>? isShown = null)
    {
        foreach (var (i, tab) in m_tabs.Index())
        {
            if (isShown != null)
                tab.Show(isShown(i));
            tab.SetRedNote(() => isRed(i));
        }
    }

    public void Choose(int index)
    {
        if (index == Current)
            return;
        Mark(index);
        onChosen(index);
    }

    /// <summary>Shows a tab as the chosen one, and tells nobody.</summary>
    public void Mark(int index)
    {
        Current = index;
        for (var i = 0; i < m_tabs.Count; i++)
            m_tabs[i].SetState(i == index);
    }
}
