namespace Holm.Game;

[Flags]
public enum WorldState
{
    None = 0,
    Open = 2,
    Run = 4,
    New = 8,
    Hot = 16,
}

/// <summary>A game server that one can choose.</summary>
public sealed class WorldInfo
{
    private static readonly Dictionary<string, WorldState> s_states = new()
    {
        ["open"] = WorldState.Open,
        ["run"] = WorldState.Run,
        ["new"] = WorldState.New,
        ["hot"] = WorldState.Hot,
    };

    public WorldInfo(DJsonData json)
    {
        world_id = json.GetIntDataByKey("world_id");
        name = json.GetStringDataByKey("world_name") ?? "";
        IsWebGLPingShen = json.GetIntDataByKey("ispingshen") == 1 && DPlatform.IsWebGLPlatform();
        state = ParseState(json.GetStringDataByKey("state"));
        (host, port) = (json.GetStringDataByKey("conn_ip") ?? "", json.GetIntDataByKey("conn_port"));
        enter_svr_notice = json.GetStringDataByKey("enter_svr_notice") ?? "";
        uin_open_time = (uint)json.GetInt64DataByKey("uin_open_time");
    }

    public int world_id { get; }
    public string name { get; }
    public WorldState state { get; }
    public string host { get; }
    public int port { get; }

    /// <summary>Shown to newcomers once the server is no longer meant for them: from this time on, in UTC seconds; 0 for never.</summary>
    public string enter_svr_notice { get; }
    public uint uin_open_time { get; }

    /// <summary>The browser build is being reviewed on this world.</summary>
    public bool IsWebGLPingShen { get; }

    public bool IsNotCanShowShop => IsWebGLPingShen && MiniGameLib.IsIosPlatform();
    public bool IsRunning => state.HasFlag(WorldState.Run);
    public bool IsNew => state.HasFlag(WorldState.New);
    public string StateIconName =>
        (state & (WorldState.Open | WorldState.Run)) == 0 ? "icon_fuquqi_weihu"
        : state.HasFlag(WorldState.Hot) ? "icon_fuquqi_huobao"
        : "icon_fuquqi_new";

    /// <summary>False with the reason when nobody gets in.</summary>
    public bool CanEnter(out string tipsText)
    {
        var problem =
            !state.HasFlag(WorldState.Open) ? TextDefine.ID_TIPS_SVR_STATE_NOT_OPEN
            : !IsRunning ? TextDefine.ID_TIPS_SVR_STATE_MAINTENANCE
            : 0;
        tipsText = problem == 0 ? "" : TextConfigMgr.Instance.GetText(problem);
        return problem == 0;
    }

    private static WorldState ParseState(string? text) =>
        (text ?? "").Split('|').Aggregate(WorldState.None, static (state, part) => state | s_states.GetValueOrDefault(part));
}

/// <summary>The account's role on a server.</summary>
public sealed record AccoundLoginInfo(int m_worldID, int m_playerLevel);

/// <summary>Servers that are listed together.</summary>
public sealed record ServerAreaData(int m_areaIdx)
{
    public List<WorldInfo> m_listServer { get; } = [];

    public void AddOneServer(WorldInfo world) => m_listServer.Add(world);

    public bool IsWorldInArea(int worldId) => m_listServer.Exists(world => world.world_id == worldId);
}
