using Holm.Core;

namespace Holm.Proto;

/// <summary>Pictures and texts of the activities, so that they can change without a new program.</summary>
[Message(10174)]
public sealed partial class CSNotifyActResourceCfg
{
    public int ResCnt;

    [Counted(nameof(ResCnt), 14)]
    public CSActResourceCfgEntry[] ResList;
    public int ResParamCnt;

    [Counted(nameof(ResParamCnt), 14)]
    public CSActResourceParamCfgEntry[] ResParamList;
}

/// <summary>Names of an activity's pictures.</summary>
[Record]
public sealed partial class CSActResourceCfgEntry
{
    public int ActivityID; // ActivityType
    public uint param; // order among the activity's entries

    [Fixed(10), MaxBytes(128)]
    public string[] ResourceName;
}

/// <summary>Texts that go with a picture.</summary>
[Record]
public sealed partial class CSActResourceParamCfgEntry
{
    public int ResourceID;

    [Fixed(3), MaxBytes(128)]
    public string[] Param;
}
