/*
 * Carries the settings of a battle as plain fields: level, map, players, frequency limits and a
 * block of data for each of several kinds of play. Nothing is checked here. Lists and most blocks
 * exist from the start and can be filled at once, while VirtualFightData and SkillEditorParam are
 * null until somebody sets them. PlayerManager reads the players and the limits when it creates
 * its players.
 */
namespace Holm.Battle;

/// <summary>From which a battle starts, together with its seed.</summary>
public sealed class StartLevelParam
{
    public bool m_needRecordInputSet;
    public bool IsGuide;
    public bool MultiPlayerBattle;
    public int m_levelLogicType;
    public uint m_levelID;
    public uint m_mapID;
    public ulong CaptainRoleID;
    public uint m_lastOnlyBattleTime;

    /// <summary>The chapter's stage at which this run started.</summary>
    public int m_startStage;
    public FP m_monsterWeakenHpRatio;
    public FP m_worldBossHpRatio;
    public BattleTrialData TrialData = new();
    public BattleTowerData TowerData = new();
    public BattleLeagueBossData LeagueBossData = new();
    public BattleWorldBossData WorldBossData = new();
    public BattleStarChallengeData StarChallengeData = new();
    public BattleGoldMatchData GoldMatchData = new();
    public VirtualFightData? VirtualFightData;
    public List<BattlePlayerCreateParam> m_battlePlayerCreateParam = [];
    /// <summary>
    /// PlayerManager keeps this very list, not a copy, so later changes to it show in
    /// GetFreqLimitCfg.
    /// </summary>
    public List<BattleFreqLimitCfg> m_freqLimitCfgList = [];
    public SkillEditorRunParam? SkillEditorParam;

    /// <summary>
    /// The order of the calls decides each player's place, side and command number: the first gets
    /// place 0 and number 1. A player added after CreateBattlePlayer has run isn't created.
    /// </summary>
    public void AddPlayerCreateParam(BattlePlayerCreateParam param) => m_battlePlayerCreateParam.Add(param);

    public void AddFreqLimitCfg(BattleFreqLimitCfg cfg) => m_freqLimitCfgList.Add(cfg);
}

public sealed class BattleTrialData
{
    /// <summary>
    /// Ratios start at zero, not one, in this and the other blocks, until they are set.
    /// </summary>
    public FP HPRatio;
    public FP AtkRatio;
    public List<int> m_effectIDList = [];
    public int UnlockGridIdx;
}

public sealed class BattleTowerData
{
    public int m_oldStage;
}

public sealed class BattleLeagueBossData
{
    public FP HPRatio;
    public FP AtkRatio;
    public uint BuildID;
    public uint InitMoney;
}

public sealed class BattleWorldBossData
{
    public FP HPRatio;
    public FP AtkRatio;
}

public sealed class BattleStarChallengeData
{
    public int LIbID;
    public FP HPRatio;
    public FP AtkRatio;
}

public sealed class BattleGoldMatchData
{
    public FP HPRatio;
    public FP AtkRatio;
}

public sealed class VirtualFightData
{
    public FP HPRatio;
    public FP AtkRatio;
    public List<VirtualFightSlotData> virtualFightSlotDatas = [];
}

public sealed class VirtualFightSlotData
{
    /// <summary>
    /// The types bound the IDs: a slot up to 255, a monster up to 65535.
    /// </summary>
    public byte SlotID;
    public ushort MonsterID;
}

/// <summary>How often a player may do something in a battle.</summary>
public sealed class BattleFreqLimitCfg
{
    public int key;
    public int maxValue;
    public int priceLadderId;
    public byte useStage;
    public int adLimitValue;
    public int isBattleTeamOpen;
}

/// <summary>What the skill editor plays.</summary>
public sealed class SkillEditorRunParam
{
    public uint casterResID;

    /// <summary>1 is a monster; 0 and 2 are a player's actor.</summary>
    public int actorType;
    public int skillDispId;
}
