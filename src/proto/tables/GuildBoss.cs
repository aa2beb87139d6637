using Holm.Core;

namespace ResDef;

/// <summary>One difficulty of one boss level.</summary>
[Record, TableKey(nameof(Difficulty), nameof(ChapterID))]
public sealed partial class LeagueBossDifficultyConfig
{
    public int Difficulty; // From 1
    public int RandWeight;
    public int SuccNeedProgress; // Progress that defeats it
    public uint SuccExp; // Guild experience

    [MaxBytes(128)]
    public string Name;
    public int ChapterID; // Level of the boss
    public float DamageRate;
    public float HpRate;
    public uint MonsterPic; // Monster model shown on the boss screen
}

/// <summary>One progress reward.</summary>
[Record, TableGroup(nameof(AwardType))]
public sealed partial class LeagueBossAwardConfig
{
    public int AwardType; // JiaZuBossAwardType
    public int Difficulty;

    [MaxBytes(128)]
    public string Icon;

    [MaxBytes(128)]
    public string Name;
    public uint Progress;

    [References(typeof(BootyConfig))]
    public uint BootyID;
}

/// <summary>One helper layer.</summary>
[Record, TableKey(nameof(Layer))]
public sealed partial class LeagueBossHelpConfig
{
    public int Layer; // Number of helpers, from 0

    [References(typeof(BuildConfig))]
    public int BuffID; // A build, in spite of the name
    public int InitMoney;
}

/// <summary>One boss parameter.</summary>
[Record, InBattle, TableKey(nameof(FuncID))]
public sealed partial class LeagueBossFuncParamConfig
{
    public uint FuncID; // LeagueBossFuncParamType
    public int Value;
}

/// <summary>The numeric parameters of the guild boss.</summary>
public enum LeagueBossFuncParamType
{
    LEAGUE_BOSS_FUNC_PARAM_CHALLENGE_MAX_NUM = 1,
    LEAGUE_BOSS_FUNC_PARAM_HELP_MAX_NUM = 2,
    LEAGUE_BOSS_FUNC_PARAM_HELP_DURATION = 3,
    LEAGUE_BOSS_FUNC_PARAM_DIFFICULTY_CHANGE_NUM_MAX = 4,
    LEAGUE_BOSS_FUNC_PARAM_RESULT_RANK_NUM_MAX = 5,
    LEAGUE_BOSS_FUNC_PARAM_RANK_NUM_MAX = 6,
    LEAGUE_BOSS_FUNC_PARAM_MAX_FIGHT_TIME = 7,
    LEAGUE_BOSS_FUNC_PARAM_RANDOM_SKILL_LIB_ID = 8,
    LEAGUE_BOSS_FUNC_PARAM_RANDOM_SKILL_LEARN_CNT = 9,
}

/// <summary>Who earns a reward of the guild boss.</summary>
public enum JiaZuBossAwardType
{
    eNone = 0,
    eFamilyAward = 1,
    ePersonAward = 2,
}
