namespace Holm.Game;

/// <summary>Invitations to a co-op team.</summary>
[DEventInterface(DEventGroup.GroupLogic)]
public interface ITeamLogic
{
    /// <summary>The player has invited somebody, or nobody has answered in time.</summary>
    void OnInviteTimeChange();

    /// <summary>Somebody has invited the player, or that invitation is over.</summary>
    void OnInviteInfoChange();

    [Unraised]
    void OnTeamInfoChange();

    [Unraised]
    void OnOnlinePlayerChange();
}
