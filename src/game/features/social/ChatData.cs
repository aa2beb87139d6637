namespace Holm.Game;

/// <summary>One chat message.</summary>
public sealed class ChatData;
