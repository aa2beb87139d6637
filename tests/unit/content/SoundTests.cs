/*
 * Checks sound from recipe to samples: what the content build renders, how loud it is, and what is
 * left of it after packing. Two tests build JSON recipes in a ContentFolder, and two hand samples
 * made by formula straight to Packer. SampleReader reads everything back as interleaved values, so
 * positions in the arrays are frames times channels, while Seek and the begins count frames.
 */
using Holm.Content.Sound;
using Holm.Core;
using Holm.Engine;

namespace Holm.Content.Tests;

public sealed class SoundTests
{
    /// <summary>
    /// Second is counted in samples of one channel and is a whole number of SoundFrame lengths.
    /// </summary>
    private const int Rate = 32000,
        Second = 32 * SoundFrame.Length;

    [Fact]
    public void The_end_of_a_loop_sounds_on_in_its_beginning()
    {
        // Two beats at tempo 240 last 2 * 60 / 240 = 0.5 seconds. The rest comes first, so the
        // note starts at 0.25 seconds and still rings when the piece ends.
        const string recipe =
            """{ "a": { "tempo": 240, "beats": 2, "grid": 1, "loop": LOOP, "tracks": [{ "play": "glockenspiel", "notes": ". C5" }] } }""";
        using var content = new ContentFolder(
            ("sound/round.json", recipe.Replace("LOOP", "true")),
            ("sound/once.json", recipe.Replace("LOOP", "false"))
        );
        content.Build();
        var (round, once) = (Unpack(content.Result("sound/round/a.sound")), Unpack(content.Result("sound/once/a.sound")));
        Assert.Equal(2 * Second / 2, round.Length); // half a second in stereo
        // The first 4000 values are 2000 stereo frames, long before the note. Sound there can only
        // be its tail, carried round from the end; without the loop it must be near silence.
        Assert.InRange(round[..4000].Max(), 0.03f, 1);
        Assert.InRange(once[..4000].Max(), 0, 0.0001f);
    }

    [Fact]
    public void All_are_as_loud_as_their_recipe_says_whatever_plays()
    {
        const string recipe = """{ "loudness": -24, "tracks": [{ "play": "INSTRUMENT", "notes": "C3 . C6:3" }] }""";
        string[] instruments = ["glass", "noise", "brass", "wood"];
        using var content = new ContentFolder(
            ("sound/a.json", $"{{{string.Join(',', instruments.Select(name => $"\"{name}\": {recipe.Replace("INSTRUMENT", name)}"))}}}")
        );
        content.Build();
        foreach (var name in instruments)
        {
            var meter = new LoudnessMeter(Rate);
            foreach (var sample in Unpack(content.Result($"sound/a/{name}.sound")))
                meter.Add(sample, sample);
            Assert.Equal(-24, meter.loudest, 0.3f);
        }
    }

    [Fact]
    public void What_is_unpacked_sounds_like_what_was_packed()
    {
        // Half a second of silence, a drum, a chord and a cymbal.
        var (samples, noise) = (new float[2 * Second + 300], new Random(1));
        // The fixed seed gives the same noise in each run. The 300 samples beyond two seconds must
        // come back as well, as the length is compared exactly.
        for (var i = Second / 2; i < samples.Length; i++)
        {
            var time = (float)(i - Second / 2) / Rate;
            foreach (var hertz in (ReadOnlySpan<float>)[60, 440, 660, 3000])
                samples[i] += 0.15f * MathF.Exp(-3 * time) * MathF.Sin(MathF.Tau * hertz * time);
            samples[i] += 0.1f * MathF.Exp(-20 * time) * (noise.NextSingle() - 0.5f);
        }
        var packed = Packer.Pack([samples], Rate, isRing: false, []);
        // At most one byte for five samples, or 1.6 bits each.
        Assert.InRange(packed.Length, 100, samples.Length / 5);

        var heard = Unpack(packed);
        Assert.Equal(samples.Length, heard.Length);
        // No moment is off by more than a tenth of what sounds there, and nothing is heard before the drum.
        for (var at = 0; at < samples.Length - 1000; at += 1000)
        {
            var (loud, off) = (0f, 0f);
            for (var i = at; i < at + 1000; i++)
                (loud, off) = (loud + samples[i] * samples[i], off + MathF.Pow(heard[i] - samples[i], 2));
            // Both sums are roots of energy over 1000 samples. In silence loud is 0, so the whole
            // error may be 0.01 at most.
            Assert.InRange(MathF.Sqrt(off), 0, 0.1f * MathF.Sqrt(loud) + 0.01f);
        }
    }

    [Fact]
    public void A_tune_goes_round_without_a_seam_and_may_begin_anywhere()
    {
        var channels = new float[2][];
        // The channels hold 300 and 307 whole cycles, so the end of each meets its beginning
        // without a jump.
        for (var channel = 0; channel < 2; channel++)
            channels[channel] =
            [
                .. Enumerable.Range(0, Second).Select(i => 0.3f * MathF.Cos(MathF.Tau * (300 + 7 * channel) * i / Second)),
            ];
        var reader = SampleReader.Open(new LongFile(Packer.Pack(channels, Rate, isRing: true, [5000])));
        Assert.Equal([5000], reader.begins);

        var (whole, part) = (new float[2 * Second], new float[2 * Second]);
        reader.Read(whole);
        reader.Seek(5000);
        // Read returns values, not frames: two for each frame left after 5000. Those 5000 frames
        // are also the 10000 values cut off in the next comparison.
        Assert.Equal(2 * (Second - 5000), reader.Read(part));
        Assert.Equal(whole[10000..], part[..^10000]);
        reader.Seek(0);
        reader.Read(part);
        Assert.Equal(whole, part);
        // The index runs over the seam: -1 becomes the last frame and 0 the first.
        for (var i = -500; i < 500; i++)
        for (var channel = 0; channel < 2; channel++)
            Assert.Equal(channels[channel][(i + Second) % Second], whole[2 * ((i + Second) % Second) + channel], 0.03f);
    }

    private static float[] Unpack(byte[] file)
    {
        var reader = SampleReader.Open(new LongFile(file));
        var samples = new float[reader.frames * reader.channels];
        Assert.Equal(samples.Length, reader.Read(samples));
        return samples;
    }
}
