using Holm.Core;

namespace Holm.Proto;

/// <summary>Takes a reward, or all that are due.</summary>
[Message(10302)]
public sealed partial class CSFestivalZhanLingGetAwardReq
{
    public byte IsGetAll;
    public int Level;
    public int AwardTpye;
}

[Message(10303)]
public sealed partial class CSFestivalZhanLingGetAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

/// <summary>Buys levels up to this one.</summary>
[Message(10304)]
public sealed partial class CSFestivalZhanLingBuyLevelReq
{
    public int TargetLevel;
}

[Message(10305)]
public sealed partial class CSFestivalZhanLingBuyLevelRes
{
    public ProtoResult Result;
}
