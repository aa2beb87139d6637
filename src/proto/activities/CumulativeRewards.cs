using Holm.Core;

namespace Holm.Proto;

[Message(10001)]
public sealed partial class CSGetCumuConsumeConfReq
{
    public byte Reserved;
}

[Message(10002)]
public sealed partial class CSGetCumuConsumeConfRes
{
    public int ActivityID;
    public int EndTime;
    public int EntryNum;
    [Counted(nameof(EntryNum), 20)] public CSCumuConsumeActEntry[] CumuConsumeActEntries;
}

[Record]
public sealed partial class CSCumuConsumeActEntry
{
    public int CumuMoneyLevel;
    public byte CumuMoneyType;
    public int CumuMoneyNum;
    public CSBootyAwardList BootyAwardList;
}

[Message(10003)]
public sealed partial class CSGetCumuConsumeAwardReq
{
    public int CumuMoneyLevel;
}

[Message(10004)]
public sealed partial class CSGetCumuConsumeAwardRes
{
    public ProtoResult Result;
    public int ActivityID;
    public int CumuMoneyLevel;
    public CSBootyAwardList BootyAwardList;
}

[Message(10005)]
public sealed partial class CSGetCumuConsumeDataReq
{
    public byte Reserved;
}

[Message(10006)]
public sealed partial class CSGetCumuConsumeDataRes
{
    public int ActivityID;
    public int AwardRecordNum;
    [Counted(nameof(AwardRecordNum), 20)] public CSCumuConsumeActAwardRecord[] CumuConsumeActAwardRecord;
    public int CumuRecordNum;
    [Counted(nameof(CumuRecordNum), 20)] public CSCumuConsumeMoneyRecord[] CumuConsumeMoneyRecord;
}

[Record]
public sealed partial class CSCumuConsumeActAwardRecord
{
    public int CumuMoneyLevel;
    public byte CumuMoneyType;
    public int CumuMoney;
    public int AwardTime;
}

[Record]
public sealed partial class CSCumuConsumeMoneyRecord
{
    public byte CumuMoneyType;
    public int CumuMoney;
}

[Message(10062)]
public sealed partial class CSGetCumuKJConfReq
{
    public byte Reserved;
}

[Message(10063)]
public sealed partial class CSGetCumuKJConfRes
{
    public int EntryNum;
    [Counted(nameof(EntryNum), 20)] public CSCumuKJActEntry[] CumuKJActEntries;
}

[Record]
public sealed partial class CSCumuKJActEntry
{
    public int CumuMoneyNum;
    public CSBootyAwardList BootyAwardList;
}

[Message(10064)]
public sealed partial class CSGetCumuKJAwardReq
{
    public int CumuMoney;
}

[Message(10065)]
public sealed partial class CSGetCumuKJAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(10066)]
public sealed partial class CSGetCumuKJDataReq
{
    public int Reserved;
}

[Message(10067)]
public sealed partial class CSGetCumuKJDataRes
{
    public int CumuMoneyNum;
    public int RecordNum;
    [Counted(nameof(RecordNum), 20)] public CSCumuKJActAwardRecord[] CumuKJActAwardRecord;
}

[Record]
public sealed partial class CSCumuKJActAwardRecord
{
    public int CumuMoney;
    public int AwardTime;
}
