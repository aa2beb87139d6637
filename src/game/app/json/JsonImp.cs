/*
 * Turns JSON text into a tree of DJsonData and plain values, and such a tree back into text.
 * Deserialize parses the text and lets Read copy it recursively, so nothing of the JsonDocument is
 * needed once it is disposed; Serialize lets Write append the tree to one StringBuilder. Read
 * wraps objects as Dictionary<string, object?> and arrays as List<object?>, and Write matches
 * exactly these two types, so both methods must change together.
 */
using System.Text;
using System.Text.Json;

namespace Holm.Game;

/// <summary>Reads leniently (comments and closing commas pass) and writes compactly, in ASCII alone.</summary>
public sealed class JsonImp : IJson
{
    private static readonly JsonDocumentOptions s_lenient = new()
    {
        AllowTrailingCommas = true,
        CommentHandling = JsonCommentHandling.Skip,
    };

    public DJsonData? Deserialize(string json)
    {
        try
        {
            using var document = JsonDocument.Parse(StringUtility.RemoveUtf8Bom(json), s_lenient);
            // A root that is a bare string, number, true, false or null isn't a DJsonData, so it
            // gives null as well.
            return Read(document.RootElement) as DJsonData;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            return null;
        }
    }

    public string? Serialize(DJsonData jsonData)
    {
        // Without this check Write would turn an empty holder into the word null, which a caller
        // couldn't tell from real text.
        if (jsonData.GetJsonDataObject() == null)
            return null;
        var text = new StringBuilder();
        Write(text, jsonData);
        return text.ToString();
    }

    private static object? Read(JsonElement element)
    {
        switch (element.ValueKind)
        {
            case JsonValueKind.Object:
                var members = new Dictionary<string, object?>();
                // Assigning by key lets the last of several equal names win: {"a":1,"a":2} gives
                // 2, where Add would throw.
                foreach (var member in element.EnumerateObject())
                    members[member.Name] = Read(member.Value);
                return new DJsonData(members);
            case JsonValueKind.Array:
                var elements = new List<object?>(element.GetArrayLength());
                foreach (var entry in element.EnumerateArray())
                    elements.Add(Read(entry));
                return new DJsonData(elements);
            case JsonValueKind.String:
                return element.GetString();
            case JsonValueKind.True:
                return true;
            case JsonValueKind.False:
                return false;
            case JsonValueKind.Number:
                return ReadNumber(element.GetRawText());
            default:
                return null;
        }
    }

    private static object ReadNumber(string digits)
    {
        // The dot alone picks the type: 1.0 becomes a double, 1 a long. A whole number outside the
        // range of long becomes 0.
        if (digits.Contains('.'))
            return double.Parse(digits, CultureInfo.InvariantCulture);
        return long.TryParse(digits, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : 0L;
    }

    private static void Write(StringBuilder text, object? value)
    {
        switch (value)
        {
            case null:
                text.Append("null");
                break;
            case string s:
                WriteString(text, s);
                break;
            case bool b:
                text.Append(b ? "true" : "false");
                break;
            case DJsonData data:
                Write(text, data.GetJsonDataObject());
                break;
            case Dictionary<string, object?> members:
                text.Append('{');
                foreach (var (key, member) in members)
                {
                    // A '{' at the end means that no member has been written yet. A finished
                    // member can't end in one, since strings close with a quote and objects with
                    // '}'.
                    if (text[^1] != '{')
                        text.Append(',');
                    WriteString(text, key);
                    text.Append(':');
                    Write(text, member);
                }
                text.Append('}');
                break;
            case List<object?> elements:
                text.Append('[');
                for (var i = 0; i < elements.Count; i++)
                {
                    if (i > 0)
                        text.Append(',');
                    Write(text, elements[i]);
                }
                text.Append(']');
                break;
            default:
                // Numbers land here; the invariant culture keeps the decimal point a dot. A double
                // of 12.0 is written as 12 and so reads back as a long.
                text.Append(CultureInfo.InvariantCulture, $"{value}");
                break;
        }
    }

    private static void WriteString(StringBuilder text, string value)
    {
        text.Append('"');
        foreach (var c in value)
        {
            var escape = "\"\\\b\f\n\r\t".IndexOf(c);
            if (escape >= 0)
                text.Append('\\').Append("\"\\bfnrt"[escape]);
            else if (c is >= ' ' and <= '~')
                text.Append(c);
            else
                text.Append(CultureInfo.InvariantCulture, $"\\u{(int)c:x4}");
        }
        text.Append('"');
    }
}
