/*
 * Tests the life of actors in a battle: numbering, components, states, healing, skill previews,
 * snapshots and removal. Each test goes through Run, which fills a driver with rows, starts a
 * thread of its own and makes the World there. Tests then drive time by hand with world.Run, which
 * takes a number of frames, so expectations are exact to the frame or nearly so. Probe and
 * LateProbe write the calls they get into one shared list.
 */
namespace Holm.Battle.Tests;

public sealed class ActorTests
{
    private static void Run(Action<World> test, params BProtoBaseStruct[] rows) => Run(new TestDriver().Add(rows), test);

    /// <summary>
    /// Gives each test a model and two kinds of monster, the second with a DiedDestroyTime of 1.
    /// The World is made inside the new thread, because that is where the driver's tables are
    /// available.
    /// </summary>
    private static void Run(TestDriver driver, Action<World> test) =>
        OwnThread.Run(driver.Add(Rows.Model(), Rows.Monster(), Rows.Monster(2, m => m.DiedDestroyTime = 1)), () => test(new World()));

    /// <summary>
    /// The variables still refer to objects after the destruction, yet == answers as if they were
    /// null, and so two destroyed actors equal each other. One is the other's target, so the
    /// removal also runs with a reference between them.
    /// </summary>
    [Fact]
    public void A_destroyed_actor_equals_null() =>
        Run(world =>
        {
            ActorEntity actor = world.AddMonster(),
                other = world.AddMonster();
            Assert.True(actor != null && actor != other);
            actor!.Target = other;
            world.Actors.DestroyActor(actor);
            world.Actors.DestroyActor(other);
            Assert.True(actor == null && actor == other && actor!.Equals(null));
            Assert.Null(world.Actors.GetActorByID(2));
            Assert.Empty(world.Actors.GetAllActorsBySide(ActorEntitySide.SideDef));
        });

    /// <summary>
    /// Empty data uses up number 2 and the unknown monster 77 uses up number 3, so the first
    /// success gets 4. Failures leave nothing in the list.
    /// </summary>
    [Fact]
    public void Numbers_start_at_two_and_are_used_up_by_failures() =>
        Run(world =>
        {
            Assert.Null(world.Actors.CreateActorEntity(new ActorEntityCreateData()));
            Assert.Null(world.AddMonster(id: 77));
            Assert.Equal(4u, world.AddMonster().ActorID);
            Assert.Single(world.Actors.m_listActor);
        });

    [Fact]
    public void Components_start_before_their_first_update_and_end_last_first() =>
        Run(world =>
        {
            // The list is static and outlives a single world.
            Probe.Calls.Clear();
            var actor = world.AddMonster();
            var probe = actor.AddCmpt<Probe>();
            Assert.Same(probe, actor.AddCmpt<Probe>());
            world.Run(2);
            world.Actors.DestroyActor(actor);
            // Frame one starts the probe, whose Start adds the late one: that wakes at once, but
            // starts only after the first probe's update. Both still update in frame one and again
            // in frame two. The late one is destroyed first.
            Assert.Equal(
                ["awake", "start", "awake late", "update", "start late", "update late", "update", "update late", "destroy late", "destroy"],
                Probe.Calls
            );
            Assert.Null(actor.AddCmpt<Probe>());
        });

    [Theory]
    [InlineData(1, 1)] // no delay: gone in the frame of its death
    [InlineData(2, 31)]
    public void The_dead_are_taken_away_after_their_time(uint monster, int frames) =>
        Run(world =>
        {
            var died = 0;
            world.Actors.OnActorDieAction += _ => died++;
            var actor = world.AddMonster(monster);
            // A timer without delay makes the death happen inside a frame, as in play, and not
            // between two. The second kind waits 1 second, 30 frames, after the frame of its
            // death: still there after 30, gone after 31.
            world.Context.timerMgr.CreateOnceTimer("die", 0, () => ActorEntityEventHelper.SendStateEvent(actor, ActorStateEvent.Actor_Die));
            world.Run(frames - 1);
            Assert.False(actor.IsDestroyed);
            world.Run();
            Assert.True(actor.IsDestroyed);
            Assert.Equal(1, died);
        });

    [Fact]
    public void States_change_only_as_their_table_says() =>
        Run(world =>
        {
            var actor = world.AddMonster(2);
            var changes = new List<string>();
            actor.Event.AddEventListener(
                ActorEntityEventType.ActorStateChanged,
                (ActorStateID from, ActorStateID to) => changes.Add($"{from}>{to}"),
                this
            );
            // Eight events make five changes. Dying while appearing, casting while stunned and
            // moving when dead are ignored without an error or a message to the listener.
            foreach (
                var step in new[]
                {
                    ActorStateEvent.Actor_EnterAppear,
                    ActorStateEvent.Actor_Die,
                    ActorStateEvent.Actor_Move,
                    ActorStateEvent.Actor_Enter_Stun,
                    ActorStateEvent.Actor_Skill_Cast,
                    ActorStateEvent.Actor_Finish_Stun,
                    ActorStateEvent.Actor_Die,
                    ActorStateEvent.Actor_Move,
                }
            )
                ActorEntityEventHelper.SendStateEvent(actor, step);
            Assert.Equal(["Idle>Appear", "Appear>Move", "Move>Stun", "Stun>Idle", "Idle>Die"], changes);
        });

    [Theory]
    [InlineData(ActorStateEvent.Actor_EnterAppear, 3)]
    [InlineData(ActorStateEvent.Actor_Skill_Cast, 600)]
    public void Appearing_and_endless_casts_end_by_themselves(ActorStateEvent enter, int frames) =>
        Run(world =>
        {
            var actor = world.AddMonster();
            ActorEntityEventHelper.SendStateEvent(actor, enter);
            // Allows one frame of play: the state must last through frames - 1 and be over after
            // frames + 1. For the cast that is 599 and 601, about 20 seconds at 30 frames each.
            world.Run(frames - 1);
            Assert.NotEqual(ActorStateID.Idle, actor.CurrState);
            world.Run(2);
            Assert.Equal(ActorStateID.Idle, actor.CurrState);
        });

    [Fact]
    public void A_heal_may_cause_another_one() =>
        Run(world =>
        {
            ActorEntity first = world.AddMonster(),
                second = world.AddMonster();
            var heals = new List<int>();
            foreach (var actor in new[] { first, second })
            {
                actor.ActorData.Hp = 10;
                actor.Event.AddEventListener(
                    ActorEntityEventType.SkillImpacted,
                    (ActorEntity caster, DamageInfo damage, SkillImpactData data, SkillImpactSource source) =>
                    {
                        // Heals the second actor from within the first one's message, before the
                        // first has noted its own amount. The nested heal must not overwrite the
                        // outer DamageInfo.
                        if (actor == first)
                            ActorEntityHelper.DirectAddHp(second, 500);
                        heals.Add((int)damage.damage);
                    },
                    heals
                );
            }
            ActorEntityHelper.DirectAddHp(first, 30);
            // Heals come as negative damage. The second had 10 of 100, so 90 of the 500 count, and
            // its entry precedes the -30 because it was nested.
            Assert.Equal([-90, -30], heals);
            heals.Clear();
            // At full health nothing is left to add, and no message is sent.
            second.ActorData.Hp = second.ActorData.MaxHp;
            ActorEntityHelper.DirectAddHp(second, 5);
            Assert.Empty(heals);
        });

    [Fact]
    public void The_preview_casts_the_latest_skill_when_its_actor_is_free() =>
        Run(
            new TestDriver().AddCast(1, FP.Half).AddCast(2, FP.Half).AddCast(3, FP.Half).AddCast(4, FP.Half),
            world =>
            {
                foreach (var z in new[] { 3, 2, -2 })
                    world.AddWall(z);
                var actor = world.AddMonster();
                var preview = actor.AddCmpt<HeroSkillPreviewCtrl>()!;
                var cast = new List<uint>();
                actor.Event.AddEventListener(ActorEntityEventType.ActorSkillPlay, cast.Add, cast);
                preview.DoSkill(1, 0, null);
                world.Run();
                foreach (var (skill, frames) in new[] { (2u, 3), (3u, 5), (4u, 30) }) // the third comes too soon after the second
                {
                    preview.DoSkill(skill, 0, null);
                    world.Run(frames);
                }
                // Skills 2 and 3 are asked for within eight frames of the first and each is
                // overtaken by a newer request; only 4 is given enough frames to play.
                Assert.Equal([1u, 4u], cast);
                // Of the walls at 3, 2 and -2, the one at 2 is chosen.
                Assert.Equal(2, preview.GetAttackableTarget(1)!.Position.z.AsInt);
            }
        );

    [Fact]
    public void Snapshots_live_as_long_as_an_effect_wants_them() =>
        Run(world =>
        {
            var snapshots = new ActorSnapshotMgr();
            var actor = world.AddMonster();
            // Nobody has asked for this actor yet, so its destruction leaves no snapshot.
            snapshots.CheckNeedActorSnapshotByDestroy(actor);
            Assert.Null(snapshots.GetActorSnapshot(actor.ActorID));
            // Requests are counted: two of them need two calls of DestroyActorSnapshot before the
            // snapshot goes.
            snapshots.NeedActorSnapshot(actor.ActorID);
            snapshots.NeedActorSnapshot(actor.ActorID);
            snapshots.CheckNeedActorSnapshotByDestroy(actor);
            // The second check comes after this change, and the snapshot must still show the 100
            // of the first.
            actor.ActorData.MaxHp = 1;
            snapshots.CheckNeedActorSnapshotByDestroy(actor);
            snapshots.DestroyActorSnapshot(actor.ActorID);
            Assert.Equal(100, snapshots.GetActorSnapshot(actor.ActorID)!.MaxHp);
            snapshots.DestroyActorSnapshot(actor.ActorID);
            Assert.Null(snapshots.GetActorSnapshot(actor.ActorID));
        });

    private class Probe : ActorEntityCmpt
    {
        public static readonly List<string> Calls = [];

        /// <summary>
        /// Added to each entry, so that the shared list tells which of the two probes was called.
        /// </summary>
        protected virtual string Name => "";

        public override void Awake() => Calls.Add("awake" + Name);

        public override void Start()
        {
            Calls.Add("start" + Name);
            // LateProbe inherits this method; the condition keeps it from adding a component in
            // its turn.
            if (Name == "")
                m_actor.AddCmpt<LateProbe>();
        }

        public override void FixedUpdate(FP deltaTime) => Calls.Add("update" + Name);

        public override void OnDestroy() => Calls.Add("destroy" + Name);
    }

    private sealed class LateProbe : Probe
    {
        protected override string Name => " late";
    }
}
