namespace Holm.Game;

/// <summary>What falls on the battle field.</summary>
public sealed class DropItemConfigMgr : Singleton<DropItemConfigMgr>
{
    private readonly ResDictionary<uint, BattleDropItemCfg> m_dicDropItem = new(row => row.ItemId);

    public BattleDropItemCfg? GetDropItemCfg(uint itemId) => m_dicDropItem.Find(itemId);
}
