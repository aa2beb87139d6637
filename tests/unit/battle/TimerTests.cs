/*
 * Pins down the order and the frame in which battle timers fire. Callbacks append names to m_fired
 * while m_world runs a number of frames, and the asserts compare that list, so order and count are
 * checked together. xUnit builds a new instance for each test, so neither world nor list carries
 * over.
 */
namespace Holm.Battle.Tests;

public sealed class TimerTests
{
    private readonly World m_world = new();
    private readonly List<string> m_fired = [];

    private FTimerMgr Timers => m_world.Context.timerMgr;

    [Fact]
    public void Equal_times_fire_newest_first()
    {
        foreach (var name in new[] { "a", "b", "c" })
            Timers.CreateOnceTimer(name, FP.One, () => m_fired.Add(name));
        // Created last but due first: newest first only settles ties between equal times.
        Timers.CreateOnceTimer("early", FP.Half, () => m_fired.Add("early"));
        // The second ends after frame 29 and by frame 31, so this run may show early alone.
        m_world.Run(29);
        Assert.Equal(["early"], m_fired);
        m_world.Run(2);
        Assert.Equal(["early", "c", "b", "a"], m_fired);
    }

    [Fact]
    public void What_a_timer_starts_waits_for_the_next_frame()
    {
        Timers.CreateOnceTimer("outer", 0, () => Timers.CreateOnceTimer("inner", 0, () => m_fired.Add("inner")));
        Timers.CreateOnceFrameTimer("next", () => Timers.CreateOnceFrameTimer("after", () => m_fired.Add("after")));
        m_world.Run();
        Assert.Empty(m_fired);
        m_world.Run();
        Assert.Equal(["inner", "after"], m_fired);
    }

    [Fact]
    public void A_loop_fires_once_a_frame_until_it_destroys_itself()
    {
        FTimer? loop = null,
            frame = null;
        Timers.CreateLoopTimer(
            ref loop,
            "loop",
            0,
            () =>
            {
                m_fired.Add("loop");
                // With two entries a frame, the third is the loop's second call. It ends in frame
                // 2, and frames 3 and 4 add only "frame".
                if (m_fired.Count == 3)
                    Timers.DestroyTimer(ref loop);
            }
        );
        // Appended while the frame's timers run, so it runs too.
        Timers.CreateLoopFrameTimer(
            ref frame,
            "frame",
            () =>
            {
                Timers.DestroyTimer(ref frame);
                Timers.CreateLoopFrameTimer(ref frame, "later", () => m_fired.Add("frame"));
            }
        );
        m_world.Run(4);
        Assert.Equal(["loop", "frame", "loop", "frame", "frame", "frame"], m_fired);
        Assert.Null(loop);
    }

    [Fact]
    public void A_due_timer_that_another_destroys_stays_silent()
    {
        FTimer? victim = Timers.CreateOnceTimer("victim", 0, () => m_fired.Add("victim"));
        // Due in the same frame, the killer runs before the victim because it is newer.
        var killer = Timers.CreateOnceTimer("killer", 0, () => Timers.DestroyTimer(ref victim));
        m_world.Run(2);
        Assert.Empty(m_fired);
        Assert.True(FTimer.IsNull(killer));
    }
}
