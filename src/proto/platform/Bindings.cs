using Holm.Core;

namespace Holm.Proto;

/// <summary>Takes the reward for binding the account to a platform.</summary>
[Message(10132)]
public sealed partial class CSGetAccountBindActAwardReq
{
    public byte Reserved;
}

[Message(10133)]
public sealed partial class CSGetAccountBindActAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>That reward.</summary>
[Message(10134)]
public sealed partial class CSNotifyAccountBindActCfg
{
    public byte IsOpen;
    public CSBootyAwardList BootyLists;
}

/// <summary>When it was taken.</summary>
[Message(10135)]
public sealed partial class CSNotifyAccountBindActData
{
    public int AwardTime; // 0: not yet
}

/// <summary>Push: the reward for binding a phone, and where the binding is confirmed.</summary>
[Message(10210)]
public sealed partial class CSMobileBindCfg
{
    [MaxBytes(512)]
    public string Url;

    [MaxBytes(256)]
    public string Desc;
    public CSBootyAwardList Award;
}
