namespace Holm.Game;

/// <summary>The comics, their levels, and the series that stand on the shelf.</summary>
public sealed class ManHuaConfigMgr : Singleton<ManHuaConfigMgr>
{
    private readonly ResDictionary<int, ManhuaBaseConfig> m_manHuaConfigDic = new(row => row.ManhuaID);
    private readonly ResDictionary<ulong, ManhuaUpConfig> m_manHuaUpConfigDic = new(row =>
        ResBinUtil.Make64Key((uint)row.ManhuaID, (uint)row.Level)
    );
    private readonly ResDictionary<int, ManhuaStoreConfig> m_manHuaStoreConfigDic = new(row => row.ManhuaSeriesID);

    public ManhuaBaseConfig? GetManHuaBaseConfig(int id) => m_manHuaConfigDic.Get(id);

    public ManhuaUpConfig? GetManHuaUpConfig(int id, int lv) => m_manHuaUpConfigDic.Get(ResBinUtil.Make64Key((uint)id, (uint)lv));

    /// <summary>Null at the highest level.</summary>
    public ManhuaUpConfig? GetNextManHuaUpConfig(int id, int lv) => m_manHuaUpConfigDic.Find(ResBinUtil.Make64Key((uint)id, (uint)lv + 1));

    /// <summary>In the order of the shelf.</summary>
    public List<ManhuaStoreConfig> GetManHuaStoreConfigList() => m_manHuaStoreConfigDic.RawList;
}
