using Holm.Core;

namespace Holm.Proto;

/// <summary>Asks for the rewards for spending.</summary>
[Message(10001)]
public sealed partial class CSGetCumuConsumeConfReq
{
    public byte Reserved;
}

/// <summary>The rewards for spending a currency; also pushed.</summary>
[Message(10002)]
public sealed partial class CSGetCumuConsumeConfRes
{
    public int ActivityID;
    public int EndTime;
    public int EntryNum;

    [Counted(nameof(EntryNum), 20)]
    public CSCumuConsumeActEntry[] CumuConsumeActEntries;
}

/// <summary>The reward for so much.</summary>
[Record]
public sealed partial class CSCumuConsumeActEntry
{
    public int CumuMoneyLevel;
    public byte CumuMoneyType; // CurrencyType
    public int CumuMoneyNum;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Asks how much was spent.</summary>
[Message(10005)]
public sealed partial class CSGetCumuConsumeDataReq
{
    public byte Reserved;
}

/// <summary>The rewards taken, and how much was spent; also pushed.</summary>
[Message(10006)]
public sealed partial class CSGetCumuConsumeDataRes
{
    public int ActivityID;
    public int AwardRecordNum;

    [Counted(nameof(AwardRecordNum), 20)]
    public CSCumuConsumeActAwardRecord[] CumuConsumeActAwardRecord;
    public int CumuRecordNum;

    [Counted(nameof(CumuRecordNum), 20)]
    public CSCumuConsumeMoneyRecord[] CumuConsumeMoneyRecord;
}

/// <summary>A reward that was taken.</summary>
[Record]
public sealed partial class CSCumuConsumeActAwardRecord
{
    public int CumuMoneyLevel;
    public byte CumuMoneyType;
    public int CumuMoney;
    public int AwardTime;
}

/// <summary>How much of a currency was spent.</summary>
[Record]
public sealed partial class CSCumuConsumeMoneyRecord
{
    public byte CumuMoneyType;
    public int CumuMoney;
}

/// <summary>Asks for the rewards for topping up.</summary>
[Message(10062)]
public sealed partial class CSGetCumuKJConfReq
{
    public byte Reserved;
}

/// <summary>The rewards for topping up.</summary>
[Message(10063)]
public sealed partial class CSGetCumuKJConfRes
{
    public int EntryNum;

    [Counted(nameof(EntryNum), 20)]
    public CSCumuKJActEntry[] CumuKJActEntries;
}

/// <summary>The reward for so much.</summary>
[Record]
public sealed partial class CSCumuKJActEntry
{
    public int CumuMoneyNum;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Takes a reward.</summary>
[Message(10064)]
public sealed partial class CSGetCumuKJAwardReq
{
    public int CumuMoney; // the sum that earns it; 0: all that are due
}

[Message(10065)]
public sealed partial class CSGetCumuKJAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Asks how much was topped up.</summary>
[Message(10066)]
public sealed partial class CSGetCumuKJDataReq
{
    public int Reserved;
}

/// <summary>How much it is, and the rewards taken.</summary>
[Message(10067)]
public sealed partial class CSGetCumuKJDataRes
{
    public int CumuMoneyNum;
    public int RecordNum;

    [Counted(nameof(RecordNum), 20)]
    public CSCumuKJActAwardRecord[] CumuKJActAwardRecord;
}

/// <summary>A reward that was taken.</summary>
[Record]
public sealed partial class CSCumuKJActAwardRecord
{
    public int CumuMoney;
    public int AwardTime;
}
