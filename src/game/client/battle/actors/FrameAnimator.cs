namespace Holm.Game;

using Holm.Battle;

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

/// <summary>Plays a model's pictures one after the other. All models of a kind share a set of pictures.</summary>
public sealed class FrameAnimator : ActorAnimator
{
    private const float FrameTime = 0.125f,
        BaseSpeed = 1.5f;

    private static readonly (string name, bool loops)[] s_clips =
    [
        ("idle", true),
        ("run", true),
        ("death", false),
        ("skill1", false),
        ("skill2", false),
        ("hurt1", false),
        ("hurt2", false),
    ];

    private SpriteRenderer? m_monster;
    private SpriteSet? m_sprites,
        m_deathSprites;
    private ModelConfig? m_config;
    private Vector3 m_monsterScale;
    private int m_index;
    private float m_prevFrameTime;

    public FrameMonsterAnimState State { get; private set; }

    public override void Awake()
    {
        base.Awake();
        RequestLoopUpdate();
    }

    public override void SetBool(int id, bool value)
    {
        if (id == AnimatorParamDefine.Death && value)
            Switch(FrameMonsterAnimState.Die);
        else if (id == AnimatorParamDefine.Moving && value)
            Switch(FrameMonsterAnimState.Move);
        else
            Switch(FrameMonsterAnimState.Idle);
    }

    public override void SetInteger(int id, int value)
    {
        if (id == AnimatorParamDefine.ImpactId)
            return;
        var first = id == AnimatorParamDefine.SkillIndex ? FrameMonsterAnimState.Skill_1 : FrameMonsterAnimState.Hurt1;
        Switch(
            value is 1 or 2 && (id == AnimatorParamDefine.SkillIndex || id == AnimatorParamDefine.HurtIndex)
                ? first + value - 1
                : FrameMonsterAnimState.Idle
        );
    }

    /// <summary>A clip that has come to its end keeps its last picture.</summary>
    public override void Update()
    {
        if (m_monster == null || (GameTime.time - m_prevFrameTime) * Speed <= FrameTime)
            return;
        m_prevFrameTime = GameTime.time;
        Show();
    }

    protected override void OnModelCreate()
    {
        m_config = OwnActor.Display?.MainModelConfig;
        m_monster = OwnActor.Display?.GetModelGo(ModelType.MainModelType)?.transform.Find("display")?.GetComponent<SpriteRenderer>();
        if (m_config == null || m_monster == null)
            return;
        m_monsterScale = m_monster.transform.localScale;
        m_sprites = Load(m_config.FrameConfigFile);
        m_deathSprites = Load(m_config.DeathFrameConfigFile) ?? m_sprites;
        Show();
    }

    private float Speed =>
        State != FrameMonsterAnimState.Die ? BaseSpeed
        : m_config!.DeathFrameSpeed > 0 ? m_config.DeathFrameSpeed
        : 1;

    private static SpriteSet? Load(string name) => name == "" ? null : DResources.LoadResourceAsset<SpriteSet>("monsters/" + name);

    private void Switch(FrameMonsterAnimState state)
    {
        if (state == State)
            return;
        State = state;
        // A crowd doesn't walk in step.
        m_index = state == FrameMonsterAnimState.Move ? Random.Shared.Next(100) : 0;
        m_prevFrameTime = 0;
    }

    private void Show()
    {
        var isDying = State == FrameMonsterAnimState.Die;
        var (name, loops) = s_clips[(int)State];
        if ((isDying ? m_deathSprites : m_sprites)?.strips.GetValueOrDefault(name)?.sprites is not { Count: > 0 } frames)
            return;
        m_monster!.sprite = frames[loops ? m_index % frames.Count : Math.Min(m_index, frames.Count - 1)];
        m_index++;
        m_monster.transform.localScale = m_monsterScale * (isDying && m_config!.DeathFrameScale > 0 ? m_config.DeathFrameScale : 1);
    }
}
