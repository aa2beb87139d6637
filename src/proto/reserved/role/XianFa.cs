using Holm.Core;

namespace Holm.Proto;

/// <summary>Arts that the role knows, and its two slots for them.</summary>
[Message(5000)]
public sealed partial class CSNotifyXianFaData
{
    public byte IsTotal; // 1: the list is complete
    public uint XianFaCnt;

    [Counted(nameof(XianFaCnt), 32)]
    public CSXianFaEntry[] XianFaList;
    public uint XianFaSlotCnt;

    [Counted(nameof(XianFaSlotCnt), 2)]
    public CSXianFaSlotEntry[] XianFaSlotList;
}

/// <summary>An art and its level.</summary>
[Record]
public sealed partial class CSXianFaEntry
{
    public uint XianFaID;
    public uint XianFaLevel;
}

/// <summary>The art in a slot.</summary>
[Record]
public sealed partial class CSXianFaSlotEntry
{
    public byte SlotID;
    public uint XianFaID;
}

/// <summary>Learns an art.</summary>
[Message(5001)]
public sealed partial class CSStudyXianFaReq
{
    public uint XianFaID;
}

[Message(5002)]
public sealed partial class CSStudyXianFaRes
{
    public ProtoResult Result;
}

/// <summary>Raises an art's level.</summary>
[Message(5003)]
public sealed partial class CSUpXianFaLvReq
{
    public uint XianFaID;
}

[Message(5004)]
public sealed partial class CSUpXianFaLvRes
{
    public ProtoResult Result;
}

/// <summary>Puts an art into a slot.</summary>
[Message(5005)]
public sealed partial class CSInstallXianFaReq
{
    public uint XianFaID;
    public byte SlotID;
}

[Message(5006)]
public sealed partial class CSInstallXianFaRes
{
    public ProtoResult Result;
}

/// <summary>Empties a slot.</summary>
[Message(5007)]
public sealed partial class CSUninstallXianFaReq
{
    public byte SlotID;
}

[Message(5008)]
public sealed partial class CSUninstallXianFaRes
{
    public ProtoResult Result;
}
