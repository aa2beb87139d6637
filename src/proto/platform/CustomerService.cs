using Holm.Core;

namespace Holm.Proto;

/// <summary>How to reach the personal service.</summary>
[Message(10081)]
public sealed partial class CSNotifyVipServiceCfg
{
    public byte UseQQ; // 1: by the account number, else by the address

    [MaxBytes(512)]
    public string Url;
    public uint QQ;
    public uint DelayTime;
    public int NoticeCnt;

    [Counted(nameof(NoticeCnt), 5)]
    public CSVipServiceNoticeEntry[] NoticeList;
}

/// <summary>A line of the service's notice.</summary>
[Record]
public sealed partial class CSVipServiceNoticeEntry
{
    [MaxBytes(128)]
    public string Title;

    [MaxBytes(256)]
    public string ShowText;
}

/// <summary>Whether the player took the contact.</summary>
[Message(10082)]
public sealed partial class CSNotifyVipServiceData
{
    public uint RecordTime; // 0: not yet
}

/// <summary>The player took the contact; has no reply.</summary>
[Message(10083)]
public sealed partial class CSVipServiceRecordReq
{
    public byte Reserve;
}
