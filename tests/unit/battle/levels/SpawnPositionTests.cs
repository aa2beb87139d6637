/*
 * Checks where LevelBronHelp puts monsters for the ways of distributing them over an area. Every
 * test calls Layout, which loads one area row, prepares the helper for a number of monsters, asks
 * it for places one after the other and also reports how many random numbers were drawn.
 */
namespace Holm.Battle.Tests;

public sealed class SpawnPositionTests
{
    [Fact]
    public void Rows_swing_around_the_middle_and_move_on_at_the_edge() =>
        Assert.Equal(
            [(-2, 8), (0, 8), (-2, 8), (0, 8), (0, 10), (-2, 8)],
            Layout(BornDistributeType.BORN_DISTRIBUTE_BY_BLANCE, monsters: 6, gap: 2, takes: 6, out _)
        );

    [Fact]
    public void Random_places_are_drawn_once_and_used_in_turn()
    {
        var places = Layout(BornDistributeType.BORN_DISTRIBUTE_BY_RANDOM, monsters: 3, gap: 0, takes: 7, out var draws);
        // Two coordinates for each of three places. Seven takes go twice through the places and
        // then begin again, without further draws.
        Assert.Equal(6, draws);
        Assert.Equal(places[..3], places[3..6]);
        Assert.Equal(places[0], places[6]);
    }

    [Fact]
    public void Too_wide_a_gap_leaves_one_place()
    {
        var places = Layout(BornDistributeType.BORN_DISTRIBUTE_BY_RANDOM_GAPPED, monsters: 3, gap: 50, takes: 3, out var draws);
        // No two places 50 apart fit into 6 × 4, so the search has to give up. At two draws a
        // place, 200 draws are 100 tries.
        Assert.Equal(200, draws);
        Assert.Single(places.Distinct());
    }

    /// <summary>
    /// Type 0 leaves the vector passed by reference untouched, so the zero from Layout comes back
    /// and not the area's middle at 10.
    /// </summary>
    [Fact]
    public void Without_a_layout_the_position_stays() => Assert.Equal([(0, 0)], Layout(0, monsters: 1, gap: 0, takes: 1, out _));

    /// <summary>Places of an area of 6 × 4 whose middle is 10 before the wall, rounded down.</summary>
    private static (int X, int Z)[] Layout(BornDistributeType type, int monsters, int gap, int takes, out int draws)
    {
        var places = new (int, int)[takes];
        // A lambda cannot capture an out parameter, so the count takes the way through a local.
        var drawn = 0;
        var row = new BornPointPoolConfig
        {
            BornPointPoolID = 1,
            AreaType = 1,
            DistributeType = (byte)type,
            Gap = gap,
            CenterPos = new LevelPos { Y = 10 },
            OutsideSize = new LevelPos { X = 3, Y = 2 },
        };
        OwnThread.Run(
            new TestDriver().Add(row),
            () =>
            {
                var world = new World();
                var wall = world.AddWall();
                var help = new LevelBronHelp(world.Context);
                help.Init(1, monsters);
                for (var i = 0; i < takes; i++)
                {
                    // Starts from zero at every take, so no place depends on the one before.
                    var position = TSVector.zero;
                    help.GetBronVector(wall, ref position);
                    places[i] = (position.x.AsInt, position.z.AsInt);
                }
                drawn = world.Context.random.DrawCount;
            }
        );
        draws = drawn;
        return places;
    }
}
