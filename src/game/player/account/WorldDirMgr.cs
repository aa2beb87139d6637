/*
 * Loads the server list over HTTP, keeps it with the account's roles, the areas and the update
 * data, and settles which server is chosen. LoadDir sets the state back and hands StartLoadDir to
 * the wait window; StartLoadDir sends the request and OnDirLoad takes the answer. ParseDirJson
 * fills the collections that the lookups read, then HandleDirLoad makes a choice if one is wanted
 * and tells the login window. After a failure the player's answer leads back to LoadDir.
 */
namespace Holm.Game;

/// <summary>
/// StartLoadDir turns away LOADING and LOADED but goes ahead from INIT and FAILED.
/// </summary>
public enum DirState
{
    INIT,
    LOADING,
    LOADED,
    FAILED,
}

/// <summary>The list of game servers, and the one that the player has chosen.</summary>
public sealed class WorldDirMgr
{
    private const uint WaitId = 1000000;

    private readonly List<WorldInfo> m_listWorld = [];
    /// <summary>
    /// By world id, with the highest level when the list names several roles on one world.
    /// </summary>
    private readonly Dictionary<int, AccoundLoginInfo> m_dicLoginInfo = [];
    /// <summary>
    /// Sorted, so that GetServerAreaList returns the areas by rising index.
    /// </summary>
    private readonly SortedDictionary<int, ServerAreaData> m_dicSvrArea = [];
    private readonly List<int> m_listGrayWorld = [];
    private AssetVerInfo m_grayVerInfo = new();
    private bool m_grayBanEnterOtherWorld;
    private DirState m_eDirState;
    /// <summary>
    /// Only HandleDirLoad clears this after choosing, so a retry after a failed load still makes
    /// the choice that the first attempt owed.
    /// </summary>
    private bool m_needRefreshSelect = true;
    private int m_selectWorldID,
        m_loginWorld;

    public IReadOnlyList<WorldInfo> worldList => m_listWorld;
    public List<int> LastVisitWorldIdList { get; } = [];

    /// <summary>There is nothing to choose: a newcomer, or someone with a single role who was here last.</summary>
    public bool CanAutoLogin { get; private set; }

    public bool IsOpenSubscribe { get; private set; } = true;
    public bool IsOpenHeadfunc { get; private set; } = true;

    /// <summary>A mini game's player need not tick the agreement himself.</summary>
    public bool IsAutoSignPrivacy { get; set; }

    /// <summary>The account is a tester's.</summary>
    public bool IsWhiteFlag { get; private set; }

    public int SelectWorldId
    {
        get => m_selectWorldID;
        set
        {
            if (m_selectWorldID == value)
                return;
            // An unlisted id, such as the -1 that ChooseWorld gives for an empty list, leaves the
            // old choice standing; the log and the window are told all the same.
            if (GetWorldInfo(value) != null)
                m_selectWorldID = value;
            DEventLogReport.EndSelectServer(AccountAuthMgr.CurrentUin);
            GameEvent.Get<ILoginUI>().OnCurrDirChanged();
        }
    }

    /// <summary>The server of the connection.</summary>
    public int LoginWorldId
    {
        get => m_loginWorld;
        set
        {
            if (m_loginWorld == value || GetWorldInfo(value) is not { } world)
                return;
            m_loginWorld = value;
            DZavLib.DealMessage(PlatformReport.WorldId, $"{value}");
            DZavLib.DealMessage(PlatformReport.WorldName, world.name);
        }
    }

    /// <summary>The chosen server is chosen again at the next login, though nobody has entered it yet.</summary>
    public void KeepChoice()
    {
        // ChooseWorld takes this id before any other and then sets it to -1, so it counts for one
        // choice.
        var save = ClientSaveData.Instance.GetSaveData<LoginSaveData>();
        save.m_switchLoginSvrId = SelectWorldId;
        save.Save();
    }

    /// <summary>Loads the list anew, with or without a new choice.</summary>
    public void LoadDir(bool refreshSelect)
    {
        m_needRefreshSelect = refreshSelect;
        // Without this, StartLoadDir would refuse to load a list that is already LOADED.
        ResetDirState();
        GameEvent.Get<ICommUI>().ShowWaitUITip(WaitId, "", StartLoadDir);
    }

    public void ResetDirState() => m_eDirState = DirState.INIT;

    public void StartLoadDir()
    {
        DZavLib.DealMessage(PlatformReport.LoadServers, "");
        DEventLogReport.StartGetServerList(AccountAuthMgr.CurrentUin);
        if (m_eDirState is DirState.LOADING or DirState.LOADED)
        {
            DLogger.Error("dir is loading or has loaded[{0}]", m_eDirState);
            return;
        }
        m_eDirState = DirState.LOADING;
        var platform = PlatformConfigMgr.Instance;
        var url = new HttpRequestUrl(platform.DirUrlPath).AddParam("channelname", platform.DirChannelName);
        if (DataCenterSys.Instance.AuthMgr.CurrAuthAccount is { } account)
            url.AddParam("uin", $"{account.uin}").AddParam("loginkey", account.loginkey);
        if (ZavPlatform.IsSDKVersion)
            url.AddParam("pid", $"{DZavLib.GetPackageID()}").AddParam("statics_name", DZavLib.GetStatisticsName());
        url.AddParam("IOS", ZavPlatform.IsIosPlatform ? "1" : "0");
        if (BaseConfigInfo.IsH5)
            url.AddParam("h5", "1");
        if (ZavPlatform.IsUseAssetBundle)
            url.AddParam("ver", BaseConfigInfo.Version)
                .AddParam("haveHotNative", DZavLib.HaveHotNative ? "1" : "0")
                .AddParam("program", BaseConfigInfo.Program);
        DHttpRequest.Request(url.UrlFullPath, OnDirLoad, 0, false);
    }

    public WorldInfo? GetWorldInfo(int worldId) => m_listWorld.Find(world => world.world_id == worldId);

    /// <summary>The version that only some worlds play; null for the others.</summary>
    public AssetVerInfo? CheckNeedGrayUpdate(int worldId) => m_listGrayWorld.Contains(worldId) ? m_grayVerInfo : null;

    public bool IsForbidEnterOtherWorld() => m_grayBanEnterOtherWorld;

    public AssetVerInfo GetCurrGrayDownVerInfo()
    {
        DLogger.Warning("start update down version: {0}", m_grayVerInfo.m_assetUrl);
        // A new object, so the stored version info stays untouched. It carries just the address,
        // and UPDATE_ASSET whatever type the list gave.
        return new AssetVerInfo { m_assetUrl = m_grayVerInfo.m_assetUrl, m_updateType = AssetUpdateType.UPDATE_ASSET };
    }

    public AccoundLoginInfo? GetAccoundSvrLoginInfo(int worldID) => m_dicLoginInfo.GetValueOrDefault(worldID);

    /// <summary>The player's role may have come to life, or grown, since the list was loaded.</summary>
    public void NoteOwnRole()
    {
        if (PlayerData.Current is { } role)
            m_dicLoginInfo[LoginWorldId] = new AccoundLoginInfo(LoginWorldId, (int)role.Level);
    }

    public List<WorldInfo> GetAllHaveRoleDataSvrInfo() =>
        InDisplayOrder(m_listWorld.Where(world => m_dicLoginInfo.ContainsKey(world.world_id)));

    public List<WorldInfo> GetAllRecommendSvrInfo() => InDisplayOrder(m_listWorld.Where(static world => world.IsNew));

    /// <summary>The newest one.</summary>
    public WorldInfo? GetLastOpenWorldInfo() => InDisplayOrder(m_listWorld).FirstOrDefault();

    public List<ServerAreaData> GetServerAreaList() => [.. m_dicSvrArea.Values];

    public ServerAreaData? GetSvrAreaData(int areaIdx) => m_dicSvrArea.GetValueOrDefault(areaIdx);

    public void OnDirLoad(CSMsgResult result, string? response)
    {
        // An empty answer leaves the list as it is, if there is one.
        if (result != CSMsgResult.NoError || string.IsNullOrEmpty(response) && m_listWorld.Count == 0)
            m_eDirState = DirState.FAILED;
        else if (!string.IsNullOrEmpty(response))
            m_eDirState = ParseDirJson(response) ? DirState.LOADED : DirState.FAILED;
        // An empty answer with a list at hand arrives here still LOADING and is treated as a
        // success: the choice is then made from the old list.
        if (m_eDirState != DirState.FAILED)
        {
            HandleDirLoad();
            return;
        }
        // Whoever closes the question can press PLAY at once.
        GameEvent.Get<ICommUI>().FinWaitUI(WaitId);
        Questions.Tell(
            G.R(TextDefine.ID_LABEL_DIR_FAILED),
            () => LoadDir(m_needRefreshSelect),
            title: G.R(TextDefine.ID_TITLE_DIR_FAILED),
            button: G.R(TextDefine.ID_BTN_DIR_FAILED)
        );
    }

    /// <summary>What the list doesn't mention stays as it was.</summary>
    public bool ParseDirJson(string text)
    {
        // Checked before anything is cleared, so an unusable answer leaves the earlier list and
        // roles whole.
        if (DJson.Deserialize(text) is not { } json || json.GetJsonDataByKey("world_list") is not { IsArrayType: true } worlds)
        {
            DLogger.Error("invalid dir json, cant find world_list");
            return false;
        }
        m_listWorld.Clear();
        // True sorts before false: running worlds come first, among them the new ones, then the
        // lower id. ChooseWorld relies on this order when it falls back to the first new world.
        m_listWorld.AddRange(
            Elements(worlds)
                .Select(static world => new WorldInfo(world))
                .OrderByDescending(static world => world.IsRunning)
                .ThenByDescending(static world => world.IsNew)
                .ThenBy(static world => world.world_id)
        );
        InitAreaData();
        ParseSwitches(json);
        ParseGrayUpdate(json);
        LastVisitWorldIdList.Clear();
        if (json.GetJsonDataByKey("last_vist_worlds") is { } visited)
        {
            for (var i = 0; i < visited.ArrayCount; i++)
                LastVisitWorldIdList.Add(ToInt(visited.GetStringDataByIndex(i)));
        }
        // Without this key the known roles stay, with what NoteOwnRole added; an empty array
        // clears them.
        if (json.GetJsonDataByKey("role_world_ids") is not { } roles)
            return true;
        m_dicLoginInfo.Clear();
        foreach (var role in Elements(roles))
        {
            var info = new AccoundLoginInfo(ToInt(role.GetStringDataByKey("world_id")), ToInt(role.GetStringDataByKey("level")));
            // Levels 12, 30 and 7 on the same world leave 30, in whatever order they come.
            if (!m_dicLoginInfo.TryGetValue(info.m_worldID, out var other) || other.m_playerLevel < info.m_playerLevel)
                m_dicLoginInfo[info.m_worldID] = info;
        }
        return true;
    }

    private void InitAreaData()
    {
        var span = Params.Int(FuncIdDef.SelectSvrGroupSpan);
        m_dicSvrArea.Clear();
        foreach (var world in m_listWorld)
        {
            // Areas count from 1. With a span of 10, worlds 1 to 10 give area 1 and world 11 gives
            // (11 - 1) / 10 + 1 = 2. A span of 0 would divide by zero, so all worlds then share
            // area 1; world 0 is put there too, as a span of 1 would give it area 0.
            var index = span == 0 || world.world_id == 0 ? 1 : (world.world_id - 1) / span + 1;
            m_dicSvrArea.TryAdd(index, new ServerAreaData(index));
            m_dicSvrArea[index].AddOneServer(world);
        }
    }

    private void ParseSwitches(DJsonData json)
    {
        // The one switch that keeps its last value when the answer leaves it out; the others fall
        // back to a fixed default.
        IsWhiteFlag = Switch("test_flag", IsWhiteFlag);
        IsOpenSubscribe = Switch("is_open_subscribe", true);
        IsOpenHeadfunc = Switch("is_open_headfunc", true);
        IsAutoSignPrivacy = Switch("auto_sign", false);

        bool Switch(string key, bool otherwise) => json.ContainsKey(key) ? json.GetIntDataByKey(key) == 1 : otherwise;
    }

    private void ParseGrayUpdate(DJsonData json)
    {
        m_listGrayWorld.Clear();
        if (json.GetJsonDataByKey("gray_world") is { } worlds)
            m_listGrayWorld.AddRange(Enumerable.Range(0, worlds.ArrayCount).Select(worlds.GetIntDataByIndex));
        var update = json.GetJsonDataByKey("gray_update");
        // The ban stands beside gray_update in the answer, not inside it, and counts only when
        // gray_update is there.
        m_grayBanEnterOtherWorld = update != null && json.GetIntDataByKey("ban_enter_other") == 1;
        m_grayVerInfo = update == null ? new AssetVerInfo() : ParseVerInfo(update);
    }

    private static AssetVerInfo ParseVerInfo(DJsonData json) =>
        new()
        {
            m_name = json.GetStringDataByKey("name"),
            m_assetUrl = json.GetStringDataByKey("asseturl"),
            m_version = json.GetStringDataByKey("version"),
            m_updateType = (AssetUpdateType)json.GetIntDataByKey("update"),
            m_err = json.GetStringDataByKey("err"),
            m_progSize = json.GetIntDataByKey("prog_size"),
            m_progUrl = json.GetStringDataByKey("prog_url"),
        };

    private void HandleDirLoad()
    {
        if (m_needRefreshSelect)
        {
            var save = ClientSaveData.Instance.GetSaveData<LoginSaveData>();
            CanAutoLogin = CheckCanAutoLogin(save);
            // Chosen before the events below, so that their listeners already find the new server.
            SelectWorldId = ChooseWorld(save);
            m_needRefreshSelect = false;
        }
        GameEvent.Get<ILoginUI>().OnLoadDirResult(CSMsgResult.NoError);
        GameEvent.Get<ILoginUI>().OnLoadDirSuccess();
        DZavLib.DealMessage(PlatformReport.ServersLoaded, "");
        DEventLogReport.EndGetServerList(AccountAuthMgr.CurrentUin);
    }

    private int ChooseWorld(LoginSaveData save)
    {
        if (save.m_switchLoginSvrId > 0 && GetWorldInfo(save.m_switchLoginSvrId) != null)
        {
            var chosen = save.m_switchLoginSvrId;
            save.m_switchLoginSvrId = -1;
            save.Save();
            return chosen;
        }
        if (GetWorldInfo(save.m_lastLoginSvrId) != null)
            return save.m_lastLoginSvrId;
        // Find gives 0 when no visited world is listed, hence the test for more than 0.
        if (LastVisitWorldIdList.Find(IsListed) is > 0 and var visited)
            return visited;
        if (m_dicLoginInfo.Values.LastOrDefault(role => role.m_playerLevel >= 1 && IsListed(role.m_worldID)) is { } played)
            return played.m_worldID;
        // With no history, the first new world is taken, or else the last in the list. An empty
        // list gives -1, which the setter of SelectWorldId doesn't take over.
        return (m_listWorld.Find(static world => world.IsNew) ?? m_listWorld.LastOrDefault())?.world_id ?? -1;
    }

    /// <summary>
    /// Counts worlds with a role, not roles. With none, this device must have no last server saved.
    /// With one, the saved server must be the first visited one that is still listed: saved 12 and
    /// visits 40, 12 pass if 40 is gone from the list, but not if it is there.
    /// </summary>
    private bool CheckCanAutoLogin(LoginSaveData save) =>
        m_dicLoginInfo.Count switch
        {
            0 => save.m_lastLoginSvrId == -1,
            1 => save.m_lastLoginSvrId != -1 && save.m_lastLoginSvrId == LastVisitWorldIdList.Find(IsListed),
            _ => false,
        };

    private bool IsListed(int worldId) => GetWorldInfo(worldId) != null;

    /// <summary>
    /// New worlds first, then the higher id: 3 (new), 9 and 5 (new) come out as 5, 3, 9.
    /// GetLastOpenWorldInfo takes the first of these.
    /// </summary>
    private static List<WorldInfo> InDisplayOrder(IEnumerable<WorldInfo> worlds) =>
        [.. worlds.OrderByDescending(static world => world.IsNew).ThenByDescending(static world => world.world_id)];

    private static IEnumerable<DJsonData> Elements(DJsonData array)
    {
        for (var i = 0; i < array.ArrayCount; i++)
            if (array.GetJsonDataByIndex(i) is { } element)
                yield return element;
    }

    /// <summary>
    /// Missing, unreadable or too large numbers become 0. A role whose level can't be read
    /// therefore fails the test for level 1 in ChooseWorld.
    /// </summary>
    private static int ToInt(string? text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
