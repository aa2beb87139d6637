/*
 * Two request and reply pairs, each reply numbered one above its request; both replies pair a
 * result with the list of awards, while the daily request names nothing.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>Buys a level's gift pack.</summary>
[Message(10206)]
public sealed partial class CSVipBuyGiftReq
{
    public uint GiftID;
}

[Message(10207)]
public sealed partial class CSVipBuyGiftRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Takes today's reward.</summary>
[Message(10208)]
public sealed partial class CSVipDailyReq
{
    public byte Reserved;
}

[Message(10209)]
public sealed partial class CSVipDailyRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}
