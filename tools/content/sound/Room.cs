namespace Holm.Content.Sound;

/// <summary>The echo of a small wooden room: combs that ring side by side, then two filters that blur them.</summary>
public static class Room
{
    private static readonly int[] s_combs = [809, 862, 925, 983],
        s_blurs = [252, 320];

    /// <param name="loops">The sound goes round: its end echoes in its beginning.</param>
    /// <param name="spread">Samples by which this channel's room is longer than the other's.</param>
    public static void Add(float[] samples, float amount, bool loops, int spread)
    {
        var combs = s_combs.Select(length => new float[length + spread]).ToArray();
        var damp = new float[combs.Length];
        var blurs = s_blurs.Select(length => new float[length + spread]).ToArray();
        var echo = new float[samples.Length];
        for (var at = loops ? -samples.Length : 0; at < samples.Length; at++)
        {
            var index = at < 0 ? at + samples.Length : at;
            var sum = 0f;
            for (var c = 0; c < combs.Length; c++)
            {
                ref var cell = ref combs[c][(at + samples.Length) % combs[c].Length];
                sum += cell;
                damp[c] += 0.6f * (cell - damp[c]);
                cell = samples[index] * 0.25f + 0.8f * damp[c];
            }
            foreach (var blur in blurs)
            {
                ref var cell = ref blur[(at + samples.Length) % blur.Length];
                var old = cell;
                cell = sum + 0.5f * old;
                sum = old - 0.5f * cell;
            }
            echo[index] = sum;
        }
        for (var i = 0; i < samples.Length; i++)
            samples[i] += amount * echo[i];
    }
}
