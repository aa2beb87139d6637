namespace Holm.Battle;

/// <summary>A beam between two points, which hurts whoever stands in it.</summary>
public sealed class RayBullet : Bullet
{
    public override string name => "RayBullet";
    public override EntityTypeDefine GetTypeId() => EntityTypeDefine.EntityRayBullet;
    public override void SelfDestroy() => FMemPool<RayBullet>.Instance.Free(this);

    public bool Create(CreateBulletBaseParam baseParam, CreateRayBulletParam rayParam) => throw new NotImplementedException();
}

public struct CreateRayBulletParam
{
    public SkillElemBullet elemData;
    public TSVector initPos;
    public TSVector initForward;
    public bool hasDestPos;
    public TSVector destPos;
    public ActorEntity? target;

    public static CreateRayBulletParam CreateParam(in CreatFlyBulletParam flyParam) => new()
    {
        elemData = flyParam.elemData, initPos = flyParam.initPos, initForward = flyParam.initForward, hasDestPos = flyParam.hasDestPos, destPos = flyParam.destPos,
        target = flyParam.target,
    };
}
