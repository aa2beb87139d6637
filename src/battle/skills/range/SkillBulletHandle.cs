namespace Holm.Battle;

/// <summary>Fires the bullets of an element while its skill plays.</summary>
public sealed class SkillBulletHandle
{
    /// <summary>Hears of a bullet that has just been made.</summary>
    public delegate void CreateBulletCallBack(SkillBulletType bulletType, Bullet bullet);
}
