namespace Holm.Game;

/// <summary>
/// A JSON object or array. A missing key or index reads as null or 0; a value of another type than the one asked for throws,
/// and a number without a decimal point is a 64-bit integer.
/// </summary>
public sealed partial class DJsonData
{
    private Dictionary<string, object?>? m_dictData;
    private List<object?>? m_listData;

    public DJsonData() { }

    internal DJsonData(Dictionary<string, object?> members) => m_dictData = members;

    internal DJsonData(List<object?> elements) => m_listData = elements;

    public bool IsTableType => m_dictData != null;
    public bool IsArrayType => m_listData != null;
    public int ArrayCount => m_listData?.Count ?? 0;

    /// <summary>The list of an array, the dictionary of an object.</summary>
    public object? GetJsonDataObject() => m_listData ?? (object?)m_dictData;

    /// <summary>The keys in their order; null when there are none.</summary>
    public string[]? GetDictKeyList() => m_dictData is { Count: > 0 } members ? [.. members.Keys] : null;

    public bool ContainsKey(string key) => m_dictData?.ContainsKey(key) ?? false;

    public string? GetStringDataByKey(string key) => GetDataByKey<string>(key);

    public long GetInt64DataByKey(string key) => GetDataByKey<long>(key);

    public int GetIntDataByKey(string key) => (int)GetInt64DataByKey(key);

    public DJsonData? GetJsonDataByKey(string key) => GetDataByKey<DJsonData>(key);

    public string? GetStringDataByIndex(int i) => GetDataByIndex<string>(i);

    public long GetInt64DataByIndex(int i) => GetDataByIndex<long>(i);

    public int GetIntDataByIndex(int i) => (int)GetInt64DataByIndex(i);

    public DJsonData? GetJsonDataByIndex(int i) => GetDataByIndex<DJsonData>(i);

    public void AddDictData(string key, DJsonData? value) => SetMember(key, value);

    public void AddDictData(string key, string? value) => SetMember(key, value);

    public void AddDictData(string key, int value) => SetMember(key, value);

    public void AddDictData(string key, uint value) => SetMember(key, (long)value);

    public void AddDictData(string key, long value) => SetMember(key, value);

    public void AddDictData(string key, float value) => SetMember(key, value);

    // Only a parsed array can grow: a fresh value is an object.
    public void AddArrayData(DJsonData? value) => m_listData?.Add(value);

    public void AddArrayData(string? value) => m_listData?.Add(value);

    public void AddArrayData(int value) => m_listData?.Add(value);

    public void AddArrayData(uint value) => m_listData?.Add((long)value);

    public void AddArrayData(long value) => m_listData?.Add(value);

    public void AddArrayData(float value) => m_listData?.Add(value);

    private void SetMember(string key, object? value) => (m_dictData ??= [])[key] = value;

    private T? GetDataByKey<T>(string key) => m_dictData != null && m_dictData.TryGetValue(key, out var value) ? Typed<T>(value) : default;

    private T? GetDataByIndex<T>(int i) => i >= 0 && i < ArrayCount ? Typed<T>(m_listData![i]) : default;

    private static T? Typed<T>(object? value) =>
        value switch
        {
            null => default,
            T typed => typed,
            _ => throw new InvalidCastException($"the JSON value is a {value.GetType().Name}, not a {typeof(T).Name}"),
        };
}
