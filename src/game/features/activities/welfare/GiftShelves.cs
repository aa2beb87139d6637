namespace Holm.Game;

/// <summary>Shelves of gift packs by activity: what each tier offers, and how often the player has bought it.</summary>
internal sealed class GiftShelves<TCfg, TData>(Func<TCfg, uint> tierOfCfg, Func<TData, uint> tierOfData, Func<TCfg, uint> buyTypeOf)
    where TCfg : class
    where TData : class
{
    private readonly Dictionary<ActivityType, Dictionary<uint, TCfg>> m_offers = [];
    private readonly Dictionary<ActivityType, List<uint>> m_tiers = [];
    private readonly Dictionary<ActivityType, Dictionary<uint, TData>> m_purchases = [];

    /// <summary>A tier that is named twice keeps its first place and its last offer.</summary>
    public void SetOffers(ActivityType type, List<TCfg> offers)
    {
        m_offers[type] = ByTier(offers, tierOfCfg);
        m_tiers[type] = [.. offers.Select(tierOfCfg).Distinct()];
    }

    public void SetPurchases(ActivityType type, List<TData> purchases) => m_purchases[type] = ByTier(purchases, tierOfData);

    public Dictionary<uint, TCfg>? Offers(ActivityType type) => m_offers.GetValueOrDefault(type);

    public Dictionary<uint, TData>? Purchases(ActivityType type) => m_purchases.GetValueOrDefault(type);

    /// <summary>The stored list itself while videos can be shown; otherwise a new one without the tiers that ask for one.</summary>
    public List<uint>? Tiers(ActivityType type, AdType video) =>
        !m_tiers.TryGetValue(type, out var tiers) ? null
        : AdDataMgr.Instance.CanShowAd(video) ? tiers
        : tiers.FindAll(tier => buyTypeOf(m_offers[type][tier]) != (uint)GiftBuyType.Advert);

    public void ForgetOffers()
    {
        m_offers.Clear();
        m_tiers.Clear();
    }

    public void ForgetPurchases() => m_purchases.Clear();

    private static Dictionary<uint, T> ByTier<T>(List<T> entries, Func<T, uint> tierOf)
    {
        var byTier = new Dictionary<uint, T>();
        foreach (var entry in entries)
            byTier[tierOf(entry)] = entry;
        return byTier;
    }
}
