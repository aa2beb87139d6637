namespace Holm.Battle;

/// <summary>An area that strikes by its own schedule. How it moves has a file of its own.</summary>
public sealed partial class ShootPointBullet : Bullet
{
    public ShootPointBulletVisualInterface VisualInter { get; } = new();
    public SkillElemShootPoint m_elemData = null!;

    /// <summary>Another one for each area that this object has served: so a holder knows whether it is still his.</summary>
    public uint m_sessSeq { get; private set; }
    public uint SourceTargetActorId { get; private set; }
    public uint SourceHandleGid { get; private set; }

    public override string name => "ShootPointBullet";
    public override EntityTypeDefine GetTypeId() => EntityTypeDefine.EntityShootPointBullet;
    public override void SelfDestroy() => FMemPool<ShootPointBullet>.Instance.Free(this);

    public bool Create(CreateBulletBaseParam baseParam, CreateShootPointBulletParam shootPointParam) => throw new NotImplementedException();
    public void SetDamageRatio(FP damageRatio, FP fiveDamageRatio) => throw new NotImplementedException();
}

/// <summary>Calls of an area's visual.</summary>
public sealed class ShootPointBulletVisualInterface
{
    public Action? ShowEtraEffect;
    public Action? DestroyAnim;

    public void Clear() => ShowEtraEffect = DestroyAnim = null;
}

public struct CreateShootPointBulletParam
{
    public SkillElemShootPoint elemData;
    public ActorEntity? bindEntity;
    public Bullet? m_bindBullet;
    public TSVector initPos;
    public TSVector initForward;
    public bool isBindActor;
    public bool IsInitFaward;
    public SkillShootPointNumLimit? shareLimit;
    public uint sourceTargetActorId;
    public uint sourceHandleGid;

    /// <summary>Bound to an actor. The forward that all vectors start with counts as none.</summary>
    public static CreateShootPointBulletParam CreateParam(
        SkillElemShootPoint elemData, ActorEntity? bindEntity, SkillShootPointNumLimit? shareLimit, TSVector initForward, uint sourceTargetActorId,
        uint sourceHandleGid) => new()
    {
        elemData = elemData, bindEntity = bindEntity, isBindActor = true, IsInitFaward = initForward != TSVector.forward,
        initForward = initForward != TSVector.forward ? initForward : TSVector.zero, shareLimit = shareLimit, sourceTargetActorId = sourceTargetActorId,
        sourceHandleGid = sourceHandleGid,
    };

    /// <summary>Placed at a point.</summary>
    public static CreateShootPointBulletParam CreateParam(
        SkillElemShootPoint elemData, TSVector initPos, TSVector initForward, SkillShootPointNumLimit? shareLimit, uint sourceTargetActorId,
        uint sourceHandleGid) => new()
    {
        elemData = elemData, initPos = initPos, initForward = initForward, IsInitFaward = true, shareLimit = shareLimit, sourceTargetActorId = sourceTargetActorId,
        sourceHandleGid = sourceHandleGid,
    };
}
