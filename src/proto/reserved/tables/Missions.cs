/*
 * Each row, keyed by MissionID, joins a behaviour rule and the progress needed to a reward in
 * BootyConfig and a jump in GetGoodsWayConfig.
 */
using Holm.Core;

namespace ResDef;

/// <summary>One monthly-card task.</summary>
[Record, TableKey(nameof(MissionID))]
public sealed partial class YueKaTaskConfig
{
    public uint MissionID;

    [MaxBytes(128)]
    public string MissionDesc;
    public ResBehaviorRule Behavior;
    public uint MaxProgress; // Progress needed

    [References(typeof(BootyConfig))]
    public uint RewardId;
    public uint ActiveDegree;

    [References(typeof(GetGoodsWayConfig))]
    public uint JumpID;
}
