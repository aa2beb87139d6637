using Holm.Core;

namespace ResDef;

/// <summary>One weighted reward of a chessboard cell.</summary>
[Record]
public sealed partial class ChessboardBootyEnrty
{
    public int Weight; // draw weight
    [References(typeof(BootyConfig))] public int BootyID; // reward (booty) id
}

/// <summary>One chessboard cell of an activity.</summary>
[Record]
public sealed partial class ChessboardBootyConfig
{
    public int ActivitySubID; // activity sub-id the cell belongs to
    public int GridID; // cell id
    public int Sort;
    public byte Type;
    public int VacancyWeight;
    [Fixed(10)] public ChessboardBootyEnrty[] Booty; // the cell's weighted rewards
    public int TurnTo;
}
