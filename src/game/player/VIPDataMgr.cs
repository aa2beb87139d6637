/*
 * Keeps the VIP configuration and the player's VIP state, and turns the row of the current level
 * into a bonus for a given type. VIPNetMgr routes both server messages to VIPDataMgr, where each
 * handler stores its data first and then tells the UI. Bonuses are looked up anew at each call, so
 * the two messages may come in either order; until there is a row for the level, the bonus is 0.
 */
namespace Holm.Game;

/// <summary>What a VIP level can add to.</summary>
public enum VIPPrivType
{
    NONE,
    TOUR_GOLD,
    TOUR_HERO_EXP,
    DISPATCH,
    TOUR_TIME,
    TRIPLE_SPEED,
    STMA_BUY_COUNT,
    STMA_MAX_ADD,
    SHOP_REFRESH_COUNT,
    /// <summary>
    /// The four item values must stay consecutive and in order, since their distance from the first
    /// is the index into FreeSkill: BATTLE_ITEM_3 reads index 2.
    /// </summary>
    BATTLE_ITEM_1,
    BATTLE_ITEM_2,
    BATTLE_ITEM_3,
    BATTLE_ITEM_4,
    RES_REPLICA_BUY,
    RES_REPLICA_SWEEP,
    RES_ELITE_CHALLENGE,
}

/// <summary>The level that the player's payments have reached, and what it adds.</summary>
public sealed class VIPDataMgr : DataCenterModule<VIPDataMgr>
{
    private readonly Dictionary<uint, CSVipLevelCfgEntry> m_dicVipLevelCfgs = [];
    private readonly Dictionary<uint, CSVipGiftCfgEntry> m_dicVipGiftCfgs = [];

    public uint VipLevel { get; private set; }
    public uint VipScore { get; private set; }
    /// <summary>
    /// Starts as true, so the daily gift counts as taken until the server says otherwise.
    /// </summary>
    public bool m_isGetDailyGift { get; private set; } = true;
    public List<uint> m_giftList { get; private set; } = [];
    /// <summary>
    /// Sorted into a new list at each read, so changing the result doesn't affect the
    /// configuration.
    /// </summary>
    public List<uint> m_vipLevelList => [.. m_dicVipLevelCfgs.Keys.Order()];

    public override void OnRoleLogout()
    {
        m_dicVipLevelCfgs.Clear();
        m_dicVipGiftCfgs.Clear();
        m_giftList.Clear();
    }

    public void OnNotifyVipCfg(CSNotifyVipCfg push)
    {
        // Emptied first, so levels that the new configuration lacks disappear. If a level comes
        // twice, the later row wins.
        m_dicVipLevelCfgs.Clear();
        foreach (var level in ProtoUtil.CloneAll(push.LevelCfgList, push.LevelCfgCnt))
            m_dicVipLevelCfgs[level.VipLevel] = level;
        m_dicVipGiftCfgs.Clear();
        foreach (var gift in ProtoUtil.CloneAll(push.GiftCfgList, push.GiftCfgCnt))
            m_dicVipGiftCfgs[gift.VipLevel] = gift;
        GameEvent.Get<IVIPUI>().UpdateConfig();
    }

    public void OnNotifyVipData(CSNotifyVipData push)
    {
        VipLevel = push.VipLevel;
        VipScore = push.VipScore;
        m_isGetDailyGift = push.IsRecvDaily == 1;
        // Only the first GiftCnt entries count. They go into a list of their own, which replaces
        // the former one.
        m_giftList = [.. push.GiftList.Take((int)push.GiftCnt)];
        GameEvent.Get<IVIPUI>().UpdateInfo();
    }

    public CSVipLevelCfgEntry? GetVipCfgByLevel(uint level) => m_dicVipLevelCfgs.GetValueOrDefault(level);

    /// <summary>
    /// Types without a case of their own, such as DISPATCH, give 0, as does a gold bonus that the
    /// row doesn't list.
    /// </summary>
    public float GetVIPFloatAddition(VIPPrivType type) =>
        GetVipCfgByLevel(VipLevel) is not { } level
            ? 0
            : type switch
            {
                VIPPrivType.TOUR_GOLD => Array
                    .Find(level.HangDropCurrencyMulti, multi => multi.Type == (byte)CurrencyType.CURRENCY_GOLD)
                    ?.Multi
                    ?? 0,
                VIPPrivType.TOUR_TIME => level.TourGuanJiTime,
                VIPPrivType.TRIPLE_SPEED => level.TripleSpeed,
                VIPPrivType.STMA_BUY_COUNT => level.DailyStmaBuyCnt,
                VIPPrivType.STMA_MAX_ADD => level.MaxStmaAdd,
                VIPPrivType.SHOP_REFRESH_COUNT => level.ShopRefreshCnt,
                >= VIPPrivType.BATTLE_ITEM_1 and <= VIPPrivType.BATTLE_ITEM_4 => level.FreeSkill[type - VIPPrivType.BATTLE_ITEM_1].Cnt,
                VIPPrivType.RES_REPLICA_BUY => level.ResourceChallengeBuyCnt,
                VIPPrivType.RES_REPLICA_SWEEP => level.ResourceChallengeSaoDang,
                VIPPrivType.RES_ELITE_CHALLENGE => level.EliteChallengeBuyCnt,
                _ => 0,
            };

    /// <summary>
    /// The cast cuts off the fraction, so 1.9 becomes 1.
    /// </summary>
    public int GetVIPIntAddition(VIPPrivType type) => (int)GetVIPFloatAddition(type);

    public uint GetVIPUIntAddition(VIPPrivType type) => (uint)GetVIPFloatAddition(type);
}

public sealed class VIPNetMgr : DataCenterModule<VIPNetMgr>
{
    public override void Init()
    {
        Net.On<CSNotifyVipCfg>(VIPDataMgr.Instance.OnNotifyVipCfg);
        Net.On<CSNotifyVipData>(VIPDataMgr.Instance.OnNotifyVipData);
    }
}
