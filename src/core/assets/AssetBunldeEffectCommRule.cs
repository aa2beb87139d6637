/*
 * Fills the packer's lists from resources below abEditorConfigPath, fetched through readText. Init
 * reads two formats: JSON arrays through ReadRecords, for rules with numbers, and plain lines
 * through ReadLines. A missing resource adds nothing to its list and does not make Init fail.
 */
using System.Text.Json;

namespace Holm.Core;

/// <summary>A rule of how content is put into bundles.</summary>
public abstract class AssetBundleRule;

/// <summary>All below a folder shares a bundle, or one for each of its folders so many levels down. The lowest priority is tried first.</summary>
public sealed record EditorAbDirPackConfigItem(string m_assetDir, int m_priority, int m_deep);

public readonly record struct EditorAbPreloadWebGLItem(string m_assetDir, int m_useCount);

/// <summary>The packer's lists. The running game needs none of them.</summary>
/// <param name="readText">The text of a resource, or null.</param>
public sealed class AssetBunldeEffectCommRule(Func<string, string?> readText) : AssetBundleRule
{
    public readonly List<EditorAbDirPackConfigItem> m_listPack2Dir = [];
    public readonly List<string> m_listPack2DirNumExt = [],
        m_listPack2FileNameHead = [],
        m_listDirNeverExpire = [],
        m_listResourceDir = [],
        m_listSharedDependAsset = [],
        m_listIgnorAsset = [],
        m_listEnciphered = [];
    public readonly List<EditorAbPreloadWebGLItem> m_listPreloadResourceWebGL = [],
        m_listPreloadSceneWebGL = [];

    public static string abEditorConfigPath => "Config/AbEditorConfig";

    public bool Init(bool runTime, bool useWebGL)
    {
        // Succeeds without calling readText, so the lists stay empty in the running game.
        if (runTime)
            return true;
        ReadRecords(
            useWebGL ? "PackToDirRule_WebGL" : "PackToDirRule",
            m_listPack2Dir,
            static rule => new(Asset(rule), Number(rule, "priority"), Number(rule, "deep"))
        );
        // Ascending, so the lowest priority comes first. List.Sort is not stable: rules of equal
        // priority may end up in any order.
        m_listPack2Dir.Sort(static (a, b) => a.m_priority.CompareTo(b.m_priority));
        if (useWebGL)
        {
            ReadPreloadLists();
            ReadLines("PackToDirFileNameHeadWebGL", m_listPack2FileNameHead);
        }
        ReadLines("NeverExpireDir", m_listDirNeverExpire);
        ReadLines("ResourceDir", m_listResourceDir);
        ReadLines("SharedDependAsset", m_listSharedDependAsset);
        ReadLines("PackToDirNumExt", m_listPack2DirNumExt);
        ReadLines("IgnorAsset", m_listIgnorAsset);
        ReadLines("Enciphered", m_listEnciphered);
        return true;
    }

    /// <summary>
    /// The scene list is read only when the resource list was read; false means that one of them is
    /// missing or no JSON array.
    /// </summary>
    public bool ReadPreloadLists() =>
        ReadRecords("NeedPreloadResourceWebGL", m_listPreloadResourceWebGL, Preload)
        && ReadRecords("NeedPreloadSceneWebGL", m_listPreloadSceneWebGL, Preload);

    private static EditorAbPreloadWebGLItem Preload(JsonElement item) => new(Asset(item), Number(item, "use_count"));

    /// <summary>
    /// An item without "asset" yields an empty path, and a missing number yields 0; neither rejects
    /// the item.
    /// </summary>
    private static string Asset(JsonElement item) => AssetBundleUtil.ReadJsonKey<string>(item, "asset") ?? "";

    private static int Number(JsonElement item, string key) => AssetBundleUtil.ReadJsonKey<int>(item, key);

    /// <summary>
    /// Takes lines up to the first empty one: "a", "b", "", "c" adds a and b. It appends, where
    /// ReadRecords replaces.
    /// </summary>
    private void ReadLines(string name, List<string> lines) =>
        lines.AddRange(AssetBundleUtil.ReadTextStringList(readText($"{abEditorConfigPath}/{name}") ?? ""));

    private bool ReadRecords<T>(string name, List<T> records, Func<JsonElement, T> read)
    {
        var path = $"{abEditorConfigPath}/{name}";
        string? error = null;
        if (readText(path) is not { } text)
            return false;
        // Cleared only once there is a text: a missing resource keeps the old records, while a
        // text that is no JSON array leaves none.
        records.Clear();
        if (AssetBundleUtil.ReadJsonList(path, text, ref error) is not { } items)
        {
            BLogger.Warning("parse depends json error: {0}", path);
            return false;
        }
        records.AddRange(items.Select(read));
        return true;
    }
}
