using Holm.Core;

namespace Holm.Proto;

[Message(10081)]
public sealed partial class CSNotifyVipServiceCfg
{
    public byte UseQQ;
    [MaxBytes(512)] public string Url;
    public uint QQ;
    public uint DelayTime;
    public int NoticeCnt;
    [Counted(nameof(NoticeCnt), 5)] public CSVipServiceNoticeEntry[] NoticeList;
}

[Record]
public sealed partial class CSVipServiceNoticeEntry
{
    [MaxBytes(128)] public string Title;
    [MaxBytes(256)] public string ShowText;
}

[Message(10082)]
public sealed partial class CSNotifyVipServiceData
{
    public uint RecordTime;
}

[Message(10083)]
public sealed partial class CSVipServiceRecordReq
{
    public byte Reserve;
}
