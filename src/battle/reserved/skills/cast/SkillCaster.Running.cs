namespace Holm.Battle;

public sealed partial class SkillCaster
{
    /// <summary>Turns the actor to where the run aims, while its target lives.</summary>
    public void AdjustSkillForward(SkillPlayData playData)
    {
        if (!ActorEntityHelper.IsDied(playData.m_targetActor) && playData.TryGetDestPosition(out var destination))
            m_actor.MoveCmpt?.SetForwardToTarget(destination);
    }
}
