using Holm.Core;

namespace ResDef;

/// <summary>One chapter library.</summary>
[Record, TableKey(nameof(LibID))]
public sealed partial class StarChallengeLibConfig
{
    public int LibID;
    public int Weight;

    [Fixed(4)]
    public int[] PlanFightGridTypeList; // Grid type of each slot of the fight plan
}

/// <summary>The condition of one star.</summary>
[Record, InBattle]
public sealed partial class StarChallengeStarConfig
{
    [References(typeof(StarChallengeStarConditionConfig))]
    public int ConditionType; // The battle's StarChallengeTaskType; 0: no star
    public int ConditionParam1; // Also fills {0} of its description
    public int ConditionParam2; // Also fills {1}
}

/// <summary>One chapter of a library.</summary>
[Record, TableKey(nameof(LibID), nameof(ChapterID)), TableGroup(nameof(LibID))]
public sealed partial class StarChallengeChapterConfig
{
    [InBattle, References(typeof(StarChallengeLibConfig))]
    public int LibID;

    [InBattle, References(typeof(ChapterConfig))]
    public int ChapterID;
    public byte InitChapter; // Not 0: open from the first day
    public int UnlockTime; // Day that opens it, from 1
    public int JumpMergeWaveNum; // Wave after which the bag stays closed; 0: none

    [InBattle]
    public int ChapterType; // StarChallengeChapterType

    [InBattle, Fixed(3)]
    public StarChallengeStarConfig[] StarInfo;

    [InBattle, Fixed(3), References(typeof(BootyConfig))]
    public int[] StarBootyList; // One for each star

    [InBattle]
    public byte IsRandomMerge; // 1: the chapter uses random merging

    [InBattle]
    public byte BagGridType;
}

/// <summary>The text of one star task type.</summary>
[Record, TableKey(nameof(ConditionID))]
public sealed partial class StarChallengeStarConditionConfig
{
    public int ConditionID;

    [MaxBytes(256)]
    public string Desc; // Takes the condition's parameters
}

/// <summary>One progress box.</summary>
[Record, TableKey(nameof(StarCnt))]
public sealed partial class StarChallengeProgressConfig
{
    public int StarCnt;

    [References(typeof(BootyConfig))]
    public int BootyID;
}

/// <summary>One reward step of a boss chapter.</summary>
[Record, TableKey(nameof(StarCnt))]
public sealed partial class StarChallengeBossBootyConfig
{
    public int StarCnt;

    [References(typeof(BootyConfig))]
    public int BootyID;
}

/// <summary>Kinds of star challenge chapters.</summary>
public enum StarChallengeChapterType
{
    STAR_CHALLENGE_NORMAL = 1,
    STAR_CHALLENGE_ELITE = 2,
    STAR_CHALLENGE_BOSS = 3,
}
