namespace Holm.Game;

/// <summary>
/// The great adventure, as the server configures it. Each push is merged into what is known: equal keys replace, nothing is removed.
/// The messages handed in are kept, so they must be copies.
/// </summary>
public sealed class GreatAdventureConfigMgr : Singleton<GreatAdventureConfigMgr>
{
    /// <summary>What the exchange shop offers, by floor and exchange.</summary>
    public readonly ZavDictionary<uint, ZavDictionary<uint, CSJHExchangeShopCommodityCfg>> m_csSendJhExchangeShopCfgTier = new();
    public readonly ZavDictionary<uint, CSJHFoolsUnlockEntry> m_CSJHFoolsUnlockEntryTier = new();
    public readonly ZavDictionary<uint, CSJHActivityGiftCfg> m_JhActivityGiftCfgId = new();
    public readonly ZavDictionary<uint, CSJHActivityTaskEntry> m_JhActivityTaskCfgId = new();
    public readonly ZavDictionary<uint, CSJiangHuAdventureParamCfg> m_JiuangHuParamConfig = new();

    /// <summary>The rewards for completing the board; null before the server sent them.</summary>
    public CSSendJHEachBootyCfg? m_csSendJhEachBootyCfg { get; private set; }

    public void UpdateSendJHExchangeShopCfg(CSSendJHExchangeShopCfg data)
    {
        foreach (var entry in data.CommodityData.Take(data.CommodityCnt))
        {
            if (!m_csSendJhExchangeShopCfgTier.TryGetValue((uint)entry.floos, out var floor))
                m_csSendJhExchangeShopCfgTier.Add((uint)entry.floos, floor = new());
            floor[(uint)entry.ExchangeID] = entry;
        }
    }

    public void UpdateSendJHEachBootyCfg(CSSendJHEachBootyCfg data) => m_csSendJhEachBootyCfg = data;

    public void UpdateSendJHExchangeShopUnlockCfg(CSSendJHExchangeShopUnlockCfg data) =>
        Merge(m_CSJHFoolsUnlockEntryTier, data.FoolsUnlockData, data.FoolsCnt, entry => entry.floos);

    public void UpdateSendJHActivityGiftCfg(CSSendJHActivityGiftCfg data) =>
        Merge(m_JhActivityGiftCfgId, data.GiftData, data.GiftCnt, entry => entry.GiftID);

    public void UpdateSendJHActivityTaskCfg(CSSendJHActivityTaskCfg data) =>
        Merge(m_JhActivityTaskCfgId, data.TaskData, data.TaskCnt, entry => entry.TaskID);

    public void UpdateSendJHParamCfg(CSSendJiangHuAdventureParamCfg data) =>
        Merge(m_JiuangHuParamConfig, data.ParamData, data.ParamCnt, entry => entry.FuncVal);

    private static void Merge<T>(ZavDictionary<uint, T> known, T[] entries, int count, Func<T, int> key)
    {
        foreach (var entry in entries.Take(count))
            known[(uint)key(entry)] = entry;
    }
}
