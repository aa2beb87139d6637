/*
 * Works out the place, rotation, size and life of a skill element's effect and has EffectSys
 * create it. The constructor gathers the looks that can be used. Each public Create method finds
 * the spot for its kind of position, then ends in CreateWorldPosEffect for a fixed place or
 * CreateFollowEffect for one that moves with an actor. Those two pick a look at random and return
 * the effect's id, or 0 when there is no look. Nothing changes after construction, so the Create
 * calls need no order among themselves.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>A target that was hit, as its picture.</summary>
public readonly record struct SkillShootTargetDataVisual(GameActor? m_target, bool m_isMiss, bool m_isDead, Vector3 m_inDir);

/// <summary>Places the effects of one element of a skill. Each time it shows one of the element's looks, whichever comes.</summary>
public sealed class SkillEffectHandleComm
{
    private readonly List<SkillEffectInfo> m_listEffectInfo = [];
    private readonly SkillElemEffect m_elemData;
    private readonly SkillEffectPosition m_posData;
    private readonly SkillDummyParam m_dummy;
    private readonly float m_mustLifeTime;
    private readonly uint m_skillID;
    private readonly bool m_notAffectByAttr;

    /// <summary>The life is for looks that have none of their own; 0 lets them stay until they are destroyed.</summary>
    public SkillEffectHandleComm(SkillElemEffect elemData, float mustLifeTime, uint skillID, GameActor actor)
    {
        m_elemData = elemData;
        m_posData = elemData.m_position;
        m_mustLifeTime = mustLifeTime;
        m_skillID = skillID;
        // The empty param stands in for a missing one, so the methods below can read m_dummy
        // without a null check.
        m_dummy = elemData.m_position.m_dummyParam ?? new SkillDummyParam();
        // A skill without a config row does not match the pattern, so its effects do follow the
        // duration attribute.
        m_notAffectByAttr = SkillConfigMgr.Instance.GetSkillBaseConfig(skillID) is { NotAffectByAttr: 1 };
        // The facing is read once, here: a caster who turns later keeps the look chosen now. Only
        // the first look has a version for the back.
        Add(elemData.m_openBackEffect && EffectUtil.FacesAway(actor.BindEntity) ? elemData.m_effectInfoBack : elemData.m_effectInfo);
        Add(elemData.m_effectInfo2);
        Add(elemData.m_effectInfo3);
        Add(elemData.m_effectInfo4);
    }

    /// <summary>Where the element itself says; 0 for places that need a target.</summary>
    public ulong CreateByMode(GameActor caster)
    {
        if (caster == null || caster.BindEntity == null)
            return 0;
        // Used only by the two modes that place the effect without a dummy point; the caster modes
        // get their offset, if any, by other ways.
        var offset = BattleCoreUtil.TsToVec(m_dummy.m_posOffset);
        switch (m_posData.m_posMode)
        {
            case SkillEffectPosMode.SKILL_EFFECT_CASTER_POS:
                return CreateCasterWorldEffect(caster);
            case SkillEffectPosMode.SKILL_EFFECT_FOLLOW_CASTER:
                return CreateFollowEffect(caster, caster, GetCasterRotation(caster));
            case SkillEffectPosMode.SKILL_EFFECT_CASTER_CENTER_POS:
                // Only x is replaced: a caster at (3, 0, 7) gives an effect at (0, 0, 7).
                return CreateWorldPosEffect(caster.Position with { x = 0 }, Quaternion.identity, caster);
            case SkillEffectPosMode.SKILL_EFFECT_MAP_CENTER_POS:
                return CreateWorldPosEffect(offset, Quaternion.identity, caster);
            case SkillEffectPosMode.SKILL_EFFECT_TRANSLATE_POS:
                return CreateWorldPosEffect(BattleCoreUtil.TsToVec(caster.BindEntity.TranslatePos) + offset, Quaternion.identity, caster);
            // Modes that need a target or a hit point end here, as this method is given neither;
            // CreateTargetFollowEffect, CreateTargetWorldEffect and CreateHitEffect take them.
            default:
                return 0;
        }
    }

    public ulong CreateCasterWorldEffect(GameActor caster)
    {
        if (caster == null || EffectUtil.GetDummyPointTransform(caster, m_dummy.m_pos) is not { } point)
            return 0;
        // With m_isSelfAxis, the step from the dummy point to this place is turned by the caster's
        // heading and added back. For a point at (5, 0, 5) and a place at (5, 0, 7), a caster who
        // faces along +x moves the place to (7, 0, 5).
        var place = EffectUtil.GetEffectPos(point, new EffectVisualDummyParam(m_dummy, caster));

        // The offset turns with the caster, about him.
        if (m_posData.m_isSelfAxis)
            place = point.position + Look(BattleCoreUtil.TsToVec(caster.BindEntity!.Forward)) * (place - point.position);
        return CreateWorldPosEffect(place, GetCasterRotation(caster), caster);
    }

    public ulong CreateTargetFollowEffect(GameActor caster, GameActor? target) =>
        target == null || EffectUtil.GetDummyPointTransform(target, m_dummy.m_pos) == null
            ? 0
            : CreateFollowEffect(caster, target, GetTargetRotation(caster, target));

    public ulong CreateTargetWorldEffect(GameActor caster, GameActor? target)
    {
        if (target == null || EffectUtil.GetDummyPointTransform(target, m_dummy.m_pos) is not { } point)
            return 0;
        var place = EffectUtil.GetEffectPos(point, new EffectVisualDummyParam(m_dummy, target));
        // The offset's x becomes the world x itself: with an offset of 1.5, a target at x = 4
        // still gets its effect at x = 1.5.
        if (m_posData.m_lockX)
            place.x = m_dummy.m_posOffset.x.AsFloat;
        return CreateWorldPosEffect(place, GetTargetRotation(caster, target), caster);
    }

    /// <summary>Where a bullet has hit the scene.</summary>
    public ulong CreateHitEffect(GameActor caster, Vector3 hitPos, Vector3 normal)
    {
        // There is no target here, so the directions that depend on one fall through to no
        // rotation.
        var rotation = m_posData.m_dirType switch
        {
            SkillEffectDir.DIR_DEFINE => GetRotate(caster),
            SkillEffectDir.DIR_HIT_NORMAL => Look(normal),
            _ => Quaternion.identity,
        };
        return CreateWorldPosEffect(hitPos + BattleCoreUtil.TsToVec(m_dummy.m_posOffset), rotation, caster);
    }

    public static Vector3 GetScale(SkillEffectInfo info) =>
        info.m_scaleType == ScaleType.SCALE_SINGE
            ? new Vector3(info.m_scaleX.AsFloat, info.m_scaleY.AsFloat, info.m_scaleZ.AsFloat)
            : Vector3.one * info.m_scale.AsFloat;

    private void Add(SkillEffectInfo info)
    {
        // A look needs a path of its own or an effect group with an id of at least 1. Unused slots
        // are left out so that they take no share of the draw: with two usable looks out of four,
        // each comes up half the time.
        if (info.m_templatePath != "" || info is { m_useEffectGroupID: true, m_effectGroupID: >= 1 })
            m_listEffectInfo.Add(info);
    }

    private SkillEffectInfo? SelectEffectInfo() =>
        m_listEffectInfo.Count == 0 ? null : m_listEffectInfo[Random.Shared.Next(m_listEffectInfo.Count)];

    /// <summary>
    /// Height is dropped for every fixed effect, whatever the caller worked out, so they all lie at
    /// y = 0.
    /// </summary>
    private ulong CreateWorldPosEffect(Vector3 worldPos, Quaternion rot, GameActor caster)
    {
        if (SelectEffectInfo() is not { } info)
            return 0;
        return EffectSys.Instance.CreateWorldPosEffect(
            SkillConfigMgr.Instance.FindGroupPath(info, m_skillID, caster.BindEntity),
            worldPos with
            {
                y = 0,
            },
            rot,
            GetScale(info),
            GetEffectTime(info, caster),
            EffectUtil.GetEffectSortingLayer(info, caster.BindEntity),
            info.m_delayDestroyTime.AsFloat,
            new EffectNumLimitParam(EffectNumLimitType.SkillEffect, caster.IsBoss()),
            info.m_delayShowTime.AsFloat
        );
    }

    /// <summary>
    /// The caster decides the path and the life, as costume and duration are his; the carrier
    /// decides the place and the sorting layer. They differ when the effect follows a target.
    /// </summary>
    private ulong CreateFollowEffect(GameActor caster, GameActor carrier, Quaternion rotate)
    {
        if (SelectEffectInfo() is not { } info)
            return 0;
        var place = new EffectPos();
        place.Init(carrier, m_dummy, m_posData.m_isSelfAxis);
        return EffectSys.Instance.CreateFollowingEffect(
            SkillConfigMgr.Instance.FindGroupPath(info, m_skillID, caster.BindEntity),
            place,
            rotate,
            GetScale(info),
            GetEffectTime(info, caster),
            info.m_delayDestroyTime.AsFloat,
            m_posData.m_syncRotateWithDummy,
            EffectUtil.GetEffectSortingLayer(info, carrier.BindEntity),
            new EffectNumLimitParam(EffectNumLimitType.SkillEffect, carrier.IsCtrlActor)
        );
    }

    /// <summary>Skills that last longer are seen longer.</summary>
    private float GetEffectTime(SkillEffectInfo info, GameActor caster) =>
        info.m_lifeTime > FP.Zero ? info.m_lifeTime.AsFloat * GetSkillDurationAttrFinalRatio(caster.BindEntity) : m_mustLifeTime;

    /// <summary>
    /// The attribute is an addition to 1: a SkillDuration of 0.2 with an impact of 0.1 gives 1.3,
    /// so a life of 2 seconds becomes 2.6. ImpactSkillAttr adds the share that belongs to this
    /// skill and sub-skill, which is why the impact starts at zero.
    /// </summary>
    private float GetSkillDurationAttrFinalRatio(ActorEntity? entity)
    {
        if (entity == null || m_notAffectByAttr)
            return 1;
        var impact = FP.Zero;
        entity.ImpactSkillAttr(ActorAttrDataType.SkillDuration, ref impact, m_skillID, m_elemData.m_subSkillID);
        return (entity.ActorData.AttrData.SkillDuration + impact).AsFloat + 1;
    }

    private Quaternion GetCasterRotation(GameActor caster) =>
        m_posData.m_dirType switch
        {
            SkillEffectDir.DIR_AS_CASTER => Look(BattleCoreUtil.TsToVec(caster.BindEntity!.Forward)),
            SkillEffectDir.DIR_DEFINE => GetRotate(caster),
            _ => Quaternion.identity,
        };

    /// <summary>
    /// The way from caster to target needs both ends; without a caster it falls through to no
    /// rotation.
    /// </summary>
    private Quaternion GetTargetRotation(GameActor caster, GameActor target) =>
        m_posData.m_dirType switch
        {
            SkillEffectDir.DIR_AS_TARGET => Look(BattleCoreUtil.TsToVec(target.BindEntity!.Forward)),
            SkillEffectDir.DIR_CASTER_TO_TARGET when caster != null => Look(target.Position - caster.Position),
            SkillEffectDir.DIR_DEFINE => GetRotate(caster),
            _ => Quaternion.identity,
        };

    private Quaternion GetRotate(GameActor? caster)
    {
        if (m_posData.m_rotateParam is not { } param)
            return Quaternion.identity;
        // NONE leads to the plain m_rotate below, so the four angles for a facing count only when
        // the param asks for them and there is a caster.
        var forward =
            param.m_openModelForwardRotate && caster != null ? EffectUtil.GetModelForward(caster.BindEntity) : ActorModelForward.NONE;
        return Quaternion.Euler(
            BattleCoreUtil.TsToVec(
                forward switch
                {
                    ActorModelForward.RIGHT_UP => param.m_rotateRightUp,
                    ActorModelForward.RIGHT_DOWN => param.m_rotateRightDown,
                    ActorModelForward.LEFT_UP => param.m_rotateLeftUp,
                    ActorModelForward.LEFT_DOWN => param.m_rotateLeftDown,
                    _ => param.m_rotate,
                }
            )
        );
    }

    /// <summary>
    /// Height is taken out so that effects turn about the upright axis only. What is left may be
    /// almost nothing, as with a normal of (0, 1, 0), and LookRotation cannot work with a zero
    /// vector, so anything shorter than 0.001 gives no rotation.
    /// </summary>
    private static Quaternion Look(Vector3 way) =>
        (way with { y = 0 }).sqrMagnitude < 1e-6f ? Quaternion.identity : Quaternion.LookRotation(way with { y = 0 });
}
