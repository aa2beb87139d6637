using Holm.Core;

namespace ResDef;

/// <summary>One buff.</summary>
[Record, TableKey(nameof(BuffID))]
public sealed partial class BuffConfig
{
    [InBattle]
    public int BuffID;

    [MaxBytes(256)]
    public string BuffName;

    [MaxBytes(64)]
    public string BuffIcon;

    [MaxBytes(256)]
    public string BuffDesc;

    [References(typeof(BuffVisualConfig))]
    public int BuffVisualID; // Shown at every stack count; 0: as the stack says

    [InBattle]
    public byte TimeType; // BuffTimeType

    [InBattle]
    public byte ReplaceType; // BuffReplaceType

    [InBattle]
    public BuffTriggleState State;
    public int AddHpEffID;

    [InBattle]
    public byte AddBuffWayType;
}

/// <summary>The state that a buff puts its carrier in.</summary>
[Record, InBattle]
public sealed partial class BuffTriggleState
{
    public ushort StateID; // BuffStateID
    public float StateParam;
}

/// <summary>The values of a buff at one stack count. Every buff needs at least one row.</summary>
[Record, InBattle, TableKey(nameof(BuffID), nameof(StackNum))]
public sealed partial class BuffAttrConfig
{
    [References(typeof(BuffConfig))]
    public int BuffID;
    public int StackNum; // From 1
    public float DurTime; // Seconds
    public byte RemoveWhenDie; // 1: removed when the carrier dies

    [References(typeof(BuffVisualConfig))]
    public int EffectID; // Shown at this stack count
    public byte DeathStillEffect; // Not 0: goes on when its caster died
    public byte DotBanIgnoreDamageCount;
    public SkillAttrDamageData DotDamageData; // Damage of each tick
    public BuffDotTickConfig DotTickConfig;

    [Fixed(6)]
    public ResAttrImpactData[] AttrData; // While the buff lasts
    public BuffFuncData FuncData;
}

/// <summary>When a buff's damage over time ticks.</summary>
[Record, InBattle]
public sealed partial class BuffDotTickConfig
{
    public float TickTime; // Seconds between ticks
    public byte TickWhenAdd; // Not 0: ticks at once
    public byte RemoveAfterDot; // 1: ends with its damage
}

/// <summary>A buff's function with its parameters.</summary>
[Record, InBattle]
public sealed partial class BuffFuncData
{
    public int FuncId; // BuffFuncType

    [Fixed(8)]
    public int[] FuncParam;
}

/// <summary>One buff visual.</summary>
[Record, TableKey(nameof(BuffVisualID))]
public sealed partial class BuffVisualConfig
{
    public int BuffVisualID;

    [Fixed(2)]
    public BuffEffectDef[] Effect; // While the buff lasts

    [References(typeof(SoundBaseConfig))]
    public uint EndAudioID;
    public BuffEffectDef EndEffect; // When it ends; needs a DurTime
    public byte HaveHighLight; // Not 0: HighLight applies
    public BuffVisualHighLight HighLight;
    public BuffEffectDef TriggerEffect; // When a stack triggers
}

/// <summary>One effect of a buff visual.</summary>
[Record]
public sealed partial class BuffEffectDef
{
    [MaxBytes(128)]
    public string Effect; // Empty: none

    [MaxBytes(128)]
    public string H5Effect;

    [MaxBytes(64)]
    public string EffectDummy; // Bind point it follows
    public byte IsUIEffect;
    public byte WordPos; // 1: stands at a place in the world instead
    public byte EffectSyncRotate; // Not 0: turns with the carrier
    public byte EffectSortLayer;
    public byte FlyMonsterEffectSortLayer;
    public byte Direction;
    public float OffsetX; // From the bind point, or the place in the world
    public float OffsetY;
    public float OffsetZ;
    public float DurTime; // Seconds
    public float Scale; // Relative to the carrier's size; 0: as it is
}

/// <summary>The rim highlight of a buff's carrier.</summary>
[Record]
public sealed partial class BuffVisualHighLight
{
    public float HitFlashColorR;
    public float HitFlashColorG;
    public float HitFlashColorB;
    public float HitFlashBias;
}

/// <summary>How a new application of a buff meets an active one.</summary>
[InBattle]
public enum BuffReplaceType
{
    BUFF_REPLACE_INSTEAD = 0, // Its time begins anew
    BUFF_REPLACE_FORBIT = 1,
    BUFF_REPLACE_ADD_TIME = 2,
    BUFF_REPLACE_ADD_ATTR = 3, // It moves on to the row of its next stack
    BUFF_REPLACE_REPEAT_ADD_ATTR = 4, // Its only row counts once more
    BUFF_REPLACE_REPEAT_ADD_ATTR_RESET_TIME = 5,
}

/// <summary>Whether a buff runs out.</summary>
[InBattle]
public enum BuffTimeType
{
    BUFF_TIME_DURING = 0,
    BUFF_TIME_INFINIT = 1,
}
