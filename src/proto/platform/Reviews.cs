using Holm.Core;

namespace Holm.Proto;

[Message(10127)]
public sealed partial class CSGetPingLunActAwardReq
{
    public byte Reserved;
}

[Message(10128)]
public sealed partial class CSGetPingLunActAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(10129)]
public sealed partial class CSNotifyPingLunActCfg
{
    public byte IsOpen;
    public uint OpenLv;
    public CSBootyAwardList BootyLists;
}

[Message(10130)]
public sealed partial class CSNotifyPingLunActData
{
    public int AwardTime;
}

[Message(10384)]
public sealed partial class CSStoreCommentGuideConfigNotify
{
    [MaxBytes(512)] public string TextDesc;
    public CSBootyAwardList BootyAwardList;
}

[Message(10385)]
public sealed partial class CSStoreCommentGuideDataNotify
{
    public byte IsCommented;
    public byte IsGetAward;
}

[Message(10386)]
public sealed partial class CSStoreCommentGuideCommentedReq
{
    public byte Reverse;
}

[Message(10387)]
public sealed partial class CSStoreCommentGuideCommentedRes
{
    public ProtoResult Result;
}

[Message(10388)]
public sealed partial class CSStoreCommentGuideGetAwardReq
{
    public byte Reverse;
}

[Message(10389)]
public sealed partial class CSStoreCommentGuideGetAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}
