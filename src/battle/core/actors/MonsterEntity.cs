namespace Holm.Battle;

/// <summary>Whatever waves spawn and skills summon, after a row of the monster table.</summary>
public sealed class MonsterEntity(BattleContext context) : ActorEntity(context)
{
    public MonsterCfg Cfg { get; private set; } = null!;
    public int Exp { get; private set; }
    public override EntityTypeDefine GetTypeId() => EntityTypeDefine.EntityMonster;
    public override uint ActorConfigId => Cfg.MonsterID;
    public override ActorEntityType ActorType => ActorEntityType.eMonster;
}
