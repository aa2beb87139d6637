/*
 * Checks which stars a player has earned when a star challenge is judged. Run turns a short text
 * into the chapter's conditions, lays out a fixed bag and purse and hands the battle to the test,
 * which calls ProcessAllTask and reads ChallengeStarCnt. In ordinary chapters that number is a set
 * of bits, one per condition in the order of the text, while a boss chapter yields a plain count.
 */
using static Holm.Battle.Tests.BagBattle;

namespace Holm.Battle.Tests;

/// <summary>A player with 120 gold, half of the HP, two swords (one of them merged) and a spear.</summary>
public sealed class StarTests
{
    /// <summary>
    /// The first row, with 120 gold: 120 is reached and sets bit 0, the empty condition sets
    /// nothing, and 121 is missed, so the result is 1.
    /// </summary>
    [Theory]
    [InlineData("1,120,0 0,0,0 1,121,0", 3, true, 1)] // unused conditions take no star
    [InlineData("2,2,0 2,1,0 3,2,0", 3, true, 0b101)]
    [InlineData("3,3,0 4,3,0 4,4,0", 3, true, 0b010)]
    [InlineData("5,1,2 5,2,2 5,3,1", 3, true, 0b101)]
    [InlineData("6,50,0 6,51,0 9,0,0", 3, true, 1)]
    [InlineData("1,0,0 1,0,0 1,0,0", 2, true, 0b1000)] // not the last stage: the stars of before stay
    [InlineData("1,0,0 1,0,0 1,0,0", 3, false, 0b1000)]
    public void Conditions_are_judged_at_the_end(string conditions, int stage, bool isWin, int stars) =>
        Run(
            1,
            conditions,
            stage,
            battle =>
            {
                // A bit above the three conditions stands for stars from before. It must survive
                // each case, so new stars have to be added to the number rather than replace it.
                battle.Player.ChallengeStarCnt = 0b1000;
                new BattleStarCtrl(battle.Player).ProcessAllTask(isWin);
                Assert.Equal(stars | 0b1000, battle.Player.ChallengeStarCnt);
            }
        );

    /// <summary>
    /// The conditions are the same in both cases. In stage 3 a win counts 3 and a defeat only the 2
    /// stages before it.
    /// </summary>
    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 2)]
    public void A_boss_chapter_counts_stages(bool isWin, int stars) =>
        Run(
            3,
            "1,0,0 1,0,0 1,0,0",
            3,
            battle =>
            {
                new BattleStarCtrl(battle.Player).ProcessAllTask(isWin);
                Assert.Equal(stars, battle.Player.ChallengeStarCnt);
            }
        );

    /// <summary>
    /// Each condition is written as type,param1,param2, with blanks between them. LibID 5 has to
    /// match the ID in the start parameters.
    /// </summary>
    private static void Run(int chapterType, string conditions, int stage, Action<TestBattle> test) =>
        BagBattle.Run(
            level => level.Stage = stage,
            param =>
            {
                param.m_levelLogicType = (int)LevelLogicType.StarChallengeType;
                param.StarChallengeData.LIbID = 5;
                param.m_battlePlayerCreateParam[0].hp = 500;
            },
            battle =>
            {
                Put(battle, "11@0 12@1 21@2");
                battle.Player.Gold = 120;
                test(battle);
            },
            Rows.Param(FuncIdDef.StarChallengeForceGraphID, 1),
            new StarChallengeChapterConfig
            {
                LibID = 5,
                ChapterID = 1,
                ChapterType = chapterType,
                StarInfo =
                [
                    .. conditions
                        .Split(' ')
                        .Select(text => text.Split(',').Select(int.Parse).ToArray())
                        .Select(values => new StarChallengeStarConfig
                        {
                            ConditionType = values[0],
                            ConditionParam1 = values[1],
                            ConditionParam2 = values[2],
                        }),
                ],
            }
        );
}
