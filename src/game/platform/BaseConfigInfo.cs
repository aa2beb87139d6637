namespace Holm.Game;

/// <summary>The region that a build is released in.</summary>
public enum LocalAreaType
{
    CN,
    TW,
    US,
    INDO,
    KR,
    JP,
    VN,
}

/// <summary>The settings of this build, read once from its configuration file. What the file leaves out stays null, 0 or false.</summary>
public static class BaseConfigInfo
{
    /// <summary>The channel that the build is distributed through.</summary>
    public static string? PlatformName;

    /// <summary>Address of the version check.</summary>
    public static string? VerCheckUrl;
    public static string? AppVer;

    /// <summary>Names launcher, engine, core and libraries; code that was built with others doesn't run here.</summary>
    public static string? Program;

    /// <summary>What the packer has enciphered some bundles with.</summary>
    public static string BundleKey = "";
    public static int CltStage;

    public static string? CrashAppID;
    public static bool CrashDebug;
    public static bool CrashDisable;

    public static bool showFps;
    public static int obbVer;
    public static int obbSize;

    /// <summary>Switches the analytics reports off.</summary>
    public static bool IsZiAn;
    public static LocalAreaType LocalAreaType;
    public static string? AppId,
        AppKey,
        AdId;
    public static string? HaveAdLib;
    public static string? DownLogoUrl,
        LoginBGUrl,
        DownLoadingUrl;
    public static int AnnotationTextID;

    /// <summary>The game server is reached through a WebSocket.</summary>
    public static bool IsH5;
    public static string? ZavReport_appid,
        ClientStatAppID,
        H5StatAppID;
    public static string? CustomerAppId;
    public static string? H5GameName;
    public static string? ShareUrls,
        ShareUrlIds,
        ShareDescs;
    public static int AdUnitIdIndex;
    public static string? VideoUrl,
        WebURL;
    public static string? DY_appId,
        DY_appKey,
        DY_baseURL,
        DY_adBaseURL,
        DY_adVideoId,
        DY_haveAdLib,
        DY_regionID,
        DY_channelName,
        DY_TTAppId;
    public static string? HW_appId,
        HW_identifiersURL,
        HW_publicKey;

    /// <summary>Key of the cipher that the platform's configuration is stored with.</summary>
    public static string? EncryptionIV;

    /// <summary>Where developers collect the log files of clients.</summary>
    public static string? LogUploadHost;

    /// <summary>Version of the content's index, written by whoever reads the index.</summary>
    public static string? AbVersion;
    public static bool IsAssetScript;
    public static int Area;

    public static bool enableObbSplitMode => obbVer > 0;
    public static string? Version => string.IsNullOrEmpty(AbVersion) ? AppVer : $"{AppVer}.{AbVersion}";

    /// <summary>Reads the settings. The given channel wins over the file's.</summary>
    public static bool Init(string? platformName, string jsonText, out string? errorInfo)
    {
        errorInfo = null;
        if (DJson.Deserialize(jsonText) is not { } json)
        {
            errorInfo = "parse config json error";
            return false;
        }
        Journey.Configure(json);
        PlatformName = string.IsNullOrEmpty(platformName) ? json.GetStringDataByKey("channel") : platformName;
        VerCheckUrl = json.GetStringDataByKey("verurl");
        AssetBundleUtil.SetEncodeKey(BundleKey = json.GetStringDataByKey("bundle_key") ?? "");
        AppVer = json.GetStringDataByKey("version");
        CltStage = json.GetIntDataByKey("stage");
        CrashAppID = json.GetStringDataByKey("crash_appid");
        CrashDebug = json.GetInt64DataByKey("crash_debug") == 1;
        CrashDisable = json.GetInt64DataByKey("disable_crash") == 1;
        showFps = json.GetInt64DataByKey("hide_fps") == 0;
        obbVer = json.GetIntDataByKey("obb_ver");
        obbSize = json.GetIntDataByKey("obb_size");
        IsZiAn = json.GetInt64DataByKey("isZiAn") == 1;
        LocalAreaType = json.GetStringDataByKey("local_area_name") is { Length: > 0 } area
            ? Enum.Parse<LocalAreaType>(area)
            : LocalAreaType.CN;
        WebRequest.language = Multilingual.own = Multilingual.LanguageOf(LocalAreaType.ToString());
        AppId = json.GetStringDataByKey("appId");
        AppKey = json.GetStringDataByKey("appKey");
        AdId = json.GetStringDataByKey("ad_id");
        HaveAdLib = json.GetIntDataByKey("haveAdLib").ToString(CultureInfo.InvariantCulture);
        DownLogoUrl = json.GetStringDataByKey("downlogo_url");
        AnnotationTextID = json.GetIntDataByKey("annotationtextid");
        LoginBGUrl = json.GetStringDataByKey("login_url");
        DownLoadingUrl = json.GetStringDataByKey("downloading_url");
        IsH5 = json.GetInt64DataByKey("isH5") == 1;
        ZavReport_appid = json.GetStringDataByKey("zavReport_appid");
        ClientStatAppID = json.GetStringDataByKey("stat_appid");
        H5StatAppID = json.GetStringDataByKey("h5_stat_appid");
        CustomerAppId = json.GetStringDataByKey("customer_appid");
        H5GameName = json.GetStringDataByKey("h5_game_name");
        ShareUrls = json.GetStringDataByKey("share_urls");
        ShareUrlIds = json.GetStringDataByKey("share_url_ids");
        ShareDescs = json.GetStringDataByKey("share_descs");
        AdUnitIdIndex = json.GetIntDataByKey("adunit_Index");
        VideoUrl = json.GetStringDataByKey("video_url");
        WebURL = json.GetStringDataByKey("webURL");
        DY_appId = json.GetStringDataByKey("dy_appId");
        DY_appKey = json.GetStringDataByKey("dy_appKey");
        DY_baseURL = json.GetStringDataByKey("dy_baseURL");
        DY_adBaseURL = json.GetStringDataByKey("dy_adBaseURL");
        DY_adVideoId = json.GetStringDataByKey("dy_adVideoId");
        DY_haveAdLib = json.GetStringDataByKey("dy_haveAdLib");
        DY_regionID = json.GetStringDataByKey("dy_regionID");
        DY_channelName = json.GetStringDataByKey("dy_channelName");
        DY_TTAppId = json.GetStringDataByKey("dy_ttAppId");
        HW_appId = json.GetStringDataByKey("hw_appId");
        HW_identifiersURL = json.GetStringDataByKey("hw_identifiersURL");
        HW_publicKey = json.GetStringDataByKey("hw_publicKey");
        EncryptionIV = json.GetStringDataByKey("encryption_iv");
        LogUploadHost = json.GetStringDataByKey("log_upload_host");
        return true;
    }
}
