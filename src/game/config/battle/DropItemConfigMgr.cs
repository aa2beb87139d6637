/*
 * Keeps the battle drop rows keyed by ItemId, to be fetched singly or walked through All, which
 * yields the values without their keys.
 */
namespace Holm.Game;

/// <summary>What falls on the battle field.</summary>
public sealed class DropItemConfigMgr : Singleton<DropItemConfigMgr>
{
    private readonly ResDictionary<uint, BattleDropItemCfg> m_dicDropItem = new(row => row.ItemId);

    public IEnumerable<BattleDropItemCfg> All => m_dicDropItem.Data.Values;

    public BattleDropItemCfg? GetDropItemCfg(uint itemId) => m_dicDropItem.Find(itemId);
}
