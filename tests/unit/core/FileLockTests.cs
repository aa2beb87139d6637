/*
 * Eight parallel loops fight over one temporary file to show that XFileUtil.TryLock lets in one
 * owner at a time and answers the others with null, not an exception.
 */
namespace Holm.Core.Tests;

public sealed class FileLockTests
{
    [Fact]
    public void A_file_that_many_want_at_once_has_one_owner_and_frightens_nobody()
    {
        var path = Path.GetTempFileName();
        var (owners, most, taken) = (0, 0, 0);
        Parallel.For(
            0,
            8,
            _ =>
            {
                for (var i = 0; i < 2000; i++)
                {
                    using var own = XFileUtil.TryLock(path);
                    if (own == null)
                        continue;
                    most = Math.Max(most, Interlocked.Increment(ref owners));
                    Interlocked.Increment(ref taken);
                    // Counted down before the using lets go of the lock; otherwise the next owner
                    // would count 2.
                    Interlocked.Decrement(ref owners);
                }
            }
        );
        File.Delete(path);
        Assert.Equal(1, most);
        Assert.True(taken > 0);
    }
}
