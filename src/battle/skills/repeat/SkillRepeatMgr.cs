namespace Holm.Battle;

/// <summary>Lets the elements of one caster's skills react to what happens.</summary>
public sealed class SkillRepeatMgr(ActorEntity ownActor)
{
    public ActorEntity m_ownActor = ownActor;
    public SkillRepeatVisualInterface VisualInter { get; } = new();

    /// <summary>Nothing reacts any more, and no bullet may be made.</summary>
    public bool m_destroy { get; private set; }

    /// <summary>Lets every manager go that a battle left behind.</summary>
    public static void Clear() { }

    // The manager outlives its owner until the last bullet has ended.

    public void AddBulletCnt() { }
    public void DecBulletCnt() { }
    public void DestoryFromActor() => m_destroy = true;

    public void TriggerShootEvent(uint skillId, SkillTriggleShootData shootData, bool firstHitTarget) { }
    public void TriggerKillTargetEvent(uint skillId, int shootId, ActorEntity target, int magicType, int buffId) { }
    public void TriggerHitSceneEvent(uint skillId, int shootId, TSVector hitInDir, TSVector point, TSVector normal, int layer, Bullet? bullet) { }
    public void TriggerBulletCreateEvent(int bulletShootId) { }
}
