namespace Holm.Battle;

/// <summary>Owns the battle's bullets.</summary>
public sealed class BulletMgr : BattleSystem
{
    public List<Bullet> m_listBullet = [];

    public void ClearBullet() => throw new NotImplementedException();
}
