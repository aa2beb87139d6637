using Holm.Core;

namespace Holm.Engine;

/// <summary>A sound: short ones lie decoded in memory, music is decoded while it plays.</summary>
public sealed class AudioClip : EngineObject
{
    private readonly LongFile m_file;
    private readonly bool m_isStream;
    private short[]? m_samples;

    private AudioClip(string name, LongFile file, SampleReader reader, bool stream)
    {
        this.name = name;
        m_file = file;
        (channels, rate, length) = (reader.channels, reader.rate, (float)reader.frames / reader.rate);
        m_isStream = stream;
        if (!stream && Mix.isHeard)
            m_samples = ReadAll(reader);
    }

    /// <summary>Seconds.</summary>
    public float length { get; }

    internal int channels { get; }
    internal int rate { get; }

    /// <summary>Reads OGG Vorbis or WAV; anything else is an InvalidDataException.</summary>
    public static AudioClip Load(string name, byte[] file, bool stream = false) => Load(name, new LongFile(file), stream);

    internal static AudioClip Load(string name, LongFile file, bool stream)
    {
        using var reader = SampleReader.Open(file);
        return new AudioClip(name, file, reader, stream);
    }

    internal SampleFeed Open(bool loop, MemoryFeed? spare = null) =>
        !Mix.isHeard ? new UnheardFeed((int)(length * rate)) { loop = loop }
        : m_isStream ? new StreamFeed(SampleReader.Open(m_file)) { loop = loop }
        : (spare ?? new()).Begin(m_samples ??= ReadAll(SampleReader.Open(m_file)), channels, loop);

    private static short[] ReadAll(SampleReader reader)
    {
        var samples = new short[reader.frames * reader.channels];
        var part = new float[2048 * reader.channels];
        for (int done = 0, count; done < samples.Length && (count = reader.Read(part)) > 0; done += count)
            SampleFeed.Convert(part.AsSpan(0, Math.Min(count, samples.Length - done)), samples.AsSpan(done));
        return samples;
    }
}
