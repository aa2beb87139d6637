using System.Text.Json;
using System.Text.Json.Serialization;

namespace Holm.Server;

/// <summary>Documents of this class live until the server stops, and are undone with a transaction like all others.</summary>
[AttributeUsage(AttributeTargets.Class)]
internal sealed class UnsavedAttribute : Attribute;

/// <summary>A document as JSON: its public fields. Records of the protocol go in as they travel.</summary>
internal static class Documents
{
    private static readonly JsonSerializerOptions s_options = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        Converters = { new JsonStringEnumConverter(), new PackedRecords() },
    };

    public static string Write(object document) => JsonSerializer.Serialize(document, document.GetType(), s_options);

    public static object Read(string json, Type type) => JsonSerializer.Deserialize(json, type, s_options)!;

    private sealed class PackedRecords : JsonConverterFactory
    {
        public override bool CanConvert(Type type) => type.IsAssignableTo(typeof(ProtoBaseStruct));

        public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
            (JsonConverter)Activator.CreateInstance(typeof(Packed<>).MakeGenericType(type))!;
    }

    private sealed class Packed<T> : JsonConverter<T>
        where T : ProtoBaseStruct, new()
    {
        public override void Write(Utf8JsonWriter writer, T record, JsonSerializerOptions options) =>
            writer.WriteBase64StringValue(Records.Pack(record));

        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            Records.Unpack<T>(reader.GetBytesFromBase64());
    }
}
