/*
 * Checks what a battle pays out: gold, boxes, bag items, task rewards, experience and skills, and
 * that drops still on their way arrive before the result is fixed. Most tests go through the
 * private Run, where the gun kills five monsters that drop from library 1, while library 2 serves
 * the box after the wave. A test supplies the rows of those libraries, so without them nothing
 * drops. The test of the libraries themselves needs no battle and asks BattleDropItemHelper
 * directly.
 */
namespace Holm.Battle.Tests;

public sealed class RewardTests
{
    /// <summary>
    /// The optFuncType of rows that give their full count without a random draw, which keeps the
    /// expected sums exact.
    /// </summary>
    private const byte Certain = 2;
    /// <summary>
    /// Item IDs that tie the rows of a test together. Box and Shield also serve as bag item IDs, so
    /// a box can hold items with its own number.
    /// </summary>
    private const int Gold = 10,
        Chest = 11,
        Box = 12,
        Shield = 20;

    /// <summary>Five monsters with seven gold each, of which the level gives three; then a chest with fifty.</summary>
    [Fact]
    public void Gold_arrives_before_the_battle_is_won() =>
        Run(
            battle =>
            {
                battle.RunToEnd();
                Assert.True(battle.Battle.IsBattleWin);
                // 21 from the monsters and 50 from the chest make 71. Gold needs time to fly and
                // the chest time to open, so a battle that ended with the last kill would report
                // less.
                Assert.Equal(3 * 7 + 50, battle.Battle.GetCurrSnap().m_listPlayerData[0].m_gold);
            },
            level => (level.GoldBootyLimit, level.WaveDropBoxLibId) = (3, 2),
            Drop(1, Gold),
            new BattleDropItemCfg
            {
                ItemId = Gold,
                FuncType = 3,
                FuncVal = [7, 1000],
            },
            new BattleDropCfg { ItemLibId = 2, DropCnt = 1 },
            Drop(2, Chest),
            new BattleDropItemCfg
            {
                ItemId = Chest,
                FuncType = 1,
                FuncVal = [50, 0],
            }
        );

    [Fact]
    public void Resting_gold_arrives_though_no_box_holds_the_win_up() =>
        Run(
            battle =>
            {
                battle.RunToEnd();
                // The limit of five lets the gold of all five monsters through, 35 in total. No
                // WaveDropBoxLibId is set, so there is no box to delay the end, and the flight
                // takes 2 instead of the usual half: the gold itself must hold the battle open.
                Assert.Equal(5 * 7, battle.Battle.GetCurrSnap().m_listPlayerData[0].m_gold);
            },
            level => level.GoldBootyLimit = 5,
            Rows.Param(FuncIdDef.BattleDropGoldFlyTime, 2),
            Drop(1, Gold),
            new BattleDropItemCfg
            {
                ItemId = Gold,
                FuncType = 3,
                FuncVal = [7, 1000],
            }
        );

    [Theory]
    [InlineData(2, 2, 3, 4, 0)] // certain items beyond the number asked for
    [InlineData(1, 0, 3, 3, 2)]
    [InlineData(0, 0, 3, 0, 0)]
    public void Libraries_give_certain_items_first(int firstCnt, int secondCnt, int asked, int given, int draws) =>
        OwnThread.Run(
            new TestDriver().Add(
                Drop(1, 1, firstCnt),
                Drop(1, 2, secondCnt),
                new BattleDropLibCfg
                {
                    ItemLibId = 1,
                    ItemId = 3,
                    optFuncType = 1,
                    optFuncVal = [firstCnt, 1],
                }
            ),
            () =>
            {
                // A new world starts with its own random source, so DrawCount covers this one
                // call.
                var context = new World().Context;
                var items = BattleDropItemHelper.GetRandomDropItemParam(context, 1, asked);
                // Certain counts of 2 and 2 give four items although three were asked for, without
                // a draw. One certain item leaves two places, filled by two draws. In the last
                // case the third row also gets 0 as its first value, so there is nothing to draw
                // and the list stays empty.
                Assert.Equal((given, draws), (items.Count, context.random.DrawCount));
            }
        );

    /// <summary>A box holds two items, and a task that only the victory ends promises another. They lie there for one merge stage.</summary>
    [Theory]
    [InlineData(1, new[] { Box, Box })]
    [InlineData(3, new[] { Box, Box, Shield })] // nobody merges after the chapter's last stage
    public void What_a_fight_brings_waits_for_the_next_merge_stage(int stage, int[] atEnd) =>
        Run(
            battle =>
            {
                battle.RunToEnd();
                var result = battle.Battle.GetCurrSnap().m_listPlayerData[0];
                // The box gives two items from bag library 1, which holds nothing but Box; the
                // task gives one from library 2, which holds nothing but Shield. Before the last
                // stage the Shield is still missing here, at stage 3 it is already in the list.
                Assert.Equal(atEnd, result.m_gridItemList.Select(item => item.ItemId));
                // The task is done in both cases, even where its item has not been handed out yet.
                Assert.Equal(1, result.m_battleTaskDataList[0].IsFin);
                // The first battle shows that the items are still there, the second that they are
                // gone.
                for (var battles = 0; battles < 2; battles++)
                {
                    // Uses the same table rows and takes over the items and task data of the
                    // battle before, as result is replaced in every round. The task data matters
                    // after stage 1, because the Shield still owed is known from there alone.
                    var next = new TestBattle(change: param =>
                    {
                        param.m_battlePlayerCreateParam[0].IsOpenBattleTask = 1;
                        param.m_battlePlayerCreateParam[0].BattleTaskDataList = result.m_battleTaskDataList;
                        param.m_battlePlayerCreateParam[0].GridItemDatas = result.m_gridItemList;
                    });
                    // One frame is enough to hand out the owed item and to clear away what has had
                    // its merge stage.
                    next.Run();
                    result = next.Battle.GetCurrSnap().m_listPlayerData[0];
                    // After either stage the next battle starts with the same three items.
                    Assert.Equal(battles == 0 ? [Box, Box, Shield] : [], result.m_gridItemList.Select(item => item.ItemId));
                }
            },
            level => (level.Stage, level.WaveDropBoxLibId) = (stage, 2),
            new BattleDropCfg { ItemLibId = 2, DropCnt = 1 },
            Drop(2, Box),
            new BattleDropItemCfg
            {
                ItemId = Box,
                FuncType = 5,
                FuncVal = [2, 1],
            },
            new BattleBagGroupLibCfg
            {
                LibID = 1,
                GroupID = 1,
                BaseWeight = 1,
            },
            new BattleBagItemRandomLibCfg
            {
                GroupID = 1,
                ItemID = Box,
                Weight = 1,
                NotNeedPick = 1,
            },
            new BattleBagGroupLibCfg
            {
                LibID = 2,
                GroupID = 2,
                BaseWeight = 1,
            },
            new BattleBagItemRandomLibCfg
            {
                GroupID = 2,
                ItemID = Shield,
                Weight = 1,
                NotNeedPick = 1,
            },
            new BattleBagItemConfig
            {
                ItemID = Box,
                ItemType = 1,
                GraphDataID = 1,
            },
            new BattleBagItemConfig
            {
                ItemID = Shield,
                ItemType = 1,
                GraphDataID = 1,
            },
            new BattleBagItemGraphDataCfg { GraphDataID = 1, Data = "11" },
            new BattleTaskLibConfig { TaskLibId = 1, TaskId = 1 },
            new BattleTaskConfig
            {
                TaskId = 1,
                TaskType = 3,
                TaskParamList = [1, 0, 0, 0],
                TaskBootyType = 2,
                TaskBootyParamList = [2, 1],
            }
        );

    [Theory]
    [InlineData(30, 3, 5)] // two levels
    [InlineData(4, 1, 9)]
    [InlineData(100, 4, 0)] // nothing beyond the last level
    public void Experience_becomes_levels(int gain, int level, int exp) =>
        Run(
            battle =>
            {
                battle.Player.AddExp(gain);
                // Run starts the player with 5 Exp. A gain of 30 makes 35; less 10 and 20 for two
                // levels, 5 remain at level 3. A gain of 4 stays below 10. A gain of 100 pays for
                // three levels, 60 in total, and the other 45 are dropped at level 4.
                Assert.Equal((level, exp), (battle.Player.Level, battle.Player.Exp));
                // Adding no level must leave the Exp as it is.
                battle.Player.AddLv(0);
                Assert.Equal(exp, battle.Player.Exp);
            },
            _ => { },
            new BattleLvUpConfig { LvNum = 1, NeedExp = 10 },
            new BattleLvUpConfig { LvNum = 2, NeedExp = 20 },
            new BattleLvUpConfig { LvNum = 3, NeedExp = 30 }
        );

    [Fact]
    public void A_slow_box_of_skills_opens_before_the_battle_is_won() =>
        Run(
            battle =>
            {
                battle.RunToEnd();
                // The rows give this kind of box a delay of 1 and an opening time of 2, both
                // longer than the halves of a common box. The skills are there at the end just if
                // the win waited for them.
                Assert.NotEmpty(battle.Player.GetCacheSkillData());
            },
            level => level.WaveDropBoxLibId = 2,
            [
                .. BuildOfferTests.Library(5),
                new BuildBoxRandomWidgetConfig
                {
                    ItemID = Box,
                    SkillNum = 1,
                    Weight = 1,
                },
                Rows.Param(FuncIdDef.BattleDropBuildBoxOpenDelay, 1),
                Rows.Param(FuncIdDef.BattleOpenBuildBoxDurTime, 2),
                new BattleDropCfg { ItemLibId = 2, DropCnt = 1 },
                Drop(2, Box),
                new BattleDropItemCfg
                {
                    ItemId = Box,
                    FuncType = (byte)DropItemFuncType.RANDOM_BUIL_CHEAT,
                    FuncVal = [1, 0],
                },
            ]
        );

    /// <summary>
    /// The count is the first of the two values; the second plays no part in these tests and stays
    /// 0.
    /// </summary>
    private static BattleDropLibCfg Drop(uint library, uint item, int count = 1) =>
        new()
        {
            ItemLibId = library,
            ItemId = item,
            optFuncType = Certain,
            optFuncVal = [count, 0],
        };

    /// <summary>The gun kills five monsters, each of which may drop what library 1 has.</summary>
    private static void Run(Action<TestBattle> test, Action<LevelBaseConfig> level, params BProtoBaseStruct[] rows)
    {
        var levelRows = Rows.Level(level, chapter => chapter.BattleTaskLibId = 1);
        // Single throws unless the level has exactly one monster pool, so a change in Rows.Level
        // shows up here at once. The row is altered in place before levelRows goes to the driver.
        var pool = levelRows.OfType<MonsterPoolConfig>().Single();
        // Links the monsters to the rows that a test creates with Drop(1, ...).
        pool.DropItemPoolID = 1;
        pool.DropItemNum = 1;
        pool.DropItemProb = 2;
        OwnThread.Run(
            new TestDriver()
                .Add(levelRows)
                .AddWeapons()
                .Add(
                    Rows.Model(),
                    Rows.Monster(),
                    Rows.Wave(5),
                    Rows.Param(FuncIdDef.BattleDropBoxOpenDelay, FP.Half),
                    Rows.Param(FuncIdDef.BattleOpenBoxDurTime, FP.Half),
                    Rows.Param(FuncIdDef.BattleDropGoldFlyTime, FP.Half)
                )
                .Add(rows),
            () =>
                test(
                    new TestBattle(change: param =>
                    {
                        // Needed for the test with a task; where no task rows are given there is
                        // nothing to fulfil.
                        param.m_battlePlayerCreateParam[0].IsOpenBattleTask = 1;
                        // The start value behind the sums in Experience_becomes_levels.
                        param.m_battlePlayerCreateParam[0].Exp = 5;
                    })
                )
        );
    }
}
