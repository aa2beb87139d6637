using Holm.Core;

namespace Holm.Proto;

[Message(10349)]
public sealed partial class CSGetFestCumuKJConfReq
{
    public byte Reserved;
}

[Message(10350)]
public sealed partial class CSGetFestCumuKJConfRes
{
    public int EntryNum;
    [Counted(nameof(EntryNum), 20)] public CSFestCumuKJActEntry[] FestCumuKJActEntries;
}

[Record]
public sealed partial class CSFestCumuKJActEntry
{
    public int CumuMoneyNum;
    public CSBootyAwardList BootyAwardList;
    [MaxBytes(256)] public string ShowText;
}

[Message(10351)]
public sealed partial class CSGetFestCumuKJAwardReq
{
    public int CumuMoney;
}

[Message(10352)]
public sealed partial class CSGetFestCumuKJAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(10353)]
public sealed partial class CSGetFestCumuKJDataReq
{
    public int Reserved;
}

[Message(10354)]
public sealed partial class CSGetFestCumuKJDataRes
{
    public int CumuMoneyNum;
    public int RecordNum;
    [Counted(nameof(RecordNum), 20)] public CSFestCumuKJActAwardRecord[] FestCumuKJActAwardRecord;
}

[Record]
public sealed partial class CSFestCumuKJActAwardRecord
{
    public int CumuMoney;
    public int AwardTime;
}

[Message(10355)]
public sealed partial class CSGetFestCumuConsumeConfReq
{
    public byte Reserved;
}

[Message(10356)]
public sealed partial class CSGetFestCumuConsumeConfRes
{
    public int ActivityID;
    public int EndTime;
    public int EntryNum;
    [Counted(nameof(EntryNum), 20)] public CSFestCumuConsumeActEntry[] FestCumuConsumeActEntries;
}

[Record]
public sealed partial class CSFestCumuConsumeActEntry
{
    public int CumuMoneyLevel;
    public byte CumuMoneyType;
    public int CumuMoneyNum;
    public CSBootyAwardList BootyAwardList;
    [MaxBytes(256)] public string ShowText;
}

[Message(10357)]
public sealed partial class CSGetFestCumuConsumeAwardReq
{
    public int CumuMoneyLevel;
}

[Message(10358)]
public sealed partial class CSGetFestCumuConsumeAwardRes
{
    public ProtoResult Result;
    public int ActivityID;
    public int CumuMoneyLevel;
    public CSBootyAwardList BootyAwardList;
}

[Message(10359)]
public sealed partial class CSGetFestCumuConsumeDataReq
{
    public byte Reserved;
}

[Message(10360)]
public sealed partial class CSGetFestCumuConsumeDataRes
{
    public int ActivityID;
    public int AwardRecordNum;
    [Counted(nameof(AwardRecordNum), 20)] public CSFestCumuConsumeActAwardRecord[] FestCumuConsumeActAwardRecord;
    public int CumuRecordNum;
    [Counted(nameof(CumuRecordNum), 20)] public CSFestCumuConsumeMoneyRecord[] FestCumuConsumeMoneyRecord;
}

[Record]
public sealed partial class CSFestCumuConsumeActAwardRecord
{
    public int CumuMoneyLevel;
    public byte CumuMoneyType;
    public int CumuMoney;
    public int AwardTime;
}

[Record]
public sealed partial class CSFestCumuConsumeMoneyRecord
{
    public byte CumuMoneyType;
    public int CumuMoney;
}

[Message(10361)]
public sealed partial class CSGetFestRmbCumuKJConfReq
{
    public byte Reserved;
}

[Message(10362)]
public sealed partial class CSGetFestRmbCumuKJConfRes
{
    public int EntryNum;
    [Counted(nameof(EntryNum), 20)] public CSFestRmbCumuKJActEntry[] CumuKJActEntries;
}

[Record]
public sealed partial class CSFestRmbCumuKJActEntry
{
    public int CumuMoneyNum;
    public CSBootyAwardList BootyAwardList;
    [MaxBytes(256)] public string ShowText;
}

[Message(10363)]
public sealed partial class CSGetFestRmbCumuKJAwardReq
{
    public int CumuMoney;
}

[Message(10364)]
public sealed partial class CSGetFestRmbCumuKJAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(10365)]
public sealed partial class CSGetFestRmbCumuKJDataReq
{
    public int Reserved;
}

[Message(10366)]
public sealed partial class CSGetFestRmbCumuKJDataRes
{
    public int CumuMoneyNum;
    public int RecordNum;
    [Counted(nameof(RecordNum), 20)] public CSFRCumuKJActAwardRecord[] CumuKJActAwardRecord;
}

[Record]
public sealed partial class CSFRCumuKJActAwardRecord
{
    public int CumuMoney;
    public int AwardTime;
}
