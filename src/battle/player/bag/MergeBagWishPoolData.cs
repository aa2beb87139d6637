/*
 * Turns discarded items into wishes through one shared state, m_curData, which InitData has to
 * fill before anything else runs. RecoveryBagItem adds energy to it. SelectOption checks the
 * option and its price, draws a result, grants it, then takes the payment and reports the outcome
 * as a visual event. CanBeGranted asks ResultsOf, which also feeds the draw, so both judge an
 * option by the same rows.
 */
namespace Holm.Battle;

/// <summary>
/// The config's option type is cast straight to this enum, so the order is data: gold is 1, a
/// random item is 4. A member put in between would shift those after it.
/// </summary>
public enum WishPoolOptionType
{
    OPTION_TYPE_NONE,
    OPTION_TYPE_GOLD,
    OPTION_TYPE_CHANGE_ITEM_LIB,
    OPTION_TYPE_ADDBAGITEM,
    OPTION_TYPE_RANDOM_ITEM,
}

/// <summary>The wish pool: discarded items fill it with energy, wishes cost energy. Each wish that is paid for makes the next one dearer.</summary>
public sealed class MergeBagWishPoolData(BattlePlayer owner)
{
    private int m_poolID;

    public BagWeaponWishPoolData m_curData { get; } = new();
    public int FreeWishCnt { get; private set; }

    private BattleLevelLogic Logic => owner.Context.logic;

    /// <summary>A chapter without a pool has number 0.</summary>
    public void InitData(int poolID, BagWeaponWishPoolData saved, int freeWishCnt)
    {
        (m_poolID, FreeWishCnt) = (poolID, freeWishCnt);
        m_curData.Clone(saved);
        // Has to follow Clone, which brings in the saved level. A level of 0 becomes 1, as the
        // level picks the row with price and options.
        if (m_curData.WishLevel == 0)
            m_curData.WishLevel = 1;
    }

    /// <summary>
    /// An item with 5 energy at a merge level whose ratio is 2 adds 10. An unknown item, or one
    /// that yields nothing, changes nothing and sends no event.
    /// </summary>
    public void RecoveryBagItem(BattleBagItemData item)
    {
        if (m_poolID <= 0 || Logic.LogicType == BattleLevelLogicType.WorldBossType)
            return;
        if (BattleBagCfgMgr.Instance.GetBagItemCfg(item.ItemID) is not { } cfg)
            return;
        var energy = cfg.WishPoolEnergy * BattleBagCfgMgr.Instance.GetWishPoolEnergyRatio(item.MergeLv);
        if (energy <= 0)
            return;
        m_curData.WishEnergy += energy;
        var param = EntityVisualEventParam.CreateEventParam<WishPoolRecoveryParam>(EntityVisualEvent.PLAYER_WISH_POOL_RECOVERY_BAG_ITEM);
        param.PlayerID = owner.PlayerID;
        param.WeaponUid = item.uid;
        // The new total, not the gain.
        param.NewEnergy = m_curData.WishEnergy;
        Logic.SendVisualEvent(EntityVisualEvent.PLAYER_WISH_POOL_RECOVERY_BAG_ITEM, param);
    }

    /// <summary>
    /// Every check comes before the grant, so a refused wish costs nothing and sends no event.
    /// </summary>
    public void SelectOption(int optionID)
    {
        var isFree = FreeWishCnt > 0;
        var pool = BattleBagCfgMgr.Instance.GetWishPoolCfg(m_poolID, m_curData.WishLevel);
        // The price counts only for a wish that is not free; energy equal to the price is enough.
        // A free wish still needs an option that the current level offers.
        if (pool == null || !pool.OptionID.Contains(optionID) || !isFree && m_curData.WishEnergy < pool.WishEnergy)
            return;
        if (BattleBagCfgMgr.Instance.GetWishPoolOptionCfg(optionID) is not { } option || DrawResult(option) is not { } result)
            return;

        var gold = Grant((WishPoolOptionType)option.Type, result.Param);
        if (isFree)
        {
            FreeWishCnt--;
        }
        else
        {
            // The pool row was read before the level rises, so the price taken is the one checked
            // above. A free wish leaves both energy and level alone.
            m_curData.WishEnergy -= pool.WishEnergy;
            m_curData.WishLevel++;
        }
        var param = EntityVisualEventParam.CreateEventParam<WishPoolRandomResult>(EntityVisualEvent.PLAYER_WISH_POOL_SELECT_OPTION_RESULT);
        param.PlayerID = owner.PlayerID;
        param.OptionID = result.OptionID;
        param.ID = result.ID;
        param.Gold = gold;
        Logic.SendVisualEvent(EntityVisualEvent.PLAYER_WISH_POOL_SELECT_OPTION_RESULT, param);
    }

    /// <summary>
    /// An option type that is missing from the player's list counts as level 1.
    /// </summary>
    public int GetOptionLv(int optionType) =>
        owner.m_createParam.m_wishPoolOptionLvDataList.Find(option => option.OptionType == optionType)?.OptionLv ?? 1;

    /// <summary>False when the wish would bring nothing: for more room in a full bag.</summary>
    public bool CanBeGranted(int optionID) =>
        BattleBagCfgMgr.Instance.GetWishPoolOptionCfg(optionID) is { } option && ResultsOf(option).Count > 0;

    private WishPoolOptionLibCfg? DrawResult(WishPoolOptionConfig option) =>
        RandomUtil.RandomOneItem(owner.Context.random, ResultsOf(option), row => row.Weight);

    /// <summary>What the option can give at the player's level, and now.</summary>
    private List<WishPoolOptionLibCfg> ResultsOf(WishPoolOptionConfig option)
    {
        var level = GetOptionLv(option.Type);
        var isItem = (WishPoolOptionType)option.Type == WishPoolOptionType.OPTION_TYPE_ADDBAGITEM;
        // The level must match exactly; rows of lower levels do not count. Param[0] is checked as
        // an item only for item options, since elsewhere it holds something else, such as an
        // amount of gold.
        return (BattleBagCfgMgr.Instance.GetWishPoolOptionLibCfgList(option.OptionID) ?? []).FindAll(row =>
            row.Lv == level && !(isItem && owner.m_mergeBagMgr.IsPocketWithoutPlace(row.Param[0]))
        );
    }

    /// <summary>Returns the gold in it.</summary>
    private int Grant(WishPoolOptionType type, int[] param)
    {
        switch (type)
        {
            case WishPoolOptionType.OPTION_TYPE_GOLD:
                // With 50 and 0 the amount is fixed at 50; with 50 and 80 it is drawn from that
                // range.
                var gold = param[1] == 0 ? param[0] : owner.Context.random.Next(param[0], param[1]);
                owner.AddGold(gold, true);
                return gold;
            // With 3 left from library 7, a wish for 5 more from 7 makes 8. A wish for 5 from
            // library 9 makes 5, and the 3 are gone.
            case WishPoolOptionType.OPTION_TYPE_CHANGE_ITEM_LIB:
                // What an earlier wish has left comes on top.
                var left = m_curData.WishBagWeaponLibID == param[0] ? m_curData.WishLastBagWeaponCnt : 0;
                (m_curData.WishBagWeaponLibID, m_curData.WishLastBagWeaponCnt) = (param[0], left + param[1]);
                break;
            case WishPoolOptionType.OPTION_TYPE_ADDBAGITEM:
                // Claim is set before the change is told, so that listeners find it in place. A
                // second number below 1 counts as 1.
                if (owner.m_mergeBagMgr.TryCreateOutBagItem(param[0], Math.Max(param[1], 1)) is { } item)
                    item.Claim = BagItemClaim.Own;
                owner.Tell(EntityVisualEvent.LEVEL_BAG_ITEM_CHG);
                break;
            case WishPoolOptionType.OPTION_TYPE_RANDOM_ITEM:
                owner.m_mergeBagMgr.DropBagItem(owner.m_randomItemMgr.RandomItem((uint)param[0], (uint)param[1]));
                break;
        }
        return 0;
    }
}
