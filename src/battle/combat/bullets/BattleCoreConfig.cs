namespace Holm.Battle;

/// <summary>Longest lives of bullets, in seconds.</summary>
public static class BattleCoreConfig
{
    public static readonly FP MaxBulletLife = 60;
    public static readonly FP MaxDynamicBulletLife = 1000;
}
