/*
 * Three tables of attribute bonuses: for sets, keyed by star level; for slots, keyed by slot and
 * level together; and for stones, keyed by item id. Their ImpactData arrays have a fixed length
 * and no count field.
 */
using Holm.Core;

namespace ResDef;

/// <summary>Set bonus of a star level.</summary>
[Record, TableKey(nameof(SuitStarLv))]
public sealed partial class EquipStarLvSuitConfig
{
    public uint SuitStarLv;

    [References(typeof(TextConfig))]
    public uint SuitNameTextId;
    public uint EffectID;

    /// <summary>
    /// Five places in each row, against two in the tables below.
    /// </summary>
    [Fixed(5)]
    public ResAttrImpactData[] ImpactData;
    public uint WakeUpStep;
    public uint WakeUpLv;
    public int Level;

    [MaxBytes(64)]
    public string Icon;

    [MaxBytes(1024)]
    public string SuitStarDesc;
}

/// <summary>Attributes that every piece of a slot has at a level.</summary>
[Record, TableKey(nameof(EquipType), nameof(EquipLevel))]
public sealed partial class EquipLvFixAttrConfig
{
    /// <summary>
    /// Names a row only together with EquipLevel.
    /// </summary>
    public int EquipType; // EquipPosDefine
    public uint EquipLevel;

    [Fixed(2)]
    public ResAttrImpactData[] ImpactData;
}

/// <summary>One stone.</summary>
[Record, TableKey(nameof(ItemID))]
public sealed partial class StoneConfig
{
    public uint ItemID;
    public byte Quality;
    public byte Type;
    public int Level;

    [Fixed(2)]
    public ResAttrImpactData[] ImpactData;
}
