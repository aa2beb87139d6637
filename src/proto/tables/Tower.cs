using Holm.Core;

namespace ResDef;

/// <summary>One challenge card.</summary>
[Record, TableKey(nameof(ChallengeID))]
public sealed partial class ChallengeConfig
{
    // function id (FuncType) of the mode, for example 107 world boss, 108 star challenge; the card is unlocked when that function is open
    public int ChallengeID;
    public byte SortingID; // position on the challenge page; cards are shown in ascending SortingID
    [MaxBytes(128)] public string ChallengeName; // title (the text itself)
    [MaxBytes(128)] public string Bg; // background sprite, also the cover of a locked card
    [References(typeof(BootyConfig))] public int RewardBootyID; // reward (booty) id shown on the card
}

/// <summary>One tower floor.</summary>
[Record, TableKey(nameof(LevelNO))]
public sealed partial class TowerConfig
{
    [References(typeof(ChapterConfig))] public int ChapterID;
    public int LevelNO; // floor number, counted from 1
    [References(typeof(LevelBaseConfig))] public int LevelID; // level played on the floor
    [References(typeof(BootyConfig))] public int BootyID; // reward (booty) id of the floor
    // player level at the start of the floor (the battle reads the same field from its own copy of the table and raises the player by PreLevel
    // − 1 levels)
    public int PreLevel;
    // greater than 0 marks a checkpoint floor; sweeping reaches the highest checkpoint floor at or below the best floor passed
    public int RecordPoint;
    public int MoneyCnt; // gold a run holds at the start of the floor (the battle adds the difference to the previous floor's value)
    [Fixed(3), References(typeof(MonsterCfg))] public int[] MonsterList; // monsters previewed for the floor; entries of 0 or less are skipped
}

/// <summary>One tower parameter.</summary>
[Record, TableKey(nameof(FuncID))]
public sealed partial class TowerFuncConfig
{
    public int FuncID; // TowerFuncType
    public int FuncParam;
}

public enum TowerFuncType
{
    TOWER_TYPE_SAODANG_STAGE = 1,
}
