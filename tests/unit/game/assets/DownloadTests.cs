/*
 * Tests DownloadMgr twice: against a local web server, where order, retries and files on disk
 * count, and with units that answer at once, where the number of callbacks counts. Results reach
 * the callback through StartDownload and Update, so a test has to keep calling Update until it has
 * heard enough.
 */
namespace Holm.Game.Tests.Resources;

public sealed class DownloadTests
{
    [Fact]
    public void Files_come_by_priority_and_a_bad_one_is_tried_again_and_then_given_up()
    {
        using var shelf = new BundleShelf();
        using var server = new WebStub(static path => path == "/gone" ? null : [1, 2, 3]);
        var heard = new List<(string, bool)>();
        var downloads = new DownloadMgr(1, 1, (path, isThere) => heard.Add((Path.GetFileName(path), isThere)));
        // "first" is added twice for the same file and must be fetched and reported once. Lower
        // numbers go first, whatever the order of adding.
        foreach (var (name, priority) in new[] { ("late", 9), ("gone", 2), ("first", 1), ("first", 0) })
            downloads.AddDownload($"{server.Address}/{name}", shelf.Folder + name, 3, priority, null);
        downloads.SortByPriority();
        downloads.StartDownload();
        shelf.Until(() =>
        {
            downloads.Update();
            return heard.Count == 3;
        });

        Assert.Equal([("first", true), ("gone", false), ("late", true)], heard);
        Assert.Equal(["/first", "/gone", "/gone", "/late"], server.Asked);
        Assert.Equal([1, 2, 3], File.ReadAllBytes(shelf.Folder + "late"));
    }

    [Fact]
    public void No_result_is_lost_however_many_wait()
    {
        var heard = 0;
        var downloads = new DownloadMgr(60, 0, (_, _) => heard++, static () => new QuickUnit());
        for (var i = 0; i < 60; i++)
            downloads.AddDownload("", $"{i}", 0, 0, null);
        downloads.StartDownload();
        downloads.StartDownload();
        // The two starts report 50 of the 60 results; the other ten must come out in the updates
        // that follow.
        Assert.Equal(50, heard);
        for (var i = 0; i < 20; i++)
            downloads.Update();
        Assert.Equal(60, heard);
    }

    private sealed class QuickUnit : IDownloadUnit
    {
        /// <summary>
        /// Calls back before it returns, so a result arrives while the manager is still starting
        /// downloads.
        /// </summary>
        public void StartDownload(DownloadInfo info, Action<DownloadInfo> callback) =>
            callback(new DownloadInfo { localFilePath = info.localFilePath, status = DownloadStatus.STATUS_SUCCESSFUL });

        public void StopDownload() { }

        public DownloadInfo GetInfo() => new();
    }
}
