/*
 * Checks the bag stage before a fight and the text form of item shapes. The first test lets a
 * battle wait in its bag stage, ends that stage by a player's command and looks when the fight
 * begins; the second reads shapes without any battle.
 */
namespace Holm.Battle.Tests;

public sealed class StageTests
{
    /// <summary>With a wish pool the items beside the bag fly there first.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void The_player_ends_the_bag_stage(int wishPool, bool isAtOnce) =>
        OwnThread.Run(
            new TestDriver()
                .Add(Rows.Level(level => (level.NoEnterMergeBag, level.BagItemLibId) = (0, 1), chapter => chapter.WishPoolID = wishPool))
                .Add(
                    Rows.Param(FuncIdDef.BattleRandomBagWeaponCnt, 3),
                    Rows.Param(FuncIdDef.BattleWishPoolEffectFlyTime, 1),
                    new BattleBagGroupLibCfg
                    {
                        LibID = 1,
                        GroupID = 1,
                        BaseWeight = 1,
                    },
                    new BattleBagItemRandomLibCfg
                    {
                        GroupID = 1,
                        ItemID = 7,
                        Weight = 1,
                        NotNeedPick = 1,
                    },
                    new BattleBagItemConfig
                    {
                        ItemID = 7,
                        ItemType = 1,
                        GraphDataID = 1,
                    },
                    new BattleBagItemGraphDataCfg { GraphDataID = 1, Data = "11" }
                ),
            () =>
            {
                var battle = new TestBattle();
                battle.Run(100);
                // After more than three seconds the stage still lasts: time alone does not end it
                // here.
                Assert.Equal(BattleGamePlayStage.MergeBagStage, battle.Context.logic.GetCurGamePlayStage());
                // As many items as BattleRandomBagWeaponCnt asks for.
                Assert.Equal(3, battle.Player.GetMergeBagData().AllOutBagItemDatas.Count);
                battle.Input.SendEndBagStageCmd(battle.Player);
                // One frame short of the second that the items fly with a wish pool. Without a
                // pool the fight is on by now; with one it begins within the next two frames.
                battle.Run(29);
                Assert.Equal(isAtOnce, battle.Context.logic.IsFightStage());
                battle.Run(2);
                Assert.True(battle.Context.logic.IsFightStage());
            }
        );

    [Theory]
    [InlineData("2110", "11/00")]
    [InlineData("3010111", "010/111")]
    [InlineData("31", "100")]
    [InlineData("21x1", "10/00")] // what came before the damage stays
    public void Shapes_are_read_row_by_row(string text, string rows)
    {
        // The first digit is the width, the others fill the rows from the left. "2110" is two wide
        // with the cells 1, 1, 0, and the missing fourth cell is empty. In "21x1" reading stops at
        // the x, so the last 1 is lost, though the height remains two.
        var shape = new GridGraphData(text);
        var cells = Enumerable
            .Range(0, shape.H)
            .Select(y => string.Concat(Enumerable.Range(0, shape.W).Select(x => shape.CheckIsFill(x, y) ? 1 : 0)));
        Assert.Equal(rows, string.Join('/', cells));
        // A column beyond the width is empty. If it ran on into the next row, "3010111" would find
        // the 1 that starts its second row.
        Assert.False(shape.CheckIsFill(shape.W, 0));
    }
}
