using Holm.Core;

namespace Holm.Proto;

/// <summary>A task to recruit heroes; no message holds one.</summary>
[Record]
public sealed partial class CSHeroRecruitActCfgEntry
{
    public uint ActivityTaskID;
    public uint HeroQuality;
    public uint HeroCnt;

    [MaxBytes(256)]
    public string Desc;
    public uint BootyID;
    public int TaskJump;
    public CSBootyAwardList BootyList;
}

/// <summary>Its progress; no message holds one.</summary>
[Record]
public sealed partial class CSHeroRecruitActTaskEntry
{
    public uint TaskID;
    public uint ProgressValue;
    public byte IsGet;
    public byte IsCan;
    public byte Status;
}
