/*
 * Holds the state that the parts of one battle share. Init sets the random numbers, the frame
 * length and the field, Battle.Create adds the managers, and StartLevel adds the input and the
 * logic; a member is null until its step has run. Only the driver is kept per thread instead of
 * per battle.
 */
namespace Holm.Battle;

/// <summary>What every simulated object of one battle holds on to.</summary>
public sealed class BattleContext
{
    [ThreadStatic]
    private static IBattleCoreDriver? t_driver;

    /// <summary>
    /// Each kind of id has its own count from 1, so a skill and a handle may carry the same number.
    /// </summary>
    private uint m_nextSkillGID = 1;
    private uint m_nextHandleGID = 1;
    private uint m_nextSkillElemDataGID = 1;

    public Battle? battle;
    public TSRandom random = null!;
    public PlayerManager playerMgr = null!;
    public ActorEntityMgr actorMgr = null!;
    public BattleInput input = null!;
    public FTimerMgr timerMgr = null!;
    public SkillDamageHelper damageHelper = null!;
    public SkillShootUtil shootUtil = null!;
    public BulletMgr bulletMgr = null!;
    public ActorSnapshotMgr actorSnapshotMgr = null!;
    public BattleLevelLogic logic = null!;

    /// <summary>The time of the frame that runs: its number × <see cref="deltaTime"/>.</summary>
    public FP time;
    public bool IsSkillEditor;
    public bool IsSkillEditorHeroSkill;
    public bool IsSkillEditorIgnoreTarget;
    public bool isStepDebugBattle;

    /// <summary>The outcome is decided; the battle reacts at the end of the frame.</summary>
    public bool IsBattleFinish;

    public static IBattleCoreDriver Driver
    {
        // A driver registered on another thread does not count; a thread without one gets the
        // exception.
        get => t_driver ?? throw new InvalidOperationException("no battle driver on this thread");
        set => t_driver = value;
    }

    public FP deltaTime { get; private set; }
    public int fps { get; private set; }
    public int randomSeed { get; private set; }
    public EntityVisualFactory visualFactory { get; } = new();
    public BattleConfigData battleCfgData { get; } = new();

    public void Init(int fps, int randSeed)
    {
        randomSeed = randSeed;
        random = new TSRandom(randSeed);
        // The length of a frame in seconds, as a fixed-point number: at 20 frames a second, 0.05.
        // The divisor fps has to be above zero.
        deltaTime = FP.One / fps;
        IsSkillEditor = false;
        this.fps = fps;
        battleCfgData.Init();
    }

    public uint AllocNextSkillGID() => m_nextSkillGID++;

    public uint AllocNextHandleGID() => m_nextHandleGID++;

    public uint AllocNextSkillElemDataGID() => m_nextSkillElemDataGID++;
}
