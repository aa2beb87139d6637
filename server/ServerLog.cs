using System.Globalization;

namespace Holm.Server;

/// <summary>What a server that runs on its own has to say: on the terminal, and in a file. That begins anew when it has grown long, and the one before it stays.</summary>
internal sealed class ServerLog(string folder)
{
    private const long MostBytes = 10 << 20;

    private readonly FileInfo m_file = new(Path.Combine(folder, "server.log"));
    private readonly Lock m_lock = new();

    public void Write(string text)
    {
        var line = string.Create(CultureInfo.InvariantCulture, $"{DateTime.Now:yyyy-MM-dd HH:mm:ss} {text}{Environment.NewLine}");
        Console.Error.Write(line);
        lock (m_lock)
        {
            try
            {
                m_file.Refresh();
                if (m_file is { Exists: true, Length: > MostBytes })
                    File.Move(m_file.FullName, Path.ChangeExtension(m_file.FullName, "old.log"), overwrite: true);
                File.AppendAllText(m_file.FullName, line);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // The disk is full, which the terminal has been told.
            }
        }
    }
}
