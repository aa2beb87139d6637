namespace Holm.Game;

/// <summary>The server of a friend, on which the player plays instead of his own.</summary>
public static class FriendsServer
{
    private static string? s_written = Read();

    /// <summary>As it was given or written; null when he plays at home.</summary>
    public static string? Address =>
        (Environment.GetEnvironmentVariable("HOLM_SERVER") ?? s_written) is { Length: > 0 } address ? address : null;

    /// <summary>He may have corrected it while the game runs.</summary>
    public static void ReadAnew() => s_written = Read();

    // For players without a command line: the published folder brings a file for it.
    private static string? Read()
    {
        var file = Path.Combine(AppContext.BaseDirectory, "server.txt");
        try
        {
            return File.Exists(file)
                ? File.ReadLines(file).Select(static line => line.Trim()).FirstOrDefault(static line => line is not ("" or ['#', ..]))
                : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Some editors let nobody else read it.
            return s_written;
        }
    }
}
