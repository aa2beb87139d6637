/*
 * Keeps the share settings and counts that the server pushes, and answers from them whether a
 * share still earns something. ShareNetMgr.Init subscribes to the three pushes and stores a clone
 * of each in ShareDataMgr, then has the share UI update. ShareDataMgr.Init hands itself to the
 * share library, which reports the outcome through OnSuccess or OnError.
 */
namespace Holm.Game;

/// <summary>How often sharing is still rewarded; asks for the reward when the platform says that it went well.</summary>
public sealed class ShareDataMgr : Singleton<ShareDataMgr>, ShareCallbackInterface
{
    public CSSharePlatformConfigData m_sharePlatformConfigData = new();
    /// <summary>
    /// Empty until the first push, so its count of 0 yields no offer and CanShare is false.
    /// </summary>
    public CSShareTextConfigData m_shareTextConfigData = new();
    public CSSharedData m_curShareActData = new();

    /// <summary>Whether this platform can share, and a share would still be rewarded.</summary>
    public bool CanShare => DZavShareLib.HaveShareLib() && CheckHaveShareCount(Platform);

    private static SharePlatformType Platform =>
        MiniGameLib.IsDyGame() ? SharePlatformType.SHARE_PLATFORM_TYPE_DOUYIN : SharePlatformType.SHARE_PLATFORM_TYPE_FACEBOOK;

    public void Init() => DZavShareLib.Init(this);

    /// <summary>The first offer on that platform that isn't used up.</summary>
    public CSShareTextConfigEntry? GetShareTextConfigEntry(SharePlatformType type) =>
        m_shareTextConfigData
            .CfgList.Take(m_shareTextConfigData.CfgCount)
            .FirstOrDefault(entry =>
                m_curShareActData.SharedTimes < entry.ShareTimes && entry.PlatformList.Any(platform => platform.PlatformID == (int)type)
            );

    /// <summary>
    /// An offer with ShareTimes 3 still counts after 2 shares and is used up after the third.
    /// </summary>
    public bool CheckHaveShareCount(SharePlatformType type) => GetShareTextConfigEntry(type) != null;

    public void OnSuccess() =>
        Net.Ask<CSShareAwardRes>(
            new CSShareAwardReq { ActivityID = (int)m_curShareActData.ActivityID, PlatformID = (int)Platform },
            reply =>
            {
                BootyHelper.ShowRewards(reply.BootyList);
                GameEvent.Get<ICommUI>().WeChatShare(m_curShareActData.ActivityID);
            },
            failed: GameEvent.Get<IShareUI>().UpdateShareData
        );

    /// <summary>
    /// The player sees the same tip for any code, but only codes of 0 or below go to the crash
    /// report: -1 is reported, 5 is not.
    /// </summary>
    public void OnError(int errCode, string error)
    {
        UIManager.ShowTipMsg(Texts.Login.ShareFailed);
        GameEvent.Get<IShareUI>().UpdateShareData();
        if (errCode <= 0)
            DCrashReport.ReportException("share failed", $"code:{errCode},msg:{error}", Environment.StackTrace);
    }
}

public sealed class ShareNetMgr : DataCenterModule<ShareNetMgr>
{
    private static ShareDataMgr Data => ShareDataMgr.Instance;

    public override void Init()
    {
        Keep<CSSharePlatformConfigData>(static push => Data.m_sharePlatformConfigData = ProtoUtil.Clone(push));
        Keep<CSShareTextConfigData>(static push => Data.m_shareTextConfigData = ProtoUtil.Clone(push));
        Keep<CSSharedData>(static push =>
        {
            Data.m_curShareActData = ProtoUtil.Clone(push);
            // Must follow the assignment above, since the check reads the new SharedTimes.
            if (!Data.CheckHaveShareCount(SharePlatformType.SHARE_PLATFORM_TYPE_FACEBOOK))
                GameEvent.Get<IShareUI>().HideShareBtn();
        });
    }

    /// <summary>
    /// Stores before it notifies, so the UI never redraws from the former data.
    /// </summary>
    private static void Keep<T>(Action<T> store)
        where T : IMessage =>
        Net.On<T>(push =>
        {
            store(push);
            GameEvent.Get<IShareUI>().UpdateShareData();
        });
}
