using Holm.Core;

namespace Holm.Proto;

public enum TuJianType
{
    TUJIAN_TYPE_MONSTER = 1,
    TUJIAN_TYPE_BAG_WEAPON = 2,
}

[Message(7300)]
public sealed partial class CSNotifyTuJianData
{
    public uint TuJianCnt;
    [Counted(nameof(TuJianCnt), 256)] public CSTuJianEntry[] TuJianList;
}

[Record]
public sealed partial class CSTuJianEntry
{
    public int ID;
    public byte Type;
    public int CompleteTime;
    public byte Recv;
}

[Message(7301)]
public sealed partial class CSRecvTuJianReq
{
    public int Type;
    public int ID;
}

[Message(7302)]
public sealed partial class CSRecvTuJianRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}
