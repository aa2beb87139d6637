namespace Holm.Battle;

public delegate IBattleSocket BattleSocketCreateFunc();

/// <summary>Makes the relay client's socket; the host may bring its own kind.</summary>
public static class BattleSockectFactory
{
    [ThreadStatic]
    private static BattleSocketCreateFunc? t_createFunc;

    public static void SetCreateFunc(BattleSocketCreateFunc? func) => t_createFunc = func;

    public static IBattleSocket CreateBattleSocket() => t_createFunc?.Invoke() ?? new UdpSocket();
}
