using Holm.Core;

namespace ResDef;

/// <summary>One world boss chapter.</summary>
[Record, TableKey(nameof(ChapterID))]
public sealed partial class WorldBossChapterConfig
{
    [References(typeof(ChapterConfig))]
    public int ChapterID;
    public int Weight;

    [References(typeof(ModelConfig))]
    public int ModelID;
    public float ModelScale; // 0: as 1
}

/// <summary>One boosted weapon of a library.</summary>
[Record, TableGroup(nameof(LibID))]
public sealed partial class WorldBossWeaponLibConfig
{
    public int LibID;

    [References(typeof(BattleBagItemConfig))]
    public int WeaponID; // The piece in the merge bag

    [References(typeof(BuildConfig))]
    public int BuildID;
}

/// <summary>One world boss parameter.</summary>
[Record, InBattle, TableKey(nameof(FuncID))]
public sealed partial class WorldBossParamConfig
{
    public uint FuncID; // WorldBossFuncID
    public float FuncParam;
}

/// <summary>One area of the gold match map.</summary>
[Record, TableKey(nameof(BootyAreaID))]
public sealed partial class GoldMatchBootyAreaConfig
{
    public int BootyAreaID;
    public int ChallengeCnt; // How many may enter
    public int PointX; // Place on the map
    public int PointY;
    public int Difficulty;

    [Fixed(4), References(typeof(GoldMatchBootyConfig))]
    public int[] TreasureList;
}

/// <summary>One treasure.</summary>
[Record, TableKey(nameof(ItemID))]
public sealed partial class GoldMatchBootyConfig
{
    [InBattle, References(typeof(BattleBagItemConfig))]
    public int ItemID; // The piece in the merge bag

    [MaxBytes(128)]
    public string Icon;
    public byte Quality;

    [MaxBytes(1024)]
    public string DescText;
    public int RichesValue;

    [References(typeof(BootyConfig))]
    public int BootyID;

    [InBattle]
    public int Price; // Gold for selling it back in battle
}

/// <summary>One gold match parameter.</summary>
[Record, TableKey(nameof(FuncID))]
public sealed partial class GoldMatchParamConfig
{
    public uint FuncID; // GoldMatchFuncID
    public float FuncParam;
}

/// <summary>The numeric parameters of the world boss.</summary>
[InBattle]
public enum WorldBossFuncID
{
    WORLD_BOSS_FUNC_FIGHT_BAG_WEAPON_CNT = 1,
    WORLD_BOSS_FUNC_SPEED = 2,
    WORLD_BOSS_FUNC_MERGE_TIME = 3,
    WORLD_BOSS_FUNC_PARAM_MAX_FIGHT_TIME = 4,
    WORLD_BOSS_FUNC_MERGE_TIME_TIP = 5,
    WORLD_BOSS_OPEN_TIME = 6,
}

/// <summary>The numeric parameters of the gold match.</summary>
public enum GoldMatchFuncID
{
    GOLD_MATCH_FUNC_FIGHT_AVG_RANK = 1,
    GOLD_MATCH_FUNC_INIT_CHALLENGE_TICKET = 2,
    GOLD_MATCH_FUNC_CHALLENGE_TICKET_PRICE = 3,
    GOLD_MATCH_FUNC_SINGLE_BUY_CHALLENGE_TICKET_CNT = 4,
    GOLD_MATCH_FUNC_DAILY_BUY_CHALLENGE_TICKET_CNT = 5,
    GOLD_MATCH_FUNC_DAILY_SEND_CHALLENGE_TICKET_TIME = 6,
    GOLD_MATCH_FUNC_DAILY_SEND_CHALLENGE_TICKET_CNT = 7,
    GOLD_MATCH_FUNC_SEC_PLAYER = 8,
    GOLD_MATCH_FUNC_BATTLE_FAIL_SUB = 9,
}
