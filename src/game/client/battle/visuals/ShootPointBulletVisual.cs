namespace Holm.Game;

using Holm.Battle;

/// <summary>Keeps areas of skills from covering a monster: so many at once, and the same one on the same target only every now and then.</summary>
public sealed class ShootPointEffectNumCtrl : Singleton<ShootPointEffectNumCtrl>
{
    private const int m_maxTotalEffectCnt = 1000,
        m_maxActorEffectCnt = 100;
    private const float m_timeGap = 0.3f;

    private readonly Dictionary<(uint actor, uint skill, uint handle), float> m_dicActorId2SkillCDData = [];
    private int m_curEffectCnt;

    public void OnEnterBattle() => m_dicActorId2SkillCDData.Clear();

    public void OnLeaveBattle() => m_curEffectCnt = 0;

    public void AddCnt(GameActor? bindActor) => Count(bindActor, 1);

    public void FreeCnt(GameActor? bindActor) => Count(bindActor, -1);

    /// <summary>Only areas on monsters are limited.</summary>
    public bool CheckCnt(GameActor? bindActor) =>
        bindActor == null
        || bindActor.ActorType != ActorEntityType.eMonster
        || m_curEffectCnt < m_maxTotalEffectCnt && bindActor.ShootPointEffectNum < m_maxActorEffectCnt;

    /// <summary>True when it may be shown, which counts as shown.</summary>
    public bool TryDisplay(uint targetActorId, uint skillId, uint handleGid)
    {
        var key = (targetActorId, skillId, handleGid);
        if (m_dicActorId2SkillCDData.TryGetValue(key, out var last) && GameTime.time < last + m_timeGap)
            return false;
        m_dicActorId2SkillCDData[key] = GameTime.time;
        return true;
    }

    private void Count(GameActor? bindActor, int change)
    {
        m_curEffectCnt += change;
        if (bindActor != null)
            bindActor.ShootPointEffectNum += change;
    }
}

/// <summary>An area that strikes: its picture follows it, and a second one may come later with a life of its own.</summary>
public sealed class ShootPointBulletVisual : BulletVisual<ShootPointBullet>
{
    private readonly Action m_onExtra,
        m_onDestroyAnim;
    private readonly List<Animator> m_animators = [];
    private GameActor? m_bindActor;
    private ILocalTrailRender? m_trail;
    private ulong m_etraEffect;

    public ShootPointBulletVisual() => (m_onExtra, m_onDestroyAnim) = (ShowEtraEffect, ShowDestroyAnim);

    protected override IEntityTransformBinder CreateTransformBinder(IEntityTransformBinder? known) =>
        MakeBinder(known, Entity, Entity.m_elemData.m_effectInfo.m_defineRotate);

    protected override void OnCreate()
    {
        Entity.VisualInter.ShowEtraEffect = m_onExtra;
        Entity.VisualInter.DestroyAnim = m_onDestroyAnim;
        var info = Entity.m_elemData.m_effectInfo;
        SetDelayShowTime(info.m_delayShowTime.AsFloat);
        m_bindActor = ActorManager.Instance.GetActorByEntity(Entity.m_bindActor);
        var isForced = Entity.m_caster != null && Entity.m_caster.IsBoss();
        if (!isForced && !ShootPointEffectNumCtrl.Instance.CheckCnt(m_bindActor))
            return;
        if (
            Entity.SourceTargetActorId != 0
            && !ShootPointEffectNumCtrl.Instance.TryDisplay(Entity.SourceTargetActorId, SkillId, Entity.SourceHandleGid)
        )
            return;
        if (AddBulletGo(GetPath(info), EffectUtil.GetEffectSortingLayer(info, Entity.m_caster)) is not { } go)
            return;

        if (info.m_defineRotate)
            go.transform.localRotation = Quaternion.Euler(BattleCoreUtil.TsToVec(info.m_rotate));
        go.GetComponentsInChildren(m_animators, true);
        if (info.m_isLocalTrailEffect && DScriptBehaviour.GetLocalTrailRender(go, true) is { } trail)
        {
            m_trail = trail;
            if (m_bindActor != null)
                trail.SetAnchorTransform(m_bindActor.ActorRootTrans);
        }
        ShootPointEffectNumCtrl.Instance.AddCnt(m_bindActor);
    }

    protected override void OnDestroy()
    {
        for (var i = 0; i < Objects.Count; i++)
            ShootPointEffectNumCtrl.Instance.FreeCnt(m_bindActor);
        EffectSys.Instance.DestroyEffect(m_etraEffect, false);
        m_trail?.SetAnchorTransform(null);
        m_animators.Clear();
        (m_etraEffect, m_trail, m_bindActor) = (0, null, null);
    }

    private void ShowDestroyAnim()
    {
        if (!Entity.m_elemData.m_effectInfo.m_destroyAnim)
            return;
        foreach (var animator in m_animators)
            animator.SetBool("Destroy", true);
    }

    private void ShowEtraEffect()
    {
        var info = Entity.m_elemData.m_etraEffectInfo;
        if (m_etraEffect != 0 || !ShootPointEffectNumCtrl.Instance.CheckCnt(m_bindActor))
            return;
        var place = Entity.transform.position;
        var rotation = info.m_defineRotate
            ? Quaternion.Euler(BattleCoreUtil.TsToVec(info.m_rotate))
            : Quaternion.LookRotation(BattleCoreUtil.TsToVec(Entity.transform.forward));
        m_etraEffect = EffectSys.Instance.CreateWorldPosEffect(
            GetPath(info),
            new Vector3(place.x.AsFloat, 0, (place.y + place.z).AsFloat),
            rotation,
            SkillEffectHandleComm.GetScale(info),
            (info.m_delayShowTime + info.m_lifeTime).AsFloat,
            EffectUtil.GetEffectSortingLayer(info, Entity.m_caster),
            info.m_delayDestroyTime.AsFloat,
            default,
            info.m_delayShowTime.AsFloat
        );
    }

    private string GetPath(SkillEffectInfo info) => SkillConfigMgr.Instance.FindGroupPath(info, SkillId, Entity.m_caster);
}
