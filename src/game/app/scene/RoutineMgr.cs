using System.Collections;

namespace Holm.Game;

/// <summary>Hosts routines, and does nothing else.</summary>
public sealed class RoutineBehaviour : Behaviour;

/// <summary>The handle of one started routine.</summary>
public sealed class GameRoutine(string name, Routine routine)
{
    public readonly string m_name = name;
    internal Routine? m_cort = routine;
}

/// <summary>Starts routines by name, on an object with which they end, or on one that lives as long as the program.</summary>
public sealed class RoutineMgr : Singleton<RoutineMgr>
{
    private RoutineBehaviour? m_behaviour;

    public GameRoutine? StartRoutine(string name, IEnumerator routine, SceneObject? bindGo)
    {
        if (bindGo != null)
            return StartRoutine(GetDefaultBehaviour(bindGo), name, routine);
        DLogger.EditorFatal("StartRoutine {0} failed, the bind object is missing", name);
        return null;
    }

    public GameRoutine StartRoutine(Behaviour host, string name, IEnumerator routine) => new(name, host.StartRoutine(routine));

    public GameRoutine StartGlobalRoutine(string name, IEnumerator routine) => StartRoutine(GetDefaultBehaviour(null), name, routine);

    public void StopRoutine(GameRoutine? cort)
    {
        if (cort == null)
            return;
        cort.m_cort?.Stop();
        cort.m_cort = null;
    }

    public RoutineBehaviour GetDefaultBehaviour(SceneObject? bindGo)
    {
        if (bindGo != null)
            return DEngineUtil.AddBehaviour<RoutineBehaviour>(bindGo);
        if (m_behaviour != null)
            return m_behaviour;
        var host = new SceneObject(nameof(RoutineMgr));
        host.SurviveSceneChange();
        return m_behaviour = host.AddComponent<RoutineBehaviour>();
    }
}
