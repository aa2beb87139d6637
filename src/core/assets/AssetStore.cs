namespace Holm.Core;

/// <summary>The folder of downloaded files, as launcher, updater and local server all see it.</summary>
public static class AssetStore
{
    public const string Root = "root.bytes";

    /// <summary>
    /// Tells one build of the package from every other. The store holds a copy exactly while it is whole and belongs to that package:
    /// whoever changes the store takes it away first, and puts it back last.
    /// </summary>
    public const string Stamp = "asset_time.bytes";

    public const string ModuleEnding = ".dll.bytes",
        SymbolsEnding = ".pdb.bytes";

    public static string GetDir(string dataDir) => dataDir + "/StreamingAssets/ab/";

    public static bool IsWhole(string storeDir, string packageAbDir) =>
        AssetBundleUtil.ReadTextFile(storeDir + Stamp) is { } stamp && stamp == AssetBundleUtil.ReadTextFile(packageAbDir + Stamp);

    /// <summary>Versions are two numbers, such as "1.10"; anything else is never higher, nor lower.</summary>
    public static bool IsVerHigher(string? strSelfVer, string? strOtherVer)
    {
        if (ParseVersion(strSelfVer) is { } self && ParseVersion(strOtherVer) is { } other)
            return self.CompareTo(other) > 0;
        BLogger.Warning("ver error. selfVer:[{0}]. otherVer:[{1}]", strSelfVer, strOtherVer);
        return false;
    }

    public static (int Major, int Minor)? ParseVersion(string? version) =>
        version?.Split('.') is [var first, var second] && int.TryParse(first, out var major) && int.TryParse(second, out var minor)
            ? (major, minor)
            : null;

    /// <summary>
    /// Has the disk take a file's content now. It may take names earlier: after a power cut, the stamp must not vouch for empty files.
    /// </summary>
    public static bool Flush(string path)
    {
        try
        {
            using var file = File.OpenHandle(path, access: FileAccess.ReadWrite);
            RandomAccess.FlushToDisk(file);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    public static bool IsSigned(string storeDir, string? publicKey)
    {
        string? error = null;
        var root = AssetBundleUtil.ReadTextFile(storeDir + Root);
        return AssetBundleUtil.ParseAssetMd5List(Root, root, ref error) is { } indexes
            && AssetSignature.IsSigned(publicKey, AssetBundleUtil.ParseRootMeta(root), indexes);
    }

    /// <summary>All files of the store's version, wherever they lie; null when root or index files are damaged.</summary>
    public static List<AssetMd5FileInfo>? ReadIndex(string storeDir)
    {
        string? error = null;
        var files = new List<AssetMd5FileInfo>();
        foreach (var index in AssetBundleUtil.ParseAssetMd5List(Root, AssetBundleUtil.ReadTextFile(storeDir + Root), ref error) ?? [])
        {
            if (AssetBundleUtil.ReadFile(storeDir + index.m_md5FilePath) is not { } file || AssetSignature.Digest(file) != index.m_sha256)
                return null;
            var text = StringUtility.UTF8BytesToString(file);
            files.AddRange(AssetBundleUtil.ParseAssetMd5List(index.m_md5FilePath, text, ref error) ?? []);
        }
        return error == null ? files : null;
    }
}
