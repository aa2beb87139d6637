using System.Runtime;

namespace Holm.Engine;

/// <summary>
/// Has young garbage collected while nothing happens. Left to itself the collector comes in the frame that allocates most, which is
/// the one that builds a window, and then has to move all of that window. tools/steps.sh leaves it room for several windows.
/// </summary>
internal sealed class Housekeeper
{
    // In bytes since the last collection: what is worth one after a while of calm, and what after one calm frame.
    private const long Worthwhile = 3 << 20,
        Urgent = 9 << 20;

    // What a frame allocates in which something happens, and what may lie unused between objects.
    private const long Busy = 32 << 10,
        MostInGaps = 12 << 20;

    // Seconds; a window has come in, or gone, by then.
    private const float CalmTime = 0.3f;

    private long m_begun,
        m_cleared;
    private int m_collections;
    private float m_calm;

    /// <summary>Stops the game for several frames, so it belongs behind a loading screen.</summary>
    public static void CollectAll()
    {
        GC.Collect();
        if (GC.GetGCMemoryInfo().FragmentedBytes < MostInGaps)
            return;
        GCSettings.LargeObjectHeapCompactionMode = GCLargeObjectHeapCompactionMode.CompactOnce;
        GC.Collect();
    }

    /// <param name="ahead">What was allocated for this frame before it.</param>
    public void BeginFrame(long ahead) => m_begun = GC.GetAllocatedBytesForCurrentThread() - ahead;

    public void EndFrame(float seconds)
    {
        m_calm = GC.GetAllocatedBytesForCurrentThread() - m_begun < Busy ? m_calm + seconds : 0;
        var allocated = GC.GetTotalAllocatedBytes();
        if (m_collections != GC.CollectionCount(0))
            (m_collections, m_cleared) = (GC.CollectionCount(0), allocated);
        // Also the survivors of the last time: heaped up, they would take longer than a frame.
        if (m_calm > 0 && allocated - m_cleared >= (m_calm < CalmTime ? Urgent : Worthwhile))
            GC.Collect(1);
    }
}
