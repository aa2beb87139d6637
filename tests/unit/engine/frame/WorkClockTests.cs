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
        WorkClock.Await(WorkFor(Thread.CurrentThread));
        Assert.InRange(WorkClock.now - begun, s_pause.TotalMilliseconds / 2, double.MaxValue);
    }

    /// <summary>Takes its time from when that thread waits, however late a busy machine lets it come to that.</summary>
    private static Task<bool> WorkFor(Thread waiting) =>
        Task.Factory.StartNew(
            () =>
            {
                SpinWait.SpinUntil(() => waiting.ThreadState.HasFlag(ThreadState.WaitSleepJoin));
                Thread.Sleep(s_pause);
                return true;
            },
            TaskCreationOptions.LongRunning
        );
}
