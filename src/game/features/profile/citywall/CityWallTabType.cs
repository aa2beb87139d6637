namespace Holm.Game;

/// <summary>Tabs of the city wall window.</summary>
public enum CityWallTabType
{
    None,
    Upgrade,
    Skin,
}
