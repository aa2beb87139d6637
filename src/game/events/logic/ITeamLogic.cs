namespace Holm.Game;

/// <summary>Invitations to a co-op team.</summary>
[DEventInterface(DEventGroup.GroupLogic)]
public interface ITeamLogic
{
    void OnInviteTimeChange();
    void OnInviteInfoChange();
    delegate void OnTeamInfoChange();
    delegate void OnOnlinePlayerChange();
}
