/*
 * Shows the codex's monsters in three grids behind tabs, one grid at a time. OnCreate builds grids
 * and tabs; choosing a tab runs OnClickTab, which hides the old grid, fills the new one on its
 * first visit, refreshes it and scrolls to a waiting reward. The grids share the page's progress
 * bar, so a codex update refreshes just the shown grid. Inside a grid the sorted configs are cut
 * into rows, and OnCreateItem fills a row from its index.
 */
namespace Holm.Game;

/// <summary>The monsters of the codex: ordinary ones, elites and bosses, each in a grid of their own.</summary>
[Template("TuJianMonsterPage")]
public sealed partial class TuJianMonsterPage : TuJianPageBase
{
    /// <summary>
    /// Entry i belongs to tab i and to m_grids[i], so a kind added or moved here needs the same
    /// change in OnCreate.
    /// </summary>
    private static readonly (TuJianMonsterType Type, TextDefine Name)[] s_kinds =
    [
        (TuJianMonsterType.Monster, Texts.Codex.Common),
        (TuJianMonsterType.Elite, Texts.Codex.Elites),
        (TuJianMonsterType.Boss, Texts.Codex.Bosses),
    ];

    private TuJianRellPage[] m_grids = [];
    private TuJianRellPage? m_shownGrid;
    private TabRow<ChipTab> m_tabs = null!;

    /// <summary>
    /// Needs the tabs from OnCreate. An index out of range is clamped: 5 opens the bosses.
    /// </summary>
    public override void Init(int index) => m_tabs.Choose(Math.Clamp(index, 0, s_kinds.Length - 1));

    protected override void RegisterEvent() => AddUIEvent(ITuJianUI_Event.UpdateNotifyTuJianData, () => m_shownGrid?.RefreshData());

    protected override void OnCreate()
    {
        m_grids = Array.ConvertAll([m_itemMonsters, m_itemElites, m_itemBosses], node => CreateWidget<TuJianRellPage>(node, false)!);
        m_tabs = TabRow.Create<ChipTab>(this, m_tfKinds, s_kinds.Select(static kind => G.R(kind.Name)), OnClickTab);
        m_tabs.Refresh(static i => TuJianDataMgr.Instance.ChenkMonsterRedPoint((int)s_kinds[i].Type));
    }

    private void OnClickTab(int index)
    {
        m_shownGrid?.Show(false);
        m_shownGrid = m_grids[index];
        m_shownGrid.Show(true);
        // Init comes first, because RefreshData uses the bar and the list that it sets; the row
        // count must be set before GoToReward scrolls.
        if (!m_shownGrid.IsInit)
            m_shownGrid.Init(s_kinds[index].Type, m_progress);
        m_shownGrid.RefreshData();
        m_shownGrid.GoToReward();
    }
}

/// <summary>The grid of one kind of monsters.</summary>
[Template("TuJianRellPage")]
public sealed partial class TuJianRellPage : UIEventItem<TuJianRellPage>
{
    private UIRecycleListWidget<TuJianItemGroup> m_list = null!;
    private List<MonsterTuJianConfig> m_allCfgs = [];
    private TuJianMonsterType m_type;
    private ProgressBar m_bar = null!;

    public bool IsInit => m_bar != null;

    /// <summary>
    /// Has to equal the number of cells in the row template: OnCreateItem steps by it from row to
    /// row, so a difference would repeat or skip monsters.
    /// </summary>
    private int InRow => m_type == TuJianMonsterType.Boss ? 2 : 3;

    public void Init(TuJianMonsterType type, ProgressBar bar)
    {
        m_type = type;
        m_bar = bar;
        m_allCfgs = [.. (TuJianConfigMgr.Instance.GetMonsterCfgs((int)type) ?? []).OrderBy(static row => (row.Sort, row.ID))];
        m_list = CreateWidget<UIRecycleListWidget<TuJianItemGroup>>(m_scrollList.sceneObject)!;
        m_list.Init(0, m_itemRow, OnCreateItem);
    }

    /// <summary>The progress, and the rows that are in view.</summary>
    public void RefreshData()
    {
        m_bar.SetCollected(TuJianDataMgr.Instance.GetOpenTuJianCount((int)TuJianType.TUJIAN_TYPE_MONSTER, (int)m_type), m_allCfgs.Count);
        RefreshLoopScrollWidget();
    }

    /// <summary>Brings the first monster into view whose reward waits.</summary>
    public void GoToReward()
    {
        // With three in a row, index 7 lies in row 2. When no reward waits this is -1, and the
        // list stays where it is.
        var first = m_allCfgs.FindIndex(static row => TuJianDataMgr.Instance.HasReward(row.ID, TuJianType.TUJIAN_TYPE_MONSTER));
        if (first >= 0)
            m_list.LoopRectView.MoveToIndex(first / InRow);
    }

    /// <summary>
    /// Rounds up, so a part-filled row counts: 7 monsters by 3 give 3 rows, and no monsters give 0.
    /// </summary>
    public void RefreshLoopScrollWidget() => m_list.SetItemCount((m_allCfgs.Count + InRow - 1) / InRow);

    private static void OnClickItem(TuJianMonsterItem cell)
    {
        if (cell.IsCanUnlock)
            CodexLook.Claim(cell.Cfg!.ID, TuJianType.TUJIAN_TYPE_MONSTER);
        else
            GameEvent.Get<ITuJianUI>().ShowMonsterTuJianTipsUI(cell.Cfg!.ID, cell.IsBlackMask);
    }

    private void OnCreateItem(TuJianItemGroup group, int row)
    {
        foreach (var (slot, cell) in group.Cells.Index())
        {
            // Null past the end: with 7 monsters by 3, row 2 shows index 6 and hides its other two
            // cells.
            var monster = m_allCfgs.ElementAtOrDefault(row * InRow + slot);
            cell.Show(monster != null);
            if (monster == null)
                continue;
            cell.SetCfg(monster, true);
            cell.RefreshData();
            cell.IsClickSound = false;
            cell.BindClickEvent(OnClickItem);
        }
    }
}

/// <summary>A row of the grid, with a cell on each child of its template.</summary>
public sealed class TuJianItemGroup : UILoopItemWidget
{
    public List<TuJianMonsterReelItem> Cells { get; } = [];

    protected override void BindMemberProperty()
    {
        foreach (var child in transform)
            Cells.Add(CreateWidget<TuJianMonsterReelItem>(child.sceneObject)!);
    }
}
