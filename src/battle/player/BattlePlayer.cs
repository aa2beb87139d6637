namespace Holm.Battle;

/// <summary>One player's state in a battle, and all that belongs to the player.</summary>
public sealed partial class BattlePlayer(Battle battle)
{
    private FP m_mana;
    private byte m_readystage;

    // The id as events carry it: every hit on the wall sends one.
    private object? m_toldId;

    public ulong PlayerID;
    public ActorEntitySide m_side;
    public BattlePlayerCreateParam m_createParam = null!;
    public int m_hp;
    public int m_maxHp;

    /// <summary>HP before the fight stage.</summary>
    public int oldHP;
    public int MP;
    public int Shield;

    /// <summary>Nothing takes HP or shield away.</summary>
    public bool NoDeath;
    public int Gold;
    public int Level = 1;
    public int Exp;

    /// <summary>How many gold drops were made for the player.</summary>
    public uint GoldBootyLimit;
    public int ReliveNum;
    public int AutoReliveNum;
    public uint OnEnterFightStageTime;
    public int ChallengeStarCnt;
    public int RefreshCnt;
    public List<BattleFreqLimitData> FreqLimitDatas = [];
    public PlayerEntity? PlayerEntity;
    public RobotAssistEntity? RobotAssistEntity;
    public PetEntity? LeftPetEntity;
    public PetEntity? RightPetEntity;

    public AffixDataMgr m_affixDataMgr = null!;
    public BagGridEffectDataMgr m_bagGridEffectDataMgr = null!;
    public BattleMergeBagMgr m_mergeBagMgr = null!;
    public BattleRandomItemMgr m_randomItemMgr = null!;
    public BattlePetBagMgr m_petMergeBagMgr = null!;
    public MergeBagHPMgr m_mergeBagHPMgr = new();
    public RandomBuildCtrl m_randomBuildCtrl = null!;
    public GamePlaySkillCtrl m_gpSkillCtrl = null!;
    public GPSkillTempData m_GPSkillTempData = new();
    public BattleDropItemMgr m_dropItemMgr = null!;
    public PlayerBagWeaponMgr BagWeapongMgr = null!;

    // From gameplay start on.
    public LevelExpCalc? m_expCalc;
    public BattleTaskDataMgr? m_battleTaskDataMgr;

    /// <summary>What lies in the bags has changed: the weapons' actors follow in the next frame.</summary>
    public bool BagMergeDirty;

    /// <summary>The same for what loads the gun.</summary>
    public bool BagBulletDirty;

    /// <summary>The weapons' HP may have changed: the player's follow in the next frame.</summary>
    public bool m_isCallRefreshHP;

    public BattleContext Context => battle.Context;
    public int MaxReliveNum { get; private set; }
    public FP MaxMana { get; private set; }

    /// <summary>How far the player is on the way to the next level.</summary>
    public FP CurExpRate { get; private set; }
    public FP HpPercent => m_maxHp > 0 ? (FP)m_hp / m_maxHp : FP.Zero;
    public int MaxShield => PlayerEntity != null ? PlayerEntity.ActorData.MaxShield : 0;

    public FP Mana
    {
        get => m_mana;
        set
        {
            if (value == m_mana)
                return;
            m_mana = TSMath.Clamp(value, FP.Zero, MaxMana);
            Tell(EntityVisualEvent.LEVEL_PLAYER_CHANGE_MANA);
        }
    }

    /// <summary>0 not ready, 1 ready, 2 ready alone.</summary>
    public byte ReadyStage
    {
        get => m_readystage;
        set
        {
            if (m_readystage == value)
                return;
            m_readystage = value;
            Context.logic.SendVisualEvent(EntityVisualEvent.LEVEL_TEAM_PLAYER_STAGE, canMerged: true);
        }
    }

    public void Init(BattlePlayerCreateParam createParam, ActorEntitySide side, int index)
    {
        m_createParam = createParam;
        PlayerID = createParam.roleId;
        m_side = Context.logic.LogicType == BattleLevelLogicType.TeamworkType ? ActorEntitySide.SideAtk : side;
        m_affixDataMgr = new AffixDataMgr(this);
        m_bagGridEffectDataMgr = new BagGridEffectDataMgr(this);
        m_mergeBagMgr = new BattleMergeBagMgr(this);
        m_randomItemMgr = new BattleRandomItemMgr(this);
        m_petMergeBagMgr = new BattlePetBagMgr(this);
        m_randomBuildCtrl = new RandomBuildCtrl(this, index);
        m_randomBuildCtrl.InitBattleCacheSkill(createParam.BattleCacheSkill);
        m_gpSkillCtrl = new GamePlaySkillCtrl(this);
        m_dropItemMgr = new BattleDropItemMgr(this);
        BagWeapongMgr = new PlayerBagWeaponMgr(createParam);
        InitValues(createParam);
        InitRecords(createParam);
    }

    /// <summary>The player's gun stands. Each step builds on the ones before it.</summary>
    public void OnGamePlayerStart()
    {
        m_mergeBagMgr.Init();
        m_petMergeBagMgr.Init();
        m_expCalc = new LevelExpCalc(this);
        m_expCalc.Init(OnExpChg);
        m_expCalc.InitCurStageExpValue(m_createParam.Level, m_createParam.Exp);
        m_battleTaskDataMgr = new BattleTaskDataMgr(this, m_createParam);
        m_randomBuildCtrl.Init(Context.logic.GetLevelBaseCfg()?.RandomSkillPoolID ?? 0);
        foreach (var buildId in m_createParam.SelectedBuildIdList)
            m_randomBuildCtrl.SelectBuild(buildId, false);
        ProcessMergeBuildID();
        AddGold(Context.logic.GetLevelBaseCfg()?.BeginAddGoldCnt ?? 0, true);
    }

    public void OnMergeStageEnter()
    {
        RefreshPlayerHP(true);
        m_mergeBagMgr.OnMergeStageEnter();
        m_petMergeBagMgr.ProcessPetSkill();
    }

    public void Update()
    {
        m_dropItemMgr.OnUpdate();
        if (m_isCallRefreshHP)
        {
            m_isCallRefreshHP = false;
            RefreshPlayerHP(false);
        }
        if (!BagMergeDirty)
            return;
        if (Context.logic.GetCurGamePlayStage() != BattleGamePlayStage.FightStage)
        {
            RefreshWeapons();
        }
        else if (Context.logic.LogicType == BattleLevelLogicType.TeamworkType)
        {
            // A team's fight goes on with the weapons that it began with.
            BagMergeDirty = false;
        }
        else
        {
            ProcessBagWeaponSkill();
            Tell(EntityVisualEvent.LEVEL_BAG_WEAPON_CHANGE);
        }
    }

    public void Destroy()
    {
        ReliveNum = 0;
        MaxReliveNum = 0;
        AutoReliveNum = 0;
        PlayerEntity = null;
        FreqLimitDatas.Clear();
        m_dropItemMgr.DestroyAll();
        m_affixDataMgr.OnDestory();
        Context.timerMgr.DestroyTimer(ref m_delayTriggerRandomSkillEventimer);
        m_battleTaskDataMgr?.Destroy();
    }

    public bool IsDied() => m_hp < 1;

    public void OnSetHp(int hp)
    {
        if (NoDeath)
            return;
        hp = Math.Clamp(hp, 0, m_maxHp);
        if (hp != m_hp)
        {
            var isLoss = hp < m_hp;
            m_hp = hp;
            FeedTask(BattleTaskType.BATTLE_TASK_TYPE_LOW_HP_SPELL, 0);
            if (isLoss)
                FeedTask(BattleTaskType.BATTLE_TASK_TYPE_NO_INJURED, 1);
        }
        ShowHp();
    }

    public void OnSetShield(int sp)
    {
        if (NoDeath)
            return;
        sp = Math.Max(sp, 0);
        if (sp < Shield)
            FeedTask(BattleTaskType.BATTLE_TASK_TYPE_NO_INJURED, 2);
        Shield = sp;
        Tell(EntityVisualEvent.LEVEL_PLAYER_CHANGE_SHIELD);
    }

    /// <summary>Gives a dead player all HP. Whoever calls tells the host and the actors.</summary>
    public void OnRelive()
    {
        if (IsDied())
            m_hp = m_maxHp;
    }

    /// <summary>Takes the HP that all players of a team have in common.</summary>
    public void TeamSetHP(int hp, int maxHP)
    {
        (m_hp, m_maxHp) = (hp, maxHP);
        FeedTask(BattleTaskType.BATTLE_TASK_TYPE_LOW_HP_SPELL, 0);
        Tell(EntityVisualEvent.LEVEL_PLAYER_CHANGE_HP);
    }

    /// <summary>Counts the HP that the bag gives: on top of what the player had before the fight, or during the fight of what is left.</summary>
    public void RefreshPlayerHP(bool isInit)
    {
        if (!isInit && !m_mergeBagHPMgr.IsInit)
            return;
        var logic = Context.logic;
        var isNewRun =
            logic.LogicType is BattleLevelLogicType.VirtualFightType or BattleLevelLogicType.TowerType && logic.CheckIsStartStage();
        // Weapons hear of earlier builds when they start. What those add to their HP isn't new either.
        if (isInit)
            foreach (var weapon in m_bagWeaponList)
                weapon.AffixSkillEffectCtrl!.RefreshAffixAttr();
        m_mergeBagHPMgr.UpdateRecoverHP(m_bagWeaponList, isInit, isNewRun, GetMergeBagData().AllOutBagItemDatas);
        if (logic.LogicType == BattleLevelLogicType.TeamworkType)
        {
            Context.playerMgr.ReCalcTeamHP();
            return;
        }
        m_maxHp = m_createParam.m_baseAttrData.MaxHp + m_mergeBagHPMgr.CurBagWeaponMaxHP;
        if (isInit && logic.LogicType == BattleLevelLogicType.TrialType && logic.CurIsFirstStage())
            oldHP = m_maxHp;
        var isFighting = logic.GetCurGamePlayStage() == BattleGamePlayStage.FightStage;
        m_hp = Math.Min(m_mergeBagHPMgr.Settle(isFighting ? m_hp : oldHP, isFighting), m_maxHp);
        FeedTask(BattleTaskType.BATTLE_TASK_TYPE_LOW_HP_SPELL, 0);
        ShowHp();
    }

    public void AddGold(int addVal, bool isSend)
    {
        Gold += addVal;
        if (isSend)
            Tell(EntityVisualEvent.LEVEL_PLAYER_GOLD_CHG, canMerged: true);
    }

    /// <summary>False when the player can't pay.</summary>
    public bool DecGold(int decVal)
    {
        if (Gold < decVal)
            return false;
        AddGold(-decVal, true);
        return true;
    }

    /// <summary>Whether the player can pay for a refresh of the bag, and how many adverts are left that bring gold.</summary>
    public bool CheckGoldCanRandomBag(out int lastADCnt)
    {
        lastADCnt = Math.Max(
            GetFreqLimitValue((int)BattleParamFuncIdDef.ADGetBattleCurrency)
                - GetBattleFreqLimitVal((int)BattleParamFuncIdDef.ADGetBattleCurrency),
            0
        );
        return m_mergeBagMgr.FreeRefreshCnt > 0 || Gold >= m_mergeBagMgr.RefreshRequiredGold;
    }

    public void AddGoldBootyCount(uint count) => GoldBootyLimit += count;

    public void AddExp(int exp) => m_expCalc?.AddExp(exp);

    public void AddLv(int lv) => m_expCalc?.AddLv(lv);

    /// <summary>Each new level offers a skill.</summary>
    public void OnExpChg(ExpParam param)
    {
        for (var level = param.oldLv; level < param.newLv; level++)
            TriggerRandomSkillEvent(false);
        CurExpRate = (FP)param.newExp / param.curLevelExp;
        Context.logic.SendVisualEvent(EntityVisualEvent.LEVEL_PLAYER_EXP_CHG, canMerged: true);
    }

    /// <summary>How often the player has done something that is limited.</summary>
    public int GetBattleFreqLimitVal(int key) => FreqLimitDatas.FindBy(static limit => limit.key, key)?.val ?? 0;

    public int GetReRandSkillCnt(int key) => GetBattleFreqLimitVal(key);

    /// <summary>How often the battle allows it.</summary>
    public int GetFreqLimitValue(int key) => Context.playerMgr.GetFreqLimitCfg(key)?.maxValue ?? 0;

    public void AddBattleFreqLimitData(int key, int val)
    {
        var limit = FreqLimitDatas.Find(limit => limit.key == key);
        if (limit == null)
            FreqLimitDatas.Add(limit = new BattleFreqLimitData { key = key });
        limit.val = val;
    }

    /// <summary>Counts one use; false when the battle doesn't allow another.</summary>
    public bool TryUseLimit(BattleParamFuncIdDef id)
    {
        var count = GetBattleFreqLimitVal((int)id);
        if (count >= GetFreqLimitValue((int)id))
            return false;
        AddBattleFreqLimitData((int)id, count + 1);
        return true;
    }

    public void FeedTask(BattleTaskType type, uint param) => m_battleTaskDataMgr?.ProcessTaskFunc(type, param, 0);

    public void Tell(EntityVisualEvent eventId, bool canMerged = false) => Context.logic.SendVisualEvent(eventId, ToldID, canMerged);

    /// <summary>The id as events carry it, boxed once.</summary>
    internal object ToldID => m_toldId is ulong told && told == PlayerID ? m_toldId : m_toldId = PlayerID;

    private void InitValues(BattlePlayerCreateParam param)
    {
        var logic = Context.logic;
        m_maxHp = param.m_baseAttrData.MaxHp;
        MaxMana = param.m_baseAttrData.MaxMana;
        if (logic.CurIsFirstStage())
            m_hp = oldHP = m_maxHp;
        else
            TakeOverStage(param);
        if (logic.LogicType == BattleLevelLogicType.SampleLevelType)
            m_mana = MaxMana;

        AutoReliveNum = param.autoReliveNum;
        ReliveNum = param.reliveCnt;
        if (logic.GetCurChapterConfig() is { } chapter)
            MaxReliveNum = chapter.MaxReliveCount + param.AddMaxReliveCnt;
        FreqLimitDatas.AddRange(param.freqLimitData.ConvertAll(limit => limit.Clone()));
        ChallengeStarCnt = param.StarChallengeCtn;
        RefreshCnt = param.RefreshCnt;
    }

    private void TakeOverStage(BattlePlayerCreateParam param)
    {
        m_hp = oldHP = param.hp;
        MP = param.mp;
        m_mana = new FP((long)param.Mana);
        Shield = param.shield;
        Gold = param.Gold;
        Level = param.Level;
        Exp = param.Exp;
    }

    private void ShowHp()
    {
        if (PlayerEntity != null)
            PlayerEntity.ActorData.SetHP(m_hp, m_maxHp);
        Tell(EntityVisualEvent.LEVEL_PLAYER_CHANGE_HP);
    }
}
