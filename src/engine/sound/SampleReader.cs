using System.Buffers.Binary;
using Holm.Core;

namespace Holm.Engine;

/// <summary>Turns a sound file into samples, from its beginning to its end. A frame is one sample of every channel.</summary>
internal abstract class SampleReader
{
    public int channels { get; protected init; }
    public int rate { get; protected init; }
    public long frames { get; protected init; }

    /// <summary>Where a sound that goes round may begin; none for its first frame.</summary>
    public int[] begins { get; protected init; } = [];

    /// <summary>Opens a packed sound or WAV; anything else is an InvalidDataException.</summary>
    public static SampleReader Open(LongFile file) => PackedHead.IsAt(file) ? new PackedReader(file) : new WavReader(file);

    /// <summary>Fills the span with interleaved samples and tells how many; fewer than asked only at the end.</summary>
    public abstract int Read(Span<float> samples);

    /// <summary>Reads on from that frame.</summary>
    public abstract void Seek(int frame);
}

/// <summary>Uncompressed sound with 8, 16, 24 or 32 bits a sample, or floats.</summary>
internal sealed class WavReader : SampleReader
{
    private const int LongestFormat = 26,
        SamplesAtOnce = 2048;

    private readonly LongFile m_file;
    private readonly int m_start,
        m_bytes;
    private readonly bool m_isFloat;
    private int m_at;

    public WavReader(LongFile file)
    {
        m_file = file;
        var (head, dataLength) = (file.ReadPart(0, 12), 0);
        if (head.Length < 12 || !head.AsSpan().StartsWith("RIFF"u8) || !head.AsSpan(8).StartsWith("WAVE"u8))
            throw new InvalidDataException("neither a packed sound nor WAV");
        for (var at = 12; at + 8 <= file.Length; )
        {
            head = file.ReadPart(at, 8 + LongestFormat);
            var length = (int)Math.Min(BinaryPrimitives.ReadUInt32LittleEndian(head.AsSpan(4)), (uint)(file.Length - at - 8));
            var chunk = head.AsMemory(8);
            if (head.AsSpan().StartsWith("fmt "u8) && length >= 16)
            {
                var format = BinaryPrimitives.ReadUInt16LittleEndian(chunk.Span);
                channels = BinaryPrimitives.ReadUInt16LittleEndian(chunk.Span[2..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(chunk.Span[4..]);
                m_bytes = BinaryPrimitives.ReadUInt16LittleEndian(chunk.Span[14..]) / 8;
                // The extensible kind names the format again, at the head of a longer id.
                if (format == 0xFFFE && length >= LongestFormat)
                    format = BinaryPrimitives.ReadUInt16LittleEndian(chunk.Span[24..]);
                m_isFloat = format == 3;
                if (format is not (1 or 3) || m_isFloat && m_bytes != 4)
                    throw new InvalidDataException($"WAV format {format} isn't read");
            }
            if (head.AsSpan().StartsWith("data"u8))
                (m_start, dataLength) = (at + 8, length);
            at += 8 + length + (length & 1);
        }
        if (m_bytes is < 1 or > 4 || channels < 1 || rate < 1)
            throw new InvalidDataException("this WAV file doesn't say how its sound is written");
        frames = dataLength / (m_bytes * channels);
    }

    public override int Read(Span<float> samples)
    {
        var count = Math.Min(samples.Length, (int)frames * channels - m_at);
        Span<byte> data = stackalloc byte[SamplesAtOnce * m_bytes];
        for (var done = 0; done < count; done += SamplesAtOnce)
        {
            var some = Math.Min(SamplesAtOnce, count - done);
            m_file.Read(data[..(some * m_bytes)], m_start + (m_at + done) * m_bytes);
            for (var i = 0; i < some; i++)
                samples[done + i] = Sample(data.Slice(i * m_bytes, m_bytes));
        }
        m_at += count;
        return count;
    }

    public override void Seek(int frame) => m_at = frame * channels;

    private float Sample(ReadOnlySpan<byte> data) =>
        m_bytes switch
        {
            1 => (data[0] - 128) / 128f,
            2 => BinaryPrimitives.ReadInt16LittleEndian(data) / 32768f,
            3 => (data[0] | data[1] << 8 | (sbyte)data[2] << 16) / 8388608f,
            _ when m_isFloat => BinaryPrimitives.ReadSingleLittleEndian(data),
            _ => BinaryPrimitives.ReadInt32LittleEndian(data) / 2147483648f,
        };
}
