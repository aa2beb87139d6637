namespace Holm.Battle;

/// <summary>Applies the hits that an actor receives.</summary>
public sealed class SkillEntityImpactCmpt : ActorEntityCmpt
{
    public void InitMonster(MonsterCfg monsterCfg) { }
}
