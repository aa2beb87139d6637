using Holm.Core;

namespace Holm.Proto;

[Record]
public sealed partial class CSBattleLevelStartParam
{
    public uint MapID;
    public uint LevelID;
    public int Fps;
    public int RandomSeed;
    public int LevelLogicType;
    public byte IsGuide;
    public CSBattleGamePlayData GamePlayData;
    public int PlayerCount;
    [Counted(nameof(PlayerCount), 2)] public CSBattlePlayerData[] PlayerData;
    public CSLevelConfig LevelConfig;
    public uint LastOnlyBattleTime;
    public byte MultiPlayerBattle;
    public ulong CaptainRoleID;
}

[Record]
public sealed partial class CSBattleGamePlayData
{
    public int StartStage;
    public long MonsterWeakenHpRatio;
    public long WorldBossHpRatio;
    public CSBattleTrialData TrialData;
    public CSBattleTowerData TowerData;
    public CSBattleLeagueBossData LeagueBossData;
    public CSBattleWorldBossData WorldBossData;
    public CSBattleStarChallengeData StarChallengeData;
    public CSBattleGoldMatchData GoldMatchData;
    public byte HaveVirtualFightData;
    public CSBattleVirtualFightData BattleVirtualFightData;
}

[Record]
public sealed partial class CSBattleTrialData
{
    public long AtkRatio;
    public long HPRatio;
    public int EffectCnt;
    [Counted(nameof(EffectCnt), 4)] public int[] EffectList;
    public int UnlockGridIdx;
}

[Record]
public sealed partial class CSBattleTowerData
{
    public int LastStartStage;
}

[Record]
public sealed partial class CSBattleLeagueBossData
{
    public long DamageRate;
    public long HpRate;
    public uint BuildID;
    public uint InitMoney;
}

[Record]
public sealed partial class CSBattleWorldBossData
{
    public long AtkRate;
    public long HpRate;
}

[Record]
public sealed partial class CSBattleStarChallengeData
{
    public int LibID;
    public long AtkRate;
    public long HpRate;
}

[Record]
public sealed partial class CSBattleGoldMatchData
{
    public long AtkRate;
    public long HpRate;
}

[Record]
public sealed partial class CSBattleVirtualFightData
{
    public ulong DefRoleID;
    public int DefRank;
    public long AtkRate;
    public long HpRate;
    public ushort SlotCnt;
    [Counted(nameof(SlotCnt), 8)] public CSBattleVirtualFightSlotData[] SlotList;
}

[Record]
public sealed partial class CSBattleVirtualFightSlotData
{
    public byte SlotID;
    public ushort MonsterID;
}

[Record]
public sealed partial class CSLevelConfig
{
    public uint FreqLimitCfgCnt;
    [Counted(nameof(FreqLimitCfgCnt), 20)] public CSFreqLimitCfg[] FreqLimitCfgList;
}

[Record]
public sealed partial class CSFreqLimitCfg
{
    public int Key;
    public int MaxValue;
    public byte UsePhase;
    public int PriceLadderId;
    public int CostItemID;
    public int CostItemCnt;
    public int AdLimitValue;
    public int IsBattleTeamOpen;
}

[Record]
public sealed partial class CSBattlePackData
{
    public int DataSize;
    [Counted(nameof(DataSize), 204800)] public byte[] Data;
}
