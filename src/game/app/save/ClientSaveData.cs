namespace Holm.Game;

/// <summary>Hands out the one record of each type: per device, or per role where the type says so.</summary>
public sealed class ClientSaveData : Singleton<ClientSaveData>
{
    // The settings store lies in the player's own folder; the program may move without losing its records.
    private static readonly int s_program = DEngineUtil.GetHashCodeByString("Holm");

    private readonly Dictionary<string, BaseClientData> m_dictSaveData = [];

    /// <summary>The role that is logged in; its login sets it, its logout takes it back.</summary>
    public ulong? RoleId { get; set; }

    /// <summary>Loaded at first use. A role's record asked for before that role is logged in is another one than afterwards.</summary>
    public T GetSaveData<T>()
        where T : BaseClientData, new()
    {
        var key = GetDataKey<T>();
        if (m_dictSaveData.TryGetValue(key, out var known))
            return (T)known;
        var record = new T();
        record.Init(key);
        m_dictSaveData.Add(key, record);
        return record;
    }

    public string GetDataKey<T>()
        where T : BaseClientData
    {
        var role = typeof(IRoleSaveData).IsAssignableFrom(typeof(T)) ? RoleId : null;
        // A friend's server counts its roles from the same number.
        var place = role != null && FriendsServer.Address != null ? "Away" : "";
        return string.Create(CultureInfo.InvariantCulture, $"{s_program}{Device.id}{typeof(T).Name}{role}{place}");
    }
}

/// <summary>Marks the records of which each role has its own.</summary>
public interface IRoleSaveData;
