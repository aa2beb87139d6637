namespace Holm.Game;

/// <summary>The entries of the bag that came or grew during this login and weren't looked at yet.</summary>
public sealed class NewItemSaveDataMgr : Singleton<NewItemSaveDataMgr>
{
    private readonly HashSet<uint> m_itemGid = [];

    public void AddTemp(uint itemGID) => m_itemGid.Add(itemGID);

    public void RemoveTemp(uint itemGID) => m_itemGid.Remove(itemGID);

    public bool IsNewTemp(uint itemGID) => m_itemGid.Contains(itemGID);

    public void ClearTempList() => m_itemGid.Clear();
}
