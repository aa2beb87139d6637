namespace Holm.Game;

/// <summary>A rider's point on a mount's point.</summary>
public sealed partial class ActorBindTransformAgent
{
    private Transform? m_tranActorBind,
        m_transHorseBind;

    public bool IsValid => m_tranActorBind != null && m_transHorseBind != null;

    public void LateUpdate()
    {
        if (IsValid)
            DTransform.BindTransform(m_tranActorBind!, m_transHorseBind!);
    }
}

/// <summary>All riders. They are placed when everything else has moved.</summary>
public static partial class ActorBindTransformPool
{
    private static readonly List<ActorBindTransformAgent> m_listTransform = [];

    public static int BindCount => m_listTransform.Count;

    public static void LateLoop()
    {
        foreach (var agent in m_listTransform)
            agent.LateUpdate();
    }
}
