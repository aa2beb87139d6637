namespace Holm.Engine;

/// <summary>
/// For developers: writes what is heard to a WAV file, and music and effects alone to two more beside it. While it runs, every
/// sound is worked out, also where nobody listens.
/// </summary>
public sealed class Recording : IDisposable
{
    private const string Music = "Bgm";

    private readonly WavWriter m_file;
    private readonly Part m_music,
        m_effects;
    private readonly Dictionary<Voice, Sound> m_sounding = [];
    private readonly List<Sound> m_sounds = [];
    private float[] m_alone = [];

    private Recording(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        m_file = new WavWriter(path, Mix.Rate);
        m_music = new Part(Path.ChangeExtension(path, null) + "-music.wav");
        m_effects = new Part(Path.ChangeExtension(path, null) + "-effects.wav");
    }

    public static Recording? current { get; private set; }

    public LoudnessMeter music => m_music.Meter;
    public LoudnessMeter effects => m_effects.Meter;

    /// <summary>All that has begun, in its order.</summary>
    public IReadOnlyList<Sound> sounds => m_sounds;

    public static int Rate => Mix.Rate;

    /// <summary>Frames that have passed.</summary>
    public long frames { get; private set; }

    /// <summary>Frames that were cut off for being louder than a file or a device can say.</summary>
    public int clipped { get; private set; }

    public static Recording Begin(string path)
    {
        lock (Mix.Gate)
            return current = new Recording(path);
    }

    public void Dispose()
    {
        lock (Mix.Gate)
        {
            if (current == this)
                current = null;
            m_file.Dispose();
            m_music.Dispose();
            m_effects.Dispose();
        }
    }

    /// <summary>Adds a voice to the buffer as it would add itself.</summary>
    internal void MixInto(Span<float> buffer, Voice voice, bool wait)
    {
        if (m_alone.Length < buffer.Length)
            m_alone = new float[buffer.Length];
        var alone = m_alone.AsSpan(0, buffer.Length);
        alone.Clear();
        voice.MixInto(alone, Mix.Rate, wait);
        if (!m_sounding.TryGetValue(voice, out var sound))
        {
            sound = new Sound(
                voice.name,
                voice.group is { IsDestroyed: false } group && group.name.StartsWith(Music, StringComparison.Ordinal),
                frames
            );
            m_sounding.Add(voice, sound);
            m_sounds.Add(sound);
        }
        var part = sound.isMusic ? m_music : m_effects;
        part.Add(alone);
        sound.Add(alone);
        for (var i = 0; i < buffer.Length; i++)
            buffer[i] += alone[i];
        sound.isOver = voice.isOver;
        if (sound.isOver)
            m_sounding.Remove(voice);
    }

    /// <summary>The buffer is as it will be heard.</summary>
    internal void Finish(ReadOnlySpan<float> buffer)
    {
        m_file.Write(buffer);
        m_music.Finish(buffer.Length);
        m_effects.Finish(buffer.Length);
        for (var i = 0; i < buffer.Length; i += 2)
            if (Math.Max(MathF.Abs(buffer[i]), MathF.Abs(buffer[i + 1])) >= 1)
                clipped++;
        frames += buffer.Length / 2;
    }

    /// <summary>A sound that was heard, from this frame on.</summary>
    public sealed class Sound(string name, bool isMusic, long begin)
    {
        // Where two blocks of a streamed sound meet, and right after that.
        private const int Block = (int)(StreamFeed.BlockTime * Mix.Rate),
            Seam = 3,
            Beside = 60;

        private const double LowestOfSmall = 250;

        private double m_seams,
            m_beside;
        private int m_frames;
        private float m_last,
            m_before;

        public string name { get; } = name;
        public bool isMusic { get; } = isMusic;
        public long begin { get; } = begin;
        public long end => begin + m_frames;
        public bool isOver { get; internal set; }
        public LoudnessMeter meter { get; } = new(Mix.Rate);

        /// <summary>The same on speakers as small as those of a laptop.</summary>
        public LoudnessMeter smallMeter { get; } = new(Mix.Rate, LowestOfSmall);

        /// <summary>How much rougher it is where its blocks meet than beside that: about 1 when nothing ticks there.</summary>
        public double seams => m_beside == 0 ? 1 : m_seams / m_beside * Beside / Seam;

        internal void Add(ReadOnlySpan<float> samples)
        {
            meter.Add(samples);
            smallMeter.Add(samples);
            for (var i = 0; i < samples.Length; i += 2)
            {
                var roughness = MathF.Abs(samples[i] - 2 * m_last + m_before);
                var place = ++m_frames % Block;
                if (m_frames >= Block && place < Seam)
                    m_seams += roughness;
                else if (m_frames >= Block && place < Seam + Beside)
                    m_beside += roughness;
                (m_before, m_last) = (m_last, samples[i]);
            }
        }
    }

    /// <summary>Everything of one kind.</summary>
    private sealed class Part(string path) : IDisposable
    {
        private readonly WavWriter m_file = new(path, Mix.Rate);
        private float[] m_sum = [];

        public LoudnessMeter Meter { get; } = new(Mix.Rate);

        public void Add(ReadOnlySpan<float> samples)
        {
            if (m_sum.Length < samples.Length)
                m_sum = new float[samples.Length];
            for (var i = 0; i < samples.Length; i++)
                m_sum[i] += samples[i];
        }

        public void Finish(int length)
        {
            if (m_sum.Length < length)
                m_sum = new float[length];
            var sum = m_sum.AsSpan(0, length);
            m_file.Write(sum);
            Meter.Add(sum);
            sum.Clear();
        }

        public void Dispose() => m_file.Dispose();
    }
}
