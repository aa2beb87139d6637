/*
 * Looks up attribute rows by type and shared attribute libraries by ID, both null when absent, and
 * keeps the starting attributes ready.
 */
namespace Holm.Battle;

public sealed class AttrDataCfgMgr : FSingleton<AttrDataCfgMgr>
{
    private readonly ResDictionary<int, AttrDataConfig> m_dictAttrDataCfg = new(row => row.AttrID);
    private readonly ResDictionaryList<uint, CommAttrLibConfig> m_commAttrLibDis = new(row => row.ID);
    private readonly List<AttrDataConfig> m_defaultCfgList;

    /// <summary>
    /// Filtered once, so defaults of EN3 or less, negative ones included, are left out.
    /// GetDefaultCfgList hands out this very list, so callers must not change it.
    /// </summary>
    public AttrDataCfgMgr() => m_defaultCfgList = m_dictAttrDataCfg.RawList.FindAll(row => row.DefaultValue > FP.EN3);

    public void Preload() => _ = m_commAttrLibDis.Data;

    public AttrDataConfig? GetAttrDataConfig(ActorAttrDataType attrType) => m_dictAttrDataCfg.Find((int)attrType);

    public List<CommAttrLibConfig>? GetCommAttrLibCfg(uint id) => m_commAttrLibDis.Find(id);

    /// <summary>The attributes that players and monsters start with, in file order.</summary>
    public List<AttrDataConfig> GetDefaultCfgList() => m_defaultCfgList;
}
