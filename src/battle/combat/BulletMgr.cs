namespace Holm.Battle;

/// <summary>Owns the battle's bullets. Nobody shoots any yet: attacks hit at once.</summary>
public sealed class BulletMgr : BattleSystem
{
    public List<Bullet> m_listBullet = [];

    public void ClearBullet() => m_listBullet.Clear();
}
