namespace Holm.Battle;

/// <summary>Lays out where the monsters of one wave appear.</summary>
public sealed class LevelBronHelp(BattleContext context)
{
    public void Init(uint bronPosId, FP monsterNum) => throw new NotImplementedException();
    public bool GetBronVector(ActorEntity actor, ref TSVector Pos) => throw new NotImplementedException();
    public void Destroy() => throw new NotImplementedException();
}
