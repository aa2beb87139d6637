using Holm.Core;

namespace Holm.Proto;

[Message(13400)]
public sealed partial class CSNotifyStarWishData
{
    public uint Level;
    public uint Stage;
    public uint FightVal;
    public uint OptionCnt;
    [Counted(nameof(OptionCnt), 3)] public CSStarWishOptionEntry[] OptionList;
}

[Record]
public sealed partial class CSStarWishOptionEntry
{
    public uint OptionType;
    public uint JieJi;
}

[Message(13401)]
public sealed partial class CSStarWishLevelReq
{
    public byte Reverse;
}

[Message(13402)]
public sealed partial class CSStarWishLevelRes
{
    public ProtoResult Result;
}

[Message(13403)]
public sealed partial class CSStarWishBreakReq
{
    public byte Reverse;
}

[Message(13404)]
public sealed partial class CSStarWishBreakRes
{
    public ProtoResult Result;
}

[Message(13406)]
public sealed partial class CSStarWishOptionUpReq
{
    public uint OptionType;
}

[Message(13407)]
public sealed partial class CSStarWishOptionUpRes
{
    public ProtoResult Result;
}
