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

/// <summary>Where on an actor's body bullets and areas start.</summary>
public sealed class EntityDummyPoint : ActorEntityCmpt
{
    public TSVector GetDummyPosition(SkillCoreDummyPoint dmPoint) => throw new NotImplementedException();

    /// <summary>A global offset keeps its direction; another one turns with the actor.</summary>
    public TSVector GetDummyPosition(SkillCoreDummyPoint dmPoint, TSVector offset, bool isGlobal) => throw new NotImplementedException();
    public TSVector GetDummyPosition(SkillBulletPosition posData, TSVector offset) => throw new NotImplementedException();
    public TSVector GetDummyPosition(SkillShootPointPosition posData, TSVector offset) => throw new NotImplementedException();
}
