/*
 * Shows an area skill's picture and, when the bullet asks for it, a second picture with its own
 * delay, life and ending. Before the first is added, OnCreate passes two gates in
 * ShootPointEffectNumCtrl: a count of pictures, in total and on the bound actor, and a short time
 * gap for the same target, skill and handle. Pictures are counted there when added and counted off
 * in OnDestroy. The second one is run by a frame timer that moves m_custate from DelayShow through
 * Show and DelayDestroy to Destroy.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>Keeps areas of skills from covering a monster: so many at once, and the same one on the same target only every now and then.</summary>
public sealed class ShootPointEffectNumCtrl : Singleton<ShootPointEffectNumCtrl>
{
    /// <summary>
    /// Both limits must hold for a monster: one that carries 100 is full even if the total is 120,
    /// and at a total of 1000 a monster that carries none is refused too.
    /// </summary>
    private const int m_maxTotalEffectCnt = 1000,
        m_maxActorEffectCnt = 100;
    private const float m_timeGap = 0.3f;

    /// <summary>
    /// Holds the time of the last showing for each key. Entries leave only in OnEnterBattle, so it
    /// grows through a battle with each new combination.
    /// </summary>
    private readonly Dictionary<(uint actor, uint skill, uint handle), float> m_dicActorId2SkillCDData = new(BattleReserves.Crowd);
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
        // Shown at 10.0, a key is refused at 10.2 and accepted at 10.4. A refusal leaves the
        // stored time alone, so steady requests still get through once the gap has passed.
        if (m_dicActorId2SkillCDData.TryGetValue(key, out var last) && GameTime.time < last + m_timeGap)
            return false;
        m_dicActorId2SkillCDData[key] = GameTime.time;
        return true;
    }

    /// <summary>
    /// Adds and frees must come in pairs with the same actor, since the total and the actor's own
    /// count move together. A null actor changes the total alone.
    /// </summary>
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
        m_onDestroyAnim,
        m_onUpdate;
    private readonly List<Animator> m_animators = [],
        m_extraAnimators = [];
    private GameActor? m_bindActor;
    private ILocalTrailRender? m_trail;
    private SceneObject? m_etraEffectGo;
    private EtraEffectState m_custate;
    private float m_createTime;
    private GameTimer? m_updateEtraEffect;

    public ShootPointBulletVisual()
    {
        m_onExtra = ShowEtraEffect;
        m_onDestroyAnim = ShowDestroyAnim;
        m_onUpdate = UpdateState;
    }

    private enum EtraEffectState
    {
        Create,
        DelayShow,
        Show,
        DelayDestroy,
        Destroy,
    }

    protected override IEntityTransformBinder CreateTransformBinder(IEntityTransformBinder? known) =>
        MakeBinder(known, Entity, Entity.m_elemData.m_effectInfo.m_defineRotate);

    protected override void OnCreate()
    {
        Entity.VisualInter.ShowEtraEffect = m_onExtra;
        Entity.VisualInter.DestroyAnim = m_onDestroyAnim;
        var info = Entity.m_elemData.m_effectInfo;
        SetDelayShowTime(info.m_delayShowTime.AsFloat);
        m_bindActor = ActorManager.Instance.GetActorByEntity(Entity.m_bindActor);
        // A boss's area skips the count check, but it is still counted below and still has to pass
        // the time gap.
        var isForced = Entity.m_caster != null && Entity.m_caster.IsBoss();
        if (!isForced && !ShootPointEffectNumCtrl.Instance.CheckCnt(m_bindActor))
            return;
        // This gate comes after the count check because TryDisplay records the time when it
        // agrees: an area refused for its number must not use up the gap for the next one. A
        // target id of 0 has no gap.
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
        // Reached only when a picture was really added, so the early returns above take nothing
        // from the limits.
        ShootPointEffectNumCtrl.Instance.AddCnt(m_bindActor);
    }

    protected override void OnDestroy()
    {
        // Counts go back before m_bindActor is cleared below, because FreeCnt needs the same actor
        // that AddCnt was given.
        for (var i = 0; i < Objects.Count; i++)
            ShootPointEffectNumCtrl.Instance.FreeCnt(m_bindActor);
        if (m_etraEffectGo != null)
            ShootPointEffectNumCtrl.Instance.FreeCnt(m_bindActor);
        WorldObjects.Free(m_etraEffectGo);
        GameTimerMgr.Instance.DestroyTimer(m_updateEtraEffect);
        m_updateEtraEffect = null;
        // ShowEtraEffect refuses any state but Create, so without this reset a reused object could
        // not show its second picture again.
        m_custate = EtraEffectState.Create;
        m_extraAnimators.Clear();
        m_trail?.SetAnchorTransform(null);
        m_animators.Clear();
        m_etraEffectGo = null;
        m_trail = null;
        m_bindActor = null;
    }

    private void ShowDestroyAnim()
    {
        if (Entity.m_elemData.m_effectInfo.m_destroyAnim)
            PlayEnd(m_animators);
    }

    private static void PlayEnd(List<Animator> animators)
    {
        foreach (var animator in animators)
            animator.SetBool("Destroy", true);
    }

    /// <summary>It stays where it appeared, as large as the area's own picture.</summary>
    private void ShowEtraEffect()
    {
        if (m_custate != EtraEffectState.Create)
            return;
        // Set to the last state before the checks, so that a refusal or a failed allocation is
        // final and a second call does nothing. Only a full success moves it on to DelayShow.
        m_custate = EtraEffectState.Destroy;
        if (!ShootPointEffectNumCtrl.Instance.CheckCnt(m_bindActor))
        {
            DLogger.EditorWarning("ShootPointEffectNum Max!");
            return;
        }
        var info = Entity.m_elemData.m_etraEffectInfo;
        m_etraEffectGo = WorldObjects.Alloc(GetPath(info), BattleSys.Instance.TransBattleRoot);
        if (m_etraEffectGo == null)
            return;

        var (place, picture) = (Entity.transform.position, m_etraEffectGo.transform);
        // Height is drawn as a shift in depth: an area at (2, 1, 5) is placed at (2, 0, 6).
        picture.position = new Vector3(place.x.AsFloat, 0, (place.y + place.z).AsFloat);
        picture.localScale = SkillEffectHandleComm.GetScale(Entity.m_elemData.m_effectInfo);
        picture.localRotation = info.m_defineRotate
            ? Quaternion.Euler(BattleCoreUtil.TsToVec(info.m_rotate))
            : Quaternion.LookRotation(BattleCoreUtil.TsToVec(Entity.transform.forward));
        ActorSortingMgr.RefreshEffectOrder(m_etraEffectGo, EffectUtil.GetEffectSortingLayer(info, Entity.m_caster));
        m_etraEffectGo.GetComponentsInChildren(m_extraAnimators, true);
        // Hidden at once; UpdateState turns it on when the delay is over. The animators were
        // gathered with inactive children included, so that the end animation reaches those too.
        m_etraEffectGo.SetActive(false);

        ShootPointEffectNumCtrl.Instance.AddCnt(m_bindActor);
        m_createTime = GameTime.time;
        m_custate = EtraEffectState.DelayShow;
        GameTimerMgr.Instance.CreateLoopFrameTimer(ref m_updateEtraEffect, "ShootPointBulet updateEtraEffect", m_onUpdate);
    }

    private void UpdateState()
    {
        var info = Entity.m_elemData.m_etraEffectInfo;
        // Negative while the delay runs. With a delay of 0.5, a life of 2 and a destroy delay of
        // 1, the picture appears just after 0.5 seconds, starts its end animation at 2.5 and is
        // hidden at 3.5. Each call takes one step at most, so after a long frame the states catch
        // up over the next calls.
        var shownFor = GameTime.time - m_createTime - info.m_delayShowTime.AsFloat;
        switch (m_custate)
        {
            case EtraEffectState.DelayShow when shownFor > 0:
                m_custate = EtraEffectState.Show;
                ZavUtil.SetGoActive(m_etraEffectGo, true);
                break;
            case EtraEffectState.Show when shownFor >= info.m_lifeTime.AsFloat:
                m_custate = EtraEffectState.DelayDestroy;
                PlayEnd(m_extraAnimators);
                break;
            case EtraEffectState.DelayDestroy when shownFor >= (info.m_lifeTime + info.m_delayDestroyTime).AsFloat:
                // The picture is only hidden here. The object, its place in the count and the
                // timer stay until OnDestroy.
                m_custate = EtraEffectState.Destroy;
                ZavUtil.SetGoActive(m_etraEffectGo, false);
                break;
        }
    }

    private string GetPath(SkillEffectInfo info) => SkillConfigMgr.Instance.FindGroupPath(info, SkillId, Entity.m_caster);
}
