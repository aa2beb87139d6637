/*
 * Checks how frames of the relay are put in order and how fast they are run. The set is made for
 * 30 frames a second and fed at 15, so server frame n becomes battle frames 2n - 1 and 2n. Receive
 * hands in a server frame whose only command is a skill with the frame's own number, which lets a
 * test see where each came from. Frames are asked for with CanRunNextFrame and given back with
 * EndFrame, one after another.
 */
namespace Holm.Battle.Tests;

public class RelayFrameTests
{
    private readonly RelayFrameDataSet m_frames = new(30);

    public RelayFrameTests() => m_frames.Init(0, [], 15);

    [Fact]
    public void Frames_run_in_order_however_they_arrive()
    {
        // Frames 3 and 5 come too early and have to wait, and 1, 2 and 3 come more than once.
        // Still each may run only once.
        foreach (var frame in new uint[] { 1, 1, 3, 5, 3, 2, 2, 4, 1 })
            Receive(frame);

        for (var frame = 1u; frame <= 10; frame++)
        {
            Assert.True(m_frames.CanRunNextFrame(frame));
            var data = m_frames.GetFrameData(frame);
            Assert.Equal(frame, data.FrameID);
            // The first of the two carries the commands of both.
            Assert.Equal(frame % 2 == 1 ? 1 : 0, data.PlayerCount);
            // Battle frame 5 carries the command of server frame (5 + 1) / 2 = 3.
            if (data.PlayerCount == 1)
                Assert.Equal((frame + 1) / 2, data.PlayerData[0].FrameCmdData[0].Data.UseXianFaSkill!.SkillID);
            m_frames.EndFrame(frame);
        }
        Assert.Equal(5u, m_frames.RecvedRunSvrFrameId);
        Assert.False(m_frames.CanRunNextFrame(11));
    }

    [Fact]
    public void Nothing_runs_beyond_a_missing_frame()
    {
        foreach (var frame in new uint[] { 1, 3, 4 })
            Receive(frame);

        // Server frame 1 gives battle frames 1 and 2. Frames 3 and 4 are there, but wait for
        // server frame 2.
        Assert.True(m_frames.CanRunNextFrame(2));
        Assert.False(m_frames.CanRunNextFrame(3));
        Assert.Equal(1u, m_frames.RecvedRunSvrFrameId);
    }

    [Fact]
    public void A_burst_is_spread_over_the_updates_that_follow() =>
        OwnThread.Run(() =>
        {
            var driver = new TestDriver { Time = 10 };
            BattleCoreMgr.RegDriver(driver);
            var pace = new RelaySmoothTimeFrame();
            pace.BindSource(45, m_frames);
            var next = 1u;
            for (var frame = 1u; frame <= 3; frame++)
                Receive(frame);
            // Six frames wait: the window opens to six, one runs by the clock and none besides.
            Assert.Equal(1, RunUpdate());
            Assert.Equal(6, pace.SmoothWindowCount);

            // With the window at its widest, what is beyond it runs at once.
            for (var frame = 4u; frame <= 11; frame++)
                Receive(frame);
            Receive(12);
            // Twelve server frames make 24 battle frames, of which one has run. Of the 23 that
            // wait, nine run now and 14 stay, one less than the window of 15.
            driver.Time += 0.1;
            Assert.Equal(23 - 14, RunUpdate());
            Assert.Equal(15, pace.SmoothWindowCount);

            // From here on, one after another at 45 a second.
            var ran = 0;
            // Twelve updates are 0.2 seconds, which is nine frames at 45 a second, give or take
            // one.
            for (var update = 0; update < 12; update++)
            {
                driver.Time += 1.0 / 60;
                ran += RunUpdate();
            }
            Assert.InRange(ran, 8, 10);

            // Counts as one update of the program: the driver's frame number goes up once, then
            // frames run for as long as the pace allows. The next frame number is kept from call
            // to call.
            int RunUpdate()
            {
                driver.Frame++;
                var count = 0;
                for (; pace.CanRunNextFrame(next, (uint)driver.Frame, out _); next++, count++)
                    m_frames.EndFrame(next);
                return count;
            }
        });

    /// <summary>
    /// Frame 2 waits for 1 and then comes again when it is due. The waiting copy has to go, or it
    /// would be counted twice: two server frames make four battle frames, one is ended, three are
    /// left.
    /// </summary>
    [Fact]
    public void A_frame_that_waited_and_came_again_in_its_turn_waits_no_longer()
    {
        foreach (var frame in new uint[] { 2, 1, 2 })
            Receive(frame);

        m_frames.EndFrame(1);
        Assert.Equal((0, 3), (m_frames.WaitingFrameCount, m_frames.FrameCountInQueue));
    }

    private void Receive(uint frame)
    {
        var data = new CSRelaySyncOneFrameData
        {
            FrameID = frame,
            SpeedUp = 15,
            PlayerCount = 1,
        };
        data.PlayerData[0].FrameCmdCount = 1;
        data.PlayerData[0].FrameCmdData[0] = new BattleFrameCmd
        {
            Type = (byte)FrameCmdType.FRAME_CMD_SKILL,
            Data = new BattleFrameData { UseXianFaSkill = new FrameCmdSkill { SkillID = frame } },
        };
        m_frames.ProcessFrameData(data);
    }
}
