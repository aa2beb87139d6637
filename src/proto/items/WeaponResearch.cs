using Holm.Core;

namespace Holm.Proto;

[Message(4800)]
public sealed partial class CSBagWeaponResearchDataReq
{
    public int Reserve;
}

[Message(4801)]
public sealed partial class CSNotifyBagWeaponResearchData
{
    public uint NextRefreshTime;
    public int TodayRefreshCnt;
    public int Round;
    public int LuckyValue;
    public uint Rate;
    public int DrawTimes;
    public byte IsNew;
    public int ShowWeaponCnt;
    [Counted(nameof(ShowWeaponCnt), 3)] public CSResearchBagWeaponEntry[] ShowWeaponList;
    public int TotalDrawTimes;
}

[Record]
public sealed partial class CSResearchBagWeaponEntry
{
    public int BagWeaponID;
    public byte IsDraw;
    public int ChipCnt;
}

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

[Message(4804)]
public sealed partial class CSBagWeaponResearchReq
{
    public uint Rate;
    public byte IsGiveUp;
}

[Message(4805)]
public sealed partial class CSBagWeaponResearchRes
{
    public ProtoResult Result;
    public int Index;
    public int BagWeaponID;
    public CSBootyAwardList BootyList;
}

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
