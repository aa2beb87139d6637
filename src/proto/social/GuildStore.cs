/*
 * Carries the guild's daily bargain as a push with its data and two request and answer pairs, to
 * lower the price and to buy, whose requests name neither item nor price.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>The bargain of the day.</summary>
[Message(7860)]
public sealed partial class CSNotifyLeagueDiscountStoreData
{
    public LeagueDiscountStoreData LeagueDiscountStoreData;
}

/// <summary>Talks the price down.</summary>
[Message(7861)]
public sealed partial class CSLeagueDiscountStoreDiscountReq
{
    public byte Reserve;
}

[Message(7862)]
public sealed partial class CSLeagueDiscountStoreDiscountRes
{
    /// <summary>
    /// Holds just the outcome; the bargain's data travels in message 7860.
    /// </summary>
    public ProtoResult Result;
}

/// <summary>Buys the bargain.</summary>
[Message(7863)]
public sealed partial class CSLeagueDiscountStoreBuyReq
{
    public byte Reserve;
}

[Message(7864)]
public sealed partial class CSLeagueDiscountStoreBuyRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}
