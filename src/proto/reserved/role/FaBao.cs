using Holm.Core;

namespace Holm.Proto;

/// <summary>Wins an artefact.</summary>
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

/// <summary>Raises its star.</summary>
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

/// <summary>Raises its level.</summary>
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

/// <summary>Chooses the artefacts for the battle slots.</summary>
[Message(9128)]
public sealed partial class CSFaBaoBattleReq
{
    public uint FaBaoCnt;

    [Counted(nameof(FaBaoCnt), 2)]
    public int[] FaBaoList;
}

[Message(9129)]
public sealed partial class CSFaBaoBattleRes
{
    public ProtoResult Result;
}

/// <summary>Turns common chips into those of one artefact.</summary>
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

/// <summary>Smelts an artefact once or five times.</summary>
[Message(9132)]
public sealed partial class CSFaBaoSmeltReq
{
    public int FaBaoID;
    public byte IsFive; // 1: five times
    public uint ItemID;
}

/// <summary>The attributes that grew.</summary>
[Message(9133)]
public sealed partial class CSFaBaoSmeltRes
{
    public ProtoResult Result;
    public uint AddSmeltCnt;

    [Counted(nameof(AddSmeltCnt), 50)]
    public CSFaBaoAddSmeltEntry[] AddSmeltList;
}

/// <summary>An attribute's new value and what was added.</summary>
[Record]
public sealed partial class CSFaBaoAddSmeltEntry
{
    public uint AddValue;
    public uint AttrValue;
    public uint AttrID;
}

/// <summary>Breaks through the limit of smelting.</summary>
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
