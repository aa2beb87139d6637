/*
 * Keeps one record, a version with its asset address, as a JSON file in the smallpkg folder of the
 * external storage. The static calls of DSmallPackage pass to the implementation in m_imp; while
 * none is set, recording and removing do nothing and reading answers false. SmallPackageImp goes
 * to the file on each call and caches nothing.
 */
namespace Holm.Game;

public interface ISmallPackage
{
    void RecordSmallPkgGrayInfo(string version, string assetUrl);
    void RemoveSmallPkgGrayInfo();
    bool GetSmallPkgGrayInfo(out string version, out string assetUrl);
}

/// <summary>Remembers that the player of a small package has taken a version which is offered to some only.</summary>
public sealed class DSmallPackage : BaseClsTemplate<ISmallPackage>
{
    public static void RecordSmallPkgGrayInfo(string version, string assetUrl) => m_imp?.RecordSmallPkgGrayInfo(version, assetUrl);

    public static void RemoveSmallPkgGrayInfo() => m_imp?.RemoveSmallPkgGrayInfo();

    public static bool GetSmallPkgGrayInfo(out string version, out string assetUrl)
    {
        // Set first because the right side of && is skipped when m_imp is null, and the caller
        // still needs both values.
        version = assetUrl = "";
        return m_imp != null && m_imp.GetSmallPkgGrayInfo(out version, out assetUrl);
    }
}

public sealed class SmallPackageImp : ISmallPackage
{
    private const string FileName = "gray_info.bytes";

    private static string InfoPath => ReleaseUtil.GetExternStorageDir() + "/smallpkg";

    /// <summary>
    /// The parameter names become the JSON keys that GetSmallPkgGrayInfo looks up, so renaming one
    /// here breaks reading.
    /// </summary>
    public void RecordSmallPkgGrayInfo(string version, string assetUrl) =>
        DFileUtil.WriteToFile(InfoPath, FileName, System.Text.Json.JsonSerializer.Serialize(new { version, assetUrl }));

    public void RemoveSmallPkgGrayInfo() => DFileUtil.DeleteFile($"{InfoPath}/{FileName}");

    public bool GetSmallPkgGrayInfo(out string version, out string assetUrl)
    {
        var json = AssetBundleUtil.ParseJson(AssetBundleUtil.ReadTextFile($"{InfoPath}/{FileName}"));
        version = AssetBundleUtil.ReadJsonKey<string>(json, "version") ?? "";
        assetUrl = AssetBundleUtil.ReadJsonKey<string>(json, "assetUrl") ?? "";
        // True for any JSON object, even one that lacks a key; that value is then "".
        return json.ValueKind == System.Text.Json.JsonValueKind.Object;
    }
}
