namespace Holm.Battle;

/// <summary>How an area stays, follows, orbits and turns.</summary>
public sealed partial class ShootPointBullet
{
}
