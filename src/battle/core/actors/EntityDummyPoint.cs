/*
 * Works out the world position at which something starts from an actor, in steps: the point on the
 * body, then an offset, which may first be replaced by one for the way the model faces. The
 * overloads that take position data choose that offset and pass it on to the one that applies it.
 */
namespace Holm.Battle;

public enum SkillCoreDummyPoint
{
    DM_ACTOR_CENTER = 1,
    DM_FIRE = 2,
    DM_ACTOR_S_ROOT = 3,
    DM_ACTOR_S_BREAST = 4,
    DM_ACTOR_S_HEAD = 5,
    DM_CORE_S_ROOT = 100,
}

/// <summary>Where on an actor's body bullets and areas start. A body lies along z.</summary>
public sealed class EntityDummyPoint : ActorEntityCmpt
{
    // Of the actor as it came: later changes of its scale don't count.
    private FP m_height;

    /// <summary>
    /// Until this has run the height is 0, and breast and head fall together with the actor's
    /// position.
    /// </summary>
    public override void Awake() => m_height = m_actor.ConfigData.RuntimeCapusHeight;

    /// <summary>
    /// An actor of height 2 at (3, 0, 5) has its breast at (3, 0, 6) and its head at (3, 0, 7). The
    /// other points, DM_FIRE among them, are its position itself.
    /// </summary>
    public TSVector GetDummyPosition(SkillCoreDummyPoint dmPoint) =>
        dmPoint switch
        {
            SkillCoreDummyPoint.DM_ACTOR_S_BREAST => m_actor.Position + new TSVector(0, 0, m_height * FP.Half),
            SkillCoreDummyPoint.DM_ACTOR_S_HEAD => m_actor.Position + new TSVector(0, 0, m_height),
            _ => m_actor.Position,
        };

    /// <summary>A global offset keeps its direction; another one turns with the actor.</summary>
    public TSVector GetDummyPosition(SkillCoreDummyPoint dmPoint, TSVector offset, bool isGlobal) =>
        GetDummyPosition(dmPoint) + (isGlobal ? offset : m_actor.transform.rotation * offset);

    /// <summary>
    /// The given offset counts only when the offsets by model direction are off, or when the model
    /// faces none of the four directions.
    /// </summary>
    public TSVector GetDummyPosition(SkillBulletPosition posData, TSVector offset)
    {
        if (posData.m_openModelForwardOffset)
            offset = ChooseOffset(
                offset,
                posData.m_posOffsetRightUp,
                posData.m_posOffsetRightDown,
                posData.m_posOffsetLeftUp,
                posData.m_posOffsetLeftDown
            );
        return GetDummyPosition(posData.m_shootPoint, offset, posData.m_isGlobalPos);
    }

    public TSVector GetDummyPosition(SkillShootPointPosition posData, TSVector offset)
    {
        if (posData.m_openModelForwardOffset)
            offset = ChooseOffset(
                offset,
                posData.m_posOffsetRightUp,
                posData.m_posOffsetRightDown,
                posData.m_posOffsetLeftUp,
                posData.m_posOffsetLeftDown
            );
        return GetDummyPosition(posData.m_shootPoint, offset, posData.m_isGlobalPos);
    }

    private TSVector ChooseOffset(TSVector none, TSVector rightUp, TSVector rightDown, TSVector leftUp, TSVector leftDown) =>
        m_actor.GetActorModelForward() switch
        {
            ActorModelForward.RIGHT_UP => rightUp,
            ActorModelForward.RIGHT_DOWN => rightDown,
            ActorModelForward.LEFT_UP => leftUp,
            ActorModelForward.LEFT_DOWN => leftDown,
            _ => none,
        };
}
