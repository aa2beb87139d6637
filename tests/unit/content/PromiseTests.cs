using System.Collections.Concurrent;
using Holm.Battle;
using Holm.Content.Balance;

namespace Holm.Content.Tests;

/// <summary>What a text promises, the battle does.</summary>
public sealed class PromiseTests(GameContent content) : IClassFixture<GameContent>
{
    private const int StackSize = 16 << 20;

    [Fact]
    public void Every_bonus_changes_what_its_text_names_by_about_as_much_as_it_says()
    {
        var tables = new GameTables(content.Target);
        var judge = new Judge(tables, BuildContentTests.Tried);
        var waiting = new ConcurrentQueue<Bonus>(new Bonuses(tables).All());
        var faults = new ConcurrentBag<string>();
        var threads = Enumerable.Range(0, Environment.ProcessorCount).Select(_ => new Thread(Work, StackSize)).ToList();
        threads.ForEach(static thread => thread.Start());
        threads.ForEach(static thread => thread.Join());
        Assert.True(faults.IsEmpty, string.Join('\n', faults.Order()));

        void Work()
        {
            BattleCoreMgr.RegDriver(new ContentDriver(content.Target));
            while (waiting.TryDequeue(out var bonus))
                foreach (var fault in Check(bonus))
                    faults.Add($"{bonus.Name}, {fault}");
        }

        IReadOnlyList<string> Check(Bonus bonus)
        {
            try
            {
                return [.. judge.Check(bonus)];
            }
            catch (Exception e)
            {
                return [$"\"{bonus.Text}\": {e}"];
            }
        }
    }
}
