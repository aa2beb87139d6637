[assembly: TemplateElement("Progress", typeof(Holm.Game.ProgressBar))]

namespace Holm.Game;

/// <summary>A bar with its numbers on it.</summary>
public sealed class ProgressBar : Slider
{
    /// <summary>Shows "48/60". More than the goal counts as the goal unless told otherwise, as for shards that are saved up.</summary>
    public void Set(long now, long goal, bool showsSurplus = false) =>
        Set(goal > 0 ? (float)now / goal : 1, $"{Amounts.Short(showsSurplus ? now : Math.Min(now, goal))}/{Amounts.Short(goal)}");

    /// <summary>A part from 0 to 1 with words of one's own.</summary>
    public void Set(float part, string words)
    {
        normalizedValue = part;
        if (transform.Find("words") is { } found)
            found.GetComponent<Text>()!.text = words;
    }
}
