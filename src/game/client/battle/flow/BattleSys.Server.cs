namespace Holm.Game;

using Holm.Battle;

// Battles that the server starts: it hears the end of each stage until it answers, and says what follows.
public sealed partial class BattleSys
{
    private const float ShortestRetry = 1;

    private KeptRequest? m_waitReq;
    private float m_statusTime;
    private ClientBattleState m_battleState;

    // The player has said that he leaves, and no result has followed yet.
    private bool m_hasLeft;

    // It has come while the stage loads, since a mate has lost just as the player comes back. He sees it once the stage is there.
    private CSNotifyFinChapter? m_earlyResult;

    public ClientBattleState CurBattleState
    {
        get => m_battleState;
        set
        {
            if (m_battleState == value)
                return;
            m_battleState = value;
            m_statusTime = GameTime.unscaledTime;
        }
    }

    /// <summary>The player has given up his last battle.</summary>
    public bool WasLeft { get; private set; }

    /// <summary>A developers' switch: every battle is played twice and compared.</summary>
    public static bool IsNeedStepDebug { get; set; }

    public void StartLevel(CSLevelNotifyEnterStage resData)
    {
        if (DataMgr.BattleGID == resData.BattleGID && EndIfLeft())
            return;
        if (!m_runningBattle || m_clientOnly || DataMgr.BattleGID != resData.BattleGID)
            MakeWay();
        (m_clientOnly, IsSingleMode, WasLeft) = (false, resData.PlayerCnt == 1, false);
        var handle = new SvrBattleParamHandle(resData);
        DataMgr.Clear();
        DataMgr.BattleGID = resData.BattleGID;
        DataMgr.InitBaseInfo((uint)resData.LevelID, (uint)resData.MapID);
        DataMgr.SetHandle(handle);
        m_currBattleSeq++;
        if (resData.IsHaveRelayRoomInfo == 0)
        {
            BeginEnterLevel(DataMgr.GenStartLevelParam(), DataMgr.GenBattleParam(), null);
            return;
        }

        // The last stage stays on the screen meanwhile, but its relay client is about to go, and a report of it would be refused by now.
        BattleCoreSys.Instance.FinishBattleByServer();
        ForgetRequest();
        m_relayMgr.StartRelayLevel(m_currBattleSeq, handle.GenBattleParam(), resData.RelayRoomInfo);
    }

    public void OnBattleEnd()
    {
        if (!m_clientOnly)
            ReqBattleFin(true);
        else if (BattleCoreSys.Instance.IsVisitMode)
            BattleCoreSys.Instance.VisitPlayOver();
        else if (DataMgr.LevelLogicType == LevelLogicType.SampleLevelType)
            LeaveBattle(true, true, null, SampleLevelJumpID);
        else
            GameEvent.Get<IBattleUI>().ShowBattleResultUI(LocalResult());
    }

    /// <summary>Without a server there is only the outcome to tell.</summary>
    private CSNotifyFinChapter LocalResult() =>
        new()
        {
            Chapter = { ChapterID = DataMgr.ChapterCfg?.ChapterID ?? 0 },
            Stage = DataMgr.GetCurStage(),
            IsFinChapter = (byte)(BattleCoreSys.Instance.CurrentBattle is { IsBattleWin: true } ? 1 : 0),
        };

    /// <summary>Whoever was behind needn't catch up any more: that would cover his result.</summary>
    public void OnBattleFinish(CSNotifyFinChapter res)
    {
        m_hasLeft = false;
        m_relayMgr.LeaveRoom();
        AutoCombatDataMgr.Instance.ClearCurRunAutoBattleList();
        if (m_runningBattle && BattleCoreSys.Instance.CurrentBattle == null)
            m_earlyResult = ProtoUtil.Clone(res);
        else
            GameEvent.Get<IBattleUI>().ShowBattleResultUI(res);
    }

    private void ShowEarlyResult()
    {
        if (m_earlyResult is not { } result)
            return;
        (m_earlyResult, CurBattleState) = (null, ClientBattleState.EndBattle);
        BattleCoreSys.Instance.FinishBattleByServer();
        GameEvent.Get<IBattleUI>().ShowBattleResultUI(result);
    }

    /// <summary>The player has had enough, or has lost.</summary>
    public void StopBattle(bool fromFightFailed)
    {
        if (!m_clientOnly)
        {
            m_hasLeft = WasLeft = true;
            // What is decided stays so, though the server hasn't heard of it yet.
            if (m_waitReq is not { IsOpen: true })
                ReqBattleFin(!fromFightFailed);
            RelayReset();
            return;
        }
        if (ClientGm.Instance.SaveBattleRecord)
            BattleCoreSys.Instance.SaveCurBattleRecord();
        LeaveBattle(true, true, null, DataMgr.LevelLogicType == LevelLogicType.SampleLevelType ? SampleLevelJumpID : 0);
    }

    /// <summary>Whoever has left over a dead line stays outside, though the battle has gone on meanwhile.</summary>
    public bool EndIfLeft()
    {
        if (!m_hasLeft)
            return false;
        BattleNetMgr.Instance.RefuseContinueChapterReq();
        LeaveBattle(true, true);
        return true;
    }

    /// <summary>A victory that the server can't confirm. Alone, the player can fight for it again; else the result shows what the battle has brought.</summary>
    public void OnReportRefused(ProtoResult why, bool wasWon, bool isDecided)
    {
        if (AwaitRoom(why))
            return;
        // He has left on a full disk after the wave's end. To give it up would take what he has won; outside he is asked whether he goes on.
        if (m_hasLeft && IsSingleMode && isDecided && why.Ret == (int)Texts.Server.CantSave)
        {
            LeaveBattle(true, true);
            BattleNetMgr.Instance.OfferToComeBack();
            return;
        }
        if (EndIfLeft())
            return;
        if (!wasWon)
        {
            Abandon(TextConfigMgr.Instance.GetText(why));
            return;
        }
        if (!IsSingleMode)
        {
            var news = Questions.OfNews(G.R(Texts.Battle.WaveRefusedForTwo), End);
            news.m_closeExtraAction = End;
            news.Show();
            return;
        }
        var question = Questions.Of(
            G.R(Texts.Common.Note),
            G.R(Texts.Battle.WaveRefused),
            () => BattleNetMgr.Instance.ContinueChapterReq(End),
            G.R(Texts.Battle.PlayAgain),
            End
        );
        question.BtnName[0] = G.R(Texts.Battle.EndBattle);
        (question.HaveCloseBtn, question.IsFixedUI) = (false, true);
        question.Show();

        void End()
        {
            if (m_runningBattle && m_waitReq is not { IsOpen: true })
                ReqBattleFin(false);
        }
    }

    /// <summary>On a full disk nothing can be saved. Whoever stands on the field hears so, and goes on as soon as he has made room.</summary>
    public bool AwaitRoom(ProtoResult refusal)
    {
        if (m_hasLeft || refusal.Ret != (int)Texts.Server.CantSave || m_waitReq == null)
            return false;
        UIManager.ShowTipMsg(refusal);
        m_waitReq.Reopen();
        return true;
    }

    public void OpenNextStage()
    {
        if (!EndIfLeft())
            Await(BattleNetMgr.Instance.OpenNextStage(), ClientBattleState.WaitGoNext);
    }

    /// <summary>The server says where it thinks that the player is. What doesn't fit is mended, or the player logs in again.</summary>
    public void CheckServerStatusMatch(CSNotifyLevelRoomStatus status)
    {
        if (!m_runningBattle || CurBattleState is < ClientBattleState.InBattle or ClientBattleState.EndBattle)
            return;
        DLogger.Warning(
            "[BattleStatus]check. clientStatus:{0}. svrStatus:{1}. clientLevelId:{2}. svrLevelId:{3}. isSingleMode:{4}",
            CurBattleState,
            status.BattleStatus,
            DataMgr.LevelId,
            status.LevelID,
            IsSingleMode
        );
        var isWaiting = CurBattleState is ClientBattleState.WaitFinStage or ClientBattleState.WaitGoNext;
        var level = DataMgr.LevelBaseCfg!;
        if (status.BattleStatus == (int)BattleStatus.BATTLE_STATUS_FREE)
        {
            if (IsSingleMode && isWaiting)
                AskForUnfinishedLevel();
            else
                LogOut();
        }
        else if (status.Chapter.ChapterID != level.ChapterID || status.Chapter.Difficult != level.Difficult)
        {
            LeaveBattle(true, true);
            BattleNetMgr.Instance.ForceEnterStageReq(0, 0, 0);
        }
        else if (CurBattleState == ClientBattleState.InBattle)
        {
            ForgetRequest();
            BattleNetMgr.Instance.ForceEnterStageReq(level.ChapterID, DataMgr.GetCurStage(), DataMgr.BattleGID);
        }
        else if (status.BattleStatus == (int)BattleStatus.BATTLE_STATUS_FIN_STAGE && isWaiting && IsSingleMode)
            OpenNextStage();
        else
            LogOut();
    }

    /// <summary>The request was answered, or no answer matters any more.</summary>
    internal void ForgetRequest()
    {
        m_waitReq?.Forget();
        m_waitReq = null;
    }

    private static void LogOut()
    {
        if (ZavPlatform.IsSDKVersion)
            DZavLib.GameToPlatformLogout();
        else
            DataCenterSys.Instance.AuthMgr.LogInAgain();
    }

    private void ReqBattleFin(bool isBattleEnd)
    {
        if (BattleNetMgr.Instance.LevelFinStageReq(isBattleEnd) is { } request)
            Await(request, ClientBattleState.WaitFinStage);
        else if (m_runningBattle)
            Abandon(G.R(Texts.Battle.ReportFailed));
    }

    private void Await(KeptRequest request, ClientBattleState state)
    {
        ForgetRequest();
        m_waitReq = request;
        CurBattleState = state;
        m_statusTime = GameTime.unscaledTime;
    }

    /// <summary>Whoever has left has no window any more that would tell him what the field waits for.</summary>
    private static void ShowWaitForLine()
    {
        if (UISys.Mgr.CheckWindowValid<Tip_NetDisconn>())
            GameEvent.Get<ICommUI>().FinWaitUI(RelayBattleMgr.WaitEcho);
        else if (!UISys.Mgr.CheckWindowValid<WaitingUI>())
            GameEvent.Get<ICommUI>().ShowWaitUITip(RelayBattleMgr.WaitEcho, G.R(TextDefine.ID_TIPS_RECONNECTING), null);
    }

    private void AskForUnfinishedLevel()
    {
        ForgetRequest();
        BattleNetMgr.Instance.QueryUnFinishLevelReq(isThere =>
        {
            if (!isThere && m_runningBattle)
                LeaveBattle(true, true);
        });
    }

    /// <summary>In real time: pauses and speeds don't change how long an answer may take.</summary>
    private void UpdateResend()
    {
        if (m_hasLeft && !GameClient.Instance.IsEntered)
            ShowWaitForLine();
        if (m_waitReq is not { IsOpen: true } || !GameClient.Instance.IsEntered)
            return;
        var timeout = Math.Max(Params.Float(ResDef.FuncIdDef.BattleRetryNetPkgTimeout), ShortestRetry);
        if (GameTime.unscaledTime <= m_statusTime + timeout)
            return;
        BLogger.Warning("battle fin req timeout {0}", timeout);
        m_waitReq.Send();
        m_statusTime = GameTime.unscaledTime;
    }
}
