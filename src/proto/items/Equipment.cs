using Holm.Core;

namespace Holm.Proto;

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

[Message(4204)]
public sealed partial class CSUpEquipLevelReq
{
    public uint ItemGID;
    public byte IsTen;
}

[Message(4205)]
public sealed partial class CSUpEquipLevelRes
{
    public ProtoResult Result;
    public uint ItemGID;
}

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

[Message(4214)]
public sealed partial class CSEquipDecomposeReq
{
    public int EquipCnt;
    [Counted(nameof(EquipCnt), 64)] public uint[] EquipList;
}

[Message(4215)]
public sealed partial class CSEquipDecomposeRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
    public int EquipCnt;
    [Fixed(64)] public uint[] EquipList;
}

[Message(4216)]
public sealed partial class CSNotifyEquipQiHun
{
    public uint EquipQiHun;
}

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

[Message(4223)]
public sealed partial class CSDealXilianResultReq
{
    public uint ItemGID;
    public byte Agree;
}

[Message(4224)]
public sealed partial class CSDealXilianResultRes
{
    public ProtoResult Result;
    public uint ItemGID;
}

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
