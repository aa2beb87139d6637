using Holm.Core;

namespace Holm.Proto;

/// <summary>The level of the city wall.</summary>
[Message(4500)]
public sealed partial class CSNotifyCityWallData
{
    public int Level;
}

/// <summary>Raises the wall by a level; the new one comes as a push.</summary>
[Message(4501)]
public sealed partial class CSCityWallUpLvReq
{
    public int Reserve;
}

[Message(4502)]
public sealed partial class CSCityWallUpLvRes
{
    public ProtoResult Result;
}
