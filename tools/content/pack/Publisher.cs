using System.Globalization;
using System.Text;
using Holm.Core;
using SharpCompress.Common;
using SharpCompress.Writers.SevenZip;

namespace Holm.Content.Pack;

/// <summary>Makes a version of a package that clients can update to: its files as 7-zip archives, its index, and a signed root.</summary>
public static class Publisher
{
    /// <summary>The private key goes into a file that only its owner can read; the public one becomes a setting of the content.</summary>
    public static void MakeKeys(string privateKeyFile, string content)
    {
        var (secret, known) = AssetSignature.MakeKeys();
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var file = new FileStream(privateKeyFile, options))
            file.Write(Encoding.UTF8.GetBytes(secret));
        Package.Replace(Path.Combine(content, AssetSignature.KeyFile), Encoding.UTF8.GetBytes(known + "\n"));
    }

    /// <summary>Refuses what is no key, or not that of the games which are made of this folder.</summary>
    public static void CheckKey(string privateKey, string folder)
    {
        var trial = new AssetRootMetaInfo();
        try
        {
            trial.m_signature = AssetSignature.Sign(privateKey, trial, []);
        }
        catch (Exception e) when (e is FormatException or System.Security.Cryptography.CryptographicException)
        {
            throw new InvalidDataException("That file is no key of a publisher. The command 'key' makes one.");
        }
        if (!AssetSignature.IsSigned(AssetBundleUtil.ReadTextFile(Path.Combine(folder, AssetSignature.KeyFile)), trial, []))
            throw new InvalidDataException($"the key doesn't belong to {AssetSignature.KeyFile}: no game would take this version");
    }

    /// <summary>The one after the package's own and all that were published.</summary>
    public static string NextVersion(string own, string published)
    {
        var newest = VersionsIn(published).Append(own).Max(AssetStore.ParseVersion);
        return newest is var (major, minor)
            ? string.Create(CultureInfo.InvariantCulture, $"{major}.{minor + 1}")
            : throw new InvalidDataException($"asset_version: '{own}' is not two numbers, such as 1.1");
    }

    /// <summary>Tells the version's folder, which is there whole or not at all. What is wrong is an <see cref="InvalidDataException"/>.</summary>
    public static string Publish(string package, string version, string published, string privateKey)
    {
        var (ab, folder) = (Path.Combine(package, "ab"), Path.Combine(published, version));
        if (AssetStore.ParseVersion(version) == null || Directory.Exists(folder))
            throw new InvalidDataException($"'{version}' is no new version: it is two numbers, such as 1.2, and is published once");
        var indexes = Read(ab, AssetStore.Root);
        var head = ReadHead(ab);
        RefuseUnfit(head, published);
        CheckKey(privateKey, package);
        head.m_version = version;
        head.m_signature = AssetSignature.Sign(privateKey, head, indexes);

        var draft = folder + ".draft";
        XFileUtil.DeleteDir(draft);
        Directory.CreateDirectory(draft);
        var earlier = FindArchives(published);
        Parallel.ForEach(
            indexes.SelectMany(index => Read(ab, index.m_md5FilePath)).OrderByDescending(file => file.m_contentSize).Chunk(1),
            one =>
            {
                var name = one[0].m_md5FilePath;
                if (earlier.TryGetValue((name, one[0].m_sha256), out var archive))
                    File.Copy(archive, Path.Combine(draft, name));
                else
                    File.WriteAllBytes(Path.Combine(draft, name), Compress(name, File.ReadAllBytes(Path.Combine(ab, name))));
            }
        );
        foreach (var index in indexes)
            File.Copy(Path.Combine(ab, index.m_md5FilePath), Path.Combine(draft, index.m_md5FilePath));
        File.WriteAllBytes(Path.Combine(draft, AssetStore.Root), IndexFile.Root(head, indexes));
        Directory.Move(draft, folder);
        return folder;
    }

    public static byte[] Compress(string name, byte[] bytes)
    {
        // The library's LZMA2 stores large files as they are.
        using var archive = new MemoryStream();
        using (var writer = new SevenZipWriter(archive, new SevenZipWriterOptions(CompressionType.LZMA) { LeaveStreamOpen = true }))
            writer.Write(name, new MemoryStream(bytes), null);
        return archive.ToArray();
    }

    private static IEnumerable<string> VersionsIn(string published) =>
        Directory.Exists(published)
            ? Directory
                .GetDirectories(published)
                .Select(folder => Path.GetFileName(folder))
                .Where(name => AssetStore.ParseVersion(name) != null)
            : [];

    private static AssetRootMetaInfo ReadHead(string folder) =>
        AssetBundleUtil.ParseRootMeta(AssetBundleUtil.ReadTextFile(Path.Combine(folder, AssetStore.Root)));

    /// <summary>Players who have a program of that number have the one that earlier versions were made for.</summary>
    private static void RefuseUnfit(AssetRootMetaInfo head, string published)
    {
        foreach (var version in VersionsIn(published))
            if (ReadHead(Path.Combine(published, version)) is var other && other.m_app == head.m_app && other.m_program != head.m_program)
                throw new InvalidDataException(
                    $"""
                    Launcher, engine, core or libraries have changed since {version}, and no update can bring those.
                    Raise "version" in content/config/Config.bytes, publish again, and give your players the new program.
                    """
                );
    }

    private static List<AssetMd5FileInfo> Read(string folder, string name)
    {
        string? error = null;
        return AssetBundleUtil.ParseAssetMd5List(name, AssetBundleUtil.ReadTextFile(Path.Combine(folder, name)), ref error)
            ?? throw new InvalidDataException(error);
    }

    // What an earlier version holds needn't be compressed again.
    private static Dictionary<(string, string?), string> FindArchives(string published)
    {
        var archives = new Dictionary<(string, string?), string>();
        foreach (var folder in VersionsIn(published).Select(version => Path.Combine(published, version)))
        foreach (var file in Read(folder, AssetStore.Root).SelectMany(index => Read(folder, index.m_md5FilePath)))
            archives[(file.m_md5FilePath, file.m_sha256)] = Path.Combine(folder, file.m_md5FilePath);
        return archives;
    }
}
