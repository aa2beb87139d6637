/*
 * Checks which elements of a skill react to an event, and where rules let them act. Run loads
 * skills 7 and 8, sets up a casting wall and three monsters, and hands them to the test body. A
 * ReactionWatcher must exist before the cast or shot, since its notes are what gets compared: "1A
 * 0.2" is effect 1 on monster A at 0.2 seconds. Thirty steps make a second, so Run(6) before a
 * cast puts the first notes at 0.2.
 */
namespace Holm.Battle.Tests;

public sealed class ReactionTests
{
    private const uint Skill = 7,
        Other = 8;
    private const int Shot = 3,
        Fire = (int)DamageSkillMagicType.SKILL_MAGIC_FIRE;

    /// <summary>A wall whose skill 7 has the given elements, and three monsters.</summary>
    private static void Run(Action<World, ActorEntity, ActorEntity[]> test, Action<SkillDispData> timeline, SkillDispData? other = null)
    {
        var skill = new SkillDispData();
        timeline(skill);
        var driver = new TestDriver()
            .Add(Rows.Model(), Rows.Monster())
            .AddSkill(Skills.Row(Skill), skill)
            .AddSkill(Skills.Row(Other), other ?? new SkillDispData());
        OwnThread.Run(
            driver,
            () =>
            {
                var world = new World();
                var wall = world.AddWall();
                wall.AddSkillCaster();
                // The order matters: a test turns a letter into an index here, so A stands at 2, B
                // at 4 and C at 6.
                var monsters = new ActorEntity[] { world.AddMonster(z: 2), world.AddMonster(z: 4), world.AddMonster(z: 6) };
                test(world, wall, monsters);
                Assert.Empty(driver.Exceptions);
            }
        );
    }

    private static SkillElemEffect Effect(int id) => new() { m_effectInfo = { m_effectGroupID = id } };

    /// <summary>
    /// Shots come 0.1 seconds apart, and a silent one leaves no gap in the expected text.
    /// m_shootCount = 1 skips the shot after a reaction, which leaves the first and third.
    /// m_maxShootCount = 1 takes one target from a shot: B out of AB, C out of BC.
    /// m_counterNeedTriggerCnt = 1 lets one shot pass before a reaction, hence the second and
    /// fourth. An interval of 0.15 blocks a shot 0.1 after a reaction, but not one 0.2 after it.
    /// </summary>
    public static TheoryData<string, Action<SkillRepeatTriggleParam>> Filters =>
        new()
        {
            { "A AB C BC", _ => { } },
            { "A AB C", filter => filter.m_isMissTriggle = false },
            { "A A", filter => filter.m_critTriggle = true },
            { "B BC", filter => filter.m_magicType = DamageSkillMagicType.SKILL_MAGIC_FIRE },
            { "A C", filter => filter.m_shootCount = 1 },
            { "A B C C", filter => filter.m_maxShootCount = 1 },
            { "A", filter => filter.m_firstBulletTriggle = true },
            { "AB BC", filter => filter.m_counterNeedTriggerCnt = 1 },
            { "A C", filter => (filter.m_triigleInterval, filter.m_triigleMaxCnt) = (15 * FP.EN2, 1) },
            { "C", filter => filter.m_totalShootCount = 3 },
            { "", filter => filter.m_shootId = Shot + 1 },
            { "", filter => filter.m_ownBufIdTrigger = 5 },
        };

    /// <summary>Four shots, a tenth of a second apart: at A, at A and B, at C, and at B and C, which misses.</summary>
    [Theory, MemberData(nameof(Filters))]
    public void Elements_react_to_the_shots_that_they_want(string expected, Action<SkillRepeatTriggleParam> filter) =>
        Run(
            (world, wall, targets) =>
            {
                var watcher = new ReactionWatcher(wall);
                world.Run(6);
                wall.Play(Skill);
                var shot = new SkillTriggleShootData { FirstBullet = true };
                foreach (var (hit, isMiss) in new[] { ("A", false), ("AB", false), ("C", false), ("BC", true) })
                {
                    shot.Reset(Shot);
                    // A has the last flag set in both its shots, which the m_critTriggle row
                    // expects as "A A". Fire goes to B and C in shots at two, hence "B BC".
                    foreach (var name in hit)
                        shot.AddTarget(
                            targets[name - 'A'],
                            isMiss,
                            false,
                            TSVector.forward,
                            FP.One,
                            FP.One,
                            hit.Length == 2 && name != 'A' ? Fire : 0,
                            name == 'A'
                        );
                    wall.SkillCaster!.RepeatTriggerMgr.TriggerShootEvent(Skill, shot, firstHitTarget: true);
                    // Reset keeps FirstBullet, as the first shot needs it, so it must be cleared
                    // by hand or later shots would pass as first too.
                    shot.FirstBullet = false;
                    world.Run(3);
                }
                // "1A 0.2" splits into the letter and " 0.2". Grouping by time joins the letters
                // of one shot, because the three steps between shots give them different times.
                var shots = watcher.Notes.GroupBy(note => note[2..], note => note[1]);
                Assert.Equal(expected, string.Join(' ', shots.Select(shot => string.Concat(shot))));
            },
            timeline => timeline.m_allElemEffect = [Effect(1).When(SkillRepeatTriggleEvent.ShootEvent, Shot, filter), Effect(2).At(0, 1)]
        );

    /// <summary>
    /// The rule picks monsters at time 0 and sends them shot 3, for which effects can wait. Calling
    /// When on the result makes it wait for an event instead.
    /// </summary>
    private static SkillElemRuleEvent Select(int count, Action<SkillRuleEventSelectRandomEnemy>? change = null)
    {
        var rule = new SkillElemRuleEvent
        {
            m_eventType = SkillRuleEventType.SelectEnemyTrigger,
            m_selectRandomEnemy = { m_shootId = Shot, m_shootCnt = count },
        };
        change?.Invoke(rule.m_selectRandomEnemy);
        return rule.At(0);
    }

    private static SkillElemRuleEvent CallOften(Action<SkillRuleEventSelfTrigger> change)
    {
        var rule = new SkillElemRuleEvent
        {
            m_eventType = SkillRuleEventType.RuleSelfTrigger,
            m_selfTriggerEvent = { m_triggerSelfId = Shot, m_loopType = SkillSelfTriggerLoopType.Loop },
        };
        change(rule.m_selfTriggerEvent);
        return rule.At(0, 2);
    }

    /// <summary>
    /// The cast is at 0.2. With m_shootDurTime at 0.2 the targets follow one another at 0.2, 0.4
    /// and 0.6. Three ticks half a second apart that start at once give 0.2, 0.7 and 1.2, while an
    /// unchanged loop waits a second first. The ground offset (-1, -4) lands at (1, 4), both signs
    /// turned. The double layer calls at 0.2 and 0.4, waits a second, then calls at 1.4 and 1.6.
    /// </summary>
    public static TheoryData<string, SkillElemRuleEvent> Rules =>
        new()
        {
            { "1A 0.2,1B 0.2", Select(2) },
            { "1A 0.2,1B 0.4,1C 0.6", Select(3, rule => rule.m_shootDurTime = 2 * FP.EN1) },
            { "2 0.2,2 0.7,2 1.2", CallOften(rule => (rule.m_runWhenTrigger, rule.m_tickCount, rule.m_intervalTime) = (true, 3, FP.Half)) },
            { "2 1.2,2 2.2", CallOften(_ => { }) },
            {
                "3(1 4) 0.2",
                new SkillElemRuleEvent
                {
                    m_eventType = SkillRuleEventType.RuleHitGroundEvnet,
                    m_triggerHitScene =
                    {
                        m_shootId = Shot,
                        m_range = 0,
                        m_posOffset = new TSVector(-1, 0, -4),
                    },
                }.At(0)
            },
            {
                "1A 0.2,1A 0.4,1A 1.4,1A 1.6",
                new SkillElemRuleEvent
                {
                    m_eventType = SkillRuleEventType.RuleSelectRandomEnemy,
                    m_selectRandomEnemy =
                    {
                        m_shootId = Shot,
                        m_loopType = SkillElemRuleLoopType.DoubleLayer,
                        m_innerLayerCallCnt = 2,
                        m_innerLayerDurTime = 2 * FP.EN1,
                        m_outerLayerCallCnt = 2,
                    },
                }.At(0, 2)
            },
        };

    [Theory, MemberData(nameof(Rules))]
    public void Rules_choose_where_other_elements_act(string expected, SkillElemRuleEvent rule) =>
        Run(
            (world, wall, _) =>
            {
                var watcher = new ReactionWatcher(wall);
                world.Run(6);
                wall.Play(Skill);
                world.Run(80);
                Assert.Equal(expected, string.Join(',', watcher.Notes));
            },
            timeline =>
                (timeline.m_allRuleEvent, timeline.m_allElemEffect) = (
                    [rule],
                    [
                        Effect(1).When(SkillRepeatTriggleEvent.ShootEvent, Shot),
                        Effect(2).When(SkillRepeatTriggleEvent.TriggerSelf, 0, filter => filter.m_triggerSelfId = Shot),
                        Effect(3).When(SkillRepeatTriggleEvent.HitSceneEvent, Shot),
                    ]
                )
        );

    [Fact]
    public void A_rule_that_would_set_itself_off_is_refused() =>
        Run(
            (world, wall, _) =>
            {
                var watcher = new ReactionWatcher(wall);
                world.Run(6);
                wall.Play(Skill);
                // Play has already run what lies at time 0, so no step is needed before reading
                // the notes.
                Assert.Equal(["1A 0.2"], watcher.Notes);
            },
            timeline =>
            {
                // The first rule fires shot 3 by time. The second waits for shot 3 and would fire
                // it again, calling itself without end, so it must add no note.
                timeline.m_allRuleEvent = [Select(1), Select(1).When(SkillRepeatTriggleEvent.ShootEvent, Shot)];
                timeline.m_allElemEffect = [Effect(1).When(SkillRepeatTriggleEvent.ShootEvent, Shot)];
            }
        );

    [Fact]
    public void A_second_hit_has_nothing_of_an_earlier_shot() =>
        Run(
            (world, wall, _) =>
            {
                var watcher = new ReactionWatcher(wall);
                world.Run(6);
                // Fills the pool with used shots that still have FirstBullet set. If the follow-up
                // shot 4 took one and kept the flag, effect 1 would react beside effect 2.
                for (var i = 0; i < 8; i++)
                    FDataPool<SkillTriggleShootData>.Instance.Free(new SkillTriggleShootData { FirstBullet = true });
                wall.Play(Skill);
                Assert.Equal(["2A 0.2"], watcher.Notes);
            },
            timeline =>
                (timeline.m_allRuleEvent, timeline.m_allElemEffect) = (
                    [
                        Select(1),
                        new SkillElemRuleEvent
                        {
                            m_eventType = SkillRuleEventType.RuleHitRandomTriggerHit,
                            m_hitRandomTriggerHit = { m_shootId = Shot + 1, m_random = 1 },
                        }.When(SkillRepeatTriggleEvent.ShootEvent, Shot),
                    ],
                    [
                        Effect(1).When(SkillRepeatTriggleEvent.ShootEvent, Shot + 1, filter => filter.m_firstBulletTriggle = true),
                        Effect(2).When(SkillRepeatTriggleEvent.ShootEvent, Shot + 1),
                    ]
                )
        );

    [Fact]
    public void Other_skills_may_react_too() =>
        Run(
            (world, wall, _) =>
            {
                var watcher = new ReactionWatcher(wall);
                world.Run(6);
                // Skill 8 goes first, because skill 7 shoots during its own Play and the reactions
                // must be in place by then. Anywhere lets effect 1 hear another skill's shot;
                // effect 2 lacks it and stays silent.
                wall.Play(Other);
                wall.Play(Skill);
                Assert.Equal(["1A 0.2"], watcher.Notes);
            },
            timeline => timeline.m_allRuleEvent = [Select(1)],
            new SkillDispData
            {
                m_allElemEffect =
                [
                    Effect(1).When(SkillRepeatTriggleEvent.ShootEvent).Anywhere(),
                    Effect(2).When(SkillRepeatTriggleEvent.ShootEvent),
                ],
            }
        );

    /// <summary>
    /// A cast hits at 0, 0.5 and 1 second, so two hits of the first wall are still to come when the
    /// second casts 0.2 seconds later. If the casts shared state, hits would be lost or credited to
    /// the wrong wall, and the counts would not both be three.
    /// </summary>
    [Fact]
    public void A_spread_that_outlasts_its_run_is_not_taken_over_by_the_next_caster() =>
        Run(
            (world, wall, _) =>
            {
                var second = world.AddWall();
                second.AddSkillCaster();
                var (first, later) = (new ReactionWatcher(wall), new ReactionWatcher(second));
                wall.Play(Skill);
                world.Run(6);
                second.Play(Skill);
                world.Run(80);
                Assert.Equal((3, 3), (first.Notes.Count, later.Notes.Count));
            },
            timeline =>
                (timeline.m_allRuleEvent, timeline.m_allElemEffect) = (
                    [Select(3, rule => rule.m_shootDurTime = FP.Half)],
                    [Effect(1).When(SkillRepeatTriggleEvent.ShootEvent, Shot)]
                )
        );
}
