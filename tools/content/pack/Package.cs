/*
 * Turns a folder of compiled content and one of code modules into the package, redoing only what
 * changed. Pack compares a digest of all inputs with the one remembered from the last run, and if
 * they differ, Write makes the files in parallel, then the indexes, the root and the stamp that
 * lead to them. Each file passes through Put, which compares its key with m_before and records it
 * in m_after. What is then in m_before alone is deleted, and m_after becomes the new memory.
 */
using System.Collections.Concurrent;
using System.Text;
using Holm.Content.Build;
using Holm.Core;

namespace Holm.Content.Pack;

/// <summary>
/// Makes what a player gets of the compiled content: the plain files that the start screen needs, and in "ab" the bundles, the modules,
/// and their index. Only what has changed is written and summed up again.
/// </summary>
/// <param name="modules">The folder into which the code's build has put its modules.</param>
/// <param name="program">What they stand on; see <see cref="ProgramDigest"/>.</param>
public sealed class Package(string content, string target, string modules, string? program = null)
{
    private const string Memory = ".packed",
        Settings = "config/Config.bytes";

    private static readonly string[] s_plain =
    [
        "config/",
        "fonts/",
        "photos/",
        "shaders/",
        StartScreenStep.Folder,
        StartScreenStep.Template,
        StartScreenStep.Styles,
    ];

    private readonly string m_ab = Path.Combine(target, "ab");
    private readonly ConcurrentDictionary<string, (string Key, AssetMd5FileInfo Info)> m_after = [];
    /// <summary>
    /// Filled by Recall before the jobs start and only read while they run, so a plain dictionary
    /// will do; m_after is written by many jobs at once.
    /// </summary>
    private readonly Dictionary<string, (string Key, AssetMd5FileInfo Info)> m_before = [];
    private SortedDictionary<string, string> m_stamps = [];

    /// <summary>"out/package" for "out/content".</summary>
    public static string FolderFor(string content) =>
        Path.GetFileName(content) is var name && name.StartsWith("content", StringComparison.Ordinal)
            ? Path.Combine(Path.GetDirectoryName(content)!, "package" + name["content".Length..])
            : content + "-package";

    /// <summary>
    /// False only when the content has a slip, which goes to the log. The dictionaries aren't
    /// emptied between runs, so each run needs a Package of its own: old entries in m_after would
    /// keep stale files from being deleted.
    /// </summary>
    public bool Pack(TextWriter log)
    {
        m_stamps = Stamps(content, "*");
        var code = Stamps(modules, "Holm.*.bytes");
        // The id of this module is part of the state, so a rebuilt packer does its work again even
        // for the same content.
        var state = AssetBundleUtil.Md5Sum(
            $"{typeof(Package).Module.ModuleVersionId} {program} {string.Join(' ', m_stamps)} {string.Join(' ', code)}"
        );
        // Recall stands first because it also fills m_before, which the file check here and every
        // Put rely on. A deleted result is noticed even when the state is the same.
        if (Recall() == state && m_before.Keys.All(file => File.Exists(Path.Combine(target, file))))
            return true;
        try
        {
            // Slips come from the version check and the making of the plan, both before the first
            // file is written, so a failed run leaves the target as it was.
            Write(code);
        }
        catch (SlipException slip)
        {
            log.WriteLine($"{slip.File}: {slip.Message}");
            return false;
        }

        foreach (var file in m_before.Keys.Where(file => !m_after.ContainsKey(file)))
            File.Delete(Path.Combine(target, file));
        // The order of the fields must match the pattern in Recall. The state goes before them as
        // a line without tabs, so Recall doesn't take it for a file.
        var lines = m_after.Select(f =>
            string.Join(
                '\t',
                f.Key,
                f.Value.Key,
                f.Value.Info.m_md5Content,
                f.Value.Info.m_sha256,
                f.Value.Info.m_crc,
                f.Value.Info.m_contentSize
            )
        );
        // Written last, when the files that it describes are in place and the stale ones are gone.
        Replace(Path.Combine(target, Memory), Encoding.UTF8.GetBytes(string.Join('\n', lines.Prepend(state))));
        return true;
    }

    // A game that is running sees the old file or the new one.
    internal static void Replace(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path + ".new", bytes);
        File.Move(path + ".new", path, overwrite: true);
    }

    private static SortedDictionary<string, string> Stamps(string folder, string pattern)
    {
        var stamps = new SortedDictionary<string, string>(StringComparer.Ordinal);
        var root = new DirectoryInfo(folder);
        // Files with a leading dot, such as the build's manifest, and ".new" drafts aren't
        // content. A missing folder counts as empty. The sorted, relative paths keep the state the
        // same from run to run: "out/content/ui/a.json" becomes "ui/a.json".
        foreach (var file in root.Exists ? root.EnumerateFiles(pattern, SearchOption.AllDirectories) : [])
            if (file.Name[0] != '.' && file.Extension != ".new")
                stamps[file.FullName[root.FullName.Length..].Replace('\\', '/').TrimStart('/')] =
                    $"{file.Length}:{file.LastWriteTimeUtc.Ticks}";
        return stamps;
    }

    private string? Recall()
    {
        var lines = AssetBundleUtil.ReadTextFile(Path.Combine(target, Memory))?.Split('\n') ?? [];
        foreach (var line in lines)
            if (line.Split('\t') is [var file, var key, var md5, var sha256, var crc, var size])
                m_before[file] = (
                    key,
                    new()
                    {
                        m_md5FilePath = ContentNames.GetLastName(file),
                        m_md5Content = md5,
                        m_sha256 = sha256,
                        m_crc = uint.Parse(crc),
                        m_contentSize = int.Parse(size),
                    }
                );
        return lines.FirstOrDefault();
    }

    private void Write(SortedDictionary<string, string> code)
    {
        var settings = AssetBundleUtil.ParseJson(AssetBundleUtil.ReadTextFile(Path.Combine(content, Settings)));
        var version = AssetBundleUtil.ReadJsonKey<string>(settings, "asset_version") ?? "";
        if (AssetStore.ParseVersion(version) == null)
            throw new SlipException(Settings, 0, "asset_version: expected two numbers, such as \"1.1\"");
        var plan = new BundlePlan(content, m_stamps.Keys);
        // Handed only to those bundles that the plan calls enciphered; the others get null and are
        // packed as they are.
        var cipher = AssetBundleUtil.ReadJsonKey<string>(settings, "bundle_key") ?? "";

        var jobs = new List<Action> { () => WriteMetaFiles(plan) };
        foreach (var (name, files) in plan.Bundles)
            jobs.Add(() => WriteBundle(name, files, plan.IsEnciphered(name) ? cipher : null));
        // When the modules were built straight into "ab" they are only described, since writing
        // them would replace each with itself.
        foreach (var (file, stamp) in code)
            jobs.Add(() =>
                Put(
                    "ab/" + file,
                    stamp,
                    () => File.ReadAllBytes(Path.Combine(modules, file)),
                    isThere: Path.GetFullPath(modules) == Path.GetFullPath(m_ab)
                )
            );
        // These are copied as single files beside "ab", whether or not a bundle holds them too.
        // The start screen's folder is cut from their paths.
        foreach (
            var (file, stamp) in m_stamps.Where(file =>
                Array.Exists(s_plain, plain => file.Key.StartsWith(plain, StringComparison.Ordinal))
            )
        )
            jobs.Add(() => Put(file.Replace(StartScreenStep.Folder, ""), stamp, () => ReadContent(file)));
        Parallel.Invoke([.. jobs]);

        // Code changes without pictures and pictures without code, so each has an index of its own. The stamp comes last.
        var kinds = m_after
            .Where(file => file.Key.StartsWith("ab/", StringComparison.Ordinal))
            .Select(file => file.Value.Info)
            .OrderBy(file => file.m_md5FilePath, StringComparer.Ordinal)
            .ToLookup(file => code.ContainsKey(file.m_md5FilePath));
        // The lookup was filled at once, so the indexes that are put here don't list themselves. A
        // kind without files gives an empty list.
        AssetMd5FileInfo[] indexes =
        [
            Put("index_content.bytes", IndexFile.Index(kinds[false])),
            Put("index_code.bytes", IndexFile.Index(kinds[true])),
        ];
        var head = new AssetRootMetaInfo
        {
            m_version = version,
            m_app = AssetBundleUtil.ReadJsonKey<string>(settings, "version") ?? "",
            m_program = program,
        };
        var root = Put(AssetStore.Root, IndexFile.Root(head, indexes));
        // The stamp is the root's MD5, the root holds the checksums of both indexes, and they hold
        // those of the files: one changed bundle changes the stamp.
        Put(AssetStore.Stamp, Encoding.UTF8.GetBytes(root.m_md5Content!));
    }

    private void WriteMetaFiles(BundlePlan plan)
    {
        foreach (var (name, text) in plan.MetaFiles())
            Put(name, Encoding.UTF8.GetBytes(text));
    }

    /// <summary>
    /// The key covers the packing code, the cipher, and the name and stamp of each member in order,
    /// so it can be compared without reading a file. A sprite has no stamp and counts by its name.
    /// </summary>
    private void WriteBundle(string name, List<string> files, string? cipher) =>
        Put(
            "ab/" + AssetBundleUtil.GetAssetBundleFileName(name),
            AssetBundleUtil.Md5Sum(
                $"{typeof(BundleFile).Module.ModuleVersionId} {cipher} {string.Concat(files.Select(file => file + m_stamps.GetValueOrDefault(file)))}"
            ),
            () =>
            {
                // Members without a stamp are the atlas's sprites, which have no file to read.
                var bytes = BundleFile.Pack(files.ConvertAll(file => (file, m_stamps.ContainsKey(file) ? ReadContent(file) : [])));
                return cipher == null ? bytes : FastXXTEA.DoxxV2(bytes, 0, bytes.Length, AssetBundleUtil.MakeKey(cipher))!;
            }
        );

    private byte[] ReadContent(string file) => File.ReadAllBytes(Path.Combine(content, file));

    private AssetMd5FileInfo Put(string name, byte[] bytes) => Put("ab/" + name, AssetBundleUtil.Md5Sum(bytes), () => bytes);

    /// <summary>Makes a file, unless it is there from the same key. One that comes out as it was is left alone.</summary>
    private AssetMd5FileInfo Put(string file, string key, Func<byte[]> make, bool isThere = false)
    {
        var path = Path.Combine(target, file);
        // A file gone from the disk loses its old key and description, so it is made and written
        // again.
        var (keyBefore, info) = File.Exists(path) ? m_before.GetValueOrDefault(file) : default;
        // An equal key ends the test before make is called. Otherwise the bytes are made, but
        // written only if their digest is new: a file that was merely touched keeps its
        // description and gets a new key. With no description the digest is compared with null, so
        // the file is always written.
        if (keyBefore != key && make() is var bytes && info?.m_sha256 != AssetSignature.Digest(bytes))
        {
            info = IndexFile.Describe(ContentNames.GetLastName(file), bytes);
            if (!isThere)
                Replace(path, bytes);
        }
        m_after[file] = (key, info!);
        return info!;
    }
}
