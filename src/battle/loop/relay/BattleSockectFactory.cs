namespace Holm.Battle;

public delegate IBattleSocket BattleSocketCreateFunc();

/// <summary>Makes the relay client's socket; the host may bring its own kind.</summary>
public static class BattleSockectFactory
{
    public static void SetCreateFunc(BattleSocketCreateFunc? func) => throw new NotImplementedException();
    public static IBattleSocket CreateBattleSocket() => throw new NotImplementedException();
}
