namespace Holm.Game;

/// <summary>
/// A piece of local state that outlives the program. Nothing is saved by itself: who changes a record calls Save.
/// </summary>
public abstract class BaseClientData
{
    private string m_configName = "";

    /// <summary>Names every field with its key, in the order in which they are written. It serves both directions.</summary>
    protected abstract void Exchange(SaveFields fields);

    public void Serialize(DJsonData json) => Exchange(new SaveFields(json, true));
    public void Deserialize(DJsonData json) => Exchange(new SaveFields(json, false));

    public void Init(string configName)
    {
        m_configName = configName;
        Load();
    }

    /// <summary>Without a readable text the record keeps what it has.</summary>
    public void Load()
    {
        var text = StoredSettings.GetString(m_configName);
        if (text != "" && DJson.Deserialize(text) is { } json) Deserialize(json);
    }

    public void Save()
    {
        var json = new DJsonData();
        Serialize(json);
        if (DJson.Serialize(json) is not { Length: > 0 } text) return;
        StoredSettings.Set(m_configName, text);
        StoredSettings.Save();
    }
}
