/*
 * Checks which monsters a target search returns, and in what order. Find sets up a wall and the
 * given monsters, runs the search from the wall's position, and turns the actors found into
 * letters by the order in which they were added. The shared rows use A at (0, 3), B at (0, 8), C
 * at (-6, 2) and the boss D at (3, 9), with 50, 20, 90 and 10 HP.
 */
namespace Holm.Battle.Tests;

public sealed class TargetTests
{
    private const uint Common = 1,
        Boss = 2;

    /// <summary>A wall at the bottom looks for monsters. Each stands at a place, has HP, and is called by the order of its coming.</summary>
    private static void Find(string expected, SearchTargetParam param, int count, params (int X, int Z, int Hp, uint Kind)[] monsters) =>
        OwnThread.Run(
            new TestDriver().Add(Rows.Model(), Rows.Monster(), Rows.Monster(Boss, monster => monster.Type = 3)),
            () =>
            {
                var world = new World();
                var wall = world.AddWall();
                foreach (var (x, z, hp, kind) in monsters)
                {
                    var monster = world.AddMonster(kind);
                    monster.Position = new TSVector(x, 0, z);
                    monster.ActorData.Hp = hp;
                }
                var found = new List<ActorEntity>();
                world.Actors.FindTargetHelper.FindTargetBySeleEnemyParam(
                    wall,
                    wall.Position,
                    param,
                    0,
                    0,
                    false,
                    count,
                    null,
                    found,
                    true,
                    false
                );
                // Relies on actor ids that run on from the wall's: the first monster has the next
                // id and becomes A. Adding another actor between them would shift the letters.
                Assert.Equal(expected, string.Concat(found.Select(monster => (char)('A' + monster.ActorID - wall.ActorID - 1))));
            }
        );

    /// <summary>
    /// Along the field only z counts, so C at 2 comes before A at 3. In a straight line A is 3 away
    /// and C about 6.3, which turns them round and leaves only A within 4. The box of length 8
    /// already leaves out B at z 8. Filling up to six repeats the order C, A, B, D from its start.
    /// </summary>
    public static TheoryData<string, string, SearchTargetParam, int> Searches =>
        new()
        {
            { "nearest along the field", "CA", new SearchTargetParam(), 2 },
            {
                "nearest as the crow flies",
                "AC",
                new SearchTargetParam { m_sortType = FindNearSortType.SortByEuclideanDis },
                2
            },
            {
                "within reach",
                "A",
                new SearchTargetParam { m_sortType = FindNearSortType.SortByEuclideanDis, m_distance = 4 },
                4
            },
            {
                "in a box ahead",
                "A",
                new SearchTargetParam
                {
                    m_selectRangeType = SkillElemRuleSelectRangeType.ActorRect,
                    m_width = 2,
                    m_length = 8,
                },
                4
            },
            {
                "weakest",
                "DB",
                new SearchTargetParam { m_targetSelectType = SkillDispFindTargetType.MinHp },
                2
            },
            {
                "strongest",
                "C",
                new SearchTargetParam { m_targetSelectType = SkillDispFindTargetType.MaxHp },
                1
            },
            {
                "the boss first, who is also the nearest of the rest",
                "DC",
                new SearchTargetParam { m_bossPriority = true },
                2
            },
            {
                "straight ahead first",
                "AB",
                new SearchTargetParam { m_midPriorityRadius = 20 },
                2
            },
            {
                "some of them twice",
                "CABDCA",
                new SearchTargetParam { m_fillTarget = true },
                6
            },
            {
                "nobody",
                "",
                new SearchTargetParam { m_selectRangeType = SkillElemRuleSelectRangeType.SrceenRange },
                2
            },
        };

    [Theory, MemberData(nameof(Searches))]
    public void Targets_are_chosen_as_wanted(string name, string expected, SearchTargetParam param, int count)
    {
        // The name only labels the row and has no part in the search.
        Assert.NotNull(name);
        Find(expected, param, count, (0, 3, 50, Common), (0, 8, 20, Common), (-6, 2, 90, Common), (3, 9, 10, Boss));
    }

    /// <summary>
    /// B and C tie at z 3, and A is farther off. The expected B needs a repeatable random pick, so
    /// a change in the numbers drawn earlier may turn it into C.
    /// </summary>
    [Fact]
    public void One_of_the_first_row_is_taken_by_chance() =>
        Find("B", new SearchTargetParam(), 1, (0, 9, 1, Common), (0, 3, 1, Common), (1, 3, 1, Common));
}
