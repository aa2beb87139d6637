namespace Holm.Game;

/// <summary>The addresses that one distribution channel uses.</summary>
public sealed record PlatformInfo(DJsonData Json)
{
    public string? DirChannelName => Json.GetStringDataByKey("DirChannelName");
    public string? AuthPath => GetAddress("AuthPath");
    public string? DirPath => GetAddress("DirPath");
    public string? NoticePath => GetAddress("NoticePath");
    public string? UserPrivacyPath => GetAddress("UserPrivacyPath");
    public string? StopReasonPath => GetAddress("StopReasonPath");
    public string? TestNoticePath => GetAddress("TestNoticePath");
    public string? TroublePath => GetAddress("TroublePath");
    public string? EventPath => GetAddress("EventPath");
    public string? PPPPath => GetAddress("PayPath");
    public string? CreateOrderPath => GetAddress("CreateOrderPath");
    public string? FeedBackPath => GetAddress("FeedBackPath");
    public string? UploadImageUrlPath => GetAddress("UploadImageUrlPath");
    public string? DownloadMusicPath => GetAddress("DownloadMusicPath");
    public string? DownloadImageUrlPath => GetAddress("DownloadImageUrlPath");
    public string? CheckCommentPath => GetAddress("CheckCommentPath");
    public string? JPLawRulePath => GetAddress("JPLawRulePath");
    public string? WXUploadImageUrlPath => GetAddress("WXUploadImageUrlPath");
    public string? WXDownloadImageUrlPath => GetAddress("WXDownloadImageUrlPath");
    public string? WXUploadGameClubDataPath => GetAddress("WXUploadGameClubDataPath");

    /// <summary>Accounts are kept on this machine, where nobody else uses them.</summary>
    public bool IsLocal => IsLocalPath("AuthPath");

    /// <summary>Whether the profile offers to close the account; one publisher's builds may be left out.</summary>
    public bool CanCloseAccount(string publisher) =>
        Json.GetIntDataByKey("CloseAccount") == 1 && Json.GetStringDataByKey("CloseAccountExcept") != publisher;

    private bool IsLocalPath(string key) => Json.GetStringDataByKey(key) is ['/', ..];

    private string? GetAddress(string key) => PlatformConfigMgr.Resolve(Json.GetStringDataByKey(key));
}

/// <summary>Where the services around the game are, for the channel that this build belongs to.</summary>
public sealed class PlatformConfigMgr : Singleton<PlatformConfigMgr>
{
    public const string File = "config/platform.json";

    private readonly Lock m_starting = new();
    private string? m_localAddress;

    public PlatformConfigMgr()
    {
        if (DResources.LoadStreamTextAsset(File) is not { } text || DJson.Deserialize(text) is not { } json)
        {
            DLogger.Error("load platform json error!");
            return;
        }
        EncryptKey = json.GetStringDataByKey("EncKey") ?? "";
        if (string.IsNullOrEmpty(BaseConfigInfo.PlatformName))
            return;
        var platforms = json.GetJsonDataByKey("Platform");
        // Of two with the same name the later one holds.
        for (var i = 0; i < platforms?.ArrayCount; i++)
            if (platforms.GetJsonDataByIndex(i) is { } platform && platform.GetStringDataByKey("Name") == BaseConfigInfo.PlatformName)
                m_currPlatInfo = new PlatformInfo(platform);
        if (m_currPlatInfo == null)
            DLogger.Fatal("read platform failed, find platform name[{0}] failed", BaseConfigInfo.PlatformName);
    }

    /// <summary>Starts the server of this machine with the given key, and tells where its web services begin. It runs only when an address in the settings asks for it.</summary>
    public static Func<string, string>? StartLocalServer { get; set; }

    /// <summary>
    /// Name and password of the account that played last on this machine's own server, of those whose names begin so. Null when there is none,
    /// or another server is used.
    /// </summary>
    public static Func<string, (string Name, string Password)?> ReopenAccount { get; set; } = static _ => null;

    /// <summary>Null when the build names no channel.</summary>
    public PlatformInfo? m_currPlatInfo { get; }

    public string? DirChannelName => m_currPlatInfo?.DirChannelName;
    public string? AuthUrl => m_currPlatInfo?.AuthPath;
    public string? DirUrlPath => m_currPlatInfo?.DirPath;
    public string? NoticeUrl => m_currPlatInfo?.NoticePath;
    public string? UserPrivacyPath => m_currPlatInfo?.UserPrivacyPath;
    public string? StopReasonPath => m_currPlatInfo?.StopReasonPath;
    public string? PPPUrl => m_currPlatInfo?.PPPPath;
    public string? CreateOrderUrl => m_currPlatInfo?.CreateOrderPath;
    public string? FeedBackUrl => m_currPlatInfo?.FeedBackPath;
    public string? UploadImageUrlPath => m_currPlatInfo?.UploadImageUrlPath;

    /// <summary>What the game server's frames are enciphered with.</summary>
    public string EncryptKey { get; } = "";

    /// <summary>Any thread may ask; all wait for the one start.</summary>
    public string? LocalAddress
    {
        get
        {
            // To play together, several games use one server that runs on its own.
            if (FriendsServer.Address is { } shared)
                return (shared.Contains("://") ? shared : $"http://{shared}").TrimEnd('/');
            lock (m_starting)
                return m_localAddress ??= StartLocalServer?.Invoke(EncryptKey);
        }
    }

    /// <summary>An address of the settings; one that begins with a slash belongs to the server of this machine.</summary>
    public static string? Resolve(string? address) => address is ['/', ..] ? Instance.LocalAddress + address : address;
}
