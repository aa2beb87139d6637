namespace Holm.Game;

/// <summary>
/// Carries the fields of a record into a JSON object, or back out of it. A key that is missing reads as 0 or as no text;
/// lists are decimal numbers joined by commas.
/// </summary>
public readonly struct SaveFields(DJsonData json, bool writes)
{
    public void Int(string key, ref int value)
    {
        if (writes) json.AddDictData(key, value);
        else value = json.GetIntDataByKey(key);
    }

    /// <summary>A number that is written without a sign: -1 as 4294967295.</summary>
    public void Unsigned(string key, ref int value)
    {
        if (writes) json.AddDictData(key, (uint)value);
        else value = json.GetIntDataByKey(key);
    }

    public void Text(string key, ref string? value)
    {
        if (writes) json.AddDictData(key, value);
        else value = json.GetStringDataByKey(key);
    }

    /// <summary>Stored only in its protected form. A plain text that is found there still counts; the next save protects it.</summary>
    public void Secret(string key, ref string? value)
    {
        var stored = string.IsNullOrEmpty(value) ? value : Secrets.Protect(value);
        Text(key, ref stored);
        if (!writes) value = stored != null && Secrets.IsProtected(stored) ? Secrets.Unprotect(stored) : stored;
    }

    public void List<T>(string key, ref List<T> values) where T : struct, ISpanParsable<T>
    {
        if (writes) json.AddDictData(key, string.Join(',', values));
        else values = ParseList<T>(json.GetStringDataByKey(key) ?? "");
    }

    /// <summary>One member for each entry, under its key. Reading adds to what is there.</summary>
    public void Members<T>(Dictionary<T, int> entries) where T : notnull, ISpanParsable<T>
    {
        if (writes)
        {
            foreach (var (key, value) in entries) json.AddDictData(string.Create(CultureInfo.InvariantCulture, $"{key}"), (uint)value);
            return;
        }
        foreach (var key in json.GetDictKeyList() ?? [])
            if (T.TryParse(key, CultureInfo.InvariantCulture, out var parsed)) entries[parsed] = json.GetIntDataByKey(key);
    }

    public static List<T> ParseList<T>(string text) where T : struct, ISpanParsable<T> =>
        [.. text.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(static part => T.Parse(part, CultureInfo.InvariantCulture))];
}
