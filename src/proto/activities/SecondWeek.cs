/*
 * Carries a new server's second week in two messages: 10184 describes the tasks, gift packs and
 * day rewards, and 10185 holds the player's standing in each. Entries of the two are joined by
 * TaskID, GiftID and TaskDay. Within 10184, TaskDay also groups tasks and packs under the day
 * whose reward they share a number with.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>A new server's second week: tasks, gift packs and rewards, day by day.</summary>
[Message(10184)]
public sealed partial class CSNotifySecondWeekActCfg
{
    public uint TaskCfgCnt;

    [Counted(nameof(TaskCfgCnt), 64)]
    public CSSecondWeekActCfgEntry[] TaskCfgList;
    public uint GiftCfgCnt;

    [Counted(nameof(GiftCfgCnt), 32)]
    public CSSecondWeekActGiftCfgEntry[] GiftCfgList;
    public uint AwardCfgCnt;

    [Counted(nameof(AwardCfgCnt), 8)]
    public CSSecondWeekActAwardCfgEntry[] AwardCfgList;
}

/// <summary>A task.</summary>
[Record]
public sealed partial class CSSecondWeekActCfgEntry
{
    public uint TaskID;
    public uint TaskDay;

    [MaxBytes(128)]
    public string TaskTitle;

    [MaxBytes(256)]
    public string TaskDesc;
    public CSBootyAwardList BootyAwardList;
    /// <summary>
    /// The goal for Progress in CSSecondWeekActEntry, which carries no goal itself: 3 there against
    /// 10 here is an unfinished task.
    /// </summary>
    public uint MaxProgress;
    public uint TaskJump;
}

/// <summary>A gift pack.</summary>
[Record]
public sealed partial class CSSecondWeekActGiftCfgEntry
{
    public uint GiftID;

    [MaxBytes(128)]
    public string GiftName;
    public uint TaskDay;
    public uint MoneyType;
    public uint OriginalPrice;
    public uint MoneyCnt;
    /// <summary>
    /// Held against BuyCnt in CSSecondWeekActGiftEntry: a limit of 3 with 1 bought leaves 2.
    /// </summary>
    public uint LimitCnt;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>The reward of a day.</summary>
[Record]
public sealed partial class CSSecondWeekActAwardCfgEntry
{
    /// <summary>
    /// Serves as the reward's key, as the entry has no ID of its own.
    /// </summary>
    public uint TaskDay;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>The player's whole progress.</summary>
[Message(10185)]
public sealed partial class CSNotifySecondWeekActData
{
    public uint TaskDataCnt;

    /// <summary>
    /// The bounds of these three lists equal those in CSNotifySecondWeekActCfg, leaving room for
    /// one entry per configured one; change them in pairs.
    /// </summary>
    [Counted(nameof(TaskDataCnt), 64)]
    public CSSecondWeekActEntry[] TaskDataList;
    public uint GiftDataCnt;

    [Counted(nameof(GiftDataCnt), 32)]
    public CSSecondWeekActGiftEntry[] GiftDataList;
    public uint AwardDataCnt;

    [Counted(nameof(AwardDataCnt), 8)]
    public CSSecondWeekActAwardEntry[] AwardDataList;
}

/// <summary>The progress of a task.</summary>
[Record]
public sealed partial class CSSecondWeekActEntry
{
    public uint TaskID;
    public uint Progress;
    /// <summary>
    /// Kept apart from HaveDrawn, so that a finished task whose reward still waits differs from one
    /// already paid out.
    /// </summary>
    public uint CompleteTime;
    public byte HaveDrawn;
}

/// <summary>How often a gift pack was bought.</summary>
[Record]
public sealed partial class CSSecondWeekActGiftEntry
{
    public uint GiftID;
    public uint BuyCnt;
}

/// <summary>Whether a day's reward is taken.</summary>
[Record]
public sealed partial class CSSecondWeekActAwardEntry
{
    public uint TaskDay;
    public byte HaveDrawn;
}
