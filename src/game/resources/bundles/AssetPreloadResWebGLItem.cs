using System.Text.Json;

namespace Holm.Game;

public enum AssetBundleLoadFromType
{
    FromResource,
    FromScene,
}

/// <summary>A resource or scene whose bundles the browser build holds open.</summary>
public sealed class AssetPreloadResWebGLItem(
    string groupKey,
    string resPath,
    int useCount,
    AssetBundleLoadFromType fromType,
    bool needLoadTemplate
)
{
    public readonly AssetBundleLoadFromType m_fromType = fromType;
    public readonly string m_resPath = resPath;
    public readonly List<string> m_ownGroupKey = [groupKey];

    /// <summary>The asset itself goes into the cache too.</summary>
    public readonly bool m_needLoadTemplate = needLoadTemplate;

    /// <summary>Above 0 it goes after so many uses, below 0 with its last group, with 0 never.</summary>
    public int m_useCount = useCount;

    public void AddToGroup(List<string> toAddGroupKey) => m_ownGroupKey.AddRange([.. toAddGroupKey.Except(m_ownGroupKey)]);

    public void RmvFromGroup(string groupKey) => m_ownGroupKey.Remove(groupKey);

    public bool IsInAnyGroup() => m_ownGroupKey.Count > 0;

    /// <summary>The same was preloaded once more.</summary>
    public void Merge(AssetPreloadResWebGLItem later)
    {
        AddToGroup(later.m_ownGroupKey);
        m_useCount = later.m_useCount;
    }

    /// <summary>Adds what the start-up list names; false at an element without an asset, or when the text is no such list.</summary>
    public static bool ReadStartupList(string? text, List<AssetPreloadResWebGLItem> items)
    {
        if (
            AssetBundleUtil.ReadJsonKey<JsonElement>(AssetBundleUtil.ParseJson(text), "list") is not { ValueKind: JsonValueKind.Array } list
        )
            return false;
        foreach (var element in list.EnumerateArray())
        {
            if (AssetBundleUtil.ReadJsonKey<string>(element, "asset") is not { Length: > 0 } asset)
                return false;
            var (uses, from) = (AssetBundleUtil.ReadJsonKey<int>(element, "use_count"), AssetBundleUtil.ReadJsonKey<int>(element, "from"));
            items.Add(new(AssetBundleUtil.GetStartupPreloadWebGLGroupName(), asset, uses, (AssetBundleLoadFromType)from, false));
        }
        return true;
    }
}
