/*
 * Runs 10,000 frames of a GameApp whose systems drive timers, an event bus and a reply dispatcher
 * while their callbacks throw at random. The local MayThrow is the one source of these exceptions:
 * it counts the call in a slot of calls, then throws about one time in four. Slots 1 to 7 must end
 * at exactly Frames; slot 0 is shared by callbacks whose count is not checked. The log must hold
 * as many exceptions as were thrown.
 */
namespace Holm.Game.Tests.App;

/// <summary>Systems, timers, event handlers and reply handlers that throw at random, all together.</summary>
public sealed class ThrowingFramesTests
{
    private const int Frames = 10_000;

    /// <summary>
    /// The fixed seed draws the same numbers on each run, so a failure can be repeated.
    /// </summary>
    private readonly Random m_random = new(7);
    private int m_thrown;

    [Fact]
    public void Whatever_throws_is_logged_once_and_stops_nothing_else_now_or_later()
    {
        using var engine = EngineHost.Silent();
        TestGame.Start();
        using var log = new LogCatcher();
        var timers = new GameTimerMgr();
        var bus = new DEventDispatcher();
        var ping = StringId.StringToHash("ThrowingFramesTests.ping");
        var app = new GameApp();
        var calls = new int[8];
        var replies = new MsgDispatcher();

        GameTime.StartFrame();
        app.AddLogicSys(new TestSys { Updating = timers.Update, LateUpdating = timers.LateUpdate });
        app.AddLogicSys(new TestSys { Updating = () => MayThrow(0) });
        app.AddLogicSys(new TestSys { Updating = () => bus.Send(ping) });
        app.AddLogicSys(new TestSys { Updating = () => calls[1]++ });
        GameTimer? everyFrame = null;
        timers.CreateLoopFrameTimer(ref everyFrame, "frame", () => MayThrow(2));
        timers.CreateLoopFrameLateTimer("late", () => MayThrow(3));
        timers.CreateUnscaleLoopTimer("loop", 0, () => MayThrow(4));
        bus.AddListener(ping, () => MayThrow(0));
        bus.AddListener(
            ping,
            () =>
            {
                calls[5]++;
            }
        );
        app.AddLogicSys(new TestSys { Updating = replies.Update });
        replies.RegCmdHandle(2015, (_, _) => MayThrow(0));
        replies.RegCmdHandle(2015, (_, _) => calls[6]++);

        for (var i = 0; i < Frames; i++)
        {
            engine.Step(0.01f);
            GameTime.StartFrame();
            // Timers and handlers that come and go between the throws.
            var passing = timers.CreateOnceTimer("passing", 0, () => MayThrow(0));
            if (i % 3 == 0)
                timers.DestroyTimer(passing);
            if (i % 5 == 0)
            {
                // Slot 2 must still get one call per frame, so the old timer may not run again and
                // the new one has to run in this very frame.
                timers.DestroyTimer(everyFrame);
                timers.CreateLoopFrameTimer(ref everyFrame, "frame", () => MayThrow(2));
            }
            Action guest = () => MayThrow(0);
            bus.AddListener(ping, guest);
            // Each request hears once how it ended: by its reply, or else because time has run out.
            var request = new CSPkg { Head = { Cmd = 2015, Echo = (uint)i } };
            replies.RegSeqHandle(request.Head.Echo, 2015, (_, _) => MayThrow(7));
            // Every fourth package carries an echo that no request has, so requests 0, 4, 8 and so
            // on, 2,500 in all, can hear of their end only by timeout.
            replies.NotifyMsg(i % 4 != 0 ? request : new CSPkg { Head = { Cmd = 2015, Echo = uint.MaxValue } });
            app.Update();
            app.LateUpdate();
            bus.RemoveListener(ping, guest);
        }
        // Three steps add up to the whole timeout, so requests still open after the loop expire in
        // this last Update.
        engine.Step(replies.Timeout / 3, 3);
        GameTime.StartFrame();
        replies.Update();

        Assert.Equal(Enumerable.Repeat(Frames, 7), calls[1..]);
        Assert.InRange(m_thrown, Frames, 5 * Frames);
        Assert.Equal(m_thrown, log.Exceptions.Count);

        void MayThrow(int counter)
        {
            calls[counter]++;
            if (m_random.Next(4) != 0)
                return;
            m_thrown++;
            throw new InvalidDataException();
        }
    }
}
