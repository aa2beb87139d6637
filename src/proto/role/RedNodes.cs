using Holm.Core;

namespace Holm.Proto;

public enum RedNodeType
{
    RedNodeTypeClickVipService = 1,
    RedNodeTypeClickEquipBtn = 2,
    RedNodeTypeHeroOneKeyStarUp = 3,
    RedNodeTypeQRVGameCircle = 4,
}

[Message(4600)]
public sealed partial class CSNotifyRedNodeData
{
    public int RedNodeCount;
    [Counted(nameof(RedNodeCount), 128)] public CSRedNodeEntry[] RedNodeList;
}

[Record]
public sealed partial class CSRedNodeEntry
{
    public int RedNodeType;
    public int RedNodeParam;
}

[Message(4601)]
public sealed partial class CSRecordRedNodeReq
{
    public int RedNodeType;
    public int RedNodeParam;
}

[Message(4602)]
public sealed partial class CSRecordRedNodeRes
{
    public ProtoResult Result;
}

[Message(4603)]
public sealed partial class CSClearRedNodeReq
{
    public int RedNodeType;
    public int RedNodeParam;
}

[Message(4604)]
public sealed partial class CSClearRedNodeRes
{
    public ProtoResult Result;
}
