using Holm.Core;

namespace Holm.Proto;

[Message(7001)]
public sealed partial class CSMailQueryNewNumReq
{
    public byte Reserve;
}

[Message(7002)]
public sealed partial class CSMailQueryNewNumRes
{
    public int NewMailNum;
}

[Message(7003)]
public sealed partial class CSMailQueryListReq
{
    public uint LatestTime;
}

[Message(7004)]
public sealed partial class CSMailQueryListRes
{
    public int MailCount;
    [Counted(nameof(MailCount), 50)] public CSMailListData[] MailListData;
}

[Record]
public sealed partial class CSMailListData
{
    public ulong MailID;
    [MaxBytes(64)] public string SenderName;
    public uint SendTime;
    public uint ReadTime;
    [MaxBytes(64)] public string Title;
    public byte HaveAttach;
    public byte AttachFetched;
    [Optional(nameof(HaveAttach))] public CSBootyAwardItem AnnexData;
}

[Message(7005)]
public sealed partial class CSMailQueryDetailReq
{
    public ulong MailID;
}

[Message(7006)]
public sealed partial class CSMailQueryDetailRes
{
    public ProtoResult Result;
    public CSMailData MailData;
}

[Record]
public sealed partial class CSMailData
{
    public ulong MailID;
    [MaxBytes(64)] public string SenderName;
    public uint SendTime;
    public uint ExpireTime;
    public uint ReadTime;
    [MaxBytes(64)] public string Title;
    [MaxBytes(2048)] public string Content;
    public byte AttachFetched;
    public CSBootyAwardList AttachData;
}

[Message(7007)]
public sealed partial class CSMailGetAttachReq
{
    public ulong MailID;
}

[Message(7008)]
public sealed partial class CSMailGetAttachRes
{
    public ProtoResult Result;
    public CSMailData MailData;
}

[Message(7009)]
public sealed partial class CSMailGetAllAttachReq
{
    public int MailCount;
    [Counted(nameof(MailCount), 50)] public ulong[] AllMailID;
}

[Message(7010)]
public sealed partial class CSMailGetAllAttachRes
{
    public int MailCount;
    [Counted(nameof(MailCount), 50)] public MailGetAttachEntry[] MailGetAllAttach;
}

[Record]
public sealed partial class MailGetAttachEntry
{
    public ProtoResult Result;
    public CSMailData MailData;
}
