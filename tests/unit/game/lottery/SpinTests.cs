/*
 * Spins three kinds of wheel on a test stage and checks where each one stops. A test fills the
 * wheel's data singleton, shows the widget or window, hands over a server reply and lets frames
 * pass until the spin is over. Where it rests is then read from the scene itself, by position or
 * by the brightness of cells. The singletons outlive a test, so Dispose logs the role out of each.
 */
using Holm.Game.Tests.UI;

namespace Holm.Game.Tests.Lottery;

/// <summary>Each wheel comes to rest on the cell that the server has paid.</summary>
public sealed class SpinTests : IDisposable
{
    /// <summary>
    /// Seconds that a spin may take at most. LastLit turns them into 5 * 60 = 300 frames.
    /// </summary>
    private const float LongEnough = 5;

    private readonly UIStage m_stage = new(("HostWindow", "<Window/>"));

    public void Dispose()
    {
        m_stage.Dispose();
        LuckWheelDataMgr.Instance.OnRoleLogout();
        DuShiMiZangDataMgr.Instance.OnRoleLogout();
        YongPanDataMgr.Instance.OnRoleLogout();
        // Comes last, so that a failure here cannot keep the singletons from being reset.
        Assert.Empty(m_stage.Exceptions);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_pointer_points_at_the_cell_that_was_hit(bool isSkipped)
    {
        var cfg = new CSNotifyTurnTableCfg();
        // The index is taken before the count is read again on the right, so place 0 gets id 1 and
        // place 5 gets id 6.
        while (cfg.GridCfgCnt < 6)
            cfg.GridCfgList[cfg.GridCfgCnt++] = new() { GridID = (uint)cfg.GridCfgCnt };
        LuckWheelDataMgr.Instance.UpdateEastHanCfg(cfg);
        var wheel = Make<LuckWheelItem>();
        wheel.InitLuckWheel();

        // Hits 3 twice running, so a spin that starts on its own target is covered, then jumps
        // both up and down from where the wheel last stopped.
        foreach (var hit in new uint[] { 3, 3, 6, 1, 5, 2, 4 })
        {
            var reply = new CSTurnTableLotteryRes { HitGridCnt = 1 };
            reply.HitGridList[0] = hit;
            wheel.TurnTableSucc(reply, isSkipped);
            Assert.Equal(!isSkipped, wheel.IsTurning);
            m_stage.Wait(LongEnough);

            // The cell seen from the pointer: x near 0 puts it on the pointer's axis, and y above
            // 0 puts it ahead. Without the second check, pointing directly away from the cell
            // would pass.
            var cell = UIStage.Find("m_tfPoint")!.InverseTransformPoint(UIStage.Find($"cell{hit}")!.position);
            Assert.Equal(0, cell.x, 0.5f);
            Assert.True(cell.y > 0 && !wheel.IsTurning);
        }
    }

    [Fact]
    public void The_treasure_wheels_light_ends_on_the_first_cell_that_was_hit()
    {
        var cfg = new CSNotifyXianJunActCfg();
        // Ids run against the places, from 99 at place 0 down to 88 at place 11, so a wheel that
        // mixes up id and place stops on the wrong cell.
        while (cfg.XianJunActCfgCnt < 12)
            cfg.XianJunActCfgList[cfg.XianJunActCfgCnt++] = new() { CellID = 100 - cfg.XianJunActCfgCnt };
        DuShiMiZangDataMgr.Instance.UpdateActCfg(cfg);
        var wheel = Make<XianJunBaoKuWheelPage>();

        foreach (var place in new[] { 0, 7, 11 })
        {
            var reply = new CSXianJunActTurnRes();
            // The reply claims as many hits as its array can hold, but the test fills in the first
            // alone, where the light has to stop.
            reply.HitCellList.HitCellCnt = (uint)reply.HitCellList.HitCellID.Length;
            reply.HitCellList.HitCellID[0] = cfg.XianJunActCfgList[place].CellID;
            wheel.SetTargetList(reply, false);

            Assert.Equal(place, LastLit(UIStage.Find("m_tfItemNode")!, () => wheel.IsTurning));
        }
    }

    [Fact]
    public void The_light_runs_on_the_layer_where_the_draw_began_and_the_highlight_climbs_after_it()
    {
        var (data, cfg) = (YongPanDataMgr.Instance, new CSNotifyPeakActCfg());
        // Awards are numbered 1 to 7 through all layers. Layer 2 holds awards 3, 4 and 5, so award
        // 4 is its second cell, index 1.
        foreach (var layer in new uint[] { 1, 1, 2, 2, 2, 3, 4 })
            cfg.CfgList[cfg.CfgCnt++] = new() { DangWei = layer, AwardNO = cfg.CfgCnt };
        data.UpdateCfg(cfg);
        data.UpdateData(new() { FloorCnt = 2 });
        UISys.Mgr.ShowWindow<YongPanUI>(false);

        var reply = new CSPeakActDrawRes { AwardNO = 4 };
        reply.BootyAwardList.AwardItemCnt = 1;
        reply.BootyAwardList.AwardItem[0] = new();
        // The new floor arrives before the light starts. The spin must still run on layer 2, and
        // the highlight may move to 3 only when it ends.
        data.UpdateData(new() { FloorCnt = 3 });
        data.UpdateBootyAward(reply);
        data.IsFindingAward = true;
        GameEvent.Get<IWelfareUI>().YongPanStartTurn();

        Assert.Equal([2], Highlighted());
        Assert.Equal(1, LastLit(UIStage.Find("m_itemLayer2")!.FindDeep("m_rectAwardParent")!, () => data.IsTurning));
        Assert.Equal([3], Highlighted());

        static int[] Highlighted() =>
            [
                .. Enumerable
                    .Range(1, 4)
                    .Where(layer => UIStage.Find($"m_itemLayer{layer}")!.FindDeep("m_goSelPanel")!.sceneObject.activeSelf),
            ];
    }

    private static T Make<T>()
        where T : UIWindowWidget, new()
    {
        // A widget needs a window to live in, so an empty one is shown first.
        var host = UISys.Mgr.ShowWindow<HostWindow>(false)!;
        return host.CreateWidgetByType<T>(host.transform)!;
    }

    /// <summary>The brightest of some cells in the moment in which a spin ends.</summary>
    private int LastLit(Transform cells, Func<bool> isTurning)
    {
        // Steps frame by frame, since the brightness counts at the very end of the spin. The limit
        // makes a spin that does not end fail the next check instead of hanging the test.
        for (var frames = 0; isTurning() && frames < LongEnough * 60; frames++)
            m_stage.Engine.Step();
        Assert.False(isTurning());
        return Enumerable.Range(0, cells.childCount).MaxBy(i => cells.GetChild(i).FindDeep("m_imgSelect")!.GetComponent<Image>()!.color.a);
    }

    private sealed class HostWindow : UIWindow;
}
