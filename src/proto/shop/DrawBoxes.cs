using Holm.Core;

namespace Holm.Proto;

/// <summary>The free draws and the luck of each kind of box; part of the role's data.</summary>
[Record]
public sealed partial class CSBuyBoxData
{
    public int BuyBoxDataCount;

    [Counted(nameof(BuyBoxDataCount), 6)]
    public CSBuyBoxEntry[] BuyBoxDataList;
}

/// <summary>One kind of box.</summary>
[Record]
public sealed partial class CSBuyBoxEntry
{
    public byte BoxType; // BuyBoxType
    public byte IsFree; // 1: a free draw waits
    public uint LastFreeTime;
    public int BaodiLeftTime; // draws until the sure reward
}

/// <summary>Draws from a box, once or ten times.</summary>
[Message(4300)]
public sealed partial class CSBuyBoxReq
{
    public int BoxID;
    public byte IsTen; // 1: ten times
}

[Message(4301)]
public sealed partial class CSBuyBoxRes
{
    public ProtoResult Result;
    public int BoxID;
    public CSBootyAwardList BootyList;
}

/// <summary>The wish meters, which fill with draws. A full one lets the player choose a weapon.</summary>
[Message(4348)]
public sealed partial class CSNotifyWishSelectData
{
    public byte IsAll; // 1: the list is complete
    public int WishSelectDataCount;

    [Counted(nameof(WishSelectDataCount), 6)]
    public CSBuyBoxWishSelectEntry[] WishSelectDataList;
}

/// <summary>The meter of one kind of box.</summary>
[Record]
public sealed partial class CSBuyBoxWishSelectEntry
{
    public byte BoxType; // BuyBoxType
    public int TodayWishCnt;
    public int TodayWishMaxCnt;
    public int TodayTotalWishCnt;
    public int SelectNeedWishCnt; // full at
}

/// <summary>The weapons to choose from.</summary>
[Message(4349)]
public sealed partial class CSNotifyWishSelectWeaponData
{
    public int WeaponCount;

    [Counted(nameof(WeaponCount), 16)]
    public CSBuyBoxWishSelectWeaponEntry[] WeaponList;
}

/// <summary>A weapon, given as chips.</summary>
[Record]
public sealed partial class CSBuyBoxWishSelectWeaponEntry
{
    public int WeaponId;
    public int ChipItemId;
    public int DebrisCnt;
}

/// <summary>Chooses a weapon.</summary>
[Message(4350)]
public sealed partial class CSDrawWishSelectWeaponReq
{
    public int WeaponID;
}

[Message(4351)]
public sealed partial class CSDrawWishSelectWeaponRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

/// <summary>The weapon box of the day.</summary>
[Message(4352)]
public sealed partial class CSNotifyBagWeaponDrawConfig
{
    public int SortID;
    public int BoxID;
    public int UpWeaponID; // drawn more often; below 1: none
    public int EndTime;

    [MaxBytes(128)]
    public string ShowIcon;
}

/// <summary>Draws from the box of a kind.</summary>
[Message(4353)]
public sealed partial class CSBuyBoxByTypeReq
{
    public int BoxType; // BuyBoxType
    public byte IsTen; // 1: ten times
}

[Message(4354)]
public sealed partial class CSBuyBoxByTypeRes
{
    public ProtoResult Result;
    public int BoxID;
    public CSBootyAwardList BootyList;
}

/// <summary>The boxes in force.</summary>
[Message(4355)]
public sealed partial class CSNotifyBuyBoxConfig
{
    public int BoxCnt;

    [Counted(nameof(BoxCnt), 32)]
    public CSBuyBoxConfigEntry[] BoxList;
}

/// <summary>The box of one kind.</summary>
[Record]
public sealed partial class CSBuyBoxConfigEntry
{
    public byte BoxType; // BuyBoxType
    public int BoxID;
    public int ActivitySubID;
}

/// <summary>What the boxes hold, and how likely.</summary>
[Message(4356)]
public sealed partial class CSNotifyBoxRateConfig
{
    public int BoxCnt;

    [Counted(nameof(BoxCnt), 200)]
    public CSBoxConfigRateEntry[] BoxList;
}

/// <summary>A weapon's chance.</summary>
[Record]
public sealed partial class CSBoxConfigRateEntry
{
    public int BoxID;
    public int UpWeaponID;
    public int IsUp; // 1: drawn more often
    public float Rate;
}
