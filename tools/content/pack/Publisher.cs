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

    /// <summary>Tells the version's folder, which is there whole or not at all. What is wrong is an <see cref="InvalidDataException"/>.</summary>
    public static string Publish(string package, string version, string published, string privateKey)
    {
        var (ab, folder) = (Path.Combine(package, "ab"), Path.Combine(published, version));
        var root = AssetBundleUtil.ReadTextFile(Path.Combine(ab, AssetStore.Root));
        if (AssetStore.ParseVersion(version) == null || Directory.Exists(folder))
            throw new InvalidDataException($"'{version}' is no new version: it is two numbers, such as 1.2, and is published once");
        var indexes = Read(ab, AssetStore.Root);
        var head = new AssetRootMetaInfo { m_version = version, m_signature = AssetSignature.Sign(privateKey, version, indexes) };
        if (!AssetSignature.IsSigned(AssetBundleUtil.ReadTextFile(Path.Combine(package, AssetSignature.KeyFile)), head, indexes))
            throw new InvalidDataException($"the key doesn't belong to {AssetSignature.KeyFile}: no game would take this version");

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
        var program = AssetBundleUtil.ReadJsonKey<string>(AssetBundleUtil.ParseJson(root), "app") ?? "";
        File.WriteAllBytes(Path.Combine(draft, AssetStore.Root), IndexFile.Root(version, program, indexes, head.m_signature));
        Directory.Move(draft, folder);
        return folder;
    }

    public static byte[] Compress(string name, byte[] bytes)
    {
        using var archive = new MemoryStream();
        using (var writer = new SevenZipWriter(archive, new SevenZipWriterOptions(CompressionType.LZMA2) { LeaveStreamOpen = true }))
            writer.Write(name, new MemoryStream(bytes), null);
        return archive.ToArray();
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
        foreach (
            var folder in Directory.GetDirectories(published).Where(folder => AssetStore.ParseVersion(Path.GetFileName(folder)) != null)
        )
        foreach (var file in Read(folder, AssetStore.Root).SelectMany(index => Read(folder, index.m_md5FilePath)))
            archives[(file.m_md5FilePath, file.m_sha256)] = Path.Combine(folder, file.m_md5FilePath);
        return archives;
    }
}
