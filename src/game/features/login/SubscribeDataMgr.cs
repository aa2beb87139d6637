/*
 * Decides when to ask the player for reminders, and passes his answers on. MiniSubscribeNetMgr
 * feeds each host's settings into Configure. A touch goes through OnTouch, which checks the limits
 * and asks the host; OnSubscripe then takes the result, saves the time and calls the account
 * service. The two requests are joined by m_subscribeType, which OnTouch sets and OnSubscripe
 * reads. The two sealed classes supply the host's name, page, types and player id.
 */
namespace Holm.Game;

/// <summary>Where the player is asked whether a mini game's host may send him reminders.</summary>
public enum SubscribeType
{
    /// <summary>
    /// The numbers matter, not just the names: they are cast to int to look up templates and to
    /// store the last time asked. The second group starts at 101, so the two never share a number.
    /// </summary>
    SignType = 1,
    BattleResult,
    PersonSetting,
    Dy_SignType = 101,
    Dy_BattleResult,
    Dy_PersonSetting,
}

/// <summary>Has the host ask for reminders, not too often, and tells the account service what the player said.</summary>
public abstract partial class SubscribeDataMgr<T>(string host, string page, SubscribeType first, SubscribeType battleResult) : Singleton<T>
    where T : class, new()
{
    /// <summary>
    /// Each word is both a value looked for in the host's results and the name of a request
    /// parameter.
    /// </summary>
    private static readonly string[] s_answers = ["accept", "reject", "ban", "filter"];

    /// <summary>
    /// Types the host has answered without an error. It is held in memory only, and OnTouch does
    /// not ask for them again.
    /// </summary>
    private readonly HashSet<SubscribeType> m_subscribed = [];
    private ILookup<(string Channel, int Type), string>? m_templates;
    private SubscribeType m_subscribeType = first;
    private uint m_allowTime,
        m_rejectTime;
    /// <summary>
    /// Set from the host's own subscription setting. While true, OnTouch skips the limits on time
    /// and the closed check.
    /// </summary>
    private bool m_mainSwitch;

    private static MiniGameSaveData Save => ClientSaveData.Instance.GetSaveData<MiniGameSaveData>();

    protected abstract string OpenId { get; }
    protected virtual bool IsOwnHost => true;

    public bool GetIsSubscribeClose() => !DataCenterSys.Instance.DirMgr.IsOpenSubscribe;

    /// <summary>
    /// True once m_allowTime seconds have passed since the saved time for m_subscribeType: at
    /// 100000 with a range of 86400, a last time of 13600 or earlier passes. The cast makes the
    /// subtraction signed, so a range larger than the clock goes negative instead of wrapping.
    /// </summary>
    public bool CheckCanSubscribe()
    {
        var last = Save.GetLastSubscribeTime((int)m_subscribeType);
        TraceMore($"[DYSubscribeDataMgr Log] CheckCanSubscribe()=>  subscribeType: {m_subscribeType}  lastTime: {last}");
        return (long)TimeUtil.GetServerSeconds() - m_allowTime >= last;
    }

    /// <summary>Where the account service's addresses begin.</summary>
    public string GetUrl()
    {
        var auth = PlatformConfigMgr.Instance.AuthUrl ?? "";
        // Cuts before the first "auth" in any case, so "host/Auth/login" gives "host/". An address
        // without it is kept whole.
        return auth.IndexOf("auth", StringComparison.OrdinalIgnoreCase) is >= 0 and var end ? auth[..end] : auth;
    }

    /// <summary>
    /// Empty both before the first Configure and for a pair that has no templates, so callers need
    /// only test the length.
    /// </summary>
    public string[] GetSubscripeIDs(string channelName, SubscribeType subscribeType) =>
        [.. m_templates?[(channelName, (int)subscribeType)] ?? []];

    protected void Configure(uint allowTime, uint rejectTime, IEnumerable<(string Channel, int Type, string Id)> templates)
    {
        (m_allowTime, m_rejectTime) = (allowTime, rejectTime);
        m_templates = templates.ToLookup(static each => (each.Channel, each.Type), static each => each.Id);
    }

    /// <summary>Lines that only one of the hosts has.</summary>
    protected virtual void TraceMore(string line) { }

    protected void OnTouch(long timeStamp, SubscribeType type)
    {
        if (m_subscribed.Contains(type))
        {
            Trace($"Touch()=> 订阅触发过了, subscribeType:{(int)type}");
            return;
        }
        Trace(
            $"Touch()=> timeStamp:{timeStamp}  CheckCanSubscribe:{CheckCanSubscribe()}  GetIsSubscribeClose:{GetIsSubscribeClose()}  m_mainSwitch:{m_mainSwitch}"
        );
        // Must come before the next check, because CheckCanSubscribe reads this field to find the
        // saved time.
        m_subscribeType = type;
        if (!m_mainSwitch && (timeStamp == 0 || !CheckCanSubscribe() || GetIsSubscribeClose()))
            return;
        Trace("Touch()=> Do Subscribe");
        var ids = GetSubscripeIDs(BaseConfigInfo.PlatformName ?? "", type);
        if (ids.Length == 0)
            Trace($"Touch Error: subscripeIDs.Length is 0, subscribeType:{(int)type}   channelName:{BaseConfigInfo.PlatformName}");
        else if (IsOwnHost)
            MiniGameLib.RequestSubscribeMessage(ids, OnSubscripe);
    }

    private void Trace(string what) => DLogger.Warning("[{0} Log] On{0}{1}", host, what);

    private void OnSubscripe(string errCode, Dictionary<string, string> results)
    {
        // An error leaves neither the type nor the time recorded, so a later touch may ask again.
        if (!string.IsNullOrEmpty(errCode))
        {
            Trace($"Subscripe Error:{string.Concat(results.Select(static each => $" code:{each.Key}  msg:{each.Value}\n"))}");
            return;
        }
        m_subscribed.Add(m_subscribeType);
        if (GetSubscripeIDs(BaseConfigInfo.PlatformName ?? "", m_subscribeType).Length == 0)
            DLogger.Warning("the number of subscripeIDs is zero");
        if (IsOwnHost)
            MiniGameLib.GetSubscribeSetting(isOn => m_mainSwitch = isOn);
        var url = new HttpRequestUrl($"{GetUrl()}subscribeMessage/{page}")
            .AddParam("isNotSubscripe", "1")
            .AddParam("channalName", BaseConfigInfo.PlatformName)
            .AddParam("uin", $"{AccountAuthMgr.CurrentUin}")
            .AddParam("openID", OpenId);
        // Groups the result keys by answer: a and c accepted, b rejected gives accept "a,c" and
        // reject "b". The other two are sent empty.
        foreach (var answer in s_answers)
            url.AddParam(answer, string.Join(',', results.Where(each => each.Value == answer).Select(static each => each.Key)));

        // Counts from the moment of the answer, whatever it was, and restarts the wait that
        // CheckCanSubscribe measures.
        Save.SaveLastSubscribeTime((int)m_subscribeType, (int)TimeUtil.GetServerSeconds());
        if (m_subscribeType == battleResult)
            Save.HaveFirstSubscribe = 1;
        Save.Save();
        TraceMore(
            $"[DYSubscribeDataMgr Log] OnDYSubscripe save time()=>  subscribeType: {m_subscribeType}  time: {TimeUtil.GetServerSeconds()}"
        );
        TraceMore($"[DY Log] OnDYSubscripe()=> url:{url.UrlFullPath}");
        // The local save is already done, so a failed call is only logged and the player isn't
        // asked again for it.
        DHttpRequest.Request(url.UrlFullPath, OnTold, 0, false);

        static void OnTold(CSMsgResult result, string? text)
        {
            if (result != CSMsgResult.NoError)
                DLogger.Warning("ErrCode:{0}ErrMsg:{1}", result, text);
        }
    }
}

public sealed class QRVSubscribeDataMgr()
    : SubscribeDataMgr<QRVSubscribeDataMgr>("WX", "subscribeMessage2.php", SubscribeType.SignType, SubscribeType.BattleResult)
{
    protected override string OpenId => DataCenterSys.Instance.AuthMgr.OpenID;

    public void OnWXTouch(long timeStamp, int subscribeType) => OnTouch(timeStamp, (SubscribeType)subscribeType);

    public void UpdateWXSubscribeCfg(CSNotifyQRVSubscribeCfg cfg) =>
        Configure(cfg.AllowAuthTimeRange, cfg.RejectAuthTimeRange, cfg.Templates());
}

public sealed class DYSubscribeDataMgr()
    : SubscribeDataMgr<DYSubscribeDataMgr>("DY", "subscribeDouyinMessage.php", SubscribeType.Dy_SignType, SubscribeType.Dy_BattleResult)
{
    protected override string OpenId => DataCenterSys.Instance.AuthMgr.ThirdPartyUID;
    /// <summary>
    /// False outside that host, which keeps OnTouch from asking and OnSubscripe from reading the
    /// setting. The configuration is stored all the same.
    /// </summary>
    protected override bool IsOwnHost => MiniGameLib.IsDyGame();

    protected override void TraceMore(string line) => DLogger.Warning("{0}", line);

    public void OnDYTouch(long timeStamp, int subscribeType) => OnTouch(timeStamp, (SubscribeType)subscribeType);

    public void UpdateDySubscribeCfg(CSNotifyDouyinSubscribeCfg cfg)
    {
        if (IsOwnHost)
        {
            DLogger.Warning("[DYSubscribeDataMgr Log] UpdateDySubscribeCfg()=> cfg len:{0}", cfg.ChannelCnt);
            // The count sent along, not the length of the list, says how many entries are valid;
            // the rest are skipped.
            foreach (var channel in cfg.ChannelList.Take((int)cfg.ChannelCnt))
                DLogger.Warning(
                    "[DYSubscribeDataMgr Log] UpdateDySubscribeCfg()=> cfg ChannelID: [{0}]  len: {1}",
                    channel.ChannelID,
                    channel.TemplateCnt
                );
        }
        Configure(cfg.AllowAuthTimeRange, cfg.RejectAuthTimeRange, cfg.Templates());
    }
}

public sealed class MiniSubscribeNetMgr : DataCenterModule<MiniSubscribeNetMgr>
{
    public override void Init()
    {
        Net.On<CSNotifyQRVSubscribeCfg>(QRVSubscribeDataMgr.Instance.UpdateWXSubscribeCfg);
        Net.On<CSNotifyDouyinSubscribeCfg>(static cfg =>
        {
            // Our server sends it to everybody.
            if (MiniGameLib.IsDyGame())
                DLogger.Warning("[MiniSubscribeNetMgr Log] NotifyDYSubscribeCfg()=>");
            DYSubscribeDataMgr.Instance.UpdateDySubscribeCfg(cfg);
        });
    }
}
