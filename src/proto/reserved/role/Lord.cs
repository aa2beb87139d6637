/*
 * Tells the lord's level in 6000; the reply to a raise, 6002, holds a result but not the new
 * level.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>The lord's level.</summary>
[Message(6000)]
public sealed partial class CSNotifyLordData
{
    public int Level;
}

/// <summary>Raises the lord's level.</summary>
[Message(6001)]
public sealed partial class CSUpLordLevelReq
{
    public byte Reserve;
}

[Message(6002)]
public sealed partial class CSUpLordLevelRes
{
    public ProtoResult Result;
}
