namespace Holm.Engine;

/// <summary>
/// Keeps the log in the player's folder. A full file becomes the older one, and the one before that goes, so the two never take more than
/// twice the limit.
/// </summary>
public sealed class LogFile(string path, int limit = 1 << 20)
{
    public const string Name = "holm.log";

    private readonly Lock m_lock = new();

    /// <summary>The file that is written; null while there is none.</summary>
    public static string? current { get; private set; }

    /// <summary>From now on all entries go to the file, and those from the given kind on to the terminal as well.</summary>
    public static void Open(LogKind? shownFrom)
    {
        current = Path.Combine(UserData.folder, Name);
        var (file, order, writing) = (new LogFile(current), new Lock(), Task.CompletedTask);
        AppDomain.CurrentDomain.ProcessExit += (_, _) => writing.Wait();
        AppDomain.CurrentDomain.UnhandledException += (_, _) => writing.Wait();
        EngineLog.Logged += entry =>
        {
            var text = entry.stack == "" ? entry.text : $"{entry.text}\n{entry.stack}";
            // A busy disk would hold up the frame. Only an error is waited for: it may be the program's last word.
            lock (order)
                writing = writing.ContinueWith(_ => file.Write(text), TaskScheduler.Default);
            if (entry.isTrouble)
                writing.Wait();
            if (entry.kind >= shownFrom)
                Console.Error.WriteLine(text);
        };
    }

    public void Write(string text)
    {
        var line = text.Length < limit / 8 ? text : text[..(limit / 8)];
        lock (m_lock)
        {
            try
            {
                if (new FileInfo(path) is { Exists: true } file && file.Length + 3 * (line.Length + 1) > limit)
                    File.Move(path, Path.ChangeExtension(path, ".old.log"), overwrite: true);
                File.AppendAllText(path, line + "\n");
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // A full disk is no reason to stop playing, and there is nowhere to tell of it.
            }
        }
    }
}
