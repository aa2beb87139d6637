namespace Holm.Game;

/// <summary>One item of the player: a stack of goods, a piece of equipment, gems or weapon elements.</summary>
public sealed class ItemInfo;
