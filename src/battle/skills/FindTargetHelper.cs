namespace Holm.Battle;

/// <summary>Finds the actors that a skill aims at.</summary>
public sealed class FindTargetHelper(ActorEntityMgr actorEntityMgr)
{
    /// <summary>Fills the result with at most searchCount targets; it stays as it is when there are none.</summary>
    public void FindTargetBySeleEnemyParam(
        ActorEntity casterActor, TSVector centerPos, SearchTargetParam searchTargetParam, uint skillId, uint subSkillId, bool skillNotEffectByAttr,
        int searchCount, List<ActorEntity>? ignoreList, List<ActorEntity> result, bool forSkillTarget, bool ignoreDis) => throw new NotImplementedException();

    /// <summary>Of equally near enemies the one that came first.</summary>
    public ActorEntity? FindNearestEnemy(ActorEntity actor)
    {
        ActorEntity? nearest = null;
        var distance = FP.MaxValue;
        foreach (var enemy in actorEntityMgr.GetAllEnemyActors(actor.ActorEntitySide))
        {
            if (!ActorEntityHelper.CanBeSelectAsTarget(enemy)) continue;
            var current = TSVector.DistanceSquare(enemy.Position, actor.Position);
            if (current < distance) (nearest, distance) = (enemy, current);
        }
        return nearest;
    }
}
