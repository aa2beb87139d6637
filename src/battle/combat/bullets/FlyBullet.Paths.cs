namespace Holm.Battle;

/// <summary>The paths that aren't straight: random turns, curves, orbits, the way back, and the edge of the view.</summary>
public sealed partial class FlyBullet
{
}
