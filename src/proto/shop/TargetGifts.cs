using Holm.Core;

namespace Holm.Proto;

[Message(4320)]
public sealed partial class CSNotifyTargetGiftData
{
    public byte IsLogIn;
    public uint TypeCnt;
    [Counted(nameof(TypeCnt), 128)] public CSTargetGiftEntry[] TargetGiftList;
}

[Record]
public sealed partial class CSTargetGiftEntry
{
    public uint GiftID;
    public uint Type;
    public uint TypeParam;
    public uint Target;
    public uint GoodID;
    public uint ReachTime;
    public uint BuyTime;
    public int DelayTime;
    [MaxBytes(256)] public string Name;
    public uint CurrencyType;
    public uint CurrencyCount;
    public CSBootyAwardList BootyList;
    public int DiscountRate;
    public int ShopSpecialID;
    [MaxBytes(256)] public string Desc;
    [MaxBytes(128)] public string EntranceName;
    [MaxBytes(128)] public string EntranceIcon;
    [MaxBytes(128)] public string WindowsName;
    [MaxBytes(128)] public string WindowsIcon;
    [MaxBytes(128)] public string WindowsUnderFloor;
    [MaxBytes(128)] public string AwardIcon;
    [MaxBytes(128)] public string MaxAwardIcon;
    public int MaxAwardModel;
    public int MaxAwardPosX;
    public int MaxAwardPosY;
}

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
