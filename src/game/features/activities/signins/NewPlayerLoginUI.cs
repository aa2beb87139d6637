/*
 * Shows the seven login days of the welcome week as cards, drawn from the configuration and sign
 * states in WelfareDataMgr. OnCreate makes the cards once, and UpdatePage refills them then and
 * whenever either welfare event comes. A card sends its claim through UpPoolNetMgr for the day it
 * was last given.
 */
namespace Holm.Game;

/// <summary>The welcome week: six small days and a big one.</summary>
[Template("NewPlayerLoginUI")]
public sealed partial class NewPlayerLoginUI : UIWindow, IEventWindow
{
    private const int SmallDays = 6;

    /// <summary>
    /// In the order of the days: the index of a card is also its index in LoginActList.
    /// </summary>
    private readonly List<SevenDayLoginPageDayItem> m_dayItemList = [];

    public ActivityType? Event => ActivityType.ACTIVITY_TYPE_SEVEN_LOGIN;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void UpdatePage()
    {
        var week = WelfareDataMgr.Instance.SevenDayLoginActCfg;
        for (var i = 0; i < m_dayItemList.Count; i++)
        {
            // Without a configuration the comparison with null is false, so the cards are all
            // hidden. With a LoginActCnt of 5, cards 0 to 4 are shown and the last two are not.
            m_dayItemList[i].Show(i < week?.LoginActCnt);
            if (i < week?.LoginActCnt)
                m_dayItemList[i].InitItem(week.LoginActList[i], showsAll: i == SmallDays);
        }
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IWelfareUI_Event.NewPlayerLoginConfigUpdate, UpdatePage);
        AddUIEvent(IWelfareUI_Event.NewPlayerLoginDataUpdate, UpdatePage);
    }

    protected override void OnCreate()
    {
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundQiCheng);
        for (var i = 0; i < SmallDays; i++)
            m_dayItemList.Add(CreateWidgetByTemplate<SevenDayLoginPageDayItem>(m_itemDay, m_tfDays)!);
        // Must be added last: its index is then 6, equal to SmallDays, by which UpdatePage lets it
        // show all its rewards.
        m_dayItemList.Add(CreateWidget<SevenDayLoginPageDayItem>(m_itemLastDay)!);
        UpdatePage();
    }

    private void OnClickCloseBtn() => Close();
}

public sealed class SevenDayLoginPageDayItem : DayCard
{
    private int m_day;

    /// <param name="showsAll">A small day has room for its first reward only.</param>
    public void InitItem(CSLoginActCfgEntry entry, bool showsAll)
    {
        m_day = entry.LoginDay;
        var status = (LoginActSignStatus)WelfareDataMgr.Instance.GetSevenDayloginStatu(m_day);
        var awards = entry.LoginBootyList.AwardItem.Take(entry.LoginBootyList.AwardItemCnt);
        ShowDay(
            m_day,
            G.R(Texts.Events.Day, m_day),
            showsAll ? awards : awards.Take(1),
            isTaken: status == LoginActSignStatus.LOGIN_ACT_HAD_RECV_STATUS,
            isDue: status == LoginActSignStatus.LOGIN_ACT_CAN_RECV_STATUS
        );
    }

    protected override void OnClaim() => UpPoolNetMgr.Instance.LoginActSignReq((uint)ActivityType.ACTIVITY_TYPE_SEVEN_LOGIN, m_day);
}
