using Holm.Core;

namespace Holm.Proto;

/// <summary>A box that fills with diamonds and is sold when full: its sizes.</summary>
[Message(10670)]
public sealed partial class CSNotifyMoneyBoxConfig
{
    public uint ConfigCnt;

    [Counted(nameof(ConfigCnt), 32)]
    public CSMoneyBoxConfigEntry[] ConfigList;
}

/// <summary>One size.</summary>
[Record]
public sealed partial class CSMoneyBoxConfigEntry
{
    public uint DangWei;
    public uint MaxDiamond; // full at
    public uint GoodsID;

    [MaxBytes(128)]
    public string Title;
}

/// <summary>The player's box.</summary>
[Message(10671, Member = "CSNotifyMoneyBoxData")]
public sealed partial class CSNotifyMoneyBoxData
{
    public uint DangWei; // its size
    public uint SavedDiamond;
    public byte IsBuy;
}
