using Holm.Core;

namespace Holm.Proto;

/// <summary>The role's talents.</summary>
[Message(3001)]
public sealed partial class CSNotifyTalentData
{
    public int TalentPoint;
    public int NormalCount;

    [Counted(nameof(NormalCount), 512)]
    public int[] NormalList;
    public int SpecialCount;

    [Counted(nameof(SpecialCount), 32)]
    public int[] SpecialList;
    public uint FightValue;
    public int AddFightValue;
}

/// <summary>Learns a talent.</summary>
[Message(3002)]
public sealed partial class CSActiviteNormalTalentReq
{
    public int TalentID;
}

[Message(3003)]
public sealed partial class CSActiviteNormalTalentRes
{
    public ProtoResult Result;
}

/// <summary>Learns a special talent.</summary>
[Message(3004)]
public sealed partial class CSActiviteSpecialTalentReq
{
    public int TalentID;
}

[Message(3005)]
public sealed partial class CSActiviteSpecialTalentRes
{
    public ProtoResult Result;
}
