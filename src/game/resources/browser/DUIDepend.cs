namespace Holm.Game;

public interface IUIDepend
{
    /// <summary>The widgets whose templates a window or widget makes.</summary>
    List<string>? GetUIDepend(string className);
    bool IsForceSyncLoad(string uiWindowName);
}

public sealed class UIDependImp : IUIDepend
{
    public List<string> GetUIDepend(string className) => UIWidgetDependMgr.Instance.GetUIDepend(className);

    public bool IsForceSyncLoad(string uiWindowName) => UIWidgetDependMgr.Instance.IsUIWindowNeedForceSyncLoad(uiWindowName);
}

/// <summary>What the browser build has to fetch before it can make a window. Other builds have no such service.</summary>
public sealed class DUIDepend : BaseClsTemplate<IUIDepend>
{
    /// <summary>The window is preloaded at the start, and always opens at once.</summary>
    public static bool IsForceSyncLoad(string uiWindowName) => m_imp?.IsForceSyncLoad(uiWindowName) ?? false;

    /// <summary>Preloads under the window's name; null when there is nothing to wait for.</summary>
    public static WebGLHelperPreloadAsyncOper? PreloadUIDepend(
        string uiWindowName,
        string? uiResPath,
        List<string>? customPreloadList,
        int maxCountOnce,
        Action<WebGLPreloadFailOper>? onLoadFailed
    )
    {
        if (m_imp == null)
            return null;
        DWebGLHelper.BeginPreload();
        if (!string.IsNullOrEmpty(uiResPath))
            DWebGLHelper.AddPreloadAsset(uiWindowName, uiResPath);
        foreach (var path in customPreloadList ?? [])
            DWebGLHelper.AddPreloadAsset(uiWindowName, path);
        foreach (var widget in m_imp.GetUIDepend(uiWindowName) ?? [])
            DWebGLHelper.AddPreloadAsset(uiWindowName, ContentNames.Templates + widget);
        return DWebGLHelper.EndPreload(maxCountOnce, onLoadFailed);
    }
}
