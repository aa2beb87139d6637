namespace Holm.Battle;

/// <summary>Decides when a wave may start.</summary>
public abstract class WaveFuncBase
{
    public abstract bool Trigger(FP time);
}
