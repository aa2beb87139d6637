/*
 * Turns samples into a head followed by packets of coded frames. Pack builds a Packer, whose
 * constructor pads the channels to whole frames, finds what the ear misses and turns stereo into
 * sum and difference. WritePackets then chooses a block size for each frame, transforms the
 * channels, and rounds and codes frame after frame. m_channels is changed in place on the way: it
 * holds samples until Turn has run on it and strengths of frequencies afterwards, so ChooseSizes
 * has to come first.
 */
using Holm.Engine;

namespace Holm.Content.Sound;

/// <summary>
/// Packs a sound into about a tenth of its size. What is left out lies below what ears can tell beside the rest: steps are as coarse as the sound around
/// them hides.
/// </summary>
public sealed class Packer
{
    private const int Slot = SoundCode.Shortest,
        Length = SoundFrame.Length;

    // Values nearer to 0 than this part of a step are left out.
    private const float LeastOfStep = 0.55f;

    private readonly float[][] m_channels;
    private readonly bool m_isRing;
    /// <summary>
    /// By slot, then by band. FindStep also reads the slot at which a block ends, so there must be
    /// one entry beyond the last slot.
    /// </summary>
    private readonly double[][] m_hidden;
    private readonly Dictionary<int, Cosines> m_cosines = [];

    private Packer(float[][] channels, int rate, bool isRing)
    {
        m_isRing = isRing;
        // Rounds up to whole frames; the samples added are zeros.
        var length = (channels[0].Length + Length - 1) / Length * Length;
        m_channels = [.. channels.Select(samples => samples.Concat(new float[length - samples.Length]).ToArray())];
        // Has to run before the loop below, while the channels are still left and right.
        m_hidden = Masking.Find(m_channels, rate, isRing);
        if (channels.Length == 2)
            for (var i = 0; i < length; i++)
            {
                var (left, right) = (m_channels[0][i], m_channels[1][i]);
                // The factor keeps the energy: 1 and 1 become 1.41 and 0. Where both sides are
                // alike the second channel is 0 and costs few bits.
                m_channels[0][i] = (left + right) * MathF.Sqrt(0.5f);
                m_channels[1][i] = (left - right) * MathF.Sqrt(0.5f);
            }
        // The keys of this dictionary are also the sizes that ChooseSizes tries.
        for (var size = Slot; size <= Length; size *= 2)
            m_cosines.Add(size, new Cosines(size));
    }

    /// <param name="begins">Where a sound that goes round may begin.</param>
    public static byte[] Pack(float[][] channels, int rate, bool isRing, int[] begins)
    {
        // Padding would put a gap of silence into each round, so a ring must fill its frames by
        // itself.
        if (isRing && channels[0].Length % Length != 0)
            throw new ArgumentException($"a sound that goes round must have a multiple of {Length} samples");
        var packets = new Packer(channels, rate, isRing).WritePackets();
        // The head gets the length before padding, and the length of each packet.
        var head = new PackedHead(rate, channels.Length, channels[0].Length, isRing, begins, [.. packets.Select(packet => packet.Length)]);
        return [.. head.Write(), .. packets.SelectMany(packet => packet)];
    }

    private List<byte[]> WritePackets()
    {
        var sizes = ChooseSizes();
        // From here on m_channels holds what Round needs and no longer any samples.
        Turn(m_channels, sizes);
        var code = new SoundCode(m_channels.Length);
        var frame = new SoundFrame(m_channels.Length);
        var packets = new List<byte[]>();
        // The last packet may have fewer frames than the others.
        foreach (var packet in Enumerable.Range(0, sizes.Length).Chunk(SoundCode.FramesInPacket))
        {
            var bits = new BitWriter();
            code.BeginPacket();
            foreach (var index in packet)
            {
                frame.Size = sizes[index];
                Round(frame, index);
                code.Code(bits, frame);
            }
            packets.Add(bits.Finish());
        }
        return packets;
    }

    /// <summary>For each frame the size of blocks that needs the fewest bits.</summary>
    private int[] ChooseSizes()
    {
        var (sizes, least) = (new int[m_channels[0].Length / Length], new double[m_channels[0].Length / Length]);
        Array.Fill(least, double.MaxValue);
        foreach (var size in m_cosines.Keys)
        {
            // Each trial needs a fresh copy, because Turn overwrites what it is given.
            var turned = m_channels.Select(samples => samples.ToArray()).ToArray();
            Turn(turned, [.. sizes.Select(_ => size)]);
            for (var index = 0; index < sizes.Length; index++)
            {
                var bits = 0.0;
                for (var at = index * Length; at < (index + 1) * Length; at += size)
                for (var band = 0; band < SoundCode.Bands; band++)
                {
                    var step = SoundCode.GetStep(FindStep(band, at, size));
                    // An estimate, not a real coding: 0.7 bits for each band of a block, and for
                    // each strength 0.75 * log2(1 + (strength / step)²). A strength of one step
                    // costs 0.75 bits, one of three steps about 2.5.
                    bits += 0.7;
                    foreach (var samples in turned)
                    foreach (var strength in samples.AsSpan(at, size)[SoundCode.GetBand(band, size)])
                        bits += 0.75 * Math.Log2(1 + strength * strength / (step * step));
                }
                // Each frame chooses for itself, though the trial gave its neighbours the same
                // size. On a tie the size tried first stays.
                if (bits < least[index])
                    (sizes[index], least[index]) = (size, bits);
            }
        }
        return sizes;
    }

    /// <summary>
    /// Works in two passes over each channel. All borders must be overlapped before any block is
    /// transformed, since a transform replaces the samples that the next border still needs.
    /// </summary>
    private void Turn(float[][] channels, int[] sizes)
    {
        foreach (var samples in channels)
        {
            for (var index = 0; index < sizes.Length; index++)
            for (var at = index * Length; at < (index + 1) * Length; at += sizes[index])
            {
                // Without a ring nothing comes before the first block.
                if (at == 0 && !m_isRing)
                    continue;
                // The overlap is as long as the smaller of the two blocks at the border: a block
                // of Length / 4 after one of Length overlaps by Length / 4. In a ring, the last
                // frame comes before the first.
                var before = at > index * Length ? sizes[index] : sizes[(index + sizes.Length - 1) % sizes.Length];
                Cosines.Overlap(at == 0 ? samples : samples.AsSpan(0, at), samples.AsSpan(at), Math.Min(before, sizes[index]), back: false);
            }
            for (var index = 0; index < sizes.Length; index++)
            for (var at = index * Length; at < (index + 1) * Length; at += sizes[index])
                m_cosines[sizes[index]].Transform(samples.AsSpan(at, sizes[index]));
        }
    }

    private void Round(SoundFrame frame, int index)
    {
        for (var block = 0; block < Length / frame.Size; block++)
        for (var band = 0; band < SoundCode.Bands; band++)
        {
            // ChooseSizes calls FindStep with the same arguments, so its estimate rests on the
            // steps used here. All channels share the step of a band.
            var number = FindStep(band, index * Length + block * frame.Size, frame.Size);
            frame.Steps[block * SoundCode.Bands + band] = number;
            var step = SoundCode.GetStep(number);
            var (from, length) = SoundCode.GetBand(band, frame.Size).GetOffsetAndLength(frame.Size);
            for (var i = block * frame.Size + from; i < block * frame.Size + from + length; i++)
            for (var channel = 0; channel < m_channels.Length; channel++)
            {
                var strength = m_channels[channel][index * Length + i] / step;
                // Adds 0.45 and cuts: 0.5 of a step becomes 0, 0.6 becomes 1, and 1.5 only 1. The
                // sign is put back afterwards.
                frame.Values[channel][i] = Math.Sign(strength) * (int)(Math.Abs(strength) + 1 - LeastOfStep);
            }
        }
    }

    /// <summary>The steps whose rounding the quietest moment of a block hides, or nearly so when the rest of it is much louder.</summary>
    private int FindStep(int band, int at, int size)
    {
        // Works on logarithms, half from the quietest slot and half from the mean. Logarithms of
        // -10, -10 and -4 have the least -10 and the mean -8, so the result is 3.58 - 5 - 4 + 40,
        // rounded to 35.
        var (least, sum, count) = (double.MaxValue, 0.0, 0);
        for (var slot = at / Slot; slot <= (at + size) / Slot; slot++, count++)
        {
            var hidden = Math.Log2(m_hidden[slot][band]);
            (least, sum) = (Math.Min(least, hidden), sum + hidden);
        }
        return (int)Math.Round(Math.Log2(12) + least * 0.5 + sum / count * 0.5) + 40;
    }
}
