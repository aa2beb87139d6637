namespace Holm.Engine;

/// <summary>All voices that sound now, and what they sound like together.</summary>
internal static class Mix
{
    public const int Rate = 48000;

    private static readonly List<Voice> s_voices = [],
        s_spent = [];
    private static float s_level = 1;

    public static bool isSilent => s_voices.Count == 0;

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
        foreach (var voice in s_voices)
            voice.Skip(seconds);
        RetireVoices();
    }

    public static void Clear() => s_voices.Clear();

    /// <summary>Fills a stereo buffer; when many sounds together are too loud, all become softer for a moment.</summary>
    public static void Fill(Span<float> buffer, bool wait)
    {
        buffer.Clear();
        lock (s_voices)
        {
            foreach (var voice in s_voices)
                voice.MixInto(buffer, Rate, wait);
            RetireVoices();
        }
        var peak = 0f;
        foreach (var sample in buffer)
            peak = Math.Max(peak, MathF.Abs(sample));
        var level = Math.Min(1 / Math.Max(1, peak), s_level + buffer.Length / (2f * Rate));
        for (var i = 0; i < buffer.Length; i++)
            buffer[i] = Math.Clamp(buffer[i] * (s_level + (level - s_level) * i / buffer.Length), -1, 1);
        s_level = level;
    }

    private static void RetireVoices() =>
        s_voices.RemoveAll(static voice =>
        {
            if (voice.isOver)
                s_spent.Add(voice);
            return voice.isOver;
        });
}
