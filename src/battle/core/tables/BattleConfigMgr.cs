/*
 * Finds level maps by ID and level-up rows by library and level, with null for a missing map.
 */
namespace Holm.Battle;

public sealed class BattleConfigMgr : FSingleton<BattleConfigMgr>
{
    private readonly ResDictionary<uint, LevelMapConfig> m_mapCfgDic = new(row => row.MapID);
    private readonly ResDictionaryList<int, BattleLvUpConfig> m_btlLvUpDicLst = new(row => row.LvUpLibId);

    public LevelMapConfig? GetMapCfg(uint mapId) => m_mapCfgDic.Find(mapId);

    /// <summary>
    /// An unknown library gives null before the level is looked at.
    /// </summary>
    public BattleLvUpConfig? GetBattleLvUpConfig(int lvUpLibId, int curLv) =>
        m_btlLvUpDicLst.Find(lvUpLibId)?.FindBy(static row => row.LvNum, curLv);
}
