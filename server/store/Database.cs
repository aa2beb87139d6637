using Microsoft.Data.Sqlite;

namespace Holm.Server;

/// <summary>How the saved game was found.</summary>
public enum StoreState
{
    Sound,

    /// <summary>It was damaged and is set aside; the spare copy has taken its place.</summary>
    SpareUsed,

    /// <summary>It was damaged and is set aside, and there was no sound spare.</summary>
    StartedAnew,

    /// <summary>Another game has the folder. Nothing is read or written.</summary>
    InUse,
}

/// <summary>The one file that everything is kept in. Whenever the machine stops, either all of a write is there or none.</summary>
internal sealed class Database : IDisposable
{
    public const string FileName = "holm.db",
        SpareName = "holm.spare.db";

    private const int Corrupt = 11,
        NotADatabase = 26;

    // Step n leads from version n to n + 1.
    private static readonly string[] s_steps =
    [
        "CREATE TABLE documents (kind TEXT NOT NULL, key INTEGER NOT NULL, json TEXT NOT NULL, PRIMARY KEY (kind, key)) WITHOUT ROWID",
    ];

    private readonly FileStream? m_lock;
    private readonly SqliteConnection m_connection;
    private readonly SqliteCommand m_put,
        m_delete;

    public Database(string folder)
    {
        if (OperatingSystem.IsWindows())
            Directory.CreateDirectory(folder);
        else
            Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);

        m_lock = Lock(Path.Combine(folder, "lock"));
        if (m_lock == null)
            State = StoreState.InUse;
        try
        {
            m_connection = m_lock == null ? Open(":memory:")! : OpenOrRecover(folder);
        }
        catch
        {
            m_lock?.Dispose();
            throw;
        }
        m_put = Prepare("INSERT OR REPLACE INTO documents VALUES ($kind, $key, $json)", "$kind", "$key", "$json");
        m_delete = Prepare("DELETE FROM documents WHERE kind = $kind AND key = $key", "$kind", "$key");
    }

    public StoreState State { get; private set; }

    public IEnumerable<(ulong Key, string Json)> Read(string kind)
    {
        using var select = Prepare("SELECT key, json FROM documents WHERE kind = $kind", "$kind");
        select.Parameters[0].Value = kind;
        using var rows = select.ExecuteReader();
        while (rows.Read())
            yield return (unchecked((ulong)rows.GetInt64(0)), rows.GetString(1));
    }

    /// <summary>A change without a text deletes its document.</summary>
    public void Write(List<(string Kind, ulong Key, string? Json)> changes)
    {
        using var transaction = m_connection.BeginTransaction();
        foreach (var (kind, key, json) in changes)
        {
            var command = json == null ? m_delete : m_put;
            command.Transaction = transaction;
            command.Parameters[0].Value = kind;
            command.Parameters[1].Value = unchecked((long)key);
            if (json != null)
                command.Parameters[2].Value = json;
            command.ExecuteNonQuery();
        }
        transaction.Commit();
    }

    public object? Run(string statement) => Run(m_connection, statement);

    public void Dispose()
    {
        m_put.Dispose();
        m_delete.Dispose();
        m_connection.Dispose();
        m_lock?.Dispose();
    }

    private static FileStream? Lock(string path)
    {
        try
        {
            return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) when (File.Exists(path))
        {
            return null;
        }
    }

    private SqliteConnection OpenOrRecover(string folder)
    {
        var (path, spare) = (Path.Combine(folder, FileName), Path.Combine(folder, SpareName));
        var isLost = File.Exists(spare) && (!File.Exists(path) || new FileInfo(path).Length == 0);
        if (!isLost && Open(path) is { } sound)
        {
            KeepSpare(sound, spare);
            return sound;
        }

        SetAside(path);
        State = StoreState.SpareUsed;
        if (File.Exists(spare))
        {
            File.Copy(spare, path);
            if (Open(path) is { } earlier)
                return earlier;
            File.Delete(path);
            SetAside(spare);
        }
        State = StoreState.StartedAnew;
        return Open(path)!;
    }

    /// <summary>Null when the file is damaged.</summary>
    private static SqliteConnection? Open(string path)
    {
        var connection = Connect(path);
        try
        {
            if (Run(connection, "PRAGMA quick_check") is "ok")
            {
                Run(connection, "PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL");
                Upgrade(connection);

                // The check above sees the file's structure, but not what is written in it.
                if (Run(connection, "SELECT 1 FROM documents WHERE NOT json_valid(json) LIMIT 1") == null)
                    return connection;
            }
        }
        catch (SqliteException e) when (e.SqliteErrorCode is Corrupt or NotADatabase) { }
        connection.Dispose();
        return null;
    }

    private static SqliteConnection Connect(string path)
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        connection.Open();
        return connection;
    }

    private static void Upgrade(SqliteConnection connection)
    {
        var version = (long)Run(connection, "PRAGMA user_version")!;
        if (version > s_steps.Length)
            throw new InvalidDataException($"{connection.DataSource} was saved by a newer version of the game");
        for (; version < s_steps.Length; version++)
            Run(connection, $"BEGIN; {s_steps[version]}; PRAGMA user_version = {version + 1}; COMMIT");
    }

    private static void KeepSpare(SqliteConnection sound, string spare)
    {
        var draft = spare + ".new";
        try
        {
            File.Delete(draft);
            using (var copy = Connect(draft))
                sound.BackupDatabase(copy);
            XFileUtil.Replace(draft, spare);
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            // No room for a newer spare: the older one stays.
            File.Delete(draft);
        }
    }

    private static void SetAside(string path)
    {
        var aside = Enumerable.Range(1, int.MaxValue).Select(n => $"{path}.damaged-{n}").First(name => !File.Exists(name));
        foreach (var ending in (string[])["", "-wal", "-shm"])
            if (File.Exists(path + ending))
                File.Move(path + ending, aside + ending);
    }

    private static object? Run(SqliteConnection connection, string statement)
    {
        using var command = connection.CreateCommand();
        command.CommandText = statement;
        return command.ExecuteScalar();
    }

    private SqliteCommand Prepare(string statement, params string[] parameters)
    {
        var command = m_connection.CreateCommand();
        command.CommandText = statement;
        foreach (var name in parameters)
            command.Parameters.AddWithValue(name, "");
        return command;
    }
}
