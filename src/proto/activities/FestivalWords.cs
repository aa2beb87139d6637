/*
 * Carries a festival's exchange of collected words: 10320 brings the offers and the worth of
 * left-over items, 10321 how often each offer was used, 10324 the look of the windows. Offers and
 * their use are joined by DangWei, not by place in the lists. Each list is tied by its Counted
 * attribute to the count field named there, so the two must be set together.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>Words to collect and exchange for rewards.</summary>
[Message(10320)]
public sealed partial class CSNotifyFestivalJiziCfg
{
    public int ConfigCnt;

    [Counted(nameof(ConfigCnt), 20)]
    public CSFestivalJiziCfgEntry[] ConfigList;
    public int ItemConvertCfgCnt;

    [Counted(nameof(ItemConvertCfgCnt), 10)]
    public CSFestivalJiziItemConvertEntry[] ItemConvertCfgList;
}

/// <summary>An exchange.</summary>
[Record]
public sealed partial class CSFestivalJiziCfgEntry
{
    public uint DangWei; // names it
    public CSBootyAwardList BootyAwardList;
    public uint ExchangeCnt; // allowed so often
    /// <summary>
    /// Counts the kinds of item in ConsumeList, not the items: a cost of 3 of one item and 1 of
    /// another gives 2 here, with 3 and 1 in the entries' ItemCnt.
    /// </summary>
    public uint ConsumeCnt;

    [Counted(nameof(ConsumeCnt), 5)]
    public CSFestivalJiziConsumeEntry[] ConsumeList;
}

/// <summary>What it costs.</summary>
[Record]
public sealed partial class CSFestivalJiziConsumeEntry
{
    public uint ItemID;
    public uint ItemCnt;
}

/// <summary>What a left-over item is worth.</summary>
[Record]
public sealed partial class CSFestivalJiziItemConvertEntry
{
    /// <summary>
    /// Signed here but unsigned in CSFestivalJiziConsumeEntry, so using one as a lookup key for the
    /// other needs a cast.
    /// </summary>
    public int ItemID;
    public int CurrencyType;
    public int CurrencyCnt;
}

/// <summary>How often each exchange was made.</summary>
[Message(10321)]
public sealed partial class CSNotifyFestivalJiziData
{
    public int GiftCnt;

    [Counted(nameof(GiftCnt), 20)]
    public CSFestivalJiziDataEntry[] GiftList;
}

/// <summary>One exchange.</summary>
[Record]
public sealed partial class CSFestivalJiziDataEntry
{
    public uint DangWei;
    /// <summary>
    /// Exchanges already made, while the field of the same name in CSFestivalJiziCfgEntry is the
    /// limit: 3 here against 5 there leaves 2.
    /// </summary>
    public uint ExchangeCnt;
}

/// <summary>How the festival's windows look.</summary>
[Message(10324)]
public sealed partial class CSNotifyFestActCfg
{
    public uint ActivityID;

    [MaxBytes(128)]
    public string EntranceName;

    [MaxBytes(128)]
    public string EntranceIcon;

    [MaxBytes(128)]
    public string BottomFrame; // begins the names of most pictures

    [MaxBytes(128)]
    public string Banner;

    [MaxBytes(128)]
    public string BottomBanner;
    public byte IsTitlePic;

    [MaxBytes(128)]
    public string TitlePic;

    [MaxBytes(128)]
    public string ImgTabSelectColor;

    [MaxBytes(128)]
    public string ImgTabNoSelectColor;

    [MaxBytes(128)]
    public string SelectTextColor;

    [MaxBytes(128)]
    public string SelectStrokeColor;

    [MaxBytes(128)]
    public string UnSelectTextColor;

    [MaxBytes(128)]
    public string UnSelectStrokeColor;
    public int ChangeTextYOffset;
}
