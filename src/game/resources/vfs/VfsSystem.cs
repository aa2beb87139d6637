namespace Holm.Game;

/// <summary>A place that holds files. Whatever fails says why in errInfo, and leaves it alone otherwise.</summary>
public interface IVfsDriver
{
    IVfsFileReader? OpenReader(string fileName, ref string errInfo);
    void ClearFileExistCache();
    bool IsFileExist(string fileName, ref string errInfo);
    void Destroy();

    /// <summary>The path or address under which the engine opens the file.</summary>
    string? GetWWWPath(string fileName, out UInt128 hash128);
}

public interface IVfsFileReader : IDisposable
{
    /// <summary>The whole file, or null.</summary>
    byte[]? Read(ref string errInfo);
}

public delegate VfsSystem? VfsCreateSystem();

/// <summary>Where bundles and their meta files are found: the first driver that holds a name serves it, even if it then fails to.</summary>
public sealed partial class VfsSystem
{
    private readonly List<IVfsDriver> m_vfsDriver = [];

    public VfsSystem(params ReadOnlySpan<IVfsDriver> drivers) => m_vfsDriver.AddRange(drivers);

    public bool IsFileExist(string fileName, ref string errInfo) => Find(fileName, ref errInfo) != null;

    public IVfsFileReader? OpenReader(string fileName, ref string errInfo)
    {
        if (Find(fileName, ref errInfo) is not { } driver)
        {
            errInfo = "file not exist: " + errInfo;
            return null;
        }
        errInfo = "io-" + driver.GetType().Name;
        return driver.OpenReader(fileName, ref errInfo);
    }

    public string? GetWWWPath(string fileName, out UInt128 hash128)
    {
        var errInfo = "";
        hash128 = 0;
        return Find(fileName, ref errInfo)?.GetWWWPath(fileName, out hash128);
    }

    public void ClearFileExistCache() => m_vfsDriver.ForEach(static driver => driver.ClearFileExistCache());

    public void Destroy() => m_vfsDriver.ForEach(static driver => driver.Destroy());

    private IVfsDriver? Find(string fileName, ref string errInfo)
    {
        foreach (var driver in m_vfsDriver)
            if (driver.IsFileExist(fileName, ref errInfo))
                return driver;
        return null;
    }
}
