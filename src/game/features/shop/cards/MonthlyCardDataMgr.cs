/*
 * Holds what the server last pushed about the monthly cards and works out from it which card runs,
 * what can be claimed and whether a red dot is due. MonthlyCardNetMgr copies each push and hands
 * it over; the data manager stores it and then raises one common event for both kinds. Claims go
 * out through the net manager too, but their replies only show rewards: the claimed state changes
 * when the next data push arrives. Configuration and data come separately, so each lookup copes
 * with either being absent.
 */
namespace Holm.Game;

/// <summary>
/// The values are compared with the Type of the server's entries, so they must stay equal to those.
/// </summary>
public enum MonthlyCardType
{
    Normal = 1,
    Luxury = 2,
}

/// <summary>The two monthly cards, and the rewards for the score that they bring.</summary>
public sealed class MonthlyCardDataMgr : DataCenterModule<MonthlyCardDataMgr>
{
    public CSNotifyMonthCardData? MonthlyCardData { get; private set; }
    public CSNotifyMonthCardCfg? MonthlyCardCfg { get; private set; }

    public uint Score => PlayerData.Current?.GetMoney(CurrencyType.CURRENCY_MONTH_CARD_SCORE) ?? 0;

    /// <summary>
    /// On the same clock as GetEndTime. The raw EndTime of an entry must be converted before it is
    /// compared with this.
    /// </summary>
    private static uint Now => (uint)TimeUtil.GetSvrLocalSec();

    public override void OnRoleLogout() => ClearData();

    public void ClearData()
    {
        MonthlyCardData = null;
        MonthlyCardCfg = null;
    }

    public void OnNotifyMonthlyCardCfg(CSNotifyMonthCardCfg svrCfg)
    {
        MonthlyCardCfg = svrCfg;
        GameEvent.Get<ImonthlyCard>().OnMonthlyDataChange();
    }

    public void OnNotifyMonthlyCardData(CSNotifyMonthCardData svrData)
    {
        MonthlyCardData = svrData;
        GameEvent.Get<ImonthlyCard>().OnMonthlyDataChange();
    }

    /// <summary>
    /// Reads only as many entries as the count field states, as the other lists here do. Without a
    /// configuration the result is an empty list, not null.
    /// </summary>
    public List<CSMonthCardScoreCfgEntry> GetScoreCfgList() => [.. MonthlyCardCfg?.ScoreCfgList.Take(MonthlyCardCfg.ScoreCfgCnt) ?? []];

    public CSMonthCardCfgEntry? GetMonthCardCfg(uint type) =>
        MonthlyCardCfg?.CardList.Take(MonthlyCardCfg.CardCnt).FirstOrDefault(card => card.Type == type);

    /// <summary>In the server's own time of day; 0 for a card that the player never had.</summary>
    public uint GetEndTime(uint type) => Card(type) is { } card ? (uint)TimeUtil.UTCToSvrLocalSec(card.EndTime) : 0;

    /// <summary>
    /// The comparison is strict, so a card is over in the very second it ends. One never owned has
    /// end time 0 and fails as well.
    /// </summary>
    public bool HaveBuyYueKa(uint type) => Now < GetEndTime(type);

    /// <summary>
    /// A RecvTime of 0 means not yet taken and is ruled out before the date is looked at.
    /// </summary>
    public bool IsGetDailyReward(uint type) => Card(type) is { RecvTime: not 0 } card && TimeUtil.IsToday(card.RecvTime);

    /// <summary>
    /// The card is checked first, so the end lies after now when the days are counted. A running
    /// card without configuration also gives 0.
    /// </summary>
    public uint GetRemainDay(uint type) =>
        HaveBuyYueKa(type) && GetMonthCardCfg(type) != null ? TimeUtil.CalcDiffDay(GetEndTime(type), Now, 0) : 0;

    public List<CSPrivilegeCfgEntry>? GetPrivilegeListByType(uint type) =>
        GetMonthCardCfg(type) is { } card ? [.. card.PrivilegeList.Take(card.PrivilegeCnt)] : null;

    /// <summary>
    /// Due when the score reaches the tier and the highest tier taken lies below it. With 100 taken
    /// and a score of 250, tier 200 is due, while 100 and 300 aren't. Without data the comparison
    /// with null is false, so nothing is due.
    /// </summary>
    public bool IsDue(CSMonthCardScoreCfgEntry tier) => MonthlyCardData?.RecvMaxScore < tier.Score && Score >= tier.Score;

    public bool CheckHaveScoreAward() => GetScoreCfgList().Exists(IsDue);

    public bool CheckHaveRed() =>
        IsDailyRewardDue(MonthlyCardType.Normal) || IsDailyRewardDue(MonthlyCardType.Luxury) || CheckHaveScoreAward();

    public bool CheckActiveIsOpen() => Offers.IsOpen(FuncType.FUNC_TYPE_MONTHLY_CARD, ActivityType.ACTIVITY_TYPE_MONTH_CARD_ACT);

    private bool IsDailyRewardDue(MonthlyCardType type) => HaveBuyYueKa((uint)type) && !IsGetDailyReward((uint)type);

    private CSMonthCardDataEntry? Card(uint type) =>
        MonthlyCardData?.MonthCardList.Take(MonthlyCardData.MonthCardCnt).FirstOrDefault(card => card.Type == type);
}

public sealed class MonthlyCardNetMgr : DataCenterModule<MonthlyCardNetMgr>
{
    public override void Init()
    {
        Net.On<CSNotifyMonthCardCfg>(static push => MonthlyCardDataMgr.Instance.OnNotifyMonthlyCardCfg(ProtoUtil.Clone(push)));
        Net.On<CSNotifyMonthCardData>(static push => MonthlyCardDataMgr.Instance.OnNotifyMonthlyCardData(ProtoUtil.Clone(push)));
    }

    /// <summary>Takes the card's reward of the day.</summary>
    public void MonthlyCardBuyReq(uint type) =>
        Net.Ask<CSRecvMonthCardAwardRes>(
            new CSRecvMonthCardAwardReq { Type = type },
            static reply => BootyHelper.ShowRewards(reply.BootyList)
        );

    /// <summary>
    /// Names no tier, so the caller can't pick one.
    /// </summary>
    public void MonthlyCardScoreReq() =>
        Net.Ask<CSRecvMonthCardScoreRes>(new CSRecvMonthCardScoreReq(), static reply => BootyHelper.ShowRewards(reply.BootyList));
}
