namespace Holm.Battle.Tables;

/// <summary>A position on the ground (X, Y as FP).</summary>
[BattleRecord]
public sealed partial class LevelPos
{
    public FP X;
    public FP Y;
}

/// <summary>A wave of a level: warning, trigger time and type, end type, monster pool and count, spawn point pool.</summary>
[BattleRecord]
public sealed partial class LevelWaveConfig
{
    public uint LevelID;
    public ushort WaveID;
    public byte WaveWarning;
    public FP TriggerTime;
    public byte WaveTriggerType;
    public byte TriggerParam;
    public byte WaveEndType;
    public ushort EndParam;
    public uint MonsterPoolID;
    public ushort MonsterNum;
    public uint BornPointPoolID;
}

/// <summary>A monster in a monster pool: drop pool, drop count and chance, experience.</summary>
[BattleRecord]
public sealed partial class MonsterPoolConfig
{
    public uint MonsterPoolID;
    public uint MonsterID;
    public uint DropItemPoolID;
    public byte DropItemNum;
    public FP DropItemProb;
    public int DropExp;
}

/// <summary>A spawn point pool: area and distribution types, centre and outside size, gap, block flag.</summary>
[BattleRecord]
public sealed partial class BornPointPoolConfig
{
    public uint BornPointPoolID;
    public byte AreaType;
    public byte DistributeType;
    public LevelPos CenterPos;
    public LevelPos OutsideSize;
    public FP Gap;
    public byte isBlock;
}
