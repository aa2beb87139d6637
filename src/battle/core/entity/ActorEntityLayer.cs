/*
 * Turns sides and bullet hit masks into layer numbers for collision tests; where a layer alone is
 * not enough, a tag comes back through an out parameter and belongs with it.
 */
namespace Holm.Battle;

/// <summary>Which of the host's collision layers bullets and shields use.</summary>
public static class ActorEntityLayer
{
    public static int GetSceneColliderLayerMask(SkillBulletHitLayerMask mask) => throw new NotImplementedException();
    public static int GetAllSceneColliderLayerMask() => throw new NotImplementedException();
    public static int GetShiledLayer(ActorEntitySide actorSide, out int colliderTag) => throw new NotImplementedException();
    public static int GetBulletSceneColliderLayer(ActorEntitySideFilter filter, SkillBulletHitLayerMask mask, out int exceptTag) => throw new NotImplementedException();
}
