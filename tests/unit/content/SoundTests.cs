using System.Buffers.Binary;
using Holm.Engine;

namespace Holm.Content.Tests;

public sealed class SoundTests
{
    [Fact]
    public void The_end_of_a_loop_sounds_on_in_its_beginning()
    {
        const string recipe =
            """{ "a": { "tempo": 240, "beats": 2, "grid": 1, "loop": LOOP, "tracks": [{ "play": "glockenspiel", "notes": ". C5" }] } }""";
        using var content = new ContentFolder(
            ("sound/round.json", recipe.Replace("LOOP", "true")),
            ("sound/once.json", recipe.Replace("LOOP", "false"))
        );
        content.Build();
        var (round, once) = (content.Result("sound/round/a.wav")[44..], content.Result("sound/once/a.wav")[44..]);
        Assert.Equal(2 * 2 * 16000, round.Length); // half a second in stereo
        Assert.InRange(Loudest(round[..8000]), 1000, 32000);
        Assert.Equal(0, Loudest(once[..8000]));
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
            var meter = new LoudnessMeter(32000);
            for (var samples = content.Result($"sound/a/{name}.wav").AsSpan(44); samples.Length > 0; samples = samples[2..])
                meter.Add(
                    BinaryPrimitives.ReadInt16LittleEndian(samples) / 32768f,
                    BinaryPrimitives.ReadInt16LittleEndian(samples) / 32768f
                );
            Assert.Equal(-24, meter.loudest, 0.1f);
        }
    }

    private static int Loudest(byte[] samples) =>
        Enumerable.Range(0, samples.Length / 2).Max(i => Math.Abs((int)BinaryPrimitives.ReadInt16LittleEndian(samples.AsSpan(2 * i))));
}
