/*
 * Turns a point of an actor and an offset into a world place that an effect can follow.
 * EffectVisualDummyParam settles the offset when it is built, EffectPos keeps it together with the
 * actor, and GetWorldPosRot looks the point up on each call, so the effect keeps up with the
 * model. Without a call to Init there is no actor and so no place. EffectUtil holds the lookups
 * behind this and picks sorting layers by the way the actor faces.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>A point of a model and an offset along that point's axes.</summary>
public readonly struct EffectVisualDummyParam
{
    public readonly DummyPoint m_pos;
    public readonly Vector3 m_posOffset;

    public EffectVisualDummyParam(DummyPoint pos, Vector3 offset) => (m_pos, m_posOffset) = (pos, offset);

    /// <summary>The offset for the way that the actor faces now.</summary>
    public EffectVisualDummyParam(SkillDummyParam param, GameActor? actor)
    {
        m_pos = param.m_pos;
        // The facing is read once, here; a later turn of the actor does not choose another offset.
        // With the option off or no actor it is NONE, which leads to the general offset.
        var forward =
            param.m_openModelForwardOffset && actor != null ? EffectUtil.GetModelForward(actor.BindEntity) : ActorModelForward.NONE;
        m_posOffset = BattleCoreUtil.TsToVec(
            forward switch
            {
                ActorModelForward.RIGHT_UP => param.m_posOffsetRightUp,
                ActorModelForward.RIGHT_DOWN => param.m_posOffsetRightDown,
                ActorModelForward.LEFT_UP => param.m_posOffsetLeftUp,
                ActorModelForward.LEFT_DOWN => param.m_posOffsetLeftDown,
                _ => param.m_posOffset,
            }
        );
    }
}

/// <summary>Where an effect hangs on an actor.</summary>
public partial struct EffectPos
{
    private GameActor? m_target;
    private EffectVisualDummyParam m_dmParam;

    public void Init(GameActor? actor, SkillDummyParam dummyParam, bool isSelfAxis = false)
    {
        m_target = actor;
        m_dmParam = new EffectVisualDummyParam(dummyParam, actor);
        if (!isSelfAxis || actor == null || actor.BindEntity == null)
            return;
        // Turns the offset once by the actor's present facing: (0, 0, 1) becomes (1, 0, 0) for an
        // actor that faces along x.
        m_dmParam = new EffectVisualDummyParam(
            m_dmParam.m_pos,
            Quaternion.LookRotation(BattleCoreUtil.TsToVec(actor.BindEntity.Forward)) * m_dmParam.m_posOffset
        );
    }

    public void Init(GameActor? actor, string dummyName, float offsetX, float offsetY, float offsetZ)
    {
        // Cleared first, so that after an unknown name GetWorldPosRot reports no place instead of
        // using the former actor.
        m_target = null;
        var point = AvatarDefine.GetDummyPointByName(dummyName);
        if (point == DummyPoint.DM_NONE)
        {
            DLogger.EditorFatal("Invalid dummy name: {0}", dummyName);
            return;
        }
        (m_target, m_dmParam) = (actor, new EffectVisualDummyParam(point, new Vector3(offsetX, offsetY, offsetZ)));
    }

    /// <summary>False while the actor is gone or hidden, or has no such point.</summary>
    public readonly bool GetWorldPosRot(out Vector3 worldPos, out Quaternion rotation)
    {
        (worldPos, rotation) = (Vector3.zero, Quaternion.identity);
        // On failure the caller gets zero and no rotation, and has to go by the returned false.
        if (m_target == null || !m_target.Visible || EffectUtil.GetDummyPointTransform(m_target, m_dmParam.m_pos) is not { } point)
            return false;
        worldPos = EffectUtil.GetEffectPos(point, m_dmParam);
        rotation = point.rotation;
        return true;
    }
}

/// <summary>Places of effects, and how they are sorted.</summary>
public static class EffectUtil
{
    /// <summary>
    /// Null as soon as the actor, its display or the point is missing.
    /// </summary>
    public static Transform? GetDummyPointTransform(GameActor? objTarget, DummyPoint emDummyPoint) =>
        objTarget?.Display?.ActorDummy.GetDummyPoint(emDummyPoint);

    public static Transform? GetDummyPointTransform(GameActor? objTarget, string strDummyPoint) =>
        GetDummyPointTransform(objTarget, AvatarDefine.GetDummyPointByName(strDummyPoint));

    /// <summary>The actor's own place when it has no such point.</summary>
    public static Vector3 GetDummyPointPosition(GameActor target, string dummyPoint) =>
        GetDummyPointTransform(target, dummyPoint)?.position ?? target.Position;

    public static Vector3 GetEffectPos(Transform? dmTrans, in EffectVisualDummyParam dummyParam)
    {
        if (dmTrans == null)
            return Vector3.zero;
        // TransformPoint applies the rotation and scale of the point too: an offset of (0, 1, 0)
        // on a point of scale 2 lies 2 units along its up axis. Without an offset the plain
        // position is the same.
        return dummyParam.m_posOffset == Vector3.zero ? dmTrans.position : dmTrans.TransformPoint(dummyParam.m_posOffset);
    }

    /// <summary>
    /// The back layer needs both the option in the data and an actor that faces away; otherwise the
    /// usual layer is taken.
    /// </summary>
    public static int GetEffectSortingLayer(SkillBulletEffect effect, ActorEntity? actor) =>
        (int)(effect.m_sortlayerEffectByModelForward && FacesAway(actor) ? effect.m_sortlayerBack : effect.m_sortlayer);

    public static int GetEffectSortingLayer(SkillEffectInfo effect, ActorEntity? actor) =>
        (int)(effect.m_sortlayerEffectByModelForward && FacesAway(actor) ? effect.m_sortlayerBack : effect.m_sortlayer);

    public static ActorModelForward GetModelForward(ActorEntity? actor) =>
        actor == null ? ActorModelForward.NONE : actor.GetActorModelForward();

    /// <summary>
    /// The two upward directions count as away. No actor gives NONE and so false.
    /// </summary>
    public static bool FacesAway(ActorEntity? actor) => GetModelForward(actor) is ActorModelForward.RIGHT_UP or ActorModelForward.LEFT_UP;
}
