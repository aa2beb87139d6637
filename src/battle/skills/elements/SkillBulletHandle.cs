/*
 * Works out where and in which direction an element shoots, and fires its volleys through
 * SkillBulletVolley. OnStart fires volley 0 at once; if more are to come, a loop timer calls
 * FireForDirSeq for volleys 1, 2 and so on until the result falls below 1 or the element stops.
 * Position and target are read again for each volley, so a sequence follows a moving caster.
 * OnInit resets the index, the ray list and the distance ratio, which carry over between volleys,
 * for each new run.
 */
namespace Holm.Battle;

/// <summary>Fires an element's bullets while its skill plays: one volley, or several one after another.</summary>
public sealed class SkillBulletHandle : SkillShootBaseHandle<SkillElemBullet>
{
    private readonly List<(Bullet Bullet, uint Seq)> m_listBindBullet = [];
    private readonly Action m_fireForDirSeq;
    private readonly CreateBulletCallBack m_onCreateBullet;
    private FTimer? m_fireSeqTimer;
    private int m_seqFireIndex;
    private FP m_distanceRatio = FP.One;

    /// <summary>Hears of a bullet that has just been made.</summary>
    public delegate void CreateBulletCallBack(SkillBulletType bulletType, Bullet bullet);

    public SkillBulletHandle(SkillElemBullet elemData)
        : base(elemData) => (m_fireForDirSeq, m_onCreateBullet) = (FireForDirSeq, OnCreateBullet);

    protected override void OnInit()
    {
        m_seqFireIndex = 0;
        m_listBindBullet.Clear();
        m_distanceRatio = FP.One;
    }

    protected override void OnStart(SkillPlayData playData, SkillTriggleEvent eventType)
    {
        if (CreateBulletInst(playData, 0) < 1)
            return;
        // Volley 0 has just been fired, so the timer goes on with 1.
        m_seqFireIndex = 1;
        Context.timerMgr.CreateLoopTimer(ref m_fireSeqTimer, "Bullet", m_elemData.m_bulletData.m_seqTimeBulletInterval, m_fireForDirSeq);
    }

    protected override void OnStop()
    {
        // The timer goes first so that no volley follows the stop. Only the rays in the list are
        // destroyed; flying bullets are left to fly on.
        Context.timerMgr.DestroyTimer(ref m_fireSeqTimer);
        foreach (var (bullet, seq) in m_listBindBullet)
            Context.bulletMgr.DestroyBindBullet(bullet, seq);
        m_listBindBullet.Clear();
    }

    private void FireForDirSeq()
    {
        if (CreateBulletInst(m_playData, m_seqFireIndex++) < 1)
            Context.timerMgr.DestroyTimer(ref m_fireSeqTimer);
    }

    /// <summary>Rays last as long as the element.</summary>
    private void OnCreateBullet(SkillBulletType bulletType, Bullet bullet)
    {
        if (bulletType == SkillBulletType.RayBullet)
            m_listBindBullet.Add((bullet, bullet.m_sessSeq));
    }

    /// <summary>Fires one volley and tells how many are still to come.</summary>
    private int CreateBulletInst(SkillPlayData playData, int bulletIndex)
    {
        var bulletData = m_elemData.m_bulletData;
        // Without a position the result is 0, which also ends a running sequence, for example when
        // a FromTarget element has lost its target.
        if (!GetFirePosition(playData, bulletData, out var position, out var forward))
            return 0;
        var param = CreatFlyBulletParam.CreateParam(m_elemData, null);
        param.initPos = position;
        param.initForward = forward;
        switch (bulletData.m_position.m_fireDir)
        {
            // Horizontal and vertical use fixed world directions, whatever way the source faces; a
            // value without a case keeps the direction from GetFirePosition.
            case SkillBulletFireDir.Horizontal:
                param.initForward = TSVector.right;
                if (bulletData.m_position.m_lockX)
                    param.initPos.x = bulletData.m_position.m_posOffset.x;
                break;
            case SkillBulletFireDir.vertical:
                param.initForward = TSVector.forward;
                break;
            case SkillBulletFireDir.ModelForward:
                param.initForward = SkillShootUtil.GetActorModelForward(CasterActor);
                break;
        }
        param.target = ActorEntityHelper.IsDied(playData.m_targetActor) ? null : playData.m_targetActor;
        param.hasDestPos = playData.TryGetDestPosition(out param.destPos);
        param.rangeRatio = m_distanceRatio;
        // Changed after use, so volley 0 has the full range: a factor of 0.5 gives 1, 0.5, 0.25.
        m_distanceRatio *= bulletData.m_seqDistanceRatio;
        return SkillBulletVolley.CreateBullet(
            Context.bulletMgr.CreateBaseParam(CasterActor, m_skillId, m_damageAttr, playData),
            param,
            m_onCreateBullet,
            bulletIndex
        );
    }

    private bool GetFirePosition(SkillPlayData playData, SkillBulletData bulletData, out TSVector firePos, out TSVector fireForward)
    {
        var position = bulletData.m_position;
        (firePos, fireForward) = (position.m_posOffset, TSVector.forward);
        // Here the offset itself is the position and no actor is needed.
        if (position.m_type == SkillElemPositionType.FromScreenCenter)
            return true;
        var source = position.m_type switch
        {
            SkillElemPositionType.FromCaster => CasterActor,
            SkillElemPositionType.FromTarget => playData.m_targetActor,
            _ => null,
        };
        if (source == null)
            return false;
        firePos = source.DmPoint.GetDummyPosition(position, position.m_posOffset);
        fireForward = source.Forward;
        if (!position.m_fixXByEnemyPos)
            return true;

        // The shot starts level with the target in x and flies straight along TSVector.forward.
        // Without a target, x stays at the source's.
        if (playData.m_targetActor != null)
            firePos.x = playData.m_targetActor.Position.x;
        var range = Context.logic.GetRangeConfig();
        var radius = m_elemData.m_bulletTestParam.m_radius;
        if (range != TSVector2.zeroVector)
            firePos.x = TSMath.Clamp(firePos.x, -range.x + radius, range.x + radius);
        fireForward = TSVector.forward;
        return true;
    }
}
