namespace Holm.Battle;

/// <summary>The mode that a level logic plays.</summary>
public enum BattleLevelLogicType
{
    BaseType,
    NormalLevelType,
    TeamworkType,
    TrialType,
    TowerType,
    LeagueBossType,
    WorldBossType,
    StarChallengeType,
    GoldMatchType,
    VirtualFightType,
    SampleLevelType,
    SkillEditorType,
    TestType = 999,
}

public enum BattleGamePlayStage
{
    None,
    InitStage,
    MergeBagStage,
    FightStage,
}

/// <summary>The rules of one battle. Its visual hears the events that concern the whole level.</summary>
public class BattleLevelLogic : Entity
{
    protected StartLevelParam m_startParam = null!;
    public LevelBaseConfig? m_curLevelBaseCfg;

    protected BattleLevelLogic(BattleContext context, BattleLevelLogicType logicType) : base(context)
    {
        LogicType = logicType;
        CreateVisual();
    }

    public BattleLevelLogicType LogicType { get; }
    public override string name => GetType().Name;
    public override EntityTypeDefine GetTypeId() => EntityTypeDefine.BattleLevelLogic;

    public virtual bool Start(StartLevelParam startParam) => throw new NotImplementedException();
    protected virtual bool OnInit() => true;
    protected virtual void OnDestroy() { }
    protected virtual bool OnStart() => true;
    protected virtual void OnGameplayStart() { }
    protected virtual void OnUpdate() { }
    protected virtual void OnBeforeBattleWin() { }
    public virtual void RelivePlayer(BattlePlayer player, byte cmdReliveType) { }
    public virtual void ProcessBattleFin() { }
    public virtual TSVector2 GetRangeConfig() => TSVector2.zero;
    public virtual void TriggerSkillEvent(ActorEntity actror, uint skill) { }
    public virtual void OnStartSpawn() { }
    public virtual void ChangeBattleStageLogic(BattleGamePlayStage stage) { }
    public virtual bool IsStarChallengeRandomMerge() => false;
    public virtual void OnSetDropItemInFightStage() { }
    public virtual BattleGamePlayStage GetCurGamePlayStage() => BattleGamePlayStage.None;
    public virtual bool IsFightStage() => false;

    /// <summary>The seconds left to fight.</summary>
    public virtual FP GetBattleFightTime() => FP.Zero;
    public virtual int GetLastMergeTime() => 0;

    public virtual bool GetIntersectionPoint(TSVector2 pointOne, TSVector2 pointTwo, TSVector2 castVector, uint castActorId, out TSVector reflectNormal)
    {
        reflectNormal = TSVector.zero;
        return false;
    }

    public virtual bool IsBulletInView(TSVector2 bulletCurrPos, TSVector2 casterCurrPos, uint castActorId) => false;

    /// <summary>How many HP bars of the boss are gone.</summary>
    public virtual int GetLeagueBossSchedule() => 0;

    public bool Init(Battle battle) => OnInit();
    public void GamePlayStart() => OnGameplayStart();
    public void StartSpawn() => OnStartSpawn();
    public void Update() => throw new NotImplementedException();
    public void Destroy() => throw new NotImplementedException();

    /// <summary>Decides the battle. Only the first call counts.</summary>
    public void BattleFinish(bool isWin) => throw new NotImplementedException();
    public void EndBagStage() => throw new NotImplementedException();
    public void SetPlayerHP(BattlePlayer player, int hp) => throw new NotImplementedException();
    public void SetPlayerShield(BattlePlayer player, int sp) => player.OnSetShield(sp);

    public int CurBattleType => throw new NotImplementedException();
    public MapInfo GetMapInfo() => throw new NotImplementedException();
    public LevelBaseConfig? GetLevelBaseCfg() => m_curLevelBaseCfg;
    public ChapterConfig? GetCurChapterConfig() => throw new NotImplementedException();
    public int GetCurProgress() => throw new NotImplementedException();
    public bool CurIsFirstStage() => throw new NotImplementedException();
    public bool CheckIsStartStage() => throw new NotImplementedException();
    public bool CurIsLastStage() => throw new NotImplementedException();
    public bool CheckLevelNoEnterMergeBag() => throw new NotImplementedException();
    public bool CheckNextLevelNoEnterMergeBag() => throw new NotImplementedException();
    public bool IsMultiPlayerBattle() => throw new NotImplementedException();
    public ulong GetCaptainRoleID() => throw new NotImplementedException();
    public int GetStartStage() => throw new NotImplementedException();
    public BattleTrialData GetTrialData() => m_startParam.TrialData;
    public BattleLeagueBossData GetLeagueBossData() => m_startParam.LeagueBossData;
    public BattleWorldBossData GetBattleWorldBossData() => m_startParam.WorldBossData;
    public BattleStarChallengeData GetBattleStarChallengeData() => m_startParam.StarChallengeData;
    public BattleGoldMatchData GetGoldMatchData() => m_startParam.GoldMatchData;
    public VirtualFightData? GetVirtualFightData() => m_startParam.VirtualFightData;
    public int GetTowerOldStage() => m_startParam.TowerData.m_oldStage;
    public BattlePlayer? GetBattlePlayer(ulong roleId) => throw new NotImplementedException();
    public int GetPlayerCnt() => throw new NotImplementedException();
    public BattlePlayer? GetPlayerByIdx(int idx) => throw new NotImplementedException();
    public bool VirtualFightActiveWave(int waveID) => throw new NotImplementedException();
    public void GetVirtualFightMonsterID(ref uint monsterID) => throw new NotImplementedException();
}
