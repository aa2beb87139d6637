/*
 * Single attributes are found by id, through either overload, and bundles are the rows that share
 * an ID in the library table. Only the attribute lookup writes an error of its own when it finds
 * nothing.
 */
namespace Holm.Game;

/// <summary>How attributes are named, shown and weighed, and bundles of them.</summary>
public sealed class AttrDataConfigMgr : Singleton<AttrDataConfigMgr>
{
    private readonly ResDictionary<int, AttrDataConfig> m_attrDataConfigDic = new(row => row.AttrID);
    private readonly ResDictionaryList<uint, CommAttrLibConfig> m_commAttrLibDis = new(row => row.ID);

    public AttrDataConfig? GetAttrDataConfigByAttrID(ActorAttrDataType attrDataType) => GetAttrDataConfigByAttrID((int)attrDataType);

    public AttrDataConfig? GetAttrDataConfigByAttrID(int attrId)
    {
        var attribute = m_attrDataConfigDic.Find(attrId);
        // The error is only logged; the caller still gets null and has to check for it.
        if (attribute == null)
            DLogger.Error("get config {0} fail id {1}!", typeof(AttrDataConfig).FullName, attrId);
        return attribute;
    }

    public List<CommAttrLibConfig>? GetCommAttrLibCfg(uint id) => m_commAttrLibDis.Find(id);
}
