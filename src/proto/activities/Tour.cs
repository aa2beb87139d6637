using Holm.Core;

namespace Holm.Proto;

[Message(12320)]
public sealed partial class CSNotifyTourData
{
    public uint StartTime;
    public uint QuiTourCnt;
    public CSBootyAwardList HangTourBooty;
}

[Message(12321)]
public sealed partial class CSDrawHangTourBootyReq
{
    public byte Reserve;
}

[Message(12322)]
public sealed partial class CSDrawHangTourBootyRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

[Message(12323)]
public sealed partial class CSDrawQuickTourBootyReq
{
    public int Times;
}

[Message(12324)]
public sealed partial class CSDrawQuickTourBootyRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}
