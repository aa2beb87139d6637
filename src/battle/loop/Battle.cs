/*
 * Runs one battle from set-up to result. Create makes and initializes the systems, StartLevel
 * binds input and step driver and chooses the level logic, and FixedUpdate then advances systems
 * and logic until the context says that the battle is finished. The calls must come in that order,
 * because each relies on what the one before put into the shared BattleContext. A non-null m_logic
 * is the sign that a level has started; without it FixedUpdate does nothing.
 */
namespace Holm.Battle;

/// <summary>One battle: its systems in order, its rules, its record and its result.</summary>
public sealed class Battle(BattleContext context)
{
    private readonly List<BattleSystem> m_listSystem = [];
    private readonly BattleRuntimeCheckSnap m_snap = new();
    private BattleLevelLogic? m_logic;
    private bool m_needRecordInputSet;

    public bool IsBattleWin;
    public BattleContext Context { get; } = context;
    public BattleStep BattleStep { get; private set; } = null!;
    public BattleGmMgr GmMgr { get; private set; } = null!;

    /// <summary>The <see cref="LevelLogicType"/> that the battle was started with.</summary>
    public int CurBattleType { get; private set; }
    /// <summary>
    /// Set by ProcessBattleFin and not reset, even by Destroy, so this object cannot run a second
    /// battle.
    /// </summary>
    public bool HasBattleProcessFinish { get; private set; }
    public InputCmdDataSet InputSet { get; } = new();

    /// <summary>Makes the systems in the order in which they update.</summary>
    public bool Create()
    {
        AddSystem(Context.timerMgr = new FTimerMgr());
        AddSystem(Context.actorMgr = new ActorEntityMgr());
        AddSystem(Context.playerMgr = new PlayerManager());
        Context.damageHelper = new SkillDamageHelper(Context);
        Context.shootUtil = new SkillShootUtil(Context);
        AddSystem(Context.bulletMgr = new BulletMgr());
        AddSystem(GmMgr = new BattleGmMgr());
        AddSystem(Context.actorSnapshotMgr = new ActorSnapshotMgr());
        if (!CallSystemInit())
        {
            // Reaches the systems whose Init was not called as well: if the third of the six
            // fails, the last three are destroyed without ever being initialized.
            Destroy();
            return false;
        }
        IsBattleWin = false;
        return true;
    }

    /// <summary>
    /// The place in the list is the place in the update order. A system added after Create is
    /// updated and destroyed, but its Init is not called here. Adding one while a frame walks the
    /// list makes the loop throw.
    /// </summary>
    public void AddSystem(BattleSystem system) => m_listSystem.Add(system);

    public bool StartLevel(StartLevelParam startParam, BattleInput input, BattleStep step)
    {
        input.Init(Context);
        step.Init(this);
        // Set before DoStartLevel, so that the logic's Init and Start already find the input and
        // the step driver.
        Context.input = input;
        BattleStep = step;
        return DoStartLevel(startParam);
    }

    /// <summary>One frame of the battle proper; the step driver handles the commands around it.</summary>
    public void FixedUpdate(uint frameId)
    {
        if (HasBattleProcessFinish || m_logic == null)
            return;
        foreach (var system in m_listSystem)
            system.CallFixedUpdate();
        m_logic.Update();
        // Comes before the check for the finish, so that the input of the deciding frame is
        // recorded too.
        if (m_needRecordInputSet)
            Context.input.CollectFrameInputSet(InputSet, frameId);
        if (Context.IsBattleFinish)
            ProcessBattleFin(frameId);
    }

    public void ProcessBattleFin(uint frameId)
    {
        HasBattleProcessFinish = true;
        // Taken after the flag is set, so GetCurrSnap no longer refreshes it, and before the logic
        // reacts: what the logic changes in its own ProcessBattleFin is missing from the snapshot
        // unless RefreshSnap is called again.
        RefreshSnap();
        m_logic?.ProcessBattleFin();
    }

    /// <summary>The state of now; once the battle is over, that of its last frame.</summary>
    public BattleRuntimeCheckSnap GetCurrSnap()
    {
        if (!HasBattleProcessFinish && IsStartBattle())
            RefreshSnap();
        // The same object each time; a caller who keeps it will see it change at the next refresh.
        return m_snap;
    }

    public void RefreshSnap() => m_snap.Snap(this);

    public bool IsStartBattle() => m_logic != null;

    public bool IsMultiPlayerBattle() => m_logic?.IsMultiPlayerBattle() ?? false;

#pragma warning disable HOLM901 // Display only.
    public float TimeFloat() => Context.time.AsFloat;
#pragma warning restore HOLM901

    /// <summary>Record and result stay readable.</summary>
    public void Destroy()
    {
        // The logic goes first, while the systems are still in place. A second call finds no logic
        // and an empty list, and so does no more harm than the first.
        m_logic?.Destroy();
        m_logic = null;
        foreach (var system in m_listSystem)
            system.Destroy();
        m_listSystem.Clear();
        // Read the outcome before this call, for it falls back to false here; InputSet and the
        // last snapshot are kept.
        IsBattleWin = false;
    }

    private bool CallSystemInit()
    {
        foreach (var system in m_listSystem)
            if (!system.Init(this))
                return false;
        return true;
    }

    private bool DoStartLevel(StartLevelParam startParam)
    {
        CurBattleType = startParam.m_levelLogicType;
        m_needRecordInputSet = startParam.m_needRecordInputSet;
        Context.IsSkillEditor = CurBattleType == (int)LevelLogicType.SkillEditorType;
        var logic = CreateLogic((LevelLogicType)CurBattleType);
        if (logic == null)
        {
            BLogger.Warning("create battlelogic failed. LevelLogicType:[{0}]", CurBattleType);
            return false;
        }
        if (!logic.Init(this) || !logic.Start(startParam))
        {
            // m_logic is not set yet, so the battle's own Destroy would not reach this logic.
            logic.Destroy();
            return false;
        }
        // Published only after Init and Start have succeeded, so neither may count on
        // Context.logic or on this level's players. The players are made next and can already use
        // the logic, and GamePlayStart comes last, when both exist.
        Context.logic = m_logic = logic;
        Context.playerMgr.CreateBattlePlayer(startParam);
        logic.GamePlayStart();
        return true;
    }

    /// <summary>
    /// Null for a type that has no logic here, which makes StartLevel return false; a new type
    /// needs its own arm.
    /// </summary>
    private BattleLevelLogic? CreateLogic(LevelLogicType type) =>
        type switch
        {
            LevelLogicType.NormalLevelType or LevelLogicType.TestType => new NormalLevelLogic(Context),
            LevelLogicType.TeamworkType => new TeamLevelLogic(Context),
            LevelLogicType.TrialType => new TrialLevelLogic(Context),
            LevelLogicType.Tower => new TowerLevelLogic(Context),
            LevelLogicType.LeagueBoss => new LeagueBossLevelLogic(Context),
            LevelLogicType.WorldBossType => new WorlBossLevelLogic(Context),
            LevelLogicType.StarChallengeType => new StarChallengeLogic(Context),
            LevelLogicType.GoldMatchType => new GoldMatchLevelLogic(Context),
            LevelLogicType.VirtualFightType => new VirtualFightLevelLogic(Context),
            LevelLogicType.SampleLevelType => new SampleLevelLogic(Context),
            LevelLogicType.SkillEditorType => new BattleSkillEditorLogic(Context),
            _ => null,
        };
}
