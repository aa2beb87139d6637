namespace Holm.Battle;

/// <summary>Compares two battles that should be alike, and names the first difference.</summary>
public static class BattleDebugerCheck
{
    public static BattleDebugerCheckResult CheckBattleSync(Battle battle1, Battle battle2) => throw new NotImplementedException();
}
