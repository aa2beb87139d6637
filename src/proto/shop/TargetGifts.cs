using Holm.Core;

namespace Holm.Proto;

/// <summary>Gift packs offered for goals that the player reached; replaces the list before.</summary>
[Message(4320)]
public sealed partial class CSNotifyTargetGiftData
{
    public byte IsLogIn; // 1: sent at login; these don't open by themselves
    public uint TypeCnt;

    [Counted(nameof(TypeCnt), 128)]
    public CSTargetGiftEntry[] TargetGiftList;
}

/// <summary>A gift pack: on offer from when its goal is reached until it is bought or its time is over.</summary>
[Record]
public sealed partial class CSTargetGiftEntry
{
    public uint GiftID;
    public uint Type;
    public uint TypeParam;
    public uint Target;
    public uint GoodID; // sold for money; 0: for the currency below
    public uint ReachTime; // 0: not reached
    public uint BuyTime; // 0: not bought
    public int DelayTime; // seconds that the offer holds; below 1: for good

    [MaxBytes(256)]
    public string Name;
    public uint CurrencyType;
    public uint CurrencyCount;
    public CSBootyAwardList BootyList;
    public int DiscountRate;
    public int ShopSpecialID;

    [MaxBytes(256)]
    public string Desc;

    [MaxBytes(128)]
    public string EntranceName;

    [MaxBytes(128)]
    public string EntranceIcon;

    [MaxBytes(128)]
    public string WindowsName;

    [MaxBytes(128)]
    public string WindowsIcon;

    [MaxBytes(128)]
    public string WindowsUnderFloor;

    [MaxBytes(128)]
    public string AwardIcon;

    [MaxBytes(128)]
    public string MaxAwardIcon;
    public int MaxAwardModel;
    public int MaxAwardPosX;
    public int MaxAwardPosY;
}

/// <summary>Buys a gift pack with a currency.</summary>
[Message(4321)]
public sealed partial class CSBuyTargetGiftReq
{
    public uint GiftID;
}

[Message(4322)]
public sealed partial class CSBuyTargetGiftRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

/// <summary>Sets a gift pack apart before it is paid for with money.</summary>
[Message(4336)]
public sealed partial class CSSetTargetGiftReq
{
    public uint GiftID;
}

[Message(4337)]
public sealed partial class CSSetTargetGiftRes
{
    public ProtoResult Result;
}
