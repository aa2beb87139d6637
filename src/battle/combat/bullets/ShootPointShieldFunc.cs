/*
 * Fills the place of an IShootPointFunc with empty calls: TryFire answers false whatever it is
 * given, so an area that uses it hits nobody and holds nothing to release.
 */
namespace Holm.Battle;

/// <summary>For areas that are only to be seen.</summary>
public sealed class ShootPointShieldFunc : IShootPointFunc
{
    public void SetPosition(TSVector pos) { }
    public void SetForward(TSVector forward) { }
    public void SetScale(FP scaleNum) { }
    public void SetTargetType(SkillDispTargetType type) { }
    public void SetBulletImapctData(BulletImapctDatas data) { }
    public void CheckFirstFireOnFree(FP nowTime, int shootId, ActorEntitySideFilter side) { }
    public bool TryFire(FP nowTime, int shootId, ActorEntitySideFilter side) => false;
    public void Destroy() { }
}
