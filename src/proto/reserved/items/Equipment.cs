using Holm.Core;

namespace Holm.Proto;

/// <summary>Takes a piece of equipment off.</summary>
[Message(4202)]
public sealed partial class CSUnWearEquipReq
{
    public uint ItemGID;
}

[Message(4203)]
public sealed partial class CSUnWearEquipRes
{
    public ProtoResult Result;
    public uint ItemGID;
}

/// <summary>Sets a stone into a hole.</summary>
[Message(4210)]
public sealed partial class CSEquipInlayReq
{
    public uint ItemGID;
    public uint StoneGID;
    public uint HoleID;
}

[Message(4211)]
public sealed partial class CSEquipInlayRes
{
    public ProtoResult Result;
    public uint ItemGID;
    public uint InlayStoneGID;
}

/// <summary>Takes a stone out of its hole.</summary>
[Message(4212)]
public sealed partial class CSEquipRemoveStoneReq
{
    public uint ItemGID;
    public byte EquipHoleID;
}

[Message(4213)]
public sealed partial class CSEquipRemoveStoneRes
{
    public ProtoResult Result;
    public uint ItemGID;
}

/// <summary>The role's QiHun, which reforging uses.</summary>
[Message(4216)]
public sealed partial class CSNotifyEquipQiHun
{
    public uint EquipQiHun;
}

/// <summary>Locks a piece of equipment.</summary>
[Message(4217)]
public sealed partial class CSEquipLockReq
{
    public uint ItemGID;
}

[Message(4218)]
public sealed partial class CSEquipLockRes
{
    public ProtoResult Result;
}

/// <summary>Unlocks it.</summary>
[Message(4219)]
public sealed partial class CSEquipUnLockReq
{
    public uint ItemGID;
}

[Message(4220)]
public sealed partial class CSEquipUnLockRes
{
    public ProtoResult Result;
}

/// <summary>Raises its star with an item.</summary>
[Message(4225)]
public sealed partial class CSEquipUpStarLvReq
{
    public uint ItemGID;
    public uint UseItemID;
    public byte IsAuto;
}

[Message(4226)]
public sealed partial class CSEquipUpStarLvRes
{
    public ProtoResult Result;
    public uint ItemGID;
    public uint OldStarLv;
}
