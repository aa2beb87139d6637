namespace Holm.Game;

/// <summary>
/// A piece of local state that outlives the program: its public fields are stored. Nothing is saved by itself: who changes a record calls Save.
/// </summary>
public abstract class BaseClientData
{
    private string m_configName = "";

    private static bool IsKeptByHost => MiniGameLib.IsMiniGame() && !DPlatform.IsInstantGame();

    public virtual void Serialize(DJsonData json) => SaveFields.Write(this, json);

    public virtual void Deserialize(DJsonData json) => SaveFields.Read(this, json);

    public virtual void Init(string configName)
    {
        m_configName = configName;
        Load();
    }

    /// <summary>Without a readable text the record keeps what it has.</summary>
    public void Load()
    {
        var text = IsKeptByHost ? MiniGameLib.GetStorageSync(m_configName) : StoredSettings.GetString(m_configName);
        if (!string.IsNullOrEmpty(text) && DJson.Deserialize(text) is { } json)
            Deserialize(json);
    }

    /// <summary>It is on the disk when this returns.</summary>
    public void Save() => Store(StoredSettings.Save);

    /// <summary>For what a window notes as it opens, which mustn't wait for the disk.</summary>
    public void SaveSoon() => Store(StoredSettings.SaveSoon);

    private void Store(Action write)
    {
        var json = new DJsonData();
        Serialize(json);
        if (DJson.Serialize(json) is not { Length: > 0 } text)
            return;
        if (IsKeptByHost)
        {
            MiniGameLib.SetStorageSync(m_configName, text);
            return;
        }
        StoredSettings.Set(m_configName, text);
        write();
    }
}
