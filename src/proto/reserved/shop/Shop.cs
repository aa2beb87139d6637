/*
 * Buys a number of one shop row (4312) and looks up what a reward id holds (4327); both replies
 * bring a list of rewards.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>Buys several of a row.</summary>
[Message(4312)]
public sealed partial class CSBuyItemReq
{
    public int ShopID;
    public int ShopCnt;
    public byte IsQuickBuy;
}

[Message(4313)]
public sealed partial class CSBuyItemRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

/// <summary>Asks what a reward id stands for.</summary>
[Message(4327)]
public sealed partial class CSQueryBootyConfigReq
{
    public uint BootyID;
}

[Message(4328)]
public sealed partial class CSQueryBootyConfigRes
{
    public ProtoResult Result;
    /// <summary>
    /// Lets the receiver match the list to the id it asked about.
    /// </summary>
    public uint BootyID;
    public CSBootyAwardList BootyAwardList;
}
