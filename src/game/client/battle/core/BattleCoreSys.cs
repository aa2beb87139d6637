namespace Holm.Game;

using Holm.Battle;
using Holm.Exchange;

/// <summary>
/// Owns the one running simulation. Screens read it here and act on it here: whatever a player does becomes a command that runs in a later frame.
/// </summary>
public sealed partial class BattleCoreSys : BaseLogicSys<BattleCoreSys>
{
    private const int Fps = 30,
        SlowFps = 15;

    private readonly Queue<Action<BattleRuntimeInput, BattlePlayer>> m_waitingCmds = [];
    private readonly Approach m_approach = new();
    private BattleRuntimeInput? m_runtimeInput;
    private BattleStep? m_battleStep;
    private RelayFrameDataSet? m_currRelaySource;
    private BattleClient? m_currClient;
    private BattleNativeStepDebugger? m_nativeDebugger;
    private VisitStartParam? m_visit;
    private bool m_hasCheckVisitResult;
    private bool m_lastIsTraceReadyStatus;
    private bool m_isBehind;
    private bool m_stopByServer;
    private bool m_isInFrame;

    public Battle? CurrentBattle { get; private set; }
    public StartLevelParam? StartParam { get; private set; }

    /// <summary>For tools: a stage for two, with its seed, is about to run its first frame.</summary>
    internal static Action<BattleStep, int>? RelayStageBegun { get; set; }

    public bool IsVisitMode => m_visit != null;
    public int BattleFps => m_battleStep?.RealFps ?? 0;

    public bool IsInRelayBattle => CurrentBattle != null && m_currRelaySource != null;

    /// <summary>Frames that have come and didn't run yet.</summary>
    public uint DelayFrameCount =>
        m_currRelaySource is { } source ? source.GetClientFrameEndIdFrameSvrId(source.SvrFrameId) - source.ClientRunFrameId : 0;
    public bool IsTraceReadyStatus => m_currClient?.IsTraceReady ?? false;

    /// <summary>Ten times the speed that the players have agreed on.</summary>
    public int BattleClientSpeedUp => m_currClient is { } client ? (client.SpeedUp * 10).AsInt : 0;

    /// <summary>For the frame-rate panel: how the battle's frames are running.</summary>
    public string DescribeStep() =>
        m_battleStep is BattleRelayStep step && m_currRelaySource != null && m_currClient != null
            ? $"B:{BattleFps}-{DelayFrameCount}-{m_currRelaySource.FrameCountInQueue}-{step.SmoothWindowCount}[{(int)m_currClient.Status}]"
            : $"B:{BattleFps}";

    /// <summary>Where "seeattr" would look at the monsters; the battle offers nothing to look at.</summary>
    public void GetCurMonsterAttr() { }

    private static void ShowGmText(string text) => UISys.Mgr.ShowWindowAsync<GMPanel>(panel => panel.ShowText(text));

    public override bool OnInit()
    {
        BattleCoreMgr.RegDriver(new BattleCoreDriver { OnShowGmText = ShowGmText });
        BattleCoreUtil.SetFps(Fps);
        ZavEntityVisualFactory.Init();
        return true;
    }

    public bool InitBattle(
        StartLevelParam param,
        BattleParam battleParam,
        bool stepDebug = false,
        RelayBattleStartParam? relayParam = null,
        VisitStartParam? visitParam = null,
        Action<BattleContext>? initContext = null
    )
    {
        DestroyBattle();
        BattleSys.Instance.LogicVisual.Init(visitParam != null);
        m_stopByServer = false;
        m_approach.Begin();
        param.m_needRecordInputSet = true;
        BattleCoreUtil.SetFps(relayParam?.m_slowMode ?? visitParam is { Fps: <= SlowFps } ? SlowFps : Fps);
        var context = BattleCoreMgr.CreateContext(BattleCoreUtil.FixedFps, battleParam.randSeed);
        initContext?.Invoke(context);
        ZavEntityVisualFactory.ApplyEntityVisualFactoru(context.visualFactory);
        if (BattleCoreMgr.CreateBattle(context) is not { } battle)
        {
            DLogger.Error("create battle failed");
            return false;
        }
        CurrentBattle = battle;
        StartParam = param;
        BattleCoreUtil.CurrBattle = battle;
        if (!battle.StartLevel(param, ChooseInput(relayParam, visitParam), m_battleStep!))
        {
            DLogger.Error("create battle level failed");
            DestroyBattle();
            return false;
        }
        if (stepDebug)
        {
            m_nativeDebugger = new BattleNativeStepDebugger(battle);
            m_battleStep!.SetLateStepAction(frame => m_nativeDebugger?.StepNext(battle, frame));
        }
        if (relayParam != null)
            RelayStageBegun?.Invoke(m_battleStep!, battleParam.randSeed);
        relayParam?.m_client.SendReadyBattleData(0);
        m_currClient = relayParam?.m_client;
        return true;
    }

    public void DestroyBattle()
    {
        if (CurrentBattle is { } battle)
        {
            BattleCoreMgr.DestroyBattle(battle);
            CurrentBattle = null;
            StartParam = null;
            BattleCoreUtil.CurrBattle = null;
        }
        m_nativeDebugger = null;
        m_currClient = null;
        m_isBehind = false;
        m_currRelaySource = null;
        m_runtimeInput = null;
        m_battleStep = null;
        (m_visit, m_hasCheckVisitResult) = (null, false);
        m_waitingCmds.Clear();
    }

    /// <summary>The server has ended the chapter: the battle can be looked at, but nothing moves any more.</summary>
    public void FinishBattleByServer() => m_stopByServer = true;

    public override void OnUpdate()
    {
        MuteWhileCatchingUp();
        if (CurrentBattle == null || m_stopByServer)
            return;
        var last = m_battleStep!.CurrFrameId;
        RunFrames(isAhead: false);
        if (m_battleStep != null && m_battleStep.CurrFrameId != last)
            m_approach.RunAhead();
        RepeatOffer();
        EntityTransformBinderPool.Update();
        if (m_visit != null && !m_hasCheckVisitResult)
            CheckVisit(m_visit);
    }

    public override void OnLateUpdate()
    {
        if (!m_stopByServer)
            m_runtimeInput?.LateUpdate();
    }

    /// <summary>A replay has no windows of its own: this one leads out of it.</summary>
    public void VisitPlayOver()
    {
        if (!IsVisitMode)
            return;
        var news = Questions.OfNews(G.R(Texts.Battle.ReplayOver), static () => BattleSys.Instance.StopBattle(false));
        news.m_pivotType = TextPivotType.Left;
        news.Show();
    }

    /// <summary>The picture of a piece: that of the weapon's skin, else the given one, else its own.</summary>
    public string GetPlayerWeaponFashionIconName(int weaponId, int lv, string? initIconName = null)
    {
        if (GetWeaponSkinIcon(weaponId) is { } icon)
            return UICommonCfg.GetWeaponFashionIconName(icon, lv);
        return string.IsNullOrEmpty(initIconName) ? BattleBagCfgMgr.Instance.GetBagItemIcon(weaponId, lv) : initIconName;
    }

    /// <summary>The same for the row of weapons in a fight.</summary>
    public string GetGetPlayerWeaponFashionZdName(int weaponId, int lv, string? initIconName = null)
    {
        if (GetWeaponSkinIcon(weaponId) is { } icon)
            return UICommonCfg.GetWeaponFashionZDName(icon, lv);
        return string.IsNullOrEmpty(initIconName)
            ? BattleBagCfgMgr.Instance.GetBattleBagItemMergeCfg(weaponId, lv)?.Icon ?? ""
            : initIconName;
    }

    public bool IsCurrBattleFinish() => CurrentBattle == null || CurrentBattle.Context.IsBattleFinish;

    public float GetBattleTime() => CurrentBattle?.TimeFloat() ?? 0;

    public BattlePlayer? GetCurBattlePlayer() => Logic?.GetBattlePlayer(BattleSys.Instance.RoleID);

    public BattlePlayer? GetPlayerByIdx(int idx) => Logic?.GetPlayerByIdx(idx);

    public BattlePlayer? GetOtherBattlePlayer()
    {
        for (var i = 0; i < (Logic?.GetPlayerCnt() ?? 0); i++)
            if (GetPlayerByIdx(i) is { } player && player.PlayerID != BattleSys.Instance.RoleID)
                return player;
        return null;
    }

    public bool CheckBattleGoldEnough(out int lastADCnt)
    {
        lastADCnt = 0;
        return GetCurBattlePlayer()?.CheckGoldCanRandomBag(out lastADCnt) ?? false;
    }

    public BattleLevelLogicType GetCurBattleLevelLogicType() => Logic?.LogicType ?? 0;

    public int GetBattleFightTime() => Logic?.GetBattleFightTime().AsInt ?? 0;

    public int GetLeagueBossSchedule() => Logic?.GetLeagueBossSchedule() ?? 0;

    public int GetLastMergeTime() => Logic?.GetLastMergeTime() ?? 0;

    public bool IsMultiPlayerBattle() => CurrentBattle?.IsMultiPlayerBattle() ?? false;

    public bool IsNextLevelNoEnterMerge() => Logic?.CheckNextLevelNoEnterMergeBag() ?? false;

    public void SendRelayPlaySpeedReq(int speedUp) => m_currClient?.SendRelaySetSpeedUpReq(speedUp);

    public void UpdateRelaySpeedUp(uint speedUp)
    {
        if (m_currRelaySource != null)
            (m_battleStep as BattleRelayStep)?.RefreshSmoothFrame();
    }

    /// <summary>For tools: the next frame of a battle for one, whatever the clock says.</summary>
    internal void RunFrameAhead() => RunFrames(isAhead: true);

    // There while the battle has a level.
    private BattleLevelLogic? Logic => CurrentBattle != null && CurrentBattle.IsStartBattle() ? CurrentBattle.Context.logic : null;

    private string? GetWeaponSkinIcon(int weaponId)
    {
        if (GetCurBattlePlayer() is not { } player || player.GetWeaponFashionByWeaponId(weaponId) is not { } worn)
            return null;
        var skin = FashionConfigMgr.Instance.GetFashionConfig((uint)worn.WeaponFashionID);
        var isMale =
            StartParam!.m_battlePlayerCreateParam.Find(param => param.roleId == player.PlayerID)?.bodyType
            == (int)RoleBodyType.ROLE_BODY_MALE;
        return (isMale ? skin?.IconMale : skin?.IconFemale) is { Length: > 0 } icon ? icon : null;
    }

    private void RunFrames(bool isAhead)
    {
        m_isInFrame = true;
        try
        {
            if (isAhead)
                m_battleStep!.StepNext();
            else
                m_battleStep!.UpdateStep();
        }
        finally
        {
            m_isInFrame = false;
        }
        while (m_waitingCmds.TryDequeue(out var send))
            Send(send);
    }

    private BattleInput ChooseInput(RelayBattleStartParam? relay, VisitStartParam? visit)
    {
        if (relay != null)
        {
            var (relayStep, relayInput) = (new BattleRelayStep(), new BattleRelayInput());
            relayStep.BindSource(relay.m_client, relay.m_relaySource);
            relayInput.BindSource(relay.m_client, relay.m_relaySource);
            m_battleStep = relayStep;
            m_runtimeInput = relayInput;
            m_currRelaySource = relay.m_relaySource;
            return relayInput;
        }
        if (visit != null)
        {
            m_visit = visit;
            var (visitStep, visitInput) = (new BattleVisitStep(), new BattleSimulateInput());
            visitStep.BindSource(visit.visitCmdSet);
            visitInput.BindRelayData(visit.visitCmdSet);
            m_battleStep = visitStep;
            return visitInput;
        }
        m_battleStep = new BattleStep();
        return m_runtimeInput = new BattleRuntimeInput();
    }

    /// <summary>What was missed passes in a moment: no one wants to hear it.</summary>
    private void MuteWhileCatchingUp()
    {
        if (IsTraceReadyStatus == m_lastIsTraceReadyStatus)
            return;
        m_lastIsTraceReadyStatus = IsTraceReadyStatus;
        var isOn = !m_lastIsTraceReadyStatus && ClientSaveData.Instance.GetSaveData<SystemSaveData>().settingParams[2] >= 1;
        AudioSys.GameMgr.SetSoundEffectState(isOn);
        AudioSys.GameMgr.StopOrStartAllUIEffect(!isOn);
    }

    /// <summary>Skills that were offered while the line was down, or whose choice was lost with it, are offered again when the player is back.</summary>
    private void RepeatOffer()
    {
        if (m_currClient is not { } client)
            return;
        m_isBehind |= client.IsTraceReady || client.IsOfflineAndAutoConnecting;
        if (!m_isBehind || !client.IsReady || DelayFrameCount > BattleClientConfig.RecoveryReadyStatusFrameCount)
            return;
        m_isBehind = false;
        // Moves that were made just before are lost. The bag shows what there is.
        GameEvent.Get<IBattleLogicEvent>().OnBagItemChg();
        // So may be the word that he is back from the bag, without which what he has packed in the fight doesn't take part in it.
        if (BattleSys.Instance.LogicVisual.IsFightStage() && !BattleSys.Instance.MergeWidgetIng)
            ReturnBatlle();
        if (!BattleSys.Instance.ReceiveAndResendCtrl.IsShowing())
            GetCurBattlePlayer()?.m_randomBuildCtrl.ReTriggerCacheSkill();
    }

    /// <summary>Once the recording is through, compares its result with the one that it claims.</summary>
    private void CheckVisit(VisitStartParam visit)
    {
        if (!IsCurrBattleFinish() && m_battleStep!.CurrFrameId < visit.visitCmdSet.TotalRunFrameCount)
            return;
        m_hasCheckVisitResult = true;
        if (!IsCurrBattleFinish())
            VisitPlayOver();
        if (visit.runCheckData == null)
            return;
        var result = BattleHelper.CheckResult(CurrentBattle!, visit.visitCmdSet, visit.runCheckData, visit.IsBattleFin);
        DLogger.Warning("check result ret: {0} frameCount:{1}", result, m_battleStep!.CurrFrameId);
        // Only where developers have set up a place for logs.
        var isWanted =
            !string.IsNullOrEmpty(BaseConfigInfo.LogUploadHost) && (ZavPlatform.IsIosPlatform || ZavPlatform.IsPcOrEditorPlatform);
        if (result != 0 && isWanted && LogSaveMgr.Instance.FullFileName != "")
            BattleBinMgr.Instance.UploadBattleBin();
    }
}
