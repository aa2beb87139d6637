using Holm.Core;

namespace ResDef;

/// <summary>One world boss chapter.</summary>
[Record, TableKey(nameof(ChapterID))]
public sealed partial class WorldBossChapterConfig
{
    public int ChapterID; // chapter id, as the server's world boss data names it
    public int Weight;
    [References(typeof(ModelConfig))] public int ModelID; // monster model shown on the world boss screen
    public float ModelScale; // scale of that model; 0 is shown as 1
}

/// <summary>One boosted weapon of a library.</summary>
[Record, TableGroup(nameof(LibID))]
public sealed partial class WorldBossWeaponLibConfig
{
    public int LibID; // weapon library, as the server's world boss data names it
    // battle-bag item id of the boosted weapon; the fight plan lists the player's weapons found in the library first
    [References(typeof(BagWeaponConfig))] public int WeaponID;
    [References(typeof(BuildConfig))] public int BuildID;
}

/// <summary>One world boss parameter.</summary>
[Record, TableKey(nameof(FuncID))]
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
    public int ChallengeCnt; // entries the area allows; the map shows the share still open
    public int PointX; // horizontal position of the area on the map
    public int PointY; // vertical position of the area on the map
    public int Difficulty; // difficulty, shown as the area's icon
    [Fixed(4)] public int[] TreasureList; // treasure item ids shown for the area; 0 for none
}

/// <summary>One treasure.</summary>
[Record, TableKey(nameof(ItemID))]
public sealed partial class GoldMatchBootyConfig
{
    public int ItemID; // item id of the treasure in the battle bag
    [MaxBytes(128)] public string Icon;
    public byte Quality;
    [MaxBytes(1024)] public string DescText; // tip text
    public int RichesValue; // riches the treasure counts for
    [References(typeof(BootyConfig))] public int BootyID; // reward (booty) id
    public int Price; // gold the player receives when the treasure is sold back in battle (used by the battle)
}

/// <summary>One gold match parameter.</summary>
[Record, TableKey(nameof(FuncID))]
public sealed partial class GoldMatchParamConfig
{
    public uint FuncID; // GoldMatchFuncID
    public float FuncParam;
}

public enum WorldBossFuncID
{
    WORLD_BOSS_FUNC_FIGHT_BAG_WEAPON_CNT = 1, WORLD_BOSS_FUNC_SPEED = 2, WORLD_BOSS_FUNC_MERGE_TIME = 3,
    WORLD_BOSS_FUNC_PARAM_MAX_FIGHT_TIME = 4, WORLD_BOSS_FUNC_MERGE_TIME_TIP = 5, WORLD_BOSS_OPEN_TIME = 6,
}

public enum GoldMatchFuncID
{
    GOLD_MATCH_FUNC_FIGHT_AVG_RANK = 1, GOLD_MATCH_FUNC_INIT_CHALLENGE_TICKET = 2, GOLD_MATCH_FUNC_CHALLENGE_TICKET_PRICE = 3,
    GOLD_MATCH_FUNC_SINGLE_BUY_CHALLENGE_TICKET_CNT = 4, GOLD_MATCH_FUNC_DAILY_BUY_CHALLENGE_TICKET_CNT = 5,
    GOLD_MATCH_FUNC_DAILY_SEND_CHALLENGE_TICKET_TIME = 6, GOLD_MATCH_FUNC_DAILY_SEND_CHALLENGE_TICKET_CNT = 7,
    GOLD_MATCH_FUNC_SEC_PLAYER = 8, GOLD_MATCH_FUNC_BATTLE_FAIL_SUB = 9,
}
