/*
 * Checks where the desktop window is placed and how the log file is written. Desktop.Fit and
 * Desktop.Keep are compared by the rectangles they give back, LogFile by what is on the disk after
 * its last Write.
 */
namespace Holm.Engine.Tests;

public sealed class DesktopTests : EngineTest
{
    [Theory]
    [InlineData(0, 0, 1366, 728)]
    [InlineData(1920, 32, 1920, 1048)]
    [InlineData(0, 0, 1080, 2400)]
    public void The_window_fits_the_work_area_with_its_title_and_keeps_its_shape(float x, float y, float width, float height)
    {
        var area = new Rect(x, y, width, height);
        var window = Desktop.Fit(new Vector2(750, 1334), area);

        // Cutting the window to the area less 30 for the title changes nothing only if it lies
        // wholly inside.
        Assert.Equal(window, window.Intersect(area with { y = y + 30, height = height - 30 }));
        Assert.Equal(750 / 1334f, window.width / window.height, 0.002f);
        Assert.Equal(area.center.x, window.center.x, 1f);
        // One side has to nearly fill the area. At a height of 728 the title leaves 698, which is
        // 0.96 of it.
        Assert.True(Math.Max(window.width / width, window.height / height) > 0.92f);
    }

    /// <summary>
    /// A window inside the screen stays, even at 31 from the top. The second is brought back to 8
    /// from the right and lower edges: 1920 - 500 - 8 = 1412. The third is too high and shrinks in
    /// its shape to 1080 - 40 - 8 = 1032, half of 2064, so its width halves too.
    /// </summary>
    [Theory]
    [InlineData(1400, 31, 500, 900, 1400, 31, 500, 900)]
    [InlineData(2600, 300, 500, 900, 1412, 172, 500, 900)]
    [InlineData(-900, -200, 1000, 2064, 8, 40, 500, 1032)]
    public void A_window_stays_where_it_was_unless_its_monitor_is_gone(
        float x,
        float y,
        float width,
        float height,
        float newX,
        float newY,
        float newWidth,
        float newHeight
    ) => Assert.Equal(new Rect(newX, newY, newWidth, newHeight), Desktop.Keep(new Rect(x, y, width, height), new Rect(0, 0, 1920, 1080)));

    [Fact]
    public void The_log_keeps_its_newest_lines_and_its_size()
    {
        // A folder of its own, as the sizes of all files in it are summed below.
        var folder = Directory.CreateDirectory(Path.Combine(Folder, "log"));
        var path = Path.Combine(folder.FullName, LogFile.Name);
        var log = new LogFile(path, limit: 1000);
        // One entry of 15000 bytes in UTF-8, far beyond the limit by itself.
        log.Write(new string('城', 5000));
        for (var i = 0; i < 500; i++)
            log.Write($"line {i}");

        Assert.EndsWith("line 499\n", File.ReadAllText(path));
        Assert.InRange(folder.GetFiles().Sum(file => file.Length), 900, 2000);
    }

    [Fact]
    public void A_last_word_follows_all_that_was_waiting_even_when_it_is_cut_within_a_letter()
    {
        var path = Path.Combine(Folder, LogFile.Name);
        var (log, lines) = (new LogFile(path), Enumerable.Range(0, 300).Select(i => $"line {i}").ToList());
        lines.ForEach(log.WriteSoon);
        // Cutting the last char leaves half of a surrogate pair, which can't be encoded and is
        // written as U+FFFD. Write has to put the 300 waiting lines into the file before its own.
        log.Write("bye 🙂"[..^1]);

        Assert.Equal([.. lines, "bye \uFFFD"], File.ReadAllLines(path));
    }
}
