using System.Diagnostics;
using System.Runtime.Loader;
using System.Security.Cryptography;
using System.Text.RegularExpressions;
using Holm.Content.Build;
using Holm.Core;

namespace Holm.Content.Pack;

/// <summary>The publisher's two commands, in the repository's root.</summary>
public static partial class PublishCommand
{
    private const string Content = "content",
        Compiled = "out/content",
        Settings = "content/config/Config.bytes";

    [GeneratedRegex("""(?<="asset_version"\s*:\s*")[^"]*""")]
    private static partial Regex OwnVersion { get; }

    public static int MakeKey(string keyFile) =>
        Guarded(() =>
        {
            var known = Path.Combine(Content, AssetSignature.KeyFile);
            if (File.Exists(known))
                throw new InvalidDataException(
                    $"There is a key already. Games that were given out would take nothing from a new one; if you mean to give out all anew, delete {known} first."
                );
            Publisher.MakeKeys(keyFile, Content);
            return $"Keep {keyFile} to yourself. Games that are built from now on take updates only from its owner.";
        });

    /// <summary>Builds all, as the next version. The settings name that version too: a copy that is built later is no older.</summary>
    public static int Publish(string keyFile, string published) =>
        Guarded(() =>
        {
            var key = File.ReadAllText(keyFile);
            // To build takes minutes.
            Publisher.CheckKey(key, Content);
            BuildCode();
            var before = File.ReadAllText(Settings);
            var version = Publisher.NextVersion(OwnVersion.Match(before).Value, published);
            var folder = "";
            try
            {
                File.WriteAllText(Settings, OwnVersion.Replace(before, version));
                if (!Compile(Path.GetFullPath(Content), Path.GetFullPath(Compiled)))
                    throw new InvalidDataException("nothing was published");
                folder = Publisher.Publish(Package.FolderFor(Path.GetFullPath(Compiled)), version, published, key);
            }
            finally
            {
                if (folder == "")
                    File.WriteAllText(Settings, before);
            }
            return $"Published in {folder}. {Settings} says {version} now, too.\nNow start the server anew: until then it may turn away whoever fetches this.";
        });

    /// <summary>Compiles the content and packs it.</summary>
    public static bool Compile(string source, string target)
    {
        var modules = Path.Combine(Path.GetDirectoryName(target)!, "package", "ab");
        return new Builder(source, target, Plan.Version, Console.Out).Build(PlanAll)
            && new Package(target, Package.FolderFor(target), modules, ProgramDigest.Make(Path.GetDirectoryName(source)!)).Pack(
                Console.Out
            );
    }

    // The package's digest of the program tells the sources' state, so the modules have to be of the same.
    private static void BuildCode()
    {
        using var build = Process.Start("dotnet", ["build", "src/launcher", "-c", "Release", "-v", "quiet", "-nologo"]);
        build.WaitForExit();
        if (build.ExitCode != 0)
            throw new InvalidDataException("the code doesn't build, so nothing was published");
    }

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
