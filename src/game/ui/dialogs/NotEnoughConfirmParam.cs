namespace Holm.Game;

/// <summary>What the dialog about a shortage shows.</summary>
public sealed class NotEnoughConfirmParam;
