/*
 * Lists the resources in a bundle by its path; null when unknown.
 */
namespace Holm.Game;

public sealed partial class AssetBundleDepend
{
    public List<string>? GetIncResourceNameListInAb(string abMd5Path) => m_mapResourceDirList.GetValueOrDefault(abMd5Path);
}
