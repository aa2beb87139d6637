/*
 * Draws the lists of a picture through OpenGL. Begin clears the whole frame, then Paint runs once
 * for each camera: it uploads that camera's list and issues its calls one by one, setting scissor,
 * stencil, blending and program for each. Copy uses the same upload and draw path to fill a
 * texture halfway through a picture, then returns to the frame. OpenGL keeps its settings between
 * calls, so each step here either sets what it needs or puts back what it changed.
 */
using System.Runtime.InteropServices;

namespace Holm.Engine;

/// <summary>Hands draw lists to the graphics card. There is one for each window, and it lives as long.</summary>
internal sealed unsafe class Painter : IDisposable
{
    // The card may still read what the last cameras and frames gave it, so each list goes into the next of several buffers.
    private readonly Buffers[] m_buffers = new Buffers[6];
    private readonly Dictionary<(Shader shader, string variant, bool marks), ShaderProgram> m_programs = [];

    private readonly DrawList m_copy = new();
    private int m_next;
    private Texture? m_white;

    public Painter() => Graphics.hasCard = true;

    /// <summary>What it draws on: the window unless it is set.</summary>
    public uint frame { get; set; }

    /// <summary>Starts a picture; where no camera draws it stays black.</summary>
    public void Begin()
    {
        Gl.BindFrame(frame);
        Gl.ClearColor(Color.black);
        Gl.Clear(Gl.ColorBits | Gl.StencilBits);
    }

    public void Paint(DrawList list, Camera camera)
    {
        var area = camera.pixelRect;
        Gl.Viewport((int)area.x, (int)area.y, (int)area.width, (int)area.height);
        // Comes before the test for an empty list, so a camera with nothing to show still clears
        // its area.
        Clear(camera, area);
        if (list.drawCalls == 0)
            return;

        Upload(list);
        var view = View.Of(camera);
        foreach (ref readonly var call in list.Calls)
        {
            // The call before may have left its own scissor on, so a call without a clip has to
            // turn it off.
            if (call.clip is not { } clip)
                Gl.Disable(Gl.ScissorTest);
            else if (!Clip(clip, camera, area))
                continue;
            Draw(call, view);
        }
        // These settings outlast the list. A scissor left on, for example, would cut the clearing
        // in the next Begin, which doesn't turn it off itself.
        Gl.SetVisible(true);
        Gl.Disable(Gl.ScissorTest);
        Gl.Disable(Gl.StencilTest);
        Gl.UseVertices(0);
    }

    /// <summary>Copies what was drawn so far into a texture, through a material if there is one.</summary>
    public void Copy(Texture target, Material? material)
    {
        // The picture is read first, because from NewFrame until BindFrame below drawing goes to
        // the target.
        var source = new Texture(Screen.width, Screen.height);
        source.CopyFromPicture();
        var copy = Gl.NewFrame(target.Handle);
        Gl.Viewport(0, 0, target.width, target.height);
        Gl.Disable(Gl.ScissorTest);

        // The card counts rows from the bottom, textures from the top.
        var corners = m_copy.AddQuad(source, material);
        corners[0] = new Vertex(new Vector2(-1, -1), new Vector2(0, 1), Color.white);
        corners[1] = new Vertex(new Vector2(-1, 1), new Vector2(0, 0), Color.white);
        corners[2] = new Vertex(new Vector2(1, 1), new Vector2(1, 0), Color.white);
        corners[3] = new Vertex(new Vector2(1, -1), new Vector2(1, 1), Color.white);
        m_copy.Finish();
        Upload(m_copy);
        // This view leaves the corners where they are, so -1 to 1 spans the whole target. The list
        // holds one quad and therefore one call.
        Draw(m_copy.Calls[0], new View(new(1, 0, 0, 0), new(0, 1, 0, 0)));
        m_copy.Clear(Vector3.forward, null);

        // The viewport remains that of the target; Paint sets its own for the next camera.
        Gl.FreeFrame(copy);
        Gl.BindFrame(frame);
        EngineObject.Destroy(source);
    }

    public void Dispose()
    {
        foreach (var buffers in m_buffers)
            buffers.Free();
        foreach (var program in m_programs.Values)
            program.Dispose();
        EngineObject.Destroy(m_white);
        Graphics.hasCard = false;
    }

    private static void Clear(Camera camera, Rect area)
    {
        if (camera.clearFlags == ClearFlags.Nothing)
            return;
        // Clearing in OpenGL ignores the viewport but obeys the scissor, which keeps the other
        // cameras' areas untouched.
        Scissor(area);
        Gl.ClearColor(camera.backgroundColor);
        Gl.Clear(Gl.ColorBits | Gl.StencilBits);
        Gl.Disable(Gl.ScissorTest);
    }

    private void Upload(DrawList list)
    {
        // With two cameras that both draw and no copies, a buffer is written again only after
        // three pictures.
        m_next = (m_next + 1) % m_buffers.Length;
        m_buffers[m_next].Fill(list.Vertices, list.Indices);
        Gl.Enable(Gl.Blend);
    }

    private void Draw(in DrawCall call, in View view)
    {
        SetStencil(call);
        // Outside multiply the source counts in full, so its colours must arrive already
        // multiplied by their alpha, as PictureLevels decodes them.
        Gl.BlendFunc(call.multiply ? Gl.FromColor : Gl.One, Gl.UpToOpaque);
        ProgramFor(call).Use(view, call.values, call.material, White);
        Gl.BindTexture((call.texture is { IsDestroyed: false } texture ? texture : White).Handle);
        Gl.DrawTriangles(call.firstIndex, call.indexCount);
    }

    private static bool Clip(Rect world, Camera camera, Rect area)
    {
        Vector2 from = camera.WorldToScreenPoint(world.position),
            to = camera.WorldToScreenPoint(world.position + world.size);
        // The edges are rounded, not the size, so that clips sharing an edge meet at the same
        // pixel. From 10.4 to 20.6 gives 10 to 21, a width of 11, where rounding the width of 10.2
        // would give 10.
        var pixels = new Rect(
            MathF.Round(from.x),
            MathF.Round(from.y),
            MathF.Round(to.x) - MathF.Round(from.x),
            MathF.Round(to.y) - MathF.Round(from.y)
        ).Intersect(area);
        // Nothing of the call can show, so Paint skips it and the scissor stays as it was.
        if (pixels.width <= 0 || pixels.height <= 0)
            return false;
        Scissor(pixels);
        return true;
    }

    private static void Scissor(Rect pixels)
    {
        Gl.Enable(Gl.ScissorTest);
        Gl.Scissor((int)pixels.x, (int)pixels.y, (int)pixels.width, (int)pixels.height);
    }

    /// <summary>
    /// The stencil counts the masks around each pixel. A mask at depth 0 raises pixels from 0 to 1,
    /// its content has depth 1 and paints where it finds 1, and the lowering call, again with depth
    /// 0, looks for 0 + 1 and brings them back to 0. Since raising needs an exact match,
    /// overlapping pieces of one mask count once: the second finds 1, not 0.
    /// </summary>
    private static void SetStencil(in DrawCall call)
    {
        var paints = call.stencil == Stencil.Paint;
        Gl.SetVisible(paints);
        if (paints && call.maskDepth == 0)
        {
            Gl.Disable(Gl.StencilTest);
            return;
        }
        Gl.Enable(Gl.StencilTest);
        Gl.StencilFunc(Gl.Equal, call.maskDepth + (call.stencil == Stencil.Lower ? 1 : 0), 0xFF);
        Gl.StencilOp(
            Gl.Keep,
            Gl.Keep,
            paints ? Gl.Keep
                : call.stencil == Stencil.Raise ? Gl.Raise
                : Gl.Lower
        );
    }

    private ShaderProgram ProgramFor(in DrawCall call)
    {
        var marks = call.stencil != Stencil.Paint;
        var key = (call.shader, call.variant, marks);
        // A shader with a new version makes the kept program stale; it is freed and replaced under
        // the same key.
        if (m_programs.TryGetValue(key, out var program) && program.version == call.shader.Version)
            return program;
        program?.Dispose();
        return m_programs[key] = new ShaderProgram(call.shader, call.variant, marks);
    }

    private Texture White
    {
        get
        {
            if (m_white != null)
                return m_white;
            m_white = new Texture(1, 1);
            m_white.Write(0, 0, 1, 1, [255, 255, 255, 255]);
            return m_white;
        }
    }

    /// <summary>Room on the card for one list, which grows when a longer one comes.</summary>
    private struct Buffers
    {
        /// <summary>
        /// Zero until the first Grow, which Free takes as nothing to free.
        /// </summary>
        private uint m_layout,
            m_vertices,
            m_indices;
        private int m_vertexRoom,
            m_indexRoom;

        public void Fill(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<uint> indices)
        {
            if (vertices.Length > m_vertexRoom || indices.Length > m_indexRoom)
                Grow(vertices.Length, indices.Length);
            // In OpenGL the binding of the index buffer belongs to the layout, so the layout must
            // be bound before the indices are written.
            Gl.UseVertices(m_layout);
            Gl.WriteBuffer(Gl.Vertices, m_vertices, vertices);
            Gl.WriteBuffer(Gl.Indices, m_indices, indices);
        }

        public readonly void Free()
        {
            if (m_layout == 0)
                return;
            Gl.FreeVertices(m_layout);
            Gl.FreeBuffer(m_vertices);
            Gl.FreeBuffer(m_indices);
        }

        private void Grow(int vertices, int indices)
        {
            Free();
            // Half as much again spares a new buffer each time a list gets slightly longer: 2000
            // vertices make room for 3000, 100 for 1024. Both sizes follow the present list, so
            // the buffer that was long enough may come out smaller.
            m_vertexRoom = Math.Max(vertices * 3 / 2, 1024);
            m_indexRoom = Math.Max(indices * 3 / 2, 1536);
            m_layout = Gl.NewVertices();
            Gl.UseVertices(m_layout);
            m_vertices = Gl.NewBuffer(Gl.Vertices, m_vertexRoom * sizeof(Vertex));
            m_indices = Gl.NewBuffer(Gl.Indices, m_indexRoom * sizeof(uint));
            // The first number is the place where the shader programs read the field, so it must
            // change together with them.
            Numbers(0, 3, nameof(Vertex.position));
            Numbers(1, 2, nameof(Vertex.uv));
            Color(2, nameof(Vertex.color));
            Color(3, nameof(Vertex.overlay));
            Color(4, nameof(Vertex.effects));
            Numbers(5, 2, nameof(Vertex.uv1));
            Numbers(6, 2, nameof(Vertex.uv2));
        }

        private static void Numbers(int index, int count, string field) => Attribute(index, count, Gl.Float, false, field);

        /// <summary>
        /// Four bytes that the shader sees as 0 to 1: 255 arrives as 1.
        /// </summary>
        private static void Color(int index, string field) => Attribute(index, 4, Gl.UnsignedByte, true, field);

        private static void Attribute(int index, int parts, int type, bool upToOne, string field) =>
            Gl.SetAttribute(index, parts, type, upToOne, sizeof(Vertex), (int)Marshal.OffsetOf<Vertex>(field));
    }
}
