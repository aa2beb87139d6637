namespace Holm.Game;

/// <summary>How the light runs over the research table.</summary>
public static class ResearchSpin
{
    private const float EvenWait = 0.2f,
        Slowing = 0.05f,
        BlinkWait = 0.3f;
    private const int EvenRounds = 2;

    /// <summary>The light runs evenly for two rounds, then ever slower for one more, on to the target, and blinks there.</summary>
    public static IEnumerable<WheelStepData> Steps(int cards, int start, int target) =>
        new RunningLight(EvenRounds, EvenWait, Slowing, BlinkWait).Steps(Math.Max(cards, 1), start, target);
}
