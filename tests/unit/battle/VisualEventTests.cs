/*
 * Checks how an entity's visual events reach its host: their order, their merging, and what
 * becomes of them when the host throws. Run gives a test a Thing whose Visual writes the ids it
 * hears into a list; the test sends events, flushes them and compares the list. The throwing host
 * goes through the visual factory instead, because creating and freeing the visual are part of
 * that check.
 */
using static Holm.Battle.EntityVisualEvent;

namespace Holm.Battle.Tests;

public sealed class VisualEventTests
{
    [Fact]
    public void Merged_events_arrive_once_and_last() =>
        Run(
            (entity, heard) =>
            {
                var first = EntityVisualEventParam.CreateEventParam<PlayerPetBagItemSuccParam>(LEVEL_PET_BAG_MERGE_SUCC);
                entity.SendVisualEvent(LEVEL_PET_BAG_MERGE_SUCC, first, canMerged: true);
                entity.SendVisualEvent(ACTOR_DIE);
                // Replaces the waiting event of the same id and takes its place at the end of the
                // queue, behind ACTOR_DIE.
                entity.SendVisualEvent(LEVEL_PET_BAG_MERGE_SUCC, new PlayerPetBagItemSuccParam { slotId = 2 }, canMerged: true);
                // Getting the first object back shows that merging returned the replaced parameter
                // for reuse, even before the flush. Whoever sends a mergeable event must not hold
                // on to its parameter.
                Assert.Same(first, EntityVisualEventParam.CreateEventParam<PlayerPetBagItemSuccParam>(LEVEL_PET_BAG_MERGE_SUCC));
                entity.FlushVisualEvent();
                Assert.Equal([ACTOR_DIE, LEVEL_PET_BAG_MERGE_SUCC], heard);
            }
        );

    /// <summary>Else the first of two who pack in the same frame wouldn't see what he has done.</summary>
    [Fact]
    public void Each_player_hears_what_he_is_told() =>
        Run(
            (entity, heard) =>
            {
                // The second 101 merges with the first, while 102 stays apart because the player
                // differs: three sends, two events.
                foreach (var player in new ulong[] { 101, 102, 101 })
                    entity.SendVisualEvent(PLAYER_PET_BAG_OPERATE, player, canMerged: true);
                entity.FlushVisualEvent();
                Assert.Equal([PLAYER_PET_BAG_OPERATE, PLAYER_PET_BAG_OPERATE], heard);
            }
        );

    [Fact]
    public void Moving_tells_the_host_once_and_standing_still_never() =>
        Run(
            (entity, heard) =>
            {
                entity.transform.position = TSVector.zero;
                entity.transform.position = TSVector.one;
                entity.transform.forward = new TSVector(3, 0, 4);
                entity.FlushVisualEvent();
                // Two positions and a new direction within one flush make a single event.
                Assert.Equal([BASE_TRANSFROM_CHANGE], heard);
                Assert.InRange((entity.transform.rotation * TSVector.forward).x.AsFloat, 0.599, 0.601);
                entity.transform.SetInitPos(TSVector.one, TSVector.forward);
                // Heard without another flush, so the initial position is delivered at once.
                Assert.Equal(BASE_TRANSFROM_INIT_POS, heard[^1]);
            }
        );

    [Fact]
    public void A_host_that_throws_hears_the_rest_all_the_same()
    {
        var driver = new TestDriver();
        OwnThread.Run(
            driver,
            () =>
            {
                var entity = new Thing(out var context);
                var heard = new List<EntityVisualEvent>();
                context.visualFactory.RegVisualFactory(
                    EntityTypeDefine.EntityGridItem,
                    (_, _) =>
                        new Visual(id =>
                        {
                            // Noted before the throw, or the list would miss the events whose
                            // delivery fails.
                            heard.Add(id);
                            // What comes during a delivery is part of it, even when it is to be heard at once.
                            if (id == ACTOR_DIE)
                                entity.SendVisualEvent(ACTOR_RELIVE, syncSend: true);
                            throw new InvalidOperationException();
                        }),
                    (_, _) => throw new InvalidOperationException()
                );
                entity.CreateVisual();
                entity.SendVisualEvent(ACTOR_DIE);
                entity.SendVisualEvent(ACTOR_HP_CHANGE);
                entity.FlushVisualEvent();
                // The revival is sent while ACTOR_DIE is being delivered, yet it queues behind the
                // health change that was already waiting.
                Assert.Equal([ACTOR_DIE, ACTOR_HP_CHANGE, ACTOR_RELIVE], heard);
                entity.DestoryVisual();
                // The callback that frees the visual throws too, but the entity lets go of its
                // visual all the same.
                Assert.Null(entity.visual);
            }
        );
        // Three failed deliveries and one failed freeing, the latter reported last.
        Assert.Equal(4, driver.Exceptions.Count);
        Assert.Equal("[Exception]EntityVisualFactory.FreeVisual. typeId:8.", driver.Exceptions[^1]);
    }

    /// <summary>
    /// Sets the visual directly, so no factory needs to be registered.
    /// </summary>
    private static void Run(Action<Entity, List<EntityVisualEvent>> test) =>
        OwnThread.Run(() =>
        {
            var heard = new List<EntityVisualEvent>();
            test(new Thing(out _) { visual = new Visual(heard.Add) }, heard);
        });

    private sealed class Thing : Entity
    {
        /// <summary>
        /// The base constructor has stored the new context by the time the body runs, so m_context
        /// can be handed out here.
        /// </summary>
        public Thing(out BattleContext context)
            : base(new BattleContext()) => context = m_context;

        public override string name => "thing";

        /// <summary>
        /// Must match the type registered with the factory, or CreateVisual would not find the host
        /// of the throwing test.
        /// </summary>
        public override EntityTypeDefine GetTypeId() => EntityTypeDefine.EntityGridItem;
    }

    private sealed class Visual(Action<EntityVisualEvent> hear) : IEntityVisual
    {
        public void OnEntityEvent(EntityVisualEvent eventId) => hear(eventId);
    }
}
