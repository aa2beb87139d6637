namespace Holm.Battle;

/// <summary>The skill or buff from which an impact comes.</summary>
public sealed class SkillImpactSource
{
    public uint m_skillId;
    public int m_buffId;
    public uint m_subSkillld;

    public void Clear()
    {
        m_skillId = m_subSkillld = 0;
        m_buffId = 0;
    }
}
