namespace Holm.Game;

/// <summary>Clips of models that are drawn frame by frame.</summary>
public enum FrameMonsterAnimState
{
    Idle,
    Move,
    Die,
    Skill_1,
    Skill_2,
    Hurt1,
    Hurt2,
    Max,
}

/// <summary>Turns the values that steer other models into the clips of one that is drawn frame by frame.</summary>
public sealed class FrameAnimator : ActorAnimator
{
    private FrameAnimatorAgent? m_frameAgent;

    public override void Awake()
    {
        base.Awake();
        RequestLoopUpdate();
    }

    /// <summary>Figures in windows go on while a battle stands still.</summary>
    public override void Update() => m_frameAgent?.UpdateTimer(OwnActor.NeedBindEntity() ? GameTime.time : GameTime.unscaledTime);

    public override void SetBool(int id, bool value) => m_frameAgent?.SwitchAnim(id, value);

    public override void SetInteger(int id, int value) => m_frameAgent?.SwitchAnim(id, value);

    protected override void OnModelCreate()
    {
        var picture = OwnActor.Display?.GetModelGo(ModelType.MainModelType)?.transform.Find("display")?.GetComponent<SpriteRenderer>();
        if (picture == null || OwnActor.Display!.MainModelConfig is not { } config)
            return;
        var sets = FrameSpriteManager.Instance;
        if (sets.InitFrameSpritePool(config.FrameConfigFile) is { } pool)
            m_frameAgent = new FrameAnimatorAgent(picture, config, pool, sets.InitFrameSpritePool(config.DeathFrameConfigFile));
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        m_frameAgent?.Destroy();
    }
}

/// <summary>Shows the pictures of one model, one after the other. A clip that has come to its end keeps its last.</summary>
public sealed class FrameAnimatorAgent
{
    private const float FrameTime = 0.125f,
        BaseSpeed = 1.5f;

    // In the order of the states.
    private static readonly string[] s_clipNames = ["idle", "run", "death", "skill1", "skill2", "hurt1", "hurt2"];

    private readonly SpriteRenderer m_monster;
    private readonly FrameClipBase[] m_animClipMap;
    private readonly Vector3 m_monsterScale;
    private readonly float m_deathSpeed,
        m_deathScale;
    private float m_prevFrameTime;

    /// <summary>A death may have a set of its own, with a size of its own.</summary>
    public FrameAnimatorAgent(SpriteRenderer picture, ModelConfig config, FrameSpritePool pool, FrameSpritePool? deathPool)
    {
        m_monster = picture;
        m_monsterScale = picture.transform.localScale;
        m_deathSpeed = config.DeathFrameSpeed > 0 ? config.DeathFrameSpeed : 1;
        m_deathScale = deathPool != null && config.DeathFrameScale > 0 ? config.DeathFrameScale : 1;
        m_animClipMap = Array.ConvertAll(
            s_clipNames,
            name => new FrameClipBase((name == "death" ? deathPool ?? pool : pool).GetSpriteList(name)!, FrameSpritePool.IsLoop(name))
        );

        // A crowd doesn't walk in step.
        m_animClipMap[(int)FrameMonsterAnimState.Move].RandomSetInitIndex(Random.Shared);
        if (!ShowNext())
            DLogger.Warning("monster:{0} not find animation default idle clip", config.FrameConfigFile);
    }

    public FrameMonsterAnimState State { get; private set; }

    private FrameClipBase Clip => m_animClipMap[(int)State];

    public float GetSpeed() => State == FrameMonsterAnimState.Die ? m_deathSpeed : BaseSpeed;

    public void SwitchAnim(int id, bool value)
    {
        if (value && id == AnimatorParamDefine.Death)
            DoSwitchAnim(FrameMonsterAnimState.Die);
        else
            DoSwitchAnim(value && id == AnimatorParamDefine.Moving ? FrameMonsterAnimState.Move : FrameMonsterAnimState.Idle);
    }

    public void SwitchAnim(int id, int value)
    {
        if (id == AnimatorParamDefine.ImpactId)
            return;
        if (value is 1 or 2 && id == AnimatorParamDefine.SkillIndex)
            DoSwitchAnim(FrameMonsterAnimState.Skill_1 + value - 1);
        else if (value is 1 or 2 && id == AnimatorParamDefine.HurtIndex)
            DoSwitchAnim(FrameMonsterAnimState.Hurt1 + value - 1);
        else
            DoSwitchAnim(FrameMonsterAnimState.Idle);
    }

    public void UpdateTimer(float now)
    {
        if (Clip.IsStop() || (now - m_prevFrameTime) * GetSpeed() <= FrameTime)
            return;
        m_prevFrameTime = now;
        ShowNext();
    }

    /// <summary>The picture goes back to the pool as it came.</summary>
    public void Destroy()
    {
        m_monster.sprite = null;
        m_monster.transform.localScale = m_monsterScale;
    }

    private void DoSwitchAnim(FrameMonsterAnimState state)
    {
        if (state == State)
            return;
        Clip.Leave();
        State = state;
    }

    private bool ShowNext()
    {
        if (Clip.GetNext() is not { } sprite)
            return false;
        m_monster.sprite = sprite;
        m_monster.transform.localScale = m_monsterScale * (State == FrameMonsterAnimState.Die ? m_deathScale : 1);
        return true;
    }
}
