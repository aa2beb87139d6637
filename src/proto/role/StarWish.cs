using Holm.Core;

namespace Holm.Proto;

/// <summary>The star wish with its options.</summary>
[Message(13400)]
public sealed partial class CSNotifyStarWishData
{
    public uint Level;
    public uint Stage; // breakthroughs so far
    public uint FightVal; // fighting power that it adds
    public uint OptionCnt;

    [Counted(nameof(OptionCnt), 3)]
    public CSStarWishOptionEntry[] OptionList;
}

/// <summary>An option and its grade.</summary>
[Record]
public sealed partial class CSStarWishOptionEntry
{
    public uint OptionType;
    public uint JieJi; // grade
}

/// <summary>Raises the level.</summary>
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

/// <summary>Breaks through to the next stage.</summary>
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

/// <summary>Raises one option's grade.</summary>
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
