using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Holm.Server;

/// <summary>The name of a class in the saved game, for its documents and the ids that are counted for it. It stays when the class is renamed or moved.</summary>
[AttributeUsage(AttributeTargets.Class)]
internal sealed class SavedAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>Documents of this class live until the server stops, and are undone with a transaction like all others.</summary>
[AttributeUsage(AttributeTargets.Class)]
internal sealed class UnsavedAttribute : Attribute;

/// <summary>
/// A document as JSON: its public fields by name, and so those of the protocol's records in it. What the text lacks is as the class begins it,
/// and what the class lacks is left out; a field that is renamed keeps its old name in a <see cref="JsonPropertyNameAttribute"/>.
/// </summary>
internal static class Documents
{
    private static readonly JsonSerializerOptions s_options = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        Converters = { new JsonStringEnumConverter(), new RecordsByName() },
    };

    // A record begins with zeros and empty texts, so those need not be written.
    private static readonly JsonSerializerOptions s_records = new()
    {
        IncludeFields = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault,
        PreferredObjectCreationHandling = JsonObjectCreationHandling.Populate,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { FitLists } },
    };

    public static string Write(object document) => JsonSerializer.Serialize(document, document.GetType(), s_options);

    /// <summary>Throws when the text makes no such document.</summary>
    public static object Read(string json, Type type) =>
        JsonSerializer.Deserialize(json, type, s_options) ?? throw new JsonException("there is no document in it");

    /// <summary>A record's lists have room for the most that can travel. Only what is used of one is kept, and that tells its count.</summary>
    private static void FitLists(JsonTypeInfo record)
    {
        foreach (var text in record.Properties.Where(static field => field.PropertyType == typeof(string)))
            text.ShouldSerialize = static (_, value) => value is not (null or "");
        foreach (var list in record.Properties.Where(static field => field.PropertyType.IsArray).ToList())
        {
            var (get, mark) = (list.Get!, MemberOf(list).GetCustomAttribute<CountedAttribute>());
            if (mark == null)
            {
                list.Set = (owner, kept) => Fill((Array)get(owner)!, (Array?)kept);
                continue;
            }
            var count = record.Properties.Single(field => MemberOf(field).Name == mark.Count);
            record.Properties.Remove(count);
            list.Get = owner => FirstOf((Array)get(owner)!, Convert.ToInt32(count.Get!(owner), null));
            list.Set = (owner, kept) =>
                count.Set!(owner, Convert.ChangeType(Fill((Array)get(owner)!, (Array?)kept), count.PropertyType, null));
        }
    }

    private static MemberInfo MemberOf(JsonPropertyInfo field) => (MemberInfo)field.AttributeProvider!;

    private static Array? FirstOf(Array list, int count)
    {
        if (count == 0)
            return null;
        var used = Array.CreateInstance(list.GetType().GetElementType()!, count);
        Array.Copy(list, used, count);
        return used;
    }

    /// <summary>As many as there is room for.</summary>
    private static int Fill(Array list, Array? kept)
    {
        var count = Math.Min(list.Length, kept?.Length ?? 0);
        if (count > 0)
            Array.Copy(kept!, list, count);
        return count;
    }

    private sealed class RecordsByName : JsonConverterFactory
    {
        public override bool CanConvert(Type type) => type.IsAssignableTo(typeof(ProtoBaseStruct));

        public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
            (JsonConverter)Activator.CreateInstance(typeof(ByName<>).MakeGenericType(type))!;
    }

    private sealed class ByName<T> : JsonConverter<T>
        where T : class, ProtoBaseStruct
    {
        public override void Write(Utf8JsonWriter writer, T record, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, record, s_records);

        public override T? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.String
                ? PackedRecords.Unpack(type.Name, reader.GetBytesFromBase64()).Deserialize<T>(s_records)
                : JsonSerializer.Deserialize<T>(ref reader, s_records);
    }
}
