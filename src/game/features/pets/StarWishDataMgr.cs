namespace Holm.Game;

/// <summary>The wishing star.</summary>
// PENDING(pets): it knows nothing yet, and isn't in the registry
public sealed class StarWishDataMgr : DataCenterModule<StarWishDataMgr>
{
    public bool CheckHaveRed() => false;
}
