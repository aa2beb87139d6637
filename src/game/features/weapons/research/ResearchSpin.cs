namespace Holm.Game;

/// <summary>The arithmetic of the research table's two shows.</summary>
public static class ResearchSpin
{
    private const float EvenWait = 0.2f,
        Slowing = 0.05f,
        BlinkWait = 0.3f;
    private const int EvenRounds = 2;

    /// <summary>The light runs evenly for two rounds, then ever slower for one more, on to the target, and blinks there.</summary>
    public static IEnumerable<WheelStepData> Steps(int cards, int start, int target) =>
        new RunningLight(EvenRounds, EvenWait, Slowing, BlinkWait).Steps(Math.Max(cards, 1), start, target);

    /// <summary>How full the bar of luck is. The milestones stand evenly apart on it, whatever their values.</summary>
    public static float LuckFill(long luck, IReadOnlyList<uint> milestones) =>
        milestones
            .Zip(
                milestones.Prepend(0u),
                (goal, from) =>
                    luck >= goal ? 1
                    : goal == from ? 0
                    : Math.Max(luck - from, 0) / ((float)goal - from)
            )
            .DefaultIfEmpty()
            .Average();
}
