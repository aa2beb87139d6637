using System.Runtime.Loader;
using System.Security.Cryptography;
using Holm.Content.Build;

namespace Holm.Content.Pack;

/// <summary>The publisher's two commands, in the repository's root.</summary>
public static class PublishCommand
{
    public static int MakeKey(string keyFile) =>
        Guarded(() =>
        {
            Publisher.MakeKeys(keyFile, "content");
            return $"Keep {keyFile} to yourself. Games that are built from now on take updates only from its owner.";
        });

    public static int Publish(string version, string keyFile, string published)
    {
        var content = Path.GetFullPath("out/content");
        if (!Compile(Path.GetFullPath("content"), content))
            return 1;
        return Guarded(() =>
            $"Published in {Publisher.Publish(Package.FolderFor(content), version, published, File.ReadAllText(keyFile))}"
        );
    }

    /// <summary>Compiles the content and packs it.</summary>
    public static bool Compile(string source, string target) =>
        new Builder(source, target, Plan.Version, Console.Out).Build(PlanAll)
        && new Package(target, Package.FolderFor(target), Path.Combine(Path.GetDirectoryName(target)!, "package", "ab")).Pack(Console.Out);

    // Most of a small edit's time is the runtime's compiling. It can do that on another core, going by what the last edit needed.
    private static IEnumerable<Step> PlanAll(Sources sources, Problems problems)
    {
        AssemblyLoadContext.Default.SetProfileOptimizationRoot(AppContext.BaseDirectory);
        AssemblyLoadContext.Default.StartProfileOptimization("content.profile");
        return Plan.All(sources, problems);
    }

    private static int Guarded(Func<string> work)
    {
        try
        {
            Console.WriteLine(work());
            return 0;
        }
        catch (Exception e)
            when (e is IOException or UnauthorizedAccessException or InvalidDataException or FormatException or CryptographicException)
        {
            Console.Error.WriteLine(e.Message);
            return 1;
        }
    }
}
