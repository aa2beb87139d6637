/*
 * Gives a test a temporary directory, with sources under content and compiled files under out.
 * Build runs the whole plan over whatever the source folder holds at that moment, so a test can
 * Write a file again and build once more. Dispose deletes both halves, so Result has to be read
 * before it.
 */
using Holm.Content.Build;

namespace Holm.Content.Tests;

/// <summary>A small content folder of its own, compiled as the real one is.</summary>
public sealed class ContentFolder : IDisposable
{
    private readonly string m_root = Directory.CreateTempSubdirectory("holm-content-").FullName;

    public string Source => Path.Combine(m_root, "content");
    public string Target => Path.Combine(m_root, "out");

    public ContentFolder(params (string File, string Text)[] files)
    {
        Directory.CreateDirectory(Source);
        foreach (var (file, text) in files)
            Write(file, text);
    }

    public void Write(string file, string text)
    {
        var path = Path.Combine(Source, file);
        // File names may contain subfolders, which WriteAllText doesn't make by itself.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    /// <summary>What the compiler prints, line by line.</summary>
    public string[] Build()
    {
        var log = new StringWriter();
        new Builder(Source, Target, Plan.Version, log).Build(Plan.All);
        return log.ToString().Split('\n', StringSplitOptions.RemoveEmptyEntries);
    }

    public byte[] Result(string file) => File.ReadAllBytes(Path.Combine(Target, file));

    public void Dispose() => Directory.Delete(m_root, recursive: true);
}
