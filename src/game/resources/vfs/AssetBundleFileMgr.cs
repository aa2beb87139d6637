/*
 * Holds the one VfsSystem and passes lookups and reads on to it. RegCustomCreateVfs has to come
 * before Init, which calls the handler and keeps what it makes. Without a system, IsFileExist
 * answers false and reads give null.
 */
namespace Holm.Game;

/// <summary>Owns the virtual file system, which start-up tells it how to make.</summary>
public sealed partial class AssetBundleFileMgr : BSingleton<AssetBundleFileMgr>
{
    private const string NoSystem = "vfs init failed";

    private VfsSystem? m_abVfs;
    private VfsCreateSystem? m_customCreateSystem;

    public void RegCustomCreateVfs(VfsCreateSystem? createHandler) => m_customCreateSystem = createHandler;

    /// <summary>
    /// A failed creation leaves the field null, so the next call tries again. After a success the
    /// handler isn't called again until Destroy has cleared the field.
    /// </summary>
    public bool Init() => (m_abVfs ??= CreateVfs()) != null;

    public VfsSystem? CreateVfs() => m_customCreateSystem?.Invoke();

    public VfsSystem? GetVfsSystem() => m_abVfs;

    public bool IsFileExist(string fileName)
    {
        var errInfo = "";
        return m_abVfs?.IsFileExist(fileName, ref errInfo) ?? false;
    }

    public void ClearFileExistCache() => m_abVfs?.ClearFileExistCache();

    public byte[]? ReadNormalFile(string fileName, ref string errInfo)
    {
        if (m_abVfs == null)
        {
            errInfo = NoSystem;
            return null;
        }
        // The reader is closed on return, which is why the whole content is read here.
        using var reader = m_abVfs.OpenReader(fileName, ref errInfo);
        return reader?.Read(ref errInfo);
    }

    public string? ReadTextFile(string fileName, ref string errInfo) =>
        StringUtility.UTF8BytesToString(ReadNormalFile(fileName, ref errInfo));

    public void Destroy()
    {
        m_abVfs?.Destroy();
        m_abVfs = null;
    }
}
