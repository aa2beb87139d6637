using System.Text.Json;
using System.Text.Json.Serialization;

namespace Holm.Engine;

/// <summary>Reads content files into records. Names that a record doesn't have are errors, so that a misspelt one is found.</summary>
internal static class ContentJson
{
    private static readonly JsonSerializerOptions s_options = new()
    {
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        Converters =
        {
            new JsonStringEnumConverter(),
            new Reader<Vector2>(static json => new Vector2(json[0].GetSingle(), json[1].GetSingle())),
            new Reader<Color>(static json => Color.Parse(json.GetString()!)),
            new Reader<Between>(Between.Read),
            new Reader<Curve>(Curve.Read),
            new Reader<Gradient>(Gradient.Read),
        },
    };

    public static T Read<T>(ReadOnlySpan<byte> json) => JsonSerializer.Deserialize<T>(json, s_options)!;

    /// <summary>The first file of a kind takes long to read, unless the ways to do so are found before.</summary>
    public static void GetReady(params IEnumerable<Type> kinds)
    {
        s_options.MakeReadOnly(populateMissingResolver: true);
        var known = new HashSet<Type>();
        foreach (var kind in kinds)
            GetReady(kind, known);
    }

    private static void GetReady(Type kind, HashSet<Type> known)
    {
        if (!known.Add(kind))
            return;
        var ways = s_options.GetTypeInfo(kind);
        if (ways.ElementType is { } element)
            GetReady(element, known);
        foreach (var property in ways.Properties)
            GetReady(property.PropertyType, known);
    }

    private sealed class Reader<T>(Func<JsonElement, T> read) : JsonConverter<T>
    {
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            using var value = JsonDocument.ParseValue(ref reader);
            try
            {
                return read(value.RootElement);
            }
            catch (Exception e) when (e is InvalidOperationException or FormatException or ArgumentException or IndexOutOfRangeException)
            {
                throw new JsonException($"{value.RootElement} is no {typeof(T).Name.ToLowerInvariant()}", e);
            }
        }

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => throw new NotSupportedException();
    }
}
