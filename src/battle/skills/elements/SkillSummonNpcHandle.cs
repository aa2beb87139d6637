/*
 * Turns one summon element into monsters near a position. Summon checks the limit, the wall and
 * the caster's wave, then finds a place for each monster, corrects it in KeepOnField and passes it
 * to Create, which registers the new actor with the caster. Places are drawn from the battle's
 * shared random, so the number and order of draws affect what comes later in the battle.
 */
namespace Holm.Battle;

/// <summary>Summons monsters around the caster. Only monsters can: the summoned ones belong to their wave.</summary>
public sealed class SkillSummonNpcHandle(SkillElemSummonNpc elemData) : SkillShootBaseHandle<SkillElemSummonNpc>(elemData)
{
    // So many units before the wall nobody appears.
    private static readonly FP s_wallMargin = FP.EN1;

    protected override void OnStart(SkillPlayData playData, SkillTriggleEvent eventType) =>
        Summon(m_skillId, m_elemData, CasterActor, CasterActor.Position, false);

    /// <summary>Monsters of the level are as strong as the caster's own wave; others take a share of the caster's strength.</summary>
    public static void Summon(uint skillID, SkillElemSummonNpc elem, ActorEntity caster, TSVector position, bool useLevelData)
    {
        var context = caster.m_context;
        if (elem.m_summonType != SummonType.Npc)
        {
            // Mechs don't come yet, but their places are drawn.
            for (var i = 0; i < elem.m_summonMechParam.m_summonCnt; i++)
                DrawPosition(context.random, elem, position);
            return;
        }
        // Asked once for the batch: with a limit of 5, 4 counted and 3 to come, all three come. A
        // limit of 0 means none.
        if (!CheckCanSummon(caster, skillID, elem.m_cntLimit))
            return;
        var wall = context.actorMgr.m_wallEntity;
        if (ActorEntityHelper.IsDied(wall))
            return;
        // Create reads the wave from this parameter without a null check, so nobody may get past
        // here without one.
        if (caster.CreateData.m_monsterParam == null)
        {
            if (useLevelData)
                BLogger.EditorFatal("怪物召唤勾选了使用关卡数据，但是怪物不是从关卡中刷新的");
            return;
        }
        if (elem.m_showReinforceWarning)
            context.logic.SendVisualEvent(EntityVisualEvent.LEVLE_SHOW_REINFORCE_WARNING, new SummonNpcShowReinforceWarning());

        var places = elem.m_npcBornPointLibID == 0 ? null : new LevelBronHelp(context);
        places?.Init(elem.m_npcBornPointLibID, elem.m_summonNpcCount);
        for (var i = 0; i < elem.m_summonNpcCount; i++)
        {
            var place = position;
            // The place is found before the configs are looked up, so a monster that is skipped
            // still uses its draws.
            if (places == null)
                place = DrawPosition(context.random, elem, position);
            else
                places.GetBronVector(wall, ref place);
            if (
                MonsterConfigMgr.Instance.GetMonsterCfg(elem.m_npcResID) is not { } monster
                || ModelConfigMgr.Instance.GetModelConfig(monster.ModelID) == null
            )
                continue;
            Create(skillID, elem, caster, wall, KeepOnField(context, elem, wall, place), useLevelData, monster);
        }
    }

    /// <summary>Whoever was summoned counts, dead or alive.</summary>
    private static bool CheckCanSummon(ActorEntity caster, uint skillID, uint cntLimit)
    {
        if (cntLimit != 0 && caster.GetSummonCnt(skillID) >= cntLimit)
            return false;
        // A draw for a refusal that never comes belongs to the battle's sequence.
        var killer = caster.m_context.actorMgr.GetActorByID(caster.KillCasterId);
        if (killer != null && killer.SkillAttr != null && caster.KillerSkillImpactSource != null)
            caster.m_context.random.Next(FP.Zero, FP.One);
        return true;
    }

    /// <summary>
    /// Draws the angle first, then the distance; swapping them changes the places. An angle of 90
    /// spreads 45 degrees to either side of +z, so 30 degrees at distance 2 give an offset of about
    /// (1, 0, 1.73). With -90 the offset is subtracted and lands behind the center.
    /// </summary>
    private static TSVector DrawPosition(TSRandom random, SkillElemSummonNpc elem, TSVector center)
    {
        var half = TSMath.Abs(elem.m_summonAngle) * FP.Half;
        var angle = random.Next(-half, half) * TSMath.Deg2Rad;
        var distance = random.Next(FP.Zero, elem.m_range);
        var offset = new TSVector(distance * TSMath.Sin(angle), 0, distance * TSMath.Cos(angle));
        return elem.m_summonAngle < FP.Zero ? center - offset : center + offset;
    }

    /// <summary>
    /// The wall sets the least z. A positive margin also limits x: a right boundary of 10 and a
    /// margin of 2 keep it from -8 to 8.
    /// </summary>
    private static TSVector KeepOnField(BattleContext context, SkillElemSummonNpc elem, ActorEntity wall, TSVector position)
    {
        position.z = TSMath.Max(wall.Position.z + s_wallMargin, position.z);
        var side = context.battleCfgData.SceneBoundaryRight - elem.m_LRMargin;
        if (elem.m_LRMargin > FP.Zero)
            position.x = TSMath.Clamp(position.x, -side, side);
        return position;
    }

    private static void Create(
        uint skillID,
        SkillElemSummonNpc elem,
        ActorEntity caster,
        ActorEntity wall,
        TSVector position,
        bool useLevelData,
        MonsterCfg monster
    )
    {
        var param = FMemPool<MonsterCreateParam>.Instance.Alloc();
        param.m_monsterID = elem.m_npcResID;
        param.SkillSummon = true;
        var own = caster.CreateData.m_monsterParam!;
        param.m_waveID = own.m_waveID;
        if (useLevelData)
            (param.m_hpAddRate, param.m_atkAddRate) = (own.m_hpAddRate, own.m_atkAddRate);
        else
            SetStrength(param, elem, caster.ActorData.m_baseData);

        var data = ActorEntityCreateData.CreateMonsterCreateData(param, caster.ActorEntitySide, caster.OwnPlayer);
        // Places lie at a greater z than the wall, so back faces it.
        data.SetBornPos(position, TSVector.back);
        var actor = caster.m_context.actorMgr.CreateActorEntity(data);
        if (actor == null)
            return;
        actor.SetScale(monster.ModelScale);
        actor.Target = wall;
        // Counted under the id that CheckCanSummon asks for, and only once the actor exists.
        caster.SummonNpc(skillID, actor.ActorID);
    }

    private static void SetStrength(MonsterCreateParam param, SkillElemSummonNpc elem, ActorAttrData caster)
    {
        param.m_haveSummonAttr = true;
        param.m_summonAttr.Set(caster);
        // Set must come first, as it fills what is overwritten here. A share of 0.2 of 2 HP is
        // 0.4, becomes 0 as an integer and is raised to 1.
        param.m_summonAttr.MaxHp = Math.Max(1, (elem.m_hpExtendPercnet * caster.MaxHp).AsInt);
        param.m_summonAttr.Atk = TSMath.Max(FP.One, caster.Atk * elem.m_atkExtendPercnet);
    }
}
