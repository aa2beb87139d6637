namespace Holm.Game;

/// <summary>The battle's requests, and what the server says about battles.</summary>
public sealed class BattleNetMgr : Singleton<BattleNetMgr>
{
    // A battle was asked for, and none has come yet.
    private bool m_isStarting;

    // How often the server was asked whether a battle goes on, and has still to answer, however late. Until then it takes him for one who stands outside.
    private int m_questions;

    // What to do if none does.
    private Action? m_notBegun;

    // The player has left this battle, which goes on, and wasn't asked yet whether he comes back.
    private CSNotifyUnFinishLevelData? m_leftOpen;

    // The player has given up his battle, and the server hasn't confirmed that yet.
    private bool m_isGivenUp;

    public BattleNetMgr()
    {
        Net.On<CSLevelNotifyEnterStage>(HandleNotifyEnterStage);
        Net.On<CSNotifyFinChapter>(HandleNotifyFinChapter);
        Net.On<CSNotifyUnFinishLevelData>(HandleNotifyUnfinishLevelData);
        Net.On<CSNotifyLevelRoomStatus>(HandleNotifyRoomStatus);
        Net.On<CSQueryUnFinishLevelRes>(HandleWhetherBegun);
        Net.On<CSRefuseContinueChapterRes>(_ => m_isGivenUp = false);
        // What a full disk has refused isn't settled: START asks for that battle once more.
        Net.On<CSContinueChapterRes>(reply => m_isStarting &= reply.Result.Ret is 0 or (int)Texts.Server.CantSave);
        GameClient.Instance.ServerConnected += _ => (m_questions, m_notBegun) = (0, null);
    }

    /// <summary>A battle has begun, and how it ends isn't told yet. After a lost line the server tells it once more.</summary>
    public bool IsResultDue { get; private set; }

    /// <summary>Asks for a battle, unless the player is in one by now. One that began while the line was dead is entered afterwards.</summary>
    public void Start<TReply>(IMessage request, Action<TReply>? done = null)
        where TReply : IMessage
    {
        if (!BattleSys.Instance.IsFree)
            return;
        // After a lost line nobody could tell the two battles apart.
        if (m_isGivenUp)
        {
            RefuseContinueChapterReq(() => Start(request, done));
            return;
        }
        // Another battle would end the one that he has left, or that has begun though nobody has answered the last START.
        if (m_isStarting || m_leftOpen != null)
        {
            Look(() => Start(request, done));
            return;
        }
        m_isStarting = true;
        Net.Ask(request, done);
    }

    /// <summary>The line is taken up.</summary>
    /// <param name="notBegun">Is called when a battle was asked for, and the server never heard of it.</param>
    public void EnterBegunBattle(Action? notBegun = null)
    {
        if (m_isGivenUp)
            RefuseContinueChapterReq();
        if (m_leftOpen != null && notBegun == null)
            OfferToComeBack();
        else if (m_isStarting && BattleSys.Instance is { IsRunningBattle: false } or { IsClientOnly: true })
            Look(notBegun);
    }

    private void Look(Action? notBegun)
    {
        m_notBegun = notBegun;
        QueryUnFinishLevelReq(static _ => { });
    }

    /// <summary>The player has left a battle that may go on without him: the main screen asks what it asks after a login.</summary>
    public void OfferToComeBack()
    {
        m_isStarting = false;
        if (BattleSys.Instance.DataMgr.LevelBaseCfg is { } level)
            m_leftOpen ??= new() { Chapter = { ChapterID = level.ChapterID, Difficult = level.Difficult } };
        Look(null);
    }

    /// <summary>The next role has left nothing.</summary>
    public void OnRoleLogout() => (m_isStarting, m_leftOpen, m_isGivenUp) = (false, null, false);

    public void StartChapterReq(int chapterID, int difficult) =>
        Start<CSStartChapterRes>(
            new CSStartChapterReq { Chapter = { ChapterID = chapterID, Difficult = difficult } },
            static reply =>
            {
                if (LevelCfgMgr.Instance.GetChapterType(reply.Chapter.ChapterID) != ChapterType.CHAPTER_TYPE_STAR_CHALLENGE)
                    return;
                var save = ClientSaveData.Instance.GetSaveData<ActorSaveData>();
                save.LastStarChallengeTime = TimeUtil.GetServerSeconds();
                save.SaveSoon();
            }
        );

    /// <summary>Reports the stage, which is lost unless it was played to its end; null when there is none, or no report can be made of it.</summary>
    public KeptRequest? LevelFinStageReq(bool isFinish)
    {
        var request = ProtoUtil.BuildCSMsg(Cmd.LevelFinStageReq);
        var report = request.Body.LevelFinStageReq;
        report.IsFin = (byte)(isFinish ? 1 : 0);
        if (!BattleSys.Instance.IsRunningBattle)
            return null;
        if (!BattleCoreSys.Instance.FillCSLevelStartParam(report.ClientData))
        {
            DLogger.Warning("FillCSLevelStartParam failed: {0}", false);
            return null;
        }
        if (!isFinish)
            report.ClientData.PlayerRunCheckData.IsWin = 0;
        var wasWon = report.ClientData.PlayerRunCheckData.IsWin == 1;
        if (ClientGm.Instance.SaveBattleRecord && ZavPlatform.IsPcOrEditorPlatform && !GameRuntime.IsSkillEditor)
            BattleCoreSys.SaveRecordFile(report.ClientData);

        return new KeptRequest(
            request,
            Cmd.LevelFinStageRes,
            body =>
            {
                if (body.LevelFinStageRes.Result.Ret != 0)
                    BattleSys.Instance.OnReportRefused(body.LevelFinStageRes.Result, wasWon, isFinish);
                else if (body.LevelFinStageRes.IsFinChapter != 1)
                    BattleSys.Instance.OpenNextStage();
            }
        );
    }

    public KeptRequest OpenNextStage() =>
        new(
            ProtoUtil.BuildCSMsg(Cmd.LevelOpenNextStageReq),
            Cmd.LevelOpenNextStageRes,
            static body =>
            {
                var result = body.LevelOpenNextStageRes.Result;
                if (!BattleSys.Instance.AwaitRoom(result) && !AbandonIfRefused(result))
                    BattleSys.Instance.CurBattleState = ClientBattleState.EndBattle;
            }
        );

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

    public void ContinueChapterReq(Action? failed = null)
    {
        m_isStarting = true;
        Net.Ask<CSContinueChapterRes>(new CSContinueChapterReq(), failed: failed);
    }

    /// <summary>The player's battle is over for him. If that is lost with the line, it is said once more.</summary>
    public void RefuseContinueChapterReq(Action? done = null)
    {
        m_isGivenUp = true;
        Net.Ask<CSRefuseContinueChapterRes>(new CSRefuseContinueChapterReq(), _ => done?.Invoke());
    }

    public void BattleFreqLimitReq(int key, Action? onCostRes) =>
        Net.Ask<CSBattleFreqLimitRes>(new CSBattleFreqLimitReq { Key = key }, _ => onCostRes?.Invoke());

    public void QueryUnFinishLevelReq(Action<bool> callback)
    {
        if (GameClient.Instance.IsEntered)
            m_questions++;
        Net.Ask<CSQueryUnFinishLevelRes>(new CSQueryUnFinishLevelReq(), reply => callback(reply.HaveUnFinishLevel == 1));
    }

    public void ForceEnterStageReq(int ChapterID, int Stage, ulong BattleGID) =>
        Net.Ask<CSForceEnterStageRes>(
            new CSForceEnterStageReq
            {
                ChapterID = ChapterID,
                Stage = Stage,
                BattleGID = BattleGID,
            }
        );

    /// <summary>After a refusal nothing would ever happen on the field again.</summary>
    private static bool AbandonIfRefused(ProtoResult result)
    {
        if (result.Ret != 0)
            BattleSys.Instance.Abandon(TextConfigMgr.Instance.GetText(result));
        return result.Ret != 0;
    }

    private void HandleNotifyEnterStage(CSLevelNotifyEnterStage stage)
    {
        // He has given it up, or is about to be asked whether he comes back.
        if ((m_isGivenUp || m_leftOpen != null) && stage.BattleGID == BattleSys.Instance.DataMgr.BattleGID)
            return;
        // He goes on after the answer, and is told the stage once more.
        m_isStarting = m_questions > 0 && stage.PlayerCnt > 1;
        (m_leftOpen, m_isGivenUp) = (null, false);
        if (m_isStarting)
            return;
        if (AbandonIfRefused(stage.Result))
            return;
        IsResultDue = true;
        DLogger.Warning("Notify enter stage, LevelId[{0}] MapID[{1}] ChapterId[{2}]", stage.LevelID, stage.MapID, stage.Chapter.ChapterID);
        BattleSys.Instance.StartLevel(stage);
    }

    private void HandleNotifyFinChapter(CSNotifyFinChapter result)
    {
        var battle = BattleSys.Instance;
        // A fight that was skipped says nothing of a battle that has begun meanwhile, or is about to.
        if (result.JumpBattle == 1 && !battle.IsFree)
        {
            BootyHelper.ShowRewards(result.BootyAwardList);
            return;
        }
        if (result.JumpBattle != 1 && !IsResultDue)
            return;
        IsResultDue = false;
        battle.ForgetRequest();
        battle.CurBattleState = ClientBattleState.EndBattle;
        if (AbandonIfRefused(result.Result))
            return;
        if (result.JumpBattle == 1)
        {
            BootyHelper.ShowRewards(result.BootyAwardList);
            return;
        }
        BattleCoreSys.Instance.FinishBattleByServer();
        battle.OnBattleFinish(result);
    }

    private void HandleNotifyUnfinishLevelData(CSNotifyUnFinishLevelData level)
    {
        (m_isStarting, m_leftOpen, m_isGivenUp) = (false, null, false);
        IsResultDue = true;
        if (BattleSys.Instance.EndIfLeft())
            return;
        if (BattleSys.Instance.IsRunningBattle)
            ContinueChapterReq();
        else
            GameEvent.Get<ICommUI>().CacheUnFinishLevelData(level);
    }

    // Also when it comes so late that nobody waits for it any more. Only the last answer counts, and a refusal is none.
    private void HandleWhetherBegun(CSQueryUnFinishLevelRes reply)
    {
        if (--m_questions > 0 || reply.Result.Ret != 0)
            return;
        var (isStarting, left, notBegun) = (m_isStarting, m_leftOpen, m_notBegun);
        (m_isStarting, m_leftOpen, m_notBegun) = (false, null, null);
        if (reply.HaveUnFinishLevel != 1)
            notBegun?.Invoke();
        else if (left != null)
            GameEvent.Get<ICommUI>().CacheUnFinishLevelData(left);
        else if (isStarting)
            ContinueChapterReq();
    }

    private static void HandleNotifyRoomStatus(CSNotifyLevelRoomStatus status)
    {
        if (BattleSys.Instance is { IsRunningBattle: true, IsClientOnly: false } battle)
            battle.CheckServerStatusMatch(status);
        else
            BLogger.Info("client not in battle");
    }
}
