/*
 * Drives sound playback by hand, without a device. Some tests step the engine and ask an
 * AudioSource how it stands; others pull samples out of Mix, Voice or Limiter and compare the
 * numbers. Wav builds constant tones in memory, so a known sample value stands for a known
 * loudness, while Tone reads a recorded file beside the source. Hear plays a clip through a bare
 * Voice, which lets two ways of loading the same sound be compared sample by sample.
 */
using System.Buffers.Binary;
using System.Runtime.CompilerServices;

namespace Holm.Engine.Tests;

public sealed class SoundTests : EngineTest
{
    private const int Rate = 8000;

    private readonly AudioSource m_source = new SceneObject("radio").AddComponent<AudioSource>();

    /// <summary>A constant tone, whose samples show every change of loudness.</summary>
    private static byte[] Wav(float seconds, short value = 16384)
    {
        var samples = (int)(seconds * Rate);
        // The header takes 44 bytes and each mono sample two more. Fields that stay unwritten,
        // such as the RIFF size and the byte rate, hold filler or zero, so these tests rely on a
        // reader that does without them. The default value 16384 is half of 32768 and is heard as
        // 0.5.
        var file = new byte[44 + 2 * samples];
        "RIFF----WAVEfmt "u8.CopyTo(file);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(16), 16);
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(20), 1);
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(22), 1);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(24), Rate);
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(34), 16);
        "data"u8.CopyTo(file.AsSpan(36));
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(40), 2 * samples);
        for (var i = 0; i < samples; i++)
            BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(44 + 2 * i), value);
        return file;
    }

    /// <summary>
    /// The compiler fills in the path of this source file, so the tone is found in the source tree
    /// and need not be copied beside the test binaries.
    /// </summary>
    private static byte[] Tone([CallerFilePath] string here = "") =>
        File.ReadAllBytes(Path.Combine(Path.GetDirectoryName(here)!, "tone.sound"));

    [Fact]
    public void A_source_tells_when_its_clip_has_ended()
    {
        Time.timeScale = 0;
        m_source.clip = AudioClip.Load("beep", Wav(1));
        Assert.Equal(1, m_source.clip.length);
        m_source.Play();
        Engine.Step(0.5f);
        m_source.Pause();
        Engine.Step(5);
        Assert.False(m_source.isPlaying);
        m_source.UnPause();
        // Half a second of the clip is played by now. At half pitch, two steps of 0.3 s add 0.3 s
        // and reach 0.8 of 1 s; two more of 0.5 s would reach 1.3 s, so the clip ends there. The
        // pause of 5 s adds nothing, and the time scale of 0 doesn't hold the sound back.
        m_source.pitch = 0.5f;
        Engine.Step(0.3f, 2);
        Assert.True(m_source.isPlaying);
        Engine.Step(0.5f, 2);
        Assert.False(m_source.isPlaying);

        m_source.loop = true;
        m_source.Play();
        Engine.Step(1, 4);
        Assert.True(m_source.isPlaying);
        m_source.sceneObject.SetActive(false);
        Assert.False(m_source.isPlaying);
    }

    [Fact]
    public void Changes_of_volume_and_place_glide_instead_of_clicking()
    {
        var mixer = new AudioMixer("Bgm/Level", "Bgm/UI");
        m_source.clip = AudioClip.Load("hum", Wav(10));
        m_source.outputGroup = Assert.Single(mixer.FindMatchingGroups("Level"));
        m_source.Play();
        var buffer = new float[4800];
        Mix.Fill(buffer, true);
        Assert.Equal(0.5f, buffer[400], 3);

        Assert.True(mixer.SetFloat("Bgm", 0.5f));
        m_source.transform.position = new Vector3(100, 0, 0);
        m_source.spatialBlend = 1;
        // No engine step runs in this test, so the new volume and place have to be handed on by
        // this call before the next mix.
        AudioSource.UpdateAll();
        var last = 0.5f;
        Mix.Fill(buffer, true);
        // Samples alternate left and right, so odd indexes follow the right ear alone. The step
        // between neighbours is held to 0.01, where a sudden change from 0.5 to 0.025 would jump
        // by 0.475.
        for (var i = 1; i < buffer.Length; last = buffer[i], i += 2)
            Assert.InRange(MathF.Abs(buffer[i] - last), 0, 0.01f);
        // The source lies far to the right, so the left ear ends silent. On the right, 0.5 of the
        // tone times 0.5 of the group is 0.25, of which the distance leaves a tenth.
        Assert.Equal((0, 0.025f), (MathF.Round(buffer[^2], 3), MathF.Round(buffer[^1], 3)));

        m_source.Stop();
        // A stopped voice must still be mixed for a while: it starts this buffer at its old
        // loudness and is silent only by the end.
        Mix.Fill(buffer, true);
        Assert.InRange(buffer[1], 0.02f, 0.026f);
        Assert.Equal(0, buffer[^1], 4);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Music_that_is_decoded_while_it_plays_sounds_like_the_whole_file(bool loop)
    {
        var (whole, stream) = (AudioClip.Load($"whole {loop}", Tone()), AudioClip.Load($"stream {loop}", Tone(), stream: true));
        Assert.Equal(0.768f, whole.length, 3);
        var expected = Hear(whole, loop);
        Assert.InRange(expected.Max(), 0.45f, 0.55f);
        Assert.Equal(expected, Hear(stream, loop));

        // This one may begin in two places, and takes them in turn.
        var again = Hear(whole, loop);
        // Each clip keeps its own turn, so both have to be heard equally often for the comparison
        // to hold. The third hearing of the whole clip is back at the first beginning; without a
        // loop all hearings are alike.
        Assert.Equal(again, Hear(stream, loop));
        Assert.Equal(loop, !expected.SequenceEqual(again));
        Assert.Equal(expected, Hear(whole, loop));
    }

    [Fact]
    public void Many_sounds_together_become_softer_before_they_would_be_cut_off()
    {
        var (limiter, buffer) = (new Limiter(), new float[Mix.Rate]);
        // Integer division gives both channels of a frame the same value. The tone is quiet at
        // 0.4, but the last 99 of every 3000 frames rise to 3, far beyond full scale.
        for (var i = 0; i < buffer.Length; i++)
            buffer[i] = MathF.Sin(i / 2 * 0.05f) * (i / 2 % 3000 > 2900 ? 3 : 0.4f);
        var before = buffer.ToArray();
        for (var at = 0; at < buffer.Length; at += 960)
            limiter.Pass(buffer.AsSpan(at, 960));

        Assert.InRange(buffer.Max(), 0.9f, 0.981f);
        var last = 1f;
        for (var i = 0; i < buffer.Length - 200; i++)
        {
            // Near a zero crossing the quotient below would say nothing about the gain.
            if (MathF.Abs(before[i]) < 0.1f)
                continue;
            // The limiter gives its output 2 ms late, which is Mix.Rate / 500 frames of two
            // samples. Without this shift the quotient would compare different moments of the
            // wave.
            var level = buffer[i + 2 * Mix.Rate / 500] / before[i];
            Assert.InRange(MathF.Abs(level - last), 0, 0.08f);
            last = level;
        }
    }

    [Fact]
    public void A_long_tune_is_played_out_of_its_bundles_file_also_once_that_is_unloaded()
    {
        var (tune, path) = (Wav(90), Path.GetTempFileName());
        // Seeded noise makes every stretch of the tune different, so reading from a wrong place in
        // the bundle would show. The header before byte 100 stays intact.
        new Random(1).NextBytes(tune.AsSpan(100));
        File.WriteAllBytes(path, Holm.Core.BundleFile.Pack([("sound/first.wav", Wav(1)), ("sound/tune.wav", tune)]));
        var bundle = AssetBundle.LoadFromFile(path)!;
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        var clip = (AudioClip)bundle.LoadAsset("tune", typeof(AudioClip))!;
        // Loading may allocate only a tenth of the tune's 1,440,044 bytes, which a copy of the
        // whole file in memory would exceed.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - allocated, 0, tune.Length / 10);
        bundle.Unload();
        File.Delete(path);

        Assert.Equal(Hear(AudioClip.Load("whole", tune), false), Hear(clip, false));
    }

    /// <summary>Two seconds of a sound, as a device asks for them.</summary>
    private static float[] Hear(AudioClip clip, bool loop)
    {
        var voice = new Voice
        {
            left = 1,
            right = 1,
            pitch = 1,
        };
        voice.Begin(clip, loop);
        // Two channels for two seconds make four times the rate. A voice that ends early leaves
        // the rest at zero, so the lengths of two sounds are compared too.
        var buffer = new float[4 * Mix.Rate];
        for (var at = 0; at < buffer.Length && !voice.isOver; at += 960)
            voice.MixInto(buffer.AsSpan(at, 960), Mix.Rate, true);
        return buffer;
    }

    [Theory]
    [InlineData(997, 0)]
    [InlineData(100, -1.9f)]
    [InlineData(30, -9)]
    [InlineData(8000, 3.3f)]
    public void Loudness_is_what_ears_find(float hertz, float expected)
    {
        var meter = new LoudnessMeter(Mix.Rate);
        for (var i = 0; i < 2 * Mix.Rate; i++)
            meter.Add(0.1f * MathF.Sin(MathF.Tau * hertz * i / Mix.Rate), 0.1f * MathF.Sin(MathF.Tau * hertz * i / Mix.Rate));
        // A tone of amplitude 0.1 in both channels reads -20 at 997 Hz; the expected numbers tell
        // how much louder or softer other pitches count.
        Assert.Equal(expected - 20, meter.GetAverage(), 0.1f);
        Assert.Equal(expected - 20, meter.loudest, 0.3f);
    }

    [Fact]
    public void A_recording_has_what_is_heard_and_music_and_effects_apart()
    {
        var mixer = new AudioMixer("Bgm/Level", "UI/Effect");
        var effect = m_source.sceneObject.AddComponent<AudioSource>();
        (m_source.clip, m_source.outputGroup) = (AudioClip.Load("tune", Wav(9, 8192)), mixer.FindMatchingGroups("Level")[0]);
        (effect.clip, effect.outputGroup) = (AudioClip.Load("click", Wav(0.5f)), mixer.FindMatchingGroups("Effect")[0]);
        var file = Path.Combine(Folder, "heard.wav");
        using (var recording = Recording.Begin(file))
        {
            m_source.Play();
            Engine.Step(0.5f);
            effect.Play();
            Engine.Step(0.5f);
            Assert.Equal([("tune", 0), ("click", Mix.Rate / 2)], recording.sounds.Select(sound => (sound.name, (int)sound.begin)));
        }
        // The files are read only after the recording is disposed. At 0.25 s the tune sounds alone
        // with 0.25; at 0.75 s the click adds 0.5 in the full mix.
        Assert.Equal([0.25f, 0.75f], Hear(""));
        Assert.Equal([0.25f, 0.25f], Hear("-music"));
        Assert.Equal([0, 0.5f], Hear("-effects"));

        float[] Hear(string part)
        {
            var samples = new float[2 * Mix.Rate];
            var reader = SampleReader.Open(new Holm.Core.LongFile(File.ReadAllBytes(Path.ChangeExtension(file, null) + part + ".wav")));
            reader.Read(samples);
            // Indexes count samples of two channels, so Mix.Rate / 2 is the frame at a quarter of
            // a second and three times that the one at three quarters.
            return [MathF.Round(samples[Mix.Rate / 2], 2), MathF.Round(samples[3 * Mix.Rate / 2], 2)];
        }
    }

    [Fact]
    public void A_damaged_sound_is_refused_or_played_to_its_end()
    {
        var samples = new float[2 * Mix.Rate];
        // Bytes of the header are damaged one by one, later ones at every twentieth place. The
        // file is read afresh each time, so damage never adds up.
        for (var at = 0; at < Tone().Length; at += at < 64 ? 1 : 20)
        {
            var file = Tone();
            file[at] ^= 0x81;
            try
            {
                var reader = SampleReader.Open(new Holm.Core.LongFile(file));
                // A sound that opens must deliver all the samples its header promises, up to the
                // buffer's size. An exception other than InvalidDataException fails the test.
                Assert.Equal(Math.Min(reader.frames * reader.channels, samples.Length), reader.Read(samples));
            }
            catch (InvalidDataException) { }
        }
    }

    [Fact]
    public void What_is_no_sound_is_refused() => Assert.Throws<InvalidDataException>(() => AudioClip.Load("picture", [1, 2, 3]));
}
