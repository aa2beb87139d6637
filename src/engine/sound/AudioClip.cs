using Holm.Core;

namespace Holm.Engine;

/// <summary>A sound: short ones lie decoded in memory, music is decoded while it plays.</summary>
public sealed class AudioClip : EngineObject
{
    // How often each has gone round, by name: one that is unloaded in between goes on counting.
    private static readonly Dictionary<string, int> s_rounds = [];

    private readonly LongFile m_file;
    private readonly int[] m_begins;
    private readonly bool m_isStream;
    private short[]? m_samples;

    private AudioClip(string name, LongFile file, SampleReader reader, bool stream)
    {
        this.name = name;
        m_file = file;
        channels = reader.channels;
        rate = reader.rate;
        length = (float)reader.frames / reader.rate;
        (m_isStream, m_begins) = (stream, reader.begins);
        if (!stream && Mix.isHeard)
            m_samples = ReadAll(reader);
    }

    /// <summary>Seconds.</summary>
    public float length { get; }

    internal int channels { get; }
    internal int rate { get; }

    /// <summary>Reads a packed sound or WAV; anything else is an InvalidDataException.</summary>
    public static AudioClip Load(string name, byte[] file, bool stream = false) => Load(name, new LongFile(file), stream);

    internal static AudioClip Load(string name, LongFile file, bool stream)
    {
        return new AudioClip(name, file, SampleReader.Open(file), stream);
    }

    internal SampleFeed Open(bool loop, MemoryFeed? spare = null)
    {
        var begin = loop ? GetNextBegin() : 0;
        return !Mix.isHeard ? new UnheardFeed((int)(length * rate), begin) { loop = loop }
            : m_isStream ? new StreamFeed(SampleReader.Open(m_file), begin) { loop = loop }
            : (spare ?? new()).Begin(m_samples ??= ReadAll(SampleReader.Open(m_file)), channels, loop, begin);
    }

    /// <summary>A tune that may begin in several places takes them in turn.</summary>
    private int GetNextBegin()
    {
        if (m_begins.Length == 0)
            return 0;
        var round = s_rounds.GetValueOrDefault(name);
        s_rounds[name] = round + 1;
        return m_begins[round % m_begins.Length];
    }

    private static short[] ReadAll(SampleReader reader)
    {
        var samples = new short[reader.frames * reader.channels];
        var part = new float[2048 * reader.channels];
        for (int done = 0, count; done < samples.Length && (count = reader.Read(part)) > 0; done += count)
            SampleFeed.Convert(part.AsSpan(0, Math.Min(count, samples.Length - done)), samples.AsSpan(done));
        return samples;
    }
}
