/*
 * Keeps what the network sends about push cards, sidebar rewards and the desktop shortcut.
 * DouYinNetMgr.Init binds each message to a method of the one DouYinDataMgr, which stores the data
 * and then tells the mini game UI through Tell; only the cards raise no event. The host's show
 * callback comes in beside the messages and notes an entry from the sidebar.
 */
namespace Holm.Game;

/// <summary>What one host of mini games rewards: its cards, coming from its sidebar, and a shortcut on the desktop.</summary>
public sealed class DouYinDataMgr : BaseLogicSys<DouYinDataMgr>
{
    private const string Log = "[DouYinDataMgr Log]: ";

    private readonly Dictionary<string, CSDouyinPushCardEntry> m_cardDatas = [];

    /// <summary>The card that the main screen is to follow.</summary>
    public string CardId { get; set; } = "";
    public CSBootyAwardList? DySidebarAwardList { get; private set; }
    public bool IsGetDySideBarAward { get; private set; }
    public bool IsEnterFromDySideBar { get; private set; }
    public CSNotifyDouyinShortcutData? DouYinSubscribeData { get; private set; }
    /// <summary>
    /// 0 also while no shortcut data has come.
    /// </summary>
    public int ShortCutAwardState => DouYinSubscribeData?.AwardState ?? 0;

    private static IMiniGameUI Tell => GameEvent.Get<IMiniGameUI>();

    /// <summary>
    /// Other hosts return true too: the module counts as started, only without the callback.
    /// </summary>
    public override bool OnInit()
    {
        if (!MiniGameLib.IsDyGame())
            return true;
        BLogger.Warning(Log + "OnInit()=> ");
        SDKCallback.OnDyShowResultCB += OnDyShowResultCB;
        return true;
    }

    /// <summary>
    /// The same check as in OnInit, so that the callback is removed just where it was added.
    /// </summary>
    public override void OnDestroy()
    {
        if (!MiniGameLib.IsDyGame())
            return;
        BLogger.Warning(Log + "OnDestroy()=> ");
        SDKCallback.OnDyShowResultCB -= OnDyShowResultCB;
    }

    public override void OnRoleLogout()
    {
        IsGetDySideBarAward = IsEnterFromDySideBar = false;
        m_cardDatas.Clear();
    }

    public CSDouyinPushCardEntry? GetCardEntry(string cardId) => m_cardDatas.GetValueOrDefault(cardId);

    public void UpdateDouYinPushCardData(CSNotifyDouyinPushCardData push)
    {
        m_cardDatas.Clear();
        // If a card id comes twice, TryAdd keeps the first card and ignores the later one.
        foreach (var card in ProtoUtil.CloneAll(push.CardList, push.CardCount))
            m_cardDatas.TryAdd(card.CardID, card);
    }

    public void UpdateDouYinSidebarCfg(CSNotifyDYSidebarConfig push)
    {
        DySidebarAwardList = ProtoUtil.Clone(push.BootyAwardList);
        Tell.UpdateDySideBarCfg();
    }

    public void UpdateDouYinSidebarData(CSNotifyDYSidebarData push)
    {
        // Only 1 counts as collected; any other value clears the flag.
        IsGetDySideBarAward = push.IsGetAward == 1;
        Tell.UpdateDySideBarData();
    }

    public void UpdateDouYinSubscribeData(CSNotifyDouyinShortcutData push)
    {
        DouYinSubscribeData = ProtoUtil.Clone(push);
        Tell.UpdateCreateShortcutData();
    }

    public void OnDyShowResultCB()
    {
        var query = MiniGameLib.DyShowQuery;
        BLogger.Warning($"{Log}OnDyShowResultCB()=>  param is null: {query == null}");
        // Both values must match. A null query, a missing key or another value returns early and
        // leaves the flag as it was, so "homepage" without "sidebar_card" isn't enough.
        if (query?.GetValueOrDefault("launchFrom") is not "homepage" || query.GetValueOrDefault("location") is not "sidebar_card")
            return;
        BLogger.Warning(Log + "OnDyShowResultCB()=>  IsEnterFromDySideBar set true");
        // Stays set until logout; a later show from elsewhere doesn't clear it.
        IsEnterFromDySideBar = true;
        Tell.UpdateDySideBarData();
    }
}

public sealed class DouYinNetMgr : DataCenterModule<DouYinNetMgr>
{
    public override void Init()
    {
        var data = DouYinDataMgr.Instance;
        Net.On<CSNotifyDouyinPushCardData>(data.UpdateDouYinPushCardData);
        Net.On<CSNotifyDYSidebarConfig>(data.UpdateDouYinSidebarCfg);
        Net.On<CSNotifyDYSidebarData>(data.UpdateDouYinSidebarData);
        Net.On<CSNotifyDouyinShortcutData>(data.UpdateDouYinSubscribeData);
    }
}
