namespace Holm.Game;

/// <summary>What the role has of the things that growing costs; nothing while nobody is logged in.</summary>
internal static class Owned
{
    public static uint Count(CurrencyType currency) => PlayerData.Current?.GetMoney(currency) ?? 0;

    public static uint Count(uint itemId) => ActorHelper.GetItemCountByItemId(itemId);

    public static bool Has(CurrencyType currency, long need) => Count(currency) >= need;

    public static bool Has(uint itemId, long need) => Count(itemId) >= need;

    /// <summary>"12/20", the first of them red while it is too little.</summary>
    public static string Against(uint owned, uint need)
    {
        var have = Amounts.Short(owned);
        return G.R(Texts.StarWish.Owned, owned < need ? $"<color=#ED4D4D>{have}</color>" : have, Amounts.Short(need));
    }
}
