namespace Holm.Engine;

/// <summary>
/// What a camera is about to draw, in order. Positions are world positions. A span that it hands out is good until the next piece is added.
/// </summary>
public sealed class DrawList
{
    private static readonly ushort[] s_quad = [0, 1, 2, 2, 3, 0];

    private readonly DrawCalls m_calls = new();
    private readonly Stack<Rect?> m_clips = new();
    private readonly Stack<Mask> m_masks = new();

    private Vertex[] m_vertices = new Vertex[4096];
    private int m_vertexCount;

    // In the order of adding, and in that of the calls once the list is finished.
    private uint[] m_added = new uint[6144],
        m_indices = new uint[6144];
    private int m_addedCount,
        m_indexCount;

    // The owner fills a piece after it was added, so what depends on its vertices waits for the next one.
    private bool m_hasPiece;
    private int m_pieceStart,
        m_pieceIndices;
    private Wear? m_pieceWear;

    private Wear? m_rendererWear;
    private PropertyBlock? m_rendererValues;
    private Rect? m_clip;
    private int m_maskDepth;

    // Without one all counts as seen.
    private View? m_view;

    // What the last piece is drawn with, and whether it still holds for the next one.
    private DrawCall m_kind = new();
    private Material? m_kindMaterial;
    private bool m_isSameKind;

    /// <summary>Where the camera looks, for what always shows it its flat side.</summary>
    public Vector3 viewForward { get; private set; } = Vector3.forward;

    /// <summary>Whose pieces come now; developers are told who begins a draw call.</summary>
    internal Component? Owner { get; set; }

    public int drawCalls => m_calls.count;
    public int vertexCount => m_vertexCount;

    /// <summary>Room for one four-cornered piece, to be filled at once; its corners run lower left, upper left, upper right, lower right.</summary>
    public Span<Vertex> AddQuad(Texture? texture, Material? material = null) => AddMesh(4, s_quad, texture, material);

    /// <summary>A four-cornered piece with a part of a texture; its corners run lower left, upper left, upper right, lower right.</summary>
    public void AddQuad(
        Texture? texture,
        Material? material,
        Rect uv,
        Color32 color,
        Vector3 lowerLeft,
        Vector3 upperLeft,
        Vector3 upperRight,
        Vector3 lowerRight
    )
    {
        var corners = AddQuad(texture, material);
        corners[0] = new Vertex(lowerLeft, new Vector2(uv.x, uv.y), color);
        corners[1] = new Vertex(upperLeft, new Vector2(uv.x, uv.yMax), color);
        corners[2] = new Vertex(upperRight, new Vector2(uv.xMax, uv.yMax), color);
        corners[3] = new Vertex(lowerRight, new Vector2(uv.xMax, uv.y), color);
    }

    /// <summary>Room for a free triangle mesh; the indices count from 0.</summary>
    public Span<Vertex> AddMesh(int vertexCount, ReadOnlySpan<ushort> indices, Texture? texture, Material? material = null)
    {
        FinishPiece();
        m_hasPiece = true;
        m_pieceStart = m_vertexCount;
        m_pieceIndices = m_addedCount;
        m_vertexCount += vertexCount;
        m_addedCount += indices.Length;
        if (m_vertexCount > m_vertices.Length)
            Array.Resize(ref m_vertices, Math.Max(m_vertices.Length * 2, m_vertexCount));
        if (m_addedCount > m_added.Length)
            Array.Resize(ref m_added, Math.Max(m_added.Length * 2, m_addedCount));
        var room = m_added.AsSpan(m_pieceIndices, indices.Length);
        for (var i = 0; i < room.Length; i++)
            room[i] = (uint)(m_pieceStart + indices[i]);

        if (!m_isSameKind || !ReferenceEquals(m_kindMaterial, material))
            m_kind = KindOf(material);
        (m_kind.texture, m_kind.owner) = (texture, Owner);
        m_kindMaterial = material;
        m_isSameKind = true;
        m_pieceWear = material?.Wear is { } worn ? m_rendererWear?.Over(worn) ?? worn : m_rendererWear;
        if (texture is null)
            m_pieceWear = (m_pieceWear ?? Wear.Nothing) with { plain = true };
        return m_vertices.AsSpan(m_pieceStart, vertexCount);
    }

    /// <summary>The world rectangle to which the next pieces are cut.</summary>
    internal Rect? Clip => m_clip;

    /// <summary>Until the matching pop, only what lies inside the given world rectangle shows; nested clips cut each other.</summary>
    public void PushClip(Rect world)
    {
        m_clips.Push(m_clip);
        m_clip = m_clip?.Intersect(world) ?? world;
        m_isSameKind = false;
    }

    public void PopClip()
    {
        m_clip = m_clips.Pop();
        m_isSameKind = false;
    }

    /// <summary>What is added until BeginMasked is a stencil: from there to EndMask only what lies on its opaque pixels shows.</summary>
    public void BeginMask(bool showMask)
    {
        CloseCalls();
        m_masks.Push(new Mask(m_calls.count, 0, showMask, false));
    }

    public void BeginMasked()
    {
        FinishPiece();
        var mask = m_masks.Pop();
        var (first, count) = (mask.first, m_calls.count - mask.first);
        if (mask.show)
            first = m_calls.Repeat(first, count, Stencil.Raise);
        else
            m_calls.SetStencil(first, count, Stencil.Raise);
        m_masks.Push(new Mask(first, count, mask.show, true));
        m_maskDepth++;
        CloseCalls();
    }

    public void EndMask()
    {
        FinishPiece();
        var mask = m_masks.Pop();
        m_calls.Repeat(mask.first, mask.count, Stencil.Lower);
        m_maskDepth--;
        CloseCalls();
    }

    internal ReadOnlySpan<Vertex> Vertices => m_vertices.AsSpan(0, m_vertexCount);
    internal ReadOnlySpan<uint> Indices => m_indices.AsSpan(0, m_indexCount);
    internal ReadOnlySpan<DrawCall> Calls => m_calls.all;

    internal void Clear(Vector3 forward, View? view)
    {
        (viewForward, m_view) = (forward, view);
        m_calls.Clear();
        m_vertexCount = 0;
        m_addedCount = 0;
        m_indexCount = 0;
        Begin(null, null);
    }

    /// <summary>To be called when all is added.</summary>
    internal void Finish()
    {
        Begin(null, null);
        m_indexCount = m_calls.Arrange(m_added, ref m_indices);
    }

    /// <summary>Everything up to the next call of this belongs to one renderer. Clips and masks that an earlier one left open end here.</summary>
    internal void Begin(Wear? wear, PropertyBlock? values)
    {
        FinishPiece();
        while (m_masks.TryPeek(out var open))
        {
            if (open.isRaised)
                EndMask();
            else
                m_masks.Pop();
        }
        m_clips.Clear();
        m_clip = null;
        m_rendererWear = wear;
        m_rendererValues = values;
        m_isSameKind = false;
    }

    /// <summary>To be called before the renderer's beginning; null for one that has its place in the order for itself.</summary>
    internal void BeginMember(Crowd? crowd)
    {
        FinishPiece();
        m_calls.BeginMember(crowd);
    }

    /// <summary>What the next pieces wear, within the clips and masks that are open.</summary>
    internal Wear? Worn
    {
        get => m_rendererWear;
        set => m_rendererWear = value;
    }

    private void FinishPiece()
    {
        if (!m_hasPiece)
            return;
        m_hasPiece = false;
        var piece = m_vertices.AsSpan(m_pieceStart, m_vertexCount - m_pieceStart);
        m_pieceWear?.Apply(piece);
        var area = DrawArea.Picture;
        if (m_view is { } view)
        {
            area = DrawArea.Of(piece, view);
            if (!area.Meets(DrawArea.Picture) || m_kind.clip is { } clip && !area.Meets(DrawArea.Of(clip, view)))
            {
                // Nobody would see it.
                m_vertexCount = m_pieceStart;
                m_addedCount = m_pieceIndices;
                return;
            }
        }
        m_calls.Add(m_kind, DrawCells.Of(area), m_pieceIndices, m_addedCount - m_pieceIndices);
    }

    private DrawCall KindOf(Material? material)
    {
        var shader = material?.shader ?? Shader.sprite;
        return new DrawCall
        {
            shader = shader,
            variant = material?.Variant ?? "",
            multiply = material?.blend == Blend.Multiply,
            material = material is { IsOwn: true } ? material : null,
            values = m_rendererValues is { } values && shader.ReadsAny(values) ? values : null,
            clip = material?.Clip is { } cut ? m_clip?.Intersect(cut) ?? cut : m_clip,
            maskDepth = m_maskDepth,
        };
    }

    private void CloseCalls()
    {
        FinishPiece();
        m_calls.Close();
        m_isSameKind = false;
    }

    private readonly record struct Mask(int first, int count, bool show, bool isRaised);
}
