using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Holm.Engine;

/// <summary>Has the mix heard: by the system's usual device on its own thread, or, while there is none, by nobody in step with the frames.</summary>
internal static unsafe class Speaker
{
    // A device asks for more than this in several goes.
    private const int LongestPart = 2 * 1024;

    private static readonly float[] s_nobody = new float[2 * Mix.Rate / 10];
    private static SDL_AudioStream* s_stream;
    private static bool s_isOpen;

    public static void Open()
    {
        SilenceDriver();
        s_isOpen = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        FindDevice();
    }

    public static void Close()
    {
        if (s_stream is not null)
            SDL_DestroyAudioStream(s_stream);
        if (s_isOpen)
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        s_stream = null;
        s_isOpen = false;
        Mix.Clear();
    }

    /// <summary>A device may have been plugged in. When the player chooses another one later, the system's library goes over to it by itself.</summary>
    public static void FindDevice()
    {
        if (!s_isOpen || s_stream is not null)
            return;
        var wanted = new SDL_AudioSpec
        {
            format = SDL_AUDIO_F32,
            channels = 2,
            freq = Mix.Rate,
        };
        s_stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &wanted, &Fill, 0);
        if (s_stream is not null)
            SDL_ResumeAudioStreamDevice(s_stream);
    }

    /// <summary>Lets time pass for sounds that no device plays.</summary>
    public static void Pass(float seconds)
    {
        if (s_stream is not null)
            return;
        if (Time.isHurried)
        {
            Mix.Skip(seconds);
            return;
        }
        for (var left = (int)(seconds * Mix.Rate); left > 0 && !Mix.isSilent; left -= s_nobody.Length / 2)
            Mix.Fill(s_nobody.AsSpan(0, Math.Min(s_nobody.Length, left * 2)), true);
    }

    /// <summary>Has Linux's sound library keep its complaints to itself, of which a machine without a sound card gets a screenful.</summary>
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
    private static void Fill(nint self, SDL_AudioStream* stream, int missing, int wanted)
    {
        var part = stackalloc float[LongestPart];
        for (var left = missing / sizeof(float); left > 0; left -= LongestPart)
        {
            var samples = new Span<float>(part, Math.Min(left, LongestPart));
            // An exception must not reach the device's own code; this moment stays silent instead.
            try
            {
                Mix.Fill(samples, false);
            }
            catch (Exception)
            {
                samples.Clear();
            }
            SDL_PutAudioStreamData(stream, (nint)part, samples.Length * sizeof(float));
        }
    }
}
