namespace Holm.Battle;

public enum SkillCDMode
{
    CD_MODE_NORMAL,

    /// <summary>The skill cools down from the moment it is cast.</summary>
    CD_MODE_IGNORE_DURATION,
}

/// <summary>How far one skill of one actor is: playing, cooling down, or ready.</summary>
public sealed class SkillCDCtrl
{
    public FP m_baseCDTime;

    /// <summary>How long the current status lasts.</summary>
    public FP TotalStatusTime { get; set; }
    public uint SkillID { get; private set; }
    public SkillCDStatus Status { get; set; }
}
