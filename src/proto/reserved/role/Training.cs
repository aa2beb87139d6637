/*
 * Lists the role's trainings in 5010, begins one by its ID (5013) and raises its level (5011).
 * Both replies hold only a result, so the new level is not in them.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>The role's trainings.</summary>
[Message(5010)]
public sealed partial class CSNotifyTrainData
{
    public int TrainCnt;

    /// <summary>
    /// TrainCnt gives the number of entries, 100 at most.
    /// </summary>
    [Counted(nameof(TrainCnt), 100)]
    public CSTrainEntry[] TrainList;
}

/// <summary>A training and its level.</summary>
[Record]
public sealed partial class CSTrainEntry
{
    public uint ID;
    public uint Level;
}

/// <summary>Raises a training's level.</summary>
[Message(5011)]
public sealed partial class CSTrainUpLevReq
{
    public uint ID;
}

[Message(5012)]
public sealed partial class CSTrainUpLevRes
{
    public ProtoResult Result;
}

/// <summary>Begins a training.</summary>
[Message(5013)]
public sealed partial class CSTrainActiveReq
{
    public uint ID;
}

[Message(5014)]
public sealed partial class CSTrainActiveRes
{
    public ProtoResult Result;
}
