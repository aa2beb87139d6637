namespace Holm.Engine;

/// <summary>What a field was like before each change, and after those that were taken back. A word typed or deleted letter by letter is one change.</summary>
internal sealed class EditHistory
{
    private const int Nowhere = -1;

    // Of a letter, as UTF-16 counts.
    private const int LongestLetter = 2;

    private readonly Stack<(string text, int caret)> m_before = [],
        m_after = [];

    // Where the next letter would belong to the same change.
    private int m_goesOnAt = Nowhere;
    private bool m_wasDeleting;

    public void Clear()
    {
        m_before.Clear();
        m_after.Clear();
        m_goesOnAt = Nowhere;
    }

    /// <summary>Between two places something else is about to be written.</summary>
    public void Note((string text, int caret) now, int from, int to, string added)
    {
        var isDeleting = added == "";
        var isLetter = isDeleting || from == to && added.Length <= LongestLetter && !char.IsWhiteSpace(added[0]);
        if (!isLetter || isDeleting != m_wasDeleting || to != m_goesOnAt)
            m_before.Push(now);
        m_after.Clear();
        (m_wasDeleting, m_goesOnAt) = (isDeleting, added.Length <= LongestLetter ? from + added.Length : Nowhere);
    }

    /// <summary>Tells what the field is to be like after a step back or forth; null where there is none.</summary>
    public (string text, int caret)? Go(bool back, (string text, int caret) now)
    {
        var (source, other) = back ? (m_before, m_after) : (m_after, m_before);
        if (!source.TryPop(out var next))
            return null;
        other.Push(now);
        m_goesOnAt = Nowhere;
        return next;
    }
}
