/*
 * A record without a message number: one hero's exclusive level, star and fight.
 */
using Holm.Core;

namespace Holm.Proto;

[Record]
public sealed partial class CSHeroExclusiveEntry
{
    public uint HeroID;
    public int ExclusiveLev;
    public int ExclusiveStar;
    public int ExclusiveFight;
}
