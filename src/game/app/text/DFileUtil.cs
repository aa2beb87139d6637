/*
 * Writing, deleting and existence checks go through the registered IFileUtil, whose implementation
 * here hands them to XFileUtil. Reading uses the file system directly and so works before anything
 * is registered.
 */
using System.Text;

namespace Holm.Game;

public interface IFileUtil
{
    bool WriteToFile(string dirOut, string fileName, byte[] data, int length);
    bool CreateDir(string dir);
    void DeleteFile(string path);
    void DeleteDir(string dir);
    bool Exists(string filePath);
}

/// <summary>Reads and writes whole files; where the file system refuses, the answer says so.</summary>
public sealed class DFileUtil : BaseClsTemplate<IFileUtil>
{
    /// <summary>
    /// "a/b.txt" becomes directory "a" and name "b.txt"; a bare "b.txt" gives an empty directory.
    /// </summary>
    public static bool WriteToFile(string path, string content) =>
        WriteToFile(Path.GetDirectoryName(path) ?? "", Path.GetFileName(path), content);

    public static bool WriteToFile(string dirOut, string fileName, string content)
    {
        // The length passed on counts bytes, not characters: "é" is one character but two bytes.
        var bytes = Encoding.UTF8.GetBytes(content);
        return WriteToFile(dirOut, fileName, bytes, bytes.Length);
    }

    /// <summary>
    /// False also when no implementation is registered, so it doesn't prove that the disk refused.
    /// </summary>
    public static bool WriteToFile(string dirOut, string fileName, byte[] data, int length) =>
        m_imp?.WriteToFile(dirOut, fileName, data, length) ?? false;

    public static bool CreateDir(string dir) => m_imp?.CreateDir(dir) ?? false;

    public static void DeleteFile(string path) => m_imp?.DeleteFile(path);

    public static void DeleteDir(string dir) => m_imp?.DeleteDir(dir);

    public static bool Exists(string filePath) => m_imp?.Exists(filePath) ?? false;

    public static byte[]? ReadFile(string path) => ReadFile(path, out _);

    /// <summary>Null, with the reason, when the file is missing or empty.</summary>
    public static byte[]? ReadFile(string path, out string? errInfo)
    {
        errInfo = null;
        try
        {
            var bytes = File.ReadAllBytes(path);
            // An empty file counts as a failure, so a non-null result has at least one byte.
            if (bytes.Length > 0)
                return bytes;
            errInfo = $"read file failed, empty: {path}, expect size: 0";
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException or NotSupportedException)
        {
            // A missing file or folder arrives here as an IOException, a null path as an
            // ArgumentException. Exceptions outside the filter reach the caller.
            errInfo = $"read file[{path}] failed:{e.Message}";
        }
        return null;
    }
}

public sealed class FileUtilImp : IFileUtil
{
    public bool WriteToFile(string dirOut, string fileName, byte[] data, int length) =>
        XFileUtil.WriteToFile(dirOut, fileName, data, length);

    public bool CreateDir(string dir) => XFileUtil.CreateDir(dir);

    public void DeleteFile(string path) => XFileUtil.DeleteFile(path);

    public void DeleteDir(string dir) => XFileUtil.DeleteDir(dir);

    public bool Exists(string filePath) => XFileUtil.IsFileExist(filePath);
}
