namespace Holm.Engine.Tests;

public sealed class WorkClockTests
{
    private static readonly TimeSpan s_pause = TimeSpan.FromMilliseconds(200);

    [Fact]
    public void A_thread_that_rests_works_only_where_it_waits_for_work()
    {
        var begun = WorkClock.now;
        Thread.Sleep(s_pause);
        // Other systems don't tell.
        if (OperatingSystem.IsLinux())
            Assert.InRange(WorkClock.now - begun, 0, s_pause.TotalMilliseconds / 2);

        begun = WorkClock.now;
        WorkClock.Await(Task.Delay(s_pause).ContinueWith(static _ => true, TaskScheduler.Default));
        Assert.InRange(WorkClock.now - begun, s_pause.TotalMilliseconds / 2, double.MaxValue);
    }
}
