/*
 * Checks how repeated builds of one content folder behave: what is made again, what an error
 * leaves behind and when all is built anew. The tests build once, change sources or the target by
 * hand, build again and compare the log and the files with those from before.
 */
namespace Holm.Content.Tests;

public sealed class BuildTests
{
    private const string Drawing =
        """<svg xmlns="http://www.w3.org/2000/svg" width="8" height="4"><rect width="8" height="4" fill="#F00"/></svg>""";

    [Fact]
    public void Only_what_changed_is_made_again()
    {
        using var content = new ContentFolder(
            ("art/scenes/hill.svg", Drawing),
            ("art/scenes/lake.svg", Drawing),
            ("ui/Shop.xml", "<Window/>")
        );
        content.Build();
        Assert.Equal(["Content is up to date."], content.Build());

        // The time of writing tells whether the file was made again, which equal bytes would not.
        var hill = File.GetLastWriteTimeUtc(Path.Combine(content.Target, "pictures/hill.webp"));
        content.Write("art/scenes/lake.svg", Drawing.Replace("F00", "0F0"));
        // A source that is gone must take its result with it.
        File.Delete(Path.Combine(content.Source, "ui/Shop.xml"));
        Assert.StartsWith("Content built: 2 steps", content.Build()[^1]);
        Assert.Equal(hill, File.GetLastWriteTimeUtc(Path.Combine(content.Target, "pictures/hill.webp")));
        Assert.False(File.Exists(Path.Combine(content.Target, "ui/Shop.xml")));
    }

    [Fact]
    public void An_error_stays_until_it_is_mended_and_keeps_the_last_good_result()
    {
        using var content = new ContentFolder(("ui/Shop.xml", "<Window/>"));
        content.Build();
        content.Write("ui/Shop.xml", "<Window>");
        // Two builds with nothing changed between them: the second must report the error again and
        // not take the step as done.
        Assert.Equal(content.Build()[0], content.Build()[0]);
        Assert.Equal("<Window/>"u8, content.Result("ui/Shop.xml"));
        // The added space sets this result apart from the first good one.
        content.Write("ui/Shop.xml", "<Window />");
        content.Build();
        Assert.Equal("<Window />"u8, content.Result("ui/Shop.xml"));
    }

    [Theory, InlineData(""), InlineData("compiler\t1"), InlineData("content 1\tx")]
    public void A_manifest_that_makes_no_sense_means_building_anew(string manifest)
    {
        using var content = new ContentFolder(("ui/Shop.xml", "<Window/>"));
        content.Build();
        File.WriteAllText(Path.Combine(content.Target, ".manifest"), manifest);
        // No source leads to this file, so its removal shows that the target was cleared and not
        // just brought up to date.
        File.WriteAllText(Path.Combine(content.Target, "ui/Shop.old"), "of an older build");
        Assert.StartsWith("Content built", content.Build()[^1]);
        Assert.False(File.Exists(Path.Combine(content.Target, "ui/Shop.old")));
    }
}
