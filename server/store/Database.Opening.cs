using System.Numerics;
using Microsoft.Data.Sqlite;

namespace Holm.Server;

// How the file is opened, checked, mended and copied.
internal sealed partial class Database
{
    private const int CantWrite = 8,
        DiskFails = 10,
        Corrupt = 11,
        DiskIsFull = 13,
        CantOpen = 14,
        NotADatabase = 26;

    // SQLite's four ways to say that the drive has no memory which several programs can share.
    private const int FirstOfNoSharedMemory = 4618,
        LastOfNoSharedMemory = 5386;

    // Two bytes of SQLite's header say who may write and read the file: since the second format there are logs.
    private const int FormatPlace = 18;
    private const byte WithoutLog = 1;

    // One without a sum was written by hand.
    private const string IsSound = "json_valid(json) AND ifnull(sum = sum_of(kind, key, json), 1)";

    // Step n leads from version n to n + 1.
    private static readonly string[] s_steps =
    [
        "CREATE TABLE documents (kind TEXT NOT NULL, key INTEGER NOT NULL, json TEXT NOT NULL, PRIMARY KEY (kind, key)) WITHOUT ROWID",
        """
            ALTER TABLE documents ADD COLUMN sum INTEGER;
            UPDATE documents SET sum = sum_of(kind, key, json);
            CREATE TABLE damaged (kind TEXT, key INTEGER, json TEXT)
            """,
    ];

    /// <summary>Null when nothing can be kept in the folder. The state says why.</summary>
    private FileStream? Lock(string folder)
    {
        try
        {
            if (OperatingSystem.IsWindows())
                Directory.CreateDirectory(folder);
            else
                Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
            if (XFileUtil.TryLock(Path.Combine(folder, "lock")) is { } own)
                return own;
            State = StoreState.InUse;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            State = StoreState.ReadOnly;
        }
        return null;
    }

    private SqliteConnection OpenOrRelease(string folder)
    {
        try
        {
            if (IsOpen)
                return OpenOrRecover(Path.Combine(folder, FileName), Path.Combine(folder, SpareName));
        }
        catch (SqliteException e) when (e.SqliteErrorCode is CantWrite or CantOpen or DiskFails or DiskIsFull)
        {
            State = StoreState.ReadOnly;
        }
        catch (NewerException)
        {
            State = StoreState.Newer;
        }
        catch
        {
            m_lock?.Dispose();
            throw;
        }
        return Open(":memory:")!;
    }

    private SqliteConnection OpenOrRecover(string path, string spare)
    {
        SetForeignLogAside(path);
        var isLost = File.Exists(spare) && (!File.Exists(path) || new FileInfo(path).Length == 0);
        if (!isLost && Open(path) is { } sound)
            return sound;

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
        try
        {
            return Open(path, "NORMAL");
        }
        catch (SqliteException e) when (e.SqliteExtendedErrorCode is >= FirstOfNoSharedMemory and <= LastOfNoSharedMemory)
        {
            // Some network drives and shared folders are so. Whoever has the file alone needs none; but then nobody else can copy it meanwhile.
            return Open(path, "EXCLUSIVE");
        }
    }

    private static SqliteConnection? Open(string path, string locking)
    {
        var connection = Connect(path);
        SqliteConnection? sound = null;
        try
        {
            Run(connection, $"PRAGMA locking_mode = {locking}");
            if (Run(connection, "PRAGMA quick_check") is "ok")
            {
                Run(connection, "PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL");
                Upgrade(connection);
                sound = connection;
            }
        }
        catch (SqliteException e) when (e.SqliteErrorCode is Corrupt or NotADatabase) { }
        finally
        {
            if (sound == null)
                connection.Dispose();
        }
        return sound;
    }

    private static SqliteConnection Connect(string path)
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        connection.Open();
        connection.CreateFunction<string, long, string, long>("sum_of", SumOf, isDeterministic: true);
        return connection;
    }

    private static void Upgrade(SqliteConnection connection)
    {
        var version = (long)Run(connection, "PRAGMA user_version")!;
        if (version > s_steps.Length)
            throw new NewerException();
        for (; version < s_steps.Length; version++)
            Run(connection, $"BEGIN; {s_steps[version]}; PRAGMA user_version = {version + 1}; COMMIT");
    }

    /// <summary>Tells whether a document is still what was written: the file's own check sees its structure, but not what is written in it.</summary>
    private static long SumOf(string kind, long key, string json)
    {
        var sum = BitOperations.Crc32C(0, unchecked((ulong)key));
        foreach (var letter in kind)
            sum = BitOperations.Crc32C(sum, letter);
        foreach (var letter in json)
            sum = BitOperations.Crc32C(sum, letter);
        return sum;
    }

    /// <summary>
    /// Sets the damaged documents aside and takes from the spare what is missing then. The table is made anew, since a damaged name may have
    /// stood in the way of sound ones.
    /// </summary>
    private void Mend(string spare)
    {
        using (var damaged = Prepare($"SELECT kind, key FROM documents WHERE NOT ({IsSound})"))
        using (var rows = damaged.ExecuteReader())
            while (rows.Read())
                Losses.Enqueue(new Loss(rows.GetString(0), unchecked((ulong)rows.GetInt64(1)), "it isn't what was written"));
        if (Losses.Count == 0)
            return;

        Run(
            $"""
            BEGIN;
            INSERT INTO damaged SELECT kind, key, json FROM documents WHERE NOT ({IsSound});
            CREATE TABLE mended (kind TEXT NOT NULL, key INTEGER NOT NULL, json TEXT NOT NULL, sum INTEGER, PRIMARY KEY (kind, key)) WITHOUT ROWID;
            INSERT OR IGNORE INTO mended SELECT kind, key, json, sum FROM documents WHERE {IsSound};
            DROP TABLE documents;
            ALTER TABLE mended RENAME TO documents;
            COMMIT
            """
        );
        if (!File.Exists(spare) || Open(spare) is not { } earlier)
            return;
        earlier.Dispose();
        using var attach = Prepare("ATTACH $file AS spare", "$file");
        attach.Parameters[0].Value = spare;
        attach.ExecuteNonQuery();
        Run($"INSERT OR IGNORE INTO documents SELECT kind, key, json, sum FROM spare.documents WHERE {IsSound}; DETACH spare");
    }

    /// <summary>Copies what is saved in a folder into one file, also while a server writes there.</summary>
    public static void Copy(string folder, string file)
    {
        var path = Path.Combine(folder, FileName);
        if (!File.Exists(path))
            throw new FileNotFoundException($"there is no {path}");
        // A running server would go on in the old file, which nobody could open again. Its log gives it away by whatever name the folder is called.
        if (Path.GetFullPath(file).Equals(Path.GetFullPath(path), StringComparison.OrdinalIgnoreCase) || File.Exists(file + "-wal"))
            throw new IOException("a server plays or has played on that very file, and a copy needs another name");
        SetForeignLogAside(path);
        using var saved = Connect(path);
        Copy(saved, file);
    }

    /// <summary>A server may run for months, and its spare is to be no older than a day. A large game takes seconds to copy, for which nobody waits.</summary>
    public void RenewSpare()
    {
        // Where only one can have the file, the spare is as old as the start.
        if (IsOpen && m_renewal.IsCompleted && Run("PRAGMA locking_mode") is "normal")
            m_renewal = Task.Run(() => KeepSpare(CopyBeside));
    }

    private void CopyBeside()
    {
        using var saved = Connect(m_path);
        if (Run(saved, "PRAGMA quick_check") is "ok" && Run(saved, $"SELECT 1 FROM documents WHERE NOT ({IsSound}) LIMIT 1") is null)
            Copy(saved, m_spare);
    }

    private void KeepSpare(Action copy)
    {
        try
        {
            copy();
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            // The older one stays.
            m_warn?.Invoke($"server: the saved game has no new spare copy. Is the disk full? {e.Message}");
        }
    }

    private static void Copy(SqliteConnection saved, string file)
    {
        var draft = file + ".new";
        try
        {
            File.Delete(draft);
            CreateSecret(draft);
            using (var copy = Connect(draft))
                saved.BackupDatabase(copy);
            using (var copy = File.OpenWrite(draft))
            {
                copy.Position = FormatPlace;
                copy.Write([WithoutLog, WithoutLog]);
                copy.Flush(flushToDisk: true);
            }
            XFileUtil.Replace(draft, file);
        }
        finally
        {
            File.Delete(draft);
        }
    }

    // All passwords are checked against what lies in it, and a backup may lie where others look.
    private static void CreateSecret(string file)
    {
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        new FileStream(file, options).Dispose();
    }

    /// <summary>
    /// Somebody has put a copy back, and the log of a server that was killed still lies there. SQLite takes any log of that name for the file's own, and
    /// would write the old game over the copy. A copy says of itself that it has none; any file that a server has had open says that it has one.
    /// </summary>
    private static void SetForeignLogAside(string path)
    {
        if (!File.Exists(path) || !File.Exists(path + "-wal"))
            return;
        using (var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite))
        {
            file.Position = FormatPlace;
            if (file.ReadByte() != WithoutLog)
                return;
        }
        SetAside(path, "replaced", "-wal", "-shm");
    }

    private static void SetAside(string path) => SetAside(path, "damaged", "", "-wal", "-shm");

    private static void SetAside(string path, string why, params string[] endings)
    {
        var aside = Enumerable.Range(1, int.MaxValue).Select(n => $"{path}.{why}-{n}").First(name => !File.Exists(name + endings[0]));
        foreach (var ending in endings)
            if (File.Exists(path + ending))
                File.Move(path + ending, aside + ending);
    }

    private sealed class NewerException : Exception;
}
