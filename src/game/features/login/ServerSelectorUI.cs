/*
 * Shows the worlds under two tabs, both drawn into one reused list of rows. OnCreate builds the
 * two tab rows, then calls Refresh, which runs again on a tab click and on OnLoadDirSuccess.
 * Refresh picks the worlds, by area or for the player, and hands them to ShowWorlds. The selection
 * lives in Dir.SelectWorldId, not in the window: rows and areas are marked from it, and Choose
 * writes it before running the action given to Init.
 */
namespace Holm.Game;

/// <summary>Lets the player choose a game server. What is to happen then may be given.</summary>
[Template("ServerSelectorUI")]
public sealed partial class ServerSelectorUI : UIWindow
{
    // The left edge of the list of worlds, with and without the areas beside it.
    private const float BesideAreas = 170,
        Margin = 14;

    /// <summary>
    /// The place of this tab in the row that OnCreate fills: 0 is Recommended, 1 is AllServers.
    /// Reordering those labels means changing this too.
    /// </summary>
    private const int AllTab = 1;

    private TabRow<SwitchTabItem> m_tabs = null!;
    private List<SvrSelectItem>? m_svrItems;
    private TabRow<SvrSelectTab> m_svrSelectTabItems = null!;
    private Action? m_action;
    private int m_selectSwitch = AllTab;

    private static WorldDirMgr Dir => DataCenterSys.Instance.DirMgr;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    /// <summary>
    /// A null keeps the action from an earlier call. Without any action, Choose only changes the
    /// selection and closes.
    /// </summary>
    public void Init(Action? action) => m_action = action ?? m_action;

    protected override void RegisterEvent() => AddUIEvent(ILoginUI_Event.OnLoadDirSuccess, Refresh);

    protected override void OnCreate()
    {
        m_svrSelectTabItems = new(this, m_rectRootLeft, ShowArea) { Waits = true };
        m_tabs = new(this, m_tfTabNode, OnClickTab) { Waits = true };
        m_tabs.Fill([G.R(Texts.Login.Recommended), G.R(Texts.Login.AllServers)]);
        Dir.NoteOwnRole();
        Refresh();
        DEventLogReport.StartSelectServer(AccountAuthMgr.CurrentUin);
        GameEvent.Get<IHeadSettingUI>().ShowGameClubButton(false);
    }

    protected override void OnDestroy() => GameEvent.Get<IHeadSettingUI>().ShowGameClubButton(true);

    /// <summary>The list of a big game, until the next one is loaded. Its old worlds take no newcomers.</summary>
    [DeveloperScene]
    private static void ManyWorldsGallery()
    {
        const int Count = 300,
            Old = 290,
            Chosen = 279;
        var worlds = Enumerable
            .Range(1, Count)
            .Select(static id => new
            {
                world_id = id,
                world_name = $"Holm {id}",
                state = StateOf(id),
                uin_open_time = id > Old ? 0 : 1,
                enter_svr_notice = G.R(TextDefine.ID_LABEL_LOGIN_OLD_SVR_CONFIRM_TITLE),
            });
        Dir.ParseDirJson(System.Text.Json.JsonSerializer.Serialize(new { world_list = worlds }));
        Dir.SelectWorldId = Chosen;
        UISys.Mgr.ShowWindowAsync<ServerSelectorUI>();

        // The order of the tests matters: 294 is new although 7 divides it, and 21 gets an empty
        // state although 3 divides it. The chosen 279 comes out hot.
        static string StateOf(int id)
        {
            if (id > Old)
                return "open|run|new";
            if (id % 7 == 0)
                return "";
            return id % 3 == 0 ? "open|run|hot" : "open|run";
        }
    }

    /// <summary>
    /// Scrolls to the target's share of the content height, but not past the last full view. With
    /// height 1000, view 400 and 10 rows, row 3 gives 300, and row 8 gives 800, cut to 600. A
    /// target of 0 or -1 gives 0, which also keeps an empty list from dividing by zero.
    /// </summary>
    private static void JustCenterOnChild(ScrollRect scrollRect, RectTransform rootRect, int targetIdx, int count)
    {
        // The rows have only just been filled, so without this the height could still be that of
        // the former list.
        LayoutRebuilder.ForceRebuildLayoutImmediate(rootRect);
        var (height, view) = (rootRect.rect.height, ((RectTransform)scrollRect.transform).rect.height);
        var offset = Math.Min(targetIdx <= 0 ? 0 : targetIdx * height / count, Math.Max(0, height - view));
        rootRect.anchoredPosition = new Vector2(rootRect.anchoredPosition.x, offset);
        scrollRect.StopMovement();
    }

    private void OnClickTab(int index)
    {
        m_selectSwitch = index;
        Refresh();
    }

    private void Refresh()
    {
        m_tabs.Mark(m_selectSwitch);
        var isAll = m_selectSwitch == AllTab;
        var areas = isAll ? Dir.GetServerAreaList() : [];
        ShowAreas(areas);
        m_scrollLeft.sceneObject.SetActive(isAll);
        var list = (RectTransform)m_scrollSvr.transform;
        list.offsetMin = new Vector2(isAll ? BesideAreas : Margin, list.offsetMin.y);
        if (isAll)
        {
            // If no area holds the selected world, the area numbered 0 is looked for. If that is
            // missing too, index is -1 and ShowArea lists nothing.
            var area = areas.Find(static area => area.IsWorldInArea(Dir.SelectWorldId))?.m_areaIdx ?? 0;
            var index = areas.FindIndex(other => other.m_areaIdx == area);
            ShowArea(index);
            JustCenterOnChild(m_scrollLeft, m_rectRootLeft, index, areas.Count);
            return;
        }
        var worlds = Dir.GetAllHaveRoleDataSvrInfo();
        ShowWorlds(worlds.Count > 0 ? worlds : Dir.GetAllRecommendSvrInfo());
    }

    private void ShowAreas(List<ServerAreaData> areas)
    {
        // Labels follow the place in the list, not m_areaIdx: with a span of 10, the third area
        // reads 21 to 30.
        var span = Params.Int(FuncIdDef.SelectSvrGroupSpan);
        m_svrSelectTabItems.Fill(
            [.. areas.Index()],
            (tab, area) => tab.UpdateUI(area.Item.m_areaIdx, area.Index * span + 1, (area.Index + 1) * span)
        );
    }

    private void ShowArea(int index)
    {
        m_svrSelectTabItems.Mark(index);
        var area = index < 0 ? null : Dir.GetSvrAreaData(m_svrSelectTabItems[index].AreaIdx);
        ShowWorlds([.. (area?.m_listServer ?? []).OrderBy(static world => world.world_id)]);
    }

    private void ShowWorlds(List<WorldInfo> worlds)
    {
        // Rows are reused, so look, mark and click handler must be set anew for each. The handler
        // captures the world of its own round.
        AdjustIconNum(ref m_svrItems, worlds.Count, m_rectSvrList);
        for (var i = 0; i < worlds.Count; i++)
        {
            var world = worlds[i];
            m_svrItems[i].UpdateUI(world);
            m_svrItems[i].SetState(IsSelected(world));
            m_svrItems[i].BindClickEvent(_ => Choose(world));
        }
        JustCenterOnChild(m_scrollSvr, m_rectSvrList, worlds.FindIndex(IsSelected), worlds.Count);
    }

    private static bool IsSelected(WorldInfo world) => world.world_id == Dir.SelectWorldId;

    private void Choose(WorldInfo world)
    {
        Dir.SelectWorldId = world.world_id;
        if (m_action != null)
        {
            Dir.KeepChoice();
            m_action();
        }
        Close();
    }

    private void OnClickCloseBtn() => Close();
}
