/*
 * Builds one tab for each row of a static table and turns a press into the chapter type of that
 * row. The index is the only link between tab and type, so Clicked, SetState and the layout depend
 * on the table's order.
 */
namespace Holm.Game;

/// <summary>The switch between normal and hard chapters.</summary>
[Template("ChapterTypeTabs")]
public sealed partial class ChapterTypeTabs : UIWindowWidget
{
    private static readonly (ChapterType Type, string Name, string Ground)[] s_types =
    [
        (ChapterType.CHAPTER_TYPE_NORMAL, "m_btnNormal", "btn-secondary"),
        (ChapterType.CHAPTER_TYPE_DIFFICULTY, "m_btnHard", "btn-danger"),
    ];

    private TabRow<SwitchTabItem> m_tabs = null!;

    public Action<ChapterType>? Clicked { get; set; }

    /// <summary>
    /// Needs OnCreate to have run, as m_tabs is null before. A type missing from the table passes
    /// -1 to Mark.
    /// </summary>
    public void SetState(ChapterType selected) => m_tabs.Mark(Array.FindIndex(s_types, each => each.Type == selected));

    protected override void OnCreate()
    {
        m_tabs = new(this, m_transform, index => Clicked?.Invoke(s_types[index].Type), m_itemTab) { Waits = true };
        m_tabs.Fill(s_types.Select(static each => UICommonCfg.GetChapterTypeDesStr(each.Type)));
        foreach (var (index, tab) in m_tabs.Tabs.Index())
        {
            tab.sceneObject.name = s_types[index].Name;
            tab.SetTabBg(s_types[index].Ground, null);
            // Anchors split the parent's width evenly: of two tabs, index 0 spans 0 to 0.5 and
            // index 1 spans 0.5 to 1.
            tab.transform.anchorMin = new Vector2((float)index / s_types.Length, 0);
            tab.transform.anchorMax = new Vector2((index + 1f) / s_types.Length, 1);
        }
    }
}
