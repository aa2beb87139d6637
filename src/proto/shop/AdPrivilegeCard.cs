using Holm.Core;

namespace Holm.Proto;

/// <summary>The ad-free card, and what comes with it.</summary>
[Message(10490)]
public sealed partial class CSNotifyAdTeQuanConfig
{
    public uint ActivityType;
    public uint ActivityID;
    public uint ShopID;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Whether the player has it.</summary>
[Message(10491)]
public sealed partial class CSNotifyAdTeQuanData
{
    public uint ActivityType;
    public uint ActivityID;
    public byte IsGetAward;
}
