using Holm.Core;

namespace Holm.Proto;

/// <summary>Where one can share.</summary>
public enum SharePlatformType
{
    SHARE_PLATFORM_TYPE_FACEBOOK = 1,
    SHARE_PLATFORM_TYPE_DOUYIN = 2,
}

/// <summary>Push: what can be shared.</summary>
[Message(10500)]
public sealed partial class CSShareTextConfigData
{
    public int CfgCount;

    [Counted(nameof(CfgCount), 16)]
    public CSShareTextConfigEntry[] CfgList;
}

/// <summary>An activity with its rules and rewards on four platforms, which always travel.</summary>
[Record]
public sealed partial class CSShareTextConfigEntry
{
    public int ActivityID;

    [MaxBytes(128)]
    public string TitleName;
    public int ShareTimes;

    [MaxBytes(256)]
    public string Rules;

    [Fixed(4)]
    public CSPlatformEntry[] PlatformList;
}

/// <summary>What a share on one platform gives.</summary>
[Record]
public sealed partial class CSPlatformEntry
{
    [MaxBytes(512)]
    public string URL;
    public uint AwardID;
    public int PlatformID; // SharePlatformType
    public CSBootyAwardList BootyList;
}

/// <summary>Push: the platforms.</summary>
[Message(10501)]
public sealed partial class CSSharePlatformConfigData
{
    public int CfgCount;

    [Counted(nameof(CfgCount), 10)]
    public CSInteractivePlatform[] SharePlantformConfigList;
}

/// <summary>A platform.</summary>
[Record]
public sealed partial class CSInteractivePlatform
{
    public int PlatformID; // SharePlatformType

    [MaxBytes(256)]
    public string PlatformName;
}

/// <summary>The player shared something.</summary>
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

/// <summary>Push: how often the player shared.</summary>
[Message(10504)]
public sealed partial class CSSharedData
{
    public uint ActivityID;
    public int SharedTimes;
}
