using Holm.Core;

namespace Holm.Proto;

[Message(13300)]
public sealed partial class CSJingJieDataNotify
{
    public uint XiuWei;
    public uint Exp;
    public byte State;
    public uint Level;
}

[Message(13301)]
public sealed partial class CSJingJiePracticeReq
{
    public byte Num;
}

[Message(13302)]
public sealed partial class CSJingJiePracticeRes
{
    public ProtoResult Result;
}

[Message(13303)]
public sealed partial class CSJingJiePojingReq
{
    public uint Num;
    [Counted(nameof(Num), 6)] public CSJingJieItem[] ItemList;
}

[Record]
public sealed partial class CSJingJieItem
{
    public uint ItemID;
    public uint ItemNum;
}

[Message(13304)]
public sealed partial class CSJingJiePojingRes
{
    public ProtoResult Result;
    public byte IsSucc;
}
