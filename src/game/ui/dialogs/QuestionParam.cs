namespace Holm.Game;

/// <summary>What all questions have.</summary>
public abstract class QuestionParam
{
    /// <summary>Whether there still is something to answer; null for a question that waits as long as the player likes.</summary>
    public Func<bool>? Lasts;
}
