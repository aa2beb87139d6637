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
    private FTimer? m_delectBagOutItemTimer;

    protected StartLevelParam m_startParam = null!;
    protected MapInfo m_mapInfo = null!;
    public LevelBaseConfig? m_curLevelBaseCfg;

    protected BattleLevelLogic(BattleContext context, BattleLevelLogicType logicType)
        : base(context)
    {
        LogicType = logicType;
        CreateVisual();
    }

    public BattleLevelLogicType LogicType { get; }
    public override string name => GetType().Name;

    public override EntityTypeDefine GetTypeId() => EntityTypeDefine.BattleLevelLogic;

    /// <summary>False when the level can't be played.</summary>
    public virtual bool Start(StartLevelParam startParam)
    {
        m_startParam = startParam;
        m_curLevelBaseCfg = LevelCfgMgr.Instance.GetLevelBaseCfg(startParam.m_levelID);
        if (m_curLevelBaseCfg == null)
        {
            BLogger.Warning("获取{0}的关卡配置信息失败", startParam.m_levelID);
            return false;
        }
        if (BattleMapHelper.GetMapInfo(startParam.m_mapID) is not { } mapInfo)
        {
            BLogger.Warning("获取{0}的地图信息失败", startParam.m_mapID);
            return false;
        }
        m_mapInfo = mapInfo;
        return OnStart();
    }

    protected virtual bool OnInit() => true;

    protected virtual void OnDestroy() { }

    protected virtual bool OnStart() => true;

    protected virtual void OnGameplayStart() { }

    protected virtual void OnUpdate() { }

    /// <summary>The rewards for having survived all waves.</summary>
    protected virtual void OnBeforeBattleWin() { }

    public virtual void RelivePlayer(BattlePlayer player, byte cmdReliveType) { }

    public virtual void ProcessBattleFin() { }

    public virtual TSVector2 GetRangeConfig() => TSVector2.zero;

    public virtual void TriggerSkillEvent(ActorEntity actror, uint skill) { }

    public virtual void OnStartSpawn() { }

    public virtual void ChangeBattleStageLogic(BattleGamePlayStage stage) { }

    public virtual bool IsStarChallengeRandomMerge() => false;

    /// <summary>Something was dropped that takes so long to open.</summary>
    public virtual void OnSetDropItemInFightStage(FP openTime) { }

    /// <summary>The monsters that die now are only being taken away.</summary>
    public bool IsClearingField { get; set; }

    public virtual BattleGamePlayStage GetCurGamePlayStage() => BattleGamePlayStage.None;

    public virtual bool IsFightStage() => false;

    /// <summary>The seconds left to fight.</summary>
    public virtual FP GetBattleFightTime() => FP.Zero;

    /// <summary>The whole seconds left to merge, where merging has a limit.</summary>
    public virtual int GetLastMergeTime() => 0;

    public virtual bool GetIntersectionPoint(
        TSVector2 pointOne,
        TSVector2 pointTwo,
        TSVector2 castVector,
        uint castActorId,
        out TSVector reflectNormal
    )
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

    /// <summary>Runs after all systems of the frame.</summary>
    public void Update()
    {
        FlushVisualEvent();
        OnUpdate();
    }

    public void Destroy()
    {
        m_context.timerMgr.DestroyTimer(ref m_delectBagOutItemTimer);
        DestoryVisual();
        OnDestroy();
    }

    /// <summary>Decides the battle. Only the first call in a battle chooses the outcome; the living players' tasks hear of each.</summary>
    public void BattleFinish(bool isWin)
    {
        if (!m_context.IsBattleFinish)
        {
            m_context.battle!.IsBattleWin = isWin;
            m_context.IsBattleFinish = true;
        }
        foreach (var player in Players)
        {
            if (player.IsDied())
                continue;
            player.m_battleTaskDataMgr?.ProcessTaskFunc(BattleTaskType.BATTLE_TASK_TYPE_NO_INJURED, 0, 0);
            if (LogicType == BattleLevelLogicType.StarChallengeType)
                new BattleStarCtrl(player).ProcessAllTask(isWin);
        }
    }

    /// <summary>Whether the players may change something in their bags. From the last word on nothing more is taken, but a team's bag opens again in the fight.</summary>
    public bool IsBagOpen =>
        GetCurGamePlayStage() switch
        {
            BattleGamePlayStage.FightStage => LogicType == BattleLevelLogicType.TeamworkType,
            _ => FTimer.IsNull(m_delectBagOutItemTimer),
        };

    /// <summary>The player has done merging. Items beside the bag go first, and the wish pool shows that.</summary>
    public void EndBagStage()
    {
        if (DelectAllOutBagItem() && GetCurChapterConfig() is { WishPoolID: > 0 })
        {
            m_context.timerMgr.DestroyTimer(ref m_delectBagOutItemTimer);
            m_delectBagOutItemTimer = m_context.timerMgr.CreateOnceTimer(
                "DelectBagOutItemTimer",
                ParamConfigMgr.Instance.GetFloatParam(FuncIdDef.BattleWishPoolEffectFlyTime),
                EnterFightStage
            );
            return;
        }
        EnterFightStage();
    }

    /// <summary>Takes over the HP that the player's wall has; a player without HP gets up again, is asked, or has lost.</summary>
    public void SetPlayerHP(BattlePlayer player, int hp)
    {
        player.OnSetHp(hp);
        SendVisualEvent(EntityVisualEvent.LEVEL_PLAYER_CHANGE_HP, player.ToldID);
        if (!player.IsDied())
            return;

        if (HasOneLife)
        {
            BattleFinish(false);
        }
        else if (player.AutoReliveNum > 0)
        {
            player.AutoReliveNum--;
            player.OnRelive();
        }
        else if (player.ReliveNum < player.MaxReliveNum)
        {
            SendVisualEvent(EntityVisualEvent.LEVEL_SHOW_RELIVE_UI, player.PlayerID);
        }
        else
        {
            BattleFinish(false);
        }
    }

    public void SetPlayerShield(BattlePlayer player, int sp) => player.OnSetShield(sp);

    /// <summary>The <see cref="LevelLogicType"/> that the battle was started with.</summary>
    public int CurBattleType => m_context.battle!.CurBattleType;

    public MapInfo GetMapInfo() => m_mapInfo;

    public LevelBaseConfig? GetLevelBaseCfg() => m_curLevelBaseCfg;

    public ChapterConfig? GetCurChapterConfig() =>
        m_curLevelBaseCfg == null ? null : LevelCfgMgr.Instance.GetChapterCfg(m_curLevelBaseCfg.ChapterID);

    /// <summary>The level's stage in its chapter.</summary>
    public int GetCurProgress() => m_curLevelBaseCfg?.Stage ?? 0;

    public bool CurIsFirstStage() => LogicType == BattleLevelLogicType.TowerType ? CheckIsStartStage() : GetCurProgress() == 1;

    public bool CheckIsStartStage() => GetStartStage() == GetCurProgress();

    public bool CurIsLastStage() => GetCurChapterConfig() is { } chapter && GetCurProgress() >= chapter.StageCount;

    public bool CheckLevelNoEnterMergeBag() => m_curLevelBaseCfg is { NoEnterMergeBag: 1 };

    public bool CheckNextLevelNoEnterMergeBag() => m_curLevelBaseCfg is { NoEnterMergeBag: 2 };

    // The visual is made before the level starts, and may ask for these three at once.
    public bool IsMultiPlayerBattle() => m_startParam?.MultiPlayerBattle ?? false;

    public ulong GetCaptainRoleID() => m_startParam?.CaptainRoleID ?? 0;

    public int GetStartStage() => m_startParam?.m_startStage ?? 0;

    public BattleTrialData GetTrialData() => m_startParam.TrialData;

    public BattleLeagueBossData GetLeagueBossData() => m_startParam.LeagueBossData;

    public BattleWorldBossData GetBattleWorldBossData() => m_startParam.WorldBossData;

    public BattleStarChallengeData GetBattleStarChallengeData() => m_startParam.StarChallengeData;

    public BattleGoldMatchData GetGoldMatchData() => m_startParam.GoldMatchData;

    public VirtualFightData? GetVirtualFightData() => m_startParam.VirtualFightData;

    public int GetTowerOldStage() => m_startParam.TowerData.m_oldStage;

    public BattlePlayer? GetBattlePlayer(ulong roleId) => m_context.playerMgr.GetPlayerByRoleID(roleId);

    public int GetPlayerCnt() => m_context.playerMgr.GetPlayerCnt();

    public BattlePlayer? GetPlayerByIdx(int idx) => m_context.playerMgr.GetPlayerByIdx(idx);

    /// <summary>Whether a slot of the defence plan switches the wave on.</summary>
    public bool VirtualFightActiveWave(int waveID)
    {
        foreach (var slot in GetVirtualFightData()?.virtualFightSlotDatas ?? [])
            if (VirtualFightCfgMgr.Instance.GetSlotCfg(slot.SlotID) is { } cfg && cfg.ActiveMonsterWave == waveID)
                return true;
        return false;
    }

    /// <summary>Puts the defence plan's unit in the place of the level's monster, if the plan has one there.</summary>
    public void GetVirtualFightMonsterID(ref uint monsterID)
    {
        var slotId = VirtualFightCfgMgr.Instance.GetSlotIDByReplaceMonsterID((int)monsterID);
        if (slotId == 0)
            return;
        foreach (var slot in GetVirtualFightData()?.virtualFightSlotDatas ?? [])
            if (slot.SlotID == slotId && VirtualFightCfgMgr.Instance.GetMonsterIDByUnitID(slot.MonsterID) is not 0 and var unit)
                monsterID = unit;
    }

    protected List<BattlePlayer> Players => m_context.playerMgr.m_listBattlePlayer;

    private bool HasOneLife =>
        LogicType
            is BattleLevelLogicType.TeamworkType
                or BattleLevelLogicType.TrialType
                or BattleLevelLogicType.LeagueBossType
                or BattleLevelLogicType.WorldBossType;

    private void EnterFightStage() => ChangeBattleStageLogic(BattleGamePlayStage.FightStage);

    /// <summary>Whether there was any.</summary>
    private bool DelectAllOutBagItem()
    {
        var hadItems = false;
        foreach (var player in Players)
        {
            hadItems |= player.GetMergeBagData() is { AllOutBagItemDatas.Count: > 0 };
            player.m_mergeBagMgr.DelectAllOutBagItem();
        }
        return hadItems;
    }
}
