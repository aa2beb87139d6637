using Holm.Core;

namespace ResDef;

/// <summary>One buff.</summary>
[Record, TableKey(nameof(BuffID))]
public sealed partial class BuffConfig
{
    public int BuffID;
    [MaxBytes(256)] public string BuffName;
    [MaxBytes(64)] public string BuffIcon;
    [MaxBytes(256)] public string BuffDesc;
    [References(typeof(BuffVisualConfig))] public int BuffVisualID; // fixed visual for every stack count (BuffVisualConfig), 0 or below for none
    public byte TimeType; // BuffTimeType
    public byte ReplaceType; // BuffReplaceType: how a new application meets an active one; also decides which attribute rows the client gathers
    public BuffTriggleState State; // state the buff puts its carrier in
    public int AddHpEffID;
    public byte AddBuffWayType;
}

/// <summary>The state that a buff puts its carrier in.</summary>
[Record]
public sealed partial class BuffTriggleState
{
    public ushort StateID; // BuffStateID
    public float StateParam; // parameter of the state
}

/// <summary>The values of a buff at one stack count. Every buff needs at least one row.</summary>
[Record, TableKey(nameof(BuffID), nameof(StackNum))]
public sealed partial class BuffAttrConfig
{
    [References(typeof(BuffConfig))] public int BuffID;
    public int StackNum; // stack count, from 1
    public float DurTime; // duration, seconds
    public byte RemoveWhenDie; // 1: removed when the carrier dies
    [References(typeof(BuffVisualConfig))] public int EffectID; // visual of this stack count (BuffVisualConfig), 0 or below for none
    public byte DeathStillEffect; // non-zero: keeps working after its caster died
    public byte DotBanIgnoreDamageCount;
    public SkillAttrDamageData DotDamageData; // damage of each damage-over-time tick 
    public BuffDotTickConfig DotTickConfig; // timing of the ticks
    [Fixed(6)] public ResAttrImpactData[] AttrData; // attribute changes while the buff lasts 
    public BuffFuncData FuncData; // buff function
}

/// <summary>When a buff's damage over time ticks.</summary>
[Record]
public sealed partial class BuffDotTickConfig
{
    public float TickTime; // interval between ticks, seconds
    public byte TickWhenAdd; // non-zero: one tick when the buff is added
    public byte RemoveAfterDot; // 1: the buff is removed after its damage over time
}

/// <summary>A buff's function with its parameters.</summary>
[Record]
public sealed partial class BuffFuncData
{
    public int FuncId; // BuffFuncType
    [Fixed(8)] public int[] FuncParam; // parameters of the function
}

/// <summary>One buff visual.</summary>
[Record, TableKey(nameof(BuffVisualID))]
public sealed partial class BuffVisualConfig
{
    public int BuffVisualID;
    [Fixed(2)] public BuffEffectDef[] Effect; // effects shown while the buff lasts
    public uint EndAudioID; // sound id of the end (not played by the client)
    public BuffEffectDef EndEffect; // effect played when the buff ends; its DurTime must be above 0
    public byte HaveHighLight; // non-zero: the carrier's rim highlight is refreshed when the visual is applied
    public BuffVisualHighLight HighLight; // rim highlight
    public BuffEffectDef TriggerEffect; // effect played when a stack triggers
}

/// <summary>One effect of a buff visual.</summary>
[Record]
public sealed partial class BuffEffectDef
{
    [MaxBytes(128)] public string Effect; // effect asset, empty for none
    [MaxBytes(128)] public string H5Effect;
    [MaxBytes(64)] public string EffectDummy; // bind point the effect follows
    public byte IsUIEffect;
    public byte WordPos; // 1: the effect stands at the world position (OffsetX, OffsetY, OffsetZ) instead of following the bind point
    public byte EffectSyncRotate; // non-zero: a following effect turns with the carrier
    public byte EffectSortLayer; // sorting layer
    public byte FlyMonsterEffectSortLayer;
    public byte Direction;
    public float OffsetX; // offset from the bind point, or world x
    public float OffsetY; // offset from the bind point, or world y
    public float OffsetZ; // offset from the bind point, or world z
    public float DurTime; // duration, seconds
    // above 0: scale relative to the carrier's size (the smaller of twice its collision radius and its collision height); otherwise the effect
    // keeps scale 1
    public float Scale;
}

/// <summary>The rim highlight of a buff's carrier.</summary>
[Record]
public sealed partial class BuffVisualHighLight
{
    public float HitFlashColorR; // highlight colour, red
    public float HitFlashColorG; // highlight colour, green
    public float HitFlashColorB; // highlight colour, blue
    public float HitFlashBias; // highlight bias
}

public enum BuffReplaceType
{
    BUFF_REPLACE_INSTEAD = 0, BUFF_REPLACE_FORBIT = 1, BUFF_REPLACE_ADD_TIME = 2, BUFF_REPLACE_ADD_ATTR = 3,
    BUFF_REPLACE_REPEAT_ADD_ATTR = 4, BUFF_REPLACE_REPEAT_ADD_ATTR_RESET_TIME = 5,
}

public enum BuffTimeType
{
    BUFF_TIME_DURING = 0, BUFF_TIME_INFINIT = 1,
}
