/*
 * Gives bullets a common entity base that carries a skill id.
 */
namespace Holm.Battle;

public abstract class Bullet : Entity
{
    public uint m_skillId;
}
