using Holm.Core;

namespace Holm.Proto;

/// <summary>A celebration, part one: a reward for each day.</summary>
[Message(10601)]
public sealed partial class CSNotifyXianJieActSignCfg
{
    public uint ReSignMoneyType; // CurrencyType of signing in late
    public uint ReSignMoneyCount;
    public uint ConfigCnt;

    [Counted(nameof(ConfigCnt), 10)]
    public CSXianJieActSignCfgEntry[] ConfigList;
}

/// <summary>A day.</summary>
[Record]
public sealed partial class CSXianJieActSignCfgEntry
{
    public uint Days;
    public uint BootyAwardCnt;

    [Counted(nameof(BootyAwardCnt), 10)]
    public CSBootyAwardList[] BootyAwardList;
}

/// <summary>The days that the player signed in.</summary>
[Message(10602)]
public sealed partial class CSNotifyXianJieActSignData
{
    public uint ActOpenTime;
    public uint ActEndTime;
    public uint Day; // current day
    public uint DataCnt;

    [Counted(nameof(DataCnt), 10)]
    public CSXianJieActSignDataEntry[] DataList;
}

/// <summary>A day.</summary>
[Record]
public sealed partial class CSXianJieActSignDataEntry
{
    public uint Days;
    public uint CompleteTime;
    public byte HaveDrawn;
}

/// <summary>Part two: tasks.</summary>
[Message(10603)]
public sealed partial class CSNotifyXianJieActTaskCfg
{
    public uint CfgCnt;

    [Counted(nameof(CfgCnt), 100)]
    public CSXianJieActTaskCfgEntry[] CfgList;
    public uint FinTaskCnt;
    public CSBootyAwardList FinTaskBootyAwardList;
}

/// <summary>A task.</summary>
[Record]
public sealed partial class CSXianJieActTaskCfgEntry
{
    public uint TaskID;
    public uint Stage;

    [MaxBytes(256)]
    public string TaskDesc;
    public uint MaxProgress;
    public CSBootyAwardList BootyAwardList;
    public uint JumpID; // row of the jump table; 0: no button
}

/// <summary>Their progress.</summary>
[Message(10604)]
public sealed partial class CSNotifyXianJieActTaskData
{
    public uint ActOpenTime;
    public uint ActEndTime;
    public uint Stage;
    public uint DataCnt;

    [Counted(nameof(DataCnt), 100)]
    public CSXianJieActTaskDataEntry[] DataList;
    public byte IsAwardFinTask;
}

/// <summary>The progress of a task.</summary>
[Record]
public sealed partial class CSXianJieActTaskDataEntry
{
    public uint TaskID;
    public uint Stage;
    public int Progress;
    public uint CompleteTime; // 0 while it isn't complete
    public byte HaveDrawn; // 1: the reward is taken
}

/// <summary>Part three: arrows to shoot for distance.</summary>
[Message(10605)]
public sealed partial class CSNotifyXianJieActArcheryCfg
{
    public uint ArcheryType; // item that a shot uses
    public uint ArcheryCount; // arrows for one shot
    public uint CfgCnt;

    [Counted(nameof(CfgCnt), 20)]
    public CSXianJieActArcheryCfgEntry[] CfgList;
    public uint RewardCfgCnt;

    [Counted(nameof(RewardCfgCnt), 40)]
    public CSXianJieActScoreRewardCfgEntry[] RewardCfgList;
}

/// <summary>How likely a result is.</summary>
[Record]
public sealed partial class CSXianJieActArcheryCfgEntry
{
    public uint Score;

    [MaxBytes(256)]
    public string GaiLv;
}

/// <summary>A box on the way.</summary>
[Record]
public sealed partial class CSXianJieActScoreRewardCfgEntry
{
    public uint ScoreCnt; // distance that reaches it
    public CSBootyAwardList BootyAwardList;

    [MaxBytes(128)]
    public string BoxIcon;
}

/// <summary>How far the player came.</summary>
[Message(10606)]
public sealed partial class CSNotifyXianJieActArcheryData
{
    public uint ActOpenTime;
    public uint ActEndTime;
    public uint Score;
    public uint DataCnt;

    [Counted(nameof(DataCnt), 40)]
    public CSXianJieActArcheryDataEntry[] DataList;
}

/// <summary>A box that was reached.</summary>
[Record]
public sealed partial class CSXianJieActArcheryDataEntry
{
    public uint ScoreCnt;
    public byte HaveDrawn;
}

/// <summary>Part four: gift packs.</summary>
[Message(10607)]
public sealed partial class CSNotifyXianJieActGiftCfg
{
    public uint CfgCnt;

    [Counted(nameof(CfgCnt), 20)]
    public CSXianJieActGiftCfgEntry[] CfgList;
}

/// <summary>A gift pack.</summary>
[Record]
public sealed partial class CSXianJieActGiftCfgEntry
{
    public uint GiftID;

    [MaxBytes(256)]
    public string GiftName;
    public CSBootyAwardList BootyAwardList;
    public uint SalePrice; // 0: free
    public uint LimitCnt;
    public uint MoneyType;
    public uint PPPmentMethod; // 2 diamonds, else money
    public uint GiftRank; // names it
    public uint ShowDiscount; // 0: none
}

/// <summary>What the player bought.</summary>
[Message(10608)]
public sealed partial class CSNotifyXianJieActGiftData
{
    public uint ActOpenTime;
    public uint ActEndTime;
    public uint DataCnt;

    [Counted(nameof(DataCnt), 20)]
    public CSXianJieActGiftDataEntry[] DataList;
}

/// <summary>How often a gift pack was bought.</summary>
[Record]
public sealed partial class CSXianJieActGiftDataEntry
{
    public uint GiftRank;
    public uint BuyCnt;
}

/// <summary>Signs in for a day, in time or late.</summary>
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

/// <summary>Takes a task's reward.</summary>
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

/// <summary>Shoots.</summary>
[Message(10613)]
public sealed partial class CSXianJieActArcheryReq
{
    public byte Reserved;
}

/// <summary>How well it went, and the distance now.</summary>
[Message(10614)]
public sealed partial class CSXianJieActArcheryRes
{
    public ProtoResult Result;
    public uint Score; // 1 to 5
    public uint ArcheryScore;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Takes a box on the way.</summary>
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

/// <summary>Buys a gift pack with diamonds, or takes a free one.</summary>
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

/// <summary>Sets a gift pack apart before it is paid for with money.</summary>
[Message(10619)]
public sealed partial class CSXianJieActGiftAwardPreReq
{
    public uint GiftRank;
}

/// <summary>The good to pay for.</summary>
[Message(10620)]
public sealed partial class CSXianJieActGiftAwardPreRes
{
    public ProtoResult Result;
    public uint GiftID;
}

/// <summary>Takes the reward for finishing the tasks.</summary>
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
