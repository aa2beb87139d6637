/*
 * Reads samples out of a packed sound without unpacking all of it at once. The head is read and
 * checked first, and its packet lengths tell where each packet lies. A read then goes stretch by
 * stretch: bits become whole numbers, these become strengths, strengths become samples, and
 * neighbours are turned into each other at their seams. As a seam needs both of its sides, two
 * stretches are held: the current one complete, the next one with only its beginning finished.
 * Reading on in order unpacks one new stretch at a time, while a jump starts again from the
 * beginning of a packet.
 */
using System.Buffers.Binary;
using Holm.Core;

namespace Holm.Engine;

/// <summary>
/// The head of a packed sound: its mark, samples a second, channels, frames, 1 when it goes round, where it may begin, and the lengths of its packets.
/// All are numbers of four bytes; the lists begin with their count.
/// </summary>
public sealed record PackedHead(int Rate, int Channels, int Frames, bool IsRing, int[] Begins, int[] Packets)
{
    private const int Mark = 0x444E5348,
        HighestRate = 192000;

    /// <summary>
    /// Seven numbers stand outside the lists: five fixed ones and two counts. With 1 beginning and
    /// 3 packets that is 4 * 11 = 44 bytes, which is also where the first packet begins.
    /// </summary>
    public int Size => sizeof(int) * (7 + Begins.Length + Packets.Length);

    /// <summary>Frames in the sense of the code, of which the last may be longer than the sound.</summary>
    public int Stretches => (Frames + SoundFrame.Length - 1) / SoundFrame.Length;

    public byte[] Write()
    {
        int[] numbers = [Mark, Rate, Channels, Frames, IsRing ? 1 : 0, Begins.Length, .. Begins, Packets.Length, .. Packets];
        var bytes = new byte[Size];
        for (var i = 0; i < numbers.Length; i++)
            BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(i * sizeof(int)), numbers[i]);
        return bytes;
    }

    /// <summary>
    /// The length is looked at first, so that a file too short for a mark gives false where Read
    /// would throw.
    /// </summary>
    public static bool IsAt(LongFile file) => file.Length > sizeof(int) && Read(file, 0) == Mark;

    public static PackedHead Read(LongFile file)
    {
        // The count of beginnings decides where the packet lengths stand: with 2 of them, that
        // list is at number 8.
        var begins = ReadList(file, 5);
        var head = new PackedHead(
            Read(file, 1),
            Read(file, 2),
            Read(file, 3),
            Read(file, 4) == 1,
            begins,
            ReadList(file, 6 + begins.Length)
        );
        // One or more frames mean at least one packet, which the reader needs to size its buffer.
        // 40000 frames are 40 stretches and so 3 packets. Negative lengths are refused on their
        // own because others could even them out in the sum.
        if (
            head is not { Rate: > 0 and <= HighestRate, Channels: 1 or 2, Frames: > 0 }
            || head.Packets.Length != (head.Stretches + SoundCode.FramesInPacket - 1) / SoundCode.FramesInPacket
            || head.Packets.Sum(static length => (long)length) + head.Size != file.Length
            || Array.Exists(head.Packets, static length => length < 0)
            || Array.Exists(head.Begins, begin => begin < 0 || begin >= head.Frames)
        )
            throw new InvalidDataException("the head of this sound is damaged");
        return head;
    }

    private static int[] ReadList(LongFile file, int at)
    {
        var count = Read(file, at);
        // Checked before the list is made, so that a damaged count can't ask for a huge one. In a
        // file of 40 bytes, a list at number 5 has at most 10 - 5 - 1 = 4 entries.
        if (count < 0 || count > file.Length / sizeof(int) - at - 1)
            throw new InvalidDataException("the head of this sound is damaged");
        return [.. Enumerable.Range(at + 1, count).Select(i => Read(file, i))];
    }

    private static int Read(LongFile file, int at)
    {
        Span<byte> number = stackalloc byte[sizeof(int)];
        if ((at + 1) * sizeof(int) > file.Length)
            throw new InvalidDataException("the head of this sound is cut off");
        file.Read(number, at * sizeof(int));
        return BinaryPrimitives.ReadInt32LittleEndian(number);
    }
}

/// <summary>Unpacks a sound stretch by stretch. One that goes round has no seam: its end is turned into its beginning like any two neighbours.</summary>
internal sealed class PackedReader : SampleReader
{
    /// <summary>
    /// The root of a half, which keeps the power of a pair: a middle of 1 and a side of 0 give
    /// 0.707 twice, whose squares add up to 1.
    /// </summary>
    private const float HalfPower = 0.70710678f;

    // The strengths within a step lie rather towards 0.
    private const float Inwards = 0.02f;

    private readonly LongFile m_file;
    private readonly PackedHead m_head;
    private readonly int[] m_places;
    private readonly byte[] m_packet;
    private readonly BitReader m_bits = new();
    private readonly SoundCode m_code;
    private readonly SoundFrame m_frame;
    private readonly Dictionary<int, Cosines> m_cosines = [];
    private Stretch m_now,
        m_next;
    /// <summary>
    /// The frame to read next, and the stretch that the code would give next. No stretch has the
    /// index -1, so the first one unpacked begins a packet.
    /// </summary>
    private int m_at,
        m_coded = -1;

    public PackedReader(LongFile file)
    {
        (m_file, m_head) = (file, PackedHead.Read(file));
        channels = m_head.Channels;
        rate = m_head.Rate;
        frames = m_head.Frames;
        begins = m_head.Begins;
        m_places = new int[m_head.Packets.Length];
        // With a head of 44 bytes and packets of 100 and 80, the places are 44 and 144.
        for (int i = 0, place = m_head.Size; i < m_places.Length; place += m_head.Packets[i++])
            m_places[i] = place;
        m_packet = new byte[m_head.Packets.Max()];
        m_code = new SoundCode(channels);
        m_frame = new SoundFrame(channels);
        (m_now, m_next) = (new Stretch(channels), new Stretch(channels));
        for (var size = SoundCode.Shortest; size <= SoundFrame.Length; size *= 2)
            m_cosines.Add(size, new Cosines(size));
    }

    public override int Read(Span<float> samples)
    {
        // Whole frames only: room for 5 values in two channels takes 2 frames and returns 4. At
        // the end this is 0 even for a sound that goes round; to go on, the caller has to seek.
        var count = (int)Math.Min(samples.Length / channels, frames - m_at);
        for (var done = 0; done < count; )
        {
            MoveTo(m_at / SoundFrame.Length);
            var from = m_at % SoundFrame.Length;
            // 100 frames from 1000 on are 24 of stretch 0 and 76 of stretch 1.
            var some = Math.Min(count - done, SoundFrame.Length - from);
            m_now.CopyTo(samples.Slice(done * channels, some * channels), from);
            (done, m_at) = (done + some, m_at + some);
        }
        return count * channels;
    }

    public override void Seek(int frame) => m_at = frame;

    /// <summary>Has a stretch ready, and the next one begun.</summary>
    private void MoveTo(int index)
    {
        if (m_now.Index == index)
            return;
        // After a jump the stretch before is needed too, but only to finish the beginning of the
        // wanted one. When reading on, m_next had its beginning finished by the last call.
        if (m_next.Index != index)
        {
            Unpack(m_now, index - 1);
            Unpack(m_next, index);
            m_now.Join(m_next);
        }
        (m_now, m_next) = (m_next, m_now);
        // A seam may be turned back just once, so the stretch that is joined here has to be
        // freshly unpacked.
        Unpack(m_next, index + 1);
        m_now.Join(m_next);
    }

    private void Unpack(Stretch into, int index)
    {
        // In a ring of 10 stretches, -1 becomes 9 and 10 becomes 0.
        if (m_head.IsRing)
            index = (index + m_head.Stretches) % m_head.Stretches;
        into.Index = index;
        // Old samples stay in place outside the sound, but the index -1 keeps Join from using
        // them.
        if (index < 0 || index >= m_head.Stretches)
        {
            into.Index = -1;
            return;
        }
        // Chances are learned from frame to frame, so only the very next one can follow on.
        // Otherwise the packet is read from its start: a jump to stretch 21 takes packet 1 and
        // goes through 16 to 21.
        if (index != m_coded || index % SoundCode.FramesInPacket == 0)
        {
            var packet = index / SoundCode.FramesInPacket;
            m_file.Read(m_packet.AsSpan(0, m_head.Packets[packet]), m_places[packet]);
            // The buffer is as long as the longest packet, so the reader has to be told where this
            // one ends.
            m_bits.Begin(m_packet, m_head.Packets[packet]);
            m_code.BeginPacket();
            m_coded = packet * SoundCode.FramesInPacket;
        }
        // Each pass overwrites m_frame, and the last one leaves the wanted stretch in it.
        for (; m_coded <= index; m_coded++)
            m_code.Code(m_bits, m_frame);
        into.Size = m_frame.Size;
        for (var channel = 0; channel < channels; channel++)
            Unpack(into.Samples[channel], m_frame.Values[channel]);
    }

    private void Unpack(Span<float> samples, ReadOnlySpan<int> values)
    {
        var size = m_frame.Size;
        for (var block = 0; block < SoundFrame.Length / size; block++)
        {
            for (var band = 0; band < SoundCode.Bands; band++)
            {
                // Two steps up double the size: step 40 gives 1, step 42 gives 2.
                var step = SoundCode.GetStep(m_frame.Steps[block * SoundCode.Bands + band]);
                var (from, length) = SoundCode.GetBand(band, size).GetOffsetAndLength(size);
                // A 3 becomes 2.98 steps, a -3 becomes -2.98, and 0 stays 0.
                for (var i = block * size + from; i < block * size + from + length; i++)
                    samples[i] = step * (values[i] - Inwards * Math.Sign(values[i]));
            }
            m_cosines[size].Transform(samples.Slice(block * size, size));
            // Four blocks of 256 have seams at 256, 512 and 768. The outer halves of the first and
            // last block are left for Join.
            if (block > 0)
                Cosines.Overlap(samples[..(block * size)], samples[(block * size)..], size, back: true);
        }
    }

    private sealed class Stretch(int channels)
    {
        public readonly float[][] Samples = [.. Enumerable.Range(0, channels).Select(static _ => new float[SoundFrame.Length])];

        public int Index = -1,
            Size;

        /// <summary>Finishes its end and the beginning of the next one, unless the sound begins or ends between them.</summary>
        public void Join(Stretch next)
        {
            // The shorter blocks set how far the turn reaches: between sizes 1024 and 128 it
            // changes 64 samples on each side.
            for (var channel = 0; Index >= 0 && next.Index >= 0 && channel < Samples.Length; channel++)
                Cosines.Overlap(Samples[channel], next.Samples[channel], Math.Min(Size, next.Size), back: true);
        }

        public void CopyTo(Span<float> samples, int from)
        {
            if (Samples.Length == 1)
            {
                Samples[0].AsSpan(from, samples.Length).CopyTo(samples);
                return;
            }
            // Packed are what both sides have in common and what they differ in.
            for (var i = 0; i < samples.Length; i += 2, from++)
            {
                var (middle, side) = (HalfPower * Samples[0][from], HalfPower * Samples[1][from]);
                (samples[i], samples[i + 1]) = (middle + side, middle - side);
            }
        }
    }
}
