using System.Runtime.ExceptionServices;

namespace Holm.Tests;

/// <summary>Runs something on a thread of its own, so that it has its own driver, tables and pools of battles.</summary>
internal static partial class OwnThread
{
    // Battles have long call chains.
    private const int StackSize = 16 << 20;

    public static void Run(Action test)
    {
        ExceptionDispatchInfo? failure = null;
        var thread = new Thread(
            () =>
            {
                try
                {
                    test();
                }
                catch (Exception e)
                {
                    failure = ExceptionDispatchInfo.Capture(e);
                }
            },
            StackSize
        );
        thread.Start();
        thread.Join();
        failure?.Throw();
    }
}
