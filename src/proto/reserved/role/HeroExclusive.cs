using Holm.Core;

namespace Holm.Proto;

/// <summary>A hero's own weapon; no message holds one.</summary>
[Record]
public sealed partial class CSHeroExclusiveEntry
{
    public uint HeroID;
    public int ExclusiveLev;
    public int ExclusiveStar;
    public int ExclusiveFight;
}
