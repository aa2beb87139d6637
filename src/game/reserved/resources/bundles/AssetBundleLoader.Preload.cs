/*
 * Builds a debug text with one line per preloaded item, followed by an indented line for each
 * group that owns it. Without a dictionary the text is empty.
 */
namespace Holm.Game;

public sealed partial class AssetBundleLoader
{
    public string GetAllPreloadDebugInfo(AssetBundleLoadFromType fromType) =>
        string.Concat(
            (GetCurrPreloadDict(fromType) ?? []).Values.Select(static item =>
                $"{item.m_resPath},use count:{item.m_useCount},GroupCount:{item.m_ownGroupKey.Count}\n"
                + string.Concat(item.m_ownGroupKey.Select(static key => $"\t-{key}\n"))
            )
        );
}
