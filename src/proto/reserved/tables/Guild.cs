/*
 * Pairs an id with X and Y; declares no table key.
 */
using Holm.Core;

namespace ResDef;

/// <summary>One screen position.</summary>
[Record]
public sealed partial class LeagueUIConfig
{
    public int ID;
    public float PosX;
    public float PosY;
}
