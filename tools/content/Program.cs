using Holm.Content;
using Holm.Content.Balance;
using Holm.Content.Build;

var source = Path.GetFullPath(args.ElementAtOrDefault(1) ?? "content");
var target = Path.GetFullPath(args.ElementAtOrDefault(2) ?? "out/content");
if (args.FirstOrDefault() is not ("build" or "balance") || !Directory.Exists(source))
{
    Console.Error.WriteLine("""
        usage: content build|balance [SOURCE [TARGET]]
          build    compiles the content folder (content) into what the game loads (out/content)
          balance  does the same, then sets power, health and cost of each chapter side by side
        """);
    return 2;
}
if (!new Builder(source, target, Plan.Version, Console.Out).Build(Plan.All)) return 1;
if (args[0] == "balance") new BalanceSheet(target).Print(Console.Out);
return 0;
