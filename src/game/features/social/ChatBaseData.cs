namespace Holm.Game;

/// <summary>One party of a chat message.</summary>
public struct ChatBaseData;
