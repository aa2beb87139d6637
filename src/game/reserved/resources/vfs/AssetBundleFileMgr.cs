/*
 * Checks a bundle through the virtual file system under its file name; without that system it
 * reports NoSystem and false.
 */
namespace Holm.Game;

public sealed partial class AssetBundleFileMgr
{
    public bool IsAbExist(string abMd5Path, ref string errInfo)
    {
        if (m_abVfs != null)
            return m_abVfs.IsFileExist(AssetBundleUtil.GetAssetBundleFileName(abMd5Path), ref errInfo);
        errInfo = NoSystem;
        return false;
    }
}
