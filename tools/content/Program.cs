using Holm.Content.Balance;
using Holm.Content.Pack;

if (args is ["key", var newKey])
    return PublishCommand.MakeKey(newKey);
if (args is ["publish", var version, var key, var published])
    return PublishCommand.Publish(version, key, published);

var chapter = args.Length > 1 && int.TryParse(args[1], out var number) ? number : 0;
var isWeapons = args.ElementAtOrDefault(1) == "weapons";
var isModes = args.ElementAtOrDefault(1) == "modes";
var folders = args.Skip(chapter == 0 && !isWeapons && !isModes ? 1 : 2).ToList();
var source = Path.GetFullPath(folders.ElementAtOrDefault(0) ?? "content");
var target = Path.GetFullPath(folders.ElementAtOrDefault(1) ?? "out/content");
if (args.FirstOrDefault() is not ("build" or "balance") || !Directory.Exists(source))
{
    Console.Error.WriteLine(
        """
        usage: content build|balance [CHAPTER|weapons|modes] [SOURCE [TARGET]]
          build    compiles the content folder (content) into what the game loads (out/content), and packs that (out/package)
          balance  does the same, then plays all chapters and sets power, health and cost side by side; or a chapter's stages; or all weapons; or the modes
               content key KEYFILE
          makes the publisher's private key, and puts the public one into the settings
               content publish VERSION KEYFILE FOLDER
          builds, and adds the package as that version to the folder that a server hands out
        """
    );
    return 2;
}
if (!PublishCommand.Compile(source, target))
    return 1;
if (args[0] == "build")
    return 0;
var sheet = new BalanceSheet(new GameTables(target), new Curve(Path.Combine(source, "BALANCE.md")), Console.Out);
if (isWeapons)
    sheet.PrintWeapons();
else if (isModes)
    sheet.PrintModes();
else if (chapter == 0)
    sheet.PrintChapters();
else if (!sheet.PrintStages(chapter))
    Console.Error.WriteLine($"there is no chapter {chapter}");
return 0;
