/*
 * Keeps the gift packs of three groups of activities: the day, week and month shelves, the up-pool
 * sale, and the wheel. Offers and purchases come in separate pushes, so each group stores them
 * apart and joins them by DangWei when asked. WelfareNetMgr passes the pushes in; each handler
 * clones or copies what it needs, stores it, and only then tells the windows through Tell, so they
 * read the new state. The red-dot checks treat a tier without a purchase entry as not bought yet.
 */
using static Holm.Proto.ActivityType;

namespace Holm.Game;

public sealed partial class WelfareDataMgr
{
    /// <summary>
    /// A type must stand in this list or in s_newPeriods for its pushes to reach m_limitGifts by
    /// way of IsPeriod; CheckLimitGiftRedAll asks about these three alone.
    /// </summary>
    private static readonly ActivityType[] s_periods = [ACTIVITY_TYPE_DAY_GIFT, ACTIVITY_TYPE_WEEK_GIFT, ACTIVITY_TYPE_MONTH_GIFT];
    private static readonly ActivityType[] s_newPeriods =
    [
        ACTIVITY_TYPE_NEW_DAY_GIFT,
        ACTIVITY_TYPE_NEW_WEEK_GIFT,
        ACTIVITY_TYPE_NEW_MONTH_GIFT,
    ];

    /// <summary>
    /// The three lambdas read the tier of an offer, the tier of a purchase and the way an offer is
    /// paid for, since the two message types share no base that would give them.
    /// </summary>
    private readonly GiftShelves<CSLevelLimitGiftCfgEntry, CSLevelLimitGiftEntry> m_limitGifts = new(
        cfg => cfg.DangWei,
        data => data.DangWei,
        cfg => cfg.BuyType
    );
    private readonly GiftShelves<CSNotifyActGiftCfgEntry, CSNotifyActGiftEntry> m_wheelGifts = new(
        cfg => cfg.DangWei,
        data => data.DangWei,
        cfg => cfg.BuyType
    );
    /// <summary>
    /// Holds the RefreshTime of the latest purchase push per activity; a type without one reads as
    /// 0.
    /// </summary>
    private readonly Dictionary<ActivityType, uint> m_limitGiftDataEndTime = [];
    /// <summary>
    /// Maps a tier (DangWei) to how often it was bought. This sale is a single activity, so no
    /// activity type is needed in the key.
    /// </summary>
    private readonly Dictionary<uint, uint> m_upPoolSaleGiftDatas = [];
    private List<CSLevelLimitGiftCfgEntry> m_upPoolSaleGiftCfgs = [];
    /// <summary>
    /// Starts as an empty message instead of null, so a window may read it before the first push.
    /// </summary>
    public CSNotifyDailyBuyActData m_notifyDailyBuyActData { get; private set; } = new();

    /// <summary>Without the tiers that ask for a video while none can be shown.</summary>
    public List<CSLevelLimitGiftCfgEntry> UpPoolSaleGiftCfgs =>
        AdDataMgr.Instance.CanShowAd(AdType.AD_TYPE_ZHUANSHU_TEHUI)
            ? m_upPoolSaleGiftCfgs
            : m_upPoolSaleGiftCfgs.FindAll(cfg => cfg.BuyType != (uint)GiftBuyType.Advert);

    /// <summary>
    /// Tiers and the wheel's tier lists both ask here which advert belongs to an activity.
    /// </summary>
    public AdType GetAdType(ActivityType type) => GiftAdverts.Of(type);

    /// <summary>
    /// Sorts one kind of push by activity type: periods go to the shelves, the up-pool sale to its
    /// own list, and a push of another type is dropped without telling the windows.
    /// </summary>
    public void UpdataLevelLimitGiftRes(CSNotifyLevelLimitGiftCfg res)
    {
        if (IsPeriod(res.ActivityType))
        {
            UpdateLimitGiftCfg(res);
        }
        else if (res.ActivityType == (uint)ACTIVITY_TYPE_ZHUANSHU_TEHUI)
        {
            // Replaces the whole list, so tiers missing from the new push vanish. GiftCnt says how
            // many entries of the array are filled.
            m_upPoolSaleGiftCfgs = ProtoUtil.CloneAll(res.GiftDataList, res.GiftCnt);
            Tell.UpdateUpPoolGiftCfg();
        }
    }

    public void HandLevelLimitGiftData(CSNotifyLevelLimitGiftData data)
    {
        if (IsPeriod(data.ActivityType))
        {
            UpdateLimitGiftData(data);
        }
        else if (data.ActivityType == (uint)ACTIVITY_TYPE_ZHUANSHU_TEHUI)
        {
            // Clearing first makes the push a full snapshot: a tier it doesn't list falls back to
            // 0 bought. If a tier came twice, the later entry would win.
            m_upPoolSaleGiftDatas.Clear();
            foreach (var gift in data.LevelLimitGiftList.Take(data.GiftCnt))
                m_upPoolSaleGiftDatas[gift.DangWei] = gift.BuyCnt;
            Tell.UpdateUpPoolGiftData();
        }
    }

    /// <summary>
    /// Replaces the offers of one activity and leaves the other periods alone. It doesn't check the
    /// type itself; UpdataLevelLimitGiftRes does so before calling.
    /// </summary>
    public void UpdateLimitGiftCfg(CSNotifyLevelLimitGiftCfg res)
    {
        m_limitGifts.SetOffers((ActivityType)res.ActivityType, ProtoUtil.CloneAll(res.GiftDataList, res.GiftCnt));
        Tell.UpdataLevelLimitGift();
    }

    public void UpdateLimitGiftData(CSNotifyLevelLimitGiftData res)
    {
        // The time is stored before Tell runs, so a window that redraws on the event reads the new
        // countdown together with the new purchases.
        m_limitGiftDataEndTime[(ActivityType)res.ActivityType] = res.RefreshTime;
        m_limitGifts.SetPurchases((ActivityType)res.ActivityType, ProtoUtil.CloneAll(res.LevelLimitGiftList, res.GiftCnt));
        Tell.UpdataLevelLimitGift();
    }

    /// <summary>
    /// Null means that no offers are held for the type; the callers below pass that on with the
    /// null-conditional operator.
    /// </summary>
    public Dictionary<uint, CSLevelLimitGiftCfgEntry>? GetLimitGiftCfgByType(ActivityType type) => m_limitGifts.Offers(type);

    /// <summary>
    /// Passes the activity's advert type along with the type, unlike GetLimitGiftCfgByType, which
    /// gives the offers without regard to adverts.
    /// </summary>
    public List<uint>? GettLimitGiftCfgIdListByType(ActivityType type) => m_limitGifts.Tiers(type, GetAdType(type));

    /// <summary>
    /// Null both when the activity has no offers and when it has no such tier.
    /// </summary>
    public CSLevelLimitGiftCfgEntry? GetLimitGiftCfg(ActivityType type, uint danwei) =>
        GetLimitGiftCfgByType(type)?.GetValueOrDefault(danwei);

    public Dictionary<uint, CSLevelLimitGiftEntry>? GetLimitGiftDataByType(ActivityType type) => m_limitGifts.Purchases(type);

    public CSLevelLimitGiftEntry? GetLimitGiftData(ActivityType type, uint danwei) =>
        GetLimitGiftDataByType(type)?.GetValueOrDefault(danwei);

    /// <summary>When the shelf is filled again; 0 for never.</summary>
    public uint GetLimitGiftEndTimeByType(ActivityType type) => m_limitGiftDataEndTime.GetValueOrDefault(type);

    /// <summary>Whether a free pack waits, be the activity open or not.</summary>
    public bool CheckLimitGiftRedByType(ActivityType type) =>
        GetLimitGiftCfgByType(type)
            ?.Values.Any(cfg =>
                IsFree(cfg.BuyType, cfg.CurrencyCnt) && (GetLimitGiftData(type, cfg.DangWei) is not { } data || data.BuyCnt < cfg.MaxBuyCnt)
            )
        ?? false;

    /// <summary>
    /// Stops at the first period with a free pack left, and doesn't ask whether the activity is
    /// open.
    /// </summary>
    public bool CheckLimitGiftRedAll() => s_periods.Any(CheckLimitGiftRedByType);

    public bool CheckNewLimitGiftRedAll() => s_newPeriods.Any(CheckLimitGiftRedByType);

    public uint GetUpPoolGiftBuyCntByDangwei(uint dangwei) => m_upPoolSaleGiftDatas.GetValueOrDefault(dangwei);

    /// <summary>
    /// Reads the unfiltered list. Adverts don't matter here, as IsFree accepts only tiers priced in
    /// currency.
    /// </summary>
    public bool CheckUpPoolDailyGiftRed() =>
        m_upPoolSaleGiftCfgs.Exists(cfg =>
            IsFree(cfg.BuyType, cfg.CurrencyCnt) && GetUpPoolGiftBuyCntByDangwei(cfg.DangWei) < cfg.MaxBuyCnt
        );

    public void UpdateWheelActGiftConfig(CSNotifyActGiftCfg cfgs)
    {
        m_wheelGifts.SetOffers((ActivityType)cfgs.ActivityType, ProtoUtil.CloneAll(cfgs.ActGiftCfgList, cfgs.ActGiftCfgCnt));
        Tell.UpdataWheelGift();
    }

    public void UpdateWheelActGiftData(CSNotifyActGiftData datas)
    {
        m_wheelGifts.SetPurchases((ActivityType)datas.ActivityType, ProtoUtil.CloneAll(datas.ActGiftList, datas.ActGiftNum));
        Tell.UpdataWheelGift();
    }

    /// <summary>
    /// False for an activity without offers as well as for one whose offers are empty.
    /// </summary>
    public bool HaveWheelGiftCfg(ActivityType actType) => GetWheelGiftCfgByType(actType) is { Count: > 0 };

    public Dictionary<uint, CSNotifyActGiftCfgEntry>? GetWheelGiftCfgByType(ActivityType type) => m_wheelGifts.Offers(type);

    public List<uint>? GetWheelGiftCfgIdListByType(ActivityType type) => m_wheelGifts.Tiers(type, GetAdType(type));

    public CSNotifyActGiftCfgEntry? GetWheelGiftCfg(ActivityType type, uint danwei) =>
        GetWheelGiftCfgByType(type)?.GetValueOrDefault(danwei);

    public Dictionary<uint, CSNotifyActGiftEntry>? GetWheelGiftDataByType(ActivityType type) => m_wheelGifts.Purchases(type);

    public CSNotifyActGiftEntry? GetWheelGiftData(ActivityType type, uint danwei) =>
        GetWheelGiftDataByType(type)?.GetValueOrDefault(danwei);

    /// <summary>
    /// The limit is the offer's own BuyCnt here, where the period shelves use MaxBuyCnt. With a
    /// limit of 1, a free tier lights the dot while it has no purchase entry or one with 0, and
    /// goes dark at 1.
    /// </summary>
    public bool CheckWheelGiftRedByType(ActivityType type) =>
        GetWheelGiftCfgByType(type)
            ?.Values.Any(cfg =>
                IsFree(cfg.BuyType, cfg.CurrencyCnt) && (GetWheelGiftData(type, cfg.DangWei) is not { } data || data.BuyCnt < cfg.BuyCnt)
            )
        ?? false;

    public void UpdateDailyBuyData(CSNotifyDailyBuyActData data)
    {
        m_notifyDailyBuyActData = ProtoUtil.Clone(data);
        Tell.DailyBuyGiftDataChange();
    }

    /// <summary>
    /// The number from the message is cast without a check; an unknown value simply matches neither
    /// list.
    /// </summary>
    private static bool IsPeriod(uint type) => s_periods.Contains((ActivityType)type) || s_newPeriods.Contains((ActivityType)type);

    /// <summary>
    /// A price of 0 alone isn't enough: a tier paid for by watching an advert may also carry 0, but
    /// it isn't free in this sense.
    /// </summary>
    private static bool IsFree(uint buyType, uint price) => buyType == (uint)GiftBuyType.Currency && price == 0;

    private void ForgetGifts()
    {
        m_limitGifts.ForgetOffers();
        m_limitGifts.ForgetPurchases();
        // Emptied in place, so whoever still holds the list from UpPoolSaleGiftCfgs, when it was
        // given unfiltered, sees it empty too.
        m_upPoolSaleGiftCfgs.Clear();
        m_upPoolSaleGiftDatas.Clear();
        m_wheelGifts.ForgetOffers();
    }
}
