using System.Collections;

namespace Holm.Game;

using Holm.Battle;

public enum ClientBattleState
{
    None,
    Loading,
    LoadingErr,
    InBattle,
    WaitFinStage,
    WaitGoNext,
    EndBattle,
}

/// <summary>Where a try-out leads back to.</summary>
public enum SampleLevelOverJumeType
{
    None,
    ManHua,
    BagWeaponDetailMain,
}

/// <summary>The way into a battle, from stage to stage, and out again.</summary>
public sealed partial class BattleSys : BaseLogicSys<BattleSys>
{
    private const float JumpDelay = 0.2f;
    private const int FrameRate = 60,
        BrowserSkeletonRate = 15;
    private const ulong LocalRole = 1;

    private readonly LevelBuilder m_levelBuilder = new();
    private readonly BattleCorePreCache m_cache = new();
    private readonly FightStanding m_standing = new();
    private GameRoutine? m_loadCorout;
    private CameraMgr? m_cameraMgr;
    private bool m_clientOnly;
    private bool m_runningBattle;
    private bool m_isLeaving;
    private bool m_haveLoadingUI;
    private uint m_nextMapId;
    private SampleLevelOverJumeType m_sampleJumpType;
    private int m_sampleJumpParam;

    public BattleDataMgr DataMgr { get; } = new();
    public LevelLogicVisual LogicVisual { get; } = new();
    public ReceiveAndResendCtrl ReceiveAndResendCtrl { get; } = new();
    public BattleMapEffMgr MapEffMgr { get; } = new();
    public CameraMgr CameraMgr => m_cameraMgr ??= new CameraMgr();

    public Transform TransBattleRoot => GetRoot("BattleRoot", null);

    /// <summary>Of what lies on the field.</summary>
    public Transform TransDropItemRoot => GetRoot("DropResItemRoot", TransBattleRoot);
    public Transform TransHeroActorRoot => GetRoot("HeroActorRoot", TransBattleRoot);

    /// <summary>The player at this screen.</summary>
    public ulong RoleID => ClientSaveData.Instance.RoleId ?? LocalRole;
    public bool IsSingleMode { get; private set; } = true;

    /// <summary>From the way in to the way out, also while a stage loads and after it is decided.</summary>
    public bool IsRunningBattle => m_runningBattle;

    /// <summary>Whether another battle may be asked for: none is played, and none is on its way. Who reads a result may.</summary>
    public bool IsFree => !m_relayMgr.IsInRelayBattle() && (!m_runningBattle || CurBattleState == ClientBattleState.EndBattle);

    /// <summary>No server knows of this battle.</summary>
    public bool IsClientOnly => m_clientOnly;
    public int SampleLevelJumpID { get; set; }

    /// <summary>The bag lies open.</summary>
    public bool MergeWidgetIng { get; private set; }

    /// <summary>The bag slides up or down.</summary>
    public bool MergeMoveIng { get; set; }

    public static int GetBattleFrameRate() => FrameRate;

    public static int GetH5OrMiniFrameRate() => FrameRate;

    public static int GetOutBattleFrameRate() => FrameRate;

    public static int GetOutH5OrMiniFrameRate() => FrameRate;

    public override bool OnInit()
    {
        if (!GameRuntime.IsSkillEditor)
            _ = CameraMgr;
        ReadSpeedParams();
        ReceiveAndResendCtrl.Init();
        DBattleSocket.SetBattleSocketType(ChooseSocketType());
        BattleSockectFactory.SetCreateFunc(DBattleSocket.GetBattleSocketCreateFunc());
        _ = BattleNetMgr.Instance;
        BattleStageScene.Register();
        return true;
    }

    public override void OnUpdate()
    {
        UpdateRelay();
        UpdateResend();
        m_standing.Update();
    }

    public override void OnDestroy()
    {
        MapEffMgr.Destroy();
        RootMgr.Instance.DestroyRoot("HpBarRoot");
        RootMgr.Instance.DestroyRoot("DialogTipRoot");
    }

    /// <summary>Plays a try-out, without a server. A number without a row does nothing.</summary>
    public void StartSampleLevel(int id)
    {
        if (
            LevelCfgMgr.Instance.GetSampleLevelCfg(id) is { } sample
            && LevelCfgMgr.Instance.GetLevelBaseCfg((uint)sample.LevelID) is { } level
        )
            StartLocalLevel(level, new SampleBattleParamHandle(sample));
    }

    /// <summary>Plays a stage of which nobody else has to know.</summary>
    public void StartLocalLevel(LevelBaseConfig level, IBattleParamHandle handle)
    {
        // A captain may have started just before.
        if (!m_clientOnly && !IsFree)
            return;
        MakeWay();
        (m_clientOnly, IsSingleMode) = (true, true);
        DataMgr.Clear();
        DataMgr.InitBaseInfo(level.LevelID, level.MapID);
        DataMgr.SetHandle(handle);
        BeginEnterLevel(DataMgr.GenStartLevelParam(), DataMgr.GenBattleParam(), null);
    }

    /// <summary>Plays a record file again and checks the result that it claims. False for a file that isn't one.</summary>
    public bool StartReplay(string path)
    {
        if (BattleCoreSys.LoadRecordFile(path) is not var (start, param, visit))
            return false;
        MakeWay();
        (m_clientOnly, IsSingleMode) = (true, start.m_battlePlayerCreateParam.Count == 1);
        DataMgr.Clear();
        DataMgr.InitBaseInfo(start.m_levelID, start.m_mapID);
        BeginEnterLevel(start, param, null, visit);
        return true;
    }

    /// <summary>To be called once the try-out has begun. If a captain was quicker, it has not.</summary>
    public void SetSampleLevelOverJumpParam(SampleLevelOverJumeType type, int param)
    {
        if (m_clientOnly)
            (m_sampleJumpType, m_sampleJumpParam) = (type, param);
    }

    /// <summary>A stage is being played, and isn't decided yet.</summary>
    public bool IsInBattle() => !BattleCoreSys.Instance.IsCurrBattleFinish();

    public BattlePlayer? GetSelfBattlePlayer() => LogicVisual.GetBattlePlayer(RoleID);

    public void SetMergeWidgetState(bool isMerge) => MergeWidgetIng = isMerge;

    public void DisPlayReplyHpEffect() => MapEffMgr.DisplayMapSceneHpEffect();

    public void DisPlayReplySpEffect() => MapEffMgr.DisplayMapSceneSpEffect();

    public static void RefreshTeamWaitTime(FP time)
    {
        // AsInt rounds down; this way a second counts until it is over.
        GameEvent.Get<IBattleLogicEvent>().OnRefreshTeamWaitTime(-(-time).AsInt);
        if (time > FP.Zero)
            return;
        GameEvent.Get<IBattleUI>().CloseBattleTipsUI();
        UISys.Mgr.CloseWindow<BattleLvUpRandomSkillUI>();
    }

    /// <summary>Leaves the stage: for the main screen, for the login, or, with neither flag, for the next stage, whose land and models may stay.</summary>
    public void LeaveBattle(bool jumpMain, bool CanResetRelay, Action? action = null, int jumpID = 0)
    {
        // A result leads home when it closes, and here it is closed.
        if (m_isLeaving)
            return;
        m_isLeaving = true;
        try
        {
            Leave(jumpMain, CanResetRelay, action, jumpID);
        }
        finally
        {
            m_isLeaving = false;
        }
    }

    private void Leave(bool jumpMain, bool CanResetRelay, Action? action, int jumpID)
    {
        var isForGood = jumpMain || CanResetRelay;
        ReCalcTimeScale(true);
        ForgetRequest();
        m_earlyResult = null;
        if (jumpID == 0)
            jumpID = DataMgr.ChapterType switch
            {
                ChapterType.CHAPTER_TYPE_TRIAL => Ways.Trial,
                ChapterType.CHAPTER_TYPE_TOWER => Ways.Tower,
                _ => 0,
            };
        m_levelBuilder.OnDestroy(isForGood ? 0 : m_nextMapId);
        ReceiveAndResendCtrl.OnLeaveBattle();
        if (CanResetRelay)
            GameEvent.Get<IBattleUI>().CloseAllBattleUI(true);
        BattleCoreSys.Instance.DestroyBattle();
        EffectSys.Instance.ClearDurEffect();
        if (isForGood)
        {
            ActorManager.Instance.FreeAllFakeDisplay();
            CameraMgr.OnLeaveBattle();
            AutoCombatDataMgr.Instance.ClearCurRunAutoBattleList();
        }
        if (jumpMain)
        {
            DLogger.Warning("Leave Battle to home UI");
            LeaveBattleShowGameMainUI(jumpID);
        }
        ShootPointEffectNumCtrl.Instance.OnLeaveBattle();
        DamageTipsMgr.Instance.OnLeaveBattle(isForGood);
        RoutineMgr.Instance.StopRoutine(m_loadCorout);
        m_loadCorout = null;
        action?.Invoke();
        if (isForGood)
        {
            FrameSpriteManager.Instance.ClearPool();
            DWebGLHelper.ClearPreloadAsset(BattleCorePreCache.PreloadGroup);
            WorldObjects.Clear();
        }
        if (CanResetRelay)
            RelayReset();
        m_runningBattle = false;
        if (!isForGood)
            return;
        CurBattleState = ClientBattleState.None;
        m_hasLeft = false;
    }

    /// <summary>
    /// Before anything of a battle begins. Only the next stage of the same battle finds the last one still there; whatever else the player was in ends: a try-out,
    /// a result that he reads, a battle that was on its way. The loading picture covers that until the new one loads.
    /// </summary>
    private void MakeWay()
    {
        m_sampleJumpType = SampleLevelOverJumeType.None;
        if (m_runningBattle)
        {
            LeaveBattle(false, true);
            // Work of its own, though there is none: that which hasn't begun yet belongs to what ends here.
            GameEvent.Get<ICommUI>().ShowLoadingUI(static () => { });
        }
        RelayReset();
    }

    private static Transform GetRoot(string name, Transform? parent)
    {
        var root = RootMgr.Instance.CreateRoot(name, false, parent).RooTransform!;
        if (parent == null)
            root.sceneObject.SurviveSceneChange();
        return root;
    }

    private static SocketType ChooseSocketType()
    {
        if (!DPlatform.IsWebGLMode() || !MiniGameLib.IsMiniGame())
            return SocketType.UDP;
        return MiniGameLib.IsDyGame() || DPlatform.IsPcPlatform() ? SocketType.WEB_SOCKET : SocketType.WX_UDP;
    }

    /// <summary>The battle can't go on. The server lets go of it too, or it would keep the player and his mate from the next one.</summary>
    public void Abandon(string why)
    {
        if (!m_clientOnly)
            BattleNetMgr.Instance.RefuseContinueChapterReq();
        if (m_runningBattle)
            LeaveBattle(true, true);
        Questions.Tell(why);
    }

    private void BeginEnterLevel(
        StartLevelParam? startParam,
        BattleParam? battleParam,
        RelayBattleStartParam? relayParam,
        VisitStartParam? visitParam = null
    )
    {
        if (startParam == null || battleParam == null)
        {
            DLogger.Error("there is nothing to start level {0} with", DataMgr.LevelId);
            return;
        }
        DEngineUtil.SetFrameRate(DPlatform.IsWebGLMode() ? GetH5OrMiniFrameRate() : GetBattleFrameRate());
        Application.sparesBattery = false;
        if (DPlatform.IsWebGLMode())
            DSkel.SetWebGLFrameRate(BrowserSkeletonRate);
        var isNextStage = m_runningBattle;
        m_nextMapId = startParam.m_mapID;
        if (isNextStage)
        {
            ActorManager.Instance.MakeFakeDisplay();
            LeaveBattle(false, false);
        }
        m_runningBattle = true;
        CurBattleState = ClientBattleState.Loading;
        ForgetRequest();
        RestoreSpeed(isNextStage);
        GameEvent.Get<IBattleUI>().CloseAllBattleUI(false);
        DLogger.Warning("[BattleProcessLog]StartLevel. levelId:{0}. mapId:{1}.", startParam.m_levelID, startParam.m_mapID);
        ShootPointEffectNumCtrl.Instance.OnEnterBattle();

        m_haveLoadingUI = !isNextStage;
        if (isNextStage)
            Load();
        else
            GameEvent.Get<ICommUI>().ShowLoadingUI(Load);

        void Load()
        {
            RoutineMgr.Instance.StopRoutine(m_loadCorout);
            m_loadCorout = RoutineMgr.Instance.StartGlobalRoutine(
                nameof(CortStartLevel),
                CortStartLevel(startParam, battleParam, relayParam, visitParam)
            );
        }
    }

    private IEnumerator CortStartLevel(
        StartLevelParam startParam,
        BattleParam battleParam,
        RelayBattleStartParam? relayParam,
        VisitStartParam? visitParam
    )
    {
        ShowProgress(10);
        if (m_haveLoadingUI)
            UISys.Mgr.CloseAllWindow(false);
        yield return null;

        if (DPlatform.IsWebGLMode())
            yield return LevelBuilder.PreloadLevelDataWebGL(startParam.m_mapID);
        ShowProgress(40);
        m_cache.CollectPreloadList(startParam);
        if (DPlatform.IsWebGLMode())
            yield return m_cache.PreloadWebGLAssetBundle();
        foreach (var part in m_cache.SyncPreloadAsset())
        {
            // Between stages nearly all of it is there already, and no bar wants to move.
            if (!m_haveLoadingUI)
                continue;
            ShowProgress(40 + (int)(part * 20));
            yield return null;
        }
        if (m_haveLoadingUI)
        {
            Font.MakeRoom();
            while (!BattleCode.IsReady)
                yield return null;
            // What is loaded by now stays for the whole battle. Twice, and no collection in a fight has to move it.
            for (var i = 0; i < 2; i++)
            {
                GC.Collect(1);
                yield return null;
            }
        }
        DamageTipsMgr.Instance.OnEnterBattle();
        CameraMgr.OnEnterBattle(DataMgr.LevelMapCfg);
        m_levelBuilder.CreateLevelObj(DataMgr.LevelMapCfg!);
        ShowProgress(70);
        if (m_haveLoadingUI)
            yield return null;
        DLogger.Warning(
            "[BattleProcessLog]DoStartLevel. levelId:{0}. mapId:{1}. stageNum:{2}. IsRelay:{3} PlayerCount:{4}",
            DataMgr.LevelId,
            DataMgr.MapId,
            DataMgr.GetCurStage(),
            relayParam != null,
            DataMgr.GetPlayerCnt()
        );
        if (!BattleCoreSys.Instance.InitBattle(startParam, battleParam, IsNeedStepDebug, relayParam, visitParam))
        {
            m_loadCorout = null;
            Abandon(G.R(Texts.Battle.StartFailed));
            yield break;
        }
        m_cache.FillPools(BattleCoreSys.Instance.CurrentBattle!.Context);
        ActorManager.Instance.FreeAllFakeDisplay();
        CurBattleState = ClientBattleState.InBattle;
        while (relayParam != null && CheckRelayWaitState())
            yield return null;

        if (visitParam == null)
        {
            GameEvent.Get<IBattleUI>().ShowBattleHpBarRootUI();
            GameEvent.Get<IBattleUI>().ShowDamageTipsUIRoot();
            GameEvent.Get<IBattleUI>().ShowBattleMainUI();
        }
        ShowProgress(100);
        if (m_haveLoadingUI)
        {
            // What the battle has made since the first two collections stays as long, and is moved behind the picture too.
            GC.Collect(1);
            GC.Collect(1);
            GameEvent.Get<ICommUI>().OnLoadFinish();
        }
        m_haveLoadingUI = false;
        m_loadCorout = null;
        GameEvent.Get<IBattleLogicEvent>().AfterBattleStart();
        ShowEarlyResult();
    }

    private static void ShowProgress(int value) => GameEvent.Get<ICommUI>().UpdateLoadingUIProgress(value, 100);

    private void LeaveBattleShowGameMainUI(int jumpID)
    {
        var (type, param) = (m_sampleJumpType, m_sampleJumpParam);
        m_sampleJumpType = SampleLevelOverJumeType.None;
        var ui = GameEvent.Get<ICommUI>();
        ui.ShowLoadingUI(() => ui.ShowGameMainUI(Arrive));

        void Arrive()
        {
            ui.OnLoadFinish();
            // A captain may have started meanwhile.
            if (!IsFree)
                return;
            // Invitations that have come meanwhile.
            GameEvent.Get<ITeamUI>().ShowInviteFromOthersUI(false, false);
            // The shelf must be there first, or it would open over the comic that was tried.
            if (type == SampleLevelOverJumeType.ManHua)
                UIJumpMgr.Instance.JumpUI((uint)jumpID);
            else if (jumpID != 0)
                UIJumpMgr.Instance.JumpUIWithDelay((uint)jumpID, JumpDelay);
            ShowTried(type, param);
        }
    }

    private static void ShowTried(SampleLevelOverJumeType type, int id)
    {
        if (type == SampleLevelOverJumeType.ManHua)
            GameEvent.Get<IManHuaUI>().ShowManHuaShuUpgradeTips(id);
        if (type == SampleLevelOverJumeType.BagWeaponDetailMain && BagWeaponDataMgr.Current?.GetBagWeaponData(id) is { } weapon)
            GameEvent.Get<IBagWeaponUI>().ShowDetailUI(weapon);
    }
}
