/*
 * Turns JSON bytes into typed values under one shared set of options. Read does this for real
 * content, while ReadExample makes up a text from the serializer's own type descriptions and reads
 * that with the same options. Small value types go through Reader, which hands a parsed element to
 * a function and turns its failures into JsonException, the exception Assets.Make catches to add
 * the file name.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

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

    // All others can be a number.
    private static readonly Dictionary<Type, string> s_examples = new()
    {
        [typeof(string)] = "\"\"",
        [typeof(bool)] = "true",
        [typeof(Vector2)] = "[0, 0]",
        [typeof(Color)] = "\"FFFFFF\"",
        [typeof(Gradient)] = "\"FFFFFF\"",
    };

    public static T Read<T>(ReadOnlySpan<byte> json) => JsonSerializer.Deserialize<T>(json, s_options)!;

    /// <summary>Reads something that has all which this kind can have. Thereby the runtime compiles what reads it, which takes longer than any file.</summary>
    public static T ReadExample<T>()
    {
        // GetTypeInfo in WriteExample needs a resolver, which plain options lack until their first
        // use; repeating this call does no harm.
        s_options.MakeReadOnly(populateMissingResolver: true);
        return JsonSerializer.Deserialize<T>(WriteExample(typeof(T)), s_options)!;
    }

    /// <summary>
    /// Goes down through the property types, so a type that contains itself would never end. A
    /// string a and a list b of Vector2 give {"a":"","b":[[0, 0]]}.
    /// </summary>
    private static string WriteExample(Type kind)
    {
        var ways = s_options.GetTypeInfo(kind);
        // Types with a converter of their own, enums too, have no inner description and reach the
        // last case; an enum accepts 0 as well as its name.
        return ways.Kind switch
        {
            JsonTypeInfoKind.Object =>
                $"{{{string.Join(',', ways.Properties.Select(static one => $"\"{one.Name}\":{WriteExample(one.PropertyType)}"))}}}",
            JsonTypeInfoKind.Dictionary => $"{{\"\":{WriteExample(ways.ElementType!)}}}",
            JsonTypeInfoKind.Enumerable => $"[{WriteExample(ways.ElementType!)}]",
            _ => s_examples.GetValueOrDefault(Nullable.GetUnderlyingType(kind) ?? kind, "0"),
        };
    }

    private sealed class Reader<T>(Func<JsonElement, T> read) : JsonConverter<T>
    {
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            // The document is disposed on return, so the function must not keep the element.
            using var value = JsonDocument.ParseValue(ref reader);
            try
            {
                return read(value.RootElement);
            }
            catch (Exception e) when (e is InvalidOperationException or FormatException or ArgumentException or IndexOutOfRangeException)
            {
                // For example, [1] read as a Vector2 fails at json[1] and is reported as "[1] is
                // no vector2".
                throw new JsonException($"{value.RootElement} is no {typeof(T).Name.ToLowerInvariant()}", e);
            }
        }

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => throw new NotSupportedException();
    }
}
