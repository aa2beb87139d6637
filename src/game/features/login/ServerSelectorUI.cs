namespace Holm.Game;

/// <summary>Lets the player choose a game server. What is to happen then may be given.</summary>
[Template("ServerSelectorUI")]
public sealed partial class ServerSelectorUI : UIWindow
{
    private SwitchTabItem? m_tabRecommendSvr,
        m_tabAllSvr;
    private List<SvrSelectItem>? m_svrItems;
    private List<SvrSelectTab>? m_svrSelectTabItems;
    private Action? m_action;
    private bool m_isAll = true;
    private int m_area;

    private static WorldDirMgr Dir => DataCenterSys.Instance.DirMgr;

    public override ModalType GetModalType() => ModalType.UndertintHaveClose;

    public void Init(Action? action) => m_action = action ?? m_action;

    protected override void RegisterEvent() => AddUIEvent(ILoginUI_Event.OnLoadDirSuccess, Refresh);

    protected override void OnCreate()
    {
        m_tabRecommendSvr = CreateTab(Texts.Login.Recommended, false);
        m_tabAllSvr = CreateTab(Texts.Login.AllServers, true);
        Refresh();
        DEventLogReport.StartSelectServer(AccountAuthMgr.CurrentUin);
        GameEvent.Get<IHeadSettingUI>().ShowGameClubButton(false);
    }

    protected override void OnDestroy() => GameEvent.Get<IHeadSettingUI>().ShowGameClubButton(true);

    private static void JustCenterOnChild(ScrollRect scrollRect, RectTransform rootRect, int targetIdx)
    {
        if (targetIdx < 0)
            return;
        LayoutRebuilder.ForceRebuildLayoutImmediate(rootRect);
        var (height, view) = (rootRect.rect.height, ((RectTransform)scrollRect.transform).rect.height);
        var offset = Math.Min(targetIdx * height / rootRect.childCount, Math.Max(0, height - view));
        rootRect.anchoredPosition = new Vector2(rootRect.anchoredPosition.x, offset);
        scrollRect.StopMovement();
    }

    private SwitchTabItem? CreateTab(TextDefine text, bool isAll)
    {
        var tab = CreateWidgetByType<SwitchTabItem>(m_tfTabNode);
        tab?.UpdateTabName(TextConfigMgr.Instance.GetText(text));
        tab?.BindClickEvent(_ =>
        {
            m_isAll = isAll;
            Refresh();
        });
        return tab;
    }

    private void Refresh()
    {
        m_tabRecommendSvr?.SetState(!m_isAll);
        m_tabAllSvr?.SetState(m_isAll);
        var areas = m_isAll ? Dir.GetServerAreaList() : [];
        ShowAreas(areas);
        if (m_isAll)
        {
            m_area = areas.Find(static area => area.m_listServer.Exists(IsSelected))?.m_areaIdx ?? 0;
            ShowArea(areas);
            JustCenterOnChild(m_scrollLeft, m_rectRootLeft, areas.FindIndex(area => area.m_areaIdx == m_area));
            return;
        }
        var worlds = Dir.GetAllHaveRoleDataSvrInfo();
        ShowWorlds(worlds.Count > 0 ? worlds : Dir.GetAllRecommendSvrInfo());
    }

    private void ShowAreas(List<ServerAreaData> areas)
    {
        var span = ParamConfigMgr.Instance.GetIntParam((int)FuncIdDef.SelectSvrGroupSpan);
        AdjustIconNum(ref m_svrSelectTabItems, areas.Count, m_rectRootLeft);
        for (var i = 0; i < areas.Count; i++)
        {
            m_svrSelectTabItems[i].UpdateUI(areas[i].m_areaIdx, i * span + 1, (i + 1) * span);
            m_svrSelectTabItems[i]
                .BindClickEvent(tab =>
                {
                    m_area = tab.AreaIdx;
                    ShowArea(areas);
                });
        }
    }

    private void ShowArea(List<ServerAreaData> areas)
    {
        foreach (var tab in m_svrSelectTabItems ?? [])
            tab.SetState(tab.AreaIdx == m_area);
        ShowWorlds([.. (areas.Find(area => area.m_areaIdx == m_area)?.m_listServer ?? []).OrderBy(static world => world.world_id)]);
    }

    private void ShowWorlds(List<WorldInfo> worlds)
    {
        AdjustIconNum(ref m_svrItems, worlds.Count, m_rectSvrList);
        for (var i = 0; i < worlds.Count; i++)
        {
            var world = worlds[i];
            m_svrItems[i].UpdateUI(world);
            m_svrItems[i].SetState(IsSelected(world));
            m_svrItems[i].BindClickEvent(_ => Choose(world));
        }
        JustCenterOnChild(m_scrollSvr, m_rectSvrList, worlds.FindIndex(IsSelected));
    }

    private static bool IsSelected(WorldInfo world) => world.world_id == Dir.SelectWorldId;

    private void Choose(WorldInfo world)
    {
        Dir.SelectWorldId = world.world_id;
        if (m_action != null)
        {
            var save = ClientSaveData.Instance.GetSaveData<LoginSaveData>();
            save.m_switchLoginSvrId = world.world_id;
            save.Save();
            m_action();
        }
        Close();
    }

    private void OnClickCloseBtn() => Close();
}

[Template("SvrSelectItem")]
public sealed partial class SvrSelectItem : UIEventItem<SvrSelectItem>
{
    public void UpdateUI(WorldInfo world)
    {
        m_textSvrName.text = world.name;
        UICommonCfg.SetSprite(m_imgSvrState, world.StateIconName);
        var role = DataCenterSys.Instance.DirMgr.GetAccoundSvrLoginInfo(world.world_id);
        m_textHeroLv.text = role == null ? "" : TextConfigMgr.Instance.GetText(Texts.Login.Level, role.m_playerLevel);
    }

    public void SetState(bool selected)
    {
        m_goSelectNode.SetActive(selected);
        m_goNoSelectNode.SetActive(!selected);
    }
}

[Template("SvrSelectTab")]
public sealed partial class SvrSelectTab : UIEventItem<SvrSelectTab>
{
    public int AreaIdx { get; private set; } = -1;

    public void UpdateUI(int area, int beginIdx, int endIdx)
    {
        AreaIdx = area;
        m_textName.text = TextConfigMgr.Instance.GetText(TextDefine.ID_LABEL_SELECT_SVR_GROUP, beginIdx, endIdx);
    }

    public void SetState(bool selected)
    {
        m_goSelectNode.SetActive(selected);
        m_goNoSelectNode.SetActive(!selected);
    }
}
