/*
 * Turns a config row into a passive skill of one player. The factory picks the class, Start stores
 * the row and the owner and then calls OnStart, and GamePlaySkillCtrl keeps the skill and passes
 * on later events. Some skills act or register data at once, some also treat each bag weapon made
 * later, and others wait for the fight stage to count gold or weapons. Skills are started again
 * when they come back from an earlier stage, so those that pay out once check m_isNewSelect.
 * Attribute skills all end in AddAttr, which hands the library to the player.
 */
namespace Holm.Battle;

/// <summary>
/// GamePlaySkillCtrl casts the config's function type to this enum, so the numbers are data: they
/// run from 1 to 22, and GPSF_GoldAddAttr is 13. New kinds belong at the end, or the later ones
/// shift.
/// </summary>
public enum GamePlaySkillFuncType
{
    GPSF_GetGoldNow = 1,
    GPSF_InterestGold,
    GPSF_MainWeaponAndBagWeaponAddAttr,
    GPSF_PlayerAddAttr,
    GPSF_RandomXPiecesUpLevel,
    GPSF_AllWeaponAddAttr,
    GPSF_AllMonsterAddBuff,
    GPSF_LevelWaveEndAddGold,
    GPSF_AddExp,
    GPSF_NextRandomAddItem,
    GPSF_AddRandomItemWidget,
    GPSF_AddAffixToGridTarget,
    GPSF_GoldAddAttr,
    GPSF_BagWeaponGroupAddAttr,
    GPSF_BagWeaponMagicAddAttr,
    GPSF_BagWeaponMergeAddAttr,
    GPSF_BagWeaponTypeNumAddAttr,
    GPSF_BagWeaponGroupAddAllAttr,
    GPSF_RandomExtraAddWeapon,
    GPSF_EveryRefreshXTimesAddWeapon,
    GPSF_BagWeaponNumAddAttr,
    GPSF_MergeXUpLvY,
}

public static class GamePlaySkillFactory
{
    /// <summary>
    /// Makes a new object for each call, because a skill holds its own row and owner. Null tells
    /// SelectSkill to return false and keep nothing; a type that the switch does not list also logs
    /// a warning.
    /// </summary>
    public static GamePlaySkillBase? CreateGPSkillByType(GamePlaySkillFuncType type) =>
        type switch
        {
            GamePlaySkillFuncType.GPSF_GetGoldNow => new GPSkillGetGoldNow(),
            GamePlaySkillFuncType.GPSF_MainWeaponAndBagWeaponAddAttr => new GPSkillMainWeaponAndBagWeaponAddAttr(),
            GamePlaySkillFuncType.GPSF_PlayerAddAttr or GamePlaySkillFuncType.GPSF_AddExp => new GPSkillPlayerAddAttr(),
            GamePlaySkillFuncType.GPSF_RandomXPiecesUpLevel => new GPSkillRandomXPiecesUpLevel(),
            GamePlaySkillFuncType.GPSF_AllWeaponAddAttr => new GPSkillAllWeaponAddAttr(),
            GamePlaySkillFuncType.GPSF_AllMonsterAddBuff => new GPSkillAllMonsterAddBuff(),
            GamePlaySkillFuncType.GPSF_NextRandomAddItem => new GPSkillNextRandomAddItem(),
            GamePlaySkillFuncType.GPSF_AddRandomItemWidget => new GPSkillAddRandomItemWidget(),
            GamePlaySkillFuncType.GPSF_AddAffixToGridTarget => new GPSkillAddAffixToGridTarget(),
            GamePlaySkillFuncType.GPSF_GoldAddAttr => new GPSkillGoldAddAttr(),
            GamePlaySkillFuncType.GPSF_BagWeaponGroupAddAttr => new GPSkillBagWeaponGroupAddAttr(),
            GamePlaySkillFuncType.GPSF_BagWeaponMagicAddAttr => new GPSkillBagWeaponMagicAddAttr(),
            GamePlaySkillFuncType.GPSF_BagWeaponMergeAddAttr => new GPSkillBagWeaponMergeAddAttr(),
            GamePlaySkillFuncType.GPSF_BagWeaponTypeNumAddAttr => new GPSkillBagWeaponTypeNumAddAttr(),
            GamePlaySkillFuncType.GPSF_BagWeaponGroupAddAllAttr => new GPSkillBagWeaponGroupAddAllAttr(),
            GamePlaySkillFuncType.GPSF_RandomExtraAddWeapon => new GPSkillRandomExtraAddWeapon(),
            GamePlaySkillFuncType.GPSF_EveryRefreshXTimesAddWeapon => new GPSkillEveryRefreshXTimesAddWeapon(),
            GamePlaySkillFuncType.GPSF_BagWeaponNumAddAttr => new GPSkillBagWeaponNumAddAttr(),
            GamePlaySkillFuncType.GPSF_MergeXUpLvY => new GPSkillMergeXUpLvY(),
            GamePlaySkillFuncType.GPSF_InterestGold or GamePlaySkillFuncType.GPSF_LevelWaveEndAddGold => null,
            _ => Refuse(type),
        };

    /// <summary>
    /// A method of its own, so that an arm of the switch expression can log and still yield a
    /// value.
    /// </summary>
    private static GamePlaySkillBase? Refuse(GamePlaySkillFuncType type)
    {
        BLogger.Warning("not support gameplay skill type:{0}", type);
        return null;
    }
}

/// <summary>A passive effect for the whole battle. Each kind says when it acts, and what its numbers are.</summary>
public abstract class GamePlaySkillBase
{
    /// <summary>
    /// Set by Start, not by a constructor, so Param and Params work only from OnStart on.
    /// </summary>
    private GamePlaySkillCfg m_cfg = null!;

    protected BattlePlayer m_ownerPlayer = null!;
    protected bool m_isNewSelect;

    /// <summary>
    /// The raw fixed-point numbers, for values whose fraction matters; Param gives them as
    /// integers.
    /// </summary>
    protected FP[] Params => m_cfg.FuncParam;
    protected BattleMergeBagMgr Bag => m_ownerPlayer.m_mergeBagMgr;

    public void Start(GamePlaySkillCfg cfg, BattlePlayer owner, bool isNewSelect)
    {
        m_cfg = cfg;
        m_ownerPlayer = owner;
        m_isNewSelect = isNewSelect;
        // Has to come last, since OnStart reads the fields set above.
        OnStart();
    }

    protected virtual void OnStart() { }

    public virtual void OnFightStageStart() { }

    public virtual void OnProcessAdjustAttr(SkillAttrCmpt skillattr) { }

    /// <summary>
    /// Positions follow the Params comment above each class. A config row that is too short throws
    /// here, when the skill first reads the missing number.
    /// </summary>
    protected int Param(int index) => m_cfg.FuncParam[index].AsInt;

    /// <summary>As many times as a number says, up to a limit; 0 is no limit.</summary>
    protected static int Capped(int count, int limit) => limit > 0 ? Math.Min(count, limit) : count;

    /// <summary>
    /// The actor may be null, as there is not always a player entity; it is passed on as it is. The
    /// times say how often the library counts for this actor.
    /// </summary>
    protected void AddAttr(ActorEntity? actor, int library, int times = 1) =>
        m_ownerPlayer.GPSkillAddGPAttrByEntity(actor, (uint)library, times);

    /// <summary>
    /// Each weapon gets the full number of times; it is not shared out among them. An empty list
    /// does nothing.
    /// </summary>
    protected void AddAttr(List<BagWeaponEntity> weapons, int library, int times = 1)
    {
        foreach (var weapon in weapons)
            AddAttr(weapon, library, times);
    }
}

// Params: gold
public sealed class GPSkillGetGoldNow : GamePlaySkillBase
{
    protected override void OnStart()
    {
        // Without this check the gold would be paid again whenever the skill comes back in a later
        // stage.
        if (m_isNewSelect)
            m_ownerPlayer.AddGold(Param(0), true);
    }
}

// Params: attribute library
public sealed class GPSkillMainWeaponAndBagWeaponAddAttr : GamePlaySkillBase
{
    protected override void OnStart()
    {
        // Without a player entity the weapons are left out too.
        if (m_ownerPlayer.PlayerEntity == null)
            return;
        AddAttr(m_ownerPlayer.PlayerEntity, Param(0));
        // Reaches only the weapons that exist now. Those made later get the same library through
        // OnProcessAdjustAttr.
        AddAttr(m_ownerPlayer.m_bagWeaponList, Param(0));
    }

    public override void OnProcessAdjustAttr(SkillAttrCmpt skillattr) => AddAttr(skillattr.m_actor, Param(0));
}

// Params: attribute library
public sealed class GPSkillPlayerAddAttr : GamePlaySkillBase
{
    /// <summary>
    /// Serves both GPSF_PlayerAddAttr and GPSF_AddExp. It does not ask whether the skill is new, so
    /// the library is given again at each restart.
    /// </summary>
    protected override void OnStart() => AddAttr(m_ownerPlayer.PlayerEntity, Param(0));
}

// Params: weapons, levels
public sealed class GPSkillRandomXPiecesUpLevel : GamePlaySkillBase
{
    protected override void OnStart()
    {
        // The levels are raised once, with a new selection, and only while there is a player
        // entity.
        if (m_isNewSelect && m_ownerPlayer.PlayerEntity != null)
            Bag.RandomUpItem((uint)Param(0), (uint)Param(1));
    }
}

// Params: attribute library
public sealed class GPSkillAllWeaponAddAttr : GamePlaySkillBase
{
    /// <summary>
    /// Weapons only, without the player. As above, the list covers those at hand and
    /// OnProcessAdjustAttr those still to be made.
    /// </summary>
    protected override void OnStart() => AddAttr(m_ownerPlayer.m_bagWeaponList, Param(0));

    public override void OnProcessAdjustAttr(SkillAttrCmpt skillattr) => AddAttr(skillattr.m_actor, Param(0));
}

// Params: buffs
public sealed class GPSkillAllMonsterAddBuff : GamePlaySkillBase
{
    protected override void OnStart()
    {
        // A row may hold any number of buffs; zeros are skipped as empty places. The list only
        // grows here, so a skill selected twice adds its buffs twice.
        foreach (var buff in Params)
            if (buff.AsInt != 0)
                m_ownerPlayer.m_GPSkillTempData.m_listMonsterBuffId.Add(buff.AsInt);
    }
}

// Params: item, merge level
public sealed class GPSkillNextRandomAddItem : GamePlaySkillBase
{
    protected override void OnStart()
    {
        // Whether the item is allowed is decided now, at the selection, not when the refresh hands
        // it out.
        if (m_isNewSelect && IsAllowed(Param(0)))
            Bag.AddGPSkillItemData(new GPSkillAddItemData { ItemID = Param(0), MergeLv = Param(1) });
    }

    /// <summary>
    /// An item without config gives null through the nullable cast and is refused. Equipment must
    /// be among the player's picked weapons, and items that add bag room are refused in the world
    /// boss and star challenge modes. Other kinds pass.
    /// </summary>
    private bool IsAllowed(int itemId) =>
        (BattleBagItemType?)BattleBagCfgMgr.Instance.GetBagItemCfg(itemId)?.ItemType switch
        {
            null => false,
            BattleBagItemType.BATTLE_BAG_ITEM_TYPE_EQUIP => m_ownerPlayer.CheckIsPickWeaponItem(itemId),
            BattleBagItemType.BATTLE_BAG_ITEM_TYPE_ADDBAG => m_ownerPlayer.Context.logic.LogicType
                is not (BattleLevelLogicType.WorldBossType or BattleLevelLogicType.StarChallengeType),
            _ => true,
        };
}

// Params: item, how much likelier it gets
public sealed class GPSkillAddRandomItemWidget : GamePlaySkillBase
{
    /// <summary>
    /// The second number stays fixed-point, so that a ratio such as 1.5 keeps its half.
    /// </summary>
    protected override void OnStart() => m_ownerPlayer.m_randomItemMgr.AddRandomItemWidgetRatio(Param(0), Params[1]);
}

// Params: item, area, effect. In the star challenge all items have one shape, and one area.
public sealed class GPSkillAddAffixToGridTarget : GamePlaySkillBase
{
    protected override void OnStart()
    {
        var isStarChallenge = m_ownerPlayer.Context.logic.LogicType == BattleLevelLogicType.StarChallengeType;
        // The star challenge replaces only the area; item and effect still come from the row.
        var area = isStarChallenge ? ParamConfigMgr.Instance.GetIntParam(FuncIdDef.StarChallengeForceFuncID) : Param(1);
        m_ownerPlayer.m_bagGridEffectDataMgr.AddEffectFunc(Param(0), (uint)area, (uint)Param(2));
    }
}

// Params: gold for each time, attribute library, limit
public sealed class GPSkillGoldAddAttr : GamePlaySkillBase
{
    public override void OnFightStageStart()
    {
        // Zero would divide by zero, so it switches the skill off. With 350 gold at 100 for each
        // time, the player gets the library 3 times, or 2 with a limit of 2; the rest of 50 is
        // lost. The gold is only counted, not spent.
        if (Param(0) != 0)
            AddAttr(m_ownerPlayer.PlayerEntity, Param(1), Capped(m_ownerPlayer.Gold / Param(0), Param(2)));
    }
}

// Params: group, attribute library, limit
public sealed class GPSkillBagWeaponGroupAddAttr : GamePlaySkillBase
{
    public override void OnFightStageStart()
    {
        // The group is both the measure and the receiver: 3 weapons with a limit of 2 get the
        // library twice each.
        var group = m_ownerPlayer.GetBagWeaponEntitysByGroupID(Param(0));
        AddAttr(group, Param(1), Capped(group.Count, Param(2)));
    }
}

// Params: group, attribute library
public sealed class GPSkillBagWeaponMagicAddAttr : GamePlaySkillBase
{
    public override void OnFightStageStart()
    {
        var group = m_ownerPlayer.GetBagWeaponEntitysByGroupID(Param(0));
        // Counts like GPSkillBagWeaponGroupAddAttr but without a limit: 4 weapons get it 4 times
        // each.
        AddAttr(group, Param(1), group.Count);
    }
}

// Params: merge level, attribute library
public sealed class GPSkillBagWeaponMergeAddAttr : GamePlaySkillBase
{
    /// <summary>
    /// Once for each weapon found, however many there are. The merge levels at the start of the
    /// fight stage decide.
    /// </summary>
    public override void OnFightStageStart() => AddAttr(m_ownerPlayer.GetBagWeaponEntitysByMergeLv(Param(0)), Param(1));
}

// Params: attribute library, limit
public sealed class GPSkillBagWeaponTypeNumAddAttr : GamePlaySkillBase
{
    /// <summary>
    /// The number of weapon types sets the times, and all bag weapons get them: 4 types with a
    /// limit of 3 give each weapon the library 3 times.
    /// </summary>
    public override void OnFightStageStart() =>
        AddAttr(m_ownerPlayer.m_bagWeaponList, Param(0), Capped(m_ownerPlayer.GetBagWeaponTypeNum(), Param(1)));
}

// Params: group, attribute library, limit
public sealed class GPSkillBagWeaponGroupAddAllAttr : GamePlaySkillBase
{
    /// <summary>
    /// Here the group only sets the times, while all bag weapons receive: 2 of 5 weapons in the
    /// group give all 5 the library twice.
    /// </summary>
    public override void OnFightStageStart() =>
        AddAttr(m_ownerPlayer.m_bagWeaponList, Param(1), Capped(m_ownerPlayer.GetBagWeaponEntitysByGroupID(Param(0)).Count, Param(2)));
}

// Params: item library, probability, items
public sealed class GPSkillRandomExtraAddWeapon : GamePlaySkillBase
{
    /// <summary>
    /// Only registers the numbers; the bag applies them at its refreshes. They are registered at a
    /// restart too, as nothing here asks whether the skill is new. A probability of 2500 is a
    /// quarter.
    /// </summary>
    protected override void OnStart() =>
        Bag.AddGPSkillRandomExtraAddData(
            new GPSkillRandomExtraAddWeaponParam
            {
                randomLibId = Param(0),
                prob = Param(1),
                cnt = Param(2),
            }
        );
}

// Params: refreshes, weapon, merge level
public sealed class GPSkillEveryRefreshXTimesAddWeapon : GamePlaySkillBase
{
    /// <summary>
    /// Registered with the bag at each start, restarts included. The numbers 3, 0 and 2 ask for a
    /// random weapon at merge level 2 with every third refresh.
    /// </summary>
    protected override void OnStart() =>
        Bag.AddGPSkillEveryRandomXAddWeaponData(
            new GPSkillEveryRefreshXTimesAddWeaponParam
            {
                randomX = Param(0),
                weaponId = Param(1),
                weaponLv = Param(2),
            }
        );
}

// Params: weapon that counts, weapon that gets it (0: all), attribute library, limit
public sealed class GPSkillBagWeaponNumAddAttr : GamePlaySkillBase
{
    public override void OnFightStageStart()
    {
        // Counted once, before the loop, so that each receiver gets the same times. With 3
        // counting weapons and a limit of 2, each weapon with the wanted item gets the library
        // twice.
        var times = Capped(m_ownerPlayer.GetBagWeaponIdNum(Param(0)), Param(3));
        foreach (var weapon in m_ownerPlayer.m_bagWeaponList)
            if (Param(1) == 0 || weapon.WeaponItemID == Param(1))
                AddAttr(weapon, Param(2), times);
    }
}

// Params: probability, levels
public sealed class GPSkillMergeXUpLvY : GamePlaySkillBase
{
    /// <summary>
    /// Registered with the bag, which uses it when items merge: 1000 and 1 mean one more level for
    /// about one merge in ten.
    /// </summary>
    protected override void OnStart() => Bag.AddGPSkillMergeXLvUpYData(new GPSkillMergeXUpLvYParam { probX = Param(0), lvUpY = Param(1) });
}
