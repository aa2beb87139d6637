using System.Text.Json;

namespace Holm.Game;

/// <summary>Which bundle files are enciphered, and which are compressed. It reads its lists when it is first asked.</summary>
public sealed partial class AssetBundleEncMgr : BSingleton<AssetBundleEncMgr>
{
    private readonly HashSet<string> m_encAbMap = [];
    private readonly HashSet<string> m_cabAbMap = [];

    public AssetBundleEncMgr() => Load();

    /// <summary>Reads the lists of the file system as it is now.</summary>
    public void Load()
    {
        m_cabAbMap.Clear();
        m_encAbMap.Clear();
        LoadStringMapList("cab_list.bytes", m_cabAbMap);
        LoadStringMapList("enc_list.bytes", m_encAbMap);
    }

    public static bool LoadStringMapList(string srcFilePath, HashSet<string> dictMap)
    {
        var errInfo = "";
        string? error = null;
        // The browser build can read nothing at once; there the list has come with the other meta files.
        var text = GameCoreConfig.RunWebGLMode
            ? AssetBundleDepend.Instance.ReadTextFile(srcFilePath)
            : AssetBundleFileMgr.Instance.ReadTextFile(srcFilePath, ref errInfo);
        if (AssetBundleUtil.ReadJsonList(srcFilePath, text, ref error) is not { } names)
            return false;
        foreach (var name in names)
            if (name.ValueKind == JsonValueKind.String && name.GetString() is { Length: > 0 } file)
                dictMap.Add(file);
        return true;
    }

    public bool IsAbFileEncrypt(string abFilePath) => m_encAbMap.Contains(abFilePath);
}
