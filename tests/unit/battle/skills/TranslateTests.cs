/*
 * Checks that translate elements move the right actor by the right distance. The dash test casts
 * skill 8 through Run and waits for the effect that answers the end of the move. The push and pull
 * test uses ShootingRange instead and raises a shot by hand, so that the actor hit is moved and
 * not the caster.
 */
namespace Holm.Battle.Tests;

public sealed class TranslateTests
{
    private const uint Skill = 8;

    /// <summary>A wall whose near side is at 0, and a monster that stands before it and looks at it.</summary>
    private static void Run(int z, SkillElemTranslate element, Action<World, MonsterEntity> test, params SkillElemEffect[] effects) =>
        OwnThread.Run(
            new TestDriver()
                .Add(Rows.Model(), Rows.Monster())
                .AddSkill(Skills.Row(Skill), new SkillDispData { m_allElemTranslate = [element], m_allElemEffect = effects }),
            () =>
            {
                var world = new World();
                world.AddWall();
                test(world, world.AddMonster(z: z));
            }
        );

    private static SkillElemTranslate Dash(SkillMoveDestType type, FP speed) =>
        new()
        {
            m_transParam =
            {
                m_destType = type,
                m_initSpeed = speed,
                m_translateId = 5,
            },
        };

    /// <summary>
    /// Speed 4 for half a second covers 2, so 9 becomes 7 or 11. From 1 the wall is reached after a
    /// quarter of a second, so the move ends early and is noted at 0.3 instead of 0.5.
    /// </summary>
    [Theory]
    [InlineData(SkillMoveDestType.SKILL_MOVE_DEST_BACKWARD, 9, 7)] // backward is where it looks
    [InlineData(SkillMoveDestType.SKILL_MOVE_DEST_FORWARD, 9, 11)]
    [InlineData(SkillMoveDestType.SKILL_MOVE_DEST_BACKWARD, 1, 0)] // the wall stops it
    public void A_dash_takes_its_caster_along(SkillMoveDestType type, int from, int to) =>
        Run(
            from,
            Dash(type, 4).At(0, FP.Half),
            (world, monster) =>
            {
                var watcher = new ReactionWatcher(monster);
                monster.Play(Skill);
                world.Run(30);
                // One step at speed 4 covers about 0.13, so the margin allows for roughly one
                // step.
                Assert.InRange(monster.Position.z.AsFloat, to - 0.15f, to + 0.15f);
                Assert.Equal(to == 0 ? "1 0.3" : "1 0.5", Assert.Single(watcher.Notes));
            },
            new SkillElemEffect { m_effectInfo = { m_effectGroupID = 1 } }.When(
                SkillRepeatTriggleEvent.TranslateFinishEvent,
                0,
                filter => filter.m_translateId = 5
            )
        );

    [Theory]
    [InlineData(SkillMoveDestType.SKILL_MOVE_AWAY, 7)]
    [InlineData(SkillMoveDestType.SKILL_MOVE_TO_CASTER, 3)]
    public void Whom_a_shot_hits_is_pushed_or_pulled(SkillMoveDestType type, int to) =>
        ShootingRange.Run(range =>
        {
            range.AddTargets(5);
            var element = Dash(type, 10);
            (element.m_transParam.m_actorType, element.m_transParam.m_maxDis) = (SkillMoveActorType.SKILL_MOVE_TARGET, 2);
            var skills = range.Shooter.SkillCaster!.RepeatTriggerMgr;
            var timeline = new SkillDispData { m_allElemTranslate = [element.When(SkillRepeatTriggleEvent.ShootEvent, 2)] };
            // Puts the reactions in place without a cast, which has to happen before the shot is
            // raised. The target at 5 then moves by m_maxDis, 2, to 7 or 3.
            skills.CreateRepeatSkill(ShootingRange.SkillId, timeline, Skills.Row(ShootingRange.SkillId));
            skills.TriggerShootEvent(ShootingRange.SkillId, new SkillTriggleShootData(range.Targets[0], 2, TSVector.forward, null), true);
            range.RunSeconds(1);
            Assert.InRange(range.Targets[0].Position.z.AsFloat, to - 0.05f, to + 0.05f);
        });
}
