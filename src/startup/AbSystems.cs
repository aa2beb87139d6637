namespace Holm.Startup;

/// <summary>Where bundles are looked for. The store always comes first, so that what was downloaded hides what was packaged.</summary>
public static class AbSystems
{
    public static VfsSystem ForThisPlatform() =>
        DPlatform.IsAndroidPlatform() ? VfsAndroidCreateAbSystem(Environment.ProcessPath!) : VfsFolderCreateAbSystem();

    /// <summary>Where the package is a folder.</summary>
    public static VfsSystem VfsFolderCreateAbSystem() =>
        new(new VfsLocalFsDriver(HolmStartup.GetAbDir()), new VfsLocalFsDriver(ReleaseUtil.PackageAbDir));

    /// <summary>Where the package is a ZIP file, perhaps with a second one beside it.</summary>
    public static VfsSystem VfsAndroidCreateAbSystem(string packagePath)
    {
        var splitPackPath = packagePath[..(packagePath.LastIndexOf('/') + 1)] + "split_init_pack.apk";
        BLogger.Info("Init driver splitPackPath: {0}", splitPackPath);
        return new VfsSystem(new VfsLocalFsDriver(HolmStartup.GetAbDir()), new ZipVfsDriver(packagePath), new ZipVfsDriver(splitPackPath));
    }
}
