using Holm.Content.Balance;

namespace Holm.Content.Tests;

/// <summary>What a text promises, the battle does.</summary>
public sealed class PromiseTests(GameContent content) : IClassFixture<GameContent>
{
    [Fact]
    public void Every_bonus_changes_what_its_text_names_by_about_as_much_as_it_says()
    {
        var tables = new GameTables(content.Target);
        var judge = new Judge(tables, BuildContentTests.Tried);
        content.CheckAll(new Bonuses(tables).All(), judge.Check);
    }
}
