/*
 * Casts one skill on entering, provided the target is within reach, and ends when the actor leaves
 * the skill state or the target gets too far away. A refused cast still counts as entered; the
 * next update ends it.
 */
namespace Holm.Battle;

/// <summary>Casts a skill, and at every so many casts a special one.</summary>
public sealed class AIAttackTask : AIBaseTask
{
    // Skills count from 1; 0 is none.
    private int m_skillIdx;
    private FP m_distance;
    private int m_specialCnt;
    private int m_specialIdx;
    private int m_recordCnt = 1;

    protected override void OnInit()
    {
        m_skillIdx = m_cfg.Param[0].AsInt;
        m_distance = m_cfg.Param[1];
        m_specialCnt = m_cfg.Param[2].AsInt;
        m_specialIdx = m_cfg.Param[3].AsInt;
    }

    protected override bool OnEnter()
    {
        if (m_skillIdx == 0 || IsTooFar(m_distance))
            return false;
        if (m_owner.SkillCaster == null)
            return true;
        var index = m_skillIdx;
        // The count includes the coming cast: with m_specialCnt at 3 it runs 1, 2, 3, so two
        // normal casts are followed by a special one. Refused normal casts don't count.
        if (m_specialCnt != 0 && m_recordCnt >= m_specialCnt)
        {
            index = m_specialIdx;
            m_recordCnt = 1;
        }
        var hasCast = m_owner.SkillCaster.PlaySkill(
            m_owner.GetSkillByIdx(index - 1),
            forceCaster: false,
            checkCd: true,
            isZhaoShi: false,
            buildSkill: false
        );
        if (hasCast && index == m_skillIdx)
            m_recordCnt++;
        return true;
    }

    protected override void OnUpdate()
    {
        if (m_owner.CurrState != ActorStateID.Skill || IsTooFar(m_distance))
            Exit();
    }
}
