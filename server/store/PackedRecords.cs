using System.Text.Json;
using System.Text.Json.Nodes;

namespace Holm.Server;

/// <summary>
/// Reads records as the first saved games keep them: packed as they travelled then, without their fields' names. How the fields lay is
/// written down in packed-records.txt, since the classes have gone on: "type name name[its count]", one record in a line.
/// </summary>
internal static class PackedRecords
{
    private static readonly Lazy<Dictionary<string, List<Field>>> s_layouts = new(ReadLayouts);

    private sealed record Field(string Type, string Name, string? Count);

    public static JsonNode Unpack(string record, byte[] bytes) => ReadRecord(new PbReadBuf(bytes, bytes.Length), record);

    private static JsonObject ReadRecord(PbReadBuf source, string record)
    {
        var values = new JsonObject();
        foreach (var (type, name, count) in s_layouts.Value[record])
            values[name] = count == null ? ReadValue(source, type) : ReadList(source, type, int.Parse(values[count]!.ToString()));
        return values;
    }

    private static JsonArray ReadList(PbReadBuf source, string type, int count) =>
        [.. Enumerable.Range(0, count).Select(_ => ReadValue(source, type))];

    private static JsonNode ReadValue(PbReadBuf source, string type)
    {
        // What lies past the end reads as zero, so a damaged count would go on for ever.
        if (source.getLeftSize() == 0)
            throw new JsonException($"a packed {type} is cut off");
        switch (type)
        {
            case "byte":
                source.readUInt8(out var small);
                return small;
            case "short":
                source.readInt16(out var brief);
                return brief;
            case "ushort":
                source.readUInt16(out var positive);
                return positive;
            case "int":
                source.readInt32(out var number);
                return number;
            case "uint":
                source.readUInt32(out var count);
                return count;
            case "long":
                source.readInt64(out var large);
                return large;
            case "ulong":
                source.readUInt64(out var id);
                return id;
            case "float":
                source.readFloat(out var real);
                return real;
            case "string":
                source.readString(out var text, source.length);
                return text;
            default:
                return ReadRecord(source, type);
        }
    }

    private static Dictionary<string, List<Field>> ReadLayouts()
    {
        using var reader = new StreamReader(typeof(PackedRecords).Assembly.GetManifestResourceStream("packed-records.txt")!);
        return reader
            .ReadToEnd()
            .Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .Select(line => line.Split(": "))
            .ToDictionary(line => line[0], line => FieldsOf(line[1]));
    }

    private static List<Field> FieldsOf(string line) =>
        [
            .. from part in line.Split(", ")
            let words = part.Split(' ')
            from word in words[1..]
            let names = word.Split('[', ']')
            select new Field(words[0], names[0], names.ElementAtOrDefault(1)),
        ];
}
