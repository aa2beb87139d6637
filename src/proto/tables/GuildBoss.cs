using Holm.Core;

namespace ResDef;

/// <summary>One difficulty of one boss level.</summary>
[Record, TableKey(nameof(Difficulty), nameof(ChapterID))]
public sealed partial class LeagueBossDifficultyConfig
{
    public int Difficulty; // difficulty, counted from 1
    public int RandWeight;
    public int SuccNeedProgress; // guild progress that defeats the boss at this difficulty
    public uint SuccExp; // guild experience for defeating it
    [MaxBytes(128)] public string Name; // boss title
    [References(typeof(ChapterConfig))] public int ChapterID; // boss level (the level id of the guild's current boss)
    public float DamageRate;
    public float HpRate;
    public uint MonsterPic; // monster model shown on the boss screen
}

/// <summary>One progress reward.</summary>
[Record, TableGroup(nameof(AwardType))]
public sealed partial class LeagueBossAwardConfig
{
    public int AwardType; // JiaZuBossAwardType
    public int Difficulty; // difficulty the reward belongs to
    [MaxBytes(128)] public string Icon;
    [MaxBytes(128)] public string Name; // title
    public uint Progress; // progress that makes the reward claimable
    [References(typeof(BootyConfig))] public uint BootyID; // reward (booty) id
}

/// <summary>One helper layer.</summary>
[Record, TableKey(nameof(Layer))]
public sealed partial class LeagueBossHelpConfig
{
    // number of helpers (the row of the guild's current helper count is highlighted); the most helpers shown is the number of rows minus one
    public int Layer;
    [References(typeof(BuffConfig))] public int BuffID; // id of the build whose description is shown as the layer's bonus
    public int InitMoney; // starting money bonus of the layer
}

/// <summary>One boss parameter.</summary>
[Record, TableKey(nameof(FuncID))]
public sealed partial class LeagueBossFuncParamConfig
{
    public uint FuncID; // LeagueBossFuncParamType
    public int Value;
}

public enum LeagueBossFuncParamType
{
    LEAGUE_BOSS_FUNC_PARAM_CHALLENGE_MAX_NUM = 1, LEAGUE_BOSS_FUNC_PARAM_HELP_MAX_NUM = 2, LEAGUE_BOSS_FUNC_PARAM_HELP_DURATION = 3,
    LEAGUE_BOSS_FUNC_PARAM_DIFFICULTY_CHANGE_NUM_MAX = 4, LEAGUE_BOSS_FUNC_PARAM_RESULT_RANK_NUM_MAX = 5,
    LEAGUE_BOSS_FUNC_PARAM_RANK_NUM_MAX = 6, LEAGUE_BOSS_FUNC_PARAM_MAX_FIGHT_TIME = 7, LEAGUE_BOSS_FUNC_PARAM_RANDOM_SKILL_LIB_ID = 8,
    LEAGUE_BOSS_FUNC_PARAM_RANDOM_SKILL_LEARN_CNT = 9,
}

public enum JiaZuBossAwardType
{
    eNone = 0, eFamilyAward = 1, ePersonAward = 2,
}
