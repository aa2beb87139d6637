/*
 * One message carries the level; the reply to raising it holds only a result.
 */
using Holm.Core;

namespace Holm.Proto;

[Message(6000)]
public sealed partial class CSNotifyLordData
{
    public int Level;
}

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
