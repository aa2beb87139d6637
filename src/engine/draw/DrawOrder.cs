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
    // Of sparks and shots: lines are a kind of their own.
    private const int Lines = -1;

    private static readonly Comparison<Entry> s_compare = static (a, b) => Compare(a, b),
        s_compareKinds = static (a, b) => a.kind != b.kind ? a.kind.CompareTo(b.kind) : a.rank.CompareTo(b.rank);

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
            m_entries.Add(new Entry(renderer, rank, SortingGroup.Around(renderer.transform), KindOf(renderer)));
        }
        var sorted = CollectionsMarshal.AsSpan(m_entries);
        sorted.Sort(s_compare);
        GatherKinds(sorted);
        return sorted;
    }

    private static int KindOf(Renderer renderer) =>
        renderer switch
        {
            ParticleSystem { effect: { } effect } => effect.Number,
            LineRenderer => Lines,
            _ => 0,
        };

    /// <summary>
    /// Nobody sees which of two swarms of sparks and shots in one place comes first, but everybody would see it change. So they come kind by kind.
    /// </summary>
    private static void GatherKinds(Span<Entry> sorted)
    {
        var first = 0;
        for (var i = 1; i <= sorted.Length; i++)
        {
            if (i < sorted.Length && sorted[i].Mixes(sorted[first]))
                continue;
            if (i > first + 1)
                sorted[first..i].Sort(s_compareKinds);
            first = i;
        }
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

    /// <param name="kind">What sparks and shots of one look have in common; 0 for everything else.</param>
    internal readonly record struct Entry(Renderer renderer, Rank rank, SortingGroup? group, int kind)
    {
        public Crowd? Crowd => kind == 0 ? null : new Crowd(rank.place, group, kind);

        public bool Mixes(in Entry other) =>
            kind != 0 && other.kind != 0 && rank.place == other.rank.place && ReferenceEquals(group, other.group);
    }
}
