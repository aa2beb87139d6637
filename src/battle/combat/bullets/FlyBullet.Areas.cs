/*
 * Runs up to two damage areas that move with the bullet, and collects boxes that alter its speed,
 * damage or size. StartAreas sets the areas up, FireAreas lets them strike, and EndAreas closes
 * them and forgets the boxes before the object is used again. Boxes arrive through
 * SendCheckHiBulletEvent and wait in a list until the bullet's path crosses them. What they change
 * is summed up in m_shot, which the hit and speed calculations read, and is passed on to the areas
 * that still run.
 */
namespace Holm.Battle;

/// <summary>The areas that travel with a flying bullet, and those that change it when it flies through them.</summary>
public sealed partial class FlyBullet
{
    private readonly ShootPointDamageFunc m_shootPointFunc;
    private readonly ShootPointDamageFunc m_centerShootPointFunc;
    /// <summary>
    /// An applied box stays in the list with its flag set. If it were removed, sending the same box
    /// again would apply it twice.
    /// </summary>
    private readonly List<(BulletBeHitParam Box, bool IsApplied)> m_allBulletBeHitParams = [];

    /// <summary>Changes a bullet that flies through the box, once.</summary>
    public override void SendCheckHiBulletEvent(BulletBeHitParam param)
    {
        // The filter looks at the side that fired the bullet, not at the side it is aimed at.
        if (!param.m_sideFilter.IsMatch(m_casterSide))
            return;
        foreach (var (box, _) in m_allBulletBeHitParams)
            if (box == param)
                return;
        m_allBulletBeHitParams.Add((param, false));
    }

    private void StartAreas(in CreatFlyBulletParam param)
    {
        var (element, test) = (m_elemData, m_elemData.m_bulletTestParam);
        // The center area depends on the main one, since it borrows that area's hit limit.
        m_shot.m_hasArea = test.m_hasShootPoint;
        m_shot.m_hasCenterArea = test.m_hasShootPoint && element.m_needCenterDamage;
        if (!m_shot.m_hasArea)
            return;
        StartArea(m_shootPointFunc, element.m_impactData, test.m_shootTestParam, null, param);
        // Called for the record it makes; the result isn't needed. The ignored actor is entered
        // before the area first strikes.
        if (param.firstIgnorActor != null)
            m_shootPointFunc.m_limit.CheckHitRecord(Context.time, param.firstIgnorActor);
        // Both areas share one limit, so a hit by one counts for the other too. The main area
        // therefore has to be started first.
        if (m_shot.m_hasCenterArea)
            StartArea(m_centerShootPointFunc, element.m_centerImpactData, element.m_centerShootTestParam, m_shootPointFunc.m_limit, param);
    }

    private void StartArea(
        ShootPointDamageFunc area,
        SkillImpactData impact,
        SkillShootTestParam shape,
        SkillShootPointNumLimit? limit,
        in CreatFlyBulletParam param
    )
    {
        area.Init(
            impact,
            shape,
            m_elemData.m_bulletTestParam.m_shootFireCount,
            limit,
            param.damageRatio,
            param.fiveEleDamageRatio,
            m_shot.m_buffBonus
        );
        area.m_targetType = m_elemData.m_targetType;
        area.SetPosition(m_shot.m_startPos);
    }

    private void EndAreas()
    {
        EndArea(m_shootPointFunc, ref m_shot.m_hasArea);
        EndArea(m_centerShootPointFunc, ref m_shot.m_hasCenterArea);
        // The object is pooled, so boxes left here would act on its next flight.
        m_allBulletBeHitParams.Clear();
    }

    private static void EndArea(ShootPointDamageFunc area, ref bool isThere)
    {
        // The flag makes a second call harmless: an area that has ended by itself isn't destroyed
        // again by EndAreas.
        if (isThere)
            area.Destroy();
        isThere = false;
    }

    private void FireAreas(FP nowTime)
    {
        // The center strikes first and so has first call on the shared hit limit. It reports its
        // own shot id, while the main area uses the bullet's.
        FireArea(m_centerShootPointFunc, ref m_shot.m_hasCenterArea, m_elemData.m_centerImpactData.m_shootId, nowTime);
        FireArea(m_shootPointFunc, ref m_shot.m_hasArea, m_shootId, nowTime);
    }

    private void FireArea(ShootPointDamageFunc area, ref bool isThere, int shootId, FP nowTime)
    {
        if (!isThere)
            return;
        // Kept to tell how many actors this strike adds. From 3 to 4 the bullet is held up and
        // slowed; from 3 to 3 or from 3 to 6 it isn't.
        var hits = area.m_curHitCount;
        if (!area.TryFire(nowTime, shootId, m_battleSide))
        {
            // A refused strike means that the area is over. The bullet itself flies on.
            EndArea(area, ref isThere);
            return;
        }
        // Only a single victim holds the bullet up.
        if (area.m_curHitCount != hits + 1)
            return;
        TriggleHitDelayFly();
        SetHitActorImpact(area.m_lastHitActor!);
    }

    /// <summary>Takes up what areas do to bullets that fly through them.</summary>
    private void CheckBulletBeHit(TSVector direction)
    {
        for (var i = 0; i < m_allBulletBeHitParams.Count; i++)
        {
            var (box, isApplied) = m_allBulletBeHitParams[i];
            // A box whose area has ended is passed over, but what it has already done to the
            // bullet stays.
            if (isApplied || !box.m_init || !CheckBulletBeHit(box, direction))
                continue;
            // The pair is a value, so it has to be written back for the flag to stick.
            m_allBulletBeHitParams[i] = (box, true);
            var data = box.m_bulletImapctDatasdatas;
            AddBulletImapct(data.m_bulletImapctData1);
            AddBulletImapct(data.m_bulletImapctData2);
            AddBulletImapct(data.m_bulletImapctData3);
        }
    }

    private bool CheckBulletBeHit(BulletBeHitParam box, TSVector direction)
    {
        var position = transform.position;
        var length = (position - m_shot.m_lastCheckPos).magnitude;
        var width = GetWidth(m_elemData.m_bulletTestParam);
        // A bullet that hasn't moved has no path to test, and a negative width marks a shape
        // without one.
        if (length <= FP.Zero || width < FP.Zero)
            return false;
        // Covers the whole path since the last check, centered halfway along it, so that a fast
        // bullet can't jump over the box. The width includes the scale gained so far.
        var swept = new BoxVer((m_shot.m_lastCheckPos + position) * (FP.EN1 * 5), width * GetBulletImpactScale(), length, direction);
        return ActorPhysics.CheckBoxOverlapAABBBox(swept, box.m_center, box.m_size);
    }

    /// <summary>Below 0 for a bullet that has none.</summary>
    private static FP GetWidth(SkillBulletTestParam test)
    {
        if (test.m_hasBulletDamage)
            return test.m_radius;
        return test.m_shootTestParam.m_type switch
        {
            SkillShootTestType.SHOOTTEST_RADIUS => test.m_shootTestParam.m_range.m_radiusOut,
            SkillShootTestType.SHOOTTEST_RECT or SkillShootTestType.SHOOTTEST_DYNAMIC_RAY => test.m_shootTestParam.m_rect.m_length,
            _ => -1,
        };
    }

    private void AddBulletImapct(BulletImapctData data)
    {
        // Ratios add up rather than multiply: boxes of 0.2 and 0.3 for speed make 0.5, and a speed
        // of 10 becomes 15.
        if (data.m_ImpactType == BulletImpactType.ImpactSpeed)
            m_shot.m_areaSpeed += data.m_ratio;
        else if (data.m_ImpactType == BulletImpactType.ImpactDamage)
            m_shot.m_areaDamage += data.m_ratio;
        else if (data.m_ImpactType == BulletImpactType.ImpactDamageScale)
            m_shot.m_areaScale += data.m_ratio;
        // Areas get the data whatever its type, because they strike on their own account. The
        // flags keep it from areas that have ended.
        if (m_shot.m_hasCenterArea)
            m_centerShootPointFunc.SetBulletImapctData(data);
        if (m_shot.m_hasArea)
            m_shootPointFunc.SetBulletImapctData(data);
    }
}
