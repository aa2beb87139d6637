namespace Holm.Game;

/// <summary>The role's co-op team.</summary>
public sealed class TeamSys : BaseLogicSys<TeamSys>
{
    /// <summary>The chapter that the room has chosen.</summary>
    public Proto.ChapterInfo CurSelectCpInfo { get; } = new();

    /// <summary>Only friends may invite, as the server has last said on this device.</summary>
    public bool NotAcceptInvite =>
        ClientSaveData.Instance.GetSaveData<SystemSaveData>().settingParams[SystemSaveData.RefuseStrangersInvites] == 1;

    public bool CheckTeamworkFunOpen() => FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_LEVEL_ELITE);

    // PENDING(coop): the room and all else; these answer for a player who is alone
    public bool IsCurRoomHasOtherPlayers() => false;

    public bool CheckCurPlayerIsCaptain() => true;
}
