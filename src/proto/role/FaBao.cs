using Holm.Core;

namespace Holm.Proto;

[Message(9120)]
public sealed partial class CSNotifyFaBaoData
{
    public uint FaBaoCnt;
    [Counted(nameof(FaBaoCnt), 50)] public CSFaBaoEntry[] FaBaoList;
}

[Record]
public sealed partial class CSFaBaoEntry
{
    public uint FaBaoID;
    public uint Star;
    public uint Level;
    public uint ChipCnt;
    public byte IsActive;
    public uint FightVal;
    public int SmeltLevel;
    public CSFaBaoSmeltAttrData SmeltAttrData;
}

[Record]
public sealed partial class CSFaBaoSmeltAttrData
{
    public int AttrItemNum;
    [Counted(nameof(AttrItemNum), 10)] public CSActorAttrKvFloatItem[] AttrItem;
}

[Message(9121)]
public sealed partial class CSNotifyFaBaoBattleData
{
    public uint BattleCnt;
    [Counted(nameof(BattleCnt), 2)] public CSFaBaoBattleEntry[] BattleList;
}

[Record]
public sealed partial class CSFaBaoBattleEntry
{
    public uint FaBaoID;
    public byte SlotID;
}

[Message(9122)]
public sealed partial class CSFaBaoActiveReq
{
    public uint FaBaoID;
}

[Message(9123)]
public sealed partial class CSFaBaoActiveRes
{
    public ProtoResult Result;
    public uint FaBaoID;
}

[Message(9124)]
public sealed partial class CSFaBaoUpStarReq
{
    public uint FaBaoID;
}

[Message(9125)]
public sealed partial class CSFaBaoUpStarRes
{
    public ProtoResult Result;
    public uint FaBaoID;
}

[Message(9126)]
public sealed partial class CSFaBaoUpLevelReq
{
    public uint FaBaoID;
}

[Message(9127)]
public sealed partial class CSFaBaoUpLevelRes
{
    public ProtoResult Result;
    public uint FaBaoID;
}

[Message(9128)]
public sealed partial class CSFaBaoBattleReq
{
    public uint FaBaoCnt;
    [Counted(nameof(FaBaoCnt), 2)] public int[] FaBaoList;
}

[Message(9129)]
public sealed partial class CSFaBaoBattleRes
{
    public ProtoResult Result;
}

[Message(9130)]
public sealed partial class CSCommFaBaoChipConverReq
{
    public uint ItemCnt;
    public int ItemID;
    public int ConverFaBaoID;
}

[Message(9131)]
public sealed partial class CSCommFaBaoChipConverRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

[Message(9132)]
public sealed partial class CSFaBaoSmeltReq
{
    public int FaBaoID;
    public byte IsFive;
    public uint ItemID;
}

[Message(9133)]
public sealed partial class CSFaBaoSmeltRes
{
    public ProtoResult Result;
    public uint AddSmeltCnt;
    [Counted(nameof(AddSmeltCnt), 50)] public CSFaBaoAddSmeltEntry[] AddSmeltList;
}

[Record]
public sealed partial class CSFaBaoAddSmeltEntry
{
    public uint AddValue;
    public uint AttrValue;
    public uint AttrID;
}

[Message(9134)]
public sealed partial class CSFaBaoSmeltTuPoReq
{
    public int FaBaoID;
}

[Message(9135)]
public sealed partial class CSFaBaoSmeltTuPoRes
{
    public ProtoResult Result;
}
