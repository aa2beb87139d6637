/*
 * Compares the stamp of the store with the package's and, where they differ, empties the store and
 * copies the index files into it. CheckNeedPrepare has to run to its end first, as StartPrepareAb
 * acts on the NeedPrepare and error that it leaves. The copying steps share that one error field:
 * CopyFile sets it through a callback, and the steps after it stop when it is filled. The native
 * library methods use the same field and copy a file from the package when the store has none.
 */
using System.Collections;
using System.Text;

namespace Holm.Game;

/// <summary>A file of the package on its way.</summary>
public sealed record AbPrepareWWW(WebRequest www, string filePath);

/// <summary>
/// Sees to it that the store belongs to this package: where their stamps differ it is emptied and gets the package's index files.
/// The bundles stay in the package.
/// </summary>
public sealed partial class AssetBundlePrepare : BBehaviourSingleton<AssetBundlePrepare>
{
    public const string NativeLibMd5 = "nativelib_md5.bytes";

    /// <summary>
    /// Null or empty means no error, since a request that succeeds leaves "". CheckNeedPrepare
    /// clears it; otherwise a failure stays and also stops later calls.
    /// </summary>
    public string? error { get; private set; }
    public bool NeedPrepare { get; private set; }
    public bool IsNativeLibUpdate { get; private set; }

    /// <summary>For a package that is unpacked in parts: 1 for each that is done. Its workers write here.</summary>
    public int[] DecompressFlags { get; set; } = [];

    public static string systemAbDir => ReleaseUtil.PackageAbDir;
    public static string destAbDir => AssetBundleUtil.GetExternAssetBundleDir();
    public static string TempDecompressDir => ReleaseUtil.GetExternStorageDir() + "/unpack/";

    public bool IsHaveErr() => !string.IsNullOrEmpty(error);

    public IEnumerator CheckNeedPrepare()
    {
        error = null;
        // Set before the stamp is read, so a store without one counts as needing preparation, with
        // no error.
        NeedPrepare = true;
        if (AssetBundleUtil.ReadTextFile(destAbDir + AssetStore.Stamp) is not { } stored)
            yield break;
        using var request = WebRequest.ReadFile(systemAbDir + AssetStore.Stamp);
        yield return request.Send();
        error = request.error;
        NeedPrepare = request.text != stored;
    }

    /// <summary>The stamp comes last, so that a preparation which is cut short is done again.</summary>
    public IEnumerator StartPrepareAb(StartupUI process)
    {
        if (IsHaveErr() || !NeedPrepare)
            yield break;
        // The stamp goes before the folder does: if deleting breaks off halfway, no stamp vouches
        // for what is left.
        RmvAssetTimeForSmallPkgNativeLib();
        ReleaseUtil.DeleteFolder(destAbDir);
        process.SetProgress(0, 1, false);
        process.ShowProgressBar(true);
        yield return null;
        yield return PrepareIndexFile();
        if (IsHaveErr())
            yield break;
        // The copies are flushed before the stamp is written, so that after a power cut the stamp
        // isn't there without them.
        foreach (var file in Directory.GetFiles(destAbDir))
            AssetStore.Flush(file);
        yield return CopyFile(AssetStore.Stamp, destAbDir);
    }

    public IEnumerator PrepareIndexFile()
    {
        yield return CopyFile(AssetStore.Root, destAbDir);
        if (!IsHaveErr())
            yield return CopyFile("cab_list.bytes", destAbDir);
        if (IsHaveErr())
            yield break;
        // The root is read back from the store, not from the request, so this also checks what was
        // written.
        if (ReadList(AssetStore.Root) is not { } indexes)
        {
            error = $"ParseAssetMd5List {destAbDir}{AssetStore.Root} failed";
            yield break;
        }

        // ConvertAll starts all the copies before the first wait, so they run side by side. The
        // loop then waits for those still running; if several fail, the last to do so leaves its
        // error.
        foreach (var copy in indexes.ConvertAll(index => StartRoutine(CopyFile(index.m_md5FilePath, destAbDir))))
            if (!copy.isDone)
                yield return copy;
        if (indexes.Find(index => ReadList(index.m_md5FilePath) == null) is { } unreadable)
            error = "read index file failed:" + unreadable.m_md5FilePath;
    }

    public IEnumerator CopyFile(string fileName, string destDir) => CopyFromPackage(fileName, destDir, problem => error = problem);

    /// <summary>
    /// An iterator can't have ref or out parameters, so a failure goes back through the callback.
    /// On success the callback isn't called.
    /// </summary>
    internal static IEnumerator CopyFromPackage(string fileName, string destDir, Action<string> fail)
    {
        using var request = WebRequest.ReadFile(systemAbDir + fileName);
        yield return request.Send();
        if (request.error == "")
        {
            if (!AssetBundleUtil.WriteToFile(destDir, fileName, request.data))
                fail(StartupText.Of(StartupTextDefine.ID_STARTUP_UPDATE_WRITE_FAILED, destDir + fileName));
            yield break;
        }
        fail(request.error);
        BLogger.Warning("read {0} error: {1}", request.url, request.error);
    }

    public IEnumerator CheckNeedUpdateNativeLib(string webNativeLibMd5)
    {
        yield return CopyIfMissing(NativeLibMd5);
        // An earlier error counts here too, and IsNativeLibUpdate then keeps its old value.
        if (!IsHaveErr())
            IsNativeLibUpdate = AssetBundleUtil.ReadTextFile(destAbDir + NativeLibMd5) != webNativeLibMd5;
    }

    public IEnumerator SaveNativeLibFile(string fileName, string content)
    {
        // The package's copy has to arrive before the new content replaces it; if it can't be
        // copied, nothing is written.
        yield return CopyIfMissing(fileName);
        if (!IsHaveErr())
            AssetBundleUtil.WriteToFile(destAbDir, fileName, Encoding.UTF8.GetBytes(content));
    }

    /// <summary>The next start prepares again.</summary>
    public static void RmvAssetTimeForSmallPkgNativeLib() => AssetBundleUtil.DeleteFile(destAbDir + AssetStore.Stamp);

    private static List<AssetMd5FileInfo>? ReadList(string name)
    {
        string? problem = null;
        // The parser's message is dropped, as callers only ask whether the list is null and word
        // their own error.
        return AssetBundleUtil.ParseAssetMd5List(name, AssetBundleUtil.ReadTextFile(destAbDir + name), ref problem);
    }

    private IEnumerator CopyIfMissing(string fileName)
    {
        // A file that is there is kept, even if the package holds another version.
        if (AssetBundleUtil.ReadFile(destAbDir + fileName) == null)
            yield return CopyFile(fileName, destAbDir);
    }
}
