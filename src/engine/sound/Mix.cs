namespace Holm.Engine;

/// <summary>All voices that sound now, and what they sound like together.</summary>
internal static class Mix
{
    public const int Rate = 48000;

    private static readonly List<Voice> s_voices = [],
        s_spent = [];
    private static Limiter s_limiter = new();
    private static float s_due;

    /// <summary>Held while the voices are mixed.</summary>
    public static object Gate => s_voices;

    public static bool isSilent => s_voices.Count == 0 && Recording.current is null;

    /// <summary>Samples are worked out: somebody listens, or a recording runs.</summary>
    public static bool isHeard => !Time.isHurried || Recording.current is not null;

    /// <summary>One that is over and that its source has let go of, if there is one: a fight plays dozens of sounds a second.</summary>
    public static Voice TakeVoice()
    {
        lock (s_voices)
        {
            var at = s_spent.FindLastIndex(static voice => voice.isStopped);
            if (at < 0)
                return new Voice();
            var voice = s_spent[at];
            s_spent.RemoveAt(at);
            return voice;
        }
    }

    public static void Add(Voice voice)
    {
        lock (s_voices)
            s_voices.Add(voice);
    }

    /// <summary>Lets time pass unheard.</summary>
    public static void Skip(float seconds)
    {
        if (Recording.current is not null)
        {
            FillUnheard(seconds);
            return;
        }
        foreach (var voice in s_voices)
            voice.Skip(seconds);
        RetireVoices();
    }

    public static void Clear()
    {
        s_voices.Clear();
        s_limiter = new Limiter();
        Recording.current?.Dispose();
    }

    /// <summary>Fills a stereo buffer; when many sounds together are too loud, all become softer for a moment.</summary>
    public static void Fill(Span<float> buffer, bool wait)
    {
        buffer.Clear();
        lock (s_voices)
        {
            foreach (var voice in s_voices)
            {
                if (Recording.current is { } recording)
                    recording.MixInto(buffer, voice, wait);
                else
                    voice.MixInto(buffer, Rate, wait);
            }
            RetireVoices();
        }
        s_limiter.Pass(buffer);
        Recording.current?.Finish(buffer);
    }

    private static void FillUnheard(float seconds)
    {
        s_due += seconds * Rate;
        Span<float> buffer = stackalloc float[2 * Rate / 100];
        for (; s_due >= buffer.Length / 2; s_due -= buffer.Length / 2)
            Fill(buffer, true);
    }

    private static void RetireVoices() =>
        s_voices.RemoveAll(static voice =>
        {
            if (voice.isOver)
                s_spent.Add(voice);
            return voice.isOver;
        });
}
