using Holm.Core;

namespace Holm.Proto;

[Message(4500)]
public sealed partial class CSNotifyCityWallData
{
    public int Level;
}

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
