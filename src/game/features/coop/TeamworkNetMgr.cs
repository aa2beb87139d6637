namespace Holm.Game;

/// <summary>The messages of co-op teams.</summary>
public sealed class TeamworkNetMgr : DataCenterModule<TeamworkNetMgr>
{
    // PENDING(coop): all other requests and pushes

    /// <param name="act">Runs once the role has left the room.</param>
    public void SendLeaveTeamRoomReq(Action? act = null) => Net.Ask<CSLeaveBattleTeamRes>(new CSLeaveBattleTeamReq(), _ => act?.Invoke());
}
