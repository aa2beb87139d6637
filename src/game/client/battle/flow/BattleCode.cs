namespace Holm.Game;

using Holm.Battle;

/// <summary>A fight calls most of its code for the first time within seconds. So a worker makes it ready while the loading screen is up.</summary>
internal static class BattleCode
{
    private static readonly Type[] s_shown = [typeof(IEntityVisual), typeof(ActorCmpt), typeof(Component), typeof(UIWindowBase)];

    private static Task? s_work;

    public static bool IsReady => s_work is { IsCompleted: true };

    private static IEnumerable<Type> Types =>
        typeof(Battle).Assembly.GetTypes().Concat(typeof(BattleCode).Assembly.GetTypes().Where(IsShown));

    /// <summary>Once for the program.</summary>
    public static void Prepare() => s_work ??= MainThread.KeepInStep(Task.Run(static () => MachineCode.Find(Types)));

    private static bool IsShown(Type type) => Array.Exists(s_shown, shown => type.IsAssignableTo(shown));
}
