using System.Text;
using System.Text.RegularExpressions;
using Holm.Content.Pack;

[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Holm.Startup.Tests;

/// <summary>The game as it was built, installed as version 1.1; and a published version 1.2 with another picture, table and module.</summary>
public sealed class Release : IDisposable
{
    /// <summary>What the launcher, the engine, the core and the libraries are called here.</summary>
    public const string Program = "this program";

    public static readonly string[] Changed = ["pictures_title-plate.ab", "resbin.ab", "Holm.Server.dll.bytes"];

    public Release()
    {
        var (content, modules, next) = (Copy("out/content", "*"), Copy("out/package/ab", "Holm.*"), Path.Combine(Folder, "next"));
        File.Delete(Path.Combine(content, AssetSignature.KeyFile));
        Publisher.MakeKeys(Path.Combine(Folder, "key"), content);
        var settings = Path.Combine(content, "config/Config.bytes");
        var known = Regex.Replace(File.ReadAllText(settings), """(?<="version": ")[^"]*""", "1.0.0");
        File.WriteAllText(settings, Regex.Replace(known, """(?<="asset_version": ")[^"]*""", "1.1"));
        Assert.True(new Package(content, Installed, modules, Program).Pack(Console.Out));

        // What hasn't changed is taken over from this version, in which it is no archive: whoever fetches it fails.
        var first = Directory.CreateDirectory(Path.Combine(Published, "1.1")).FullName;
        foreach (var file in new DirectoryInfo(Path.Combine(Installed, "ab")).GetFiles())
            File.WriteAllBytes(
                Path.Combine(first, file.Name),
                file.Name.StartsWith("index_") || file.Name == AssetStore.Root ? File.ReadAllBytes(file.FullName) : []
            );

        File.Copy(Path.Combine(content, "pictures/event-day.webp"), Path.Combine(content, "pictures/title-plate.webp"), true);
        Replace(Path.Combine(content, "ResBin/TextConfig.bytes"), Encoding.Latin1, "\u0001PLAY\u0002", "\u0001Go!!\u0002");
        Replace(Path.Combine(modules, "Holm.Server.dll.bytes"), Encoding.Unicode, "open|run|new", "open|new|hot");
        Assert.True(new Package(content, next, modules, Program).Pack(Console.Out));
        Publisher.Publish(next, "1.2", Published, Key);
        NextContent = content;
        Next = Path.Combine(next, "ab/");
    }

    public static string Repository { get; } = FindRepository();
    public string Folder { get; } = Directory.CreateTempSubdirectory("holm-release").FullName;

    /// <summary>A folder may be called like a part of a web address.</summary>
    public string Installed => Path.Combine(Folder, "Holm%2D1.1");

    public string Published => Path.Combine(Folder, "published");
    public string Key => File.ReadAllText(Path.Combine(Folder, "key"));

    /// <summary>The files of version 1.2 as they have to end up.</summary>
    public string Next { get; }

    /// <summary>The compiled content that version 1.2 was packed from.</summary>
    public string NextContent { get; }

    /// <summary>The content of version 1.2 once more, with other modules or for another program. What hasn't changed since 1.1 isn't packed again.</summary>
    public string PublishNext(string modules, string program = Program)
    {
        var (next, published) = (NewDataFolder(), NewDataFolder());
        Assert.True(new Package(NextContent, next, modules, program).Pack(Console.Out));
        var first = Directory.CreateDirectory(Path.Combine(published, "1.1")).FullName;
        foreach (var file in new DirectoryInfo(Path.Combine(Published, "1.1")).GetFiles())
            file.CopyTo(Path.Combine(first, file.Name));
        Publisher.Publish(next, "1.2", published, Key);
        return published;
    }

    /// <summary>Those of version 1.1, for a test to change.</summary>
    public string CopyModules()
    {
        var modules = NewDataFolder();
        foreach (var file in new DirectoryInfo(Path.Combine(Installed, "ab")).GetFiles("Holm.*"))
            file.CopyTo(Path.Combine(modules, file.Name));
        return modules;
    }

    public string NewDataFolder() => Directory.CreateDirectory(Path.Combine(Folder, Guid.NewGuid().ToString())).FullName;

    public void Dispose() => Directory.Delete(Folder, true);

    public static void Replace(string file, Encoding encoding, string text, string with)
    {
        var (bytes, old) = (File.ReadAllBytes(file), encoding.GetBytes(text));
        Assert.True(bytes.AsSpan().IndexOf(old) >= 0, $"{file} no longer holds '{text}'");
        for (int at; (at = bytes.AsSpan().IndexOf(old)) >= 0; )
            encoding.GetBytes(with).CopyTo(bytes, at);
        File.WriteAllBytes(file, bytes);
    }

    private static string FindRepository()
    {
        var at = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(at, "Holm.slnx")))
            at = Path.GetDirectoryName(at)!;
        return at;
    }

    private string Copy(string folder, string pattern)
    {
        var (from, to) = (Path.Combine(Repository, folder), Path.Combine(Folder, Path.GetFileName(folder)));
        foreach (var file in Directory.GetFiles(from, pattern, SearchOption.AllDirectories))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        return to;
    }
}
