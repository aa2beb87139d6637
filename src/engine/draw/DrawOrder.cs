using System.Runtime.InteropServices;

namespace Holm.Engine;

/// <summary>Who is drawn before whom, as one number after the other: the smaller one lies further back.</summary>
internal readonly record struct Rank(ulong place, int nearness, int id) : IComparable<Rank>
{
    // Up to here a material counts as solid ground under everything else.
    private const int LastGroundQueue = 2500;

    public static Rank Of(Component what, int layer, int order, int queue, Camera camera)
    {
        var ahead = Vector3.Dot(what.transform.position - camera.Eye, camera.Forward);
        var place =
            (queue > LastGroundQueue ? 1ul << 63 : 0) | (ulong)(byte)layer << 48 | (ulong)((uint)order ^ 0x80000000) << 16 | (ushort)queue;
        // Thousandths, so that rounding errors don't shuffle things that lie in one plane.
        return new Rank(place, (int)Math.Clamp(-ahead * 1000, -2e9f, 2e9f), what.GetInstanceID());
    }

    public int CompareTo(Rank other)
    {
        if (place != other.place)
            return place < other.place ? -1 : 1;
        return nearness != other.nearness ? nearness.CompareTo(other.nearness) : id.CompareTo(other.id);
    }
}

/// <summary>Finds and sorts what one camera sees.</summary>
internal sealed class DrawOrder
{
    private static readonly Comparison<Entry> s_compare = static (a, b) => Compare(a, b);

    private readonly List<Entry> m_entries = [];

    public ReadOnlySpan<Entry> Sort(Camera camera)
    {
        m_entries.Clear();
        foreach (var group in SortingGroup.Active)
            group.Refresh(camera);
        foreach (var renderer in Renderer.Active)
        {
            if (renderer.isOnCanvas || (1 << renderer.sceneObject.layer & camera.cullingMask) == 0)
                continue;
            var queue = renderer.sharedMaterial is { IsDestroyed: false } material ? material.renderQueue : Material.DefaultQueue;
            var rank = Rank.Of(renderer, renderer.sortingLayerID, renderer.sortingOrder, queue, camera);
            m_entries.Add(new Entry(renderer, rank, SortingGroup.Around(renderer.transform)));
        }
        var sorted = CollectionsMarshal.AsSpan(m_entries);
        sorted.Sort(s_compare);
        return sorted;
    }

    /// <summary>Two things in different groups compare by the outermost groups that part them.</summary>
    private static int Compare(in Entry a, in Entry b)
    {
        var (rankA, groupA, rankB, groupB) = (a.rank, a.group, b.rank, b.group);
        while (!ReferenceEquals(groupA, groupB))
        {
            var (depthA, depthB) = (groupA?.Depth ?? 0, groupB?.Depth ?? 0);
            if (depthA >= depthB)
                (rankA, groupA) = (groupA!.Rank, groupA.Outer);
            if (depthB >= depthA)
                (rankB, groupB) = (groupB!.Rank, groupB.Outer);
        }
        return rankA.CompareTo(rankB);
    }

    internal readonly record struct Entry(Renderer renderer, Rank rank, SortingGroup? group)
    {
        /// <summary>Nobody sees which of two swarms of sparks and shots comes first.</summary>
        public Crowd? Crowd => renderer is ParticleSystem or LineRenderer ? new Crowd(rank.place, group) : null;
    }
}
