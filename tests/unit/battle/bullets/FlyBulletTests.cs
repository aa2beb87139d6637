/*
 * Pins down how flying bullets move, whom they hit and when they end. Tests build a bullet with
 * Element, fire it through ShootingRange and compare hit counts, a position or the time until the
 * bullet leaves the list. Most expected times follow from the default speed of 10 units a second
 * and 30 steps a second, with a tolerance of 0.1 s, or three steps. Targets are listed in the
 * order they were added, and the expected hits use the same order.
 */
namespace Holm.Battle.Tests;

public sealed class FlyBulletTests
{
    /// <summary>
    /// A through or reflect count is the number of hits survived, so a count of 1 gives two hits, 2
    /// gives three, and -1 sets no limit. The row with 9 adds up to ten hits, which fits the order
    /// 2, 4, 6, 8, 6, 4, 2, 4, 2, 4.
    /// </summary>
    [Theory]
    [InlineData(SkillBulletHitActorType.HitNormal, 0, new[] { 1, 0, 0, 0 })]
    [InlineData(SkillBulletHitActorType.HitThrough, 1, new[] { 1, 1, 0, 0 })] // the one too many is still hurt
    [InlineData(SkillBulletHitActorType.HitThrough, -1, new[] { 1, 1, 1, 1 })]
    [InlineData(SkillBulletHitActorType.HitReflect, 2, new[] { 1, 1, 1, 0 })]
    [InlineData(SkillBulletHitActorType.HitReflect, 9, new[] { 3, 4, 2, 1 })] // to and fro once all are known
    [InlineData(SkillBulletHitActorType.HitRebound, 1, new[] { 1, 0, 0, 0 })]
    public void A_hit_ends_the_bullet_or_not(SkillBulletHitActorType type, int count, int[] hits) =>
        ShootingRange.Run(range =>
        {
            range.AddTargets(2, 4, 6, 8);
            range.Fire(
                Element(data =>
                {
                    data.m_hitActorType = type;
                    data.m_hitThroughCount = count;
                    data.m_reflectEnemyCount = count;
                    data.m_randomReboundCount = count;
                    // Five seconds cover 50 units, so even a bullet that keeps bouncing has used
                    // up its 40 before the hits are read.
                    data.m_shootRange = 40;
                })
            );
            range.RunSeconds(5);
            Assert.Equal(hits, range.Hits);
        });

    /// <summary>
    /// 20 units take 2 s, a flight time of 1 s cuts that short, and a stay of 500 ms is added on
    /// top. Zero switches a limit off, and with both off the bullet still ends after 60 s.
    /// </summary>
    [Theory] // at 10 units a second
    [InlineData(20, 0, 0, 2)]
    [InlineData(20, 1, 0, 1)]
    [InlineData(20, 0, 500, 2.5)]
    [InlineData(0, 0, 0, 60)]
    public void A_bullet_flies_as_far_and_as_long_as_it_may(int range, int seconds, int stayMs, double end) =>
        ShootingRange.Run(field =>
        {
            var bullet = field.Fire(
                Element(data => (data.m_shootRange, data.m_shootFlyTime, data.m_stopDurTime) = (range, seconds, (FP)stayMs / 1000))
            );
            Assert.Equal(end, field.TimeUntilEnd(bullet), 0.1);
        });

    /// <summary>
    /// The bullet starts in the middle and meets the side after 4 units, or 0.4 s. Each throw back
    /// adds a full crossing of 8 units: 0.4 + 0.8 = 1.2, and 1.2 + 0.8 = 2.
    /// </summary>
    [Theory, InlineData(0, 0.4), InlineData(1, 1.2), InlineData(2, 2)]
    public void The_sides_of_the_field_throw_a_bullet_back(int times, double end) =>
        ShootingRange.Run(range =>
        {
            var bullet = range.Fire(Element(data => data.m_sceneReflectCount = times), TSVector.right);
            Assert.Equal(end, range.TimeUntilEnd(bullet), 0.1);
        });

    [Fact]
    public void A_bullet_that_comes_back_hits_all_on_its_way_home() =>
        ShootingRange.Run(range =>
        {
            range.AddTargets(2, 4);
            var bullet = range.Fire(
                Element(data =>
                {
                    data.m_flyBack = true;
                    data.m_hitActorType = SkillBulletHitActorType.HitThrough;
                    data.m_hitThroughCount = -1;
                    data.m_shootRange = 8;
                })
            );
            // 8 units out and 8 back at 10 a second. Both targets are hit again on the way back,
            // although they were already hit on the way out.
            Assert.Equal(1.6, range.TimeUntilEnd(bullet), 0.1);
            Assert.Equal([2, 2], range.Hits);
        });

    /// <summary>
    /// Halfway along the curve, x is 2 * 0.25 * 4 = 2 and z is 0.25 * 8 = 2. A quarter of a circle
    /// of radius 3 is about 4.7 units, far less than a speed of 20 covers in a second, so that path
    /// is not timed by the speed. For the parabola, half of 9 times 0.5 squared is about 1.1, which
    /// leaves 8.9.
    /// </summary>
    [Theory]
    [InlineData(FlyBulletMoveType.MoveBezier, 2, 2)] // half of the curve from 0,0 by 4,0 to 0,8
    [InlineData(FlyBulletMoveType.AroundFly, 3, 0)] // a quarter of the circle from 0,3
    [InlineData(FlyBulletMoveType.Parabola, 0, 9)] // 10 ahead, less half of 9 for the fall, to which the steps add a little
    public void Bullets_follow_their_path(FlyBulletMoveType path, int x, int z) =>
        ShootingRange.Run(range =>
        {
            var seconds = path == FlyBulletMoveType.Parabola ? 0.5 : 1;
            var bullet = range.Fire(
                Element(data =>
                {
                    data.m_initMoveSpeed = 20;
                    data.m_flyBulletMoveMode = new SkillFlyBulletMoveMode
                    {
                        m_flyBulletMoveType = path,
                        m_runTime = 2,
                        m_firstX = 4,
                        m_secondY = 8,
                        m_AroundInitDis = 3,
                        m_fixDir = 90,
                    };
                })
            );
            range.RunSeconds(seconds);
            Assert.Equal(0, (bullet.transform.position - new TSVector(x, 0, z)).magnitude.AsFloat, 0.35);
        });

    [Fact]
    public void A_thrown_bullet_comes_down_where_it_is_aimed_at() =>
        ShootingRange.Run(range =>
        {
            var element = Element(data => (data.m_hasGravity, data.m_gravity, data.m_gravityHitDistance) = (true, 10, 5));
            element.m_layerMask.m_maskActor = false;
            // Built by hand because Fire starts bullets at the origin, and this one has to start 2
            // units up.
            var param = CreatFlyBulletParam.CreateParam(element, null);
            (param.initPos, param.initForward) = (new TSVector(0, 2, 0), TSVector.forward);
            range.Bullets.CreateFlyBullet(range.NewParam(), param, null);
            var bullet = range.Bullets.m_listBullet[0];
            range.RunSeconds(0.5);
            // 5 units ahead take 0.5 s, in which gravity alone gives a fall of 0.5 * 10 * 0.25 =
            // 1.25. From a height of 2 that would leave 0.75, which rounds to 1. So the bullet
            // must also start with a downward speed, about 1.5, to be on the ground in time.
            Assert.Equal((5f, 0f), (bullet.transform.position.z.AsFloat, MathF.Round(bullet.transform.position.y.AsFloat, 0)));
        });

    [Fact]
    public void A_homing_bullet_turns_to_its_target() =>
        ShootingRange.Run(range =>
        {
            range.AddTargets(8);
            var target = range.AddTarget(3, 4);
            // It starts about 82 degrees off its target, a turn of less than a quarter of a second
            // at 360 degrees a second. The target at (0, 8) is there to show that the bullet goes
            // for the one it was given, not for the one straight ahead.
            range.Fire(Element(data => (data.m_lockTarget, data.m_lockTargetDegreeSpeed) = (true, 360)), new TSVector(-1, 0, 1), target);
            range.RunSeconds(2);
            Assert.Equal([0, 1], range.Hits);
        });

    [Fact]
    public void Hits_slow_a_bullet_down_for_a_while_only() =>
        ShootingRange.Run(range =>
        {
            var target = range.AddTarget(0, 2);
            var bullet = range.Fire(
                Element(data =>
                {
                    data.m_hitActorType = SkillBulletHitActorType.HitThrough;
                    data.m_hitThroughCount = -1;
                    data.m_lockTarget = true;
                    data.m_hitSlowSpeed = true;
                    data.m_resistanceBulletFlyResistance = 1;
                    data.m_maxHitSlowSpeedRatio = FP.Half;
                    data.m_perHitSlowSpeedRatioDuration = 1;
                }),
                target: range.AddTarget(0, 100)
            );
            range.RunSeconds(0.5);
            Assert.Equal(1, range.Hits[0]);
            // The hit comes after about 0.2 s and its slowdown lasts 1 s, so it still holds at 0.5
            // s and is over at 1.5 s.
            Assert.Equal(9, Speed(), 0.01);
            range.RunSeconds(1);
            Assert.Equal(10, Speed(), 0.01);

            // Measures by stepping the world once, so each call also moves the bullet on. One step
            // is a thirtieth of a second, hence the factor.
            float Speed()
            {
                var before = bullet.transform.position;
                range.World.Run();
                return (bullet.transform.position - before).magnitude.AsFloat * 30;
            }
        });

    /// <summary>
    /// The edge is reached after 0.8 s. Opposite puts the bullet in at the far side for one more
    /// crossing of 16 units, 0.8 + 1.6 = 2.4. A reflected one crosses the same 16 units at 20 a
    /// second, 0.8 + 0.8 = 1.6.
    /// </summary>
    [Theory] // a view of 8 units around the shooter
    [InlineData(BulletScopeType.TouchNone, 2)]
    [InlineData(BulletScopeType.TouchDestroy, 0.8)]
    [InlineData(BulletScopeType.Opposite, 2.4)]
    [InlineData(BulletScopeType.TouchReflect, 1.6)] // twice as fast after the first time
    public void The_edge_of_the_view_ends_bullets_or_throws_them_back(BulletScopeType type, double end) =>
        ShootingRange.Run(range =>
        {
            range.Context.logic = new BattleSkillEditorLogic(range.Context);
            var bullet = range.Fire(
                Element(data =>
                {
                    data.m_bulletScopeType = type;
                    data.m_reboundCount = 1;
                    data.m_reflectImapctSpeedRatio = 1;
                    // Leaves room for the doubled speed of 20.
                    data.m_maxSpeed = 50;
                    // With TouchNone the edge does not end the bullet, so a flight time has to. In
                    // the other cases 0 leaves the end to the edge.
                    data.m_shootFlyTime = type == 0 ? 2 : 0;
                })
            );
            Assert.Equal(end, range.TimeUntilEnd(bullet), 0.1);
        });

    [Fact]
    public void A_shot_knows_nothing_of_whom_an_earlier_one_has_hit() =>
        ShootingRange.Run(range =>
        {
            range.AddTarget(2, 2);
            range.AddTarget(0, 8);
            // The wide area ends with its first hit, the narrow one goes on to the second target.
            var element = Element(data => data.m_shootFlyTime = 1);
            element.m_needCenterDamage = element.m_bulletTestParam.m_hasShootPoint = true;
            element.m_bulletTestParam.m_hasBulletDamage = false;
            element.m_centerShootTestParam.m_range.m_radiusOut = 1;
            element.m_bulletTestParam.m_shootFireCount.m_fireCount = 0;
            // Far longer than the 2 s between the shots. If the second shot still knew the targets
            // of the first, this pause would keep them from being hit again and the counts would
            // stay at 1.
            element.m_bulletTestParam.m_shootFireCount.m_minTargetImpactDurTime = 60;
            (element.m_impactData.m_hitType, element.m_impactData.m_HitNum) = (HitType.HIT_NUM_KILL, 1);
            range.Fire(element);
            range.RunSeconds(2);
            Assert.Equal([1, 1], range.Hits);

            (element.m_needCenterDamage, element.m_impactData.m_HitNum) = (false, 0);
            range.Fire(element);
            range.RunSeconds(2);
            Assert.Equal([2, 2], range.Hits);
        });

    [Fact]
    public void Who_ignores_the_hit_lets_the_bullet_pass() =>
        ShootingRange.Run(range =>
        {
            range.AddTargets(2, 4);
            // NewParam hands out this same Damage object, so it has to be set before the shot.
            range.Damage.DamageType = (int)SkillDamageType.SKILL_DAMAGE_BULLET;
            range.Targets[0].ActorData.AttrData.IgnoreBulletDamage = 2;
            var missed = 0;
            range
                .Targets[0]
                .Event.AddEventListener(
                    ActorEntityEventType.SkillImpactedMiss,
                    (ActorEntity? _) =>
                    {
                        missed++;
                    },
                    this
                );
            range.Fire(Element());
            range.RunSeconds(1);
            // The bullet was not used up by the first target, or the second would have no hit. The
            // miss is reported once, though the bullet needs several steps to pass.
            Assert.Equal([0, 1], range.Hits);
            Assert.Equal(1, missed);
        });

    /// <summary>
    /// The callback gets the bullet data alone. Tests that need the shoot point, layer or impact
    /// settings change the returned element before firing, which is fine as each call makes a new
    /// one.
    /// </summary>
    internal static SkillElemBullet Element(Action<SkillBulletData>? change = null)
    {
        var element = new SkillElemBullet { m_bulletTestParam = { m_type = SkillBulletTestType.SphereRay } };
        change?.Invoke(element.m_bulletData);
        return element;
    }
}
