using Holm.Core;

namespace ResDef;

/// <summary>One challenge card.</summary>
[Record, TableKey(nameof(ChallengeID))]
public sealed partial class ChallengeConfig
{
    [References(typeof(FuncOpenConfig))]
    public int ChallengeID; // FuncType of the mode, such as 107 for the world boss
    public byte SortingID; // Lower first

    [MaxBytes(128)]
    public string ChallengeName;

    [MaxBytes(128)]
    public string Bg;

    [References(typeof(BootyConfig))]
    public int RewardBootyID; // Shown on the card
}

/// <summary>One tower floor.</summary>
[Record, TableKey(nameof(LevelNO))]
public sealed partial class TowerConfig
{
    [References(typeof(ChapterConfig))]
    public int ChapterID;

    [InBattle]
    public int LevelNO; // Floor, from 1

    [InBattle, References(typeof(LevelBaseConfig))]
    public int LevelID;

    [References(typeof(BootyConfig))]
    public int BootyID;

    [InBattle]
    public int PreLevel; // The player's level at the start of the floor
    public int RecordPoint; // Above 0: a checkpoint, which sweeping can reach

    [InBattle]
    public int MoneyCnt; // Gold that a run holds at the start of the floor

    [Fixed(3), References(typeof(MonsterCfg))]
    public int[] MonsterList; // Preview
}

/// <summary>One tower parameter.</summary>
[Record, TableKey(nameof(FuncID))]
public sealed partial class TowerFuncConfig
{
    public int FuncID; // TowerFuncType
    public int FuncParam;
}

/// <summary>The numeric parameters of the tower.</summary>
public enum TowerFuncType
{
    TOWER_TYPE_SAODANG_STAGE = 1,
}
