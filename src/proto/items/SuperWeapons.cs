using Holm.Core;

namespace Holm.Proto;

/// <summary>The super weapons that the role has.</summary>
[Message(4810)]
public sealed partial class CSNotifySuperWeaponData
{
    public uint SuperWeaponCnt;

    [Counted(nameof(SuperWeaponCnt), 32)]
    public CSSuperWeaponEntry[] SuperWeaponList;
}

/// <summary>A super weapon and its star.</summary>
[Record]
public sealed partial class CSSuperWeaponEntry
{
    public int SuperWeaponID;
    public int Star;
}

/// <summary>Wins a super weapon.</summary>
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

/// <summary>Raises its star.</summary>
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
