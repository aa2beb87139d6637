/*
 * Holds the client's own records of what the shop sells, filled from the server's messages.
 * GiftBagData keeps a cloned entry and reads through it, while DiamondGoodsData and
 * QuickBuyItemData take over single values into fields. Refilling one through its Copy or Update
 * method keeps the object itself, so whoever holds a reference sees the new values.
 */
namespace Holm.Game;

/// <summary>A gift pack of the catalogue.</summary>
public sealed class GiftBagData(CSGoodsInfoEntry entry)
{
    /// <summary>
    /// Copy swaps this clone as a whole, so the properties change together, but a BootyList taken
    /// earlier still belongs to the old entry.
    /// </summary>
    private CSGoodsInfoEntry m_entry = ProtoUtil.Clone(entry);

    public uint GoodsID => m_entry.GoodsID;
    public int SortVal => m_entry.SortID;
    public string Name => m_entry.Name;
    public string Desc => m_entry.Desc;
    public int Price => m_entry.Price;
    public float GreatValue => m_entry.DiscountRate;
    public CSBootyAwardList BootyList => m_entry.BootyList;
    public int DailyLimitNum => m_entry.DailyLimitNum;
    public int HisLimitNum => m_entry.HisLimitNum;
    public int UnlockChapter => m_entry.ChapterLimit;
    public string BGIconName => m_entry.BG;
    public string ShowPrice1 => m_entry.ShowPrice1;
    public string ShowPrice2 => m_entry.ShowPrice2;
    public float DiscountRate => m_entry.DiscountRate;
    /// <summary>
    /// Param2 depends on the kind of goods: a sorting number here, the extra diamonds in
    /// DiamondGoodsData.
    /// </summary>
    public int SortingID => m_entry.Param2;

    public void Copy(CSGoodsInfoEntry newer) => m_entry = ProtoUtil.Clone(newer);
}

/// <summary>A pack of diamonds, for money or for a video.</summary>
public sealed class DiamondGoodsData
{
    public uint GoodsID;
    public int SortVal;
    public string Name = "";
    public int Price;
    public string FirstTimeDesc = "";
    public string IconName = "";
    public int DiamondNum;
    public int FirstTimeExtraDiamond;
    public string ShowPrice1 = "";
    public string ShowPrice2 = "";
    public bool isFromAd;

    /// <summary>
    /// A null entry leaves the earlier values standing.
    /// </summary>
    public void Copy(CSGoodsInfoEntry? entry)
    {
        if (entry == null)
            return;
        GoodsID = entry.GoodsID;
        SortVal = entry.SortID;
        Name = entry.Name;
        Price = entry.Price;
        FirstTimeDesc = entry.FirstTimeDesc;
        IconName = entry.Icon;
        DiamondNum = entry.Param1;
        FirstTimeExtraDiamond = entry.Param2;
        ShowPrice1 = entry.ShowPrice1;
        ShowPrice2 = entry.ShowPrice2;
        // Cleared even where it was set before, so a caller that wants it true must set it after
        // this call.
        isFromAd = false;
    }
}

/// <summary>An item that is sold wherever it is missed, up to a limit for life.</summary>
public sealed class QuickBuyItemData
{
    public uint m_itemID;
    public uint m_limitCnt;
    public int m_requiredLevel;
    public int m_requiredDifficult;
    public int m_requiredChapter;
    public int m_currencyType;
    public int m_currencyNum;
    public uint m_buyedCnt;

    /// <summary>
    /// Leaves m_buyedCnt alone: that count comes through UpdateBuyedCnt, and new settings must not
    /// reset it.
    /// </summary>
    public void UpdateItemData(CSQuickBuyConfigEntry entry)
    {
        m_itemID = entry.ItemID;
        m_limitCnt = entry.limitCnt;
        m_requiredLevel = entry.RequiredLevel;
        m_requiredDifficult = entry.RequiredDifficult;
        m_requiredChapter = entry.RequiredChapter;
        m_currencyType = entry.CurrencyType;
        m_currencyNum = entry.CurrencyNum;
    }

    public void UpdateBuyedCnt(uint count) => m_buyedCnt = count;
}
