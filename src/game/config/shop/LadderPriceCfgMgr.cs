namespace Holm.Game;

/// <summary>Prices that rise with each purchase. Beyond the last step of a ladder its price stays.</summary>
public sealed class LadderPriceCfgMgr : Singleton<LadderPriceCfgMgr>
{
    private readonly ResDictionary2<int, int, LadderPriceConfig> m_dicLadderPriceCfg = new(row => row.PriceID, row => row.Num);
    private readonly Dictionary<int, int> m_dicMaxNum = [];

    public LadderPriceCfgMgr()
    {
        foreach (var row in m_dicLadderPriceCfg.RawList)
            m_dicMaxNum[row.PriceID] = Math.Max(row.Num, m_dicMaxNum.GetValueOrDefault(row.PriceID, int.MinValue));
    }

    public LadderPriceConfig? GetLadderPriceCfg(int id, int num) =>
        m_dicLadderPriceCfg.Get(id, Math.Min(num, m_dicMaxNum.GetValueOrDefault(id, int.MaxValue)));

    /// <summary>The last step of the ladder; 0 when there is no such ladder.</summary>
    public int GetMaxNum(int ladderId) => m_dicMaxNum.GetValueOrDefault(ladderId);
}
