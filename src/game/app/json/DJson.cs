namespace Holm.Game;

public interface IJson
{
    DJsonData? Deserialize(string json);
    string? Serialize(DJsonData jsonData);
}

/// <summary>JSON text to a tree of values and back.</summary>
public sealed class DJson : BaseClsTemplate<IJson>
{
    /// <summary>Null when the text is no JSON object or array.</summary>
    public static DJsonData? Deserialize(string json) => m_imp?.Deserialize(json);

    /// <summary>The text of an object whose values are all texts.</summary>
    public static string Of(params (string Key, string Value)[] members)
    {
        var json = new DJsonData();
        foreach (var (key, value) in members)
            json.AddDictData(key, value);
        return Serialize(json) ?? "";
    }

    public static string? Serialize(DJsonData jsonData) => m_imp == null ? "" : m_imp.Serialize(jsonData);
}
