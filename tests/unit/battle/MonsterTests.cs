/*
 * Spawns monsters in a small battle world and checks their hp, attack and size at creation and
 * their walk toward a target afterwards. Tests go through Run, which puts the model row, the
 * monster's row and any further rows into a TestDriver and then builds the World inside
 * OwnThread.Run. Table rows must therefore be changed through Run's arguments, while the test body
 * changes the living world. Walking tests move time on with world.Run, counting 30 steps as a
 * second.
 */
namespace Holm.Battle.Tests;

public sealed class MonsterTests
{
    /// <summary>
    /// With a zero in either factor both are ignored, so (2, 0) leaves 101 and 10. With (2, 1) hp
    /// doubles to 202, and with (1, 3) attack triples to 30.
    /// </summary>
    [Theory]
    [InlineData(2, 0, 101, 10)] // one factor alone doesn't count
    [InlineData(2, 1, 202, 10)]
    [InlineData(1, 3, 101, 30)]
    public void Spawn_factors_count_in_pairs(int hpRate, int atkRate, int hp, int atk) =>
        Run(
            world =>
            {
                var monster = world.AddMonster(change: param => (param.m_hpAddRate, param.m_atkAddRate) = (hpRate, atkRate));
                Assert.Equal((hp, atk), (monster.ActorData.MaxHp, monster.ActorData.AttrData.Atk.AsInt));
            },
            Rows.Monster(change: row => row.Hp = 101)
        );

    /// <summary>
    /// The row's own half on top gives 150. The trial ratio of ½ makes it 150 × (1 + ½) = 225; in
    /// the other two modes ½ is lifted to 1, which makes 150 × (1 + 1) = 300.
    /// </summary>
    [Theory]
    [InlineData(BattleLevelLogicType.NormalLevelType, 150)]
    [InlineData(BattleLevelLogicType.TrialType, 225)]
    [InlineData(BattleLevelLogicType.LeagueBossType, 300)] // a ratio below one counts as one
    [InlineData(BattleLevelLogicType.GoldMatchType, 300)]
    public void Modes_raise_hp_by_their_ratio(BattleLevelLogicType mode, int hp) =>
        Run(
            world =>
            {
                // The ratios of all three modes are set in every case and before the monster is
                // made, so a mode that took another's ratio, or a normal level that took one,
                // would show.
                var param = world.Param;
                param.TrialData.HPRatio = FP.Half;
                param.LeagueBossData.HPRatio = FP.Half;
                param.GoldMatchData.HPRatio = FP.Half;
                Assert.Equal(hp, world.AddMonster().ActorData.Hp);
            },
            Rows.Monster(change: row =>
                row.DefaultAttr[0] = AttributeTests.Impact(ActorAttrDataType.MaxHp, ActorAttrAddType.SUM_PERCENT_VAL, FP.Half)
            ),
            mode
        );

    [Fact]
    public void Only_a_spread_of_sizes_draws() =>
        Run(
            world =>
            {
                // A second generator with the same seed foretells the world's first number. The
                // check below fails if building the world or adding the plain monster drew
                // anything, since the world's generator would then be further on.
                var before = new TSRandom(1).genrand_int32();
                world.AddMonster();
                Assert.Equal(before, world.Context.random.genrand_int32());
                // The model of monster 2 has an offset ratio of ½, so its scale is drawn from 1 -
                // ½ to 1 + ½.
                var second = world.AddMonster(2);
                Assert.InRange(second.transform.Scale.x.AsFloat, 0.5, 1.5);
                // The drawn size must reach both the transform and the config data.
                Assert.Equal(second.transform.Scale.x, second.ConfigData.ActorScale);
            },
            Rows.Monster(),
            rows: [Rows.Monster(2, row => row.ModelID = 2), Rows.Model(2, row => row.ModelScaleOffsetRatio = FP.Half)]
        );

    [Fact]
    public void A_monster_walks_to_its_target_and_waits_there() =>
        Run(
            world =>
            {
                var monster = world.AddMonster(z: 6);
                monster.Target = world.AddWall();
                var places = new List<int>();
                for (var second = 0; second < 6; second++)
                {
                    // Noted before the steps of that second, so the first entry is the starting
                    // place. The monster covers one unit a second and the last two readings agree
                    // once it has arrived at 2.
                    places.Add(FP.Round(monster.Position.z).AsInt);
                    world.Run(30);
                }
                Assert.Equal([6, 5, 4, 3, 2, 2], places);
                // It walked toward lower z and still faces that way.
                Assert.Equal(TSVector.back, monster.Forward);
            },
            Rows.Monster(change: row => row.AITaskID = Rows.Loop),
            rows: Rows.WalkAndWait()
        );

    [Fact]
    public void A_monster_that_was_pushed_aside_stands_where_it_arrives() =>
        Run(
            world =>
            {
                var monster = world.AddMonster(z: 6);
                monster.Target = world.AddWall();
                world.Run(60);
                monster.Position += TSVector.right;
                // Goes step by step to catch the moment of arrival; the place noted there includes
                // the sideways push, so a later slide back in x would fail the test.
                while (monster.Position.z > 2)
                    world.Run();
                var place = monster.Position;
                world.Run(60);
                Assert.Equal(place, monster.Position);
            },
            Rows.Monster(change: row => row.AITaskID = Rows.Loop),
            rows: Rows.WalkAndWait()
        );

    [Fact]
    public void A_held_monster_stands_still() =>
        Run(
            world =>
            {
                var monster = world.AddMonster(z: 6);
                monster.Target = world.AddWall();
                world.Run(30);
                // Set on the living monster after it has begun to walk. Target and task stay, so
                // it walks on once the flag is cleared.
                monster.ConfigData.m_noMove = true;
                var place = monster.Position;
                world.Run(30);
                Assert.Equal(place, monster.Position);
                monster.ConfigData.m_noMove = false;
                world.Run(30);
                Assert.True(monster.Position.z < place.z);
            },
            Rows.Monster(change: row => row.AITaskID = Rows.Loop),
            rows: Rows.WalkAndWait()
        );

    /// <summary>
    /// The radius of the hit circle is the model's capsule radius times its scale: 1 × 2 = 2.
    /// </summary>
    [Fact]
    public void A_large_model_has_a_large_hit_circle() =>
        Run(
            world => Assert.Equal(2, world.AddMonster().ConfigData.RuntimeCapusRadius.AsInt),
            Rows.Monster(change: row => row.ModelID = 2),
            rows: Rows.Model(2, model => (model.CapsuleRadius, model.ModelScale) = (1, 2))
        );

    [Fact]
    public void A_monster_that_follows_in_both_directions_comes_nearer() =>
        Run(
            world =>
            {
                world.Run();
                var monster = world.AddMonster(z: 6);
                monster.Target = world.AddWall();
                world.Run(300);
                // After ten seconds it must have come from 6 to about 2, and not have passed
                // through the target.
                Assert.InRange(monster.Position.z.AsFloat, 0, 2.1f);
            },
            Rows.Monster(change: row => row.AITaskID = Rows.Follow),
            rows: Rows.Task(Rows.Follow, AITaskType.MoveFollowType, [], 2, 0, 0)
        );

    /// <summary>
    /// The World is built inside the callback, when the driver already holds all rows.
    /// </summary>
    private static void Run(
        Action<World> test,
        MonsterCfg monster,
        BattleLevelLogicType mode = BattleLevelLogicType.NormalLevelType,
        params BProtoBaseStruct[] rows
    ) => OwnThread.Run(new TestDriver().Add(Rows.Model(), monster).Add(rows), () => test(new World(mode)));
}
