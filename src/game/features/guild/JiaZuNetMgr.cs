/*
 * Sends the guild's requests and passes on what the server answers. Init ties each guild push to
 * an update method of JiaZuDataMgr, which holds the guild's state; this class keeps none of its
 * own. The other public methods each send one request, and where a reply handler is given it
 * stores a list, raises an IJiaZuUI event, or answers with a sound, a tip or a show of rewards.
 * Dissolving and leaving go further and have JiaZuDataMgr react to the loss of the guild straight
 * from the reply.
 */
namespace Holm.Game;

/// <summary>The guild's requests. What they change comes back in pushes, so most replies only say that it went well.</summary>
public sealed class JiaZuNetMgr : DataCenterModule<JiaZuNetMgr>
{
    public const int Accept = 1,
        Refuse = 2;

    /// <summary>
    /// Looked up at each use and not kept in a field, which also lets the static lambdas below
    /// reach it without capturing anything.
    /// </summary>
    private static JiaZuDataMgr Data => JiaZuDataMgr.Instance;
    /// <summary>
    /// Calls on this raise events; JiaZuUIController is one of the listeners, under the matching
    /// IJiaZuUI_Event ids.
    /// </summary>
    private static IJiaZuUI Events => GameEvent.Get<IJiaZuUI>();

    /// <summary>
    /// Until this has run, none of these pushes reaches JiaZuDataMgr through this class. Some
    /// update methods take the whole push and others only the message inside it, so check the
    /// signature before adding one.
    /// </summary>
    public override void Init()
    {
        Net.On<CSNotifyRoleLeagueData>(static push => Data.UpdateJiaZuPlayerData(push));
        Net.On<CSNotifyLeagueData>(static push => Data.UpdateJiaZuData(push));
        Net.On<CSNotifyLeagueMemberData>(static push => Data.UpdateJiaZuMemberData(push.LeagueMemberData));
        Net.On<CSNotifyLeagueConfig>(static push => Data.UpdateJiaZuBuildConfig(push));
        Net.On<CSNotifyLeagueLogData>(static push => Data.UpdateJiaZuLogData(push.LeagueLogData));
        Net.On<CSNotifyLeagueBaseData>(static push => Data.UpdateJiaZuBaseData(push.LeagueBaseData));
        Net.On<CSNotifyLeagueApplyData>(static push => Data.UpdateJiaZuApplyData(push.LeagueApplyData));
        Net.On<CSNotifyLeagueDiscountStoreData>(static push => Data.UpdateDiscountStoreData(push));
    }

    public void OnRecommendJiaZuReq() => Net.Ask<CSRefreshLeagueListRes>(new CSRefreshLeagueListReq(), Data.UpdateJiaZuRecommendData);

    public void OnJiaZuSearchReq(string name) =>
        Net.Ask<CSSearchLeagueRes>(
            new CSSearchLeagueReq { LeagueName = name },
            static reply =>
            {
                // With a count of 0 JiaZuDataMgr isn't called, so what it holds from an earlier
                // search stays as it was.
                if (reply.LeagueCnt != 0)
                    Data.UpdateJiaZuSearchData(reply);
            }
        );

    public void OnCreateJiaZuReq(string jiaZuName) =>
        Net.Ask<CSCreateLeagueRes>(
            new CSCreateLeagueReq { LeagueName = jiaZuName },
            static _ =>
            {
                AudioSys.PlayGrown();
                // JiaZuUIController answers this by closing the founding window and showing the
                // tip, so only the sound is given here.
                Events.OnCreateJiaZuSucc();
            }
        );

    public void OnJiaZuRandomJoinReq() =>
        Net.Ask<CSLeagueRandEnterRes>(new CSLeagueRandEnterReq(), static _ => Events.OnJoinJiaZuSucc(false));

    /// <summary>
    /// showTip isn't sent to the server. The lambda captures it and hands it to the listeners of
    /// the event, where a random join hands over false.
    /// </summary>
    public void OnJiaZuJoinReq(ulong id, bool showTip) =>
        Net.Ask<CSLeagueApplyRes>(new CSLeagueApplyReq { LeagueID = id }, _ => Events.OnJoinJiaZuSucc(showTip));

    public void OnGangCancelApplyReq(ulong leagueID) => Net.Ask<CSLeagueCancleApplyRes>(new CSLeagueCancleApplyReq { LeagueID = leagueID });

    /// <summary>
    /// applyType goes out unchanged as Proc, and roleId is sent whatever IsAll holds. No handler is
    /// given, so a changed list of applicants reaches the windows through the push that Init
    /// registers.
    /// </summary>
    public void OnJiaZuProcessApplyReq(byte IsAll, int applyType, ulong roleId) =>
        Net.Ask<CSLeagueApplyProcRes>(
            new CSLeagueApplyProcReq
            {
                IsAll = IsAll,
                RoleID = roleId,
                Proc = applyType,
            }
        );

    public void OnModifyJiaZuNoticeReq(string notice) =>
        Net.Ask<CSLeagueChangeNoticeRes>(
            new CSLeagueChangeNoticeReq { Notice = notice },
            static _ => UIManager.ShowTipMsg(Texts.Guild.Changed)
        );

    public void LeagueRenameReq(string name) =>
        Net.Ask<CSLeagueRenameRes>(new CSLeagueRenameReq { LeagueName = name }, static _ => UIManager.ShowTipMsg(Texts.Guild.Changed));

    /// <summary>
    /// The four settings travel in one message, and a caller can't send just some of them.
    /// </summary>
    public void OnModifyJiaZuConfigReq(int flag, int totem, string declaration, CSLeagueJoinCondition condition) =>
        Net.Ask<CSLeagueChangeInfoRes>(
            new CSLeagueChangeInfoReq
            {
                LeagueFlag = flag,
                LeagueTotem = totem,
                LeagueDeclaration = declaration,
                JoinCondition = condition,
            },
            static _ =>
            {
                UIManager.ShowTipMsg(Texts.Guild.Saved);
                // Closed from the reply and not when the request is sent, so the player's input
                // stays on screen until the server has answered.
                UISys.Mgr.CloseWindow<JiaZuInfoChangeUI>();
            }
        );

    /// <summary>
    /// Dissolving and leaving end alike for this player, so both replies run the same OnLeaveJiaZu.
    /// </summary>
    public void OnJiaZuDissolveReq() => Net.Ask<CSLeagueDissolveRes>(new CSLeagueDissolveReq(), static _ => Data.OnLeaveJiaZu());

    public void OnJiaZuExitReq() => Net.Ask<CSLeagueLeaveRes>(new CSLeagueLeaveReq(), static _ => Data.OnLeaveJiaZu());

    public void OnJiaZuLeaderTransferReq(ulong transferRoleID) =>
        Net.Ask<CSLeagueLeaderTransferRes>(new CSLeagueLeaderTransferReq { TransferRoleID = transferRoleID });

    public void OnJiaZuApointReq(uint pos, ulong roleID) =>
        Net.Ask<CSLeagueAppointRes>(new CSLeagueAppointReq { Pos = pos, RoleID = roleID });

    public void OnJiaZuKickReq(ulong roleID) => Net.Ask<CSLeagueKickRes>(new CSLeagueKickReq { KickRoleID = roleID });

    public void SendJiaZuBuildReq(uint buildId) =>
        Net.Ask<CSLeagueBuildRes>(
            new CSLeagueBuildReq { BuildID = buildId },
            static _ =>
            {
                AudioSys.PlayGrown();
                UIManager.ShowTipMsg(TextDefine.ID_LABEL_JIAZU_BUILD_SUCC);
            }
        );

    /// <summary>
    /// The awards come in the reply itself, so they are shown from here and needn't be looked up by
    /// buildProgress.
    /// </summary>
    public void SendJiaZuBuildRewardReq(uint buildProgress) =>
        Net.Ask<CSLeagueBuildRewardRes>(
            new CSLeagueBuildRewardReq { BuildProgress = buildProgress },
            static reply => ShowRewards(reply.BootyAwardList)
        );

    public void GangTaskAwardReq(int taskId) =>
        Net.Ask<CSLeagueTaskAwardRes>(
            new CSLeagueTaskAwardReq { TaskID = taskId },
            static _ => AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundJuWaiHuoBi)
        );

    public void GangTaskActiveAwardReq(int active) =>
        Net.Ask<CSLeagueTaskActiveAwardRes>(
            new CSLeagueTaskActiveAwardReq { Active = active },
            static reply => ShowRewards(reply.BootyAwardList)
        );

    public void SendDiscountStoreDiscountReq() =>
        Net.Ask<CSLeagueDiscountStoreDiscountRes>(
            new CSLeagueDiscountStoreDiscountReq(),
            static _ => AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundJuWaiHuoBi)
        );

    public void SendDiscountStoreBuyReq() =>
        Net.Ask<CSLeagueDiscountStoreBuyRes>(new CSLeagueDiscountStoreBuyReq(), static reply => ShowRewards(reply.BootyAwardList));

    /// <summary>
    /// Asks through ChatSys and not with a guild message. UpdateSuzerainData is handed over as the
    /// callback, so the answer ends up in JiaZuDataMgr like the rest.
    /// </summary>
    public void GetSuzerainData(ulong roleID, int worldID, uint uin) =>
        ChatSys.Instance.RequestRoleDetail(roleID, worldID, uin, Data.UpdateSuzerainData, wait: false);

    /// <summary>
    /// The awards belong to the reply message. The display gets a clone, so neither side can change
    /// what the other holds.
    /// </summary>
    private static void ShowRewards(CSBootyAwardList awards) => BootyHelper.ShowRewards(ProtoUtil.Clone(awards));
}
