using Holm.Core;

namespace Holm.Proto;

[Record]
public sealed partial class CSBuyBoxData
{
    public int BuyBoxDataCount;
    [Counted(nameof(BuyBoxDataCount), 6)] public CSBuyBoxEntry[] BuyBoxDataList;
}

[Record]
public sealed partial class CSBuyBoxEntry
{
    public byte BoxType;
    public byte IsFree;
    public uint LastFreeTime;
    public int BaodiLeftTime;
}

[Message(4300)]
public sealed partial class CSBuyBoxReq
{
    public int BoxID;
    public byte IsTen;
}

[Message(4301)]
public sealed partial class CSBuyBoxRes
{
    public ProtoResult Result;
    public int BoxID;
    public CSBootyAwardList BootyList;
}

[Message(4348)]
public sealed partial class CSNotifyWishSelectData
{
    public byte IsAll;
    public int WishSelectDataCount;
    [Counted(nameof(WishSelectDataCount), 6)] public CSBuyBoxWishSelectEntry[] WishSelectDataList;
}

[Record]
public sealed partial class CSBuyBoxWishSelectEntry
{
    public byte BoxType;
    public int TodayWishCnt;
    public int TodayWishMaxCnt;
    public int TodayTotalWishCnt;
    public int SelectNeedWishCnt;
}

[Message(4349)]
public sealed partial class CSNotifyWishSelectWeaponData
{
    public int WeaponCount;
    [Counted(nameof(WeaponCount), 16)] public CSBuyBoxWishSelectWeaponEntry[] WeaponList;
}

[Record]
public sealed partial class CSBuyBoxWishSelectWeaponEntry
{
    public int WeaponId;
    public int ChipItemId;
    public int DebrisCnt;
}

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

[Message(4352)]
public sealed partial class CSNotifyBagWeaponDrawConfig
{
    public int SortID;
    public int BoxID;
    public int UpWeaponID;
    public int EndTime;
    [MaxBytes(128)] public string ShowIcon;
}

[Message(4353)]
public sealed partial class CSBuyBoxByTypeReq
{
    public int BoxType;
    public byte IsTen;
}

[Message(4354)]
public sealed partial class CSBuyBoxByTypeRes
{
    public ProtoResult Result;
    public int BoxID;
    public CSBootyAwardList BootyList;
}

[Message(4355)]
public sealed partial class CSNotifyBuyBoxConfig
{
    public int BoxCnt;
    [Counted(nameof(BoxCnt), 32)] public CSBuyBoxConfigEntry[] BoxList;
}

[Record]
public sealed partial class CSBuyBoxConfigEntry
{
    public byte BoxType;
    public int BoxID;
    public int ActivitySubID;
}

[Message(4356)]
public sealed partial class CSNotifyBoxRateConfig
{
    public int BoxCnt;
    [Counted(nameof(BoxCnt), 200)] public CSBoxConfigRateEntry[] BoxList;
}

[Record]
public sealed partial class CSBoxConfigRateEntry
{
    public int BoxID;
    public int UpWeaponID;
    public int IsUp;
    public float Rate;
}
