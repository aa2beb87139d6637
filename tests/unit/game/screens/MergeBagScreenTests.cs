/*
 * Shows the merge bag's widget in a window on a test stage and compares the places of its pieces
 * with the data behind it. The data sits in a BattleMergeBagMgr, which the shared
 * BattleMergeBagUICtrl gets through SetBag; Add changes the data and has the controller refresh,
 * after which the widget holds a matching item. Other tests record new or moved cells in the
 * controller and ask it what is open. Since the controller outlives a test, Dispose clears it.
 */
using Holm.Battle;
using Holm.Game.Tests.UI;

namespace Holm.Game.Tests.Screens;

/// <summary>The merge bag on the screen, 6 by 5 cells of which 4 by 3 in the middle are open.</summary>
public sealed class MergeBagScreenTests : IDisposable
{
    private const int Width = 6,
        Height = 5;
    private const string Corner = "20111",
        Cell = "11",
        Lying = "211",
        OpenCells = "m_tfUnlockGridItemRoot";

    private readonly UIStage m_stage = new((nameof(BagWindow), "<Window/>"));
    private readonly BattleMergeBagMgr m_bag = new(null!);
    private readonly BattleMergeBagUIWidget m_widget;
    private uint m_uid = 1;

    public MergeBagScreenTests()
    {
        (m_bag.m_mergeBagData.MaxX, m_bag.m_mergeBagData.MaxY) = (Width, Height);
        // Opens columns 1 to 4 of rows 1 to 3, which leaves a locked rim all around. This happens
        // before SetBag, so the widget starts with the finished grid.
        for (var y = 1; y <= 3; y++)
        for (var x = 1; x <= 4; x++)
            m_bag.m_mergeBagData.UnlockGridDataList.Add(new MergeBagUnlockGirdData { GridIdx = At(x, y) });
        Ctrl.SetBag(m_bag);
        m_widget = UISys.Mgr.ShowWindow<BagWindow>(false)!.CreateWidgetByType<BattleMergeBagUIWidget>()!;
    }

    private static BattleMergeBagUICtrl Ctrl => BattleMergeBagUICtrl.Instance;

    public void Dispose()
    {
        Ctrl.ClearCacheData();
        Ctrl.OnLeaveBattle();
        m_stage.Dispose();
        // Asked after the stage is gone, so that exceptions during its teardown count as well.
        Assert.Empty(m_stage.Exceptions);
    }

    /// <summary>
    /// Lying takes two cells side by side: from (3, 2) it reaches column 4, which is open, and from
    /// (4, 2) column 5, which is locked.
    /// </summary>
    [Theory]
    [InlineData(Cell, 1, 1, true)]
    [InlineData(Cell, 4, 3, true)]
    [InlineData(Cell, 0, 1, false)] // locked
    [InlineData(Lying, 3, 2, true)]
    [InlineData(Lying, 4, 2, false)] // half of it locked
    [InlineData(Corner, 1, 2, true)]
    [InlineData(Corner, 0, 2, false)] // the free corner may lie on a locked cell, but not the upper one beside it
    public void A_held_piece_finds_the_cell_below_its_first_one(string shape, int x, int y, bool fits)
    {
        var item = Add(shape, -1);
        // Its middle is under the pointer.
        item.transform.position = UIStage.Find(OpenCells)!.TransformPoint(CellPlace(x, y) + item.GetCenterOffset());
        // The cell is found even where the piece doesn't fit. Only the next check looks at the
        // locks.
        Assert.Equal(At(x, y), m_widget.GetCurBagUIItemGridx(item));
        Assert.Equal(fits, m_widget.CheckInTotalBagAndUnlockState(item, true, null));
    }

    [Fact]
    public void Pieces_lie_where_the_bag_has_them_and_their_widgets_are_used_again()
    {
        var first = Add(Lying, At(2, 2));
        m_stage.Wait(1);
        Assert.Equal(BagItemState.InBag, first.ItemState);
        Assert.True(Vector3.Distance(PlaceOf(2, 2), first.transform.position) < 0.01f);

        // With the data gone, the refresh in Add frees the first widget and hands it to the new
        // piece. Its state has to change too, or the piece would pass for one in the bag.
        m_bag.m_mergeBagData.AllItemDatas.Clear();
        Assert.Same(first, Add(Cell, -1));
        Assert.Equal(BagItemState.OutBag, first.ItemState);
    }

    [Fact]
    public void Offered_pieces_stand_in_a_row_around_the_middle()
    {
        var items = Enumerable.Range(0, 3).Select(_ => Add(Cell, -1)).ToArray();
        m_stage.Wait(1);
        // Three pieces stand 140 apart, the middle one at 0. The positions are rounded because
        // they are floats.
        Assert.Equal([-140, 0, 140], items.Select(static item => MathF.Round(item.transform.localPosition.x)));
    }

    /// <summary>
    /// (5, 1) touches the open cell (4, 1), and (5, 0) is linked through it. (0, 0) and (5, 4) meet
    /// the open cells only at a corner, so they stay alone.
    /// </summary>
    [Theory]
    [InlineData(new[] { 5, 1 }, new[] { 5, 0 }, 0)] // the second only touches the first
    [InlineData(new[] { 5, 1 }, new[] { 0, 0 }, 1)] // a corner is no side
    [InlineData(new[] { 0, 0 }, new[] { 5, 4 }, 2)]
    public void New_cells_count_when_they_are_linked_to_the_open_ones(int[] first, int[] second, int alone)
    {
        Ctrl.RecordUnlockGrid(1, At(first[0], first[1]), [At(first[0], first[1])]);
        Ctrl.RecordUnlockGrid(2, At(second[0], second[1]), [At(second[0], second[1])]);
        // The call returns the pieces that have no link. Afterwards the first cell is no longer
        // recorded, whether it was linked or not.
        Assert.Equal(alone, Ctrl.ConfirmEditorBagOper().Count);
        Assert.False(Ctrl.CheckIsRecordUnlockGrid([At(first[0], first[1])]));
    }

    [Fact]
    public void The_open_cells_are_asked_for_where_they_have_been_moved()
    {
        // One column to the right, the open cells are columns 2 to 5, so (1, 1) is closed and (5,
        // 1) open.
        Ctrl.RecordMoveGrid(1, 0);
        Assert.Equal((false, true), (Ctrl.CheckIsUnlock(At(1, 1)), Ctrl.CheckIsUnlock(At(5, 1))));
    }

    /// <summary>The next stage's pieces have the same numbers: the first one there isn't the one that was set down here.</summary>
    [Fact]
    public void New_cells_that_nobody_has_confirmed_are_gone_with_their_stage()
    {
        Add(Cell, -1);
        m_widget.ChangeEditorBagMode(true, false);
        Ctrl.RecordUnlockGrid(1, At(5, 1), [At(5, 1)]);
        var next = new BattleMergeBagMgr(null!);
        (next.m_mergeBagData.MaxX, next.m_mergeBagData.MaxY) = (Width, Height);
        // The next bag has the same open cells and pieces, so only the unconfirmed record could
        // make a difference.
        next.m_mergeBagData.UnlockGridDataList.AddRange(m_bag.m_mergeBagData.UnlockGridDataList);
        next.m_mergeBagData.AllItemDatas.AddRange(m_bag.m_mergeBagData.AllItemDatas);
        Ctrl.SetBag(next);
        Assert.Equal((false, false), (Ctrl.IsSetDown(1), Ctrl.CheckIsRecordUnlockGrid([At(5, 1)])));
        Assert.Null(UIStage.Find("m_btnConfirm"));
    }

    /// <summary>
    /// Cells are numbered row by row from 0: (1, 1) is 7 and (4, 3) is 22.
    /// </summary>
    private static int At(int x, int y) => x + y * Width;

    /// <summary>An item comes into the bag, or to the row beside it.</summary>
    private BattleMergeBagUIItem Add(string shape, int cell)
    {
        var items = m_bag.m_mergeBagData.AllItemDatas;
        var data = new BattleBagItemData
        {
            uid = m_uid++,
            ItemType = (int)Holm.Battle.BattleBagItemType.BATTLE_BAG_ITEM_TYPE_BULLET,
            GraphData = new GridGraphData(shape),
            GridIdx = cell,
            MergeLv = 1,
        };
        items.Add(data);
        // The widget makes its item during this refresh; before it, GetBagItem wouldn't know the
        // number.
        Ctrl.DoRefreshAll();
        return m_widget.GetBagItem(data.uid)!;
    }

    private static Vector3 PlaceOf(int x, int y) => UIStage.Find(OpenCells)!.TransformPoint(CellPlace(x, y));

    /// <summary>
    /// The middle of a cell, measured from the middle of the grid. For (2, 2), x is 2.5 - 3, half a
    /// pitch to the left, and y is 2.5 - 2.5, so 0.
    /// </summary>
    private static Vector3 CellPlace(int x, int y) =>
        new((x + 0.5f - Width / 2f) * Ctrl.Pitch.x, (y + 0.5f - Height / 2f) * Ctrl.Pitch.y, 0);

    private sealed class BagWindow : UIWindow;
}
