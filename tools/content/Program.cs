using Holm.Content;
using Holm.Content.Balance;
using Holm.Content.Build;

var chapter = args.Length > 1 && int.TryParse(args[1], out var number) ? number : 0;
var folders = args.Skip(chapter == 0 ? 1 : 2).ToList();
var source = Path.GetFullPath(folders.ElementAtOrDefault(0) ?? "content");
var target = Path.GetFullPath(folders.ElementAtOrDefault(1) ?? "out/content");
if (args.FirstOrDefault() is not ("build" or "balance") || !Directory.Exists(source))
{
    Console.Error.WriteLine("""
        usage: content build|balance [CHAPTER] [SOURCE [TARGET]]
          build    compiles the content folder (content) into what the game loads (out/content)
          balance  does the same, then sets power, health and cost of each chapter side by side, or those of a chapter's stages
        """);
    return 2;
}
if (!new Builder(source, target, Plan.Version, Console.Out).Build(Plan.All)) return 1;
if (args[0] == "build") return 0;
var sheet = new BalanceSheet(new GameTables(target), new Curve(Path.Combine(source, "BALANCE.md")));
if (chapter == 0) sheet.Print(Console.Out);
else if (!sheet.Print(Console.Out, chapter)) Console.Error.WriteLine($"there is no chapter {chapter}");
return 0;
