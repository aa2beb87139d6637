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

    /// <summary>The digest of each file that the publisher vouches for; null when the root's signature or an index file is not his.</summary>
    public static Dictionary<string, string?>? ReadSignedDigests(string storeDir, string? publicKey)
    {
        string? error = null;
        var root = AssetBundleUtil.ReadTextFile(storeDir + Root);
        var indexes = AssetBundleUtil.ParseAssetMd5List(Root, root, ref error);
        if (indexes == null || !AssetSignature.IsSigned(publicKey, AssetBundleUtil.ParseRootMeta(root), indexes))
            return null;

        var digests = new Dictionary<string, string?>();
        foreach (var index in indexes)
        {
            if (AssetBundleUtil.ReadFile(storeDir + index.m_md5FilePath) is not { } file || AssetSignature.Digest(file) != index.m_sha256)
                return null;
            foreach (
                var entry in AssetBundleUtil.ParseAssetMd5List(index.m_md5FilePath, StringUtility.UTF8BytesToString(file), ref error) ?? []
            )
                digests[entry.m_md5FilePath] = entry.m_sha256;
        }
        return digests;
    }
}
