/*
 * Tries the examples of the content's README as a reader would, by pasting them into a full copy
 * of the real content and compiling it. Example finds the code blocks whose first line is a
 * comment with a path, and the path says where the block is written. The real folder is only read;
 * all changes go to the temporary one.
 */
using System.Text;
using System.Text.RegularExpressions;
using Holm.Content.Art;
using Holm.Content.Build;

namespace Holm.Content.Tests;

public sealed partial class ReadmeTests
{
    /// <summary>An example that begins with the name of its file.</summary>
    [GeneratedRegex(@"^```\w+\n((?://|<!--) (\S+/\S+\.\w+).*?)^```", RegexOptions.Multiline | RegexOptions.Singleline)]
    private static partial Regex Example();

    [Fact]
    public void What_is_copied_from_the_readme_works()
    {
        using var game = new ContentFolder();
        var content = GameContent.Folder;
        // The copy has to come before the examples: File.Copy throws when a file is already there,
        // while Write replaces it.
        foreach (var file in Directory.EnumerateFiles(content, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(game.Source, Path.GetRelativePath(content, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        var examples = Example().Matches(File.ReadAllText(Path.Combine(content, "README.md")));
        // Whoever tries one has it in the content already.
        foreach (Match example in examples)
            game.Write(example.Groups[2].Value, example.Groups[1].Value);

        var log = new StringWriter();
        var builder = new Builder(game.Source, game.Target, Plan.Version, log);
        Assert.True(
            builder.Build((sources, problems) => Plan.All(sources, problems).Where(step => step.Name is "tables" or "skills")),
            log.ToString()
        );
        Assert.Contains("Paper Plane", Encoding.UTF8.GetString(game.Result("ResBin/BagWeaponConfig.bytes")));
        Assert.NotEmpty(game.Result("SkillDisp/12100.bytes"));
        // The build above is limited to tables and skills, so the drawing is loaded directly; one
        // pixel that isn't zero shows that it isn't blank.
        var drawing = Raster.Load(new Sources(game.Source, new Dictionary<string, FileStamp>()), "art/icons/weapons/paper-plane.svg");
        Assert.Contains(drawing.Pixels, pixel => pixel != 0);
    }
}
