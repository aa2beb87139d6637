namespace Holm.Battle;

/// <summary>One target of a shot.</summary>
public sealed class SkillShootTargetData(
    ActorEntity? target, bool isMiss, bool isDead, TSVector inDir, FP damageRatio, FP fiveEleDamageRatio, int magicType, bool isCrit)
{
    public TSVector m_inDir = inDir;
    public ActorEntity? m_target = target;
    public bool m_isMiss = isMiss;
    public bool m_isDead = isDead;
    public bool m_isCrit = isCrit;
    public FP m_damageRatio = damageRatio;
    public FP m_fiveEleDamageRatio = fiveEleDamageRatio;
    public int m_magicType = magicType;

    /// <summary>The how manieth target of its play and shoot id it was; 0 when hit again.</summary>
    public int m_shootIndex;
}

/// <summary>A shot: whom a bullet, an area or a rule has hit, and how.</summary>
public sealed class SkillTriggleShootData
{
    public List<SkillShootTargetData> m_listTarget = [];
    public int m_shootId;
    public TSVector m_damageHitPos;
    public TSVector m_bulletHitPos;
    public bool m_isFromFlyObjHit;
    public TSVector m_trigleRuleEventPos;
    public ActorEntity? m_TrigleRuleEventIgnoreEntity;
    public bool LastBullet;
    public bool FirstBullet;

    public SkillTriggleShootData() { }

    public SkillTriggleShootData(ActorEntity? target, int shootId, TSVector shootInDir, DamageInfo? dmgInfo) => Set(target, shootId, shootInDir, dmgInfo);

    public bool IsHaveTargetData => m_listTarget.Count > 0;

    public void Set(ActorEntity? target, int shootId, TSVector shootInDir, DamageInfo? dmgInfo)
    {
        m_shootId = shootId;
        m_listTarget.Clear();
        AddTarget(target, shootInDir, dmgInfo);
    }

    /// <summary>Each target is hit from where the shot was made.</summary>
    public void Set(List<ActorEntity> targetList, int shootId, TSVector creatorPos, DamageInfo? dmgInfo)
    {
        m_shootId = shootId;
        m_listTarget.Clear();
        foreach (var target in targetList) AddTarget(target, target.Position - creatorPos, dmgInfo);
    }

    public void Reset(int shootId)
    {
        m_shootId = shootId;
        m_listTarget.Clear();
        m_isFromFlyObjHit = LastBullet = false;
        m_bulletHitPos = TSVector.zero;
    }

    public void AddTarget(
        ActorEntity? target, bool isMiss, bool isDead, TSVector inDir, FP DamageRatio, FP fiveDamageRatio, int magicType, bool isCrit) =>
        m_listTarget.Add(new SkillShootTargetData(target, isMiss, isDead, inDir, DamageRatio, fiveDamageRatio, magicType, isCrit));

    private void AddTarget(ActorEntity? target, TSVector inDir, DamageInfo? dmgInfo)
    {
        if (dmgInfo == null) AddTarget(target, false, false, inDir, FP.One, FP.One, 0, false);
        else AddTarget(target, dmgInfo.isMiss, dmgInfo.isDead, inDir, dmgInfo.m_damageRatio, FP.One, dmgInfo.magicType, dmgInfo.isCrit);
    }
}

/// <summary>What hit the scene, where and how.</summary>
public sealed class HitWallTriggerData
{
    public int shootId;
    public int wallLayer;
    public TSVector hitPos;
    public TSVector hitNormal;
    public TSVector hitInDir;
    public Bullet? m_hitBullet;
}
