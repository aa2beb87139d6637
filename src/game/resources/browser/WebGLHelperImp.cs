/*
 * Collects the assets that are to be preloaded in the browser and hands them to the bundle loader.
 * A caller uses BeginPreload, then AddPreloadAsset for each asset, then EndPreload, which lets
 * WebGLHelperImpCaller run the preload as a routine and returns an operation to poll. A separate
 * log handler maps the game's log levels to those of the engine.
 */
using System.Collections;

namespace Holm.Game;

/// <summary>Preloading by the bundle loader.</summary>
public sealed class WebGLHelperImp : IWebGLHelper
{
    private readonly List<AssetPreloadResWebGLItem> m_listAssetList = [];

    public void BeginPreload() => m_listAssetList.Clear();

    public void AddPreloadAsset(string groupKey, int sourceType, string fromSource, int useCount, bool needLoadObject) =>
        m_listAssetList.Add(new(groupKey, fromSource, useCount, (AssetBundleLoadFromType)sourceType, needLoadObject));

    /// <summary>
    /// Null means that nothing was collected: no routine starts, and the caller has no operation to
    /// wait for.
    /// </summary>
    public WebGLHelperPreloadAsyncOper? EndPreload(int maxCountOnce, Action<WebGLPreloadFailOper>? onLoadFailed) =>
        m_listAssetList.Count == 0 ? null : WebGLHelperImpCaller.Instance.StartPreload(m_listAssetList, maxCountOnce, onLoadFailed);

    public void ClearPreloadAsset(string groupKey)
    {
        if (AssetBundleLoader.HasInstance && Application.isPlaying)
            AssetBundleLoader.Instance.ClearWebGLPreload(groupKey);
    }

    public bool IsCurrInPreload(string resPath) => AssetBundleLoader.Instance.IsCurrInPreload(resPath);

    public int GetPreloadResourceCount() => AssetBundleLoader.Instance.GetPreloadResourceCount();
}

public sealed class WebGLHelperImpCaller : BBehaviourSingleton<WebGLHelperImpCaller>
{
    public WebGLHelperPreloadAsyncOper StartPreload(
        List<AssetPreloadResWebGLItem> list,
        int maxCountOnce,
        Action<WebGLPreloadFailOper>? onLoadFailed
    )
    {
        var oper = new WebGLHelperPreloadAsyncOper();
        StartRoutine(Preload());
        return oper;

        IEnumerator Preload()
        {
            yield return AssetBundleLoader.Instance.PreloadWebGLResList(
                list,
                maxCountOnce,
                null,
                onLoadFailed == null ? null : (failed, path) => onLoadFailed(new WebGLPreloadFailOper(path, failed.ConfirmRetry))
            );
            // Set when the loader's routine has ended, whatever became of the single assets, so
            // fin tells the end and not the success.
            oper.fin = true;
        }
    }
}

/// <summary>The browser shows only warnings and errors of a released game, so what is worth reading goes there.</summary>
public sealed class EngineWebGLLogHandler : BIDLogHandler
{
    public void Log(BLogEvent logEvent)
    {
        // INFO goes out as an error while WARNING stays a warning, so the engine's level does not
        // show how grave an entry is.
        if (logEvent.Level is BLogLevel.INFO or BLogLevel.ERROR or BLogLevel.FATAL)
            EngineLog.Error(logEvent.Message);
        else if (logEvent.Level == BLogLevel.WARNING)
            EngineLog.Warning(logEvent.Message);
        else
            EngineLog.Info(logEvent.Message);
    }
}
