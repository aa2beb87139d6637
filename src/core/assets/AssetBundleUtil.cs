using System.Security.Cryptography;
using System.Text;

namespace Holm.Core;

/// <summary>What all who handle bundles share: their names, their cipher, and plain file operations that never throw.</summary>
public static partial class AssetBundleUtil
{
    private static string m_externAssetBundleDir = "";
    private static string s_encKeyText = "";
    private static uint[]? s_encKey;

    /// <summary>Bundles are named by the digests of their paths. The game switches that off.</summary>
    public static bool m_abHashMd5 = true;

    /// <summary>The loaders tell how long everything takes.</summary>
    public static bool traceAssetBundleDebug;

    /// <summary>Hears the path of everything that is about to be loaded.</summary>
    public static Action<string>? RecordLoadFileFunc;

    public static string m_fileProtocol { get; private set; } = "file://";

    public static void SetFileProtocol(string protocol) => m_fileProtocol = protocol;

    /// <summary>The store of downloaded files, with a slash at its end.</summary>
    public static string GetExternAssetBundleDir() => m_externAssetBundleDir;

    public static void SetExternAssetBundleDir(string abDir) => m_externAssetBundleDir = abDir;

    /// <summary>The key under which the meta files know a path: "UI/Main/Bg" is "ui_main_bg". A single name stays as it is.</summary>
    public static string GetPathHash(string path) => m_abHashMd5 && path.AsSpan().ContainsAny('/', '\\') ? Md5Sum(path) : GetPathKey(path);

    /// <summary>The same with readable names, whatever the switch says.</summary>
    public static string GetPathKey(string path) =>
        path.AsSpan().ContainsAny('/', '\\') ? path.Replace('/', '_').Replace('\\', '_').ToLowerInvariant() : path;

    public static string Md5Sum(string text) => Md5Sum(Encoding.UTF8.GetBytes(text));

    public static string Md5Sum(byte[] bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));

    public static string GetAssetBundleFileName(string md5Path) => md5Path + ".ab";

    public static string GetShaderBundlePath() => "holm_shader";

    public static bool IsShaderFile(string strPath) =>
        strPath.EndsWith(".shader", StringComparison.OrdinalIgnoreCase) || strPath.EndsWith(".cginc", StringComparison.OrdinalIgnoreCase);

    public static string NormalScenePath(string sceneName) => $"Assets/Scenes/{sceneName}.scene";

    public static string GetStartupPreloadWebGLGroupName() => "zav_start_webgl_key";

    /// <summary>The setting "bundle_key", which the packer has enciphered with.</summary>
    public static void SetEncodeKey(string keyText) => (s_encKeyText, s_encKey) = (keyText, null);

    public static uint[] GetEncodeKey() => s_encKey ??= MakeKey(s_encKeyText);

    public static uint[] MakeKey(string keyText) => FastXXTEA.ToUInt32Array(Encoding.UTF8.GetBytes(keyText), false);

    /// <summary>Deciphers in place.</summary>
    public static byte[] DecodeAb(byte[] data) => FastXXTEA.Dexx(data, GetEncodeKey())!;

    public static byte[]? ReadFile(string path)
    {
        var errInfo = "";
        return File.Exists(path) ? ReadFile(path, ref errInfo) : null;
    }

    /// <summary>Null for an empty file too.</summary>
    public static byte[]? ReadFile(string path, ref string errInfo)
    {
        try
        {
            if (File.ReadAllBytes(path) is { Length: > 0 } bytes)
                return bytes;
            errInfo = $"read file failed, empty: {path}, expect size: 0";
        }
        catch (Exception e)
        {
            errInfo = $"read file[{path}] failed:{e.Message}";
        }
        return null;
    }

    public static string? ReadTextFile(string path) => ReadFile(path) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;

    public static List<string> ReadTextStringList(byte[] bytes) => ReadTextStringList(Encoding.UTF8.GetString(bytes));

    /// <summary>The lines in front of the first empty one.</summary>
    public static List<string> ReadTextStringList(string text)
    {
        var lines = new List<string>();
        using var reader = new StringReader(text);
        while (reader.ReadLine() is { Length: > 0 } line)
            lines.Add(line);
        return lines;
    }

    /// <summary>False too for a name that would lead out of the folder.</summary>
    public static bool WriteToFile(string dirOut, string fileName, byte[] data) =>
        IsSafeName(fileName) && XFileUtil.WriteToFile(dirOut, fileName, data, data.Length);

    /// <summary>Whether a name that came from outside stays below the folder that it is put behind, on every system.</summary>
    public static bool IsSafeName(string? name) =>
        !string.IsNullOrEmpty(name)
        && !name.AsSpan().ContainsAny("\\:\0")
        && Array.TrueForAll(name.Split('/'), static part => part.Trim('.', ' ') != "");

    public static bool IsFileExist(string path) => XFileUtil.IsFileExist(path);

    public static bool CreateDir(string dir) => XFileUtil.CreateDir(dir);

    public static void DeleteFile(string path) => XFileUtil.DeleteFile(path);
}
