/*
 * Reads a compiled table into a list of rows. The two public readers differ in the folder and in
 * the base type of a row; both hand their unpack call to the private Read, which finds the file by
 * the name of the row type, takes the row count from the head and unpacks that many rows.
 */
using Holm.Battle.Tables;
using Holm.Core;

namespace Holm.Content.Balance;

/// <summary>Reads compiled tables.</summary>
public static class CompiledTable
{
    private const int HeadSize = 20, CountAt = 12;

    /// <summary>All rows of the client's table, or none while the table doesn't exist yet.</summary>
    public static List<T> Read<T>(string target) where T : ProtoBaseStruct, new() =>
        Read<T>(target, "ResBin", (row, reader) => row.unpack(reader, 0, new PbStack()));

    /// <summary>The same from the battle's table.</summary>
    public static List<T> ReadBattle<T>(string target) where T : BProtoBaseStruct, new() =>
        Read<T>(target, "ResBin_fp", (row, reader) => row.unpack(reader, 0, new PbStack()));

    private static List<T> Read<T>(string target, string folder, Action<T, PbReadBuf> unpack) where T : new()
    {
        var path = Path.Combine(target, folder, typeof(T).Name + ".bytes");
        if (!File.Exists(path)) return [];
        var bytes = File.ReadAllBytes(path);
        var reader = new PbReadBuf(bytes, bytes.Length);
        reader.readInt32(out var count, CountAt);
        reader.position = HeadSize;
        var rows = new List<T>(count);
        for (var i = 0; i < count; i++)
        {
            // The rows lie back to back, so unpack must leave the reader where the next row
            // begins.
            var row = new T();
            unpack(row, reader);
            rows.Add(row);
        }
        return rows;
    }
}
