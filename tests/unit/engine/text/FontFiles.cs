/*
 * Climbs from the test binaries' folder to the nearest ancestor that holds content/fonts and keeps
 * that path, with a slash at its end so that callers can append a file name.
 */
namespace Holm.Engine.Tests;

internal static class FontFiles
{
    /// <summary>The game's own fonts, found from wherever the tests run.</summary>
    public static string Folder { get; } = Find();

    private static string Find()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
            if (Directory.Exists(Path.Combine(at.FullName, "content", "fonts")))
                return Path.Combine(at.FullName, "content", "fonts") + "/";
        throw new DirectoryNotFoundException("content/fonts");
    }
}
