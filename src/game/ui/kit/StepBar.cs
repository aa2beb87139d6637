namespace Holm.Game;

public static class StepBar
{
    /// <summary>How full a bar is whose goals stand at equal distances, however far apart their numbers are. Empty without goals.</summary>
    public static float Fill(long value, IEnumerable<long> goals)
    {
        var (sum, count, before) = (0f, 0, 0L);
        foreach (var goal in goals)
        {
            sum += Math.Clamp((float)(value - before) / Math.Max(goal - before, 1), 0, 1);
            before = Math.Max(goal, 1);
            count++;
        }
        return count == 0 ? 0 : sum / count;
    }
}
