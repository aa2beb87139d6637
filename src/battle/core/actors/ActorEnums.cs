/*
 * Names the kinds, sides, states and state events of actors; other battle code switches on them
 * and uses the sides as list indices.
 */
namespace Holm.Battle;

public enum ActorEntityType
{
    eActorNone,
    eMonster,
    eGamePlayer,
    eWall,
    eBagWeapon,
    eRobotAssist,
    ePet,
    eMaxType,
}

/// <summary>
/// ActorEntityMgr sizes its side lists by SideCnt, here 21, so SideCnt must stay last and above
/// every side in use.
/// </summary>
public enum ActorEntitySide
{
    SideNone,

    /// <summary>The players.</summary>
    SideAtk,

    /// <summary>The monsters.</summary>
    SideDef,
    SidePvp1,
    SidePvpMax = 19,
    SideNpc,
    SideCnt,
}

public enum ActorStateID
{
    NullStateID,
    Idle,
    Move,
    Skill,
    Die,
    Stun,
    Appear,
    Count,
}

/// <summary>
/// Requests to the state machine; the resulting state is an ActorStateID.
/// </summary>
public enum ActorStateEvent
{
    NullTransitionID,
    Actor_Move,
    Actor_StopMove,
    Actor_Arrived,
    Actor_Skill_Cast,
    Actor_Finish_Cast,
    Actor_Enter_Stun,
    Actor_Finish_Stun,
    Actor_Enter_Paralysis,
    Actor_Finish_Paralysis,
    Actor_Enter_Freeze,
    Actor_Finish_Freeze,
    Actor_Die,
    Actor_EnterAppear,
    Actor_LeaveAppear,
    Actor_State_Max,
}

/// <summary>The quarter into which a model faces.</summary>
public enum ActorModelForward
{
    NONE,
    RIGHT_UP,
    RIGHT_DOWN,
    LEFT_UP,
    LEFT_DOWN,
}
