namespace Holm.Battle;

/// <summary>One player's state in a battle, and all that belongs to the player.</summary>
public sealed partial class BattlePlayer(Battle battle)
{
    private FP m_mana;
    private byte m_readystage;
    private FP m_curSecondKillTime;
    private FTimer? m_delayTriggerRandomSkillEventimer;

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
    public GPSkillTempData m_GPSkillTempData = new();
    public RandomBuildCtrl m_randomBuildCtrl = null!;
    public GamePlaySkillCtrl m_gpSkillCtrl = null!;
    public BattleDropItemMgr m_dropItemMgr = null!;
    public PlayerBagWeaponMgr BagWeapongMgr = null!;
    public MergeBagHPMgr m_mergeBagHPMgr = new();

    // From gameplay start on.
    public BattleRandomItemMgr? m_randomItemMgr;
    public BattlePetBagMgr? m_petMergeBagMgr;
    public LevelExpCalc? m_expCalc;
    public BattleTaskDataMgr? m_battleTaskDataMgr;

    public BattleContext Context => battle.Context;
    public int MaxReliveNum { get; private set; }
    public FP MaxMana { get; private set; }

    /// <summary>How far the player is on the way to the next level.</summary>
    public FP CurExpRate { get; private set; }
    public FP HpPercent => m_maxHp > 0 ? (FP)m_hp / m_maxHp : FP.Zero;
    public uint GetMainGunFashionId =>
        m_createParam.mainGunFashionID != 0 ? m_createParam.mainGunFashionID : (uint)ParamConfigMgr.Instance.GetIntParam(FuncIdDef.DefaultGunFashionID);

    public FP Mana
    {
        get => m_mana;
        set
        {
            if (value == m_mana) return;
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
            if (m_readystage == value) return;
            m_readystage = value;
            Context.logic.SendVisualEvent(EntityVisualEvent.LEVEL_TEAM_PLAYER_STAGE, canMerged: true);
        }
    }

    public void Init(BattlePlayerCreateParam createParam, ActorEntitySide side, int index)
    {
        m_createParam = createParam;
        PlayerID = createParam.roleId;
        m_affixDataMgr = new AffixDataMgr(this);
        m_bagGridEffectDataMgr = new BagGridEffectDataMgr();
        m_mergeBagMgr = new BattleMergeBagMgr(this);
        m_randomBuildCtrl = new RandomBuildCtrl(this);
        m_gpSkillCtrl = new GamePlaySkillCtrl();
        m_dropItemMgr = new BattleDropItemMgr(this);
        BagWeapongMgr = new PlayerBagWeaponMgr();

        var logic = Context.logic;
        m_side = logic.LogicType == BattleLevelLogicType.TeamworkType ? ActorEntitySide.SideAtk : side;
        m_maxHp = createParam.m_baseAttrData.MaxHp;
        MaxMana = createParam.m_baseAttrData.MaxMana;
        if (logic.CurIsFirstStage()) m_hp = oldHP = m_maxHp;
        else TakeOverStage(createParam);
        if (logic.LogicType == BattleLevelLogicType.SampleLevelType) m_mana = MaxMana;

        AutoReliveNum = createParam.autoReliveNum;
        ReliveNum = createParam.reliveCnt;
        if (logic.GetCurChapterConfig() is { } chapter) MaxReliveNum = chapter.MaxReliveCount + createParam.AddMaxReliveCnt;
        foreach (var limit in createParam.freqLimitData) FreqLimitDatas.Add(new BattleFreqLimitData { key = limit.key, val = limit.val, adCnt = limit.adCnt });
        BattleKillMonsterNumData.Copy(createParam.BattleKillMonsterNumData);
        ChallengeStarCnt = createParam.StarChallengeCtn;
        RefreshCnt = createParam.RefreshCnt;
    }

    public void OnGamePlayerStart()
    {
        m_randomItemMgr = new BattleRandomItemMgr(Context);
        m_mergeBagMgr.Init();
        m_petMergeBagMgr = new BattlePetBagMgr();
        m_expCalc = new LevelExpCalc(this);
        m_expCalc.Init(OnExpChg);
        m_expCalc.InitCurStageExpValue(m_createParam.Level, m_createParam.Exp);
        m_battleTaskDataMgr = new BattleTaskDataMgr(this, m_createParam);
        foreach (var buildId in m_createParam.SelectedBuildIdList) m_randomBuildCtrl.SelectBuild(buildId, false);
        AddGold(Context.logic.GetLevelBaseCfg()?.BeginAddGoldCnt ?? 0, true);
    }

    public void Update() => m_dropItemMgr.OnUpdate();

    public void Destroy()
    {
        ReliveNum = MaxReliveNum = AutoReliveNum = 0;
        PlayerEntity = null;
        FreqLimitDatas.Clear();
        m_dropItemMgr.DestroyAll();
        Context.timerMgr.DestroyTimer(ref m_delayTriggerRandomSkillEventimer);
        m_battleTaskDataMgr?.Destroy();
    }

    public bool IsDied() => m_hp < 1;

    public void OnSetHp(int hp)
    {
        if (NoDeath) return;
        hp = Math.Clamp(hp, 0, m_maxHp);
        if (hp != m_hp)
        {
            var isLoss = hp < m_hp;
            m_hp = hp;
            FeedTask(BattleTaskType.BATTLE_TASK_TYPE_LOW_HP_SPELL, 0);
            if (isLoss) FeedTask(BattleTaskType.BATTLE_TASK_TYPE_NO_INJURED, 1);
        }
        ShowHp();
    }

    public void OnSetShield(int sp)
    {
        if (NoDeath) return;
        sp = Math.Max(sp, 0);
        if (sp < Shield) FeedTask(BattleTaskType.BATTLE_TASK_TYPE_NO_INJURED, 2);
        Shield = sp;
        Tell(EntityVisualEvent.LEVEL_PLAYER_CHANGE_SHIELD);
    }

    /// <summary>Gives a dead player all HP. Whoever calls tells the host and the actors.</summary>
    public void OnRelive()
    {
        if (IsDied()) m_hp = m_maxHp;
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
        if (Context.logic.LogicType == BattleLevelLogicType.TeamworkType)
        {
            Context.playerMgr.ReCalcTeamHP();
            return;
        }
        var bag = m_mergeBagHPMgr;
        m_maxHp = m_createParam.m_baseAttrData.MaxHp + bag.CurBagWeaponMaxHP;
        var hp = Context.logic.GetCurGamePlayStage() == BattleGamePlayStage.FightStage ? m_hp + bag.RecoverHP - bag.OldRecoverHP : oldHP + bag.RecoverHP;
        m_hp = Math.Min(hp, m_maxHp);
        FeedTask(BattleTaskType.BATTLE_TASK_TYPE_LOW_HP_SPELL, 0);
        ShowHp();
    }

    public void AddGold(int addVal, bool isSend)
    {
        Gold += addVal;
        if (isSend) Tell(EntityVisualEvent.LEVEL_PLAYER_GOLD_CHG, canMerged: true);
    }

    /// <summary>False when the player can't pay.</summary>
    public bool DecGold(int decVal)
    {
        if (Gold < decVal) return false;
        AddGold(-decVal, true);
        return true;
    }

    public void AddGoldBootyCount(uint count) => GoldBootyLimit += count;
    public void AddExp(int exp) => m_expCalc?.AddExp(exp);
    public void AddLv(int lv) => m_expCalc?.AddLv(lv);

    /// <summary>Each new level offers a skill.</summary>
    public void OnExpChg(ExpParam param)
    {
        for (var level = param.oldLv; level < param.newLv; level++) TriggerRandomSkillEvent(false);
        CurExpRate = (FP)param.newExp / param.curLevelExp;
        Context.logic.SendVisualEvent(EntityVisualEvent.LEVEL_PLAYER_EXP_CHG, canMerged: true);
    }

    public int GetBattleFreqLimitVal(int key) => FreqLimitDatas.Find(limit => limit.key == key)?.val ?? 0;

    public void AddBattleFreqLimitData(int key, int val)
    {
        var limit = FreqLimitDatas.Find(limit => limit.key == key);
        if (limit == null) FreqLimitDatas.Add(limit = new BattleFreqLimitData { key = key });
        limit.val = val;
    }

    /// <summary>Counts one use; false when the battle's limit doesn't allow it.</summary>
    public bool TryUseLimit(int key)
    {
        var count = GetBattleFreqLimitVal(key);
        if (Context.playerMgr.GetFreqLimitCfg(key) is not { } limit || count >= limit.maxValue) return false;
        AddBattleFreqLimitData(key, count + 1);
        return true;
    }

    public void FeedTask(BattleTaskType type, uint param) => m_battleTaskDataMgr?.ProcessTaskFunc(type, param, 0);

    public void Tell(EntityVisualEvent eventId, bool canMerged = false) => Context.logic.SendVisualEvent(eventId, PlayerID, canMerged);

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
        if (PlayerEntity != null) PlayerEntity.ActorData.SetHP(m_hp, m_maxHp);
        Tell(EntityVisualEvent.LEVEL_PLAYER_CHANGE_HP);
    }
}
