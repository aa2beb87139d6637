namespace Holm.Game;

/// <summary>Whom the chat window talks to.</summary>
public sealed class ChatShowData;
