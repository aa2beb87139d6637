/*
 * Builds all the game's own templates and the effects named in a table, to find broken content
 * files. Each test needs a stage, even where it isn't used by name, since its constructor mounts
 * the templates and creates the window manager.
 */
using System.Text.RegularExpressions;

namespace Holm.Game.Tests.UI;

public sealed class TemplateFileTests
{
    [Fact]
    public void Every_template_can_be_built()
    {
        using var stage = new UIStage();
        Assert.NotEmpty(Templates.names);
        // Failures are gathered as messages, so one run names all broken templates; those that
        // build give null and drop out.
        var errors = Templates
            .names.Select(name => Record.Exception(() => Templates.Create(name))?.GetBaseException().Message)
            .OfType<string>();
        Assert.Empty(errors);
    }

    [Fact]
    public void Every_effect_of_the_table_can_be_shown()
    {
        using var stage = new UIStage();
        var table = File.ReadAllText(Path.Combine(TestGame.ContentFolder, "tables", "around", "CommonEffectConfig.json"));
        var paths = Regex.Matches(table, "\"EffectPath\": \"([^\"]+)\"").Select(match => match.Groups[1].Value).Distinct().ToArray();
        // Guards against a pattern that no longer fits the table, which would let the check below
        // pass on nothing.
        Assert.NotEmpty(paths);
        Assert.All(
            paths,
            path => Assert.True(UIEffectHelper.Instance.CreateUIEffectGo(path, UISys.Mgr.CanvasTrans)?.m_GoObj != null, path)
        );
    }
}
