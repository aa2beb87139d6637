using Holm.Core;

namespace Holm.Proto;

/// <summary>All fashions of a role, and its slots for clothes and guns, bags and walls.</summary>
[Record]
public sealed partial class CSFashionData
{
    public int FashionCount;

    [Counted(nameof(FashionCount), 400)]
    public CSFashionEntry[] FashionList;
    public int SlotCnt;

    [Counted(nameof(SlotCnt), 3)]
    public CSFashionSlotEntry[] SlotList;
    public int BagFashionSlotCnt;

    [Counted(nameof(BagFashionSlotCnt), 3)]
    public CSFashionSlotEntry[] BagFashionSlotList;
    public int WallFashionSlotCnt;

    [Counted(nameof(WallFashionSlotCnt), 3)]
    public CSFashionSlotEntry[] WallFashionSlotList;
}

/// <summary>A fashion that the role owns.</summary>
[Record]
public sealed partial class CSFashionEntry
{
    public int FashionID;
    public byte IsWear;
    public byte StarLevel;
    public uint EndTime;
}

/// <summary>What a build wears in one slot.</summary>
[Record]
public sealed partial class CSFashionSlotEntry
{
    public int SlotID;
    public int FashionID;
    public byte BuildIdx; // build that the slot belongs to
}

/// <summary>Unlocks a fashion.</summary>
[Message(4900)]
public sealed partial class CSActiveFashionReq
{
    public int FashionID;
}

[Message(4901)]
public sealed partial class CSActiveFashionRes
{
    public ProtoResult Result;
    public int FashionID;
}

/// <summary>Puts a fashion on.</summary>
[Message(4902)]
public sealed partial class CSWearFashionReq
{
    public int FashionID;
}

[Message(4903)]
public sealed partial class CSWearFashionRes
{
    public ProtoResult Result;
    public int FashionID;
}

/// <summary>Takes a fashion off.</summary>
[Message(4904)]
public sealed partial class CSUnWearFashionReq
{
    public int FashionID;
}

[Message(4905)]
public sealed partial class CSUnWearFashionRes
{
    public ProtoResult Result;
    public int FashionID;
}

/// <summary>Raises a fashion's star.</summary>
[Message(4906)]
public sealed partial class CSUpFashionStarReq
{
    public int FashionID;
}

[Message(4907)]
public sealed partial class CSUpFashionStarRes
{
    public ProtoResult Result;
    public int FashionID;
}

/// <summary>Chooses what a build wears.</summary>
[Message(4908)]
public sealed partial class CSEquipFashionBuildReq
{
    public int SlotID;
    public int FashionType; // FashionType
    public int FashionID;
    public int BuildIdx;
}

[Message(4909)]
public sealed partial class CSEquipFashionBuildRes
{
    public ProtoResult Result;
}
