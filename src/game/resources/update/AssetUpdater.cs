using System.Collections;
using System.Text.Json;

namespace Holm.Game;

public enum AssetUpdateType
{
    UPDATE_NONE,
    UPDATE_ASSET,
    UPDATE_PROGRAME,
    UPDATE_ERROR,
    UPDATE_REPAIR_CLIENT,
}

/// <summary>What the version service answers.</summary>
public sealed class AssetVerInfo
{
    public string? m_name;

    /// <summary>Where the files of that version lie.</summary>
    public string? m_assetUrl;
    public string? m_version;
    public AssetUpdateType m_updateType;

    /// <summary>For the player: why he needs a new program, or can't play.</summary>
    public string? m_err;
    public string? m_progUrl;
    public int m_progSize;
    public string? m_help;
    public int m_area;
}

/// <summary>The login sets this when the player takes a version that is offered to some only, and loads the start scene again.</summary>
public static class HolmStartParamData
{
    public const string SceneName = "SceneStart";

    public static bool fromGrayUpdate;
    public static AssetVerInfo? grayVerInfo;
}

/// <summary>The start screen, as preparing and updating see it.</summary>
public interface StartupUI
{
    void ShowText(string? title);
    void SetProgress(uint curValue, uint maxValue, bool isPercentage);
    void ShowProgressBar(bool show);

    /// <summary>The download line. With init the total is taken; else the last bytes count towards the speed.</summary>
    void ShowDownInfo(float downzise, float totalsize, bool show, float speendown, bool init);
    void BeginDownload();
}

/// <summary>Asks the version service what this client has to do.</summary>
public sealed class AssetUpdater : BBehaviourSingleton<AssetUpdater>
{
    private const int EmptyReply = 1,
        UnreadableReply = 2;

    /// <summary>Null without an answer; then <see cref="AssetVersionMgr"/> has the error.</summary>
    public AssetVerInfo? svrVerInfo { get; private set; }
    public string? NewVersion => svrVerInfo?.m_version;

    public IEnumerator CheckUpdate(bool repairClient, StartupUI? startUI)
    {
        svrVerInfo = null;
        if (GetUrl(repairClient) is not { } url)
            yield break;
        var isSmallPkgGray = false;
        if (DPlatform.IsSmallPkg() && DSmallPackage.GetSmallPkgGrayInfo(out var version, out var assetUrl))
        {
            BLogger.Warning("version check. isSmallPkgGray. version:{0}. assetUrl:{1}", version, assetUrl);
            (url, isSmallPkgGray) = (DPlatform.GetCheckVersionUrl(version, repairClient), true);
        }

        BLogger.Warning("version check:{0}.", url);
        using var request = WebRequest.Get(url);
        request.timeout = ReleaseUtil.Patience;
        yield return ReleaseUtil.Fetch(request);
        if (request.error != "")
        {
            // Of an address that makes no sense the player gets to see what he has written.
            var problem = request.error.Replace(url[url.IndexOf('?')..], "");
            AssetVersionMgr.Instance.Fail(StartupTextDefine.ID_STARTUP_CHECK_UPDATE_WWW_ERROR, problem);
            BLogger.Warning("url reueqest : {0} ,Error ：{1}", url, request.error);
            yield break;
        }

        startUI?.ShowText(StartupText.Of(StartupTextDefine.ID_STARTUP_GAME_ETNERING));
        ReadReply(url, request.text);
        if (isSmallPkgGray && svrVerInfo?.m_updateType == AssetUpdateType.UPDATE_ERROR)
            DSmallPackage.RemoveSmallPkgGrayInfo();
    }

    public static T? ReadJsonKey<T>(JsonElement json, string key) => AssetBundleUtil.ReadJsonKey<T>(json, key);

    public static AssetVerInfo ParseVerInfo(JsonElement json)
    {
        var info = new AssetVerInfo
        {
            m_name = ReadJsonKey<string>(json, "name"),
            m_assetUrl = ReadJsonKey<string>(json, "asseturl"),
            m_version = ReadJsonKey<string>(json, "version"),
            m_area = ReadJsonKey<int>(json, "area"),
            m_updateType = (AssetUpdateType)ReadJsonKey<int>(json, "update"),
        };
        if (info.m_updateType is AssetUpdateType.UPDATE_PROGRAME or AssetUpdateType.UPDATE_ERROR)
            info.m_err = ReadJsonKey<string>(json, "err");
        if (info.m_updateType != AssetUpdateType.UPDATE_PROGRAME)
            return info;
        info.m_progSize = ReadJsonKey<int>(json, "prog_size");
        info.m_progUrl = ReadJsonKey<string>(json, "prog_url");
        info.m_help = ReadJsonKey<string>(json, "prog_help");
        return info;
    }

    // Asking for the address starts the server of this machine, which may fail.
    private static string? GetUrl(bool repairClient)
    {
        try
        {
            return DPlatform.GetCheckVersionUrl(repairClient);
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, "starting the server");
            AssetVersionMgr.Instance.Fail(StartupTextDefine.ID_STARTUP_CHECK_UPDATE_WWW_ERROR, e.Message);
            return null;
        }
    }

    private void ReadReply(string url, string reply)
    {
        try
        {
            if (AssetBundleUtil.ParseJson(reply) is { ValueKind: JsonValueKind.Object } json && json.GetPropertyCount() > 0)
                svrVerInfo = ParseVerInfo(json);
            else
                AssetVersionMgr.Instance.Fail(StartupTextDefine.ID_STARTUP_CHECK_UPDATE_JSON_ERROR, EmptyReply);
        }
        catch (InvalidOperationException e)
        {
            DCrashReport.ReportException("parse ver info", "request error url:" + url, "parse ver info failed: " + e);
            AssetVersionMgr.Instance.Fail(StartupTextDefine.ID_STARTUP_CHECK_UPDATE_JSON_ERROR, UnreadableReply);
        }
    }
}
