namespace Holm.Battle;

/// <summary>Which of the host's collision layers bullets and shields use.</summary>
public static class ActorEntityLayer
{
    public static int GetSceneColliderLayerMask(SkillBulletHitLayerMask mask) =>
        (mask.m_maskGround ? Bit(BattleLayer.WalkerLayer) : 0)
        | (mask.m_maskWall ? Bit(BattleLayer.BounderLayer) : 0)
        | (mask.m_maskItem ? Bit(BattleLayer.ColliderSceneBoxLayer) : 0);

    public static int GetAllSceneColliderLayerMask() =>
        Bit(BattleLayer.WalkerLayer) | Bit(BattleLayer.BounderLayer) | Bit(BattleLayer.ColliderSceneBoxLayer);

    /// <summary>The layer of an actor's shield. The sides of player-versus-player battles share one and differ by their tag.</summary>
    public static int GetShiledLayer(ActorEntitySide actorSide, out int colliderTag)
    {
        colliderTag = GetPvpTag(actorSide);
        if (actorSide == ActorEntitySide.SideDef)
            return BattleLayer.ColliderDefBox;
        return actorSide == ActorEntitySide.SideAtk || colliderTag > 0 ? BattleLayer.ColliderAtkBox : 0;
    }

    /// <summary>The layers that a bullet hits, and the tag of those in them that it passes.</summary>
    public static int GetBulletSceneColliderLayer(ActorEntitySideFilter filter, SkillBulletHitLayerMask mask, out int exceptTag)
    {
        exceptTag = filter.GetExceptTag();
        var box = (filter.m_side, filter.m_filterEnemy) switch
        {
            (ActorEntitySide.SideAtk, true) or (ActorEntitySide.SideDef, false) => Bit(BattleLayer.ColliderDefBox),
            (ActorEntitySide.SideAtk, false) or (_, true) => Bit(BattleLayer.ColliderAtkBox),
            _ => 0,
        };
        return GetSceneColliderLayerMask(mask) | box;
    }

    internal static int GetPvpTag(ActorEntitySide side) =>
        side is >= ActorEntitySide.SidePvp1 and < ActorEntitySide.SidePvpMax ? (int)side - 2 : 0;

    private static int Bit(int layer) => 1 << (layer & 31);
}
