namespace Holm.Game;

/// <summary>What all questions have.</summary>
public abstract class QuestionParam
{
    /// <summary>Whether there still is something to answer; null for a question that waits as long as the player likes.</summary>
    public Func<bool>? Lasts;

    /// <summary>What a yes costs. Whoever doesn't want to be asked again still is when it is more than he has agreed to.</summary>
    public long Price;

    /// <summary>News, or a question that can't just be closed: it stays whatever ends around it.</summary>
    internal abstract bool IsToBeAnswered { get; }
}
