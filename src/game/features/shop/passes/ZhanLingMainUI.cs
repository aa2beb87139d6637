/*
 * Runs the window that holds the pass pages, with one tab for an open score pass and one per stage
 * for an open staged pass. OnCreate asks TiLiZhanLingDataMgr for the sorted passes, AddTabs picks
 * the page class, and AddTab registers page, tab and icon with SwitchPageMgr while m_types
 * remembers pass and stage. When the tab changes, OnSwitch scrolls the tab bar and announces the
 * stage by event.
 */
using static Holm.Proto.ActivityType;

namespace Holm.Game;

/// <summary>The tabs of the passes; those with stages count on from their number.</summary>
public enum ZhanLingPageType
{
    NONE = 0,
    PHYSICAL_ORDER = 1,
    DEVELOP_ORDER = 2,
    GEM_ORDER = 3,
    /// <summary>
    /// The stage at index i takes LEVEL_ORDER + i, so ten stages fit in 10 to 19 before the numbers
    /// meet those of the chapters.
    /// </summary>
    LEVEL_ORDER = 10,
    CHAPTER_ORDER = 20,
}

/// <summary>Every pass that is open, and every stage of one, as a tab.</summary>
[Template("ZhanLingMainUI")]
public sealed partial class ZhanLingMainUI : UIWindow
{
    /// <summary>
    /// Marks the tabs of score passes in m_types; OnSwitch and ShowRedPoints rely on no real stage
    /// having this number.
    /// </summary>
    private const uint NoStage = 0;

    // Half a tab shows at the edge, so that one sees that there are more.
    private static readonly Vector2 s_tabSize = new(136, 128);

    /// <summary>
    /// Keyed by tab number and kept in the order of adding, so position and key differ: GetAt(0) is
    /// the first tab, while [newTab] looks up a key.
    /// </summary>
    private readonly OrderedDictionary<int, (ActivityType Pass, uint Stage)> m_types = [];
    private SwitchPageMgr m_switchPageMgr = null!;

    public override bool IsFullScreen => true;

    private static TiLiZhanLingDataMgr Passes => TiLiZhanLingDataMgr.Instance;

    protected override void OnCreate()
    {
        this.OpenWithCurrencies(m_rectCurrencyParent);
        m_switchPageMgr = new SwitchPageMgr(m_tfTabs, m_tfPages, this);
        // Added before the first SwichPage, so that the choice of the opening page runs OnSwitch
        // as well.
        m_switchPageMgr.AddSwitchAction(OnSwitch);
        foreach (var pass in Passes.GetTabSortList().Select(tab => tab.m_activeType).Distinct().Where(TiLiZhanLingDataMgr.IsOpen))
            AddTabs(pass);
        if (m_types.Count > 0)
            m_switchPageMgr.SwichPage(m_types.GetAt(0).Key);
        ShowRedPoints();
    }

    private void AddTabs(ActivityType pass)
    {
        switch (pass)
        {
            case ACTIVITY_TYPE_TILI_ZHAN_LING:
                AddTab<TiLiZhanLingUI>(ZhanLingPageType.PHYSICAL_ORDER, pass);
                break;
            case ACTIVITY_TYPE_WEAPON_RESEARCH_ZHAN_LING:
                AddTab<ZhanLingDevelopUI>(ZhanLingPageType.DEVELOP_ORDER, pass);
                break;
            case ACTIVITY_TYPE_GEM_ZHAN_LING:
                AddTab<ZhanLingGemUI>(ZhanLingPageType.GEM_ORDER, pass);
                break;
            case ACTIVITY_TYPE_LEVEL_ZHAN_LING:
                foreach (var (i, stage) in Passes.GetTargetTabLevelList().Index())
                    AddTab<ZhanLingLevelUI>(ZhanLingPageType.LEVEL_ORDER + i, pass, stage);
                break;
            case ACTIVITY_TYPE_CHAPTER_ZHAN_LING:
                foreach (var (i, stage) in Passes.GetTargetTabChapterList().Index())
                    AddTab<ZhanLingChapterUI>(ZhanLingPageType.CHAPTER_ORDER + i, pass, stage);
                break;
        }
    }

    private void AddTab<T>(ZhanLingPageType tab, ActivityType pass, TargetZhanLingData? stage = null)
        where T : ChildPageBase, new()
    {
        var function = FuncOpenCfgMgr.Instance.GetFuncOpenCfg((uint)TiLiZhanLingDataMgr.FunctionOf(pass))!;
        m_types[(int)tab] = (pass, stage?.Stage ?? NoStage);
        // A stage goes by its own name; a score pass has none and takes that of its function.
        m_switchPageMgr.BindChildPage<T>((int)tab, stage?.GetBaseData()?.Name ?? function.FuncNameID);
        m_switchPageMgr.CreateSingleTab<BarTab>((int)tab, null, false);
        m_switchPageMgr.GetTabById((int)tab)!.transform.sizeDelta = s_tabSize;
        m_switchPageMgr.SetTabIcon((int)tab, function.FuncIcon, function.FuncIcon);
    }

    private void OnSwitch(int oldTab, int newTab)
    {
        // The first tab gives 0 and the last 1; the third of five gives 2 / 4 = 0.5. A single tab
        // is left out, as it would divide by 0.
        if (oldTab != newTab && m_types.Count > 1)
            m_tfTabs.GetComponentInParent<ScrollRect>()!.horizontalNormalizedPosition = m_types.IndexOf(newTab) / (m_types.Count - 1f);
        if (m_types[newTab] is (var pass, var stage and not NoStage))
            GameEvent.Get<IWelfareUI>().ChangeTargetZhanLingStage((int)pass, stage);
    }

    private void ShowRedPoints()
    {
        // Each condition keeps the pass and stage of its own tab and asks the store anew whenever
        // it is called.
        foreach (var (tab, (pass, stage)) in m_types)
            m_switchPageMgr.SetTabRedNode(
                tab,
                () => stage == NoStage ? Passes.CheckIsHaveRed(pass) : Passes.CheckIsHaveTargetRed(pass, stage)
            );
    }

    private void OnClickCloseBtn() => Close();
}
