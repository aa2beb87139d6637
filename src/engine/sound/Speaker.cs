using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Holm.Engine;

/// <summary>Mixes all voices: for the sound device on its own thread, or, where there is none, for nobody in step with the frames.</summary>
internal static unsafe class Speaker
{
    private const int Rate = 48000;

    private static readonly List<Voice> s_voices = [],
        s_spent = [];
    private static readonly float[] s_nobody = new float[2 * Rate / 10];
    private static AudioStream s_stream;
    private static bool s_hasDevice;
    private static float s_level = 1;

    public static void Open()
    {
        // On a machine without a sound card both would fill the error stream; one warning of our own is enough.
        SilenceDriver();
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.InitAudioDevice();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        s_hasDevice = Raylib.IsAudioDeviceReady();
        if (!s_hasDevice)
        {
            EngineLog.Warning("there is no sound device; the game stays silent");
            return;
        }
        s_stream = Raylib.LoadAudioStream(Rate, 32, 2);
        Raylib.SetAudioStreamCallback(s_stream, &Fill);
        Raylib.PlayAudioStream(s_stream);
    }

    public static void Close()
    {
        if (s_hasDevice)
        {
            Raylib.UnloadAudioStream(s_stream);
            Raylib.CloseAudioDevice();
        }
        s_hasDevice = false;
        s_voices.Clear();
    }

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

    /// <summary>Lets time pass for sounds that no device plays.</summary>
    public static void Pass(float seconds)
    {
        if (s_hasDevice)
            return;
        if (Time.isHurried)
        {
            foreach (var voice in s_voices)
                voice.Skip(seconds);
            RetireVoices();
            return;
        }
        for (var left = (int)(seconds * Rate); left > 0 && s_voices.Count > 0; left -= s_nobody.Length / 2)
            Mix(s_nobody.AsSpan(0, Math.Min(s_nobody.Length, left * 2)), true);
    }

    /// <summary>Fills a stereo buffer; when many sounds together are too loud, all become softer for a moment.</summary>
    internal static void Mix(Span<float> buffer, bool wait)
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

    /// <summary>Has Linux's sound library keep its complaints to itself.</summary>
    private static void SilenceDriver()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libasound.so.2", out var driver))
            return;
        if (NativeLibrary.TryGetExport(driver, "snd_lib_error_set_handler", out var setHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void>, int>)setHandler)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore(byte* file, int line, byte* function, int error, byte* text) { }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* buffer, uint frames)
    {
        var samples = new Span<float>(buffer, (int)frames * 2);
        // An exception must not reach the device's own code; this moment stays silent instead.
        try
        {
            Mix(samples, false);
        }
        catch (Exception)
        {
            samples.Clear();
        }
    }
}
