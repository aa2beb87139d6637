using Holm.Core;

namespace Holm.Proto;

/// <summary>The two places for a comic's skill.</summary>
public enum MANHUA_SKILL_POS
{
    MANHUA_SKILL_POS_LEFT = 1,
    MANHUA_SKILL_POS_RIGHT = 2,
}

/// <summary>Comics that the role owns.</summary>
[Message(24600)]
public sealed partial class CSNotifyManhuaData
{
    public byte IsAll; // 1: the list is complete; else it adds to the collection
    public int ManhuaCount;

    [Counted(nameof(ManhuaCount), 32)]
    public CSManhuaDataEntry[] ManhuaList;
    public uint FightVal; // fighting power of the collection
}

/// <summary>A comic and its level.</summary>
[Record]
public sealed partial class CSManhuaDataEntry
{
    public int ManhuaID;
    public int Level;
}

/// <summary>The comics whose skills go into battle; replaces the list before.</summary>
[Message(24601)]
public sealed partial class CSNotifyManhuaBattleData
{
    public int ManhuaBattleCount;

    [Counted(nameof(ManhuaBattleCount), 2)]
    public CSManhuaBattleDataEntry[] ManhuaBattleList;
}

/// <summary>A comic in its place.</summary>
[Record]
public sealed partial class CSManhuaBattleDataEntry
{
    public int ManhuaID;
    public int Pos; // MANHUA_SKILL_POS
}

/// <summary>Raises a comic's level.</summary>
[Message(24602)]
public sealed partial class CSUpManhuaReq
{
    public int ManhuaID;
}

[Message(24603)]
public sealed partial class CSUpManhuaRes
{
    public ProtoResult Result;
}

/// <summary>Puts a comic's skill into a place, or 0 to clear it.</summary>
[Message(24604)]
public sealed partial class CSSetManhuaBattleReq
{
    public int ManhuaID;
    public int Pos; // MANHUA_SKILL_POS
}

[Message(24605)]
public sealed partial class CSSetManhuaBattleRes
{
    public ProtoResult Result;
}

/// <summary>Adds a comic to the collection.</summary>
[Message(24606)]
public sealed partial class CSActiveManhuaReq
{
    public int ManhuaID;
}

[Message(24607)]
public sealed partial class CSActiveManhuaRes
{
    public ProtoResult Result;
    public int ManhuaID;
}
