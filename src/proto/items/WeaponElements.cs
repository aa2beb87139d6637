using Holm.Core;

namespace Holm.Proto;

/// <summary>Sets an element into a weapon's hole.</summary>
[Message(4820)]
public sealed partial class CSWeaponInlayReq
{
    public uint WeaponID;
    public uint ElementGID; // the element's bag item
    public uint HoleID;
}

[Message(4821)]
public sealed partial class CSWeaponInlayRes
{
    public ProtoResult Result;
}

/// <summary>Takes the element out of a hole.</summary>
[Message(4822)]
public sealed partial class CSRemoveWeaponElementReq
{
    public uint WeaponID;
    public uint HoleID;
}

[Message(4823)]
public sealed partial class CSRemoveWeaponElementRes
{
    public ProtoResult Result;
}

/// <summary>Casts an element anew.</summary>
[Message(4824)]
public sealed partial class CSWeaponElementXilianReq
{
    public uint ItemGID;
}

[Message(4825)]
public sealed partial class CSWeaponElementXilianRes
{
    public ProtoResult Result;
    public uint ItemGID;
}

/// <summary>Makes elements of materials.</summary>
[Message(4826)]
public sealed partial class CSWeaponElementComposeReq
{
    public int ComposeCnt;

    [Counted(nameof(ComposeCnt), 64)]
    public CSWeaponElementComposeEntry[] ComposeList;
}

/// <summary>A material and how much of it.</summary>
[Record]
public sealed partial class CSWeaponElementComposeEntry
{
    public uint ItemID;
    public uint ItemCnt;
}

[Message(4827)]
public sealed partial class CSWeaponElementComposeRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

/// <summary>Locks an element.</summary>
[Message(4828)]
public sealed partial class CSWeaponElementLockReq
{
    public uint ElementID;
}

[Message(4829)]
public sealed partial class CSWeaponElementLockRes
{
    public ProtoResult Result;
}

/// <summary>Unlocks it.</summary>
[Message(4830)]
public sealed partial class CSWeaponElementUnLockReq
{
    public uint ElementID;
}

[Message(4831)]
public sealed partial class CSWeaponElementUnLockRes
{
    public ProtoResult Result;
}
