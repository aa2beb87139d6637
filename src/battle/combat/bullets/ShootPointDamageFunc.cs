namespace Holm.Battle;

/// <summary>Hurts whoever is in the area. All damage of areas is done here.</summary>
public sealed class ShootPointDamageFunc : IShootPointFunc
{
    public void Init(
        BattleContext context, uint skillId, uint subSkillId, SkillAttrDamageData[] damageAttr, SkillRepeatMgr repeatMgr, SkillImpactData impactData,
        SkillShootTestParam testParam, SkillShootPointFireCount countParam, SkillShootPointNumLimit? shareLimit, FP damageRatio, FP fiveDamageRatio,
        bool lastBullet, bool firstBullet, FP buffImpactScale) => throw new NotImplementedException();

    public void SetPosition(TSVector pos) => throw new NotImplementedException();
    public void SetForward(TSVector forward) => throw new NotImplementedException();
    public void SetScale(FP scaleNum) => throw new NotImplementedException();
    public void SetTargetType(SkillDispTargetType type) => throw new NotImplementedException();
    public void SetBulletImapctData(BulletImapctDatas data) => throw new NotImplementedException();
    public void CheckFirstFireOnFree(FP nowTime, int shootId, ActorEntitySideFilter side) => throw new NotImplementedException();
    public bool TryFire(FP nowTime, int shootId, ActorEntitySideFilter side) => throw new NotImplementedException();
    public void Destroy() => throw new NotImplementedException();
}
