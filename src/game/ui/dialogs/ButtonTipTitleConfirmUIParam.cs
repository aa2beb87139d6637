namespace Holm.Game;

/// <summary>What the confirm dialog with a title shows, and what its buttons do.</summary>
public sealed class ButtonTipTitleConfirmUIParam;
