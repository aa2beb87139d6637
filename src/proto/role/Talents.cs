/*
 * Lays out one talent message in which each list comes right after the count it is tied to.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>The role's talents.</summary>
[Message(3001)]
public sealed partial class CSNotifyTalentData
{
    public int TalentPoint;
    public int NormalCount;

    /// <summary>
    /// NormalCount gives this list's length, up to 512; set both together.
    /// </summary>
    [Counted(nameof(NormalCount), 512)]
    public int[] NormalList;
    public int SpecialCount;

    [Counted(nameof(SpecialCount), 32)]
    public int[] SpecialList;
    public uint FightValue;
    public int AddFightValue;
}
