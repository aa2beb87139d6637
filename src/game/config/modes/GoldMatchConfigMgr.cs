/*
 * Places and treasures are looked up by id in their tables, while the parameters are copied once,
 * in the constructor, into a plain dictionary of floats that GetParam and GetIntParam read.
 */
namespace Holm.Game;

/// <summary>The treasure hunt: the places of its map, its treasures and its numbers.</summary>
public sealed class GoldMatchConfigMgr : Singleton<GoldMatchConfigMgr>
{
    private readonly ResDictionary<int, GoldMatchBootyAreaConfig> m_areas = new(row => row.BootyAreaID);
    private readonly ResDictionary<int, GoldMatchBootyConfig> m_treasures = new(row => row.ItemID);
    private readonly Dictionary<uint, float> m_params = [];

    public GoldMatchConfigMgr()
    {
        // A table that can't be read (null) counts as empty, and each parameter then reads as 0.
        // If a FuncID repeats, its last row wins.
        foreach (var row in ResBinUtil.ReadResBin<GoldMatchParamConfig>() ?? [])
            m_params[row.FuncID] = row.FuncParam;
    }

    public List<GoldMatchBootyAreaConfig> GetAreaCfgList() => m_areas.RawList;

    public GoldMatchBootyAreaConfig? GetAreaCfg(int areaID) => m_areas.Get(areaID);

    public GoldMatchBootyConfig? GetBootyCfg(int itemID) => m_treasures.Find(itemID);

    public float GetParam(GoldMatchFuncID id) => m_params.GetValueOrDefault((uint)id);

    /// <summary>
    /// Rounds to the nearest whole number instead of cutting off, with halves going to the even
    /// one: 2.9 gives 3, 2.5 gives 2 and 3.5 gives 4.
    /// </summary>
    public int GetIntParam(GoldMatchFuncID id) => (int)MathF.Round(GetParam(id));
}
