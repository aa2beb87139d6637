/*
 * Holds the equipment tables and the lookups on them. Rows that depend on two values are found by
 * a 64-bit key and those that depend on three by a string key. Each lookup must build its key from
 * the same values in the same order as the field's key selector, or it misses the row; change the
 * two together.
 */
using static Holm.Game.ResBinUtil;

namespace Holm.Game;

public sealed partial class ItemConfigMgr
{
    private readonly ResDictionary<uint, EquipConfig> m_dicEquipCfg = new(row => row.ItemID);
    private readonly ResDictionary<int, EquipTypeConfig> m_equipTypeConfigDict = new(row => row.Type);
    private readonly ResDictionary<ulong, EquipUpLevelConfig> m_dictEquipUpLevelCfg = new(row => Make64Key(row.Type, row.Level));
    private readonly ResDictionary<ulong, EquipMaxUpLevelConfig> m_dicEquipMaxUpLvCfg = new(row =>
        Make64Key((uint)row.PinJie, (uint)row.Quality)
    );
    private readonly ResDictionary<ulong, EquipPrefixParamConfig> m_dictEquipPrefixParamCfg = new(row =>
        Make64Key((uint)row.Quality, (uint)row.Prefix)
    );
    /// <summary>
    /// Reforging depends on three values, one more than the calls to Make64Key here combine, hence
    /// the string key.
    /// </summary>
    private readonly ResDictionary<string, EquipReforgeConfig> m_dictEquipReforgeCfg = new(row =>
        MakeStringKey(row.EquipPinJie, row.Quality, row.Prefix)
    );
    private readonly ResDictionary<uint, EquipBootyConfig> m_dictEquipBootyCfg = new(row => row.BootyID);
    private readonly ResDictionary<ulong, EquipQualitySuitConfig> m_dictEquipQualitySuitCfg = new(row =>
        Make64Key((uint)row.PinJie, (uint)row.Quality)
    );
    /// <summary>
    /// EquipType is matched against the numeric value of an EquipPosDefine in
    /// GetEquipUpStarLvConfig, so the enum's numbers must agree with the table.
    /// </summary>
    private readonly ResDictionary<ulong, EquipUpStarLvConfig> m_dictEquipUpStarLvCfg = new(row => Make64Key(row.EquipType, row.StarLv));

    public ResDictionary<uint, EquipConfig> GetDicEquiCfg() => m_dicEquipCfg;

    public ResDictionary<ulong, EquipUpStarLvConfig> GetDictEquipStarLvConfig() => m_dictEquipUpStarLvCfg;

    public EquipConfig? GetEquipCfg(uint equipID) => m_dicEquipCfg.Find(equipID);

    public EquipTypeConfig? GetEquipTypeConfig(int type) => m_equipTypeConfigDict.Get(type);

    /// <summary>
    /// The position's number serves directly as the equipment type; a type without a row gives an
    /// empty name.
    /// </summary>
    public string GetRoleEquipPosTypeName(EquipPosDefine pos) => GetEquipTypeConfig((int)pos)?.TypeNameTextId ?? "";

    /// <summary>
    /// An unknown type gets a fixed fallback icon, so the caller always has a name to load unless
    /// the row itself holds an empty one.
    /// </summary>
    public string GetEquipTypeSlotIcon(int type) => GetEquipTypeConfig(type)?.SlotIcon ?? "ty_icon_part_mz_b";

    public EquipUpLevelConfig? GetEquipUpLevelCfg(uint type, uint level) => m_dictEquipUpLevelCfg.Find(Make64Key(type, level));

    /// <summary>
    /// The argument is used as the PinJie half of the key, with quality fixed at 1: a call with 3
    /// finds the row of PinJie 3 and Quality 1.
    /// </summary>
    public EquipMaxUpLevelConfig? GetEquipMaxUpLevelConfig(uint type) => GetEquipMaxUpLevelConfig(type, 1);

    public EquipMaxUpLevelConfig? GetEquipMaxUpLevelConfig(uint pinJie, uint quality) =>
        m_dicEquipMaxUpLvCfg.Find(Make64Key(pinJie, quality));

    public EquipUpStarLvConfig? GetEquipUpStarLvConfig(EquipPosDefine pos, uint starLv) =>
        m_dictEquipUpStarLvCfg.Find(Make64Key((uint)pos, starLv));

    public EquipPrefixParamConfig? GetEquipPrefixParamCfg(uint quality, uint prefix) =>
        m_dictEquipPrefixParamCfg.Find(Make64Key(quality, prefix));

    /// <summary>The first row for each number of extra attributes.</summary>
    public List<EquipPrefixParamConfig> GetEquipPrefixCfgByAttrCnt() =>
        [.. m_dictEquipPrefixParamCfg.RawList.DistinctBy(row => row.ExtraAttrNum)];

    public EquipReforgeConfig? GetEquipReforgeCfg(uint equipPinJie, uint quality, uint prefix) =>
        m_dictEquipReforgeCfg.Find(MakeStringKey(equipPinJie, quality, prefix));

    public EquipBootyConfig? GetEquipBootyCfg(uint bootyId) => m_dictEquipBootyCfg.Find(bootyId);

    /// <summary>
    /// Uses the same pair of values as the table of maximum levels, PinJie first, but finds at most
    /// one suit row for it.
    /// </summary>
    public EquipQualitySuitConfig? GetEquipQualitySuitCfg(uint pinJie, uint quality) =>
        m_dictEquipQualitySuitCfg.Find(Make64Key(pinJie, quality));
}
