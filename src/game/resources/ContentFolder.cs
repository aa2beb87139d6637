namespace Holm.Game;

/// <summary>Where the compiled content lies: beside the program, or in the repository's out/content while developing.</summary>
public static class ContentFolder
{
    public static string Path { get; set; } = Find();

    private static string Find()
    {
        if (Environment.GetEnvironmentVariable("HOLM_CONTENT") is { Length: > 0 } chosen) return chosen;
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            var compiled = System.IO.Path.Combine(folder.FullName, "out", "content");
            if (Directory.Exists(compiled)) return compiled;
        }
        return System.IO.Path.Combine(AppContext.BaseDirectory, "content");
    }
}
