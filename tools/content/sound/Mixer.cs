/*
 * Renders one version of a recipe to packed bytes. Render has Band turn each fitting track into
 * notes, and Mix adds every note to a left and a right buffer that are longer than the music by
 * the longest tail. Loops are then folded by Close, the room is added, and effects are summed to
 * mono and cut by Trim. SetLoudness comes last before Packer, since the steps before it change how
 * loud the sound is.
 */
using Holm.Engine;

namespace Holm.Content.Sound;

/// <summary>Plays a recipe into samples: two channels for music, one for everything else.</summary>
public static class Mixer
{
    private const int Rate = Instruments.Rate;
    private const float Silence = 0.002f;

    public static byte[] Render(Recipe recipe, int transpose, string? version = null)
    {
        var band = new Band(recipe, transpose);
        var length = (int)Math.Round(band.Length * Rate);
        var tail = (int)(Instruments.LongestTail * Rate);
        var (left, right) = (new float[length + tail], new float[length + tail]);
        // The fixed seed makes a recipe render alike each time. All notes draw from this one
        // generator in turn.
        var noise = new Random(1);
        var scratch = new float[length + tail];
        foreach (var track in recipe.Tracks.Where(track => track.Only is null || track.Only == version))
        {
            var instrument =
                Instruments.All.GetValueOrDefault(track.Play) ?? throw new FormatException($"there is no instrument {track.Play}");
            foreach (var note in band.Play(track))
                Mix(instrument, note, track.Pan, noise, scratch, left, right);
        }
        if (recipe.Loop)
            (left, right) = (Close(left, length), Close(right, length));
        if (recipe.Room > 0)
        {
            Room.Add(left, recipe.Room, recipe.Loop, 0);
            Room.Add(right, recipe.Room, recipe.Loop, 23);
        }
        float[][] channels = recipe.Loop ? [left, right] : [Trim([.. left.Zip(right, (l, r) => l + r)])];
        SetLoudness(channels, recipe);
        return Packer.Pack(channels, Rate, recipe.Loop, [.. band.Begins]);
    }

    private static void Mix(Instrument instrument, Note note, float pan, Random noise, float[] scratch, float[] left, float[] right)
    {
        var start = (int)(note.Start * Rate);
        // A note near the end is cut where the buffers end.
        var length = Math.Min(left.Length - start, (int)((note.Length + Instruments.LongestTail) * Rate));
        var sound = scratch.AsSpan(0, length);
        sound.Clear();
        instrument(sound, note, noise);
        // Pan -1 gives the angle 0, so left 1 and right 0; pan 0 gives both about 0.71, which
        // keeps the power equal wherever the note lies.
        var (toRight, toLeft) = MathF.SinCos((pan + 1) * MathF.PI / 4);
        for (var i = 0; i < length; i++)
        {
            left[start + i] += toLeft * sound[i];
            right[start + i] += toRight * sound[i];
        }
    }

    /// <summary>What sounds on after the end belongs to the beginning of the next round.</summary>
    private static float[] Close(float[] samples, int length)
    {
        // The remainder lets a tail that is longer than the music wrap around more than once.
        for (var i = length; i < samples.Length; i++)
            samples[i % length] += samples[i];
        return samples[..length];
    }

    private static float[] Trim(float[] samples)
    {
        var end = samples.Length;
        // The floor is relative to the peak. In utter silence it is 0, nothing lies below it, and
        // the length stays.
        var floor = samples.Max(MathF.Abs) * Silence;
        while (end > 1 && MathF.Abs(samples[end - 1]) < floor)
            end--;
        return samples[..end];
    }

    private static void SetLoudness(float[][] channels, Recipe recipe)
    {
        var meter = new LoudnessMeter(Rate);
        for (var i = 0; i < channels[0].Length; i++)
            meter.Add(channels[0][i], channels[^1][i]);
        // Turns a difference in decibels into a factor: -20 wanted and -14 measured gives
        // 10^(-6/20), about 0.5.
        var scale = MathF.Pow(10, (recipe.Loudness - (recipe.Loop ? meter.GetAverage() : meter.loudest)) / 20);
        foreach (var channel in channels)
        {
            for (var i = 0; i < channel.Length; i++)
                channel[i] *= scale;
            if (channel.Max(MathF.Abs) > 1)
                throw new FormatException($"its peaks are too high for a loudness of {recipe.Loudness}");
        }
    }
}
