using Holm.Core;

namespace Holm.Proto;

[Message(10601)]
public sealed partial class CSNotifyXianJieActSignCfg
{
    public uint ReSignMoneyType;
    public uint ReSignMoneyCount;
    public uint ConfigCnt;
    [Counted(nameof(ConfigCnt), 10)] public CSXianJieActSignCfgEntry[] ConfigList;
}

[Record]
public sealed partial class CSXianJieActSignCfgEntry
{
    public uint Days;
    public uint BootyAwardCnt;
    [Counted(nameof(BootyAwardCnt), 10)] public CSBootyAwardList[] BootyAwardList;
}

[Message(10602)]
public sealed partial class CSNotifyXianJieActSignData
{
    public uint ActOpenTime;
    public uint ActEndTime;
    public uint Day;
    public uint DataCnt;
    [Counted(nameof(DataCnt), 10)] public CSXianJieActSignDataEntry[] DataList;
}

[Record]
public sealed partial class CSXianJieActSignDataEntry
{
    public uint Days;
    public uint CompleteTime;
    public byte HaveDrawn;
}

[Message(10603)]
public sealed partial class CSNotifyXianJieActTaskCfg
{
    public uint CfgCnt;
    [Counted(nameof(CfgCnt), 100)] public CSXianJieActTaskCfgEntry[] CfgList;
    public uint FinTaskCnt;
    public CSBootyAwardList FinTaskBootyAwardList;
}

[Record]
public sealed partial class CSXianJieActTaskCfgEntry
{
    public uint TaskID;
    public uint Stage;
    [MaxBytes(256)] public string TaskDesc;
    public uint MaxProgress;
    public CSBootyAwardList BootyAwardList;
    public uint JumpID;
}

[Message(10604)]
public sealed partial class CSNotifyXianJieActTaskData
{
    public uint ActOpenTime;
    public uint ActEndTime;
    public uint Stage;
    public uint DataCnt;
    [Counted(nameof(DataCnt), 100)] public CSXianJieActTaskDataEntry[] DataList;
    public byte IsAwardFinTask;
}

[Record]
public sealed partial class CSXianJieActTaskDataEntry
{
    public uint TaskID;
    public uint Stage;
    public int Progress;
    public uint CompleteTime;
    public byte HaveDrawn;
}

[Message(10605)]
public sealed partial class CSNotifyXianJieActArcheryCfg
{
    public uint ArcheryType;
    public uint ArcheryCount;
    public uint CfgCnt;
    [Counted(nameof(CfgCnt), 20)] public CSXianJieActArcheryCfgEntry[] CfgList;
    public uint RewardCfgCnt;
    [Counted(nameof(RewardCfgCnt), 40)] public CSXianJieActScoreRewardCfgEntry[] RewardCfgList;
}

[Record]
public sealed partial class CSXianJieActArcheryCfgEntry
{
    public uint Score;
    [MaxBytes(256)] public string GaiLv;
}

[Record]
public sealed partial class CSXianJieActScoreRewardCfgEntry
{
    public uint ScoreCnt;
    public CSBootyAwardList BootyAwardList;
    [MaxBytes(128)] public string BoxIcon;
}

[Message(10606)]
public sealed partial class CSNotifyXianJieActArcheryData
{
    public uint ActOpenTime;
    public uint ActEndTime;
    public uint Score;
    public uint DataCnt;
    [Counted(nameof(DataCnt), 40)] public CSXianJieActArcheryDataEntry[] DataList;
}

[Record]
public sealed partial class CSXianJieActArcheryDataEntry
{
    public uint ScoreCnt;
    public byte HaveDrawn;
}

[Message(10607)]
public sealed partial class CSNotifyXianJieActGiftCfg
{
    public uint CfgCnt;
    [Counted(nameof(CfgCnt), 20)] public CSXianJieActGiftCfgEntry[] CfgList;
}

[Record]
public sealed partial class CSXianJieActGiftCfgEntry
{
    public uint GiftID;
    [MaxBytes(256)] public string GiftName;
    public CSBootyAwardList BootyAwardList;
    public uint SalePrice;
    public uint LimitCnt;
    public uint MoneyType;
    public uint PPPmentMethod;
    public uint GiftRank;
    public uint ShowDiscount;
}

[Message(10608)]
public sealed partial class CSNotifyXianJieActGiftData
{
    public uint ActOpenTime;
    public uint ActEndTime;
    public uint DataCnt;
    [Counted(nameof(DataCnt), 20)] public CSXianJieActGiftDataEntry[] DataList;
}

[Record]
public sealed partial class CSXianJieActGiftDataEntry
{
    public uint GiftRank;
    public uint BuyCnt;
}

[Message(10609)]
public sealed partial class CSXianJieActSignAwardReq
{
    public uint SignDay;
}

[Message(10610)]
public sealed partial class CSXianJieActSignAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(10611)]
public sealed partial class CSXianJieActTaskAwardReq
{
    public uint TaskID;
    public uint Stage;
}

[Message(10612)]
public sealed partial class CSXianJieActTaskAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(10613)]
public sealed partial class CSXianJieActArcheryReq
{
    public byte Reserved;
}

[Message(10614)]
public sealed partial class CSXianJieActArcheryRes
{
    public ProtoResult Result;
    public uint Score;
    public uint ArcheryScore;
    public CSBootyAwardList BootyAwardList;
}

[Message(10615)]
public sealed partial class CSXianJieActArcheryAwardReq
{
    public uint ScoreCnt;
}

[Message(10616)]
public sealed partial class CSXianJieActArcheryAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(10617)]
public sealed partial class CSXianJieActGiftAwardReq
{
    public uint GiftRank;
}

[Message(10618)]
public sealed partial class CSXianJieActGiftAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(10619)]
public sealed partial class CSXianJieActGiftAwardPreReq
{
    public uint GiftRank;
}

[Message(10620)]
public sealed partial class CSXianJieActGiftAwardPreRes
{
    public ProtoResult Result;
    public uint GiftID;
}

[Message(10621)]
public sealed partial class CSXianJieActAwardFinTaskReq
{
    public uint Reserve;
}

[Message(10622)]
public sealed partial class CSXianJieActAwardFinTaskRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}
