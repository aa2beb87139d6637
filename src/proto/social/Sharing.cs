using Holm.Core;

namespace Holm.Proto;

public enum SharePlatformType
{
    SHARE_PLATFORM_TYPE_FACEBOOK = 1,
    SHARE_PLATFORM_TYPE_DOUYIN = 2,
}

[Message(10500)]
public sealed partial class CSShareTextConfigData
{
    public int CfgCount;
    [Counted(nameof(CfgCount), 16)] public CSShareTextConfigEntry[] CfgList;
}

[Record]
public sealed partial class CSShareTextConfigEntry
{
    public int ActivityID;
    [MaxBytes(128)] public string TitleName;
    public int ShareTimes;
    [MaxBytes(256)] public string Rules;
    [Fixed(4)] public CSPlatformEntry[] PlatformList;
}

[Record]
public sealed partial class CSPlatformEntry
{
    [MaxBytes(512)] public string URL;
    public uint AwardID;
    public int PlatformID;
    public CSBootyAwardList BootyList;
}

[Message(10501)]
public sealed partial class CSSharePlatformConfigData
{
    public int CfgCount;
    [Counted(nameof(CfgCount), 10)] public CSInteractivePlatform[] SharePlantformConfigList;
}

[Record]
public sealed partial class CSInteractivePlatform
{
    public int PlatformID;
    [MaxBytes(256)] public string PlatformName;
}

[Message(10502)]
public sealed partial class CSShareAwardReq
{
    public int ActivityID;
    public int PlatformID;
}

[Message(10503)]
public sealed partial class CSShareAwardRes
{
    public ProtoResult Result;
    public int PlatformID;
    public CSBootyAwardList BootyList;
}

[Message(10504)]
public sealed partial class CSSharedData
{
    public uint ActivityID;
    public int SharedTimes;
}
