namespace Holm.Content.Build;

/// <summary>A file that can't be read at all, with the line to look at.</summary>
public sealed class SlipException(string file, int line, string text) : Exception(text)
{
    public string File { get; } = file;
    public int Line { get; } = line;
}
