using Holm.Core;

namespace Holm.Proto;

/// <summary>The two books of the codex.</summary>
public enum TuJianType
{
    TUJIAN_TYPE_MONSTER = 1,
    TUJIAN_TYPE_BAG_WEAPON = 2,
}

/// <summary>Codex entries that changed; the others stay as they are.</summary>
[Message(7300)]
public sealed partial class CSNotifyTuJianData
{
    public uint TuJianCnt;

    [Counted(nameof(TuJianCnt), 256)]
    public CSTuJianEntry[] TuJianList;
}

/// <summary>A monster or weapon in the codex; id and kind together name it.</summary>
[Record]
public sealed partial class CSTuJianEntry
{
    public int ID;
    public byte Type; // TuJianType
    public int CompleteTime; // 0 while it isn't complete
    public byte Recv; // 1: the reward is taken
}

/// <summary>Takes the reward of a complete entry.</summary>
[Message(7301)]
public sealed partial class CSRecvTuJianReq
{
    public int Type; // TuJianType
    public int ID;
}

[Message(7302)]
public sealed partial class CSRecvTuJianRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}
