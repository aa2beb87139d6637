/*
 * Sends the requests of co-op teams and puts the answers and pushes into TeamSys, which holds the
 * state, while windows are reached through ITeamUI. Init registers the push handlers; the Send
 * methods build a request and continue in a callback once the reply is there. Refreshing the
 * invite lists is a chain: friends, then online players, then a timer that starts the chain again
 * until a teammate is in the room. Requests go through Net.Ask, or through the private Ask where a
 * refused reply still needs handling.
 */
namespace Holm.Game;

/// <summary>The messages of co-op teams.</summary>
public sealed class TeamworkNetMgr : DataCenterModule<TeamworkNetMgr>
{
    private static TeamSys Team => TeamSys.Instance;
    private static ITeamUI UI => GameEvent.Get<ITeamUI>();

    public override void Init()
    {
        Net.On<CSNotifyTeamPlayerData>(NotifyTeamPlayerData);
        Net.On<CSNotifyInviteBattle>(static push => Team.UpdateBeInvitedData(push));
        Net.On<CSNotifyRefuseInviteBattle>(static push => Team.UpdateRefuseInviteData(push));
        Net.On<CSSetNotAcceptInviteRes>(KeepInviteSwitch);
        Net.On<CSNotifyUrgeBattleStart>(NotifyOtherUrgeStart);
        Net.On<CSNotifyDifficultyLevelData>(static push => Team.TeamDailyHelpAwardCnt = push.DailyHelpAwardCnt);
    }

    public static void SendRecruitTeamCardReq(int chapterId, int difficultType, TeamCardType teamCardType) =>
        Net.Ask<CSSendTeamCardRes>(
            new CSSendTeamCardReq { Type = (byte)teamCardType, ChapterInfo = Chapter(chapterId, difficultType) },
            static reply =>
            {
                // The type is read from the reply, as the static lambda can't capture
                // teamCardType. Any type but the normal one starts the league button's cooldown.
                if ((TeamCardType)reply.Type == TeamCardType.TEAM_CARD_TYPE_NORMAL)
                    Team.CreateRecruitBtnCDTimer();
                else
                    Team.LeagueRecruitBtnCDTimer();
            }
        );

    /// <summary>
    /// The callback tells three outcomes apart. Acceptance opens the team screen, a refusal with
    /// Status 1 invalidates the recruit cards of the role named in the reply, and another refusal
    /// changes nothing here.
    /// </summary>
    public static void SendAcceptRecruitTeamCardReq(
        ulong sendRoleID,
        int uin,
        int chapterId,
        int difficultType,
        TeamCardType teamCardType
    ) =>
        Ask<CSAcceptTeamCardRes>(
            new CSAcceptTeamCardReq
            {
                Type = (byte)teamCardType,
                SendRoleID = sendRoleID,
                SendUin = uin,
                ChapterInfo = Chapter(chapterId, difficultType),
            },
            static reply =>
            {
                // The chat closes with all else that lies over the main screen.
                if (!Net.IsRefused(reply.Result))
                    UI.ShowTeamworkUI();
                else if (reply.Status == 1)
                    ChatSys.Instance.SetCurPlayerAllRecruitInValid(reply.SendRoleID);
            }
        );

    /// <summary>Invites the first hundred.</summary>
    public void SendInvitePlayerReq(int chapterId, int difficultType, List<CSInviteFriendEntry>? friendList, InvitePlayerType inviteType)
    {
        // The pattern fails for null as well as for an empty list, so a request with no one in it
        // is never sent.
        if (friendList is not { Count: > 0 })
        {
            UIManager.ShowTipMsg(Texts.Coop.Nobody);
            return;
        }
        var request = new CSInviteFriendBattleReq { Chapter = Chapter(chapterId, difficultType) };
        // The others aren't asked, so they don't show as invited.
        List<CSInviteFriendEntry> invited = [.. friendList.Take(request.RoleList.Length)];
        // RoleList is an array of fixed length, so RoleCnt says how many slots are filled. Take
        // above keeps CopyTo from running past its end: with 100 slots and 130 friends, 100 are
        // sent and 30 are left out of both the request and the later handling.
        request.RoleCnt = invited.Count;
        invited.CopyTo(request.RoleList);
        Net.Ask<CSInviteFriendBattleRes>(request, _ => Team.HandleInviteFriendBattleRes(invited, inviteType));
    }

    public void SendAcceptInvitedReq(Proto.ChapterInfo info, ulong inviterRoleId, uint Uin, int redoubleCnt, int battleMgrInstanceID) =>
        Ask<CSAccpetInviteBattleRes>(
            new CSAccpetInviteBattleReq
            {
                RoleID = inviterRoleId,
                Uin = Uin,
                Chapter = info,
                RedoubleCnt = redoubleCnt,
                BattleMgrInstanceID = battleMgrInstanceID,
            },
            reply =>
            {
                // The result is dropped on purpose of flow: accepted or refused, the invitation is
                // used up, its window closes and the team screen opens. When Ask finds an error
                // instead of a reply, none of this runs and the invitation stays.
                Net.IsRefused(reply.Result);
                Team.RemoveInviteData(inviterRoleId);
                UI.CloseInviteFromOthersUI();
                UI.ShowTeamworkUI();
            }
        );

    public void SendRefuseInvitedReq(ulong inviterRoleId, uint Uin)
    {
        // No answer is awaited, so the invitation is removed locally as soon as the message is
        // handed over.
        Net.Send(new CSRefuseInviteBattleReq { RoleID = inviterRoleId, Uin = Uin });
        Team.RemoveInviteData(inviterRoleId);
    }

    /// <param name="act">Runs once he is gone.</param>
    public void SendKickOutTeamRoomReq(ulong kickRoleId, Action? act = null) =>
        Net.Ask<CSKickBattleTeamPlayerRes>(new CSKickBattleTeamPlayerReq { RoleID = kickRoleId }, _ => act?.Invoke());

    /// <param name="act">Runs with the answer, whatever that is.</param>
    public void SendLeaveTeamRoomReq(Action? act = null) => Ask<CSLeaveBattleTeamRes>(new CSLeaveBattleTeamReq(), _ => act?.Invoke());

    public void TeamChangeSelectChapterReq(int chapterId, int difficultType)
    {
        var request = new CSTeamChangeSelectChapterReq { Chapter = Chapter(chapterId, difficultType) };
        // Select runs after success and failure alike, so the local selection follows the player's
        // choice whatever the server answers. Only the chapter is set locally; the difficulty goes
        // to the server alone.
        Net.Ask<CSTeamChangeSelectChapterRes>(request, _ => Select(), failed: Select);

        void Select() => SelectChapterDataMgr.Instance.ChangeSelectChpater(chapterId);
    }

    public void SendUrgeStartBattleReq() => Net.Send(new CSUrgeBattleStartReq());

    /// <summary>Asks for the friends, and then for those who are online.</summary>
    /// <param name="isOneClickInvite">All of them are invited at the end; else the window shows them.</param>
    /// <param name="isRefreshList">The player has asked for it.</param>
    public void SendRefreshFriendListReq(int chapterId, int difficultType, bool isOneClickInvite, bool isRefreshList)
    {
        // Stops a waiting automatic refresh so that it can't start a second chain beside this one.
        // The timer is made anew only at the end of the online reply.
        Team.DestroyAutoRefreshListTimer();
        Ask<CSFriendInviteDataRes>(
            new CSFriendInviteDataReq { Chapter = Chapter(chapterId, difficultType) },
            reply =>
            {
                // The array may be longer than what it holds, so InviteCnt limits it. A refresh by
                // timer passes null as the result, which keeps a refusal silent.
                TakeList(InvitePlayerType.FRIEND_TYPE, reply.InviteData.Take(reply.InviteCnt), isRefreshList ? reply.Result : null);
                ShowList(chapterId, difficultType, isOneClickInvite);
                // Asked only after the friends are stored, because the one-click invitation at the
                // end of the chain needs both lists filled.
                SendRefreshOnlineListReq(chapterId, difficultType, isOneClickInvite, isRefreshList);
            }
        );
    }

    public void SendRefreshOnlineListReq(int chapterId, int difficultType, bool isOneClickInvite, bool isRefreshList) =>
        Ask<CSRefreshOnlineListRes>(
            new CSRefreshOnlineListReq { Chapter = Chapter(chapterId, difficultType) },
            reply =>
            {
                TakeList(InvitePlayerType.ONLINE_PLAYER_TYPE, reply.OnlineList.Take(reply.PlayerCnt), isRefreshList ? reply.Result : null);
                ShowList(chapterId, difficultType, isOneClickInvite);
                // With a teammate in the room the chain ends here: no invitations, no button
                // cooldown and no further timer.
                if (Team.IsCurRoomHasOtherPlayers())
                    return;
                if (isOneClickInvite)
                    SendInvitePlayerReq(chapterId, difficultType, Team.GetCurOneClickInviteEntryList(), InvitePlayerType.MAXCNT);
                if (isRefreshList)
                    Team.CreateRefreshBtnCDTimer();
                // Each round sets up the next one. Both flags are false, whatever this round had:
                // after a one-click run, the following rounds only refresh the lists, without
                // inviting again, reporting refusals or restarting the button's cooldown.
                Team.CreateAutoRefreshListTimer(() => SendRefreshFriendListReq(chapterId, difficultType, false, false));
            }
        );

    /// <param name="act">Hears whether invitations from others than friends are refused now.</param>
    public void SendNotAcptNotFrdInviteReq(bool IsSetAccept, Action<bool>? act = null) =>
        Ask<CSSetNotAcceptInviteRes>(
            new CSSetNotAcceptInviteReq { IsSetAccept = IsSetAccept ? (byte)1 : (byte)0 },
            reply =>
            {
                Net.IsRefused(reply.Result);
                // What counts is the state in the reply, not the value that was asked for, so
                // after a refusal the switch shows what the server reports.
                KeepInviteSwitch(reply);
                act?.Invoke(reply.IsNotAccept == 1);
            }
        );

    /// <summary>
    /// Serves both the push and the reply to the player's own request, which share one message
    /// type. The flag in TeamSys and the saved setting must change together, and before the event,
    /// so that listeners read the new value.
    /// </summary>
    private static void KeepInviteSwitch(CSSetNotAcceptInviteRes state)
    {
        Team.NotAcceptInvite = state.IsNotAccept == 1;
        ClientSaveData.Instance.GetSaveData<SystemSaveData>().settingParams[SystemSaveData.RefuseStrangersInvites] = state.IsNotAccept;
        UI.OnUpdateInviteFromOthersUI();
    }

    /// <summary>For what goes on after a refusal too.</summary>
    private static void Ask<TReply>(IMessage request, Action<TReply> answered)
        where TReply : IMessage =>
        GameClient.Instance.SendCSMsg(
            ProtoUtil.BuildCSMsg(request),
            CommandOf<TReply>.Id,
            (result, msg) =>
            {
                // Only an error of the exchange itself stops the callback here. A refusal within
                // the reply's Result gets through, so each caller has to look at it if it matters.
                if (!ZavUtil.CheckHaveError(result, msg, typeof(TReply)))
                    answered(msg!.Body.Get<TReply>());
            },
            true
        );

    private static Proto.ChapterInfo Chapter(int id, int difficult) => new() { ChapterID = id, Difficult = difficult };

    /// <param name="result">Is told to whoever looks at that list.</param>
    private static void TakeList(InvitePlayerType type, IEnumerable<CSOneFriendData> players, ProtoResult? result)
    {
        // A refusal is reported only if the window exists and shows this very list: one for the
        // friends stays silent while the online players are selected. Without a window the
        // comparison is with null and fails. The list is replaced in either case.
        if (result != null && UISys.Mgr.GetWindow<InviteFriendUI>()?.CurSelectType == type)
            Net.IsRefused(result);
        // Cleared first, since players are then added one by one and those missing from the new
        // reply would otherwise remain.
        Team.ClearCanInvitePlayerList(type);
        foreach (var player in players)
            Team.UpdateCanInvitePlayerList(player, type);
    }

    // A teammate may have come while the list was on its way.
    private static void ShowList(int chapterId, int difficultType, bool isOneClickInvite)
    {
        // Runs once for each of the two lists. A one-click run plays the click sound instead of
        // opening the window.
        if (isOneClickInvite)
            AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundClick_1);
        else if (!Team.IsCurRoomHasOtherPlayers())
            UI.ShowTeamInviteInfoUI(chapterId, difficultType);
    }

    private static void NotifyTeamPlayerData(CSNotifyTeamPlayerData push)
    {
        // The variable starts as null with each push, so no message object is carried over from an
        // earlier one.
        CSNotifyTeamPlayerData? room = null;
        Team.UpdateTeamPlayerData(ProtoUtil.Copy(push, ref room));
    }

    private static void NotifyOtherUrgeStart(CSNotifyUrgeBattleStart push)
    {
        // In battle the bubble appears for whoever urged, the player included. Elsewhere his own
        // urging gives no tip, since the text speaks of a teammate.
        if (BattleSys.Instance.CurBattleState == ClientBattleState.InBattle)
            UI.OnShowBattleUrgeBubble(push.RoleID);
        else if (!ActorHelper.IsSelfRoleId(push.RoleID))
            UIManager.ShowTipMsg(Texts.Coop.MateWantsToStart);
    }
}

/// <summary>Hears the rewards for recommended teams, which nothing shows.</summary>
public sealed class TeamRecommendNetMgr : DataCenterModule<TeamRecommendNetMgr>
{
    /// <summary>
    /// The handler discards both arguments, so the command is registered but changes no state.
    /// </summary>
    public override void Init() => GameClient.Instance.RegCmdHandle((int)UnreadCmd.TeamRecommendAwardData, static (_, _) => { });
}
