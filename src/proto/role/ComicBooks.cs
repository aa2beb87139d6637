using Holm.Core;

namespace Holm.Proto;

public enum MANHUA_SKILL_POS
{
    MANHUA_SKILL_POS_LEFT = 1,
    MANHUA_SKILL_POS_RIGHT = 2,
}

[Message(24600)]
public sealed partial class CSNotifyManhuaData
{
    public byte IsAll;
    public int ManhuaCount;
    [Counted(nameof(ManhuaCount), 32)] public CSManhuaDataEntry[] ManhuaList;
    public uint FightVal;
}

[Record]
public sealed partial class CSManhuaDataEntry
{
    public int ManhuaID;
    public int Level;
}

[Message(24601)]
public sealed partial class CSNotifyManhuaBattleData
{
    public int ManhuaBattleCount;
    [Counted(nameof(ManhuaBattleCount), 2)] public CSManhuaBattleDataEntry[] ManhuaBattleList;
}

[Record]
public sealed partial class CSManhuaBattleDataEntry
{
    public int ManhuaID;
    public int Pos;
}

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

[Message(24604)]
public sealed partial class CSSetManhuaBattleReq
{
    public int ManhuaID;
    public int Pos;
}

[Message(24605)]
public sealed partial class CSSetManhuaBattleRes
{
    public ProtoResult Result;
}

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
