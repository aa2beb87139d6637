namespace Holm.Core;

/// <summary>File helpers that answer false where the file system refuses.</summary>
public static class XFileUtil
{
    /// <summary>Writes the first bytes of the data into a file of that folder, which is created when it is missing.</summary>
    public static bool WriteToFile(string dirOut, string fileName, byte[] data, int length) =>
        Try(() =>
        {
            Directory.CreateDirectory(dirOut);
            using var file = File.Create(dirOut + "/" + fileName);
            file.Write(data, 0, length);
            return true;
        });

    public static bool IsFileExist(string path) => File.Exists(path);

    public static bool CreateDir(string dir) => Try(() => Directory.CreateDirectory(dir).Exists);

    public static void DeleteFile(string path) =>
        Try(() =>
        {
            File.Delete(path);
            return true;
        });

    public static bool DeleteDir(string dir) =>
        Try(() =>
        {
            if (Directory.Exists(dir))
                Directory.Delete(dir, recursive: true);
            return true;
        });

    private static bool Try(Func<bool> action)
    {
        try
        {
            return action();
        }
        catch (Exception)
        {
            return false;
        }
    }
}
