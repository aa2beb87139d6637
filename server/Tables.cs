/*
 * Loads a table file when its row type is first asked for, and answers later calls from memory.
 * All looks the type up and leaves the parsing to Read, which finds the file by the type's name.
 */
namespace Holm.Server;

/// <summary>The tables that the game's client reads, too.</summary>
internal sealed class Tables(string folder)
{
    private const int HeadSize = 20,
        CountAt = 12;

    private readonly Dictionary<Type, object> m_tables = [];

    /// <summary>All rows of a table in their order.</summary>
    public List<T> All<T>()
        where T : class, ProtoBaseStruct, new()
    {
        if (m_tables.TryGetValue(typeof(T), out var known))
            return (List<T>)known;
        var rows = Read<T>();
        m_tables.Add(typeof(T), rows);
        // Callers share this very list, so they must not change it.
        return rows;
    }

    private List<T> Read<T>()
        where T : class, ProtoBaseStruct, new()
    {
        var bytes = File.ReadAllBytes(Path.Combine(folder, typeof(T).Name + ".bytes"));
        var reader = new PbReadBuf(bytes, bytes.Length);
        reader.readUInt32(out var count, CountAt);
        // The count came from bytes 12 to 15 of the head; the rows begin at byte 20, one straight
        // after another.
        reader.position = HeadSize;
        var (rows, stack) = (new List<T>(), new PbStack());
        for (; count > 0; count--)
        {
            var row = new T();
            if (row.unpack(reader, 0, stack) != PbError.ErrorType.PB_NO_ERROR)
                throw new InvalidDataException($"the table {typeof(T).Name} is damaged");
            rows.Add(row);
        }
        return rows;
    }
}
