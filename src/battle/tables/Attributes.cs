namespace Holm.Battle.Tables;

/// <summary>One attribute modifier (attribute type, how it is added, value).</summary>
[BattleRecord]
public sealed partial class ResAttrImpactData
{
    public short DataType;
    public byte AddType;
    public FP Value;
}

/// <summary>One actor attribute type: display flags, fight-value weight and type, default value and limits.</summary>
[BattleRecord]
public sealed partial class AttrDataConfig
{
    public int AttrID;
    public byte IsBaseAttr;
    public byte IsShow;
    public byte IsShowPercent;
    public FP FightValWeight;
    public int FightValType;
    public FP DefaultValue;
    public FP MaxLimit;
    public FP MinLimit;
}

/// <summary>An attribute library entry: up to three attribute modifiers under one library id (several rows may share an id).</summary>
[BattleRecord]
public sealed partial class CommAttrLibConfig
{
    public uint ID;

    [Fixed(3)]
    public ResAttrImpactData[] AttrData;
}
