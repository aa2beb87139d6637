using Holm.Core;

namespace Holm.Proto;

/// <summary>Money put in at a tier comes back multiplied: where the player stands.</summary>
[Message(10451)]
public sealed partial class CSNotifyZhaoCaiActData
{
    public uint EndTime;
    public short DangWeiFinished; // tiers done
    public byte IsAllDangWeiFinished;
    public uint MoneyType; // CurrencyType
    public uint MoneyCnt;
    public float MinReturnMultiple;
    public float MaxReturnMultiple;
    public uint CumuMoneyNum;
    public uint RequiredKJMoney;
}

/// <summary>The latest returns.</summary>
[Message(10452)]
public sealed partial class CSNotifyZhaoCaiActRecords
{
    public short RecordCnt;

    [Counted(nameof(RecordCnt), 10)]
    public CSZhaoCaiActRecordEntry[] RecordList;
}

/// <summary>What a player put in and how many times it came back.</summary>
[Record]
public sealed partial class CSZhaoCaiActRecordEntry
{
    [MaxBytes(64)]
    public string RoleName;
    public uint MoneyType;
    public uint MoneyCnt;
    public float ReturnMultiple;
    public uint RecordTime;
}

/// <summary>The tiers.</summary>
[Message(10455)]
public sealed partial class CSNotifyZhaoCaiActCfg
{
    public short DangWeiCfgCnt;

    [Counted(nameof(DangWeiCfgCnt), 20)]
    public CSZhaoCaiActDangWeiCfg[] DangWeiCfgList;
}

/// <summary>A tier: its price and its chances.</summary>
[Record]
public sealed partial class CSZhaoCaiActDangWeiCfg
{
    public uint DangWei;
    public uint MoneyType;
    public uint MoneyCnt;
    public short RatioCfgCnt;

    [Counted(nameof(RatioCfgCnt), 20)]
    public CSZhaoCaiActRatioCfgEntry[] RatioCfgList;
}

/// <summary>How likely a multiple is.</summary>
[Record]
public sealed partial class CSZhaoCaiActRatioCfgEntry
{
    public float ReturnMultiple;

    [MaxBytes(256)]
    public string ShowRate;
}
