namespace Holm.Engine;

/// <summary>How serious an entry is, the worst last.</summary>
public enum LogKind
{
    Info,
    Warning,
    Error,
    Exception,
}

/// <summary>One thing worth telling a developer; the stack is empty unless something went wrong.</summary>
public readonly record struct LogEntry(LogKind kind, string text, string stack)
{
    /// <summary>An error in earnest: the game's loggers hand on as errors what merely informs.</summary>
    internal bool isTrouble => kind >= LogKind.Error && !text.StartsWith("INFO|", StringComparison.Ordinal);
}

/// <summary>Where the engine reports what went wrong. While nobody listens, errors go to the error stream.</summary>
public static class EngineLog
{
    /// <summary>Called on the thread that logs.</summary>
    public static event Action<LogEntry>? Logged;

    public static void Info(string text) => Write(new LogEntry(LogKind.Info, text, ""));

    public static void Warning(string text) => Write(new LogEntry(LogKind.Warning, text, ""));

    public static void Error(string text) => Write(new LogEntry(LogKind.Error, text, Environment.StackTrace));

    /// <summary>Reports what a callback threw; the place says whose callback it was.</summary>
    public static void Exception(Exception exception, string place) =>
        Write(new LogEntry(LogKind.Exception, $"{place}: {exception.GetType().Name}: {exception.Message}", exception.ToString()));

    private static void Write(LogEntry entry)
    {
        if (Logged is { } listeners)
        {
            // A listener that fails must not take down the frame that reports to it, nor report to itself again.
            try
            {
                listeners(entry);
            }
            catch (Exception e)
            {
                Console.Error.WriteLine($"a log listener failed: {e}");
            }
        }
        else if (entry.kind >= LogKind.Error)
            Console.Error.WriteLine($"{entry.text}\n{entry.stack}");
    }
}
