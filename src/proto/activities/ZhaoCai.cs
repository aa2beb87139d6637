using Holm.Core;

namespace Holm.Proto;

[Message(10451)]
public sealed partial class CSNotifyZhaoCaiActData
{
    public uint EndTime;
    public short DangWeiFinished;
    public byte IsAllDangWeiFinished;
    public uint MoneyType;
    public uint MoneyCnt;
    public float MinReturnMultiple;
    public float MaxReturnMultiple;
    public uint CumuMoneyNum;
    public uint RequiredKJMoney;
}

[Message(10452)]
public sealed partial class CSNotifyZhaoCaiActRecords
{
    public short RecordCnt;
    [Counted(nameof(RecordCnt), 10)] public CSZhaoCaiActRecordEntry[] RecordList;
}

[Record]
public sealed partial class CSZhaoCaiActRecordEntry
{
    [MaxBytes(64)] public string RoleName;
    public uint MoneyType;
    public uint MoneyCnt;
    public float ReturnMultiple;
    public uint RecordTime;
}

[Message(10453)]
public sealed partial class CSZhaoCaiActInputReq
{
    public byte Reserved;
}

[Message(10454)]
public sealed partial class CSZhaoCaiActInputRes
{
    public ProtoResult Result;
    public uint MoneyType;
    public uint MoneyCnt;
    public float ReturnMultiple;
}

[Message(10455)]
public sealed partial class CSNotifyZhaoCaiActCfg
{
    public short DangWeiCfgCnt;
    [Counted(nameof(DangWeiCfgCnt), 20)] public CSZhaoCaiActDangWeiCfg[] DangWeiCfgList;
}

[Record]
public sealed partial class CSZhaoCaiActDangWeiCfg
{
    public uint DangWei;
    public uint MoneyType;
    public uint MoneyCnt;
    public short RatioCfgCnt;
    [Counted(nameof(RatioCfgCnt), 20)] public CSZhaoCaiActRatioCfgEntry[] RatioCfgList;
}

[Record]
public sealed partial class CSZhaoCaiActRatioCfgEntry
{
    public float ReturnMultiple;
    [MaxBytes(256)] public string ShowRate;
}
