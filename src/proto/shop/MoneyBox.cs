using Holm.Core;

namespace Holm.Proto;

[Message(10670)]
public sealed partial class CSNotifyMoneyBoxConfig
{
    public uint ConfigCnt;
    [Counted(nameof(ConfigCnt), 32)] public CSMoneyBoxConfigEntry[] ConfigList;
}

[Record]
public sealed partial class CSMoneyBoxConfigEntry
{
    public uint DangWei;
    public uint MaxDiamond;
    public uint GoodsID;
    [MaxBytes(128)] public string Title;
}

[Message(10671, Member = "CSNotifyMoneyBoxData")]
public sealed partial class CSNotifyMoneyBoxData
{
    public uint DangWei;
    public uint SavedDiamond;
    public byte IsBuy;
}
