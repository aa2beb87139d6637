namespace Holm.Engine.Tests;

public sealed class WorkClockTests
{
    private static readonly TimeSpan s_pause = TimeSpan.FromMilliseconds(200),
        s_moment = TimeSpan.FromMilliseconds(10);

    [Fact]
    public void A_thread_that_rests_works_only_where_it_waits_for_work()
    {
        var begun = WorkClock.now;
        Thread.Sleep(s_pause);
        // Other systems don't tell.
        if (OperatingSystem.IsLinux())
            Assert.InRange(WorkClock.now - begun, 0, s_pause.TotalMilliseconds / 2);

        // The work goes on until this thread has been seen waiting for so long, however late a busy machine lets it come to that.
        var me = Thread.CurrentThread;
        var work = Task.Factory.StartNew(
            () =>
            {
                for (
                    var left = s_pause;
                    left > TimeSpan.Zero;
                    left -= me.ThreadState.HasFlag(ThreadState.WaitSleepJoin) ? s_moment : default
                )
                    Thread.Sleep(s_moment);
                return true;
            },
            TaskCreationOptions.LongRunning
        );
        begun = WorkClock.now;
        WorkClock.Await(work);
        Assert.InRange(WorkClock.now - begun, s_pause.TotalMilliseconds / 2, double.MaxValue);
    }
}
