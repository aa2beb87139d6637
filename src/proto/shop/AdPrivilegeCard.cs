using Holm.Core;

namespace Holm.Proto;

[Message(10490)]
public sealed partial class CSNotifyAdTeQuanConfig
{
    public uint ActivityType;
    public uint ActivityID;
    public uint ShopID;
    public CSBootyAwardList BootyAwardList;
}

[Message(10491)]
public sealed partial class CSNotifyAdTeQuanData
{
    public uint ActivityType;
    public uint ActivityID;
    public byte IsGetAward;
}
