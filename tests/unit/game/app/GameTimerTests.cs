/*
 * Tests GameTimerMgr on a simulated clock. Frame advances the engine by a chosen number of
 * seconds, updates the game time and the manager, and returns the joined names of the timers that
 * fired. Fire builds the actions that record those names and can also run a further step, so a
 * result string shows both which timers fired and in which order.
 */
namespace Holm.Game.Tests.App;

public sealed class GameTimerTests : IDisposable
{
    private readonly EngineHost m_engine = EngineHost.Silent();
    private readonly GameTimerMgr m_timers = new();
    private readonly List<string> m_fired = [];

    /// <summary>
    /// Takes over the engine's time before a test creates timers, since their due times count from
    /// the game clock.
    /// </summary>
    public GameTimerTests() => GameTime.StartFrame();

    public void Dispose() => m_engine.Dispose();

    /// <summary>Lets a frame pass and tells which timers fired in it.</summary>
    private string Frame(float seconds)
    {
        m_engine.Step(seconds);
        GameTime.StartFrame();
        m_fired.Clear();
        m_timers.Update();
        return string.Concat(m_fired);
    }

    private Action Fire(string name, Action? also = null) =>
        () =>
        {
            m_fired.Add(name);
            also?.Invoke();
        };

    [Fact]
    public void Timers_fire_when_due_the_earliest_first_and_the_newest_of_equals()
    {
        m_timers.CreateOnceTimer("", 2, Fire("c"));
        m_timers.CreateOnceTimer("", 1, Fire("b"));
        var last = m_timers.CreateOnceTimer("", 1, Fire("a"));
        Assert.Equal("", Frame(0.5f));
        // At 1.1 s both one-second timers are due, and the one created later goes first.
        Assert.Equal("ab", Frame(0.6f));
        Assert.True(GameTimer.IsNull(last));
        Assert.Equal("c", Frame(5));
        Assert.Equal("", Frame(5));
    }

    [Fact]
    public void A_late_loop_fires_once_and_counts_anew_from_then()
    {
        m_timers.CreateLoopTimer("", 1, Fire("a"));
        // Three periods have passed at 3.3 s, yet it fires once and is next due at 4.3 s: silent
        // at 4.2 s, fired at 4.4 s.
        Assert.Equal("a", Frame(3.3f));
        Assert.Equal("", Frame(0.9f));
        Assert.Equal("a", Frame(0.2f));
    }

    [Fact]
    public void What_an_action_creates_or_destroys_takes_effect_in_the_documented_frame()
    {
        GameTimer? victim = null,
            itself = null,
            frame = null;
        m_timers.CreateOnceTimer(
            "",
            1,
            Fire(
                "a",
                () =>
                {
                    m_timers.DestroyTimer(victim);
                    m_timers.CreateOnceTimer("", 0, Fire("d"));
                    m_timers.CreateOnceFrameTimer("", Fire("o", () => m_timers.CreateOnceFrameTimer("", Fire("p"))));
                    m_timers.CreateLoopFrameTimer(ref frame, "", Fire("f", () => m_timers.DestroyTimer(frame)));
                }
            )
        );
        victim = m_timers.CreateOnceTimer("", 1.5f, Fire("v"));
        itself = m_timers.CreateLoopTimer("", 2, Fire("i", () => m_timers.DestroyTimer(itself)));
        // The first timer removes v before it is due and i ends itself. Frame timers made during
        // the timer pass still run in this frame, the newest first, so f comes before o. The
        // zero-delay d and the frame timer p, created by o, wait for the next frame.
        Assert.Equal("aifo", Frame(2));
        Assert.Equal("dp", Frame(0.1f));
        Assert.Equal("", Frame(9));
    }

    [Fact]
    public void Only_unscaled_timers_go_on_while_the_game_stands_still()
    {
        m_timers.CreateLoopTimer("", 1, Fire("scaled"));
        m_timers.CreateUnscaleLoopTimer("", 1, Fire("real"));
        Time.timeScale = 0;
        Assert.Equal("real", Frame(1.1f));
        Time.timeScale = 1;
        Assert.Equal("scaledreal", Frame(1.1f));
    }

    [Fact]
    public void A_field_keeps_the_loop_timer_that_still_runs()
    {
        GameTimer? timer = null;
        m_timers.CreateLoopTimer(ref timer, "", 1, Fire("a"));
        // The field already holds a running timer, so this call leaves it alone and b is never
        // scheduled.
        m_timers.CreateLoopTimer(ref timer, "", 1, Fire("b"));
        Assert.Equal("a", Frame(1.1f));
    }
}
