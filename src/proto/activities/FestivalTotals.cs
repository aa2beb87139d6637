using Holm.Core;

namespace Holm.Proto;

/// <summary>Asks for a festival's rewards for topping up.</summary>
[Message(10349)]
public sealed partial class CSGetFestCumuKJConfReq
{
    public byte Reserved;
}

/// <summary>These rewards; also pushed.</summary>
[Message(10350)]
public sealed partial class CSGetFestCumuKJConfRes
{
    public int EntryNum;

    [Counted(nameof(EntryNum), 20)]
    public CSFestCumuKJActEntry[] FestCumuKJActEntries;
}

/// <summary>The reward for so much.</summary>
[Record]
public sealed partial class CSFestCumuKJActEntry
{
    public int CumuMoneyNum;
    public CSBootyAwardList BootyAwardList;

    [MaxBytes(256)]
    public string ShowText;
}

/// <summary>Asks how much was topped up.</summary>
[Message(10353)]
public sealed partial class CSGetFestCumuKJDataReq
{
    public int Reserved;
}

/// <summary>How much it is, and the rewards taken; also pushed.</summary>
[Message(10354)]
public sealed partial class CSGetFestCumuKJDataRes
{
    public int CumuMoneyNum;
    public int RecordNum;

    [Counted(nameof(RecordNum), 20)]
    public CSFestCumuKJActAwardRecord[] FestCumuKJActAwardRecord;
}

/// <summary>A reward that was taken.</summary>
[Record]
public sealed partial class CSFestCumuKJActAwardRecord
{
    public int CumuMoney;
    public int AwardTime;
}

/// <summary>Asks for a festival's rewards for spending.</summary>
[Message(10355)]
public sealed partial class CSGetFestCumuConsumeConfReq
{
    public byte Reserved;
}

/// <summary>These rewards; also pushed.</summary>
[Message(10356)]
public sealed partial class CSGetFestCumuConsumeConfRes
{
    public int ActivityID;
    public int EndTime;
    public int EntryNum;

    [Counted(nameof(EntryNum), 20)]
    public CSFestCumuConsumeActEntry[] FestCumuConsumeActEntries;
}

/// <summary>The reward for so much.</summary>
[Record]
public sealed partial class CSFestCumuConsumeActEntry
{
    public int CumuMoneyLevel;
    public byte CumuMoneyType; // CurrencyType
    public int CumuMoneyNum;
    public CSBootyAwardList BootyAwardList;

    [MaxBytes(256)]
    public string ShowText;
}

/// <summary>Asks how much was spent.</summary>
[Message(10359)]
public sealed partial class CSGetFestCumuConsumeDataReq
{
    public byte Reserved;
}

/// <summary>The rewards taken, and how much was spent; also pushed.</summary>
[Message(10360)]
public sealed partial class CSGetFestCumuConsumeDataRes
{
    public int ActivityID;
    public int AwardRecordNum;

    [Counted(nameof(AwardRecordNum), 20)]
    public CSFestCumuConsumeActAwardRecord[] FestCumuConsumeActAwardRecord;
    public int CumuRecordNum;

    [Counted(nameof(CumuRecordNum), 20)]
    public CSFestCumuConsumeMoneyRecord[] FestCumuConsumeMoneyRecord;
}

/// <summary>A reward that was taken.</summary>
[Record]
public sealed partial class CSFestCumuConsumeActAwardRecord
{
    public int CumuMoneyLevel;
    public byte CumuMoneyType;
    public int CumuMoney;
    public int AwardTime;
}

/// <summary>How much of a currency was spent.</summary>
[Record]
public sealed partial class CSFestCumuConsumeMoneyRecord
{
    public byte CumuMoneyType;
    public int CumuMoney;
}

/// <summary>Asks for a festival's rewards for paying.</summary>
[Message(10361)]
public sealed partial class CSGetFestRmbCumuKJConfReq
{
    public byte Reserved;
}

/// <summary>These rewards; also pushed.</summary>
[Message(10362)]
public sealed partial class CSGetFestRmbCumuKJConfRes
{
    public int EntryNum;

    [Counted(nameof(EntryNum), 20)]
    public CSFestRmbCumuKJActEntry[] CumuKJActEntries;
}

/// <summary>The reward for so much.</summary>
[Record]
public sealed partial class CSFestRmbCumuKJActEntry
{
    public int CumuMoneyNum;
    public CSBootyAwardList BootyAwardList;

    [MaxBytes(256)]
    public string ShowText;
}

/// <summary>Asks how much was paid.</summary>
[Message(10365)]
public sealed partial class CSGetFestRmbCumuKJDataReq
{
    public int Reserved;
}

/// <summary>How much it is, and the rewards taken; also pushed.</summary>
[Message(10366)]
public sealed partial class CSGetFestRmbCumuKJDataRes
{
    public int CumuMoneyNum;
    public int RecordNum;

    [Counted(nameof(RecordNum), 20)]
    public CSFRCumuKJActAwardRecord[] CumuKJActAwardRecord;
}

/// <summary>A reward that was taken.</summary>
[Record]
public sealed partial class CSFRCumuKJActAwardRecord
{
    public int CumuMoney;
    public int AwardTime;
}
