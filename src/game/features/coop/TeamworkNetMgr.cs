namespace Holm.Game;

/// <summary>The messages of co-op teams.</summary>
public sealed class TeamworkNetMgr : DataCenterModule<TeamworkNetMgr>
{
    // PENDING(coop): all other requests and pushes

    /// <param name="act">Runs once the role has left the room.</param>
    public void SendLeaveTeamRoomReq(Action? act = null) => Net.Ask<CSLeaveBattleTeamRes>(new CSLeaveBattleTeamReq(), _ => act?.Invoke());

    /// <param name="act">Hears whether invitations from others than friends are refused now.</param>
    public void SendNotAcptNotFrdInviteReq(bool IsSetAccept, Action<bool>? act = null) =>
        Net.Ask<CSSetNotAcceptInviteRes>(
            new CSSetNotAcceptInviteReq { IsSetAccept = IsSetAccept ? (byte)1 : (byte)0 },
            reply =>
            {
                ClientSaveData.Instance.GetSaveData<SystemSaveData>().settingParams[SystemSaveData.RefuseStrangersInvites] =
                    reply.IsNotAccept;
                act?.Invoke(reply.IsNotAccept == 1);
            }
        );
}
