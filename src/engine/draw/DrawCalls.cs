namespace Holm.Engine;

/// <summary>
/// Sorts the pieces of a draw list into draw calls. A piece joins an earlier call of its kind, unless something that lies between
/// the two would then be drawn in the wrong order: so a screen full of buttons, icons and words takes a handful of calls.
/// </summary>
internal sealed class DrawCalls
{
    private const int UsualCalls = 64;

    // Where each call draws: one grid after the other. Lists are put together one at a time, so they can share them.
    private static CellRow[] s_cells = new CellRow[UsualCalls * DrawCells.Rows];

    private readonly List<Run> m_runs = [];
    private DrawCall[] m_calls = new DrawCall[UsualCalls];

    // Calls before this one take nothing more.
    private int m_openFrom;

    // What a crowd has added so far. Its cells are marked once it is complete, as its members don't keep each other from joining a call.
    private readonly List<(int call, DrawCells cells)> m_crowdPieces = [];
    private Crowd? m_crowd;

    // A member's own pieces keep their order: none joins a call before the last one's.
    private int m_memberFrom;

    public int count { get; private set; }
    public ReadOnlySpan<DrawCall> all => m_calls.AsSpan(0, count);

    public void Clear()
    {
        // Old calls would keep destroyed textures alive.
        m_calls.AsSpan(0, count).Clear();
        m_runs.Clear();
        m_crowdPieces.Clear();
        m_crowd = null;
        count = m_openFrom = m_memberFrom = 0;
    }

    /// <summary>What comes now is one member of that crowd, or none of any.</summary>
    public void BeginMember(Crowd? crowd)
    {
        m_memberFrom = 0;
        if (crowd == m_crowd)
            return;
        m_crowd = crowd;
        foreach (var (call, cells) in m_crowdPieces)
            cells.Mark(CellsOf(call));
        m_crowdPieces.Clear();
    }

    /// <summary>Adds a piece by its indices' place in the order of adding.</summary>
    public void Add(in DrawCall kind, in DrawCells cells, int firstIndex, int indexCount)
    {
        var at = Find(kind, cells);
        if (at < 0)
        {
            at = count;
            Append([kind]);
        }
        if (m_crowd is null)
        {
            cells.Mark(CellsOf(at));
        }
        else
        {
            m_crowdPieces.Add((at, cells));
            m_memberFrom = at;
        }
        if (m_calls[at].texture == null)
            m_calls[at].texture = kind.texture;
        Chain(ref m_calls[at], new Run(firstIndex, indexCount, -1));
    }

    /// <summary>What comes now begins a new call, whatever it is.</summary>
    public void Close() => m_openFrom = count;

    public void SetStencil(int first, int length, Stencil stencil)
    {
        foreach (ref var call in m_calls.AsSpan(first, length))
            call.stencil = stencil;
    }

    /// <summary>Draws some calls once more for another purpose, and returns where the new ones begin.</summary>
    public int Repeat(int first, int length, Stencil stencil)
    {
        var start = count;
        Append(m_calls.AsSpan(first, length));
        SetStencil(start, length, stencil);
        return start;
    }

    /// <summary>Brings the indices into the order of the calls and returns how many they are.</summary>
    public int Arrange(ReadOnlySpan<uint> added, ref uint[] arranged)
    {
        var length = 0;
        foreach (ref var call in m_calls.AsSpan(0, count))
        {
            call.firstIndex = length;
            for (var at = call.firstRun; at >= 0; at = m_runs[at].next)
            {
                var run = added.Slice(m_runs[at].first, m_runs[at].count);
                if (length + run.Length > arranged.Length)
                    Array.Resize(ref arranged, Math.Max(arranged.Length * 2, length + run.Length));
                run.CopyTo(arranged.AsSpan(length));
                length += run.Length;
            }
            call.indexCount = length - call.firstIndex;
        }
        return length;
    }

    /// <summary>The earliest call that a piece can join, or -1. No later one may touch the piece.</summary>
    private int Find(in DrawCall kind, in DrawCells cells)
    {
        var found = -1;
        for (var i = count - 1; i >= Math.Max(m_openFrom, m_memberFrom); i--)
        {
            if (m_calls[i].Takes(kind))
                found = i;
            if (cells.Touches(CellsOf(i)))
                break;
        }
        return found;
    }

    private void Append(ReadOnlySpan<DrawCall> calls)
    {
        // They may come from the array that is about to be replaced; the span keeps that one alive.
        if (count + calls.Length > m_calls.Length)
            Array.Resize(ref m_calls, Math.Max(m_calls.Length * 2, count + calls.Length));
        if (s_cells.Length < m_calls.Length * DrawCells.Rows)
            Array.Resize(ref s_cells, m_calls.Length * DrawCells.Rows);
        calls.CopyTo(m_calls.AsSpan(count));
        s_cells.AsSpan(count * DrawCells.Rows, calls.Length * DrawCells.Rows).Clear();
        count += calls.Length;
    }

    private void Chain(ref DrawCall call, Run run)
    {
        var last = call.lastRun;
        if (last >= 0 && m_runs[last].first + m_runs[last].count == run.first)
        {
            m_runs[last] = m_runs[last] with { count = m_runs[last].count + run.count };
            return;
        }
        if (last < 0)
            call.firstRun = m_runs.Count;
        else
            m_runs[last] = m_runs[last] with { next = m_runs.Count };
        call.lastRun = m_runs.Count;
        m_runs.Add(run);
    }

    private Span<CellRow> CellsOf(int call) => s_cells.AsSpan(call * DrawCells.Rows, DrawCells.Rows);

    /// <summary>Indices that were added one after the other; a call draws a chain of them.</summary>
    private readonly record struct Run(int first, int count, int next);
}

/// <summary>Things of one kind that share one place in the order, so that any of them may cover any other.</summary>
internal readonly record struct Crowd(ulong place, SortingGroup? group, int kind);

/// <summary>Whether a call paints, or marks the pixels that a mask lets through, or takes the marks away again.</summary>
internal enum Stencil : byte
{
    Paint,
    Raise,
    Lower,
}

/// <summary>Triangles that the graphics card draws at once.</summary>
internal struct DrawCall()
{
    public Texture? texture;
    public Shader shader = Shader.sprite;
    public string variant = "";
    public bool multiply;

    /// <summary>Where the shader finds values of its own: the renderer's before the material's.</summary>
    public Material? material;
    public PropertyBlock? values;

    public Rect? clip;
    public Stencil stencil;
    public int maskDepth;
    public int firstIndex,
        indexCount;

    /// <summary>Whose piece has begun it, for developers.</summary>
    public Component? owner;

    /// <summary>The ends of its chain of indices, or -1.</summary>
    public int firstRun = -1,
        lastRun = -1;

    public readonly string Describe()
    {
        var from = texture == null ? "no texture" : texture.name;
        var limits = $"{(clip is null ? "" : ", cut")}{(maskDepth > 0 ? ", masked" : "")}{(stencil == Stencil.Paint ? "" : ", a mask")}";
        var begun = owner == null ? "" : $", first {owner.transform.parent?.name}/{owner.name}";
        return $"{indexCount / 3} triangles from {from}{limits}{begun}";
    }

    /// <summary>Whether a piece can be drawn with it. One without a texture goes with any.</summary>
    public readonly bool Takes(in DrawCall piece) =>
        (texture == null || piece.texture == null || ReferenceEquals(texture, piece.texture))
        && ReferenceEquals(shader, piece.shader)
        && ReferenceEquals(variant, piece.variant)
        && multiply == piece.multiply
        && ReferenceEquals(material, piece.material)
        && ReferenceEquals(values, piece.values)
        && clip == piece.clip
        && maskDepth == piece.maskDepth;
}
