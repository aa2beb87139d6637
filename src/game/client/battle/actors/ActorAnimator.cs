namespace Holm.Game;

using Holm.Battle;

/// <summary>The values by which visuals steer whatever moves a model.</summary>
public static class AnimatorParamDefine
{
    public static readonly int Moving = Animator.StringToHash("Moving");
    public static readonly int SkillIndex = Animator.StringToHash("SkillIndex");
    public static readonly int ImpactId = Animator.StringToHash("ImpactId");
    public static readonly int Death = Animator.StringToHash("Death");
    public static readonly int SkillSpeedScale = Animator.StringToHash("SkillSpeed");
    public static readonly int Show = Animator.StringToHash("Show");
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
}

/// <summary>Moves an actor's model. This one is for jointed models, whose clips are called by name: it only adds what a hit does.</summary>
public class ActorAnimator : ActorCmpt
{
    public override void Awake()
    {
        AddEventListener(ActorEventType.ModelCreated, OnModelCreate);
        AddEventListener(ActorEventType.ModelShow, OnModelShow);
        OnModelCreate();
    }

    /// <summary>A model that arrives while its actor walks, walks.</summary>
    protected virtual void OnModelCreate()
    {
        if (Entity != null && Entity.CurrState == ActorStateID.Move)
            OwnActor.Display?.UpdateDisplaySkelAnim(SkelAnimatorParamDefine.Run, true, false);
    }

    protected virtual void OnModelShow() { }

    public virtual void SetBool(int id, bool value) { }

    public virtual void SetFloat(int id, float value) { }

    public virtual void SetInteger(int id, int value)
    {
        if (id == AnimatorParamDefine.ImpactId && value != 0)
            OwnActor.Display?.Model?.GetModel(ModelType.MainModelType)?.Look?.Squash();
    }
}
