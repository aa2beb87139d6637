using Holm.Core;

namespace Holm.Proto;

/// <summary>Red dots that the server remembers.</summary>
public enum RedNodeType
{
    RedNodeTypeClickVipService = 1,
    RedNodeTypeClickEquipBtn = 2,
    RedNodeTypeHeroOneKeyStarUp = 3,
    RedNodeTypeQRVGameCircle = 4,
}

/// <summary>All red dots that the server keeps; the set replaces the one before.</summary>
[Message(4600)]
public sealed partial class CSNotifyRedNodeData
{
    public int RedNodeCount;

    [Counted(nameof(RedNodeCount), 128)]
    public CSRedNodeEntry[] RedNodeList;
}

/// <summary>One red dot.</summary>
[Record]
public sealed partial class CSRedNodeEntry
{
    public int RedNodeType; // RedNodeType
    public int RedNodeParam;
}

/// <summary>Sets a red dot.</summary>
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

/// <summary>Clears a red dot.</summary>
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
