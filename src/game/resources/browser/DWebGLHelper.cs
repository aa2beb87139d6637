namespace Holm.Game;

/// <summary>One run of preloading.</summary>
public sealed class WebGLHelperPreloadAsyncOper : IWait
{
    public bool fin;

    bool IWait.isDone => fin;
}

public enum WebGLPreloadFailOperStatus
{
    StatusWaitConfirm,
    StatusConfirmOK,
    StatusConfirmCancel,
}

/// <summary>The question to the player whether a bundle that didn't come is to be tried again.</summary>
public sealed class WebGLPreloadFailOper(string path, Action<bool> m_onAction)
{
    public string m_path { get; } = path;
    public WebGLPreloadFailOperStatus m_status { get; private set; }

    /// <summary>False when it has been answered before.</summary>
    public bool ConfirmRetry(bool retry)
    {
        if (m_status != WebGLPreloadFailOperStatus.StatusWaitConfirm)
            return false;
        m_status = retry ? WebGLPreloadFailOperStatus.StatusConfirmOK : WebGLPreloadFailOperStatus.StatusConfirmCancel;
        m_onAction(retry);
        return true;
    }
}

public interface IWebGLHelper
{
    void BeginPreload();
    void AddPreloadAsset(string groupKey, int sourceType, string fromSource, int useCount, bool needLoadObject);
    WebGLHelperPreloadAsyncOper? EndPreload(int maxCountOnce, Action<WebGLPreloadFailOper>? onLoadFailed);
    void ClearPreloadAsset(string groupKey);
    bool IsCurrInPreload(string resPath);
    int GetPreloadResourceCount();
}

/// <summary>
/// The browser build loads at once only what it has fetched before: begin, add the paths, end, wait for the result, and clear the group
/// when it isn't needed any more. Other builds have no such service, and nothing to wait for.
/// </summary>
public sealed class DWebGLHelper : BaseClsTemplate<IWebGLHelper>
{
    public static void BeginPreload() => m_imp?.BeginPreload();

    /// <summary>With a count below 0 it is held until its group is cleared, with 0 for good.</summary>
    public static void AddPreloadAsset(string groupKey, string fromSource, int useCount = -1, bool needLoadObject = false) =>
        m_imp?.AddPreloadAsset(groupKey, (int)AssetBundleLoadFromType.FromResource, fromSource, useCount, needLoadObject);

    /// <summary>Null when there is nothing to wait for.</summary>
    public static WebGLHelperPreloadAsyncOper? EndPreload(int maxCountOnce, Action<WebGLPreloadFailOper>? onLoadFail) =>
        m_imp?.EndPreload(maxCountOnce, onLoadFail);

    public static void ClearPreloadAsset(string groupKey) => m_imp?.ClearPreloadAsset(groupKey);

    public static bool IsCurrInPreload(string resPath) => m_imp?.IsCurrInPreload(resPath) ?? false;

    public static int GetPreloadResourceCount() => m_imp?.GetPreloadResourceCount() ?? 0;
}
