using Holm.Core;

namespace Holm.Proto;

/// <summary>Magic artefacts that changed.</summary>
[Message(9120)]
public sealed partial class CSNotifyFaBaoData
{
    public uint FaBaoCnt;

    [Counted(nameof(FaBaoCnt), 50)]
    public CSFaBaoEntry[] FaBaoList;
}

/// <summary>An artefact.</summary>
[Record]
public sealed partial class CSFaBaoEntry
{
    public uint FaBaoID;
    public uint Star;
    public uint Level;
    public uint ChipCnt; // chips held for it
    public byte IsActive;
    public uint FightVal;
    public int SmeltLevel;
    public CSFaBaoSmeltAttrData SmeltAttrData;
}

/// <summary>Attributes gained by smelting.</summary>
[Record]
public sealed partial class CSFaBaoSmeltAttrData
{
    public int AttrItemNum;

    [Counted(nameof(AttrItemNum), 10)]
    public CSActorAttrKvFloatItem[] AttrItem;
}

/// <summary>The artefacts in the two battle slots.</summary>
[Message(9121)]
public sealed partial class CSNotifyFaBaoBattleData
{
    public uint BattleCnt;

    [Counted(nameof(BattleCnt), 2)]
    public CSFaBaoBattleEntry[] BattleList;
}

/// <summary>An artefact in its slot.</summary>
[Record]
public sealed partial class CSFaBaoBattleEntry
{
    public uint FaBaoID;
    public byte SlotID;
}
