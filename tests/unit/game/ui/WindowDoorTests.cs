/*
 * Reads the game's sources as text and fails if a concrete UIWindow subclass is named in no Show
 * or Open call that counts.
 */
using System.Text.RegularExpressions;

namespace Holm.Game.Tests.UI;

public sealed class WindowDoorTests
{
    /// <summary>A controller that opens it on an event counts only if somebody raises that event.</summary>
    [Fact]
    public void Every_window_is_opened_by_the_game_or_by_a_developers_scene()
    {
        var folder = Path.Combine(TestGame.ContentFolder, "..", "src", "game");
        var code = string.Concat(Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories).Select(File.ReadAllText));
        // A name after a dot counts as raised unless _Event stands right before the dot, so a
        // subscription cannot pass for the raising of its own event.
        var raised = Regex.Matches(code, @"(?<!_Event)\.(\w+)").Select(use => use.Groups[1].Value).ToHashSet();
        // Cutting at semicolons keeps a subscription together with the first call in its handler.
        var opened = code.Split(';')
            .Where(statement =>
                Regex.Match(statement, @"_Event\.(\w+)") is var heard && (!heard.Success || raised.Contains(heard.Groups[1].Value))
            )
            .SelectMany(statement => Regex.Matches(statement, @"\b\w*(?:Show|Open)\w*<(\w+)[,>]"))
            .Select(call => call.Groups[1].Value);

        var windows = typeof(UIWindow).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(UIWindow)) && !type.IsAbstract);
        Assert.Empty(windows.Select(type => type.Name).Except(opened));
    }
}
