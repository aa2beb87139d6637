using System.Collections.Concurrent;

namespace Holm.Content.Build;

/// <summary>Whatever is wrong in the content, one line each: file, line, and what to mend.</summary>
public sealed class Problems
{
    private readonly ConcurrentBag<(string File, int Line, string Text)> m_errors = [];
    private readonly ConcurrentDictionary<string, int> m_missing = [];

    public bool Any => !m_errors.IsEmpty;

    public void Add(string file, int line, string text) => m_errors.Add((file, line, text));

    public void Add(SlipException slip) => Add(slip.File, slip.Line, slip.Message);

    /// <summary>Something that a row names but that a room still to be built will bring. Doesn't stop the build.</summary>
    public void StillMissing(string what) => m_missing.AddOrUpdate(what, 1, (_, count) => count + 1);

    public void Take(Problems others)
    {
        foreach (var error in others.m_errors)
            m_errors.Add(error);
        foreach (var (what, count) in others.m_missing)
            m_missing.AddOrUpdate(what, count, (_, sum) => sum + count);
    }

    public IEnumerable<string> Lines() =>
        m_errors
            .Distinct()
            .OrderBy(e => e.File, StringComparer.Ordinal)
            .ThenBy(e => e.Line)
            .ThenBy(e => e.Text, StringComparer.Ordinal)
            .Select(e => e.Line > 0 ? $"{e.File}:{e.Line}: {e.Text}" : $"{e.File}: {e.Text}");

    public IEnumerable<string> MissingLines() =>
        m_missing.OrderBy(m => m.Key, StringComparer.Ordinal).Select(m => m.Value > 1 ? $"{m.Key} ({m.Value} times)" : m.Key);
}
