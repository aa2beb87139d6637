using Holm.Core;

namespace Holm.Proto;

/// <summary>Asks for the sign-in calendar.</summary>
[Message(10765)]
public sealed partial class CSGetDailySignActDataReq
{
    public byte Reserved;
}

/// <summary>The days, and the rewards for many of them.</summary>
[Message(10766)]
public sealed partial class CSGetDailySignActDataRes
{
    public int ActivityID;
    public int SignDay;
    public int RefreshTime;
    public int SignCnt;

    [Counted(nameof(SignCnt), 30)]
    public CSSignActAwardDataEntry[] SignAwardBootyList;
    public short TotalSignAwardCnt;

    [Counted(nameof(TotalSignAwardCnt), 10)]
    public CSSignActAwardDataEntry[] TotalSignAwardBootyList;
}

/// <summary>The reward of a day.</summary>
[Record]
public sealed partial class CSSignActAwardDataEntry
{
    public short Day;
    public byte State;
    public CSBootyAwardList BootyAwardList;
    public uint YueKaMul;
}

/// <summary>Signs in for a day.</summary>
[Message(10769)]
public sealed partial class CSDailySignActSignReq
{
    public int SignDay;
}

[Message(10770)]
public sealed partial class CSDailySignActSignRes
{
    public int SignDay;
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Takes the reward for so many days.</summary>
[Message(10773)]
public sealed partial class CSSignTotalLoginAwardReq
{
    public int Day;
}

[Message(10774)]
public sealed partial class CSSignTotalLoginAwardRes
{
    public int Day;
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}
