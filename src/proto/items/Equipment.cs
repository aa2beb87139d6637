using Holm.Core;

namespace Holm.Proto;

/// <summary>Puts a piece of equipment on. Equipment is named by its bag item's id throughout.</summary>
[Message(4200)]
public sealed partial class CSWearEquipReq
{
    public uint ItemGID;
}

[Message(4201)]
public sealed partial class CSWearEquipRes
{
    public ProtoResult Result;
    public uint ItemGID;
    public byte StoneRmvToBag;
}

/// <summary>Raises its level by one or ten.</summary>
[Message(4204)]
public sealed partial class CSUpEquipLevelReq
{
    public uint ItemGID;
    public byte IsTen; // 1: ten levels at once
}

[Message(4205)]
public sealed partial class CSUpEquipLevelRes
{
    public ProtoResult Result;
    public uint ItemGID;
}

/// <summary>Forges it anew.</summary>
[Message(4208)]
public sealed partial class CSEquipReforgeReq
{
    public uint ItemGID;
}

[Message(4209)]
public sealed partial class CSEquipReforgeRes
{
    public ProtoResult Result;
    public uint ItemGID;
}

/// <summary>Takes equipment apart.</summary>
[Message(4214)]
public sealed partial class CSEquipDecomposeReq
{
    public int EquipCnt;

    [Counted(nameof(EquipCnt), 64)]
    public uint[] EquipList; // bag items
}

/// <summary>What it was made of. All 64 ids travel, whatever the count says.</summary>
[Message(4215)]
public sealed partial class CSEquipDecomposeRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
    public int EquipCnt;

    [Fixed(64)]
    public uint[] EquipList;
}

/// <summary>Refines its extra attributes; the result waits for an answer.</summary>
[Message(4221)]
public sealed partial class CSEquipXilianReq
{
    public uint ItemGID;
}

[Message(4222)]
public sealed partial class CSEquipXilianRes
{
    public ProtoResult Result;
    public uint ItemGID;
}

/// <summary>Takes the refined attributes, or keeps the old ones.</summary>
[Message(4223)]
public sealed partial class CSDealXilianResultReq
{
    public uint ItemGID;
    public byte Agree; // 1: take them
}

[Message(4224)]
public sealed partial class CSDealXilianResultRes
{
    public ProtoResult Result;
    public uint ItemGID;
}
