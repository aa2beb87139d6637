using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Holm.Engine;

/// <summary>Has the mix heard: by the sound device on its own thread, or, where there is none, by nobody in step with the frames.</summary>
internal static unsafe class Speaker
{
    private static readonly float[] s_nobody = new float[2 * Mix.Rate / 10];
    private static AudioStream s_stream;
    private static bool s_hasDevice;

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
        s_stream = Raylib.LoadAudioStream(Mix.Rate, 32, 2);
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
        Mix.Clear();
    }

    /// <summary>Lets time pass for sounds that no device plays.</summary>
    public static void Pass(float seconds)
    {
        if (s_hasDevice)
            return;
        if (Time.isHurried)
        {
            Mix.Skip(seconds);
            return;
        }
        for (var left = (int)(seconds * Mix.Rate); left > 0 && !Mix.isSilent; left -= s_nobody.Length / 2)
            Mix.Fill(s_nobody.AsSpan(0, Math.Min(s_nobody.Length, left * 2)), true);
    }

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
            Mix.Fill(samples, false);
        }
        catch (Exception)
        {
            samples.Clear();
        }
    }
}
