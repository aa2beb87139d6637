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

        // The work takes its time from when this thread waits for it, however late a busy machine lets it come to that.
        using var isNext = new ManualResetEventSlim();
        var me = Thread.CurrentThread;
        var work = Task.Factory.StartNew(
            () =>
            {
                isNext.Wait();
                SpinWait.SpinUntil(() => me.ThreadState.HasFlag(ThreadState.WaitSleepJoin));
                Thread.Sleep(s_pause);
                return true;
            },
            TaskCreationOptions.LongRunning
        );
        begun = WorkClock.now;
        isNext.Set();
        WorkClock.Await(work);
        Assert.InRange(WorkClock.now - begun, s_pause.TotalMilliseconds / 2, double.MaxValue);
    }
}
