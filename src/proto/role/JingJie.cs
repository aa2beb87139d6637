using Holm.Core;

namespace Holm.Proto;

/// <summary>Cultivation: experience, and the state within the realm that the level belongs to.</summary>
[Message(13300)]
public sealed partial class CSJingJieDataNotify
{
    public uint XiuWei;
    public uint Exp;
    public byte State;
    public uint Level;
}

/// <summary>Practises.</summary>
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

/// <summary>Tries to break through into the next realm, with items to help.</summary>
[Message(13303)]
public sealed partial class CSJingJiePojingReq
{
    public uint Num;

    [Counted(nameof(Num), 6)]
    public CSJingJieItem[] ItemList;
}

/// <summary>An item spent on the attempt.</summary>
[Record]
public sealed partial class CSJingJieItem
{
    public uint ItemID;
    public uint ItemNum;
}

/// <summary>Whether the attempt succeeded.</summary>
[Message(13304)]
public sealed partial class CSJingJiePojingRes
{
    public ProtoResult Result;
    public byte IsSucc; // 1: broken through
}
