using System.Text;

namespace Holm.Game;

/// <summary>Knows what version of the game runs.</summary>
public sealed class AssetVersionMgr : Singleton<AssetVersionMgr>
{
    private bool m_inited;

    /// <summary>What went wrong last.</summary>
    public string? error { get; private set; }

    /// <summary>Reads the settings of this build, once per process.</summary>
    public bool Init()
    {
        if (m_inited)
            return true;
        if (DResources.LoadStreamAsset("config/Config.bytes") is not { } file)
        {
            error = "load resource config failed";
            return false;
        }
        m_inited = BaseConfigInfo.Init(null, Encoding.UTF8.GetString(file), out var problem);
        error = problem;
        return m_inited;
    }
}
