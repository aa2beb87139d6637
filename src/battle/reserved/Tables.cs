namespace Holm.Battle.Tables;

/// <summary>An entry of a map grid generation library: type, link, weights.</summary>
[BattleRecord]
public sealed partial class MapGridGenConfig
{
    public uint ChessLibId;
    public uint TypeId;
    public uint LinkId;
    public uint BaseWeight;
    public uint NoHeroAddWeight;
    public uint SkillAddId;
    public uint SkillAddWeight;
}

/// <summary>Initial map grid generation by power rank: an FP range and an FP fill-weight range.</summary>
[BattleRecord]
public sealed partial class InitMapGridConfig
{
    public uint ChessGenLibId;
    public byte PowerRank;
    public FP RangeMin;
    public FP RangeMax;
    public FP FillWeightRangeMin;
    public FP FillWeightRangeMax;
}

/// <summary>The fill price floor of a day.</summary>
[BattleRecord]
public sealed partial class DayPriceConfig
{
    public int Day;
    public int FillPriceFloor;
}

/// <summary>A map grid item: generation type, level, box library, drop rate, merge and destroy flags, parameter.</summary>
[BattleRecord]
public sealed partial class MapGridItemConfig
{
    public uint ID;
    public uint GenTypeID;
    public uint Level;
    public uint BoxLibId;
    public FP DropRate;
    public byte CanMerge;
    public byte CanDestroy;
    public int Param;
}

/// <summary>A map grid state: its buff, the buff on elimination, the negative flag and the next-level flag.</summary>
[BattleRecord]
public sealed partial class MapGridStateConfig
{
    public uint StateID;
    public uint BuffID;
    public uint BuffIDFromElimi;
    public byte IsNegative;
    public byte NextLevelDes;
}

/// <summary>A real-time grid row: six line scales and positions.</summary>
[BattleRecord]
public sealed partial class RealTimeGridConfig
{
    public int Row;

    [Fixed(6)]
    public FP[] LineScale;

    [Fixed(6)]
    public FP[] LinePosX;

    [Fixed(6)]
    public FP[] LinePosY;
}

/// <summary>Skill attribute changes applied by a buff function: five skills and three modifiers.</summary>
[BattleRecord]
public sealed partial class BuffFuncSkillAttrConfig
{
    public uint ID;
    public byte GunAdd;

    [Fixed(5)]
    public int[] SkillID;

    [Fixed(3)]
    public ResAttrImpactData[] AttrData;
}

/// <summary>A level event: type and four parameters.</summary>
[BattleRecord]
public sealed partial class LevelEventConfig
{
    public uint LevelEventID;
    public uint EventType;

    [Fixed(4)]
    public int[] EventParam;
}
