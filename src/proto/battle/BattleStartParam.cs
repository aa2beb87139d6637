using Holm.Core;

namespace Holm.Proto;

/// <summary>Everything a battle starts from: with the recorded input, enough to play it again.</summary>
[Record]
public sealed partial class CSBattleLevelStartParam
{
    public uint MapID;
    public uint LevelID;
    public int Fps; // 30, or 15 for a slow battle of two
    public int RandomSeed;
    public int LevelLogicType; // LevelLogicType
    public byte IsGuide;
    public CSBattleGamePlayData GamePlayData;
    public int PlayerCount;

    [Counted(nameof(PlayerCount), 2)]
    public CSBattlePlayerData[] PlayerData;
    public CSLevelConfig LevelConfig;
    public uint LastOnlyBattleTime;
    public byte MultiPlayerBattle;
    public ulong CaptainRoleID; // the room's captain in a battle of two
}

/// <summary>The settings of the special modes. Rates and ratios are fixed-point numbers with 32 fraction bits.</summary>
[Record]
public sealed partial class CSBattleGamePlayData
{
    public int StartStage; // the run's first stage
    public long MonsterWeakenHpRatio;
    public long WorldBossHpRatio;
    public CSBattleTrialData TrialData;
    public CSBattleTowerData TowerData;
    public CSBattleLeagueBossData LeagueBossData;
    public CSBattleWorldBossData WorldBossData;
    public CSBattleStarChallengeData StarChallengeData;
    public CSBattleGoldMatchData GoldMatchData;
    public byte HaveVirtualFightData; // 1: the next part counts; it travels in any case
    public CSBattleVirtualFightData BattleVirtualFightData;
}

/// <summary>Trial ground.</summary>
[Record]
public sealed partial class CSBattleTrialData
{
    public long AtkRatio;
    public long HPRatio;
    public int EffectCnt;

    [Counted(nameof(EffectCnt), 4)]
    public int[] EffectList;
    public int UnlockGridIdx; // row that lists the cells open from the start
}

/// <summary>Tower.</summary>
[Record]
public sealed partial class CSBattleTowerData
{
    public int LastStartStage; // stage reached before this run
}

/// <summary>Guild boss, with gold and a build for the start.</summary>
[Record]
public sealed partial class CSBattleLeagueBossData
{
    public long DamageRate;
    public long HpRate;
    public uint BuildID;
    public uint InitMoney;
}

/// <summary>World boss.</summary>
[Record]
public sealed partial class CSBattleWorldBossData
{
    public long AtkRate;
    public long HpRate;
}

/// <summary>Star challenge.</summary>
[Record]
public sealed partial class CSBattleStarChallengeData
{
    public int LibID;
    public long AtkRate;
    public long HpRate;
}

/// <summary>Gold match.</summary>
[Record]
public sealed partial class CSBattleGoldMatchData
{
    public long AtkRate;
    public long HpRate;
}

/// <summary>Another player's defence.</summary>
[Record]
public sealed partial class CSBattleVirtualFightData
{
    public ulong DefRoleID;
    public int DefRank;
    public long AtkRate;
    public long HpRate;
    public ushort SlotCnt;

    [Counted(nameof(SlotCnt), 8)]
    public CSBattleVirtualFightSlotData[] SlotList;
}

/// <summary>The monster in one of its slots.</summary>
[Record]
public sealed partial class CSBattleVirtualFightSlotData
{
    public byte SlotID;
    public ushort MonsterID;
}

/// <summary>How often the battle's limited actions may be used.</summary>
[Record]
public sealed partial class CSLevelConfig
{
    public uint FreqLimitCfgCnt;

    [Counted(nameof(FreqLimitCfgCnt), 20)]
    public CSFreqLimitCfg[] FreqLimitCfgList;
}

/// <summary>The limit of one action.</summary>
[Record]
public sealed partial class CSFreqLimitCfg
{
    public int Key; // names the action
    public int MaxValue;
    public byte UsePhase;
    public int PriceLadderId; // prices that rise with each use
    public int CostItemID;
    public int CostItemCnt;
    public int AdLimitValue; // uses paid for by adverts
    public int IsBattleTeamOpen; // 1: also in battles of two
}

/// <summary>A block of bytes: the battle's recorded input.</summary>
[Record]
public sealed partial class CSBattlePackData
{
    public int DataSize;

    [Counted(nameof(DataSize), 204800)]
    public byte[] Data;
}
