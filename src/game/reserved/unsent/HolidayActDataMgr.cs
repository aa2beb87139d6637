/*
 * Holds what the network sends about a themed holiday, and builds the names of its pictures from
 * the theme. HolidayActNetMgr.Init binds each message to one method of HolidayActDataMgr; configs
 * and the role's progress come in separate messages. Message arrays go with a count, and only that
 * many entries are taken. A partial mission list needs a full one before it. No method here raises
 * an event, so readers must look the state up when they need it.
 */
namespace Holm.Game;

/// <summary>A step of the holiday's ladder for spending, with its place in it.</summary>
public sealed record HolidayLimitConsumeEntry(int m_sort, CSFestCumuConsumeActEntry m_cumuConsumeActEntry);

/// <summary>A holiday with a theme of its own: ladders for spending and paying, a pass, an exchange and missions. No window shows it.</summary>
public sealed class HolidayActDataMgr : BaseLogicSys<HolidayActDataMgr>
{
    public CSNotifyFestActCfg? FestActCfg { get; private set; }
    /// <summary>
    /// Like the next three, taken straight from the config and empty until it has come.
    /// </summary>
    public string ImgBannerStr => FestActCfg?.Banner ?? "";
    public string ImgBannerBottomStr => FestActCfg?.BottomBanner ?? "";
    public string ImgTabSelectColor => FestActCfg?.ImgTabSelectColor ?? "";
    public string ImgTabNoSelectColor => FestActCfg?.ImgTabNoSelectColor ?? "";
    /// <summary>
    /// From here on Themed adds the theme's prefix. The names are worked out at each read, so a new
    /// config changes them at once.
    /// </summary>
    public string ImgBgTopStr => Themed("img_bg_top");
    public string ImgBgBtmStr => Themed("img_bg_btmtop03");
    public string ImgBgFrameStr => Themed("img_bg_kuang");
    public string ImgLowBgStr => Themed("img_bg_btmTop");
    public string ImgTabNoSelectStr => Themed("tyhd_yq_wxz");
    public string ImgTabSelectStr => Themed("tyhd_yq_xz");
    public string ItemBgStr => Themed("img_nrk_01");
    public string ImgTaskBoxNormal => Themed("img_hd_z");
    public string ImgTaskBoxCanGet => Themed("img_hd_r");
    public string ImgTaskBoxGot => Themed("img_hd_d");
    public string ImgBannerBeam => Themed("img_hengliang");
    public string ImgTaskBannerBg => Themed("banner_dlhd");
    public string ImgItemRope => Themed("img_nrk_05");
    public string ImgItemTitleMask => Themed("img_nrk_02");
    public string ImgZLTopBg => Themed("img_qizhi");
    public string ImgZLLvBg => Themed("dj");
    public string ImgZLMidBg => Themed("img_diban");
    public string ImgZLBtmBg => Themed("img_db");

    /// <summary>
    /// Kept whole for its end time; the steps with their places are in m_limitChargeList.
    /// </summary>
    public CSGetFestCumuConsumeConfRes? m_curLimitChargeResData { get; private set; }
    public List<HolidayLimitConsumeEntry> m_limitChargeList { get; private set; } = [];
    /// <summary>
    /// 0 while no config has come.
    /// </summary>
    public int CurCostActiveTime => m_curLimitChargeResData?.EndTime ?? 0;
    /// <summary>
    /// What has been spent in each currency, filled anew by each progress message.
    /// </summary>
    public Dictionary<CurrencyType, int> m_currencyCostDic { get; } = [];
    public Dictionary<int, CSFestCumuConsumeActAwardRecord> m_AwardRecordDic { get; } = [];

    public List<CSFestCumuKJActEntry> m_cumuKJActEntrys { get; private set; } = [];
    /// <summary>
    /// Awards on record, each kept only as its CumuMoney.
    /// </summary>
    public List<int> m_getGiftInfos { get; private set; } = [];
    public int CurCumuMoneyNum { get; private set; }
    public List<CSFestRmbCumuKJActEntry> m_cumuKJRmbActEntrys { get; private set; } = [];
    public List<int> m_cumuRmbKJInfos { get; private set; } = [];
    public int CurCumuRmbMoneyNum { get; private set; }

    public CSFestivalZLLevelConfig? m_festivalZlLevelCfg { get; private set; }
    public List<CSFestivalZLLevelCfgEnrty> m_festivalZlLevelConfigs { get; private set; } = [];

    /// <summary>The highest level of any pass so far.</summary>
    public int m_MaxLevel { get; private set; }
    public CSFestivalZhanLingData? m_festivalZlData { get; private set; }

    public List<CSFestivalJiziCfgEntry> m_festivalExchangeCfg { get; private set; } = [];
    /// <summary>
    /// ExchangeCnt by DangWei, as last sent.
    /// </summary>
    public Dictionary<uint, uint> m_festivalExchangeDataDic { get; } = [];

    /// <summary>Some exchange has taken goods that turn into money when the holiday ends.</summary>
    public bool IsShowConvertTips { get; private set; }

    public List<CSFestivalMissionEntry> m_holidayMissionEntryList { get; private set; } = [];
    public CSNotifyFestivalMissionDegree? m_holidayMissionDegreeData { get; private set; }
    public List<CSFestivalMissionActiveEntry> m_holidayMissionActEntryList { get; private set; } = [];
    public CSNotifyFestivalMissionCfg? m_missionCfg { get; private set; }
    public List<FestivalMissionCfgEntry> m_holidayMissionCfgList { get; private set; } = [];

    public void UpdateFestActCfg(CSNotifyFestActCfg cfg) => FestActCfg = ProtoUtil.Clone(cfg);

    public void UpdateLimitChargeData(CSGetFestCumuConsumeConfRes res)
    {
        m_curLimitChargeResData = ProtoUtil.Clone(res);
        var steps = ProtoUtil.CloneAll(res.FestCumuConsumeActEntries, res.EntryNum);
        // The place is the index in the message's order, from 0: three steps get m_sort 0, 1 and
        // 2.
        m_limitChargeList = [.. steps.Select((step, place) => new HolidayLimitConsumeEntry(place, step))];
    }

    /// <summary>
    /// Each message carries the whole progress, so both dictionaries are emptied first; otherwise
    /// entries that are no longer sent would stay.
    /// </summary>
    public void UpdateCumuConsumeData(CSGetFestCumuConsumeDataRes res)
    {
        m_currencyCostDic.Clear();
        // A currency that comes twice keeps its last amount, as the indexer overwrites.
        foreach (var spent in res.FestCumuConsumeMoneyRecord.Take(res.CumuRecordNum))
            m_currencyCostDic[(CurrencyType)spent.CumuMoneyType] = spent.CumuMoney;
        m_AwardRecordDic.Clear();
        m_AwardRecordDic.Keep(res.FestCumuConsumeActAwardRecord, res.AwardRecordNum, record => record.CumuMoneyLevel);
    }

    public void UpdateCumuChargeActEntry(CSGetFestCumuKJConfRes res) =>
        m_cumuKJActEntrys = ProtoUtil.CloneAll(res.FestCumuKJActEntries, res.EntryNum);

    public void UpdateCumuChargeActData(CSGetFestCumuKJDataRes res)
    {
        // Reduces the first RecordNum records to their CumuMoney; the list is replaced, not added
        // to.
        m_getGiftInfos = [.. res.FestCumuKJActAwardRecord.Take(res.RecordNum).Select(record => record.CumuMoney)];
        CurCumuMoneyNum = res.CumuMoneyNum;
    }

    /// <summary>
    /// Works like UpdateCumuChargeActEntry but fills a list of its own, so the two paying ladders
    /// don't mix.
    /// </summary>
    public void UpdateRmbCumuChargeActEntry(CSGetFestRmbCumuKJConfRes res) =>
        m_cumuKJRmbActEntrys = ProtoUtil.CloneAll(res.CumuKJActEntries, res.EntryNum);

    public void UpdateRmbCumuChargeActData(CSGetFestRmbCumuKJDataRes res)
    {
        m_cumuRmbKJInfos = [.. res.CumuKJActAwardRecord.Take(res.RecordNum).Select(record => record.CumuMoney)];
        CurCumuRmbMoneyNum = res.CumuMoneyNum;
    }

    public void NotifyFestivalZlLevelConfig(CSFestivalZLLevelConfig resData)
    {
        m_festivalZlLevelCfg = ProtoUtil.Clone(resData);
        m_festivalZlLevelConfigs = ProtoUtil.CloneAll(resData.CfgList, resData.CfgCnt);
        // Appending the old maximum keeps the value from falling, and gives Max an element when
        // the list is empty, where it could throw. With 30 so far, levels 1 to 20 leave it at 30,
        // and levels up to 50 raise it to 50.
        m_MaxLevel = m_festivalZlLevelConfigs.Select(level => level.Level).Append(m_MaxLevel).Max();
    }

    public void NotifyFestivalZlData(CSFestivalZhanLingData resData) => m_festivalZlData = ProtoUtil.Clone(resData);

    public void UpdataFestivalExchangeCfg(CSNotifyFestivalJiziCfg res)
    {
        m_festivalExchangeCfg = ProtoUtil.CloneAll(res.ConfigList, res.ConfigCnt);
        // A set of the goods that will be converted, so that each cost below needs just one
        // lookup.
        var converted = res.ItemConvertCfgList.Take(res.ItemConvertCfgCnt).Select(goods => (long)goods.ItemID).ToHashSet();
        // Only the first ConsumeCnt costs of an offer count. If goods 7 and 9 are converted, an
        // offer that costs 3 and 9 sets the flag. Because of the |= it then stays set until
        // logout, even if a later config converts nothing.
        IsShowConvertTips |= m_festivalExchangeCfg
            .SelectMany(offer => offer.ConsumeList.Take((int)offer.ConsumeCnt))
            .Any(cost => converted.Contains(cost.ItemID));
    }

    public void UpdataFestivalExchangeData(CSNotifyFestivalJiziData res)
    {
        // The message replaces all counts, so an offer that it leaves out has no entry afterwards.
        m_festivalExchangeDataDic.Clear();
        foreach (var offer in res.GiftList.Take(res.GiftCnt))
            m_festivalExchangeDataDic[offer.DangWei] = offer.ExchangeCnt;
    }

    /// <summary>A list that isn't whole changes missions, but adds none.</summary>
    public void UpdateMissionEntryList(CSNotifyFestivalMissionData data)
    {
        var missions = ProtoUtil.CloneAll(data.FestivalMissionList, data.FestivalMissionCnt);
        // A partial list goes through the known missions and takes the last sent entry with the
        // same id, or keeps the old one. With missions 1, 2 and 3 known and 2 and 4 sent, only 2
        // changes and 4 is dropped. Order and length stay the same, so before the first full list
        // a partial one has no effect.
        m_holidayMissionEntryList =
            data.FullList == 1
                ? missions
                : m_holidayMissionEntryList.ConvertAll(old => missions.FindLast(mission => mission.MissionID == old.MissionID) ?? old);
    }

    public void UpdateMissionDegreeData(CSNotifyFestivalMissionDegree degreeData)
    {
        m_holidayMissionDegreeData = ProtoUtil.Clone(degreeData);
        // A copy apart from the one inside the degree data, cut to ActiveAwardNum entries;
        // clearing this list leaves the other as it is.
        m_holidayMissionActEntryList = ProtoUtil.CloneAll(degreeData.ActiveAwardList, degreeData.ActiveAwardNum);
    }

    public void UpdateMissionCfgList(CSNotifyFestivalMissionCfg cfg)
    {
        m_missionCfg = ProtoUtil.Clone(cfg);
        // Cut to MissionCfgCnt entries, so readers can go through the list without checking the
        // count in m_missionCfg.
        m_holidayMissionCfgList = ProtoUtil.CloneAll(cfg.MissionCfgList, cfg.MissionCfgCnt);
    }

    /// <summary>
    /// Lists are emptied in place and not replaced, so code that still holds one sees it empty too.
    /// </summary>
    public override void OnRoleLogout()
    {
        m_cumuKJActEntrys.Clear();
        m_getGiftInfos.Clear();
        CurCumuMoneyNum = 0;
        m_AwardRecordDic.Clear();
        m_currencyCostDic.Clear();
        m_limitChargeList.Clear();

        m_festivalExchangeCfg.Clear();
        m_festivalExchangeDataDic.Clear();
        IsShowConvertTips = false;
        m_festivalZlLevelConfigs.Clear();
        m_festivalZlData = null;

        m_holidayMissionEntryList.Clear();
        m_holidayMissionActEntryList.Clear();
        m_holidayMissionCfgList.Clear();
        m_holidayMissionDegreeData = null;
    }

    /// <summary>
    /// Without a config the name is empty, not a suffix without its theme. A BottomFrame of
    /// "spring" turns "img_hd_z" into "spring_img_hd_z".
    /// </summary>
    private string Themed(string sprite) => FestActCfg == null ? "" : $"{FestActCfg.BottomFrame}_{sprite}";
}

/// <summary>
/// A new message needs a method in the data manager and a line in Init; without that line it
/// doesn't reach the data.
/// </summary>
public sealed class HolidayActNetMgr : DataCenterModule<HolidayActNetMgr>
{
    public override void Init()
    {
        var data = HolidayActDataMgr.Instance;
        Net.On<CSGetFestCumuKJConfRes>(data.UpdateCumuChargeActEntry);
        Net.On<CSGetFestCumuKJDataRes>(data.UpdateCumuChargeActData);
        Net.On<CSGetFestRmbCumuKJConfRes>(data.UpdateRmbCumuChargeActEntry);
        Net.On<CSGetFestRmbCumuKJDataRes>(data.UpdateRmbCumuChargeActData);
        Net.On<CSGetFestCumuConsumeConfRes>(data.UpdateLimitChargeData);
        Net.On<CSGetFestCumuConsumeDataRes>(data.UpdateCumuConsumeData);
        Net.On<CSNotifyFestActCfg>(data.UpdateFestActCfg);
        Net.On<CSNotifyFestivalJiziCfg>(data.UpdataFestivalExchangeCfg);
        Net.On<CSNotifyFestivalJiziData>(data.UpdataFestivalExchangeData);
        Net.On<CSFestivalZLLevelConfig>(data.NotifyFestivalZlLevelConfig);
        Net.On<CSFestivalZhanLingData>(data.NotifyFestivalZlData);
        Net.On<CSNotifyFestivalMissionData>(data.UpdateMissionEntryList);
        Net.On<CSNotifyFestivalMissionDegree>(data.UpdateMissionDegreeData);
        Net.On<CSNotifyFestivalMissionCfg>(data.UpdateMissionCfgList);
    }
}
