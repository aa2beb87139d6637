/*
 * Describes a sound to play: SkillElemSoundConfig says which one and where, SkillElemSound how it
 * repeats and stops, on top of the triggers inherited from SkillElemData.
 */
namespace Holm.Battle;

public enum SkillSoundPosType
{
    SoundCaster,
    SoundTarget,
    SoundHitPos,
}

public enum SkillSoundPlayStopType
{
    SoundPlayStopAuto,
    SoundPlayStopSkillTime,
    SoundPlayStopCustomTime,
}

/// <summary>Plays a sound.</summary>
public sealed class SkillElemSound : SkillElemData
{
    public SkillElemSoundConfig m_audioConfig = new();
    public bool m_mulPlay;
    public FP m_mulPlayInterval;
    public int m_mulPlayCnt;
    public bool m_isStopWhenSkillEnd;
    /// <summary>
    /// Unset, it is SoundPlayStopAuto, the enum's 0.
    /// </summary>
    public SkillSoundPlayStopType m_soundStopType;
    public FP m_customPlayTime;
}

public sealed class SkillElemSoundConfig : DDataPropertyBase
{
    public bool m_useSoundGroup;
    public int m_soundGroupID;
    public int m_soundResId;
    public SkillSoundPosType m_posType;
}
