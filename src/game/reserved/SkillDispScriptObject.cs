using Holm.Battle;

namespace Holm.Game;

/// <summary>The asset that carries one skill timeline.</summary>
public sealed class SkillDispScriptObject
{
    public int m_skillDispId;
    public SkillDispData m_skillDispData = new();
}
