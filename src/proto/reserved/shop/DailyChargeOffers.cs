/*
 * Claims the reward of one good by its ShopID; the reply lists no rewards.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>Takes a good's reward.</summary>
[Message(10160)]
public sealed partial class CSAwardDailyKJActReq
{
    public int ShopID;
}

[Message(10161)]
public sealed partial class CSAwardDailyKJActRes
{
    public ProtoResult Result;
}
