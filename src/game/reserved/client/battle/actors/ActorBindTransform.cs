/*
 * Holds the transforms an actor and its horse are bound to; the pool lists each agent it creates
 * until DestroyBindTranform takes it out.
 */
namespace Holm.Game;

public sealed partial class ActorBindTransformAgent
{
    public void SetBindTransform(Transform? actorBind, Transform? horseBind) =>
        (m_tranActorBind, m_transHorseBind) = (actorBind, horseBind);
}

public static partial class ActorBindTransformPool
{
    public static ActorBindTransformAgent CreateBindTransform()
    {
        var agent = new ActorBindTransformAgent();
        m_listTransform.Add(agent);
        return agent;
    }

    public static void DestroyBindTranform(ActorBindTransformAgent agent) => m_listTransform.Remove(agent);
}
