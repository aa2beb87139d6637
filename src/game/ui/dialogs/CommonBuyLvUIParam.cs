namespace Holm.Game;

/// <summary>Levels for sale: one list of rewards and one price for each level above the present one.</summary>
public sealed class CommonBuyLvUIParam
{
    public uint m_initLv;
    public uint m_maxLv;
    public List<CSBootyAwardList> m_awardItemList = [];
    public List<int> m_costNumList = [];
    public CurrencyType costType;

    /// <summary>Gets the level that the player wants to reach; the window closes when the server says that it worked.</summary>
    public Action<uint>? m_confirmCB;
}
