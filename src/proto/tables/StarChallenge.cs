using Holm.Core;

namespace ResDef;

/// <summary>One chapter library.</summary>
[Record, TableKey(nameof(LibID))]
public sealed partial class StarChallengeLibConfig
{
    public int LibID; // library id
    public int Weight;
    // grid type of each of the four slots of the library's fight plan; the plan screen shows one slot per entry
    [Fixed(4)] public int[] PlanFightGridTypeList;
}

/// <summary>The condition of one star.</summary>
[Record]
public sealed partial class StarChallengeStarConfig
{
    public int ConditionType; // star task type; 0 for an empty slot
    public int ConditionParam1; // first parameter of the condition, also the first argument of its description
    public int ConditionParam2; // second parameter, also the second argument of its description
}

/// <summary>One chapter of a library.</summary>
[Record, TableGroup(nameof(LibID))]
public sealed partial class StarChallengeChapterConfig
{
    public int LibID; // library of the chapter
    [References(typeof(ChapterConfig))] public int ChapterID;
    public byte InitChapter; // non-zero: open from the first day, whatever the day and the previous chapter
    public int UnlockTime; // day of the star challenge (counted from 1) from which the chapter opens
    public int JumpMergeWaveNum; // wave after which the bag can no longer be entered; 0 for no such limit
    public int ChapterType; // StarChallengeChapterType
    [Fixed(3)] public StarChallengeStarConfig[] StarInfo; // the three star conditions
    [Fixed(3), References(typeof(BootyConfig))] public int[] StarBootyList; // reward (booty) id of each star; 0 for none
    public byte IsRandomMerge; // 1: the chapter uses random merging
    public byte BagGridType;
}

/// <summary>The text of one star task type.</summary>
[Record, TableKey(nameof(ConditionID))]
public sealed partial class StarChallengeStarConditionConfig
{
    public int ConditionID; // star task type
    [MaxBytes(256)] public string Desc; // description, a format text that takes the condition's parameters
}

/// <summary>One progress box.</summary>
[Record, TableKey(nameof(StarCnt))]
public sealed partial class StarChallengeProgressConfig
{
    public int StarCnt; // total stars that open the box
    [References(typeof(BootyConfig))] public int BootyID; // reward (booty) id
}

/// <summary>One reward step of a boss chapter.</summary>
[Record, TableKey(nameof(StarCnt))]
public sealed partial class StarChallengeBossBootyConfig
{
    public int StarCnt; // boss star count of the step
    [References(typeof(BootyConfig))] public int BootyID; // reward (booty) id
}

public enum StarChallengeChapterType
{
    STAR_CHALLENGE_NORMAL = 1, STAR_CHALLENGE_ELITE = 2, STAR_CHALLENGE_BOSS = 3,
}
