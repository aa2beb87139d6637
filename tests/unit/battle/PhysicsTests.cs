/*
 * Asks ActorPhysics for hits by rays, circles, fans, boxes and sweeps on a single monster. Shapes
 * lists the cases as a name, a query on a Probe and the answers expected for a round and for a box
 * body. The theory builds a new world for each case, asks the query for both bodies in turn, and
 * once more after the monster's death. Probe turns plain x and z numbers into calls of
 * ActorPhysics and reads the answer from the list they fill.
 */
namespace Holm.Battle.Tests;

/// <summary>One actor stands at (0, 5) with a body of radius 1; in the second column it is a box two wide and four long.</summary>
public sealed class PhysicsTests
{
    /// <summary>
    /// Puts a query just short of touching or just past it.
    /// </summary>
    private static readonly FP s_hundredth = FP.EN2;

    /// <summary>
    /// The round body spans z 4 to 6, the box z 3 to 7, so the tiny ray at z 3 hits the box alone.
    /// A circle of radius 1.99 at z 2 reaches 3.99 and is expected to miss the box body too, as if
    /// that were round. The 10 by 1 box crosses both bodies, but its corners at x ±5 lie outside,
    /// and it is expected to miss the box. The fan of 300 degrees leaves 60 open, just where the
    /// monster stands.
    /// </summary>
    public static TheoryData<string, Func<Probe, bool>, bool, bool> Shapes =>
        new()
        {
            { "a ray through the middle", p => p.Ray(0, 0, 0, 1, 10), true, true },
            { "a ray that starts inside and points away", p => p.Ray(0, 5, 0, -1, 3), true, true },
            { "a ray that ends before", p => p.Ray(0, 0, 0, 1, 2), false, false },
            { "a ray past the side", p => p.Ray(2, 0, 0, 1, 10), false, false },
            { "a ray of no length beside it", p => p.Ray(0, 3, 0, 1, s_hundredth), false, true },
            { "a circle that touches", p => p.Circle(0, 2, 2), true, true },
            { "a circle that almost touches", p => p.Circle(0, 2, 2 - s_hundredth), false, false },
            { "a fan that opens towards it", p => p.Fan(0, 0, 0, 1, 60), true, true },
            { "a fan that opens away", p => p.Fan(0, 0, 0, -1, 300), false, false },
            { "a fan of a whole circle", p => p.Fan(0, 0, 0, -1, 360), true, true },
            { "a whole circle from behind", p => p.Fan(0, 12, 0, 1, 360), true, true },
            { "a box whose edge reaches in", p => p.Box(0, 2, 1, 5), true, true },
            { "a turned box beside it", p => p.Box(4, 5, 1, 3, 1, 1), false, false },
            { "a box that crosses without corners inside", p => p.Box(0, 5, 10, 1), true, false },
            { "a sweep with round ends", p => p.Sweep(0, 0, 0, 1, 3, 1 + s_hundredth, false), true, true },
            { "a simple sweep", p => p.Sweep(0, 0, 0, 1, 4, FP.Half, true), true, true },
            { "a sweep that is too short", p => p.Sweep(0, 0, 0, 1, 2, FP.Half, false), false, false },
        };

    [Theory]
    [MemberData(nameof(Shapes))]
    public void Shapes_hit_circles_and_boxes(string shape, Func<Probe, bool> hits, bool circle, bool box) =>
        OwnThread.Run(
            new TestDriver().Add(Rows.Monster(change: row => row.ModelID = 0)),
            () =>
            {
                var world = new World();
                var monster = world.AddMonster(z: 5);
                // These sizes replace the ones the monster was made with, as its row names model
                // 0.
                monster.ConfigData.CapusRadius = 1;
                monster.ConfigData.CapusHeight = 4;
                monster.ConfigData.WalkRadius = 2; // the body's middle is the actor's place
                var probe = new Probe(world.Actors.Physics);
                Assert.True(circle == hits(probe), shape + " and a circle");
                // This flag alone turns the body into a box; the monster, its place and the probe
                // stay the same.
                monster.ConfigData.m_isOverlapByAABB = true;
                Assert.True(box == hits(probe), shape + " and a box");
                // The event alone must take the monster out of the queries. It comes last because
                // nothing can hit the monster afterwards.
                ActorEntityEventHelper.SendStateEvent(monster, ActorStateEvent.Actor_Die);
                Assert.False(hits(probe));
            }
        );

    public sealed class Probe(ActorPhysics physics)
    {
        /// <summary>
        /// Queries are asked by the attacking side for enemies, which makes the monster a
        /// candidate.
        /// </summary>
        private const SkillDispTargetType Enemies = SkillDispTargetType.SkillTargetEnemy;
        private static readonly ActorEntitySideFilter s_side = new(ActorEntitySide.SideAtk, false);

        private readonly List<ActorEntity> m_hits = [];

        public bool Ray(FP x, FP z, FP dirX, FP dirZ, FP length) =>
            Any(() => physics.RaycastActor(At(x, z), At(dirX, dirZ), length, m_hits, ActorEntitySide.SideAtk, Enemies, null));

        public bool Circle(FP x, FP z, FP radius) => Any(() => physics.SphereOverlapActor(At(x, z), radius, m_hits, s_side, Enemies));

        /// <summary>
        /// The fan's radius is fixed at 10, enough for the case at z 12, which is 7 away from the
        /// monster.
        /// </summary>
        public bool Fan(FP x, FP z, FP dirX, FP dirZ, FP degree) =>
            Any(() => physics.RangeOverlapActor(At(x, z), 10, At(dirX, dirZ), degree, m_hits, s_side, Enemies));

        /// <summary>
        /// By default the length runs along z and the width along x.
        /// </summary>
        public bool Box(FP x, FP z, FP width, FP length, int dirX = 0, int dirZ = 1) =>
            Any(() => physics.BoxOverlapActor(At(x, z), width, length, At(dirX, dirZ), m_hits, s_side, Enemies));

        public bool Sweep(FP x, FP z, FP dirX, FP dirZ, FP length, FP radius, bool isSimple) =>
            Any(() =>
                physics.SphereCastActor(
                    At(x, z),
                    radius,
                    At(dirX, dirZ),
                    length,
                    m_hits,
                    ActorEntitySide.SideAtk,
                    Enemies,
                    null,
                    isSimple,
                    0
                )
            );

        private bool Any(Action query)
        {
            // The list is not emptied here. The miss expected after the death relies on the query
            // itself dropping earlier hits.
            query();
            return m_hits.Count > 0;
        }

        /// <summary>
        /// Serves for places and directions alike, all at height 0. Directions go in as given: (1,
        /// 1) is longer than one.
        /// </summary>
        private static TSVector At(FP x, FP z) => new(x, 0, z);
    }
}
