namespace Holm.Engine;

/// <summary>
/// What a camera is about to draw, in order. Neighbours with the same texture, material, clip and mask become one draw call.
/// Positions are world positions. A span that it hands out is good until the next piece is added.
/// </summary>
public sealed class DrawList
{
    private static readonly ushort[] s_quad = [0, 1, 2, 2, 3, 0];

    private readonly Stack<Rect?> m_clips = new();
    private readonly Stack<Mask> m_masks = new();

    private Vertex[] m_vertices = new Vertex[4096];
    private uint[] m_indices = new uint[6144];
    private DrawCall[] m_calls = new DrawCall[64];
    private int m_vertexCount, m_indexCount, m_callCount;

    // The owner fills a piece after it was added, so what has to be written over it waits for the next one.
    private int m_pieceStart;
    private Wear? m_pieceWear;

    private Wear? m_rendererWear;
    private PropertyBlock? m_rendererValues;

    private Rect? m_clip;
    private int m_maskDepth;

    // Calls before this one are closed: a mask begins or ends here.
    private int m_openFrom;
    private Material? m_lastMaterial;
    private bool m_sameState;

    /// <summary>Where the camera looks, for what always shows it its flat side.</summary>
    public Vector3 viewForward { get; private set; } = Vector3.forward;

    public int drawCalls => m_callCount;
    public int vertexCount => m_vertexCount;

    /// <summary>Room for one four-cornered piece, to be filled at once; its corners run lower left, upper left, upper right, lower right.</summary>
    public Span<Vertex> AddQuad(Texture? texture, Material? material = null) => AddMesh(4, s_quad, texture, material);

    /// <summary>A four-cornered piece with a part of a texture; its corners run lower left, upper left, upper right, lower right.</summary>
    public void AddQuad(Texture? texture, Material? material, Rect uv, Color32 color, Vector3 lowerLeft, Vector3 upperLeft, Vector3 upperRight, Vector3 lowerRight)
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
        ref var call = ref CallFor(texture, material);
        var first = m_vertexCount;
        if (first + vertexCount > m_vertices.Length) Array.Resize(ref m_vertices, Math.Max(m_vertices.Length * 2, first + vertexCount));
        if (m_indexCount + indices.Length > m_indices.Length) Array.Resize(ref m_indices, Math.Max(m_indices.Length * 2, m_indexCount + indices.Length));

        var room = m_indices.AsSpan(m_indexCount, indices.Length);
        for (var i = 0; i < room.Length; i++) room[i] = (uint)(first + indices[i]);
        call.indexCount += indices.Length;
        m_indexCount += indices.Length;
        m_vertexCount += vertexCount;

        m_pieceStart = first;
        m_pieceWear = material?.Wear is { } worn ? m_rendererWear?.Over(worn) ?? worn : m_rendererWear;
        if (texture is null) m_pieceWear = (m_pieceWear ?? Wear.Nothing) with { plain = true };
        return m_vertices.AsSpan(first, vertexCount);
    }

    /// <summary>Until the matching pop, only what lies inside the given world rectangle shows; nested clips cut each other.</summary>
    public void PushClip(Rect world)
    {
        m_clips.Push(m_clip);
        m_clip = m_clip?.Intersect(world) ?? world;
        m_sameState = false;
    }

    public void PopClip()
    {
        m_clip = m_clips.Pop();
        m_sameState = false;
    }

    /// <summary>What is added until BeginMasked is a stencil: from there to EndMask only what lies on its opaque pixels shows.</summary>
    public void BeginMask(bool showMask)
    {
        m_masks.Push(new Mask(m_callCount, 0, showMask, false));
        CloseCalls();
    }

    public void BeginMasked()
    {
        var mask = m_masks.Pop();
        var count = m_callCount - mask.first;
        var stencil = mask.show ? Repeat(mask.first, count, Stencil.Raise) : mask.first;
        for (var i = 0; i < count; i++) m_calls[stencil + i].stencil = Stencil.Raise;
        m_masks.Push(new Mask(stencil, count, mask.show, true));
        m_maskDepth++;
        CloseCalls();
    }

    public void EndMask()
    {
        var mask = m_masks.Pop();
        Repeat(mask.first, mask.count, Stencil.Lower);
        m_maskDepth--;
        CloseCalls();
    }

    internal ReadOnlySpan<Vertex> Vertices => m_vertices.AsSpan(0, m_vertexCount);
    internal ReadOnlySpan<uint> Indices => m_indices.AsSpan(0, m_indexCount);
    internal ReadOnlySpan<DrawCall> Calls => m_calls.AsSpan(0, m_callCount);

    internal void Clear(Vector3 forward)
    {
        viewForward = forward;
        // Old calls would keep destroyed textures alive.
        m_calls.AsSpan(0, m_callCount).Clear();
        m_vertexCount = m_indexCount = m_callCount = m_openFrom = 0;
        Begin(null, null);
    }

    /// <summary>Everything up to the next call of this belongs to one renderer. Clips and masks that an earlier one left open end here.</summary>
    internal void Begin(Wear? wear, PropertyBlock? values)
    {
        FinishPiece();
        while (m_masks.TryPeek(out var open))
        {
            if (open.isRaised) EndMask();
            else m_masks.Pop();
        }
        m_clips.Clear();
        m_clip = null;
        m_rendererWear = wear;
        m_rendererValues = values;
        m_sameState = false;
    }

    internal void FinishPiece()
    {
        if (m_pieceWear is not { } wear) return;
        wear.Apply(m_vertices.AsSpan(m_pieceStart, m_vertexCount - m_pieceStart));
        m_pieceWear = null;
    }

    private ref DrawCall CallFor(Texture? texture, Material? material)
    {
        if (m_callCount > m_openFrom)
        {
            ref var last = ref m_calls[m_callCount - 1];
            var sameTexture = texture is null || last.texture == null || ReferenceEquals(last.texture, texture);
            if (sameTexture && (m_sameState && ReferenceEquals(m_lastMaterial, material) || last.HasState(NewCall(null, material))))
            {
                if (last.texture == null) last.texture = texture;
                Remember(material);
                return ref last;
            }
        }
        if (m_callCount == m_calls.Length) Array.Resize(ref m_calls, m_calls.Length * 2);
        m_calls[m_callCount] = NewCall(texture, material);
        Remember(material);
        return ref m_calls[m_callCount++];
    }

    private void Remember(Material? material)
    {
        m_lastMaterial = material;
        m_sameState = true;
    }

    private DrawCall NewCall(Texture? texture, Material? material)
    {
        var shader = material?.shader ?? Shader.sprite;
        return new DrawCall
        {
            texture = texture,
            shader = shader,
            variant = material?.Variant ?? "",
            multiply = material?.blend == Blend.Multiply,
            material = material is { IsOwn: true } ? material : null,
            values = m_rendererValues is { } values && shader.ReadsAny(values) ? values : null,
            clip = material?.Clip is { } cut ? m_clip?.Intersect(cut) ?? cut : m_clip,
            maskDepth = m_maskDepth,
            firstIndex = m_indexCount,
        };
    }

    private int Repeat(int first, int count, Stencil stencil)
    {
        FinishPiece();
        while (m_callCount + count > m_calls.Length) Array.Resize(ref m_calls, m_calls.Length * 2);
        for (var i = 0; i < count; i++) m_calls[m_callCount + i] = m_calls[first + i] with { stencil = stencil };
        m_callCount += count;
        return m_callCount - count;
    }

    private void CloseCalls() => m_openFrom = m_callCount;

    private readonly record struct Mask(int first, int count, bool show, bool isRaised);
}

/// <summary>Whether a call paints, or marks the pixels that a mask lets through, or takes the marks away again.</summary>
internal enum Stencil : byte { Paint, Raise, Lower }

/// <summary>A run of triangles that the graphics card draws at once.</summary>
internal struct DrawCall
{
    public Texture? texture;
    public Shader shader;
    public string variant;
    public bool multiply;

    /// <summary>Where the shader finds values of its own: the renderer's before the material's.</summary>
    public Material? material;
    public PropertyBlock? values;

    public Rect? clip;
    public Stencil stencil;
    public int maskDepth;
    public int firstIndex, indexCount;

    public readonly bool HasState(in DrawCall other) =>
        ReferenceEquals(shader, other.shader) && ReferenceEquals(variant, other.variant) && multiply == other.multiply
        && ReferenceEquals(material, other.material) && ReferenceEquals(values, other.values)
        && clip == other.clip && maskDepth == other.maskDepth;
}
