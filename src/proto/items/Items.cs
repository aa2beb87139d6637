using Holm.Core;

namespace Holm.Proto;

[Message(4007)]
public sealed partial class CSItemUseReq
{
    public uint ItemGID;
    public uint ItemNum;
    public uint ItemID;
    public uint ParamCnt;
    [Counted(nameof(ParamCnt), 30)] public int[] Param;
}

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

[Message(4009)]
public sealed partial class CSItemSellReq
{
    public short SellItemCnt;
    [Counted(nameof(SellItemCnt), 32)] public CSSingleItemSellData[] SellItemData;
}

[Record]
public sealed partial class CSSingleItemSellData
{
    public uint ItemGID;
    public uint ItemNum;
}

[Message(4010)]
public sealed partial class CSItemSellRes
{
    public ProtoResult Result;
    public uint Yin;
    public uint Tong;
    public CSBootyAwardList BootyList;
}

[Message(4027)]
public sealed partial class CSItemComposeReq
{
    public uint ItemID;
    public int ItemCnt;
}

[Message(4028)]
public sealed partial class CSItemComposeRes
{
    public ProtoResult Result;
    public int SuccCnt;
}

[Message(4031)]
public sealed partial class CSItemDetailReq
{
    public ulong RoleID;
    public uint ItemGID;
}

[Message(4032)]
public sealed partial class CSItemDetailRes
{
    public CSItemData ItemDetail;
    public ProtoResult Result;
}

[Message(4033)]
public sealed partial class CSMoneyExchangeReq
{
    public uint GetMoneyType;
    public uint GetMoneyCnt;
    public uint CostMoneyType;
}

[Message(4034)]
public sealed partial class CSMoneyExchangeRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(4035)]
public sealed partial class CSItemDecomposeReq
{
    public int ItemGID;
    public int StackCnt;
}

[Message(4036)]
public sealed partial class CSItemDecomposeRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

[Message(4037)]
public sealed partial class CSNotifyPlayerSuiJiaoYin
{
    public uint SuiJiaoYin;
}

[Message(4040)]
public sealed partial class CSBootyNotifyRes
{
    public uint GetBootyType;
    public CSBootyAwardList BootyList;
}

[Message(4048)]
public sealed partial class CSGetBootyCfgReq
{
    public uint BootyID;
}

[Message(4049)]
public sealed partial class CSGetBootyCfgRes
{
    public ProtoResult Result;
    public uint BootyCfgCnt;
    [Counted(nameof(BootyCfgCnt), 30)] public CSBootyConfigEntry[] BootyConfigList;
}

[Record]
public sealed partial class CSBootyConfigEntry
{
    public uint BootyID;
    public int BootyType;
    public int AwardCnt;
    public int RandParam;
    public int MinLevel;
    public int MaxLevel;
    public int ItemType;
    public int ItemID;
    public int ItemCnt;
    [Fixed(3)] public int[] ItemParam;
    public uint BootyQuality;
}

[Message(4050)]
public sealed partial class CSEquipItemReadReq
{
    public int ItemGID;
}

[Message(4051)]
public sealed partial class CSEquipItemReadRes
{
    public ProtoResult Result;
}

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
