namespace Holm.Battle;

/// <summary>Where the host enters: registers its driver, then makes and destroys battles.</summary>
public static class BattleCoreMgr
{
    public static bool IsDebugMode => false;
    public static int GetBattleVersion => ParamConfigMgr.Instance.GetIntParam(FuncIdDef.BattleVersion);

    /// <summary>For this thread; before any table is read.</summary>
    public static void RegDriver(IBattleCoreDriver driver) => BattleContext.Driver = driver;
    public static BattleContext CreateContext(int fps, int randSeed) => throw new NotImplementedException();
    public static Battle? CreateBattle(BattleContext context) => throw new NotImplementedException();
    public static void DestroyBattle(Battle battle) => throw new NotImplementedException();
}
