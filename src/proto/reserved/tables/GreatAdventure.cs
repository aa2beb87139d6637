using Holm.Core;

namespace ResDef;

/// <summary>One weighted reward of a chessboard cell.</summary>
[Record]
public sealed partial class ChessboardBootyEnrty
{
    public int Weight;

    [References(typeof(BootyConfig))]
    public int BootyID;
}

/// <summary>One chessboard cell of an activity.</summary>
[Record]
public sealed partial class ChessboardBootyConfig
{
    public int ActivitySubID;
    public int GridID;
    public int Sort;
    public byte Type;
    public int VacancyWeight;

    [Fixed(10)]
    public ChessboardBootyEnrty[] Booty;
    public int TurnTo;
}
