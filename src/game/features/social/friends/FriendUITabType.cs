namespace Holm.Game;

/// <summary>Tabs of the friends window.</summary>
public enum FriendUITabType
{
    Friend,
    Apply,
    Add,
    Black,
}
