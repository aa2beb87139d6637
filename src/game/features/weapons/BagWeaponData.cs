namespace Holm.Game;

/// <summary>One bag weapon of the player.</summary>
public sealed class BagWeaponData;
