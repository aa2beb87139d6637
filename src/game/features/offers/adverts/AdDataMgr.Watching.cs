/*
 * Takes a video from the player's tap to the request for its reward. ShowAd checks what is left,
 * then skips the video by card or ticket, or plays it. A skip, like a play on a PC, calls
 * OnSuccess directly; elsewhere the platform's library calls back. Finish unpacks the JSON text
 * handed to OnSuccess into a CSFinWatchAdReq: the kind travels in that text, the use of a ticket
 * in m_useTicket. A request that can't be sent may wait for DoResendFinWatchAD, and
 * OnNotifyWatchAd shows what the server granted.
 */
namespace Holm.Game;

public sealed partial class AdDataMgr
{
    /// <summary>
    /// Play opens the waiting screen under this number, and OnSuccess and OnError close it by the
    /// same one.
    /// </summary>
    internal const uint WaitId = 1000009;
    /// <summary>
    /// The one negative code for which OnError shows no tip; it is still logged and reported.
    /// </summary>
    private const int SilentFailure = -4;
    private const string ByCard = "vipSkip";
    private const string ByTicket = "useItem";

    /// <summary>
    /// The server's second at which a kind was last played. Skips by card or ticket don't set it
    /// and so don't start the WatchInterval.
    /// </summary>
    private readonly Dictionary<AdType, int> m_dictAdLastTime = [];
    private bool m_useTicket,
        m_isExplained;
    private AdType m_curShowAdType;
    private CSFinWatchAdReq? m_offlineAdPkg;

    // In a battle for two the packing may end while a player still thinks.
    private static (int? Wave, bool IsFight) StageOfBattle =>
        BattleSys.Instance is { } battle && battle.IsInBattle()
            ? (battle.DataMgr.LevelBaseCfg?.Stage, battle.LogicVisual.IsFightStage())
            : default;

    public void ShowAd(AdType adType)
    {
        // Logged before the checks, so a tap with nothing left is counted as well.
        Log(adType, WatchAdActionType.WATCH_AD_TYPE_CLICK);
        if (GetADRemainCnt(adType) < 1 || GetAdCfg(adType) is not { } cfg)
        {
            UIManager.ShowTipMsg(Texts.Shop.NoVideosLeft);
            GameEvent.Get<IADLogic>().AdPlayFail();
            return;
        }
        m_curShowAdType = adType;
        // Left over from an earlier video, it would make Finish claim a spent ticket.
        m_useTicket = false;

        var extra = ExtraOf(cfg);
        var tickets = cfg.FreeAdItemId > 0 ? PlayerData.Current?.GetItemCount((uint)cfg.FreeAdItemId) ?? 0 : 0;
        // Card and ticket come before the interval, so neither has to wait for it. With a
        // WatchInterval of 30, a video is refused up to and including 30 seconds after the last
        // and plays at 31; an interval of 0 holds nothing back.
        if (CanPassAd(adType))
            Skip(extra, ByCard);
        else if (tickets > 0)
            OfferTicket(adType, extra, tickets);
        else if (TimeUtil.GetServerSeconds() - m_dictAdLastTime.GetValueOrDefault(adType) <= cfg.WatchInterval && cfg.WatchInterval > 0)
            UIManager.ShowTipMsg(Texts.Shop.VideoNotReady);
        else
            Play(adType, extra);
    }

    /// <summary>After a reconnection: tells of a video whose end couldn't be told.</summary>
    public void DoResendFinWatchAD()
    {
        if (m_offlineAdPkg is { } request)
            Net.Ask<CSFinWatchAdRes>(request);
        // Emptied so that another reconnection doesn't claim the same video again.
        m_offlineAdPkg = null;
    }

    public void OnSuccess(string param)
    {
        // Closed before the text is read, so that an unreadable one can't leave the player
        // waiting.
        GameEvent.Get<ICommUI>().FinWaitUI(WaitId);
        try
        {
            Finish(param);
        }
        catch (Exception e) when (e is InvalidCastException or FormatException or OverflowException)
        {
            DLogger.Warning("parse json failed no ret key:{0} {1}", param, e);
        }
    }

    public void OnError(int errCode, string error)
    {
        GameEvent.Get<ICommUI>().FinWaitUI(WaitId);
        if (errCode is < 0 and not SilentFailure)
            UIManager.ShowTipMsg(Texts.Shop.VideoStopped);
        // The text becomes part of a format string for the logger, where braces would be taken for
        // placeholders.
        var text = $"code:{errCode}, msg:{error}".Replace("{", "").Replace("}", "");
        DLogger.Warning("play ad failed" + text);
        // Zero and negative codes are reported; positive ones are only logged.
        if (errCode <= 0)
            DEventLogReport.ReportAdErrorInfo(new() { ["errCode"] = $"{errCode}", ["errMsg"] = text });
    }

    /// <summary>
    /// The callback doesn't say which kind it is about, so the one from the last ShowAd is used.
    /// </summary>
    public void OnClickAd() => Log(m_curShowAdType, WatchAdActionType.WATCH_AD_TYPE_BEGIN);

    public void OnCloseAd() { }

    public TextDefine GetAdFinTips(AdType adType) =>
        CanPassAd(adType) ? Texts.Shop.NoVideoForYou
        : m_useTicket ? Texts.Shop.TicketUsed
        : Texts.Shop.NoVideoHere;

    /// <summary>What the platform's module is given and hands back. Its "Extra" names the kind of video.</summary>
    private string ExtraOf(CSAdConfigDataEntry cfg) =>
        cfg.ShowAdParam.ElementAtOrDefault(m_adParamId) is not { } param ? DJson.Of(("Extra", $"{cfg.AdType}"))
        : param != "" && DJson.Deserialize(param) is { } json ? DJson.Serialize(json) ?? ""
        : "";

    private void OfferTicket(AdType adType, string extra, long tickets)
    {
        var question = Questions.Of(G.R(Texts.Shop.AskSpendTicket, tickets), UseTicket, no: () => Play(adType, extra));
        question.m_arrBtnName[0] = G.R(Texts.Shop.KeepTicket);
        var stage = StageOfBattle;
        // The stage is caught when the question is put and compared later: a change from (3,
        // false) to (3, true) ends the condition. Outside a battle both are default and stay
        // equal.
        question.ForToday().While(() => stage == StageOfBattle).Show();

        void UseTicket()
        {
            // Must be set before Skip, which runs through OnSuccess into Finish at once, where the
            // flag is read.
            m_useTicket = true;
            Skip(extra, ByTicket);
        }
    }

    /// <summary>
    /// Imitates the platform's answer, so that a skip and a real video share Finish; the added
    /// watchType tells them apart.
    /// </summary>
    private void Skip(string extra, string how) => OnSuccess(DJson.Of(("ret", "0"), ("msg", extra), ("watchType", how)));

    private void Play(AdType adType, string extra)
    {
        GameEvent.Get<ICommUI>().ShowWaitUI(WaitId);
        if (DPlatform.IsPcOrEditorPlatform())
        {
            // No video is played on a PC or in the editor; success is told at once, which also
            // closes the waiting screen opened above.
            OnSuccess(DJson.Of(("ret", "0"), ("msg", extra)));
        }
        else
        {
            DZavAdLib.ShowVideoAd(extra);
            PlatformReport.Send(PlatformReport.Custom, ("CustomDataType", "ADClick"));
        }
        m_dictAdLastTime[adType] = TimeUtil.GetServerSeconds();
    }

    private void Finish(string param)
    {
        // The text holds a second JSON text under "msg". With "Extra" at "5" in there, the request
        // is for kind 5. An "Extra" that isn't a number makes int.Parse throw, which OnSuccess
        // catches.
        if (DJson.Deserialize(param) is not { } json)
        {
            DLogger.Error("parse json failed: {0}", param);
            UIManager.ShowTipMsg(Texts.Shop.OrderUnreadable);
            return;
        }
        if (!json.ContainsKey("ret"))
        {
            DLogger.Error("parse json failed no ret key {0}", param);
            return;
        }
        if (
            json.GetStringDataByKey("msg") is not { Length: > 0 } msg
            || DJson.Deserialize(msg)?.GetStringDataByKey("Extra") is not { Length: > 0 } extra
        )
        {
            UIManager.ShowTipMsg(Texts.Common.VideoFailed, "");
            return;
        }

        var adType = int.Parse(extra, CultureInfo.InvariantCulture);
        // Without a watchType the video was really watched and is logged as finished; the two
        // words from Skip are logged as a skip, and another word isn't logged.
        if (json.GetStringDataByKey("watchType") is var how and (null or ByCard or ByTicket))
            Log((AdType)adType, how == null ? WatchAdActionType.WATCH_AD_TYPE_FIN : WatchAdActionType.WATCH_AD_TYPE_TEQUAN);
        var request = new CSFinWatchAdReq { AdType = adType, IsUseTicket = (byte)(m_useTicket ? 1 : 0) };
        // A request that couldn't go out is kept, unless its reward concerns only the present
        // moment.
        if (!Net.Ask<CSFinWatchAdRes>(request) && !IsOfTheMoment((AdType)adType))
            m_offlineAdPkg = request;
        PlatformReport.Send(PlatformReport.Custom, ("CustomDataType", "ADView"));
    }

    /// <summary>Whether it changes what lies before the player, which would be something else by the time the line is back.</summary>
    private static bool IsOfTheMoment(AdType type) =>
        type
            is AdType.AD_TYPE_REFRESH_BATTLE_SKILL
                or AdType.AD_TYPE_GET_ALL_BATTLE_SKILL
                or AdType.AD_TYPE_BATTLE_UNLOCK_BAG_ITEM
                or AdType.AD_TYPE_BATTLE_GET_CURRENCY
                or AdType.AD_TYPE_BATTLE_RANDOM_BAG
                or AdType.AD_TYPE_WEAPON_RESEARCH_FLUSH
                or AdType.AD_TYPE_REFRESH_SHOP;

    private void OnNotifyWatchAd(CSNotifyWatchAd push)
    {
        var adType = (AdType)push.AdType;
        if (push.BootyList.AwardItemCnt > 0)
            GameEvent.Get<ICommUI>().ShowGetRewardUI(push.BootyList, true, false);
        // That there are none need be said only once.
        if (GetAdFinTips(adType) is var news && (news != Texts.Shop.NoVideoHere || !m_isExplained))
            UIManager.ShowTipMsg(news);
        // A pattern variable in an if condition lives on in the enclosing block, so news is still
        // at hand. The flag holds until logout; the other tips aren't limited by it.
        m_isExplained |= news == Texts.Shop.NoVideoHere;
        GameEvent.Get<IADLogic>().AdWatchNotify(adType);
    }

    private static void Log(AdType adType, WatchAdActionType action)
    {
        if (adType != AdType.AD_TYPE_NONE)
            Net.Send(new CSWatchAdLogReq { AdType = (int)adType, ActionType = (int)action });
    }
}
