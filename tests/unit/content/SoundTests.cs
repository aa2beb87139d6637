using System.Buffers.Binary;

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

    private static int Loudest(byte[] samples) =>
        Enumerable.Range(0, samples.Length / 2).Max(i => Math.Abs((int)BinaryPrimitives.ReadInt16LittleEndian(samples.AsSpan(2 * i))));
}
