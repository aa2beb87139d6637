using System.Collections;
using static Holm.Game.StartupTextDefine;

namespace Holm.Game;

// The three steps of an update. Everything is fetched and checked beside the store, which is only touched at the very end.
public sealed partial class AssetVersionMgr
{
    /// <summary>An index may hold it once for each kind of processor, with that in its path.</summary>
    public const string NativeLibName = "libholm.so";

    private readonly OrderedDictionary<string, AssetMd5FileInfo> m_latestAssetMd5Dict = [];
    private readonly OrderedDictionary<string, AssetMd5FileInfo> m_downAssetMd5Dict = [];
    private readonly List<string> m_downIndexList = [];

    // The root is the publisher's, and so is whatever has the digests that it leads to.
    private bool m_isSigned;

    /// <summary>Code was installed, which only a new process takes up.</summary>
    public bool scriptUpdated { get; private set; }

    /// <summary>The version that was offered can't run here: the game goes on with its own.</summary>
    public bool isUnfit { get; private set; }
    public static string downTempDir => ReleaseUtil.GetDownTempDir();

    public static string GetDownloadCompressDir() => ReleaseUtil.GetExternStorageDir() + "/cdowndir/";

    public int GetUpdateFileCount() => m_downAssetMd5Dict.Count;

    public long GetToUpdateSize() => m_downAssetMd5Dict.Values.Sum(static file => (long)file.m_contentSize);

    /// <summary>Whether this version, named with its program's, was installed and didn't start.</summary>
    public static bool HasFailed(string? version) =>
        AssetTrial.FindFailed(StoreDir) is { } failed && version == $"{BaseConfigInfo.AppVer}.{failed}";

    /// <summary>Fetches the other version's root, and those of its index files that differ from ours.</summary>
    public IEnumerator DownloadLatestIndex(string? urlPath)
    {
        m_downIndexList.Clear();
        m_downAssetMd5Dict.Clear();
        m_latestAssetMd5Dict.Clear();
        isUnfit = false;
        ReleaseUtil.DeleteFolder(downTempDir);

        using var request = WebRequest.Get($"{urlPath}/{AssetStore.Root}");
        yield return ReleaseUtil.Fetch(request);
        ClearError();
        foreach (var index in TakeRoot(request)?.FindAll(IsNeedUpdate) ?? [])
        {
            m_downIndexList.Add(index.m_md5FilePath);
            using var indexRequest = WebRequest.Get($"{urlPath}/{index.m_md5FilePath}");
            yield return ReleaseUtil.Fetch(indexRequest);
            if (!TakeIndex(index, indexRequest))
                yield break;
        }
    }

    /// <summary>Works out which files to fetch.</summary>
    public IEnumerator BeginUpdateIndex(string? urlPath)
    {
        if (haveErr)
            yield break;
        var arch = DZavLib.GetArchName() is { Length: > 0 } name ? name : Device.architecture;
        foreach (var (path, file) in m_latestAssetMd5Dict)
        {
            if (!IsNeedUpdate(file) || path.EndsWith(NativeLibName, StringComparison.Ordinal) && !path.Contains(arch))
                continue;
            // Nobody can sign for a game that knows no publisher. It stays as it is, and the login tells whether the server plays by its rules.
            if (IsCode(path) && !m_isSigned)
            {
                isUnfit = true;
                yield break;
            }
            m_downAssetMd5Dict.TryAdd(path, file);
        }
    }

    /// <summary>Fetches them one after the other, and installs them when all are there.</summary>
    public IEnumerator BeginUpdateAsset(string? urlPath, StartupUI ui)
    {
        yield return null;
        var (downloaded, total) = (0L, Math.Max(GetToUpdateSize(), 1));
        ui.ShowProgressBar(true);
        ui.ShowDownInfo(0, total, true, 0, true);
        foreach (var (path, file) in m_downAssetMd5Dict)
        {
            var fetched = 0;
            ui.ShowDownInfo(downloaded, total, true, 0, false);
            if (file.m_crc != 0 && IsIntact(file))
                yield return null;
            else
            {
                ui.BeginDownload();
                using var request = WebRequest.Get($"{urlPath}/{path}");
                yield return ReleaseUtil.Fetch(request);
                if (!TakeFile(file, request))
                    break;
                fetched = request.data.Length;
            }
            file.m_downLoad = true;
            downloaded += file.m_contentSize;
            ui.SetProgress((uint)(downloaded >> 10), (uint)Math.Max(total >> 10, 1), false);
            ui.ShowDownInfo(downloaded, total, true, fetched, false);
        }
        ui.ShowDownInfo(0, 0, false, 0, false);
        if (!haveErr)
            yield return Install([.. m_downAssetMd5Dict.Keys, .. m_downIndexList, AssetStore.Root], ui);
    }

    public static bool CheckFileCrc(Crc32 crc, string path, uint expectCrc) =>
        AssetBundleUtil.ReadFile(path) is { } bytes && crc.ComputeChecksum(bytes) == expectCrc;

    /// <summary>
    /// Only the file of that name comes out of the archive, and no more than the size that it is to have: nothing else that the archive may
    /// hold replaces what has been checked, or fills the disk.
    /// </summary>
    public static bool ExtractAndWriteDownFile(string compressDir, string destDir, string fileName, byte[] data, long size)
    {
        if (!WriteBelow(compressDir, fileName, data))
            return false;
        var result = ZavLibUtil.GetZavLib().Decompress7zip(compressDir + fileName, destDir, false, true, fileName, null, size);
        AssetBundleUtil.DeleteFile(compressDir + fileName);
        return result == DesktopZavLib.Extracted;
    }

    private static bool IsCode(string path) =>
        path.Contains(AssetStore.ModuleEnding, StringComparison.OrdinalIgnoreCase)
        || path.EndsWith(NativeLibName, StringComparison.OrdinalIgnoreCase);

    private static bool WriteBelow(string dir, string name, byte[] data) =>
        AssetBundleUtil.IsSafeName(name)
        && AssetBundleUtil.CreateDir(Path.GetDirectoryName(dir + name)!)
        && AssetBundleUtil.WriteToFile(dir, name, data);

    private List<AssetMd5FileInfo>? TakeRoot(WebRequest request)
    {
        var publicKey = StringUtility.UTF8BytesToString(LoadStreamAsset(AssetSignature.KeyFile));
        var root = AssetBundleUtil.ParseRootMeta(request.text);
        if (request.error != "")
        {
            BLogger.Warning("www request failed, Url:{0}, error:{1}", request.url, request.error);
            Fail(ID_STARTUP_UPDATE_READ_LOCAL_FAILED, 1, request.error);
        }
        else if (ParseAssetMd5List(request.url, request.text) is not { } indexes || string.IsNullOrEmpty(root.m_version))
        {
            BLogger.Warning("ParseAssetMd5List, Url:{0}", request.url);
            Fail(ID_STARTUP_UPDATE_READ_LOCAL_FAILED_NO_ERRORCODE, 2);
        }
        // A build that knows its publisher takes nothing from anybody else. One that doesn't takes no code.
        else if (!(m_isSigned = AssetSignature.IsSigned(publicKey, root, indexes)) && publicKey != null)
            Fail(ID_STARTUP_NOT_SIGNED, AssetStore.Root);
        // Old faults would come back with an older one. Only out of a version that some worlds try leads a way back.
        else if (
            isUnfit =
                !CanRun(root) || !HolmStartParamData.fromGrayUpdate && AssetStore.IsVerHigher(BaseConfigInfo.AbVersion, root.m_version)
        )
            BLogger.Warning("version {0} is older or can't run in this program, and is left alone", root.m_version);
        else if (!WriteBelow(downTempDir, AssetStore.Root, request.data))
        {
            BLogger.Warning("Write root file failed");
            Fail(ID_STARTUP_UPDATE_WRITE_FAILED, downTempDir + AssetStore.Root);
        }
        else
            return indexes;
        return null;
    }

    // The first versions named no program.
    private static bool CanRun(AssetRootMetaInfo root) =>
        (root.m_program == null || root.m_program == BaseConfigInfo.Program) && root.m_version != AssetTrial.FindFailed(StoreDir);

    private bool TakeIndex(AssetMd5FileInfo index, WebRequest request)
    {
        var path = index.m_md5FilePath;
        if (request.error != "")
        {
            BLogger.Warning("update [{0}] failed[{1}]", request.url, request.error);
            return Fail(ID_STARTUP_READ_INDEX_FAILED, request.error);
        }
        if (!WriteBelow(downTempDir, path, request.data))
            return Fail(ID_STARTUP_UPDATE_WRITE_FAILED, downTempDir + path);
        if (!IsIntact(index))
            return Fail(ID_STARTUP_UPDATE_CRC_CHECK_FAILED, path);

        index.m_downLoad = true;
        foreach (var file in ParseAssetMd5List(request.url, request.text) ?? [])
            if (file.m_md5FilePath is AssetStore.Root or AssetStore.Stamp || !m_latestAssetMd5Dict.TryAdd(file.m_md5FilePath, file))
                return Fail(ID_STARTUP_LISTED_TWICE, file.m_md5FilePath);
        return !haveErr;
    }

    private bool TakeFile(AssetMd5FileInfo file, WebRequest request)
    {
        var path = file.m_md5FilePath;
        if (request.error != "")
        {
            BLogger.Warning("download file:{0} failed:{1}", path, request.error);
            return Fail(ID_STARTUP_UPDATE_ASSET_DOWNLOAD_FAILED, request.error, path);
        }
        if (!ExtractAndWriteDownFile(GetDownloadCompressDir(), downTempDir, path, request.data, file.m_contentSize))
            return Fail(ID_STARTUP_DECOMPRESS_FAILED, path);
        return IsIntact(file) || Fail(ID_STARTUP_CHECKCRC_FAILED, path);
    }

    private bool IsIntact(AssetMd5FileInfo file)
    {
        var path = downTempDir + file.m_md5FilePath;
        return (file.m_crc == 0 || CheckFileCrc(new Crc32(), path, file.m_crc))
            && (!m_isSigned || AssetBundleUtil.ReadFile(path) is { } bytes && AssetSignature.Digest(bytes) == file.m_sha256);
    }

    /// <summary>One file a frame. Meanwhile the store lacks its stamp: if the program ends there, the next start begins anew from the package.</summary>
    private IEnumerator Install(List<string> names, StartupUI ui)
    {
        var (stamp, setAside) = (StoreDir + AssetStore.Stamp, StoreDir + AssetStore.Stamp + ".aside");
        if (names.Find(static name => !AssetStore.Flush(downTempDir + name)) is { } unwritten)
        {
            Fail(ID_STARTUP_UPDATE_WRITE_FAILED, downTempDir + unwritten);
            yield break;
        }
        if (File.Exists(stamp) && !Move(stamp, setAside, AssetStore.Stamp))
            yield break;
        for (var i = 0; i < names.Count; i++)
        {
            // Moved, not written over: a bundle that is open goes on reading its old file.
            if (!Move(downTempDir + names[i], StoreDir + names[i], names[i]))
                yield break;
            scriptUpdated |= IsCode(names[i]);
            ui.ShowText(StartupText.Of(ID_STARTUP_UPDATE_ASSET_INSTALL_PROGRESS, i * 100 / names.Count));
            ui.SetProgress((uint)i + 1, (uint)names.Count, false);
            yield return null;
        }
        // Also when it was an earlier try that put it aside.
        if (File.Exists(setAside) && !Move(setAside, stamp, AssetStore.Stamp))
            yield break;
        ui.ShowProgressBar(false);
        ui.ShowText(StartupText.Of(ID_STARTUP_UPDATE_ASSET_SUCCESS));
    }

    private bool Move(string from, string to, string name)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(to)!);
            XFileUtil.Replace(from, to);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return Fail("copy file failed:" + name);
        }
    }
}
