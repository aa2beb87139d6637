using Holm.Core;

namespace Holm.Proto;

[Message(4820)]
public sealed partial class CSWeaponInlayReq
{
    public uint WeaponID;
    public uint ElementGID;
    public uint HoleID;
}

[Message(4821)]
public sealed partial class CSWeaponInlayRes
{
    public ProtoResult Result;
}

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

[Message(4826)]
public sealed partial class CSWeaponElementComposeReq
{
    public int ComposeCnt;
    [Counted(nameof(ComposeCnt), 64)] public CSWeaponElementComposeEntry[] ComposeList;
}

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
