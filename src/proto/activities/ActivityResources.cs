using Holm.Core;

namespace Holm.Proto;

[Message(10174)]
public sealed partial class CSNotifyActResourceCfg
{
    public int ResCnt;
    [Counted(nameof(ResCnt), 14)] public CSActResourceCfgEntry[] ResList;
    public int ResParamCnt;
    [Counted(nameof(ResParamCnt), 14)] public CSActResourceParamCfgEntry[] ResParamList;
}

[Record]
public sealed partial class CSActResourceCfgEntry
{
    public int ActivityID;
    public uint param;
    [Fixed(10), MaxBytes(128)] public string[] ResourceName;
}

[Record]
public sealed partial class CSActResourceParamCfgEntry
{
    public int ResourceID;
    [Fixed(3), MaxBytes(128)] public string[] Param;
}
