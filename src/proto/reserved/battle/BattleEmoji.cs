/*
 * Unlocks the emoji named by a 64-bit ID; the answer holds only a result.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>Unlocks an emoji.</summary>
[Message(4171)]
public sealed partial class CSBattleZoneUnlockGifReq
{
    public ulong GifID;
}

[Message(4172)]
public sealed partial class CSBattleZoneUnlockGifRes
{
    public ProtoResult Result;
}
