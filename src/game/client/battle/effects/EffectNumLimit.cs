namespace Holm.Game;

/// <summary>Kinds of effects that are counted together.</summary>
public enum EffectNumLimitType
{
    NotLimit,
    HitEffect,
    SkillEffect,
    MergeEffect,
    CollectSuccEffect,
    DeadEffect,
    BronEffect,
    LineSkillEffect,
    OtherSpecialEffects,
    MapEffects,
    MaxEnumCnt,
}

/// <summary>Counts the living effects of each kind and knows how many there may be.</summary>
public sealed class EffectNumLimitCtrl
{
    private static readonly int[] m_effectNumLimitCnt = [500, 100, 100, 50, 4, 10, 15, 20, 20, 10];

    private readonly int[] m_effectNumRecord = new int[(int)EffectNumLimitType.MaxEnumCnt];

    public int GetCnt(EffectNumLimitType type) => m_effectNumRecord[(int)type];

    public int GetEffectLimitCnt(EffectNumLimitType type) => m_effectNumLimitCnt[(int)type];

    public void AddCnt(EffectNumLimitType type) => m_effectNumRecord[(int)type]++;

    public void DecCnt(EffectNumLimitType type)
    {
        if (--m_effectNumRecord[(int)type] < 0)
            DLogger.EditorFatal("effectNum error.");
    }

    public bool CheckCnt(EffectNumLimitType type) => type == EffectNumLimitType.NotLimit || GetCnt(type) < GetEffectLimitCnt(type);
}

/// <summary>As what an effect is counted, and whether it comes in any case.</summary>
public readonly record struct EffectNumLimitParam(EffectNumLimitType LimitType, bool ForceCreate = false);
