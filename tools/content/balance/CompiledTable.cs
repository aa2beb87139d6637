using Holm.Core;

namespace Holm.Content.Balance;

/// <summary>Reads the client's compiled tables.</summary>
public static class CompiledTable
{
    private const int HeadSize = 20, CountAt = 12;

    /// <summary>All rows, or none while the table doesn't exist yet.</summary>
    public static List<T> Read<T>(string target) where T : ProtoBaseStruct, new()
    {
        var path = Path.Combine(target, "ResBin", typeof(T).Name + ".bytes");
        if (!File.Exists(path)) return [];
        var bytes = File.ReadAllBytes(path);
        var reader = new PbReadBuf(bytes, bytes.Length);
        reader.readInt32(out var count, CountAt);
        reader.position = HeadSize;
        var rows = new List<T>(count);
        for (var i = 0; i < count; i++)
        {
            var row = new T();
            row.unpack(reader, 0, new PbStack());
            rows.Add(row);
        }
        return rows;
    }
}
