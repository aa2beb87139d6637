/*
 * Covers chain lightning, which goes from target to target and may also strike along its jumps.
 * Tests create the chain through Fire or, for the spread damage, by hand, then step the world and
 * compare the hits in the order the targets were added. The chain is created before the first
 * step, so a test can still attach a visual or kill a target before anything is struck.
 */
namespace Holm.Battle.Tests;

public sealed class LightChainTests
{
    /// <summary>
    /// The count is that of the targets struck, so 3 stops after the third, but 0 still strikes the
    /// first. With 9 the chain ends when no target is left that it has not met.
    /// </summary>
    [Theory]
    [InlineData(3, new[] { 1, 1, 1, 0 })]
    [InlineData(9, new[] { 1, 1, 1, 1 })]
    [InlineData(0, new[] { 1, 0, 0, 0 })]
    public void Lightning_jumps_to_the_next_one_it_has_not_met(int jumps, int[] hits) =>
        ShootingRange.Run(range =>
        {
            range.AddTargets(2, 4, 6, 8);
            Fire(range, jumps);
            range.RunSeconds(2);
            Assert.Equal(hits, range.Hits);
            Assert.Empty(range.Bullets.m_listBullet);
        });

    [Fact]
    public void A_target_that_goes_ends_the_chain_and_a_dead_one_leads_on() =>
        ShootingRange.Run(range =>
        {
            range.AddTargets(2, 4, 6);
            Fire(range, 3);
            range.World.Run();
            ActorEntityEventHelper.SendStateEvent(range.Targets[0], ActorStateEvent.Actor_Die);
            // Keeps the dead target on the field, as one that has been removed would end the
            // chain.
            range.Targets[0].m_waitDestroyTime = 100;
            // Ten steps after the start the chain is to be on its way to the second target. Taking
            // that one away ends the chain, which does not turn to the third.
            range.RunSeconds(0.3);
            range.World.Actors.DestroyActor(range.Targets[1]);
            range.RunSeconds(1);
            Assert.Equal([0, 0, 0], range.Hits);
            Assert.Empty(range.Bullets.m_listBullet);
        });

    [Fact]
    public void The_visual_sees_each_jump_grow_and_may_fail() =>
        ShootingRange.Run(range =>
        {
            range.AddTargets(2, 4);
            Fire(range, 2);
            var notes = new List<string>();
            var visual = ((LightChainBullet)range.Bullets.m_listBullet[0]).VisualInter;
            visual.CreateLightNode = (node, start) => notes.Add($"{node} from {start.z.AsFloat:0}");
            // Throws whenever the chain updates its visual. The hits below still come, so a
            // failing visual must not stop the damage.
            visual.UpdateNodePos = (_, _) => throw new InvalidOperationException();
            range.RunSeconds(1);
            // The first jump starts at the shooter and the second at the first target, which
            // stands at 2.
            Assert.Equal(["1 from 0", "2 from 2"], notes);
            Assert.Equal([1, 1], range.Hits);
        });

    /// <summary>The chain jumps once, to the far one. The area along the jump strikes twice, but not whom the chain has just hit.</summary>
    [Fact]
    public void Lightning_may_hurt_whoever_stands_along_its_jumps() =>
        ShootingRange.Run(range =>
        {
            range.AddTargets(6, 3, 9);
            range.AddTarget(3, 3);
            var element = new SkillElemLightChain
            {
                m_spreadDamage = true,
                m_spreadImpactData = { m_shareFireInterval = FP.EN1 },
                m_spreadShootTestParam = { m_type = SkillShootTestType.SHOOTTEST_RECT },
                m_spreadShootFireCount =
                {
                    m_fireCount = 2,
                    m_fireInterval = 2 * FP.EN1,
                    m_minTargetImpactDurTime = 0,
                },
            };
            var param = CreatLightChainBulletParam.CreateParam(element);
            param.firstSelectActor = range.Targets[0];
            range.Bullets.CreateLightChainBullet(range.NewParam(), param);
            range.RunSeconds(2);
            // The target at 6 takes the chain and one strike, the one at 3 both strikes. The one
            // at 9 stands behind the end of the jump and the last one beside it.
            Assert.Equal([2, 2, 0, 0], range.Hits);
            Assert.Empty(range.Bullets.m_listBullet);
        });

    private static void Fire(ShootingRange range, int jumps)
    {
        var element = new SkillElemLightChain { m_chainData = { m_reflectCount = jumps, m_lifeTime = FP.Half } };
        range.Bullets.CreateLightChainBullet(range.NewParam(), CreatLightChainBulletParam.CreateParam(element));
    }
}
