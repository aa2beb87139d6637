/*
 * Looks up slots, defence units and parameters by id, and slots by the monster they replace. The
 * numeric lookups give 0 when there is no row.
 */
namespace Holm.Battle;

/// <summary>The slots and units of a defence plan.</summary>
public sealed class VirtualFightCfgMgr : FSingleton<VirtualFightCfgMgr>
{
    private readonly ResDictionary<uint, VirtualFightSlotConfig> m_dicSlotCfg = new(row => row.SlotID);
    private readonly ResDictionary<uint, VirtualFightDefUnitConfig> m_dicDefUnitCfg = new(row => row.UnitID);
    private readonly ResDictionary<uint, VirtualFightParamConfig> m_dicParamCfg = new(row => row.FuncID);
    private readonly Dictionary<int, uint> m_dicReplaceMonster = [];

    public VirtualFightCfgMgr()
    {
        // RawList makes the slot table load now, while the other two wait for their first lookup.
        // If two slots replace the same monster, the later one wins.
        foreach (var row in m_dicSlotCfg.RawList)
            m_dicReplaceMonster[row.ReplaceMonsterID] = row.SlotID;
    }

    public VirtualFightSlotConfig? GetSlotCfg(uint id) => m_dicSlotCfg.Find(id);

    public uint GetSlotIDByReplaceMonsterID(int monsterID) => m_dicReplaceMonster.GetValueOrDefault(monsterID);

    public uint GetMonsterIDByUnitID(uint id) => m_dicDefUnitCfg.Find(id)?.MonsterID ?? 0;

    public uint GetParam(VirtualFightFuncID paramID) => m_dicParamCfg.Find((uint)paramID)?.FuncParam ?? 0;
}
