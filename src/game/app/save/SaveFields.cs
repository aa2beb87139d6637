using System.Reflection;

namespace Holm.Game;

/// <summary>Stores a field under this key, not under its name.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SaveKey(string key) : Attribute
{
    public readonly string m_key = key;
}

/// <summary>Stores a text only in its protected form. A plain text that is found there still counts; the next save protects it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SaveSecret : Attribute;

/// <summary>
/// Carries the fields of a record into a JSON object and back. A key that is missing reads as 0 or as no text, a list is written as
/// decimal numbers joined by commas, and a map as one member for each entry.
/// </summary>
internal static class SaveFields
{
    public static void Write(BaseClientData record, DJsonData json)
    {
        foreach (var field in record.GetType().GetFields())
        {
            var key = KeyOf(field);
            switch (field.GetValue(record))
            {
                case int number:
                    json.AddDictData(key, number);
                    break;
                case uint number:
                    json.AddDictData(key, number);
                    break;
                case List<int> numbers:
                    json.AddDictData(key, string.Join(',', numbers));
                    break;
                case List<uint> numbers:
                    json.AddDictData(key, string.Join(',', numbers));
                    break;
                case Dictionary<int, int> entries:
                    WriteMembers(entries, json);
                    break;
                case Dictionary<string, int> entries:
                    WriteMembers(entries, json);
                    break;
                case string { Length: > 0 } secret when IsSecret(field):
                    json.AddDictData(key, Secrets.Protect(secret));
                    break;
                case var text:
                    json.AddDictData(key, (string?)text);
                    break;
            }
        }
    }

    public static void Read(BaseClientData record, DJsonData json)
    {
        foreach (var field in record.GetType().GetFields())
        {
            var key = KeyOf(field);
            switch (field.GetValue(record))
            {
                case int:
                    field.SetValue(record, json.GetIntDataByKey(key));
                    break;
                case uint:
                    field.SetValue(record, (uint)json.GetIntDataByKey(key));
                    break;
                case List<int>:
                    field.SetValue(record, ParseList<int>(json.GetStringDataByKey(key)));
                    break;
                case List<uint>:
                    field.SetValue(record, ParseList<uint>(json.GetStringDataByKey(key)));
                    break;
                case Dictionary<int, int> entries:
                    ReadMembers(entries, json);
                    break;
                case Dictionary<string, int> entries:
                    ReadMembers(entries, json);
                    break;
                default:
                    var text = json.GetStringDataByKey(key);
                    field.SetValue(record, text != null && IsSecret(field) && Secrets.IsProtected(text) ? Secrets.Unprotect(text) : text);
                    break;
            }
        }
    }

    public static List<T> ParseList<T>(string? text)
        where T : ISpanParsable<T> =>
        [
            .. (text ?? "")
                .Split(',', StringSplitOptions.RemoveEmptyEntries)
                .Select(static part => T.Parse(part, CultureInfo.InvariantCulture)),
        ];

    private static string KeyOf(FieldInfo field) => field.GetCustomAttribute<SaveKey>()?.m_key ?? field.Name;

    private static bool IsSecret(FieldInfo field) => field.IsDefined(typeof(SaveSecret));

    private static void WriteMembers<T>(Dictionary<T, int> entries, DJsonData json)
        where T : notnull
    {
        foreach (var (key, value) in entries)
            json.AddDictData($"{key}", (uint)value);
    }

    // Adds to what is there, and passes over the members that belong to other fields.
    private static void ReadMembers<T>(Dictionary<T, int> entries, DJsonData json)
        where T : ISpanParsable<T>
    {
        foreach (var key in json.GetDictKeyList() ?? [])
            if (T.TryParse(key, CultureInfo.InvariantCulture, out var parsed))
                entries[parsed] = json.GetIntDataByKey(key);
    }
}
