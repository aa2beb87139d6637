/*
 * Fills a dictionary of texts by file name, which GetFileContent reads once the StartLoad
 * coroutine has ended. Outside the browser build each file is read straight from the virtual file
 * system without a pause; in it, the system only supplies an address and Download waits for the
 * request. The first error ends the batch, and texts loaded before it stay.
 */
using System.Collections;
using System.Text;

namespace Holm.Game;

/// <summary>A batch of text files of the virtual file system: read at once, or downloaded one after the other in the browser build.</summary>
public sealed class AsyncTextFileSet
{
    private readonly Dictionary<string, string?> m_allFileData = [];
    private string? m_loadError;

    /// <summary>Only downloads fail; elsewhere a missing file has no text.</summary>
    public string? error => m_loadError;

    /// <summary>
    /// canIgnorFile excuses only a file without an address; a download that fails ends the batch
    /// even for a file listed there.
    /// </summary>
    public IEnumerator StartLoad(IEnumerable<string> fileList, IReadOnlyCollection<string>? canIgnorFile)
    {
        // The error is reset but the texts aren't, so a further batch adds to them and replaces
        // those of the same name.
        m_loadError = null;
        foreach (var file in fileList)
        {
            if (!GameCoreConfig.RunWebGLMode)
                m_allFileData[file] = ReadEncTextFile(file);
            else if (AssetBundleFileMgr.Instance.GetVfsSystem()?.GetWWWPath(file, out _) is { Length: > 0 } url)
                yield return Download(file, url);
            else if (canIgnorFile?.Contains(file) != true)
                SetLoadError(file, "GetWWWPath failed");
            // Download can't return a result, being a coroutine, so its failure is seen here
            // through m_loadError.
            if (m_loadError != null)
                yield break;
        }
    }

    public string? GetFileContent(string filePath) => m_allFileData.GetValueOrDefault(filePath);

    public void SetLoadError(string fileName, string error) => m_loadError = error;

    public static byte[]? ReadEncFile(string fileName)
    {
        var errInfo = "";
        return AssetBundleFileMgr.Instance.ReadNormalFile(fileName, ref errInfo);
    }

    public static string? ReadEncTextFile(string fileName) => ReadEncFile(fileName) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;

    private IEnumerator Download(string file, string url)
    {
        using var request = WebRequest.Get(url);
        request.timeout = GameCoreConfig.WebGLAssetBundleLoadTimeout;
        yield return request.Send();
        if (request.error == "")
            m_allFileData[file] = request.text;
        else
            SetLoadError(file, request.error);
    }
}
