/*
 * Checks what the bullet manager does for its bullets as a group: stepping them, ending them
 * early, building beams and setting off reactions. Each test gets a fresh field from
 * ShootingRange.Run, puts bullets into it, steps the world and then reads m_listBullet or the
 * hits. Where a test asks for bullets to be ended, it steps the world before it reads the list, so
 * it relies on removal within those steps and not at once.
 */
namespace Holm.Battle.Tests;

public sealed class BulletMgrTests
{
    [Fact]
    public void Each_bullet_is_stepped_once_while_others_end() =>
        ShootingRange.Run(range =>
        {
            // The short ones end after about 0.1 s, with a long one before, between and after
            // them. A long one skipped because a neighbour left the list would lag behind 5, and
            // one stepped twice would be beyond it.
            foreach (var length in new[] { 1, 9, 1, 1, 9 })
                range.Fire(FlyBulletTests.Element(data => data.m_shootRange = length));
            range.RunSeconds(0.5);
            Assert.Equal([5f, 5f], range.Bullets.m_listBullet.Select(bullet => MathF.Round(bullet.transform.position.z.AsFloat, 1)));
        });

    [Fact]
    public void A_beam_reaches_from_its_caster_to_where_it_was_made() =>
        ShootingRange.Run(range =>
        {
            // The beam spans z 0 to 6, so it meets the target at 3. The one at 9 lies beyond its
            // end, and the one at (2, 3) stands beside it.
            range.AddTargets(3, 9);
            range.AddTarget(2, 3);
            var element = FlyBulletTests.Element(data =>
                data.m_rayBulletSourcePosMoveType = RayBulletSourcePosMoveType.MoveTypeFollowActor
            );
            element.m_bulletTestParam.m_hasShootPoint = true;
            element.m_bulletTestParam.m_shootTestParam.m_type = SkillShootTestType.SHOOTTEST_DYNAMIC_RAY;
            var param = CreatFlyBulletParam.CreateParam(element, null);
            (param.initPos, param.initForward) = (new TSVector(0, 0, 6), TSVector.forward);
            range.Bullets.CreateRayBullet(range.NewParam(), param, null);
            range.RunSeconds(1);
            Assert.Equal([1, 0, 0], range.Hits);
            range.Bullets.DestroyBindBullet(range.Bullets.m_listBullet[0], range.Bullets.m_listBullet[0].m_sessSeq);
            range.World.Run();
            Assert.Empty(range.Bullets.m_listBullet);
        });

    [Fact]
    public void Bullets_can_be_ended_by_the_side_they_aim_at_and_by_their_skill() =>
        ShootingRange.Run(range =>
        {
            range.Fire(FlyBulletTests.Element());
            // The shooter is on SideAtk and its bullet outlives this call, so the side given is
            // that of the targets, not that of the caster.
            range.Bullets.ClearFlyBulletBySide(ActorEntitySide.SideAtk);
            range.World.Run();
            Assert.Single(range.Bullets.m_listBullet);
            range.Bullets.ClearFlyBulletBySide(ActorEntitySide.SideDef);
            range.World.Run(2);
            Assert.Empty(range.Bullets.m_listBullet);

            range.Fire(FlyBulletTests.Element());
            range.Bullets.m_destroySkillBulletDataMgr.Add(range.Shooter.ActorID, ShootingRange.SkillId);
            range.World.Run();
            Assert.Empty(range.Bullets.m_listBullet);
            // Same shooter and same skill as the bullet just ended. It stays, so an entry in
            // m_destroySkillBulletDataMgr does not go on ending later shots.
            range.Fire(FlyBulletTests.Element());
            range.World.Run();
            Assert.Single(range.Bullets.m_listBullet);
        });

    [Theory]
    [InlineData(true, 0, new[] { 2, 1, 0 })] // where it ends
    [InlineData(false, 2, new[] { 3, 2, 0 })] // and twice on its way, near the first two
    public void Bullets_set_off_explosions(bool atEnd, int onWay, int[] hits) =>
        ShootingRange.Run(range =>
        {
            // With atEnd the target at 5 takes the bullet and one explosion, the one at 6 the
            // explosion alone. With two on the way that makes 1 + 2 and 2. The one at 12 is out of
            // reach in both cases.
            range.AddTargets(5, 6, 12);
            range.React(
                new SkillDispData
                {
                    m_allElemShootPoint =
                    [
                        ShootPointTests
                            .Element(area =>
                            {
                                area.m_position.m_type = SkillElemPositionType.FromHitPoint;
                                // Differs from the 1 that the bullet and its scene event carry and
                                // that the reaction is registered with.
                                area.m_impactData.m_shootId = 2;
                            })
                            .When(SkillRepeatTriggleEvent.HitSceneEvent, 1),
                    ],
                }
            );
            var element = FlyBulletTests.Element(data =>
            {
                (data.m_destroyTriggerHitScenceEvent, data.m_sendHitScenceEvent) = (atEnd, onWay > 0);
                data.m_hitScenceEventParam.m_shootId = 1;
                data.m_hitScenceEventParam.m_count = onWay;
                data.m_hitScenceEventParam.m_delay = 38 * FP.EN2;
            });
            element.m_impactData.m_shootId = 1;
            range.Fire(element);
            range.RunSeconds(1);
            Assert.Equal(hits, range.Hits);
        });

    [Fact]
    public void What_reacts_to_bullets_lives_as_long_as_they_do() =>
        ShootingRange.Run(range =>
        {
            range.AddTargets(8);
            // Fetched before the shooter is destroyed, as the test goes on to watch it without its
            // owner.
            var reactions = range.Shooter.SkillCaster!.RepeatTriggerMgr;
            range.Fire(FlyBulletTests.Element());
            range.World.Actors.DestroyActor(range.Shooter);
            // The bullet has come about 5 of the 8 units here and is still flying. In the next
            // half second it reaches the target and ends, and the reactions go with it.
            range.RunSeconds(0.5);
            Assert.False(reactions.m_destroy);
            range.RunSeconds(0.5);
            Assert.True(reactions.m_destroy);
        });
}
