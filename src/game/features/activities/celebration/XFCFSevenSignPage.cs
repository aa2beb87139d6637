/*
 * Shows the daily gifts and lets a missed day be claimed late for a price. The page splits the
 * configured days into small and big cells and refills both whenever the sign-in data changes. A
 * cell works out its state from XFCFDataMgr; its claim goes straight to the server for today, or
 * by way of the XFCFSignRetroActiveUI window for an earlier day.
 */
namespace Holm.Game;

/// <summary>The celebration's gift of each day: five small days and two big ones.</summary>
[Template("XFCFSevenSignPage")]
public sealed partial class XFCFSevenSignPage : XFCFPageBase
{
    private const int FirstBigDay = 6;

    private List<XFCFSevenSignItem>? m_smallItems,
        m_bigItems;

    public void OnRefreshItems()
    {
        // Cuts the list to ConfigCnt entries, then splits it: day 5 is small, day 6 big. A lookup
        // gives an empty group for an absent key, so either row may have no days.
        var days = Party.SignCfg.ConfigList.Take((int)Party.SignCfg.ConfigCnt).ToLookup(day => day.Days >= FirstBigDay);
        this.Fill(ref m_smallItems, days[false].ToList(), m_tfSmallDays, static (cell, day) => cell.Init(day, isBig: false), m_itemSmall);
        this.Fill(ref m_bigItems, days[true].ToList(), m_tfBigDays, static (cell, day) => cell.Init(day, isBig: true), m_itemBig);
        m_textWords.text = G.R(Texts.Events.TodayIsDay, Party.ActSignCurrentDay);
    }

    protected override void RegisterEvent() => AddUIEvent(IXFCFUI_Event.XFCFSignDataChanged, OnRefreshItems);

    protected override void OnCreate() => OnRefreshItems();
}

public sealed class XFCFSevenSignItem : DayCard
{
    private uint m_day;

    private static XFCFDataMgr Party => XFCFDataMgr.Instance;

    public void Init(CSXianJieActSignCfgEntry cfg, bool isBig)
    {
        m_day = cfg.Days;
        var isTaken = Party.IsSignAwarded(m_day);
        var isDue = Party.IsSignAwardAchieve(m_day) && !isTaken;
        // Missed means reached and not taken, but no longer today. Such a day still counts as due,
        // so it can be clicked.
        var isMissed = isDue && !Party.IsAwardCurrentDay(m_day);
        // Reads the first award list alone, cut to its AwardItemCnt. Big days show all of its
        // items, small days one.
        var awards = cfg.BootyAwardList.Take((int)cfg.BootyAwardCnt).Take(1).SelectMany(list => list.AwardItem.Take(list.AwardItemCnt));
        ShowDay(
            m_day,
            isMissed ? G.R(Texts.Events.PartyDayMissed) : G.R(Texts.Events.PartyDay, m_day),
            isBig ? awards : awards.Take(1),
            isTaken,
            isDue
        );
        // The veil covers the days not reached yet.
        FindChild("veil")!.sceneObject.SetActive(!Party.IsSignAwardAchieve(m_day));
    }

    protected override void OnClaim()
    {
        if (Party.IsAwardCurrentDay(m_day))
            XFCFNetMgr.Instance.SendImmortalCelebrationSignReq(m_day);
        else
            GameEvent.Get<IXFCFUI>().ShowXFCFSignRetroActiveUI(m_day);
    }
}

/// <summary>Asks whether a missed day is worth its price.</summary>
[Template("XFCFSignRetroActiveUI")]
public sealed partial class XFCFSignRetroActiveUI : UIWindow, IEventWindow
{
    private uint m_day;

    public ActivityType? Event => ActivityType.ACTIVITY_TYPE_XIANJIE_ACT;

    public void Init(uint day)
    {
        m_day = day;
        var cfg = XFCFDataMgr.Instance.SignCfg;
        m_textContent.text = G.R(Texts.Events.AskSignLate, cfg.ReSignMoneyCount, day);
        m_btnAward.SetCost((CurrencyType)cfg.ReSignMoneyType, cfg.ReSignMoneyCount);
    }

    private void OnClickAwardBtn()
    {
        // The same request as for today's gift; the price shown in this window isn't sent along.
        XFCFNetMgr.Instance.SendImmortalCelebrationSignReq(m_day);
        Close();
    }

    private void OnClickCancelBtn() => Close();

    private void OnClickCloseBtn() => Close();
}
