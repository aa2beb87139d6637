namespace Holm.Battle;

/// <summary>Where the host enters: registers its driver, then makes and destroys battles.</summary>
public static class BattleCoreMgr
{
    public static bool IsDebugMode => false;
    public static int GetBattleVersion => ParamConfigMgr.Instance.GetIntParam(FuncIdDef.BattleVersion);

    /// <summary>For this thread; before any table is read.</summary>
    public static void RegDriver(IBattleCoreDriver driver) => BattleContext.Driver = driver;

    public static BattleContext CreateContext(int fps, int randSeed)
    {
        var context = new BattleContext();
        context.Init(fps, randSeed);
        return context;
    }

    public static Battle? CreateBattle(BattleContext context)
    {
        var battle = new Battle(context);
        if (!battle.Create())
            return null;
        context.battle = battle;
        return battle;
    }

    /// <summary>Also empties this thread's pools: nothing that came from them may be used any more.</summary>
    public static void DestroyBattle(Battle battle)
    {
        battle.Destroy();
        FMemPoolMgr.Instance.ClearAllPool();
    }
}
