/*
 * Defines the kinds and states of dropped items and the base entity that holds an item's
 * configuration, target player and timings.
 */
namespace Holm.Battle;

/// <summary>
/// Configured numbers are cast to this type, so the order matters: SILVER_COIN_CHEST is 1 and
/// ADD_BAG_ITEM is 5.
/// </summary>
public enum DropItemFuncType
{
    NONE_TYPE,
    SILVER_COIN_CHEST,
    RANDOM_BUIL_CHEAT,
    MONSTER_BOOTY_COIN,
    ADD_BOOTYS,
    ADD_BAG_ITEM,
}

public enum DropItemState
{
    /// <summary>
    /// Being 0, this is the state of a new entity without any assignment.
    /// </summary>
    Appear,
    Idle,
    Collecting,
    Destroy,
}

/// <summary>An item on the field that flies to its player and then gives its reward.</summary>
public class DropItemEntity(BattleContext context) : Entity(context)
{
    public DropItemFuncType FuncType;
    public DropItemState ItemState;
    public BattleDropItemCfg DropItemCfg { get; private set; } = null!;
    public BattlePlayer TargetPlayer { get; private set; } = null!;
    public TSVector FromActorPos { get; private set; }
    public FP CreateTime { get; protected set; }
    public FP AppearTime { get; protected set; }
    public FP CollectTime { get; protected set; }
    public override string name => "DropItemEntity";
    public override EntityTypeDefine GetTypeId() => EntityTypeDefine.EntityDropItem;
    public virtual List<WeaponComposeData>? GetDropResultList() => null;
}
