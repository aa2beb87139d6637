namespace Holm.Battle;

/// <summary>Chooses the host's functions that make and free an entity's visual.</summary>
public enum EntityTypeDefine
{
    EntityHero = 1,
    EntityMonster,
    EntityFlyBullet,
    EntityLightChainBullet,
    EntityRayBullet,
    EntityShootPointBullet,
    BattleLevelLogic,
    EntityGridItem,
    EntityDropItem,
    EntityMapGridItem,
    EntityXianFaPlayer,
    EntityPlayer,
    EntityWall,
    EntityBagWeapon,
    EntityRobotAssist,
    EntityPet,
}
