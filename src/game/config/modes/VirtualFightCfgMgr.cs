/*
 * Defence units are indexed twice, by id and by type, and the parameters are copied into a
 * dictionary by the constructor. The idle income, its currency and the map icon all depend on the
 * rank band that GetBand finds, each with its own fallback when there is none.
 */
namespace Holm.Game;

/// <summary>The virtual fight: defence slots and units, and what a rank earns while idling.</summary>
public sealed class VirtualFightCfgMgr : Singleton<VirtualFightCfgMgr>
{
    private readonly ResDictionary<uint, VirtualFightDefUnitConfig> m_dictVirFightUintCfg = new(row => row.UnitID);
    private readonly Dictionary<int, float> m_dictVirFightParamCfg = [];
    private readonly ResDictionary<int, VirtualFightBaseConfig> m_dictVirFightBaseCfg = new(row => row.RankMin);
    private readonly ResDictionary<int, VirtualFightSlotConfig> m_dictVirFightSlotCfg = new(row => (int)row.SlotID);
    private readonly ResDictionaryList<byte, VirtualFightDefUnitConfig> m_dictVirFightUintCfgList = new(row => row.UnitType);

    public VirtualFightCfgMgr()
    {
        // A table that can't be read (null) leaves the dictionary empty, and the parameters then
        // read as 0.
        foreach (var row in ResBinUtil.ReadResBin<VirtualFightParamConfig>() ?? [])
            m_dictVirFightParamCfg[(int)row.FuncID] = row.FuncParam;
    }

    public List<VirtualFightSlotConfig> GetSlotCfgList() => m_dictVirFightSlotCfg.RawList;

    public List<VirtualFightDefUnitConfig>? GetDefUnitCfgListByUnitType(byte uintType) => m_dictVirFightUintCfgList.Find(uintType);

    public VirtualFightDefUnitConfig? GetUnitCfgById(uint unitId) => m_dictVirFightUintCfg.Get(unitId);

    public float GetFloatParam(VirtualFightFuncID paramID) => m_dictVirFightParamCfg.GetValueOrDefault((int)paramID);

    /// <summary>
    /// Cuts off the fraction instead of rounding: 2.9 gives 2.
    /// </summary>
    public int GetIntParam(VirtualFightFuncID paramID) => (int)GetFloatParam(paramID);

    /// <summary>Idle income in an hour; only whole cycles count.</summary>
    public int GetRankCurrencyCnt(int rankNum)
    {
        // Must be in the same unit as TimeUtil.Hour, since the two are divided.
        var cycle = GetIntParam(VirtualFightFuncID.VIRTUAL_FIGHT_HANG_BOOTY_CYCLE_TIME);
        // A cycle of 0, also the result of a missing parameter, would divide by zero, so it earns
        // nothing. The integer division comes first: if an hour is 3600 and a cycle 1000, 3 cycles
        // count, and 5 per cycle give 15, not 18.
        return cycle == 0 ? 0 : (GetBand(rankNum)?.HangCurrencyCnt ?? 0) * (TimeUtil.Hour / cycle);
    }

    public int GetRankCurrencyType(int rankNum) => GetBand(rankNum)?.HangCurrencyType ?? (int)CurrencyType.CURRENCY_GOLD;

    public string GetMapIcon(int rankNum) => GetBand(rankNum)?.Icon ?? "";

    // Those without a rank (0) and those behind every band belong to the last one.
    private VirtualFightBaseConfig? GetBand(int rankNum)
    {
        var bands = m_dictVirFightBaseCfg.RawList;
        // With bands 1-10 and 11-50, rank 7 gets the first, and ranks 0 and 60 get the second.
        // "Last" means last in the table, so the row order matters. A rank in a gap between bands
        // gives null, and so does an empty table.
        return rankNum == 0 || bands.TrueForAll(band => band.RankMax < rankNum)
            ? bands.LastOrDefault()
            : bands.Find(band => band.RankMin <= rankNum && rankNum <= band.RankMax);
    }
}
