/*
 * Turns a row of the monster table and the spawn parameters into a living actor. OnCreate stores
 * the row in Cfg, which the other overrides read, so it has to succeed before they are called.
 * OnInitActorAttr builds the attributes through InitBaseAttr: the summoner's values or the scaled
 * row with its registered impacts, then the shared defaults and a refresh. OnEnterMap adds
 * movement, skill caster and AI, and AfterCreated plays the attached skill and adds the buffs.
 */
namespace Holm.Battle;

/// <summary>Whatever waves spawn and skills summon, after a row of the monster table.</summary>
public sealed class MonsterEntity(BattleContext context) : ActorEntity(context)
{
    private const int EliteType = 2;
    private const int BossType = 3;
    private const int BuffEffect = 1;

    public MonsterCfg Cfg { get; private set; } = null!;

    /// <summary>What a player gains by the kill.</summary>
    public int Exp { get; private set; }

    public override EntityTypeDefine GetTypeId() => EntityTypeDefine.EntityMonster;

    public override uint ActorConfigId => Cfg.MonsterID;
    public override ActorEntityType ActorType => ActorEntityType.eMonster;

    /// <summary>
    /// The cast to uint lets one comparison reject both ends: -1 becomes 4294967295, which is
    /// beyond the length, and yields 0 for no skill. AIAttackTask passes its index minus one, as
    /// the table counts skills from 1.
    /// </summary>
    public override uint GetSkillByIdx(int idx) => (uint)idx < Cfg.Skills.Length ? Cfg.Skills[idx] : 0;

    public override uint GetAITaskID() => Cfg.AITaskID;

    public override bool IsBoss() => Cfg.Type == BossType;

    public override bool IsElite() => Cfg.Type == EliteType;

    /// <summary>
    /// After a false result Cfg is still null in spite of its declared type, so nothing that reads
    /// the row may be called then.
    /// </summary>
    protected override bool OnCreate(ActorEntityCreateData createData)
    {
        var param = createData.m_monsterParam;
        if (param == null || MonsterConfigMgr.Instance.GetMonsterCfg(param.m_monsterID) is not { } cfg)
            return false;
        Cfg = cfg;
        Exp = param.m_exp;
        m_actorName = $"Monster [{cfg.MonsterID}] ";
        return true;
    }

    protected override bool OnInitActorAttr()
    {
        // The parameter can't be null here, since OnCreate refuses a monster without one. If the
        // spawner brought m_baseAttrData, the row, the mode's ratios and the defaults are all left
        // out here.
        if (CreateData.m_monsterParam!.m_baseAttrData == null)
            InitBaseAttr(CreateData.m_monsterParam);
        ConfigData.m_diedDestroyTime = Cfg.DiedDestroyTime;
        return true;
    }

    protected override void InitModelAttr()
    {
        // Without a model row the speed, sizes and scale stay as they were, and no random number
        // is drawn.
        if (ModelConfigMgr.Instance.GetModelConfig(Cfg.ModelID) is not { } model)
            return;
        ConfigData.m_baseMoveSpeed = model.BaseMoveSpeed;

        // The sizes are scaled as they are set.
        ConfigData.ModelShowScale = model.ModelScale;
        ConfigData.CapusRadius = model.CapsuleRadius;
        ConfigData.CapusHeight = model.CapsuleHeight;
        ConfigData.m_isOverlapByAABB = model.IsOverlapByAABB == 1;
        ConfigData.WalkRadius = model.WalkRadius;
        // The size varies around 1: an offset ratio of 0.25 gives a scale between 0.75 and 1.25.
        // The draw comes from the battle's shared generator, so one draw more or less here shifts
        // what later draws return.
        SetScale(FP.One + Context.random.Next(-model.ModelScaleOffsetRatio, model.ModelScaleOffsetRatio));
    }

    protected override bool OnEnterMap()
    {
        MoveCmpt = AddCmpt<ActorMoveCmpt>();
        AddSkillCaster();
        // A task ID of 0 means no AI; AICmpt would build no task from it, so it isn't added at
        // all.
        if (!Context.IsSkillEditor && GetAITaskID() != 0)
            AddCmpt<AICmpt>();
        return true;
    }

    protected override void AfterCreated()
    {
        if (Cfg.AttachSkill != 0)
            SkillCaster?.PlaySkill(Cfg.AttachSkill, forceCaster: false, checkCd: true, isZhaoShi: false, buildSkill: false);
        // The first entry decides for the whole list: 0 there means no buffs at birth. The array
        // needs at least one entry.
        if (Cfg.BornBuffID[0] != 0)
            foreach (var buffId in Cfg.BornBuffID)
                AddOwnBuff((int)buffId);
        if (Context.logic.LogicType != BattleLevelLogicType.TrialType)
            return;
        // Only effects of the buff kind matter to a monster; rows of another kind and IDs without
        // a row fail the pattern and are passed over.
        foreach (var effectId in Context.logic.GetTrialData().m_effectIDList)
            if (LevelCfgMgr.Instance.GetTrialRandEffectCfg(effectId) is { Type: BuffEffect } effect)
                AddOwnBuff((int)effect.BuffID);
    }

    private void AddOwnBuff(int buffId) => BuffMgr.AddBuff(buffId, this, BuffSource.None, 0);

    /// <summary>From the row, or the summoner; then what every actor starts with.</summary>
    private void InitBaseAttr(MonsterCreateParam param)
    {
        var baseData = ActorData.m_baseData;
        // Both conditions must hold, so a summon without handed-over attributes falls back to its
        // row. Handed-over attributes are taken as they are, without level rates or mode ratios.
        if (param.SkillSummon && param.m_haveSummonAttr)
            baseData.Set(param.m_summonAttr);
        else
            InitRowAttr(param, baseData);
        ActorAttrHelper.AddDefaults(baseData);
        // Comes last, when base values, defaults and registered impacts are all in place.
        ActorData.RefreshAttr();
    }

    private void InitRowAttr(MonsterCreateParam param, ActorAttrData baseData)
    {
        baseData.MaxHp = Cfg.Hp;
        baseData.Atk = Cfg.Atk;
        baseData.HpCount = Cfg.HpCount;
        baseData.MoveSpeed = Cfg.MoveSpeed;
        // These rates are whole factors, and 0 stands for not set; used as a factor it would wipe
        // out HP or attack. If either is 0, neither is applied.
        if (param.m_hpAddRate != FP.Zero && param.m_atkAddRate != FP.Zero)
            Multiply(baseData, param.m_hpAddRate, param.m_atkAddRate);
        // Level rates are additions to 1 and come on top of the spawn factors: 1000 HP with a
        // spawn factor of 1.5 and a level rate of 0.25 becomes 1500, then 1875.
        if (!Context.IsSkillEditor && Context.logic.GetLevelBaseCfg() is { } level)
            Multiply(baseData, FP.One + level.HpAddRate, FP.One + level.AttackAddRate);

        // The order of these two decides how they round.
        var mode = CreateModeImpact(out var isAfterDefaults);
        // Exactly one of the two Register calls for the mode takes effect: before the row's
        // defaults as a rule, after them in gold matches and virtual fights.
        if (!isAfterDefaults)
            Register(mode);
        // A DataType of 0 in the first entry marks a row without default attributes, and no impact
        // is registered for it.
        if (Cfg.DefaultAttr[0].DataType != 0)
        {
            var defaults = NewImpact("MonsterDefault");
            defaults.AddAttrImpact(Cfg.DefaultAttr);
            Register(defaults);
        }
        if (isAfterDefaults)
            Register(mode);
    }

    private static void Multiply(ActorAttrData data, FP hpRate, FP atkRate)
    {
        // Each call rounds on its own, so two calls can differ from one with the product of the
        // rates: an attack of 5 times 1.5 is floored to 7, and again to 10, while 5 times 2.25
        // would give 11.
        data.MaxHp = ((FP)data.MaxHp * hpRate).AsInt;
        data.Atk = FP.Floor(data.Atk * atkRate);
    }

    /// <summary>
    /// The flag depends on the mode alone, while the result is null for modes without ratios and
    /// for a virtual fight without data. The flag can therefore be true with a null impact, which
    /// Register ignores.
    /// </summary>
    private ActorAttrImpactMgr? CreateModeImpact(out bool isAfterDefaults)
    {
        var logic = Context.logic;
        isAfterDefaults = logic.LogicType is BattleLevelLogicType.GoldMatchType or BattleLevelLogicType.VirtualFightType;
        return logic.LogicType switch
        {
            BattleLevelLogicType.TrialType => NewRatioImpact(
                "MonsterTrialAttr",
                logic.GetTrialData().HPRatio,
                logic.GetTrialData().AtkRatio
            ),
            BattleLevelLogicType.LeagueBossType => NewGrowthImpact(
                "MonsterLeagueBossAttr",
                logic.GetLeagueBossData().HPRatio,
                logic.GetLeagueBossData().AtkRatio
            ),
            BattleLevelLogicType.WorldBossType => NewGrowthImpact(
                "MonsterLeagueBossAttr",
                logic.GetBattleWorldBossData().HPRatio,
                logic.GetBattleWorldBossData().AtkRatio
            ),
            BattleLevelLogicType.StarChallengeType => NewGrowthImpact(
                "MonsterStarChallengeAttr",
                logic.GetBattleStarChallengeData().HPRatio,
                logic.GetBattleStarChallengeData().AtkRatio
            ),
            BattleLevelLogicType.GoldMatchType => NewGrowthImpact(
                "GoldMatchAttrData",
                logic.GetGoldMatchData().HPRatio,
                logic.GetGoldMatchData().AtkRatio
            ),
            BattleLevelLogicType.VirtualFightType when logic.GetVirtualFightData() is { } data => NewGrowthImpact(
                "GetVirtualFightData",
                data.HPRatio,
                data.AtkRatio
            ),
            _ => null,
        };
    }

    private void Register(ActorAttrImpactMgr? impact)
    {
        if (impact != null)
            ActorData.RegAttrImpact(impact);
    }

    /// <summary>
    /// Ratios are raised to at least 1 before use: 0.8 counts as 1, while 1.3 stays. Trials call
    /// NewRatioImpact directly, so their ratios may lie below 1.
    /// </summary>
    private static ActorAttrImpactMgr NewGrowthImpact(string name, FP hpRatio, FP atkRatio) =>
        NewRatioImpact(name, TSMath.Max(hpRatio, FP.One), TSMath.Max(atkRatio, FP.One));

    private static ActorAttrImpactMgr NewRatioImpact(string name, FP hpRatio, FP atkRatio)
    {
        var impact = NewImpact(name);
        impact.AddAttrImpact(ActorAttrDataType.MaxHp, ActorAttrAddType.MUL_PERCENT_VAL, hpRatio);
        impact.AddAttrImpact(ActorAttrDataType.Atk, ActorAttrAddType.MUL_PERCENT_VAL, atkRatio);
        return impact;
    }

    private static ActorAttrImpactMgr NewImpact(string name)
    {
        // The object comes from a pool and may have served before, so Init has to run before any
        // entry is added.
        var impact = FMemPool<ActorAttrImpactMgr>.Instance.Alloc();
        impact.Init(name);
        return impact;
    }
}
