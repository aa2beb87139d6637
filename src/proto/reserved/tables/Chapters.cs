using Holm.Core;

namespace ResDef;

/// <summary>One map of a map group.</summary>
[Record, TableGroup(nameof(GroupID))]
public sealed partial class LevelMapGroupConfig
{
    public uint GroupID;
    public uint Weight;

    [References(typeof(LevelMapConfig))]
    public uint MapID;
}
