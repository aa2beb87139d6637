/*
 * A bundle counts as compressed when m_cabAbMap contains its file path.
 */
namespace Holm.Game;

public sealed partial class AssetBundleEncMgr
{
    public bool IsAbCompressType(string abFilePath) => m_cabAbMap.Contains(abFilePath);
}
