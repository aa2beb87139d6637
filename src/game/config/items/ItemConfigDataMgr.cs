namespace Holm.Game;

/// <summary>Where the game asks what an item id stands for.</summary>
public sealed class ItemConfigDataMgr : Singleton<ItemConfigDataMgr>
{
    public ItemConfigData? GetItemConfig(uint itemID) => ItemConfigData.GetItemConifgData(itemID);
}
