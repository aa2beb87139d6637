using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Holm.Content.Pack;

/// <summary>
/// Names what the modules stand on and no update can bring: launcher, engine, core, and the libraries that come with them. It is made of
/// their sources, so it is the same for every system and on every machine that builds them.
/// </summary>
public static partial class ProgramDigest
{
    private const int Length = 16;

    private static readonly string[] s_rooms = ["core", "engine", "launcher"];

    [GeneratedRegex("""<PackageReference Include="([^"]+)""")]
    private static partial Regex Library { get; }

    [GeneratedRegex("""<PackageVersion Include="([^"]+)" Version="([^"]+)""")]
    private static partial Regex LibraryVersion { get; }

    [GeneratedRegex("<TargetFramework>.+</TargetFramework>")]
    private static partial Regex Framework { get; }

    /// <summary>Null where there are no sources.</summary>
    public static string? Make(string repository)
    {
        var files = s_rooms.SelectMany(room => FilesIn(Path.Combine(repository, "src", room))).Order(StringComparer.Ordinal).ToArray();
        if (files.Length == 0)
            return null;
        var texts = files.AsParallel().AsOrdered().Select(File.ReadAllText).ToArray();

        using var digest = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var (file, text) in files.Zip(texts))
            Add($"{Path.GetRelativePath(repository, file).Replace('\\', '/')}\n{text.ReplaceLineEndings("\n")}");
        Add(Framework.Match(File.ReadAllText(Path.Combine(repository, "Directory.Build.props"))).Value);

        var used = texts.SelectMany(text => Library.Matches(text)).Select(library => library.Groups[1].Value).ToHashSet();
        foreach (Match library in LibraryVersion.Matches(File.ReadAllText(Path.Combine(repository, "Directory.Packages.props"))))
            if (used.Contains(library.Groups[1].Value))
                Add(library.Value);
        return Convert.ToHexStringLower(digest.GetHashAndReset())[..Length];

        void Add(string text) => digest.AppendData(Encoding.UTF8.GetBytes(text));
    }

    internal static IEnumerable<string> FilesIn(string room)
    {
        char[] separators = ['/', '\\'];
        return Directory.Exists(room)
            ? Directory
                .EnumerateFiles(room, "*.cs*", SearchOption.AllDirectories)
                .Where(file => Path.GetRelativePath(room, file).Split(separators)[0] is not ("bin" or "obj"))
            : [];
    }
}
