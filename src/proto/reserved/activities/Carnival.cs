using Holm.Core;

namespace Holm.Proto;

/// <summary>Buys the gift pack of a task.</summary>
[Message(10147)]
public sealed partial class CSBuyCarnivalGiftReq
{
    public int GiftID;
    public uint TaskID;
    public uint TaskSubID;
}

[Message(10148)]
public sealed partial class CSBuyCarnivalGiftRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}
