namespace Holm.Battle;

/// <summary>Answers which actors a shape on the ground touches, in the order of their side's list.</summary>
public sealed class ActorPhysics(ActorEntityMgr ownMgr)
{
    public void RaycastActor(TSVector startPos, TSVector dir, FP dist, List<ActorEntity> listResult, ActorEntitySide side, SkillDispTargetType targetType, ActorEntity? caster) => throw new NotImplementedException();
    public void SphereCastActor(TSVector startPos, FP radius, TSVector dir, FP dist, List<ActorEntity> listResult, ActorEntitySide side, SkillDispTargetType targetType, ActorEntity? caster, bool isSimpleWorld, int limitLevel) => throw new NotImplementedException();
    public void SphereOverlapActor(TSVector centerPos, FP radius, List<ActorEntity> listResult, ActorEntitySideFilter side, SkillDispTargetType targetType) => throw new NotImplementedException();
    public void RangeOverlapActor(TSVector centerPos, FP radius, TSVector forward, FP degree, List<ActorEntity> listResult, ActorEntitySideFilter side, SkillDispTargetType targetType) => throw new NotImplementedException();
    public void BoxOverlapActor(TSVector center, FP width, FP length, TSVector forward, List<ActorEntity> listResult, ActorEntitySideFilter side, SkillDispTargetType targetType) => throw new NotImplementedException();

    public static bool CheckLineOverlapCircle(TSVector2 p1, TSVector2 p2, TSVector2 center, FP radius) => throw new NotImplementedException();
    public static bool CheckLineOverlapAABBBox(TSVector2 p1, TSVector2 p2, TSVector2 center, TSVector2 size) => throw new NotImplementedException();
    public static bool CheckBoxOverlapCircle(in BoxVer box, TSVector2 center, FP radius) => throw new NotImplementedException();
    public static bool CheckBoxOverlapAABBBox(in BoxVer box, in AABBBoxVer aabb) => throw new NotImplementedException();
    public static bool CheckBoxOverlapAABBBox(in BoxVer box, TSVector2 center, TSVector2 size) => throw new NotImplementedException();
}
