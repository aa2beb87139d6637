namespace Holm.Battle;

/// <summary>What only an actor's picture needs.</summary>
public sealed class ActorVisualRuntime(ActorEntity actor)
{
    public int SkillAnimIndex { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public FP SkillAnimScale { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
}
