/*
 * Finds gems by item id in a table read at the first lookup; unknown ids give null.
 */
namespace Holm.Battle;

public sealed class ItemConfigMgr : FSingleton<ItemConfigMgr>
{
    private readonly ResDictionary<int, GemBaseConfig> m_dictGemBaseConfig = new(row => row.ItemID);

    public GemBaseConfig? GetGemBaseConfig(int itemID) => m_dictGemBaseConfig.Find(itemID);
}
