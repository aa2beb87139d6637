using System.Diagnostics;

namespace Holm.Game;

/// <summary>
/// Hands each of the engine's callbacks to every logic system, in order. A system that throws is logged, misses that one call,
/// and holds up nobody.
/// </summary>
public sealed class GameApp : Singleton<GameApp>
{
    private readonly List<ILogicSys> m_listLogicMgr = [];
    private readonly List<long> m_spentTicks = [];
    private int m_frames;

    public void Init()
    {
        DLogger.UpdateLogLevel();
        DResources.InitCacheConfig();
        DResources.SetGoPoolEnable(true);
        DResources.SetPoolFullLog(false);
        AddLogicSys(Registry.Systems);
        if (GameRuntime.IsSkillEditor)
            AddLogicSys(Registry.SkillEditorSystems);
    }

    /// <summary>Creates and adds one system after the other. One that throws on the way is logged and stays out.</summary>
    public void AddLogicSys(IEnumerable<Func<ILogicSys>> systems)
    {
        foreach (var create in systems)
        {
            try
            {
                AddLogicSys(create());
            }
            catch (Exception e)
            {
                EngineLog.Exception(e, "adding a logic system");
            }
        }
    }

    /// <summary>Initialises a system and lets it take part in the frame from the next callback on.</summary>
    public bool AddLogicSys(ILogicSys logicSys)
    {
        var name = logicSys.GetType().Name;
        if (m_listLogicMgr.Contains(logicSys))
        {
            DLogger.Fatal("Repeat add logic system: {0}", name);
            return false;
        }
        if (!logicSys.OnInit())
        {
            DLogger.EditorFatal("{0} Init failed", name);
            return false;
        }
        m_listLogicMgr.Add(logicSys);
        m_spentTicks.Add(0);
        return true;
    }

    public void Start() => Run(nameof(Start), static system => system.OnStart());

    public void Update()
    {
        m_frames++;
        Run(nameof(Update), static system => system.OnUpdate());
    }

    public void LateUpdate() => Run(nameof(LateUpdate), static system => system.OnLateUpdate());

    public void FixedUpdate() => Run(nameof(FixedUpdate), static system => system.OnFixedUpdate());

    public void RoleLogout() => Run(nameof(RoleLogout), static system => system.OnRoleLogout());

    public void Destroy() => Run(nameof(Destroy), static system => system.OnDestroy());

    public void OnApplicationPause(bool pause) =>
        Run(
            nameof(OnApplicationPause),
            pause ? static system => system.OnApplicationPause(true) : static system => system.OnApplicationPause(false)
        );

    /// <summary>The systems in order, with the microseconds that each took per frame since this was last asked.</summary>
    public IEnumerable<(string name, double microseconds)> TakeFrameTimes()
    {
        var perFrame = 1e6 / Stopwatch.Frequency / Math.Max(m_frames, 1);
        m_frames = 0;
        for (var i = 0; i < m_listLogicMgr.Count; i++)
        {
            yield return (m_listLogicMgr[i].GetType().Name, m_spentTicks[i] * perFrame);
            m_spentTicks[i] = 0;
        }
    }

    // A system that joins while this runs waits for the next callback.
    private void Run(string callback, Action<ILogicSys> call)
    {
        var count = m_listLogicMgr.Count;
        var began = Stopwatch.GetTimestamp();
        for (var i = 0; i < count; i++)
        {
            try
            {
                call(m_listLogicMgr[i]);
            }
            catch (Exception e)
            {
                EngineLog.Exception(e, $"{m_listLogicMgr[i].GetType().Name}.{callback}");
            }
            var ended = Stopwatch.GetTimestamp();
            m_spentTicks[i] += ended - began;
            began = ended;
        }
    }
}
