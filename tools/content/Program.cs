/*
 * Reads the command line and ends with an exit code. The key and publish commands return at once;
 * build and balance first compile the source folder into the target, and balance then prints one
 * sheet from the compiled tables. Code 2 means wrong usage, 1 a failed compile or marks on the
 * sheet.
 */
using Holm.Content.Balance;
using Holm.Content.Pack;

if (args is ["key", var newKey])
    return PublishCommand.MakeKey(newKey);
if (args is ["publish", var key, var published])
    return PublishCommand.Publish(key, published);

// Zero stands for no chapter: in "balance 3 src" the chapter is 3, while in "balance 0 src" the 0
// is taken for the source folder.
var chapter = args.Length > 1 && int.TryParse(args[1], out var number) ? number : 0;
var topic = args is [_, "players" or "fights" or "skills" or "weapons" or "modes" or "videos" or "packs", ..] ? args[1] : null;
// Skips the command, and the chapter or topic if there is one: "build src out" and "balance skills
// src out" both leave src and out.
var folders = args.Skip(chapter == 0 && topic == null ? 1 : 2).ToList();
var source = Path.GetFullPath(folders.ElementAtOrDefault(0) ?? "content");
var target = Path.GetFullPath(folders.ElementAtOrDefault(1) ?? "out/content");
// Also catches an empty command line, and key or publish with the wrong number of arguments.
if (args.FirstOrDefault() is not ("build" or "balance") || !Directory.Exists(source))
{
    Console.Error.WriteLine(
        """
        usage: content build|balance [CHAPTER|players|weapons|skills|fights|modes|videos|packs] [SOURCE [TARGET]]
          build    compiles the content folder (content) into what the game loads (out/content), and packs that (out/package)
          balance  does the same, then plays all chapters and sets power, health and cost side by side; or a chapter's stages; or ways to play; or all weapons;
                   or the skills of battles; or whether all fights end; or the modes; or with and without videos; or what is sold. Ends with 1 when a value is out of bounds
               content key KEYFILE
          makes the publisher's private key, and puts the public one into the settings
               content publish KEYFILE FOLDER
          builds code and content, and adds them as the next version to the folder that a server hands out
        """
    );
    return 2;
}
if (!PublishCommand.Compile(source, target))
    return 1;
if (args[0] == "build")
    return 0;
// The tables come from the fresh output, the plan from the sources.
var (tables, plan) = (new GameTables(target), Path.Combine(source, "BALANCE.md"));
var sheet = new BalanceSheet(tables, new Curve(plan), Console.Out);
if (topic == "skills")
    sheet.PrintSkills();
else if (topic == "fights")
    sheet.PrintFights();
else if (topic == "players")
    sheet.PrintPlayers();
else if (topic == "weapons")
    sheet.PrintWeapons();
else if (topic == "modes")
    sheet.PrintModes();
else if (topic == "videos")
    sheet.PrintVideos();
else if (topic == "packs")
    sheet.PrintOffers(new OfferShelf(tables, plan));
else if (chapter == 0)
    sheet.PrintChapters();
else if (!sheet.PrintStages(chapter))
    Console.Error.WriteLine($"there is no chapter {chapter}");
return sheet.Marks == 0 ? 0 : 1;
