/*
 * Covers areas that strike by a schedule: how often and whom they hit, how they move with their
 * caster, how they change bullets and how they end. Element gives an area that lives 2.2 s, and
 * Place puts it at a fixed point on the field. Tests of areas that follow the caster call
 * CreateShootPointBullet themselves, because Place overrides the position type. Areas that must
 * last through a test get a fire count of 0, which lets them strike until their life is over.
 */
namespace Holm.Battle.Tests;

public sealed class ShootPointTests
{
    /// <summary>
    /// Strikes are half a second apart. In 2.2 s they fall at 0, 0.5, 1, 1.5 and 2, which makes
    /// five, and a pause of one second per target leaves those at 0, 1 and 2. In the last row the
    /// delay of 9 s is longer than the life, and the one strike still comes. A limit of -1 per
    /// target means none.
    /// </summary>
    [Theory]
    [InlineData(3, 0.5, 0, -1, 3)] // the third strike is the last one
    [InlineData(0, 0, 0, -1, 5)] // as long as the area lives, which is 2.2 s
    [InlineData(0, 0, 1, -1, 3)] // one target not more than once a second
    [InlineData(0, 0, 0, 2, 2)]
    [InlineData(1, 9, 0, -1, 1)] // one that ends too early strikes all the same
    public void An_area_strikes_by_its_schedule(int count, double delay, double targetPause, int perTarget, int hits) =>
        ShootingRange.Run(range =>
        {
            range.AddTargets(2);
            Place(
                range,
                Element(area =>
                {
                    area.m_shootFireCount.m_fireCount = count;
                    // The test takes doubles because attributes cannot hold decimals. They are
                    // turned into FP by way of decimal.
                    area.m_shootFireCount.m_delayStart = (FP)(decimal)delay;
                    area.m_shootFireCount.m_fireInterval = FP.Half;
                    area.m_shootFireCount.m_minTargetImpactDurTime = (FP)(decimal)targetPause;
                    area.m_shootFireCount.m_maxTargetImpactCnt = perTarget;
                })
            );
            range.RunSeconds(4);
            Assert.Equal([hits], range.Hits);
            Assert.Empty(range.Bullets.m_listBullet);
        });

    [Fact]
    public void Areas_that_share_a_limit_hit_a_target_once_between_them() =>
        ShootingRange.Run(range =>
        {
            range.AddTargets(2);
            // One object for the three areas, which is what makes them count together. With a
            // limit each, the target would be hit three times.
            var limit = new SkillShootPointNumLimit { m_hitDurTime = 1 };
            for (var i = 0; i < 3; i++)
                Place(range, Element(), limit);
            // Shorter than the 1 s of the limit, after which the target might be hit again.
            range.RunSeconds(0.5);
            Assert.Equal([1], range.Hits);
        });

    [Fact]
    public void Only_the_first_ones_in_the_shape_are_meant() =>
        ShootingRange.Run(range =>
        {
            // Out of the shape and first in the list, so it shows that such a target does not use
            // up one of the two places.
            range.AddTarget(0, 9);
            range.AddTargets(3, 1, 2);
            Place(range, Element(area => area.m_shootFireCount.m_maxShootTargetNum = 2));
            range.RunSeconds(0.5);
            // The targets at 3 and 1 were added before the one at 2, so the order of adding
            // decides and not the distance.
            Assert.Equal([0, 1, 1, 0], range.Hits);
        });

    [Theory, InlineData(false, 0), InlineData(true, 1)]
    public void A_dead_casters_area_hurts_if_it_is_to(bool goesOn, int hits) =>
        ShootingRange.Run(range =>
        {
            range.AddTargets(2);
            Place(
                range,
                Element(area => (area.m_shootFireCount.m_delayStart, area.m_impactData.m_damageWhenCasterDeath) = (FP.Half, goesOn))
            );
            ActorEntityEventHelper.SendStateEvent(range.Shooter, ActorStateEvent.Actor_Die);
            range.RunSeconds(1);
            Assert.True(range.Shooter.IsDestroyed);
            Assert.Equal([hits], range.Hits);
        });

    [Theory]
    [InlineData(SkillShootPointPosMoveType.FollowActor, 0, 0)]
    [InlineData(SkillShootPointPosMoveType.FollowActorRotate, 2, 0)] // a quarter turn a second, 2 away
    public void An_area_goes_with_its_caster(SkillShootPointPosMoveType move, int x, int z) =>
        ShootingRange.Run(range =>
        {
            var area = range.Bullets.CreateShootPointBullet(
                range.NewParam(),
                Element(element =>
                {
                    // A default area is gone soon after its strike. This one has to be there after
                    // a second to be measured.
                    element.m_shootFireCount.m_fireCount = 0;
                    element.m_position = new SkillShootPointPosition
                    {
                        m_moveType = move,
                        m_rotateParma = { m_distance = 2, m_moveRotateSpeed = -90 },
                    };
                }),
                null,
                null,
                FP.One,
                FP.One,
                TSVector.forward,
                0,
                0
            )!;
            // Moved after the area was made, so a position taken just once at the start would fail
            // the test.
            range.Shooter.Position = new TSVector(1, 0, 1);
            range.RunSeconds(1);
            Assert.Equal(0, (area.transform.position - new TSVector(1 + x, 0, 1 + z)).magnitude.AsFloat, 0.01);
            range.World.Actors.DestroyActor(range.Shooter);
            // The area still had over a second to live, so it is the loss of its caster that ends
            // it.
            range.World.Run();
            Assert.Empty(range.Bullets.m_listBullet);
        });

    [Fact]
    public void An_orbit_breathes_between_two_distances() =>
        ShootingRange.Run(range =>
        {
            var area = range.Bullets.CreateShootPointBullet(
                range.NewParam(),
                Element(element =>
                {
                    (element.m_shootFireCount.m_fireCount, element.m_shootPointLife.m_lifeTime) = (0, 20);
                    var orbit = element.m_position.m_rotateParma;
                    element.m_position.m_moveType = SkillShootPointPosMoveType.FollowActorRotate;
                    orbit.m_exParam = new SkillShootPointRotateExParam
                    {
                        m_distType = SkillShootPointDistType.MoveOnce,
                        m_targetDis = 3,
                        m_initSpeed = 2,
                        m_isBacktrackLoop = true,
                        m_backtrackParam =
                        {
                            m_backtrackCnt = 1,
                            m_isFirstScaleNoKeep = true,
                            m_maxValKeepTime = 1,
                        },
                    };
                }),
                null,
                null,
                FP.One,
                FP.One,
                TSVector.forward,
                0,
                0
            )!;
            // Out in one second, a rest of one, back in one, and out again for good.
            Assert.Equal(
                [2f, 3f, 2f, 2f, 3f, 3f],
                new[] { 0.5, 1, 1, 1, 1, 2 }.Select(seconds =>
                {
                    // Steps the world while the sequence is read, so each value builds on the one
                    // before. Reading the sequence twice would run the field on.
                    range.RunSeconds(seconds);
                    return MathF.Round(area.transform.position.magnitude.AsFloat, 1);
                })
            );
        });

    [Fact]
    public void A_gate_changes_the_bullets_of_its_own_side_once() =>
        ShootingRange.Run(range =>
        {
            range.AddTargets(9);
            Place(
                range,
                Element(area =>
                {
                    // Makes the area act on bullets of the caster's side, here the shooter's own.
                    area.m_targetType = SkillDispTargetType.SkillTargeMateBullet;
                    area.m_shootFireCount.m_fireCount = 0;
                    area.m_shootTestParam.m_type = SkillShootTestType.SHOOTTEST_RECT;
                    area.m_bulletImapctData = new BulletImapctDatas
                    {
                        m_bulletImapctData1 = { m_ImpactType = BulletImpactType.ImpactSpeed, m_ratio = 1 },
                        m_bulletImapctData2 = { m_ImpactType = BulletImpactType.ImpactDamage, m_ratio = 2 },
                    };
                }),
                z: 4
            );
            var bullet = range.Fire(
                FlyBulletTests.Element(data => (data.m_lockTarget, data.m_initMoveSpeed) = (true, 5)),
                target: range.Targets[0]
            );
            range.RunSeconds(1);
            var before = bullet.transform.position;
            range.World.Run();
            // Still 10 and not 20 or more, though the bullet was in the gate for several steps.
            Assert.Equal(10, (bullet.transform.position - before).magnitude.AsFloat * 30, 0.01);
            range.RunSeconds(0.5);
            Assert.Equal([3], range.Hits); // one hit of 30
        });

    [Fact]
    public void A_freed_area_ends_but_not_the_next_one_in_the_same_object() =>
        ShootingRange.Run(range =>
        {
            var first = Place(range, Element())!;
            // Has to be read now. The object is used again below, and the old number is what tells
            // its former use from the new one.
            var seq = first.m_sessSeq;
            range.Bullets.DestroyBindBullet(first, seq);
            range.World.Run();
            var second = Place(range, Element(area => area.m_shootFireCount.m_fireCount = 0));
            Assert.Same(first, second);
            // The object is the right one but the number is out of date, so the call must leave
            // the second area alone.
            range.Bullets.DestroyBindBullet(first, seq);
            range.World.Run();
            Assert.Single(range.Bullets.m_listBullet);
        });

    [Fact]
    public void An_ended_area_is_still_seen_for_a_while() =>
        ShootingRange.Run(range =>
        {
            var seen = 0;
            // Counts the visuals in being: one up when the factory makes one, one down when it is
            // given back.
            range.Context.visualFactory.RegVisualFactory(
                EntityTypeDefine.EntityShootPointBullet,
                (_, _) =>
                {
                    seen++;
                    return new Visual();
                },
                (_, _) => seen--
            );
            for (var i = 0; i < 2; i++)
                Place(range, Element(area => area.m_effectInfo.m_delayDestroyTime = 1));
            range.RunSeconds(0.5);
            // The areas have struck and left the list, but their visuals stay for one more second.
            // After 1.1 s in total they are gone too.
            Assert.Equal((0, 2), (range.Bullets.m_listBullet.Count, seen));
            range.RunSeconds(0.6);
            Assert.Equal(0, seen);
            Place(range, Element(area => area.m_effectInfo.m_delayDestroyTime = 1));
            range.World.Run();
            // Comes while the third area's visual would still have time left. Clearing must not
            // wait for that delay.
            range.Bullets.ClearBullet();
            Assert.Equal(0, seen);
        });

    internal static SkillElemShootPoint Element(Action<SkillElemShootPoint>? change = null)
    {
        var element = new SkillElemShootPoint
        {
            m_shootPointLife = { m_lifeType = SkillShootPointLifeType.LifeSepearte, m_lifeTime = 22 * FP.EN1 },
        };
        // Runs last, so a test can also replace the life set above.
        change?.Invoke(element);
        return element;
    }

    private static ShootPointBullet? Place(
        ShootingRange range,
        SkillElemShootPoint element,
        SkillShootPointNumLimit? limit = null,
        int z = 0
    )
    {
        // Set after the caller has filled the element, so a type chosen there is lost. It makes
        // the area use the point passed below instead of the caster's place.
        element.m_position.m_type = SkillElemPositionType.FromHitPoint;
        return range.Bullets.CreateShootPointBullet(
            range.NewParam(),
            element,
            new TSVector(0, 0, z),
            TSVector.forward,
            limit,
            null,
            null,
            0,
            0
        );
    }

    /// <summary>
    /// Does nothing, as the test needs no more than an object whose making and return can be
    /// counted.
    /// </summary>
    private sealed class Visual : IEntityVisual
    {
        public void OnEntityEvent(EntityVisualEvent eventId) { }
    }
}
