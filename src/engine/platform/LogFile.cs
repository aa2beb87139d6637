using System.Collections.Concurrent;
using System.Text;

namespace Holm.Engine;

/// <summary>
/// Keeps the log in the player's folder. A full file becomes the older one, and the one before that goes, so the two never take more than
/// twice the limit.
/// </summary>
public sealed class LogFile(string path, int limit = 1 << 20)
{
    public const string Name = "holm.log";

    private static LogFile? s_open;

    private readonly Lock m_lock = new();
    private readonly ConcurrentQueue<string> m_waiting = new();

    /// <summary>The file that is written; null while there is none.</summary>
    public static string? current { get; private set; }

    /// <summary>From now on all entries go to the file, and those from the given kind on to the terminal as well.</summary>
    public static void Open(LogKind? shownFrom)
    {
        current = Path.Combine(UserData.folder, Name);
        var (file, isEnding) = (s_open = new LogFile(current), false);
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            isEnding = true;
            Flush();
        };
        AppDomain.CurrentDomain.UnhandledException += static (_, crash) =>
            EngineLog.Exception((Exception)crash.ExceptionObject, "the game has crashed");
        EngineLog.Logged += entry =>
        {
            var text = entry.stack == "" ? entry.text : $"{entry.text}\n{entry.stack}";
            // A busy disk would hold up the frame. Only what may be the program's last word is waited for.
            if (entry.isTrouble || isEnding)
                file.Write(text);
            else
                file.WriteSoon(text);
            if (entry.kind >= shownFrom)
                Console.Error.WriteLine(text);
        };
    }

    /// <summary>When this returns, the file holds all that was logged.</summary>
    public static void Flush() => s_open?.WriteWaiting();

    /// <summary>Writes it at once, behind all that is still waiting.</summary>
    public void Write(string text)
    {
        m_waiting.Enqueue(text);
        WriteWaiting();
    }

    public void WriteSoon(string text)
    {
        m_waiting.Enqueue(text);
        Task.Run(WriteWaiting);
    }

    private void WriteWaiting()
    {
        lock (m_lock)
            while (m_waiting.TryDequeue(out var text))
                Append(Encoding.UTF8.GetBytes((text.Length < limit / 8 ? text : text[..(limit / 8)]) + "\n"));
    }

    private void Append(byte[] line)
    {
        try
        {
            if (new FileInfo(path) is { Exists: true } file && file.Length + line.Length > limit)
                File.Move(path, Path.ChangeExtension(path, ".old.log"), overwrite: true);
            File.AppendAllBytes(path, line);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // A full disk is no reason to stop playing, and there is nowhere to tell of it.
        }
    }
}
