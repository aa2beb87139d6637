using Holm.Core;

namespace ResDef;

/// <summary>One rank band.</summary>
[Record, TableKey(nameof(RankMin))]
public sealed partial class VirtualFightBaseConfig
{
    public int RankMin; // Best rank of the band
    public int RankMax;

    [MaxBytes(128)]
    public string Icon; // Art of the map

    [References(typeof(CurrencyTypeConfig))]
    public int HangCurrencyType; // Idle income
    public int HangCurrencyCnt; // For each cycle

    [References(typeof(BootyConfig))]
    public int WinBootyID;

    [References(typeof(BootyConfig))]
    public int LoseBootyID;
}

/// <summary>One defence slot, listed in file order.</summary>
[Record, TableKey(nameof(SlotID))]
public sealed partial class VirtualFightSlotConfig
{
    [InBattle]
    public uint SlotID;
    public byte SlotType; // VirtualFightSlotType
    public byte UnlockType; // 0: open from the start
    public int UnlockParam;

    [References(typeof(CurrencyTypeConfig))]
    public int CurrencyType;
    public int CurrencyCnt;

    [InBattle]
    public int ActiveMonsterWave; // Wave from which its unit fights

    [InBattle, References(typeof(MonsterCfg))]
    public int ReplaceMonsterID; // Monster of the level that its unit replaces
}

/// <summary>One defence unit.</summary>
[Record, TableKey(nameof(UnitID))]
public sealed partial class VirtualFightDefUnitConfig
{
    [InBattle]
    public uint UnitID;
    public byte UnitType; // VirtualFightSlotType that it fits

    [InBattle, References(typeof(MonsterCfg))]
    public uint MonsterID;

    [MaxBytes(128)]
    public string Icon;

    [References(typeof(MonsterTuJianConfig))]
    public int TuJianID; // Gives its name
    public byte UnlockType; // 0: available from the start
    public int UnlockParam; // Fights that unlock it
    public byte DefaultFight;
}

/// <summary>One parameter.</summary>
[Record, InBattle, TableKey(nameof(FuncID))]
public sealed partial class VirtualFightParamConfig
{
    public uint FuncID; // VirtualFightFuncID
    public uint FuncParam;
}

/// <summary>Kinds of defence slots, and of the units that fit them.</summary>
public enum VirtualFightSlotType
{
    VIRTUAL_FIGHT_SLOT_TYPE_MONSTER = 1,
    VIRTUAL_FIGHT_SLOT_TYPE_ELITE = 2,
    VIRTUAL_FIGHT_SLOT_TYPE_BOSS = 3,
}

/// <summary>The numeric parameters of the virtual fight.</summary>
[InBattle]
public enum VirtualFightFuncID
{
    VIRTUAL_FIGHT_DAILY_MATCH_REFRESH_CNT = 1,
    VIRTUAL_FIGHT_MATCH_REFRESH_TIME = 2,
    VIRTUAL_FIGHT_REFRESH_CURRENCY_TYPE = 3,
    VIRTUAL_FIGHT_REFRESH_CURRENCY_CNT = 4,
    VIRTUAL_FIGHT_DAILY_CHANGE_FIGHT_PLAN_CNT = 5,
    VIRTUAL_FIGHT_AVG_FIGHT_RANK_CNT = 6,
    VIRTUAL_FIGHT_INIT_ROBOT_CNT = 7,
    VIRTUAL_FIGHT_HANG_BOOTY_CYCLE_TIME = 8,
    VIRTUAL_FIGHT_HANG_MAX_TIME = 9,
    VIRTUAL_FIGHT_HANG_DRAW_MINTIME = 10,
    VIRTUAL_FIGHT_SAODANG_MINRANK = 11,
    VIRTUAL_FIGHT_MATCH_PLAYER_CNT = 12,
    VIRTUAL_FIGHT_FIX_SHOW_PLAYER_CNT = 13,
    VIRTUAL_FIGHT_LEVELID = 14,
    VIRTUAL_FIGHT_RIVAL_FIGHT_ISOURPERCENT = 15,
    VIRTUAL_FIGHT_SKIP_BATTLE_FIGHT_PERCENT = 16,
    VIRTUAL_FIGHT_COIN_CNT = 17,
    VIRTUAL_FIGHT_BATTLE_TIME = 18,
    VIRTUAL_FIGHT_FIRST_BATTLE_BOOTY = 19,
    VIRTUAL_FIGHT_FIRST_BATTLE_SHOW_BOOTY = 20,
    VIRTUAL_FIGHT_SVR_LIMIT_BATTLE_TIME = 21,
    VIRTUAL_FIGHT_SVR_INIT_SVR_AVG_FIGHT = 22,
}
