/*
 * Lays down a 44-byte header with provisional sizes, appends samples behind it as they come, and
 * puts the real sizes in on Dispose.
 */
using System.Buffers.Binary;

namespace Holm.Engine;

/// <summary>Writes stereo samples as a WAV file of 16 bits.</summary>
internal sealed class WavWriter : IDisposable
{
    private const int Head = 44,
        Frame = 4;

    private readonly FileStream m_file;

    public WavWriter(string path, int rate)
    {
        m_file = File.Create(path);
        Span<byte> head = stackalloc byte[Head];
        "RIFF----WAVEfmt "u8.CopyTo(head);
        "data"u8.CopyTo(head[36..]);
        // Two 16-bit fields share one little-endian int, the earlier in the low half: 1 | 2 << 16
        // says PCM, then two channels.
        foreach (
            var (at, value) in (ReadOnlySpan<(int, int)>)
                [(16, 16), (20, 1 | 2 << 16), (24, rate), (28, rate * Frame), (32, Frame | 16 << 16)]
        )
            BinaryPrimitives.WriteInt32LittleEndian(head[at..], value);
        m_file.Write(head);
        WriteSizes(int.MaxValue);
    }

    public void Write(ReadOnlySpan<float> samples)
    {
        Span<byte> bytes = stackalloc byte[2];
        foreach (var sample in samples)
        {
            // Scaling by 32767 keeps both ends in range: 1 gives 32767, -1 gives -32767.
            BinaryPrimitives.WriteInt16LittleEndian(bytes, (short)(Math.Clamp(sample, -1, 1) * short.MaxValue));
            m_file.Write(bytes);
        }
    }

    public void Dispose()
    {
        WriteSizes((int)m_file.Length - Head);
        m_file.Dispose();
    }

    // Until it is closed they say "to the end", so that a file is whole also after a crash.
    private void WriteSizes(int data)
    {
        Span<byte> size = stackalloc byte[4];
        BinaryPrimitives.WriteInt32LittleEndian(size, data);
        m_file.Position = 40;
        m_file.Write(size);
        // This size leaves out its own first 8 bytes: 192000 bytes of data give 192036. Adding to
        // int.MaxValue would overflow.
        BinaryPrimitives.WriteInt32LittleEndian(size, data == int.MaxValue ? data : data + Head - 8);
        m_file.Position = 4;
        m_file.Write(size);
        // Otherwise the next samples would overwrite the header.
        m_file.Position = m_file.Length;
    }
}
