namespace Holm.Game;

/// <summary>The battle's requests, and what the server says about battles. It keeps nothing itself.</summary>
public sealed class BattleNetMgr : Singleton<BattleNetMgr>
{
    public BattleNetMgr()
    {
        On(Cmd.LevelNotifyEnterStage, static body => OnEnterStage(body.LevelNotifyEnterStage));
        On(Cmd.NotifyFinChapter, static body => OnFinChapter(body.NotifyFinChapter));
        On(Cmd.NotifyUnFinishLevelData, static body => Instance.OnUnFinishLevel(body.NotifyUnFinishLevelData));
        On(Cmd.NotifyLevelRoomStatus, static body => OnRoomStatus(body.NotifyLevelRoomStatus));
    }

    public void StartChapterReq(int chapterID, int difficult) =>
        Send(
            Cmd.StartChapterReq,
            body => (body.StartChapterReq.Chapter.ChapterID, body.StartChapterReq.Chapter.Difficult) = (chapterID, difficult),
            body =>
            {
                if (
                    ShowError(body.StartChapterRes.Result)
                    || LevelCfgMgr.Instance.GetChapterType(body.StartChapterRes.Chapter.ChapterID)
                        != ChapterType.CHAPTER_TYPE_STAR_CHALLENGE
                )
                    return;
                var save = ClientSaveData.Instance.GetSaveData<ActorSaveData>();
                save.LastStarChallengeTime = TimeUtil.GetServerSeconds();
                save.Save();
            }
        );

    /// <summary>Reports the stage; null when there is none. The caller keeps the packet until it is answered.</summary>
    public CSPkg? LevelFinStageReq(bool isFinish)
    {
        var request = ProtoUtil.BuildCSMsg(Cmd.LevelFinStageReq);
        request.Body.LevelFinStageReq.IsFin = (byte)(isFinish ? 1 : 0);
        if (!BattleCoreSys.Instance.FillCSLevelStartParam(request.Body.LevelFinStageReq.ClientData))
            return null;
        Send(
            request,
            static body =>
            {
                if (!ShowError(body.LevelFinStageRes.Result) && body.LevelFinStageRes.IsFinChapter != 1)
                    BattleSys.Instance.OpenNextStage();
            },
            static () => BattleSys.Instance.ForgetRequest()
        );
        return request;
    }

    public CSPkg OpenNextStage()
    {
        var request = ProtoUtil.BuildCSMsg(Cmd.LevelOpenNextStageReq);
        Send(
            request,
            static body =>
            {
                if (!ShowError(body.LevelOpenNextStageRes.Result))
                    BattleSys.Instance.CurBattleState = ClientBattleState.EndBattle;
            },
            static () => BattleSys.Instance.ForgetRequest()
        );
        return request;
    }

    public void ReliveReq(int stage, int mapId, uint isFree, Action? OnReliveRes, Action? failed = null) =>
        Net.Ask<CSLevelReliveRes>(
            new CSLevelReliveReq
            {
                Stage = stage,
                MapID = mapId,
                IsFree = (byte)isFree,
            },
            _ => OnReliveRes?.Invoke(),
            failed: failed
        );

    public void ContinueChapterReq(Action? failed = null) => Net.Ask<CSContinueChapterRes>(new CSContinueChapterReq(), failed: failed);

    public void RefuseContinueChapterReq() =>
        Send(Cmd.RefuseContinueChapterReq, null, static body => ShowError(body.RefuseContinueChapterRes.Result));

    public void BattleFreqLimitReq(int key, Action? onCostRes) =>
        Send(
            Cmd.BattleFreqLimitReq,
            body => body.BattleFreqLimitReq.Key = key,
            body =>
            {
                if (!ShowError(body.BattleFreqLimitRes.Result))
                    onCostRes?.Invoke();
            }
        );

    public void QueryUnFinishLevelReq(Action<bool> callback) =>
        Send(
            Cmd.QueryUnFinishLevelReq,
            null,
            body =>
            {
                if (!ShowError(body.QueryUnFinishLevelRes.Result))
                    callback(body.QueryUnFinishLevelRes.HaveUnFinishLevel == 1);
            }
        );

    public void ForceEnterStageReq(int ChapterID, int Stage, ulong BattleGID) =>
        Send(
            Cmd.ForceEnterStageReq,
            body =>
                (body.ForceEnterStageReq.ChapterID, body.ForceEnterStageReq.Stage, body.ForceEnterStageReq.BattleGID) = (
                    ChapterID,
                    Stage,
                    BattleGID
                ),
            static body => ShowError(body.ForceEnterStageRes.Result)
        );

    private static void On(int command, Action<CSPkgBody> handle) =>
        GameClient.Instance.RegCmdHandle(
            command,
            (result, msg) =>
            {
                if (!ZavUtil.CheckHaveError(result, msg, typeof(CSPkg)))
                    handle(msg!.Body);
            }
        );

    private static void Send(int command, Action<CSPkgBody>? fill, Action<CSPkgBody> onReply)
    {
        var request = ProtoUtil.BuildCSMsg(command);
        fill?.Invoke(request.Body);
        Send(request, onReply, null);
    }

    /// <summary>Each reply has the number after its request. Whatever the end of the request, it is told first.</summary>
    private static void Send(CSPkg request, Action<CSPkgBody> onReply, Action? onEnd) =>
        GameClient.Instance.SendCSMsg(
            request,
            request.Head.Cmd + 1,
            (result, msg) =>
            {
                onEnd?.Invoke();
                if (!ZavUtil.CheckHaveError(result, msg, typeof(CSPkg)))
                    onReply(msg!.Body);
            },
            true
        );

    private static bool ShowError(ProtoResult result)
    {
        if (result.Ret == 0)
            return false;
        UIManager.ShowTipMsg(result);
        return true;
    }

    private static void OnEnterStage(CSLevelNotifyEnterStage stage)
    {
        if (ShowError(stage.Result))
            return;
        DLogger.Warning("Notify enter stage, LevelId[{0}] MapID[{1}] ChapterId[{2}]", stage.LevelID, stage.MapID, stage.Chapter.ChapterID);
        BattleSys.Instance.StartLevel(stage);
    }

    private static void OnFinChapter(CSNotifyFinChapter result)
    {
        var battle = BattleSys.Instance;
        battle.ForgetRequest();
        battle.CurBattleState = ClientBattleState.EndBattle;
        if (ShowError(result.Result))
            battle.LeaveBattle(true, true);
        else if (result.JumpBattle == 1)
            GameEvent.Get<ICommUI>().ShowGetRewardUI(result.BootyAwardList, false, false);
        else
        {
            BattleCoreSys.Instance.FinishBattleByServer();
            battle.OnBattleFinish(result);
        }
    }

    private void OnUnFinishLevel(CSNotifyUnFinishLevelData level)
    {
        if (BattleSys.Instance.IsInBattle())
            ContinueChapterReq();
        else
            GameEvent.Get<ICommUI>().CacheUnFinishLevelData(level);
    }

    private static void OnRoomStatus(CSNotifyLevelRoomStatus status)
    {
        if (BattleSys.Instance.IsInBattle())
            BattleSys.Instance.CheckServerStatusMatch(status);
        else
            BLogger.Info("client not in battle");
    }
}
