using System.Diagnostics;

namespace Holm.Game.Tests.Net;

internal static class Wait
{
    /// <summary>Does one step after the other until something has happened that needs other threads or the system.</summary>
    public static void Until(Func<bool> isDone, Action step)
    {
        for (var clock = Stopwatch.StartNew(); !isDone(); Thread.Sleep(1))
        {
            Assert.True(clock.Elapsed.TotalSeconds < 60, "it never happened");
            step();
        }
    }
}
