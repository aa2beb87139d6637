namespace Holm.Game;

/// <summary>The tabs of the research centre.</summary>
public enum WeaponCenterPageType
{
    WeaponDevelopType = 1,
    TopDevelopType,
    UppoolDevelopType,
    Max,
}
