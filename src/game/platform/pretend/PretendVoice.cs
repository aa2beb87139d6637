/*
 * Acts out a voice service with files. StartSpeech keeps the time, and StopSpeech turns the time
 * passed into a tone, saves it under a number and tells the listener an address with that number.
 * Fetch leads such an address back to its file and copies it to where it is wanted. Sound plays a
 * file until Hush removes the source. Addresses without the prefix and paths without a file are
 * left to DesktopVoice.
 */
namespace Holm.Game;

/// <summary>Whatever is said, it records a tone of that length. A folder of the player's stands for the service that keeps it.</summary>
internal sealed class PretendVoice : DesktopVoice
{
    private const string Address = "pretend-voice:";
    private const int Rate = 8000,
        Pitch = 440,
        Loudness = 6000,
        MostSeconds = 30;

    /// <summary>
    /// Null while nothing is being said, so StopSpeech returns false without a start or after
    /// CancelSpeech.
    /// </summary>
    private float? m_startTime;
    private AudioSource? m_source;

    protected override bool IsSounding => m_source != null ? m_source.isPlaying : base.IsSounding;

    private static string Kept => Pretend.Folder("pretend-voice");

    public override int Login(string userID, string password, string token)
    {
        MainThread.Post(() => Listener?.OnLogin(0, userID));
        return 0;
    }

    public override void ClearCache()
    {
        base.ClearCache();
        Array.ForEach(Directory.GetFiles(CachePath), File.Delete);
    }

    public override bool StartSpeech(bool needTranslate)
    {
        m_startTime = Time.unscaledTime;
        return true;
    }

    public override void CancelSpeech() => m_startTime = null;

    public override bool StopSpeech()
    {
        if (m_startTime is not { } start)
            return false;
        m_startTime = null;

        // Whole seconds from 1 to 30: 0.3 rounds to 0 and is raised to 1, 4.6 gives 5, and 95 is
        // cut to 30.
        var seconds = Math.Clamp((int)MathF.Round(Time.unscaledTime - start), 1, MostSeconds);
        // Two kept files make the next id 3. This numbering holds only while no file is taken out
        // of the folder, since an id in use would be overwritten.
        var (id, tone) = ((ulong)Directory.GetFiles(Kept).Length + 1, MakeTone(seconds));
        File.WriteAllBytes(FileOf(id), tone);
        MainThread.Post(() => Listener?.OnSpeechStopped(0, id, $"{Address}{id}", seconds, tone.Length, FileOf(id), ""));
        return true;
    }

    protected override bool Fetch(string url, string path)
    {
        if (!url.StartsWith(Address, StringComparison.Ordinal))
            return base.Fetch(url, path);
        // "pretend-voice:3" needs 3.wav in the kept folder. A rest that is no number, or a number
        // without a file, makes the fetch fail.
        if (!ulong.TryParse(url[Address.Length..], CultureInfo.InvariantCulture, out var id) || !File.Exists(FileOf(id)))
            return false;
        File.Copy(FileOf(id), path, true);
        return true;
    }

    protected override void Sound(string path)
    {
        if (!File.Exists(path))
        {
            base.Sound(path);
            return;
        }
        m_source = new SceneObject(nameof(PretendVoice)).AddComponent<AudioSource>();
        m_source.clip = AudioClip.Load(path, File.ReadAllBytes(path));
        m_source.Play();
        Pretend.Note($"voice plays for {m_source.clip.length:0} s");
    }

    protected override void Hush()
    {
        if (m_source == null)
            base.Hush();
        else
            EngineObject.Destroy(m_source.sceneObject);
        // From here IsSounding and the next Hush turn to the base class again.
        m_source = null;
    }

    private static string FileOf(ulong id) => Path.Combine(Kept, $"{id}.wav");

    /// <summary>A WAV file of one channel with 16 bits.</summary>
    private static byte[] MakeTone(int seconds)
    {
        const short Plain = 1,
            Channels = 1,
            BytesEach = 2,
            Bits = 16;
        const int FormatSize = 16,
            HeadSize = 36;
        // One second is 8000 samples of 2 bytes, so 16000 bytes, and the whole file has 44 more
        // for its head.
        var size = seconds * Rate * BytesEach;
        using var bytes = new MemoryStream();
        using var file = new BinaryWriter(bytes);
        file.Write("RIFF"u8);
        // The length leaves out the first 8 bytes, the "RIFF" mark and this number itself.
        file.Write(HeadSize + size);
        file.Write("WAVEfmt "u8);
        // Counts the bytes from Plain to Bits: 2 + 2 + 4 + 4 + 2 + 2. The constants' types matter,
        // because BinaryWriter writes a short as 2 bytes and an int as 4.
        file.Write(FormatSize);
        file.Write(Plain);
        file.Write(Channels);
        file.Write(Rate);
        file.Write(Rate * BytesEach);
        file.Write(BytesEach);
        file.Write(Bits);
        file.Write("data"u8);
        file.Write(size);
        // A wave takes about 18 samples at 440 Hz. Its peaks of 6000 stay well within a short.
        for (var i = 0; i < seconds * Rate; i++)
            file.Write((short)(Loudness * Math.Sin(Math.Tau * Pitch * i / Rate)));
        return bytes.ToArray();
    }
}
