/*
 * Keeps the server's settings and counts for each kind of video and answers from them whether one
 * is offered, how many are left and when counting starts anew. Settings and counts arrive in
 * separate pushes, so the answers allow for either being absent. Init registers the handlers and
 * picks the parameter index; the first push of settings then starts the ad library, and until that
 * has happened no video counts as open. The data for the help box and the supply gift is kept here
 * for their windows as well.
 */
namespace Holm.Game;

/// <summary>
/// Videos that stand in for a price. <see cref="ShowAd"/> plays one; the server grants what it is worth, and
/// <see cref="IADLogic.AdWatchNotify"/> tells when it has.
/// </summary>
public sealed partial class AdDataMgr : Singleton<AdDataMgr>, ADCallbackInterface
{
    private const float PreloadDelay = 0.5f;

    private readonly Dictionary<AdType, CSAdTypeDataEntry> m_dictAdData = [];
    /// <summary>
    /// A push adds or replaces single kinds here, so one that it leaves out keeps its settings
    /// until logout; m_dictAdData is emptied before each refill.
    /// </summary>
    private readonly Dictionary<AdType, CSAdConfigDataEntry> m_dictAdCfg = [];
    /// <summary>
    /// Picks the entry of a kind's ShowAdParam that applies to this build.
    /// </summary>
    private int m_adParamId;
    private bool m_isHasPreLoadLib;
    private string m_preloadStr = "";
    private string m_InterstitialCodeIdStr = "";
    /// <summary>
    /// Stays true after a logout, so that the settings pushed at the next login don't start the
    /// library again.
    /// </summary>
    private bool m_init;
    private bool m_haveAbLib;
    private CSNotifyHelpBoxData? m_helpBoxData;

    /// <summary>Videos of all kinds that the player's card has skipped.</summary>
    public int m_dailyTotalTeQuanNum => m_dictAdData.Values.Sum(data => (int)data.TeQuanNum);
    public bool ShowHelpBoxUI { get; set; }
    public CSNotifySupplyGiftData? m_supplyData { get; private set; }
    public bool ShowSupplyBoxUI { get; set; }

    private static bool IsAdFree => PrivilegeDataMgr.Instance.GetPrivilegeData(PrivilegeType.PRIVILEGE_TYPE_FREE_AD) != null;

    public void Init()
    {
        Net.On<CSNotifyAdData>(OnNotifyAdData);
        Net.On<CSNotifyAdConfigData>(OnNotifyAdConfig);
        Net.On<CSNotifyWatchAd>(OnNotifyWatchAd);
        Net.On<CSNotifySupplyGiftData>(OnNotifySupplyGift);
        Net.On<CSNotifyHelpBoxData>(OnNotifyHelpBox);

        // On the web the index comes from the base configuration, with a negative one raised to 0.
        // Elsewhere it is read as text, and TryParse leaves 0 when that isn't a number.
        if (DPlatform.IsWebGLPlatform())
            m_adParamId = Math.Max(BaseConfigInfo.AdUnitIdIndex, 0);
        else
            _ = int.TryParse(DZavLib.GetSdkCfg("AdParamId"), out m_adParamId);
        m_isHasPreLoadLib = DZavLib.GetSdkCfg("isPrepareAd") != "";
    }

    /// <summary>
    /// The unsent request has to go as well, or the next role would claim this one's video. What is
    /// known of the ad library stays, as it doesn't depend on the role.
    /// </summary>
    public void OnRoleLogout()
    {
        m_dictAdCfg.Clear();
        m_dictAdData.Clear();
        m_dictAdLastTime.Clear();
        m_offlineAdPkg = null;
        m_isExplained = false;
    }

    public CSAdConfigDataEntry? GetAdCfg(AdType adType) => m_dictAdCfg.GetValueOrDefault(adType);

    public CSAdTypeDataEntry? GetAdData(AdType adType) => m_dictAdData.GetValueOrDefault(adType);

    public bool CheckADIsOpen() => m_haveAbLib && ActivityDataMgr.Instance.IsActivtyOpen(ActivityType.ACTIVITY_TYPE_WATCH_AD);

    /// <summary>Whether the player is offered this kind at all, with or without one left.</summary>
    public bool CanShowAd(AdType adType) =>
        GetAdCfg(adType) is { IsClose: 0 } cfg
        && PlayerData.Current is { } player
        && player.Level >= cfg.OpenLevel
        && ActorHelper.GetCurUnlockChapterID(LevelDifficultType.DifficultNormal, ChapterType.CHAPTER_TYPE_NORMAL) >= cfg.OpenChapter
        && CheckADIsOpen();

    /// <summary>
    /// A kind that isn't offered has 0 left, whatever its counts: 5 allowed and 2 watched give 3
    /// only if CanShowAd agrees. The difference isn't held at 0, so test for less than 1 and not
    /// for equality.
    /// </summary>
    public int GetADRemainCnt(AdType adType) => CanShowAd(adType) ? GetAdMaxWatchNum(adType) - GetAdHasWatchNum(adType) : 0;

    public int GetAdCanWatchNum(AdType adType) => GetADRemainCnt(adType);

    public bool IsHasWatchNum(AdType adType) => GetAdCanWatchNum(adType) > 0;

    public bool IsCanWatchAD(AdType adType) => IsHasWatchNum(adType);

    public int GetAdMaxWatchNum(AdType adType) => GetAdCfg(adType)?.MaxWatchNum ?? 0;

    /// <summary>
    /// A kind without counts is taken as not yet watched, so it isn't blocked while they are
    /// missing.
    /// </summary>
    public int GetAdHasWatchNum(AdType adType) => GetAdData(adType)?.WatchNum ?? 0;

    /// <summary>A button's word with how many are left, as "Free (2/3)".</summary>
    public string GetRemainCntStr(TextDefine textId, AdType adType)
    {
        // Unlike GetADRemainCnt, this doesn't ask whether the kind is offered, so a button can
        // show its numbers while the kind is closed.
        var most = GetAdMaxWatchNum(adType);
        return G.R(Texts.Common.WordAndLeft, G.R(textId), most - GetAdHasWatchNum(adType), most);
    }

    /// <summary>Seconds until the kind is counted from the start again.</summary>
    public uint GetAdTimer(AdType adType)
    {
        if (GetAdCfg(adType) is not { } cfg || GetAdData(adType) is not { } data)
            return 0;
        // The server's clock may be a second ahead of what is known of it here.
        var elapsed = Math.Max(TimeUtil.GetServerSeconds() - (long)data.LastWatchTime, 0);
        // With a ResetTime of 3600 and the last video 600 seconds ago, 3000 are left. After 4000
        // seconds the difference is -400, which Max turns into 0; cast to uint, it would become a
        // huge number.
        return (uint)Math.Max(cfg.ResetTime - elapsed, 0);
    }

    /// <summary>Whether the player's card skips the next one.</summary>
    public bool CanPassAd(AdType adType) =>
        IsAdFree && GetAdCfg(adType) is { } cfg && GetAdData(adType) is { } data && data.TeQuanNum < cfg.TeQuanNum;

    /// <summary>
    /// Falls back to the first parameter when there is none at the index, so settings must carry at
    /// least one. ExtraOf does without this fallback and names the kind instead.
    /// </summary>
    public string GetADParam(CSAdConfigDataEntry? cfg) => cfg?.ShowAdParam.ElementAtOrDefault(m_adParamId) ?? cfg?.ShowAdParam[0] ?? "";

    public void PreLoadOrCheckAdIsReady(bool isPreLoad)
    {
        // A player whose privilege frees them from videos loads nothing ahead, and one of the two
        // lists of codes is enough to start.
        if (m_isHasPreLoadLib && isPreLoad && !IsAdFree && m_preloadStr + m_InterstitialCodeIdStr != "")
            DZavAdLib.PrepareGameLoadAd(m_preloadStr, m_InterstitialCodeIdStr);
    }

    public CSNotifyHelpBoxData? GetHelpBoxData() => m_helpBoxData;

    public void ClearHelpBoxData() => m_helpBoxData = null;

    public void ReqBuyHelpBox() =>
        Net.Ask<CSBuyHelpBoxRes>(
            new CSBuyHelpBoxReq(),
            reply =>
            {
                // Cleared before the event, so that a listener asking for the data already finds
                // none.
                ClearHelpBoxData();
                GameEvent.Get<ICommUI>().BuyHelpBoxSucc();
                BootyHelper.ShowRewards(reply.BootyList);
            }
        );

    public void ReqCancleHelpBox() => Net.Ask<CSCancelHelpBoxRes>(new CSCancelHelpBoxReq(), static _ => UISys.Mgr.CloseWindow<HelpBoxUI>());

    public void OnNotifyHelpBox(CSNotifyHelpBoxData push)
    {
        m_helpBoxData = ProtoUtil.Clone(push);
        // The box stays due until both are done: bought but with the free award untaken, it still
        // shows.
        ShowHelpBoxUI = push.IsBuy == 0 || push.IsFreeBootyAward == 0;
    }

    public void OnNotifyAdConfig(CSNotifyAdConfigData push)
    {
        // Cloned because the entries stay in the dictionary long after this handler; AdTypeCount
        // limits how many of the array are taken.
        var kinds = ProtoUtil.CloneAll(push.AdTypeConfigDataList, push.AdTypeCount);
        foreach (var cfg in kinds)
            m_dictAdCfg[(AdType)cfg.AdType] = cfg;
        // Only kinds marked for it supply codes to load ahead, while the interstitial codes are
        // gathered from all kinds in the push.
        m_preloadStr = CodesOf(kinds.Where(cfg => cfg.IsNeedPreload == 1), "CodeId");
        m_InterstitialCodeIdStr = CodesOf(kinds, "InterstitialCodeId");

        if (!m_init)
        {
            DZavAdLib.Init(this);
            m_init = true;
            // Must be settled before AdCfgChg goes out, since CheckADIsOpen reads it and listeners
            // may ask at once.
            m_haveAbLib = DPlatform.IsPcOrEditorPlatform() || DZavAdLib.HaveAdLib();
        }
        GameEvent.Get<IADLogic>().AdCfgChg();
        GameTimerMgr.Instance.CreateOnceTimer("ActorAppearStateVisual", PreloadDelay, () => PreLoadOrCheckAdIsReady(true));
    }

    public void OnNotifyAdData(CSNotifyAdData push)
    {
        m_dictAdData.Clear();
        foreach (var data in ProtoUtil.CloneAll(push.AdTypeDataList, push.AdTypeCount))
            m_dictAdData[(AdType)data.AdType] = data;
        GameEvent.Get<IADLogic>().OnADDataChange();
    }

    private void OnNotifySupplyGift(CSNotifySupplyGiftData push)
    {
        m_supplyData = ProtoUtil.Clone(push);
        // Set together with the data before the event, so that its listeners find both.
        ShowSupplyBoxUI = true;
        GameEvent.Get<ICommUI>().HandSupplyData();
    }

    /// <summary>The values of one key in the kinds' parameters as a JSON array, or nothing.</summary>
    private string CodesOf(IEnumerable<CSAdConfigDataEntry> kinds, string key)
    {
        // Kinds without a parameter, with unreadable JSON or without the key drop out, as OfType
        // passes over null; a code shared by several kinds is listed once.
        var codes = kinds
            .Select(GetADParam)
            .Where(param => param != "")
            .Select(param => DJson.Deserialize(param)?.GetStringDataByKey(key))
            .OfType<string>()
            .Distinct()
            .ToList();
        // Codes a1 and b2 become ["a1","b2"]. No codes give an empty text rather than [], because
        // PreLoadOrCheckAdIsReady takes anything else as something to load.
        return codes.Count == 0 ? "" : $"[\"{string.Join("\",\"", codes)}\"]";
    }
}
