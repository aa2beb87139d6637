using Holm.Core;

namespace Holm.Proto;

/// <summary>Asks whether there is new mail.</summary>
[Message(7001)]
public sealed partial class CSMailQueryNewNumReq
{
    public byte Reserve;
}

/// <summary>There is new mail; mostly sent unasked.</summary>
[Message(7002)]
public sealed partial class CSMailQueryNewNumRes
{
    public int NewMailNum;
}

/// <summary>Asks for the mails after a time.</summary>
[Message(7003)]
public sealed partial class CSMailQueryListReq
{
    public uint LatestTime; // when the newest known mail was sent; 0: all
}

/// <summary>Lines for the mailbox.</summary>
[Message(7004)]
public sealed partial class CSMailQueryListRes
{
    public int MailCount;

    [Counted(nameof(MailCount), 50)]
    public CSMailListData[] MailListData;
}

/// <summary>One line of the mailbox, with its gift if it has one.</summary>
[Record]
public sealed partial class CSMailListData
{
    public ulong MailID;

    [MaxBytes(64)]
    public string SenderName;
    public uint SendTime;
    public uint ReadTime; // 0 while unread

    [MaxBytes(64)]
    public string Title;
    public byte HaveAttach;
    public byte AttachFetched; // 1: taken

    [Optional(nameof(HaveAttach))]
    public CSBootyAwardItem AnnexData;
}

/// <summary>Opens a mail.</summary>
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

/// <summary>A whole mail with all it brings.</summary>
[Record]
public sealed partial class CSMailData
{
    public ulong MailID;

    [MaxBytes(64)]
    public string SenderName;
    public uint SendTime;
    public uint ExpireTime;
    public uint ReadTime; // 0 while unread

    [MaxBytes(64)]
    public string Title;

    [MaxBytes(2048)]
    public string Content;
    public byte AttachFetched; // 1: taken
    public CSBootyAwardList AttachData;
}

/// <summary>Takes what a mail brings.</summary>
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

/// <summary>Takes what these mails bring.</summary>
[Message(7009)]
public sealed partial class CSMailGetAllAttachReq
{
    public int MailCount;

    [Counted(nameof(MailCount), 50)]
    public ulong[] AllMailID;
}

/// <summary>Each mail with its own outcome.</summary>
[Message(7010)]
public sealed partial class CSMailGetAllAttachRes
{
    public int MailCount;

    [Counted(nameof(MailCount), 50)]
    public MailGetAttachEntry[] MailGetAllAttach;
}

/// <summary>One of the mails.</summary>
[Record]
public sealed partial class MailGetAttachEntry
{
    public ProtoResult Result;
    public CSMailData MailData;
}
