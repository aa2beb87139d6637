namespace Holm.Core;

/// <summary>File helpers that answer false where the file system refuses.</summary>
public static class XFileUtil
{
    private const int MostLooks = 20;

    /// <summary>
    /// Puts a finished file in the place of an old one, which becomes the spare if one is named. Whenever the program is killed, one of them is there.
    /// Unlike the others this throws.
    /// </summary>
    public static void Replace(string draft, string path, string? spare = null)
    {
        // On Windows a virus scanner or a backup may let nobody else at the old file for a moment.
        var triesLeft = OperatingSystem.IsWindows() ? 5 : 0;
        while (true)
            try
            {
                // Nor does Windows move a file over one that somebody reads; but it replaces that.
                if (File.Exists(path))
                    File.Replace(draft, path, spare);
                else
                    File.Move(draft, path);
                return;
            }
            catch (Exception e) when (triesLeft-- > 0 && e is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(100);
            }
    }

    /// <summary>A file that nobody else can open until it is closed; null when somebody has it. Where it can't be made or written, this throws.</summary>
    public static FileStream? TryLock(string path)
    {
        for (var look = 1; ; look++)
            try
            {
                return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (File.Exists(path) && look <= MostLooks)
            {
                // Else it was closed just now, or somebody only looked whether it is held.
                if (IsHeld(path))
                    return null;
            }
    }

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

    /// <summary>Whoever holds a file lets nobody else read it.</summary>
    private static bool IsHeld(string path)
    {
        try
        {
            using var free = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.None);
            return false;
        }
        catch (Exception e)
        {
            return e is IOException;
        }
    }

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
