/*
 * Passes animation values from game code to an actor's model. They are written under the hashed
 * ids of AnimatorParamDefine to an ActorAnimatorAgent, which remembers them and sets them on the
 * engine animator held in MainAnimator. Jointed models go another way: they play clips, named in
 * SkelAnimatorParamDefine, through the actor's display. Awake subscribes to the model events, and
 * destroying the part takes the animator out of the agent again.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>The values by which visuals steer whatever moves a model.</summary>
public static class AnimatorParamDefine
{
    public static readonly int Moving = Animator.StringToHash("Moving");
    public static readonly int SkillIndex = Animator.StringToHash("SkillIndex");
    public static readonly int ImpactId = Animator.StringToHash("ImpactId");
    public static readonly int Death = Animator.StringToHash("Death");
    /// <summary>
    /// The string is what addresses the parameter, not the field's name, which differs here.
    /// </summary>
    public static readonly int SkillSpeedScale = Animator.StringToHash("SkillSpeed");
    public static readonly int Show = Animator.StringToHash("Show");
    public static readonly int MoveSpeedScale = Animator.StringToHash("MoveSpeed");
    public static readonly int Dazuo = Animator.StringToHash("Dazuo");
    public static readonly int Appear = Animator.StringToHash("Appear");
    public static readonly int ShouJiIndex = Animator.StringToHash("ShouJiIndex");
    public static readonly int IsShouJi = Animator.StringToHash("IsShouJi");
    public static readonly int UIIdleIdx = Animator.StringToHash("UIIdleIdx");
    public static readonly int Mount = Animator.StringToHash("Mount");
    public static readonly int MountIndex = Animator.StringToHash("MountIndex");
    public static readonly int Dir = Animator.StringToHash("Dir");
    public static readonly int CasterSkill = Animator.StringToHash("CasterSkill");
    public static readonly int HurtIndex = Animator.StringToHash("HurtIndex");
}

/// <summary>Clips of jointed models.</summary>
public static class SkelAnimatorParamDefine
{
    public const string Idle = "idle",
        Run = "run",
        Death = "death",
        Open = "open",
        Skill = "skill",
        Drop = "drop";

    private static readonly string[] s_skills = [Skill + "0", Skill + "1", Skill + "2", Skill + "3", Skill + "4"];

    /// <summary>
    /// The cast turns a negative index into a huge number, so one comparison guards both ends of
    /// the table. 2 returns the ready "skill2"; 7 and -1 lie outside and are built on the spot as
    /// "skill7" and "skill-1".
    /// </summary>
    public static string GetSkill(int index) => (uint)index < s_skills.Length ? s_skills[index] : Skill + index;
}

/// <summary>Moves an actor's model. Jointed models have their clips called by name; this one adds what a hit does, and keeps all values.</summary>
public class ActorAnimator : ActorCmpt
{
    private readonly ActorAnimatorAgent m_agent = new();

    /// <summary>An animator of the engine that shall follow the values too.</summary>
    public Animator? MainAnimator
    {
        get;
        set
        {
            if (field == value)
                return;
            // The agent keeps a list, so the old animator must leave it or it would go on
            // receiving values beside the new one.
            if (field != null)
                m_agent.RmvAnimator(field);
            field = value;
            if (value == null)
                return;
            DEngineUtil.AddBehaviour<AnimEventBehaviour>(value.sceneObject);
            m_agent.AddAnimator(value);
        }
    }

    public override void OnDestroy() => MainAnimator = null;

    public override void Awake()
    {
        AddEventListener(ActorEventType.ModelCreated, OnModelCreate);
        AddEventListener(ActorEventType.ModelShow, OnModelShow);
        // A model made before this part was added has already sent its event, so the check is made
        // once by hand.
        OnModelCreate();
    }

    /// <summary>A model that arrives while its actor walks, walks.</summary>
    protected virtual void OnModelCreate()
    {
        if (Entity != null && Entity.CurrState == ActorStateID.Move)
            OwnActor.Display?.UpdateDisplaySkelAnim(SkelAnimatorParamDefine.Run, true, false);
    }

    protected virtual void OnModelShow() { }

    public virtual void SetBool(int id, bool value) => m_agent.SetBool(id, value);

    public virtual void SetFloat(int id, float value) => m_agent.SetFloat(id, value);

    public virtual void SetInteger(int id, int value)
    {
        m_agent.SetInteger(id, value);
        // Zero only stores the value. Other numbers call Squash, even when the same one is set
        // twice in a row.
        if (id == AnimatorParamDefine.ImpactId && value != 0)
            OwnActor.Display?.Model?.GetModel(ModelType.MainModelType)?.Look?.Squash();
    }
}
