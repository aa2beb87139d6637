using Holm.Core;

namespace Holm.Proto;

/// <summary>Asks for the research centre's state; the push below answers.</summary>
[Message(4800)]
public sealed partial class CSBagWeaponResearchDataReq
{
    public int Reserve;
}

/// <summary>The row of weapons on offer, and the luck gathered.</summary>
[Message(4801)]
public sealed partial class CSNotifyBagWeaponResearchData
{
    public uint NextRefreshTime;
    public int TodayRefreshCnt;
    public int Round;
    public int LuckyValue; // measured against the round's row of the lucky table
    public uint Rate;
    public int DrawTimes;
    public byte IsNew; // 1: marks the centre as new
    public int ShowWeaponCnt;

    [Counted(nameof(ShowWeaponCnt), 3)]
    public CSResearchBagWeaponEntry[] ShowWeaponList;
    public int TotalDrawTimes;
}

/// <summary>A weapon on offer.</summary>
[Record]
public sealed partial class CSResearchBagWeaponEntry
{
    public int BagWeaponID;
    public byte IsDraw; // 1: drawn already
    public int ChipCnt;
}

/// <summary>Asks for another row.</summary>
[Message(4802)]
public sealed partial class CSBagWeaponResearchRefreshReq
{
    public int Reserve;
}

[Message(4803)]
public sealed partial class CSBagWeaponResearchRefreshRes
{
    public ProtoResult Result;
}

/// <summary>Draws one of the offered weapons.</summary>
[Message(4804)]
public sealed partial class CSBagWeaponResearchReq
{
    public uint Rate;
    public byte IsGiveUp; // 1: an automatic draw
}

/// <summary>The weapon drawn.</summary>
[Message(4805)]
public sealed partial class CSBagWeaponResearchRes
{
    public ProtoResult Result;
    public int Index; // its place in the row
    public int BagWeaponID;
    public CSBootyAwardList BootyList;
}

/// <summary>Gives up the offered row.</summary>
[Message(4806)]
public sealed partial class CSBagWeaponResearchGiveUpReq
{
    public uint Reserve;
}

[Message(4807)]
public sealed partial class CSBagWeaponResearchGiveUpRes
{
    public ProtoResult Result;
}
