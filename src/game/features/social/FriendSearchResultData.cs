namespace Holm.Game;

/// <summary>The players that a search by name found.</summary>
public sealed class FriendSearchResultData;
