namespace Holm.Game;

/// <summary>What the window that sells levels shows.</summary>
public sealed class CommonBuyLvUIParam;
