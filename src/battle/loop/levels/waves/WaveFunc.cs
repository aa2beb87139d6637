/*
 * Decides frame by frame whether a waiting wave starts; LevelWave gets its trigger from Create and
 * lets go of it once Trigger returns true.
 */
namespace Holm.Battle;

/// <summary>Decides when a wave may start.</summary>
public abstract class WaveFuncBase
{
    /// <summary>Takes the time since the waves began.</summary>
    public abstract bool Trigger(FP time);

    /// <summary>
    /// Any other trigger type is treated as a start by time.
    /// </summary>
    public static WaveFuncBase Create(LevelWaveConfig cfg, LevelMonsterMgr monsterMgr) =>
        cfg.WaveTriggerType == (byte)LevelWaveTriggerType.TYPE_TRIGGER_ALL_THE_OTHERS_END
            ? new WaveFuncByOthersEnd(monsterMgr)
            : new WaveFuncByTime(cfg);
}

public sealed class WaveFuncByTime(LevelWaveConfig cfg) : WaveFuncBase
{
    /// <summary>
    /// Measured from the start of the waves, not from this wave's creation: one created at 10 with
    /// a parameter of 8 starts at once.
    /// </summary>
    public override bool Trigger(FP time) => time >= cfg.TriggerParam;
}

public sealed class WaveFuncByOthersEnd(LevelMonsterMgr monsterMgr) : WaveFuncBase
{
    public override bool Trigger(FP time) => monsterMgr.CheckCanTriggerTypeOthersEnd();
}
