/*
 * Gives plain singletons their Start, Update and LateUpdate. A new one registers on first access
 * and waits in the start list until the next OnUpdate, which starts it and moves it on to the
 * update list. These calls are guarded one by one, so an exception is logged and the others still
 * run.
 */
namespace Holm.Game;

/// <summary>The first logic system: it drives the behaviour singletons.</summary>
public sealed class BehaviourSingleSystem : BaseLogicSys<BehaviourSingleSystem>
{
    private readonly List<BaseBehaviourSingleton> m_listStart = [];
    private readonly List<BaseBehaviourSingleton> m_listUpdate = [];
    private readonly List<BaseBehaviourSingleton> m_listLateUpdate = [];

    public void RegSingleton(BaseBehaviourSingleton inst) => m_listStart.Add(inst);

    public override void OnUpdate()
    {
        // A start may bring further singletons: they start in the same pass.
        for (var i = 0; i < m_listStart.Count; i++)
            Begin(m_listStart[i]);
        m_listStart.Clear();
        // A singleton first accessed during these updates lands in m_listStart, so its Start comes
        // with the next OnUpdate.
        Run(m_listUpdate, static inst => inst.Update());
    }

    public override void OnLateUpdate() => Run(m_listLateUpdate, static inst => inst.LateUpdate());

    private void Begin(BaseBehaviourSingleton inst)
    {
        // A Start that throws is only logged; the singleton is still updated afterwards.
        Guard(inst, static inst => inst.Start());
        m_listUpdate.Add(inst);
        if (inst.IsHaveLateUpdate())
            m_listLateUpdate.Add(inst);
    }

    private static void Run(List<BaseBehaviourSingleton> list, Action<BaseBehaviourSingleton> call)
    {
        var count = list.Count;
        for (var i = 0; i < count; i++)
            Guard(list[i], call);
    }

    private static void Guard(BaseBehaviourSingleton inst, Action<BaseBehaviourSingleton> call)
    {
        try
        {
            call(inst);
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, inst.GetType().Name);
        }
    }
}
