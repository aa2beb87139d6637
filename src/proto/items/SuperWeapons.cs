using Holm.Core;

namespace Holm.Proto;

[Message(4810)]
public sealed partial class CSNotifySuperWeaponData
{
    public uint SuperWeaponCnt;
    [Counted(nameof(SuperWeaponCnt), 32)] public CSSuperWeaponEntry[] SuperWeaponList;
}

[Record]
public sealed partial class CSSuperWeaponEntry
{
    public int SuperWeaponID;
    public int Star;
}

[Message(4811)]
public sealed partial class CSSuperWeaponActiveReq
{
    public int SuperWeaponID;
}

[Message(4812)]
public sealed partial class CSSuperWeaponActiveRes
{
    public ProtoResult Result;
    public int SuperWeaponID;
}

[Message(4813)]
public sealed partial class CSSuperWeaponUpStarReq
{
    public int SuperWeaponID;
}

[Message(4814)]
public sealed partial class CSSuperWeaponUpStarRes
{
    public ProtoResult Result;
}
