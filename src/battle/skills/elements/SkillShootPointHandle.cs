/*
 * Has the bullet manager create an area at the start and remembers it if its life is bound to the
 * skill. OnStop has a remembered area destroyed; any other is left alone there.
 */
namespace Holm.Battle;

/// <summary>Places an area while its skill plays. One that is bound to the skill goes with the element.</summary>
public sealed class SkillShootPointHandle(SkillElemShootPoint elemData) : SkillShootBaseHandle<SkillElemShootPoint>(elemData)
{
    private ShootPointBullet? m_bindBullet;
    /// <summary>
    /// Read when the area is made and handed back with it, so destruction names the number it had
    /// then.
    /// </summary>
    private uint m_bindBulletSeq;

    protected override void OnStart(SkillPlayData playData, SkillTriggleEvent eventType)
    {
        var bullets = Context.bulletMgr;
        var area = bullets.CreateShootPointBullet(
            bullets.CreateBaseParam(CasterActor, m_skillId, m_damageAttr, m_playData),
            m_elemData,
            null,
            null,
            FP.One,
            FP.One,
            TSVector.forward,
            0,
            0
        );
        if (area == null || m_elemData.m_shootPointLife.m_lifeType != SkillShootPointLifeType.LifeBindWithSkill)
            return;
        (m_bindBullet, m_bindBulletSeq) = (area, area.m_sessSeq);
    }

    protected override void OnStop()
    {
        if (m_bindBullet != null)
            Context.bulletMgr.DestroyBindBullet(m_bindBullet, m_bindBulletSeq);
        // A second stop finds nothing to destroy.
        m_bindBullet = null;
    }
}
