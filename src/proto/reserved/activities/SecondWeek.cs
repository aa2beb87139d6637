/*
 * Claims a task's reward, claims a day's reward or buys a gift pack, each through its own pair of
 * messages. The three answers have the same fields and don't repeat the ID or day, so only the
 * message's type tells what was answered.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>Takes a task's reward.</summary>
[Message(10186)]
public sealed partial class CSSecondWeekActTaskReq
{
    public uint TaskID;
}

[Message(10187)]
public sealed partial class CSSecondWeekActTaskRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Takes a day's reward.</summary>
[Message(10188)]
public sealed partial class CSSecondWeekActAwardReq
{
    public uint TaskDay;
}

[Message(10189)]
public sealed partial class CSSecondWeekActAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Buys a gift pack.</summary>
[Message(10190)]
public sealed partial class CSSecondWeekActGiftReq
{
    public uint GiftID;
}

[Message(10191)]
public sealed partial class CSSecondWeekActGiftRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}
