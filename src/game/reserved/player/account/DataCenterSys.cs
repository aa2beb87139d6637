/*
 * Gives the current player's data or fashion data. The result is false, with null in the out
 * parameter, when there is no player or no fashion data.
 */
using System.Diagnostics.CodeAnalysis;

namespace Holm.Game;

public sealed partial class DataCenterSys
{
    public bool TryGetCurPlayerData([NotNullWhen(true)] out PlayerData? playerData) => (playerData = CurPlayerData) != null;

    public bool TryGetCurFashionData([NotNullWhen(true)] out PlayerFashionData? fashionData) =>
        (fashionData = CurPlayerData?.FashionData) != null;
}
