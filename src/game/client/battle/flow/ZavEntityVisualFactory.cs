/*
 * Keeps a table of which methods make and free the visual of each entity type, and a switch for
 * whether battles are shown. Init fills the table, and ApplyEntityVisualFactoru hands it to the
 * factory of a battle, which therefore has to come after Init. Actors then go through
 * ActorManager, dropped things through DropItemMgr and bullets through BulletFactory, while the
 * level's logic borrows the one visual that BattleSys owns.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>Whether battles are shown at all: not while one catches up on frames that it has missed.</summary>
public static class BattleVisualState
{
    /// <summary>
    /// Shared by the whole program. RelayBattleMgr sets it to true at the start of each update, and
    /// to false again while its client still catches up.
    /// </summary>
    public static bool Visible { get; set; } = true;
}

/// <summary>Says what shows each kind of the simulation's things.</summary>
public static class ZavEntityVisualFactory
{
    private static readonly List<(EntityTypeDefine type, AllocVisual create, FreeVisual free)> m_listRegInfo = [];

    /// <summary>For tools that play many battles unseen: monsters, weapons and shots get nothing that shows them.</summary>
    internal static bool IsBare { get; set; }

    /// <summary>Once for the program.</summary>
    public static void Init()
    {
        // Any entry counts as a sign that this has run, so a RegFactory call from elsewhere must
        // come after Init, or the types below would be left out.
        if (m_listRegInfo.Count > 0)
            return;
        // These types share one pair of methods; CreateActorVisual passes the type on, so that
        // ActorManager can tell them apart.
        foreach (
            var type in (ReadOnlySpan<EntityTypeDefine>)
                [
                    EntityTypeDefine.EntityHero,
                    EntityTypeDefine.EntityMonster,
                    EntityTypeDefine.EntityGridItem,
                    EntityTypeDefine.EntityPlayer,
                    EntityTypeDefine.EntityWall,
                    EntityTypeDefine.EntityBagWeapon,
                    EntityTypeDefine.EntityRobotAssist,
                    EntityTypeDefine.EntityPet,
                ]
        )
            RegFactory(type, CreateActorVisual, FreeActorVisual);
        // Each bullet type names its entity class and its visual class twice, for making and for
        // freeing, and the two must agree.
        RegFactory(
            EntityTypeDefine.EntityFlyBullet,
            BulletFactory<FlyBullet, FlyBulletVisual>.CreateBulletVisual,
            BulletFactory<FlyBullet, FlyBulletVisual>.DestroyBulletVisual
        );
        RegFactory(
            EntityTypeDefine.EntityRayBullet,
            BulletFactory<RayBullet, RayBulletVisual>.CreateBulletVisual,
            BulletFactory<RayBullet, RayBulletVisual>.DestroyBulletVisual
        );
        RegFactory(
            EntityTypeDefine.EntityShootPointBullet,
            BulletFactory<ShootPointBullet, ShootPointBulletVisual>.CreateBulletVisual,
            BulletFactory<ShootPointBullet, ShootPointBulletVisual>.DestroyBulletVisual
        );
        RegFactory(
            EntityTypeDefine.EntityLightChainBullet,
            BulletFactory<LightChainBullet, LightChainBulletVisual>.CreateBulletVisual,
            BulletFactory<LightChainBullet, LightChainBulletVisual>.DestroyBulletVisual
        );
        RegFactory(EntityTypeDefine.BattleLevelLogic, CreateBattleLevelLogicVisual, DestroyBattleLevelLogicVisual);
        RegFactory(EntityTypeDefine.EntityDropItem, CreateDropItemVisual, FreeDropItemVisual);
    }

    /// <summary>
    /// Doesn't look for an earlier entry: a type that is added twice is handed to the factory
    /// twice, in the order of the calls.
    /// </summary>
    public static void RegFactory(EntityTypeDefine typeId, AllocVisual allocAction, FreeVisual freeAction) =>
        m_listRegInfo.Add((typeId, allocAction, freeAction));

    /// <summary>Hands all of them to a new battle, before it makes its first thing.</summary>
    public static void ApplyEntityVisualFactoru(EntityVisualFactory factory)
    {
        // IsBare is read at this moment, so a change of it reaches only the battles that are set
        // up afterwards.
        foreach (var (type, create, free) in m_listRegInfo)
            if (!IsBare || !IsCrowd(type))
                factory.RegVisualFactory(type, create, free);
    }

    /// <summary>
    /// Heroes, players, walls, pets and dropped things are not in this list and keep their visuals
    /// in a bare battle too.
    /// </summary>
    private static bool IsCrowd(EntityTypeDefine type) =>
        type
            is EntityTypeDefine.EntityMonster
                or EntityTypeDefine.EntityBagWeapon
                or EntityTypeDefine.EntityFlyBullet
                or EntityTypeDefine.EntityRayBullet
                or EntityTypeDefine.EntityShootPointBullet
                or EntityTypeDefine.EntityLightChainBullet;

    /// <summary>
    /// An entity of another class is logged and gets no visual, so the battle goes on without
    /// showing it.
    /// </summary>
    private static IEntityVisual? CreateActorVisual(EntityTypeDefine typeId, Entity entity)
    {
        if (entity is ActorEntity actor)
            return ActorManager.Instance.CreateActor(typeId, actor);
        DLogger.Error("invalid entity type: {0}", entity.GetType().Name);
        return null;
    }

    private static void FreeActorVisual(EntityTypeDefine typeId, IEntityVisual visual)
    {
        if (visual is GameActor actor)
            ActorManager.Instance.DestroyActor(actor);
    }

    /// <summary>
    /// An entity of another class becomes null here, and Create is called with that.
    /// </summary>
    private static IEntityVisual? CreateDropItemVisual(EntityTypeDefine typeId, Entity entity) =>
        DropItemMgr.Instance.Create(entity as DropItemEntity);

    private static void FreeDropItemVisual(EntityTypeDefine typeId, IEntityVisual visual)
    {
        if (visual is not DropItemVisual item)
            return;
        item.Destroy();
        DropItemMgr.Instance.Remove(item);
    }

    private static IEntityVisual? CreateBattleLevelLogicVisual(EntityTypeDefine typeId, Entity entity)
    {
        // The skill editor gets no visual for the level's logic. DestroyBattleLevelLogicVisual
        // makes the same test, so the two must change together.
        if (GameRuntime.IsSkillEditor)
            return null;
        // No new visual is made: the shared one changes its owner, so it serves one level logic at
        // a time.
        BattleSys.Instance.LogicVisual.SetOwner(entity);
        return BattleSys.Instance.LogicVisual;
    }

    private static void DestroyBattleLevelLogicVisual(EntityTypeDefine typeId, IEntityVisual visual)
    {
        // Only the owner is taken away; the visual stays for the next battle.
        if (!GameRuntime.IsSkillEditor)
            BattleSys.Instance.LogicVisual.SetOwner(null);
    }
}
