namespace Holm.Battle;

/// <summary>Owns the battle's bullets and moves them on, after the actors.</summary>
public sealed class BulletMgr : BattleSystem
{
    public List<Bullet> m_listBullet = [];
    public long BulletBeHitParamGid;

    public CreateBulletBaseParam CreateBaseParam(ActorEntity caster, uint skillId, SkillAttrDamageData[] attrData, SkillPlayData? playData) =>
        throw new NotImplementedException();

    public SkillRepeatMgr? GetRepeatMgr(in CreateBulletBaseParam baseParam) => throw new NotImplementedException();

    public void CreateFlyBullet(in CreateBulletBaseParam baseParam, in CreatFlyBulletParam flyParam, SkillBulletHandle.CreateBulletCallBack? callback) =>
        throw new NotImplementedException();

    public void CreateRayBullet(in CreateBulletBaseParam baseParam, in CreateRayBulletParam rayParam, SkillBulletHandle.CreateBulletCallBack? callback) =>
        throw new NotImplementedException();

    public void CreateLightChainBullet(in CreateBulletBaseParam baseParam, in CreatLightChainBulletParam chainParam) => throw new NotImplementedException();

    /// <summary>Places an area by its own rules, around a target if it needs one.</summary>
    public ShootPointBullet? CreateShootPointBullet(
        in CreateBulletBaseParam baseParam, SkillElemShootPoint elemData, ActorEntity? target, SkillShootPointNumLimit? sharedLimit, FP damageRatio,
        FP fiveDamageRatio, TSVector initForward, uint sourceTargetActorId, uint sourceHandleGid) => throw new NotImplementedException();

    /// <summary>Places an area at a point.</summary>
    public ShootPointBullet? CreateShootPointBullet(
        in CreateBulletBaseParam baseParam, SkillElemShootPoint elemData, TSVector initPos, TSVector initForward, SkillShootPointNumLimit? sharedLimit,
        ActorEntity? bindEntity, Bullet? bindBullet, uint sourceTargetActorId, uint sourceHandleGid) => throw new NotImplementedException();

    /// <summary>Ends an area, unless the object serves another one by now.</summary>
    public void DestroyBindShootPointBullet(ShootPointBullet bullet, uint bindSeq) => throw new NotImplementedException();
    public void DestoryBindNormalBullet(Bullet bullet) => throw new NotImplementedException();
    public void ClearBullet() => m_listBullet.Clear();

    /// <summary>Ends the flying bullets that are aimed at a side.</summary>
    public void ClearFlyBulletBySide(ActorEntitySide side) => throw new NotImplementedException();
    public void SendCheckHiBulletEvent(BulletBeHitParam param) => throw new NotImplementedException();
    public List<Bullet> GetBulletsForDebug() => m_listBullet;
}
