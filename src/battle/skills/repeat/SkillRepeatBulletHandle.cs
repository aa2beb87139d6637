/*
 * Turns events into bullets. A reaction fills a CreatFlyBulletParam with start, direction and
 * perhaps a target, and CreateBulletInst fires it as a first volley. If the element asks for more
 * than one volley, a timer calls FireForDirSeq with the stored parameters until a volley brings no
 * bullet or the handle is destroyed. The handle holds one sequence at a time, and its timer,
 * index, parameters and ignore list belong together.
 */
namespace Holm.Battle;

/// <summary>Fires an element's bullets when something happens: from whom or what it happened to, in volleys like the other elements.</summary>
public sealed class SkillRepeatBulletHandle : SkillTemplateRepeatHandle<SkillElemBullet>
{
    private readonly Action m_fireForDirSeq;

    // The sequence of volleys that runs, if one does, and whom it has already aimed at.
    private FTimer? m_fireSeqTimer;
    /// <summary>
    /// The next volley's index. CreateBulletInst fires volley 0 itself, so the timer begins at 1.
    /// </summary>
    private int m_seqFireIndex;
    /// <summary>
    /// Kept from the first volley. Later ones fire for the same caster, and SearchTarget changes
    /// only the target, direction and start in m_flyParam.
    /// </summary>
    private CreateBulletBaseParam m_baseParam;
    private CreatFlyBulletParam m_flyParam;
    private readonly List<ActorEntity> m_ignoreList = [];
    private readonly List<ActorEntity> m_findTargetList = [];

    // Far from any real place until something has been fired.
    private FP m_lastTrrigleBulletPosX = FP.MaxValue * FP.Half;

    public SkillRepeatBulletHandle(SkillElemBullet elemData)
        : base(elemData) => m_fireForDirSeq = FireForDirSeq;

    private SkillBulletData BulletData => m_elemData.m_bulletData;
    private SkillBulletPosition Place => m_elemData.m_bulletData.m_position;

    /// <summary>
    /// Bullets can hit the scene too, so a handle that waits for scene hits of shot 7 may not fire
    /// shot 7 itself.
    /// </summary>
    public override string? CheckElementConfig() => CheckShootId(m_elemData.m_impactData.m_shootId, alsoHitScene: true);

    public override void OnShootTarget(ActorEntity caster, SkillTriggleShootData shootData, int triggleCount)
    {
        // These places come from a wall hit or a move, which a shot doesn't carry.
        if (Place.m_type is SkillElemPositionType.FromHitPoint or SkillElemPositionType.FromTransPos)
            return;
        // No other direction depends on who was hit, so one volley does for the whole shot.
        if (Place.m_type == SkillElemPositionType.FromCaster && Place.m_fireDir != SkillBulletFireDir.FireToTarget)
        {
            FireAhead(caster);
            return;
        }
        // Worked out once, before the loop, because FireAt passes its correction on to the next
        // target through this variable.
        var start = Place.m_type switch
        {
            SkillElemPositionType.FromCaster => caster.DmPoint.GetDummyPosition(Place, Place.m_posOffset),
            SkillElemPositionType.FromTriggerRuleEventPos => shootData.m_trigleRuleEventPos + Place.m_posOffset,
            _ => Place.m_posOffset,
        };
        var count = CountTargets(shootData, triggleCount);
        for (var i = 0; i < count; i++)
        {
            var data = shootData.m_listTarget[i];
            // Entries passed over still use up the count: of 3 allowed, with one refused, at most
            // 2 fire.
            if (data.m_target == null || !Context.shootUtil.CanTriggerTarget(GetRepeatTriggleParam(), data))
                continue;
            if (Place.m_type == SkillElemPositionType.FromTarget)
                FireFromTarget(caster, data);
            else
                FireAt(caster, data.m_target, ref start, shootData.m_TrigleRuleEventIgnoreEntity);
        }
    }

    public override void OnHitScene(ActorEntity caster, HitWallTriggerData triggerData)
    {
        var isFromCaster = Place.m_type == SkillElemPositionType.FromCaster;
        if (!isFromCaster && Place.m_type != SkillElemPositionType.FromHitPoint)
        {
            BLogger.EditorFatal("Invalid skill fire type: {0}, SkillId[{1}]", Place.m_type, m_skillId);
            return;
        }
        var param = CreateFlyParam();
        param.fromCastBullet = isFromCaster;
        param.initPos = isFromCaster
            ? caster.DmPoint.GetDummyPosition(Place.m_shootPoint, Place.m_posOffset, false)
            : triggerData.hitPos + triggerData.hitNormal * Place.m_posOffsetNormal;
        param.initForward = triggerData.hitNormal;
        switch (Place.m_fireDir)
        {
            case SkillBulletFireDir.FireAsReflect:
                // A flight along (1, 0, 1) against the normal (0, 0, -1) goes on along (1, 0, -1).
                param.initForward = TSVector.Reflect(triggerData.hitInDir, triggerData.hitNormal);
                break;
            case SkillBulletFireDir.FireAsInDir:
                param.initForward = triggerData.hitInDir;
                break;
            case SkillBulletFireDir.FireFromCasterToPoint:
                param.initForward = triggerData.hitPos - param.initPos;
                param.hasDestPos = true;
                param.destPos = new TSVector(triggerData.hitPos.x, MoveUtil.GroundHeight, triggerData.hitPos.z);
                break;
            case SkillBulletFireDir.FireAsNearEnemy:
                var enemy = FindNearEnemyDir(caster, param.initPos, null, ref param.initForward);
                if (enemy == null)
                    return;
                if (BulletData.m_lockTarget)
                    param.target = enemy;
                break;
            case SkillBulletFireDir.vertical:
                // Vertical is -z after a wall hit, but +z in Fire and FireAhead.
                param.initForward = TSVector.back;
                param.initPos.z += Place.m_posZOffset;
                break;
        }
        var test = m_elemData.m_bulletTestParam;
        // Moves the start one sphere diameter along the flight, 1 for a radius of 0.5, so the
        // sphere begins clear of the point it left.
        if (!isFromCaster && test.m_type == SkillBulletTestType.SphereRay)
            param.initPos += TSVecterNormalizeUtil.TSVectorNormalized(param.initForward) * test.m_radius * 2;
        CreateBulletInst(caster, param);
    }

    /// <summary>
    /// The bullets start at the killed target, so it is given as the first to ignore.
    /// </summary>
    public override void OnKillTarget(ActorEntity caster, ActorEntity target) =>
        Fire(caster, target.DmPoint.GetDummyPosition(Place, Place.m_posOffset), target);

    public override void OnSelfTrigger(ActorEntity caster) => Fire(caster, caster.DmPoint.GetDummyPosition(Place, Place.m_posOffset), null);

    /// <summary>
    /// A jump sets TranslatePos before this event, so the volley starts where the jump will land,
    /// not where the caster stands.
    /// </summary>
    public override void OnTranslateStart(ActorEntity caster, int transId) => Fire(caster, caster.TranslatePos + Place.m_posOffset, null);

    public override void OnTranslateFinish(ActorEntity caster, int transId) => OnSelfTrigger(caster);

    /// <summary>
    /// Without this the timer would go on calling a destroyed handle.
    /// </summary>
    protected override void OnDestroy() => Context.timerMgr.DestroyTimer(ref m_fireSeqTimer);

    /// <summary>One volley from the caster, however many were hit.</summary>
    private void FireAhead(ActorEntity caster)
    {
        var param = CreateFlyParam();
        param.initPos = caster.DmPoint.GetDummyPosition(Place, Place.m_posOffset);
        param.initForward = Place.m_fireDir switch
        {
            SkillBulletFireDir.ModelForward => SkillShootUtil.GetActorModelForward(caster),
            SkillBulletFireDir.vertical => TSVector.forward,
            SkillBulletFireDir.Horizontal => TSVector.right,
            _ => caster.Forward,
        };
        CreateBulletInst(caster, param);
    }

    /// <summary>Keeps the corrected start for the next target.</summary>
    private void FireAt(ActorEntity caster, ActorEntity target, ref TSVector start, ActorEntity? ignored)
    {
        var param = CreateFlyParam();
        param.initForward =
            Place.m_type == SkillElemPositionType.FromScreenCenter ? TSVector.forward : MoveUtil.GetXZForward(target.Position, start);
        if (Place.m_type == SkillElemPositionType.FromCaster)
        {
            start = FixStartPos(target, start, ref param.initForward);
        }
        else
        {
            param.firstIgnorActor = ignored;
            // Target and start share x and z, so there is no direction to take and one is drawn.
            // The circle's y becomes z.
            if (param.initForward == TSVector.zero)
            {
                var direction = Context.random.RandomInsideCircle(FP.One);
                param.initForward = new TSVector(direction.x, 0, direction.y);
            }
        }
        param.initPos = start;
        param.hasDestPos = true;
        param.destPos = target.Position;
        param.target = target;
        CreateBulletInst(caster, param);
    }

    /// <summary>Lets the shot go on from its target.</summary>
    private void FireFromTarget(ActorEntity caster, in SkillShootTargetData data)
    {
        var param = CreateFlyParam();
        param.initPos = data.m_target!.DmPoint.GetDummyPosition(Place, Place.m_posOffset);
        param.initForward = data.m_inDir;
        if (Place.m_fireDir == SkillBulletFireDir.Horizontal)
        {
            param.initForward = TSVector.right;
            // The offset is taken as a place on the field: with an offset of 0, hits at x 3 and x
            // 7 both start at x 0.
            if (Place.m_lockX)
                param.initPos.x = Place.m_posOffset.x;
        }
        else if (Place.m_fireDir == SkillBulletFireDir.FireAsNearEnemy)
        {
            // The target just hit is left out of the search, or it could be found again. With
            // nobody else near, nothing is fired.
            param.target = FindNearEnemyDir(caster, param.initPos, data.m_target, ref param.initForward);
            if (param.target == null)
                return;
        }
        param.damageRatio = param.fiveEleDamageRatio = BulletData.m_hitActorDamageRatio;
        param.firstIgnorActor = data.m_target;
        param.fromCastBullet = false;
        CreateBulletInst(caster, param);
    }

    /// <summary>
    /// Serves events without a list of targets: the bullets get a direction but no target or
    /// destination.
    /// </summary>
    private void Fire(ActorEntity caster, TSVector start, ActorEntity? ignored)
    {
        var param = CreateFlyParam();
        param.initPos = start;
        param.firstIgnorActor = ignored;
        param.initForward = Place.m_fireDir switch
        {
            SkillBulletFireDir.Horizontal => TSVector.right,
            SkillBulletFireDir.vertical => TSVector.forward,
            _ => caster.Forward,
        };
        if (Place is { m_fireDir: SkillBulletFireDir.Horizontal, m_lockX: true })
            param.initPos.x = Place.m_posOffset.x;
        CreateBulletInst(caster, param);
    }

    /// <summary>Fires once, or begins a sequence. While one runs, nothing else is fired.</summary>
    private void CreateBulletInst(ActorEntity caster, in CreatFlyBulletParam flyParam)
    {
        // Written after FixStartPos has compared with the old value, and even when the volley is
        // turned down below.
        m_lastTrrigleBulletPosX = flyParam.initPos.x;
        var baseParam = Context.bulletMgr.CreateBaseParam(caster, m_skillId, m_damageAttr, SkillPlayData);
        var bonus = caster.SkillAttr?.GetImpactSkillAttr(ActorAttrDataType.ShootTimes, m_skillId, m_elemData.m_subSkillID) ?? FP.Zero;
        // Decides only whether a sequence begins: 1 with no bonus fires once, 1 with a bonus of 2
        // starts the timer. How long it runs is up to SkillBulletVolley.
        if (BulletData.m_seqTimeBulletNum + GetAttrUpdateVal(bonus) <= FP.One)
        {
            SkillBulletVolley.CreateBullet(baseParam, flyParam, null, 0);
            return;
        }
        // One shot with several targets gets here too: the first target takes the sequence and the
        // rest are turned down.
        if (!FTimer.IsNull(m_fireSeqTimer))
        {
            BLogger.Warning("CreateBulletInst failed, now is firing  skill : {0}", m_skillId);
            return;
        }
        (m_baseParam, m_flyParam) = (baseParam, flyParam);
        if (SkillBulletVolley.CreateBullet(baseParam, flyParam, null, 0) < 1)
            return;
        if (flyParam.target != null)
            m_ignoreList.Add(flyParam.target);
        m_seqFireIndex = 1;
        Context.timerMgr.CreateLoopTimer(ref m_fireSeqTimer, "Bullet", BulletData.m_seqTimeBulletInterval, m_fireForDirSeq);
    }

    private void FireForDirSeq()
    {
        if (BulletData.m_reSearchTarget || (BulletData.m_killReSearchTarget && ActorEntityHelper.IsDied(m_flyParam.target)))
            SearchTarget();
        // The index rises after use. If 0, 1 and 2 bring bullets and 3 brings none, the tick with
        // 3 ends the sequence.
        if (SkillBulletVolley.CreateBullet(m_baseParam, m_flyParam, null, m_seqFireIndex++) > 0)
            return;
        // The next sequence may aim at the same targets again.
        m_ignoreList.Clear();
        Context.timerMgr.DestroyTimer(ref m_fireSeqTimer);
    }

    /// <summary>Aims at somebody new, or as before when there is nobody.</summary>
    private void SearchTarget()
    {
        var caster = m_baseParam.caster;
        m_findTargetList.Clear();
        Context.actorMgr.FindTargetHelper.FindTargetBySeleEnemyParam(
            caster,
            caster.Position,
            BulletData.m_searchTargetParam,
            m_skillId,
            m_elemData.m_subSkillID,
            m_curSkillNotEffectByAttr,
            1,
            m_ignoreList,
            m_findTargetList,
            forSkillTarget: true,
            ignoreDis: false
        );
        if (m_findTargetList.Count == 0)
            return;
        var target = m_findTargetList[0];
        m_flyParam.target = target;
        m_flyParam.initForward = MoveUtil.GetXZForward(target.Position, caster.Position);
        m_flyParam.initPos = FixStartPos(target, m_flyParam.initPos, ref m_flyParam.initForward);
        m_ignoreList.Add(target);
    }

    /// <summary>Aims at the target's body. A start below the enemy keeps aside from the last bullet's.</summary>
    private TSVector FixStartPos(ActorEntity target, TSVector startPos, ref TSVector forward)
    {
        forward = target.DmPoint.GetDummyPosition(Place.m_targetPoint) - startPos;
        if (!Place.m_fixXByEnemyPos)
            return startPos;
        forward = TSVector.forward;
        startPos.x = target.Position.x;
        var width = m_elemData.m_bulletTestParam.m_radius * 2;
        var distance = startPos.x - m_lastTrrigleBulletPosX;
        // Say the last bullet started at 3, the enemy is at 3.2, the least distance is 0.8 and the
        // radius 0.5. A distance of 0.2 is too close, and the bullet goes left to 2.2. An enemy at
        // 2.9 sends it right to 3.9.
        if (TSMath.Abs(distance) >= Place.m_fixXLastBulletDis)
            return startPos;
        // At the very same x the side is towards the middle: left from 2, right from -2 or 0.
        var goesLeft = distance > FP.Zero || (distance == FP.Zero && startPos.x > FP.Zero);
        startPos.x += goesLeft ? -width : width;
        return startPos;
    }

    /// <summary>
    /// Returns the enemy and writes the direction to it. Forward stays +z if nobody is found or the
    /// enemy stands right at the center.
    /// </summary>
    private ActorEntity? FindNearEnemyDir(ActorEntity caster, TSVector centerPos, ActorEntity? ignorActor, ref TSVector forward)
    {
        forward = TSVector.forward;
        var enemy = Context.actorMgr.FindTargetHelper.FindNearActor(
            caster,
            centerPos,
            ActorEntityHelper.GetEnemySide(caster),
            Place.m_distanceEnemy,
            ignorActor,
            FindNearSortType.SortByZ
        );
        if (enemy == null)
            return null;
        var direction = MoveUtil.GetXZForward(enemy.Position, centerPos);
        if (direction != TSVector.zero)
            forward = direction;
        return enemy;
    }

    private CreatFlyBulletParam CreateFlyParam()
    {
        // Below FP.EN4 there is no shared limit. Otherwise it comes from the skill's play data,
        // not from this handle, so it isn't tied to a single volley.
        var interval = m_elemData.m_impactData.m_shareFireInterval;
        return CreatFlyBulletParam.CreateParam(m_elemData, interval >= FP.EN4 ? m_ownPlayData.TryGetOrCreateShareLimit(interval) : null);
    }
}
