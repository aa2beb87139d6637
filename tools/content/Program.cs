using Holm.Content;
using Holm.Content.Build;

// content build [SOURCE [TARGET]]
var source = Path.GetFullPath(args.ElementAtOrDefault(1) ?? "content");
var target = Path.GetFullPath(args.ElementAtOrDefault(2) ?? "out/content");
if (args.FirstOrDefault() != "build" || !Directory.Exists(source))
{
    Console.Error.WriteLine("usage: content build [SOURCE [TARGET]]   (from the repository's root: content/ to out/content/)");
    return 2;
}
return new Builder(source, target, Plan.Version, Console.Out).Build(Plan.All) ? 0 : 1;
