namespace Holm.Tests;

internal static class Memory
{
    /// <summary>The fewest bytes that one of five runs takes: the runtime itself allocates now and then, when it makes code faster.</summary>
    public static long LeastAllocated(Action run)
    {
        var least = long.MaxValue;
        for (var i = 0; i < 5; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            run();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
