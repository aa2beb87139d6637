/*
 * Writes what a frame is drawn from into one byte buffer and compares it with the frame kept
 * before. Begin empties the buffer, Add appends a camera and its draw list, IsAsBefore compares,
 * and Keep makes this frame the one to compare with. Keep swaps the two buffers, so Begin has to
 * come before the next Add.
 */
using System.Runtime.InteropServices;

namespace Holm.Engine;

/// <summary>All that a picture is made of, by value: one that would look like the last needn't be drawn.</summary>
internal sealed class PictureRecord
{
    private byte[] m_bytes = new byte[1 << 18],
        m_last = [];
    private int m_length,
        m_lastLength;

    public void Begin()
    {
        m_length = 0;
        // What textures hold is known by how often any was written to.
        Add([Screen.width, Screen.height, Texture.Changes]);
    }

    public void Add(Camera camera, DrawList list)
    {
        var (view, area, color) = (View.Of(camera), camera.pixelRect, camera.backgroundColor);
        Add([view.x, view.y, new(area.x, area.y, area.width, area.height), new(color.r, color.g, color.b, color.a)]);
        Add([(int)camera.clearFlags, list.vertexCount, list.drawCalls]);
        Add(list.Vertices);
        Add(list.Indices);
        foreach (ref readonly var call in list.Calls)
            Add(call);
    }

    /// <summary>Whether it would look like the last that was kept.</summary>
    public bool IsAsBefore => m_bytes.AsSpan(0, m_length).SequenceEqual(m_last.AsSpan(0, m_lastLength));

    /// <summary>It is being shown.</summary>
    public void Keep()
    {
        (m_bytes, m_last) = (m_last, m_bytes);
        m_lastLength = m_length;
    }

    private void Add(in DrawCall call)
    {
        var clip = call.clip ?? default;
        Add([new System.Numerics.Vector4(clip.x, clip.y, clip.width, clip.height)]);
        // No clip and an empty clip at the origin both write four zeros above; the first flag
        // tells them apart.
        Add([call.clip is null ? 0 : 1, call.multiply ? 1 : 0, (int)call.stencil, call.maskDepth, call.firstIndex, call.indexCount]);
        // The version tells a replaced shader text from the old one under the same instance id.
        // The length ahead of the variant keeps its characters from passing for the next field.
        Add([IdOf(call.texture), call.shader.GetInstanceID(), call.shader.Version, call.variant.Length]);
        Add(call.variant.AsSpan());
        Add(call.values);
        Add(call.material);
    }

    private void Add(Material? material) => Add(material?.Values);

    private void Add(PropertyBlock? values)
    {
        var count = values?.count ?? 0;
        Add([count]);
        for (var i = 0; i < count; i++)
        {
            var (name, value, texture) = values![i];
            Add([name.id, IdOf(texture)]);
            Add([value]);
        }
    }

    private void Add<T>(ReadOnlySpan<T> values)
        where T : unmanaged
    {
        var bytes = MemoryMarshal.AsBytes(values);
        // After the first Keep this buffer has length 0, where doubling gives nothing, so the
        // needed length decides. A full buffer of 262144 bytes that needs 100 more grows to
        // 524288.
        if (m_length + bytes.Length > m_bytes.Length)
            Array.Resize(ref m_bytes, Math.Max(m_bytes.Length * 2, m_length + bytes.Length));
        bytes.CopyTo(m_bytes.AsSpan(m_length));
        m_length += bytes.Length;
    }

    private static int IdOf(Texture? texture) => texture is null ? 0 : texture.GetInstanceID();
}
