namespace Holm.Engine;

/// <summary>A platform's view of web pages, spoken to by the names of its methods. It answers the object whose name "Init" gave it.</summary>
public interface IPlatformWebView
{
    bool Has(string method);
    void Call(string method, params object[] args);
}

/// <summary>A desktop shows no pages inside the game: they open in the player's browser.</summary>
public sealed class BrowserWebView : IPlatformWebView
{
    public bool Has(string method) => method == "LoadURL";

    public void Call(string method, params object[] args)
    {
        if (Has(method) && args is [string url])
            Application.OpenAddress(url);
    }
}

/// <summary>Drives one web view. Before <see cref="Init"/> it does nothing.</summary>
public sealed class WebViewObject : Behaviour
{
    private Action<string>? callback,
        callbackH5Game;
    private IPlatformWebView? webView;

    public static Func<IPlatformWebView> create { get; set; } = static () => new BrowserWebView();

    /// <summary>Its left and top margin.</summary>
    public Vector2 offset { get; private set; }

    /// <summary>The callback hears what the page's script says.</summary>
    public void Init(Action<string>? cb)
    {
        (callback, offset) = (cb, Vector2.zero);
        webView = create();
        webView.Call("Init", name);
    }

    public void SetMargins(int left, int top, int right, int bottom)
    {
        if (webView == null)
            return;
        offset = new Vector2(left, top);
        webView.Call("SetMargins", left, top, right, bottom);
    }

    public void SetVisibility(bool v) => webView?.Call("SetVisibility", v);

    public void LoadURL(string url) => webView?.Call("LoadURL", url);

    /// <summary>Where the platform can't show games, the callback gets an empty text at once.</summary>
    public void LoadH5URL(string url, Action<string> cb)
    {
        if (webView?.Has("LoadH5GameURL") == true)
        {
            webView.Call("LoadH5GameURL", url);
            callbackH5Game = cb;
        }
        else if (webView != null)
            cb("");
    }

    public void EvaluateJS(string js) => LoadURL("javascript:" + js);

    public void CallFromJS(string message)
    {
        callback?.Invoke(message);
        callbackH5Game?.Invoke(message);
    }

    public void OnPageFinished(string url) => SetVisibility(true);

    protected internal override void OnDestroy() => webView?.Call("Destroy");
}
