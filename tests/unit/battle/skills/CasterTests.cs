/*
 * Checks when a skill may be cast, how long it holds its caster, when its effects begin and end,
 * and when it is ready again. Run registers an active, an automatic and an attached skill with
 * their timelines, applies the test's change to all three rows, and hands over a world with one
 * monster as the caster. The tests cast, let frames pass and look at the caster's state or at the
 * notes of a SkillWatcher. Thirty frames make one second, so times in the rows turn into frame
 * counts here.
 */
using Holm.Battle.Tables;

namespace Holm.Battle.Tests;

public sealed class CasterTests
{
    private const uint Active = 7,
        Auto = 8,
        Attached = 9;

    /// <summary>
    /// The change is applied to all three skill rows, so a cost or cooldown set by a test holds for
    /// whichever skill it casts.
    /// </summary>
    private static void Run(Action<World, ActorEntity> test, Action<SkillBaseConfg>? change = null)
    {
        var driver = new TestDriver()
            .Add(Rows.Model(), Rows.Monster(change: monster => monster.DiedDestroyTime = 9))
            .AddSkill(
                Skills.Row(Active, SkillType.ACTIVE_SKILL, change),
                new SkillDispData
                {
                    m_allElemAnimation =
                    [
                        new SkillElemAnimation
                        {
                            // The animation lasts half a second, or 15 frames. Its end frees the
                            // caster and sets off effect 2, while effect 3 waits for the end of
                            // the skill's duration.
                            m_animatorId = 4,
                            m_animatorTime = new SkillAnimationTime { m_durTime = FP.Half },
                        },
                    ],
                    m_allElemEffect =
                    [
                        Effect(1).At(2 * FP.EN1, 4 * FP.EN1),
                        Effect(2).On(SkillTriggleEvent.AnimStopEvent),
                        Effect(3).On(SkillTriggleEvent.DurationStopEvent),
                    ],
                }
            )
            .AddSkill(
                Skills.Row(Auto, SkillType.AUTO_ACTIVE_SKILL, change),
                new SkillDispData { m_allElemEffect = [Effect(1).At(0, FP.Half)] }
            )
            .AddSkill(Skills.Row(Attached, SkillType.ATTACH_SKILL, change), new SkillDispData { m_allElemEffect = [Effect(1).At(5)] });
        OwnThread.Run(
            driver,
            () =>
            {
                var world = new World();
                test(world, world.AddMonster());
            }
        );
    }

    /// <summary>
    /// The inner braces set the ID on the m_effectInfo that a new effect already has; they do not
    /// create another one.
    /// </summary>
    private static SkillElemEffect Effect(int id) => new() { m_effectInfo = { m_effectGroupID = id } };

    [Fact]
    public void An_active_skill_runs_by_its_animation_and_then_by_its_duration() =>
        Run(
            (world, actor) =>
            {
                // The watcher has to exist before the cast, or it would miss the effects that
                // begin at once.
                var watcher = new SkillWatcher(actor);
                Assert.True(actor.Play(Active));
                Assert.Equal(
                    (ActorStateID.Skill, Active, 4),
                    (actor.CurrState, actor.SkillCaster!.CurrSkillId, actor.VisualRuntime.SkillAnimIndex)
                );
                // One frame more than the 15 of the animation: the caster is idle again although
                // the skill itself still runs.
                world.Run(16);
                Assert.Equal(
                    (ActorStateID.Idle, 0u, 0),
                    (actor.CurrState, actor.SkillCaster.CurrSkillId, actor.VisualRuntime.SkillAnimIndex)
                );
                // Now 46 frames have passed, beyond the duration of 30. Effect 1 kept its own
                // times of 0.2 and 0.4. Effects 2 and 3 hang on events and have no length, so they
                // end in the moment they begin. The data of the finished cast is gone.
                world.Run(30);
                Assert.Equal(["+1 0.2", "-1 0.4", "+2 0.5", "-2 0.5", "+3 1.0", "-3 1.0"], watcher.Notes);
                Assert.Null(actor.SkillCaster.GeSkillPlayDataBySkillId(Active));
            },
            row => row.SkillDurationTime = 1
        );

    [Fact]
    public void Only_a_forced_cast_waits_for_the_current_one() =>
        Run(
            (world, actor) =>
            {
                Assert.True(actor.Play(Active));
                Assert.False(actor.Play(Active));
                world.Run(17);
                // The refused cast was not remembered, so nothing follows when the animation is
                // over.
                Assert.Equal(0u, actor.SkillCaster!.CurrSkillId);

                Assert.True(actor.Play(Active));
                // The first flag forces the cast. It still returns false because the skill can't
                // begin yet, but it is kept and begins once the current one has ended.
                Assert.False(actor.SkillCaster.PlaySkill(Active, true, false, false, false));
                world.Run(17);
                Assert.Equal(Active, actor.SkillCaster.CurrSkillId);
            }
        );

    [Fact]
    public void An_attached_skill_runs_whole_until_its_caster_goes() =>
        Run(
            (world, actor) =>
            {
                var watcher = new SkillWatcher(actor);
                Assert.True(actor.Play(Attached));
                Assert.True(actor.SkillCaster!.PlaySkill(Attached, false, false, false, false));
                // The second cast raises the stack and does not start the effect again, which is
                // why the watcher notes a single beginning.
                Assert.Equal(2, actor.SkillCaster.RepeatTriggerMgr.FindRepeatPlayData(Attached)!.m_stackCount);
                world.Run(90);
                Assert.Equal(["+1 0.0"], watcher.Notes);
                world.Actors.DestroyActor(actor);
                // The 5 given to effect 1 plays no part: it began with the cast at 0.0 and ends
                // with its caster, 90 frames or 3.0 seconds later.
                Assert.Equal(["+1 0.0", "-1 3.0"], watcher.Notes);
            }
        );

    [Theory]
    [InlineData(0, 1, 1, false, false, 2)] // one second of playing, one of rest
    [InlineData(1, 1, 1, false, false, 1)]
    [InlineData(0, 1, 1, true, false, 1)] // a reset while the skill plays takes the rest away
    [InlineData(0, 1, 2, false, true, 2)] // a reduction then is kept for the rest
    [InlineData(0, 0, 0, false, false, 0)]
    public void A_skill_is_ready_again_after_playing_and_cooling_down(
        int mode,
        int duration,
        int cooldown,
        bool reset,
        bool reduce,
        int seconds
    ) =>
        Run(
            (world, actor) =>
            {
                var skills = actor.SkillCaster!;
                if (mode == 1) // begins with its rest
                {
                    Assert.False(actor.Play(Auto));
                }
                else
                {
                    Assert.True(actor.Play(Auto));
                    // The rest has not begun while the skill plays, so its percentage is still
                    // zero.
                    Assert.Equal(FP.Zero, skills.GetSkillCDPercent(Auto));
                }
                if (reset)
                    skills.ResetCD(Auto);
                if (reduce)
                    skills.ReduceCDTime(Auto, FP.One);
                // For two seconds the skill must be unready with 0 to 59 frames run, and ready
                // with 61; the frame in between is left open. With a reduction, 1 second of
                // playing and 2 - 1 of rest also make two. For zero seconds the loop is skipped.
                for (var frame = 1; frame <= 30 * seconds; frame++)
                {
                    Assert.True(skills.IsSkillInCD(Auto), $"ready after {frame} frames");
                    world.Run();
                }
                world.Run();
                Assert.False(skills.IsSkillInCD(Auto));
            },
            row => (row.SkillCDMode, row.SkillDurationTime, row.SkillCD, row.DynamicCD) = (mode, duration, cooldown, 1)
        );

    [Fact]
    public void Who_cannot_cast_spends_nothing() =>
        Run(
            (world, actor) =>
            {
                actor.ActorData.MP = 5;
                Assert.False(actor.Play(Active));
                actor.ActorData.MP = 15;
                Assert.True(actor.Play(Active));
                // The cast took its 10 from the 15.
                Assert.Equal((FP)5, actor.ActorData.MP);
                world.Context.IsBattleFinish = true;
                Assert.False(actor.Play(Auto));
            },
            row => row.CostMP = 10
        );

    [Fact]
    public void A_dead_actor_casts_no_more() =>
        Run(
            (world, actor) =>
            {
                actor.Play(Auto);
                ActorEntityEventHelper.SendStateEvent(actor, ActorStateEvent.Actor_Die);
                // Thirty frames are twice the cooldown of half a second. The skill is nevertheless
                // still unready, as a dead caster's cooldowns stand still.
                world.Run(30);
                Assert.False(actor.Play(Active));
                Assert.True(actor.SkillCaster!.IsSkillInCD(Auto));
            },
            row => row.SkillCD = FP.Half
        );

    [Fact]
    public void A_cast_without_a_timeline_leaves_the_caster_free() =>
        Run(
            (_, caster) =>
            {
                // No timeline is registered under 404, so the cast fails and must not leave the
                // caster stuck in the skill state.
                Assert.False(caster.Play(Active));
                Assert.NotEqual(ActorStateID.Skill, caster.CurrState);
            },
            row => (row.SkillDispID, row.NoTargetCaster) = (404, 1)
        );
}
