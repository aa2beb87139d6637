using Holm.Core;

namespace Holm.Proto;

/// <summary>Rewards gather while the player is away.</summary>
[Message(12320)]
public sealed partial class CSNotifyTourData
{
    public uint StartTime; // server second at which the tour began
    public uint QuiTourCnt;
    public CSBootyAwardList HangTourBooty; // gathered so far
}

/// <summary>Takes what gathered.</summary>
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

/// <summary>Takes several tours' rewards at once, for stamina.</summary>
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
