namespace Holm.Battle;

/// <summary>A bullet that flies. Its hits and its special paths have files of their own.</summary>
public sealed partial class FlyBullet : Bullet
{
    public FlyBulletVisualInterface VisualInter { get; } = new();
    public SkillElemBullet m_elemData = null!;
    public SkillBulletData m_bulletData = null!;

    public override string name => "FlyBullet";
    public override EntityTypeDefine GetTypeId() => EntityTypeDefine.EntityFlyBullet;
    public override void SelfDestroy() => FMemPool<FlyBullet>.Instance.Free(this);

    public bool Create(CreateBulletBaseParam baseParam, CreatFlyBulletParam flyBulletParam) => throw new NotImplementedException();

    /// <summary>Ends the bullet at its next step.</summary>
    public void MarkWaitDestroy() => throw new NotImplementedException();
}

/// <summary>Calls of a flying bullet's visual.</summary>
public sealed class FlyBulletVisualInterface
{
    /// <summary>Distance flown, range, scale.</summary>
    public Action<FP, FP, TSVector>? FlyBulletScaleChage;

    public void Clear() => FlyBulletScaleChage = null;
}

public struct CreatFlyBulletParam
{
    public SkillElemBullet elemData;
    public TSVector initPos;
    public TSVector initForward;
    public bool hasDestPos;
    public TSVector destPos;
    public ActorEntity? target;
    public FP damageRatio;
    public FP fiveEleDamageRatio;

    /// <summary>Multiplies the element's range.</summary>
    public FP rangeRatio;

    /// <summary>Whom the bullet passes at first: it comes from there.</summary>
    public ActorEntity? firstIgnorActor;
    public bool fromCastBullet;
    public SkillShootPointNumLimit? m_shardLimit;

    public static CreatFlyBulletParam CreateParam(SkillElemBullet elemData, SkillShootPointNumLimit? limit) => new()
    {
        elemData = elemData, initPos = TSVector.one, initForward = TSVector.one, destPos = TSVector.one, damageRatio = FP.One, fiveEleDamageRatio = FP.One,
        rangeRatio = FP.One, fromCastBullet = true, m_shardLimit = limit,
    };
}
