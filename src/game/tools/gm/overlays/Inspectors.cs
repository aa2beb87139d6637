/*
 * Keeps named lines of text, grouped by component, and a bullet's collision settings on scene
 * objects where a debugger can read them. ActorDebugerBehaviour is filled line by line, and a
 * missing group or line is created on the way. EntityDebugerBehaviour takes over the whole content
 * of an EntityDebuger at each UpdateData. Both look their groups up by name through FindOrAdd.
 */
namespace Holm.Game;

using Holm.Battle;

public sealed class ActorCmptDebugKeyInfo(string name)
{
    public string m_name => name;
    public string val = "";
}

public sealed class ActorCmptDebugInfo(string name)
{
    public string m_name => name;
    public List<ActorCmptDebugKeyInfo> m_info { get; } = [];
}

/// <summary>Lines about an actor's components, for a debugger to look at.</summary>
public sealed class ActorDebugerBehaviour : Behaviour
{
    public List<ActorCmptDebugInfo> m_cmptInfo { get; } = [];
    public Action? m_onGizmos { get; set; }
    public Action? m_onGizmosSelect { get; set; }

    public ActorCmptDebugInfo AddDebugCmpt(string cmptName) => m_cmptInfo.FindOrAdd(info => info.m_name == cmptName, () => new(cmptName));

    public void RmvDebugCmpt(string cmptName) => m_cmptInfo.RemoveAll(info => info.m_name == cmptName);

    /// <summary>
    /// A known key gets its new value in place and keeps its position; a new one goes to the end of
    /// its group.
    /// </summary>
    public void SetDebugInfo(string cmptName, string key, string val) =>
        AddDebugCmpt(cmptName).m_info.FindOrAdd(line => line.m_name == key, () => new(key)).val = val;
}

/// <summary>
/// Its values are fixed once it is made, so UpdateData builds new lines instead of writing to old
/// ones.
/// </summary>
public sealed record VisualEntityCmptDebugKeyInfo(string m_name, string m_val);

public sealed class VisualEntityCmptDebugInfo(string name)
{
    public string m_name => name;
    public List<VisualEntityCmptDebugKeyInfo> m_info { get; } = [];
}

/// <summary>Mirrors what the simulation lists of an entity.</summary>
public sealed class EntityDebugerBehaviour : Behaviour
{
    public List<VisualEntityCmptDebugInfo> m_cmptInfo { get; } = [];

    public VisualEntityCmptDebugInfo AddDebugCmpt(string cmptName) =>
        m_cmptInfo.FindOrAdd(info => info.m_name == cmptName, () => new(cmptName));

    public void UpdateData(EntityDebuger debugger)
    {
        foreach (var listed in debugger.m_cmptInfo)
        {
            var lines = AddDebugCmpt(listed.m_name).m_info;
            // The group itself stays in the list and only its lines are replaced. Should two
            // listed components share a name, the later one's lines win.
            lines.Clear();
            lines.AddRange(listed.m_info.Select(line => new VisualEntityCmptDebugKeyInfo(line.m_name, line.val)));
        }
        // Groups that the debugger no longer lists are dropped; without this they would keep
        // showing their last lines.
        m_cmptInfo.RemoveAll(info => debugger.FindDebugCmpt(info.m_name) == null);
    }
}

/// <summary>What a bullet collides with.</summary>
public sealed class FlyBulletDebugInfo
{
    public bool m_colliderGround,
        m_colliderWall,
        m_colliderItem,
        m_colliderActor;
    public int m_colliderSceneLayer,
        m_colliderActorLayer;
    public SceneObject? m_lockTarget;
}

public sealed class FlyBulletDebugBehaviour : Behaviour
{
    public FlyBulletDebugInfo m_flyDebugInfo { get; } = new();
}

file static class Lists
{
    /// <summary>
    /// Calls make only when nothing matches. T has to be a class because Find reports a miss as
    /// null, which the default of a value type would not be.
    /// </summary>
    public static T FindOrAdd<T>(this List<T> list, Predicate<T> match, Func<T> make)
        where T : class
    {
        if (list.Find(match) is not { } found)
            list.Add(found = make());
        return found;
    }
}
