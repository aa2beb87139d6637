/*
 * Sends out one chain when the element starts and, if m_seqTimeBulletNum is above 0, further ones
 * from a loop timer until that many have followed or the element stops. The static CreateBullet
 * does the creating and uses no handle state, so it also serves callers without play data.
 */
namespace Holm.Battle;

/// <summary>Fires light chains from the caster.</summary>
public sealed class SkillLightChainHandle : SkillShootBaseHandle<SkillElemLightChain>
{
    private readonly Action m_fireForFullSeq;
    private FTimer? m_fireSeqTimer;
    private int m_seqFireIndex;

    public SkillLightChainHandle(SkillElemLightChain elemData)
        : base(elemData) => m_fireForFullSeq = FireForFullSeq;

    /// <summary>
    /// Chains may start only from the caster; the message says the same.
    /// </summary>
    public override string? CheckElementConfig() =>
        m_elemData.m_chainData.m_position.m_type == SkillElemPositionType.FromCaster ? null : "只能caster类型的发射";

    protected override void OnInit() => m_seqFireIndex = 0;

    protected override void OnStart(SkillPlayData playData, SkillTriggleEvent eventType)
    {
        CreateBulletInst();
        var chain = m_elemData.m_chainData;
        if (chain.m_seqTimeBulletNum > 0)
            Context.timerMgr.CreateLoopTimer(ref m_fireSeqTimer, "LightChainHandle", chain.m_seqTimeBulletInterval, m_fireForFullSeq);
    }

    protected override void OnStop() => Context.timerMgr.DestroyTimer(ref m_fireSeqTimer);

    private void FireForFullSeq()
    {
        CreateBulletInst();
        // Counts only the timer's chains, not the one from OnStart: a number of 3 makes 4 chains
        // in all.
        if (++m_seqFireIndex >= m_elemData.m_chainData.m_seqTimeBulletNum)
            Context.timerMgr.DestroyTimer(ref m_fireSeqTimer);
    }

    /// <summary>
    /// The target is read from the play data for each chain, so later chains go to whatever target
    /// is set by then.
    /// </summary>
    private void CreateBulletInst() =>
        CreateBullet(m_skillId, m_elemData, m_damageAttr, CasterActor, m_playData.m_targetActor, TSVector.zero, m_playData);

    /// <summary>Without a target the chain looks for its first one itself.</summary>
    public static void CreateBullet(
        uint skillId,
        SkillElemLightChain elemData,
        SkillAttrDamageData[] damageAttr,
        ActorEntity caster,
        ActorEntity? target,
        TSVector position,
        SkillPlayData? playData
    )
    {
        var bullets = caster.m_context.bulletMgr;
        var param = CreatLightChainBulletParam.CreateParam(elemData);
        param.initPos = position;
        param.target = param.firstSelectActor = target;
        bullets.CreateLightChainBullet(bullets.CreateBaseParam(caster, skillId, damageAttr, playData), param);
    }
}
