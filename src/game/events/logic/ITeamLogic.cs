namespace Holm.Game;

/// <summary>Invitations to a co-op team.</summary>
[DEventInterface(DEventGroup.GroupLogic)]
public interface ITeamLogic
{
    void OnInviteTimeChange();
    void OnInviteInfoChange();

    [Unraised]
    void OnTeamInfoChange();

    [Unraised]
    void OnOnlinePlayerChange();
}
