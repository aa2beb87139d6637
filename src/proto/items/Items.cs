using Holm.Core;

namespace Holm.Proto;

/// <summary>Uses items of one stack.</summary>
[Message(4007)]
public sealed partial class CSItemUseReq
{
    public uint ItemGID; // the stack's own id
    public uint ItemNum;
    public uint ItemID;
    public uint ParamCnt;

    [Counted(nameof(ParamCnt), 30)]
    public int[] Param; // for a choice box: pairs of a chosen item and its count
}

/// <summary>What using the items gave.</summary>
[Message(4008)]
public sealed partial class CSItemUseRes
{
    public ProtoResult Result;
    public uint ItemGID;
    public uint ItemID;
    public uint ItemNum;
    public byte ItemFuncID;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Composes items after the recipe of a source item.</summary>
[Message(4027)]
public sealed partial class CSItemComposeReq
{
    public uint ItemID;
    public int ItemCnt; // compositions wanted
}

/// <summary>How many were made.</summary>
[Message(4028)]
public sealed partial class CSItemComposeRes
{
    public ProtoResult Result;
    public int SuccCnt;
}

/// <summary>Looks at an item that another player linked in a chat.</summary>
[Message(4031)]
public sealed partial class CSItemDetailReq
{
    public ulong RoleID;
    public uint ItemGID;
}

/// <summary>The linked item; the outcome stands last here.</summary>
[Message(4032)]
public sealed partial class CSItemDetailRes
{
    public CSItemData ItemDetail;
    public ProtoResult Result;
}

/// <summary>Takes pieces of a stack apart.</summary>
[Message(4035)]
public sealed partial class CSItemDecomposeReq
{
    public int ItemGID;
    public int StackCnt;
}

/// <summary>What they were made of.</summary>
[Message(4036)]
public sealed partial class CSItemDecomposeRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

/// <summary>Push: rewards that nobody asked for.</summary>
[Message(4040)]
public sealed partial class CSBootyNotifyRes
{
    public uint GetBootyType; // 2: for a new level, 3: for goods that nothing needs any more
    public CSBootyAwardList BootyList;
}

/// <summary>Asks what a reward may contain.</summary>
[Message(4048)]
public sealed partial class CSGetBootyCfgReq
{
    public uint BootyID;
}

/// <summary>The rows behind a reward id.</summary>
[Message(4049)]
public sealed partial class CSGetBootyCfgRes
{
    public ProtoResult Result;
    public uint BootyCfgCnt;

    [Counted(nameof(BootyCfgCnt), 30)]
    public CSBootyConfigEntry[] BootyConfigList;
}

/// <summary>One possible reward.</summary>
[Record]
public sealed partial class CSBootyConfigEntry
{
    public uint BootyID;
    public int BootyType;
    public int AwardCnt;
    public int RandParam;
    public int MinLevel;
    public int MaxLevel;
    public int ItemType; // BootyItemType
    public int ItemID;
    public int ItemCnt; // an amount; the three parameters always travel

    [Fixed(3)]
    public int[] ItemParam;
    public uint BootyQuality;
}

/// <summary>The player has seen all new equipment.</summary>
[Message(4052)]
public sealed partial class CSEquipItemAllReadReq
{
    public byte Reserved;
}

[Message(4053)]
public sealed partial class CSEquipItemAllReadRes
{
    public ProtoResult Result;
}

/// <summary>The player has seen a new weapon element.</summary>
[Message(4054)]
public sealed partial class CSElementItemReadReq
{
    public int ItemGID;
}

[Message(4055)]
public sealed partial class CSElementItemReadRes
{
    public ProtoResult Result;
}
