namespace Holm.Game;

/// <summary>
/// Tabs without pages, for a window that shows the same list in several ways.
/// <code>m_filters = TabRow.Create&lt;ChipTab&gt;(this, m_tfFilters, [all, worn], ShowFilter);</code>
/// </summary>
public sealed class TabRow
{
    private readonly List<SwitchTabItem> m_tabs = [];
    private readonly Action<int> m_onChosen;

    private TabRow(Action<int> onChosen) => m_onChosen = onChosen;

    /// <summary>Counted from 0; -1 until one is chosen.</summary>
    public int Current { get; private set; } = -1;

    public SwitchTabItem this[int index] => m_tabs[index];

    /// <summary>Makes a tab for each caption and chooses one, or none for -1.</summary>
    public static TabRow Create<T>(UIWindowBase owner, Transform parent, IEnumerable<string> captions, Action<int> onChosen, int first = 0)
        where T : SwitchTabItem, new()
    {
        var row = new TabRow(onChosen);
        foreach (var (index, caption) in captions.Index())
        {
            var tab = owner.CreateWidgetByType<T>(parent)!;
            tab.UpdateTabName(caption);
            tab.BindClickEvent(_ => row.Choose(index));
            row.m_tabs.Add(tab);
        }
        row.Choose(first);
        return row;
    }

    public void Choose(int index)
    {
        if (index == Current)
            return;
        Current = index;
        for (var i = 0; i < m_tabs.Count; i++)
            m_tabs[i].SetState(i == index);
        m_onChosen(index);
    }
}
