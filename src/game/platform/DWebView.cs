/*
 * Relays web page requests to the implementation in m_imp; without one they do nothing, and the
 * caller isn't told.
 */
namespace Holm.Game;

public interface IWebView
{
    void OpenWebView(int x, int y, int width, int height, string url);
    void OpenWebView(string url);
    void CloseWebView();
    void HideWebView();
    void ShowWebView();
    void UpdateWebViewCanVisible(bool canVisible);
    void OpenH5GameWebView(string url, Action<string> callback);
}

/// <summary>Web pages inside the game.</summary>
public sealed class DWebView : BaseClsTemplate<IWebView>
{
    /// <summary>
    /// PanelWebView.OpenOver passes the distances from the screen's left, top, right and bottom
    /// edges here, in that order, so its third and fourth values are margins and not a size.
    /// </summary>
    public static void OpenWebView(int x, int y, int width, int height, string url) => m_imp?.OpenWebView(x, y, width, height, url);

    public static void OpenWebView(string url) => m_imp?.OpenWebView(url);

    public static void CloseWebView() => m_imp?.CloseWebView();

    public static void HideWebView() => m_imp?.HideWebView();

    public static void ShowWebView() => m_imp?.ShowWebView();

    public static void UpdateWebViewCanVisible(bool canVisible) => m_imp?.UpdateWebViewCanVisible(canVisible);

    public static void OpenH5GameWebView(string url, Action<string> callback) => m_imp?.OpenH5GameWebView(url, callback);
}
