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

    /// <summary>Nothing can be written there, as on a protected disk or a full one. So nothing is read either.</summary>
    ReadOnly,

    /// <summary>A newer version of the game has saved it. So nothing is read or written.</summary>
    Newer,
}

/// <summary>A document that can't be read. Its text stays in the table of damaged ones.</summary>
internal sealed record Loss(string Kind, ulong Key, string Why)
{
    public override string ToString() => $"the document {Kind} {Key} can't be read ({Why})";
}

/// <summary>The one file that everything is kept in. Whenever the machine stops, either all of a write is there or none.</summary>
internal sealed partial class Database : IDisposable
{
    public const string FileName = "holm.db",
        SpareName = "holm.spare.db";

    private readonly string m_path,
        m_spare;
    private readonly Action<string>? m_warn;
    private readonly FileStream? m_lock;
    private readonly SqliteConnection m_connection;
    private readonly SqliteCommand m_put,
        m_delete;
    private Task m_renewal = Task.CompletedTask;

    public Database(string folder, Action<string>? warn = null)
    {
        (m_path, m_spare, m_warn) = (Path.Combine(folder, FileName), Path.Combine(folder, SpareName), warn);
        m_lock = Lock(folder);
        m_connection = OpenOrRelease(folder);
        m_put = Prepare("INSERT OR REPLACE INTO documents VALUES ($kind, $key, $json, $sum)", "$kind", "$key", "$json", "$sum");
        m_delete = Prepare("DELETE FROM documents WHERE kind = $kind AND key = $key", "$kind", "$key");
        if (!IsOpen)
            return;
        Mend(m_spare);
        if (State == StoreState.Sound)
            KeepSpare(() => Copy(m_connection, m_spare));
    }

    public StoreState State { get; private set; }

    /// <summary>Whether anything that happens is kept.</summary>
    public bool IsOpen => State is not (StoreState.InUse or StoreState.ReadOnly or StoreState.Newer);

    /// <summary>Those that nobody has been told of.</summary>
    public Queue<Loss> Losses { get; } = [];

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
            var (command, number) = (json == null ? m_delete : m_put, unchecked((long)key));
            command.Transaction = transaction;
            command.Parameters[0].Value = kind;
            command.Parameters[1].Value = number;
            if (json != null)
            {
                command.Parameters[2].Value = json;
                command.Parameters[3].Value = SumOf(kind, number, json);
            }
            command.ExecuteNonQuery();
        }
        transaction.Commit();
    }

    /// <summary>Sets a document aside that can't be read.</summary>
    public void GiveUp(string kind, ulong key, string why)
    {
        using var move = Prepare(
            """
            INSERT INTO damaged SELECT kind, key, json FROM documents WHERE kind = $kind AND key = $key;
            DELETE FROM documents WHERE kind = $kind AND key = $key
            """,
            "$kind",
            "$key"
        );
        (move.Parameters[0].Value, move.Parameters[1].Value) = (kind, unchecked((long)key));
        move.ExecuteNonQuery();
        Losses.Enqueue(new Loss(kind, key, why));
    }

    public object? Run(string statement) => Run(m_connection, statement);

    public void Dispose()
    {
        m_renewal.Wait();
        m_put.Dispose();
        m_delete.Dispose();
        m_connection.Dispose();
        m_lock?.Dispose();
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
