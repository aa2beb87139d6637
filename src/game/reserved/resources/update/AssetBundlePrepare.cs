namespace Holm.Game;

public sealed partial class AssetBundlePrepare
{
    private readonly Lock m_lock = new();

    /// <summary>Writes the files that have arrived, and adds up how far the others are. False at the first that fails.</summary>
    public bool CheckReadList(string destDir, List<AbPrepareWWW> waitFinList, ref int finCount, out float loadingProgress)
    {
        loadingProgress = waitFinList.Sum(static file => file.www.isDone ? 0 : file.www.progress);
        foreach (var file in waitFinList.FindAll(static file => file.www.isDone))
        {
            using var request = file.www;
            if (request.error != "")
            {
                error = $"read {file.filePath} failed: {request.error}";
                return false;
            }
            finCount++;
            if (!AssetBundleUtil.WriteToFile(destDir, file.filePath, request.data))
            {
                error = $"write {destDir}{file.filePath} error";
                return false;
            }
            waitFinList.Remove(file);
        }
        return true;
    }

    /// <summary>Adds to a file, which is made the first time; the caller keeps its stream.</summary>
    public static bool WriteFile(string tarDir, string tarFileName, ref Stream? tarOutStream, byte[] data)
    {
        if (!AssetBundleUtil.IsSafeName(tarFileName))
            return false;
        try
        {
            (tarOutStream ??= File.Create(tarDir + tarFileName)).Write(data);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    public int GetDecompressedCnt()
    {
        lock (m_lock)
            return DecompressFlags.Count(1);
    }
}
