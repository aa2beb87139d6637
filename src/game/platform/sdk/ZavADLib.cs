/*
 * Carries advert requests to the platform's module and its answers back to the game. Init stores
 * the callback and looks the module up, so GetInstance must be set before it. Requests do nothing
 * while no module is held. Answers arrive as JSON text in OnMessage, which picks the callback's
 * method by the number under "ret".
 */
namespace Holm.Game;

/// <summary>The advert module of a phone's SDK. It answers by calling <see cref="ZavADLib.OnMessage"/>.</summary>
public interface IAdModule
{
    void Init(string listenerName);
    void ShowVideoAD(string param);
    void LoadAdReadyEvent(string param);
    void PrepareGameLoadAd(string preLoadStr, string interstitialStr);
}

/// <summary>The bridge to the platform's advert module.</summary>
public sealed class ZavADLib : Singleton<ZavADLib>
{
    /// <summary>
    /// Values of "ret" that are neither success nor error. Both are negative, so OnMessage must
    /// test for them before it falls through to OnError.
    /// </summary>
    private const int Clicked = -5;
    private const int Closed = -6;

    private ADCallbackInterface? m_callback;
    private IAdModule? m_adJo;

    /// <summary>Finds the module, where the platform has one.</summary>
    public static Func<IAdModule?>? GetInstance { get; set; }

    public void Init(ADCallbackInterface callback)
    {
        // Stored before the module starts, so that an answer given during its Init already finds
        // the callback.
        m_callback = callback;
        m_adJo = GetInstance?.Invoke();
        m_adJo?.Init($"_{nameof(ZavADLib)}");
    }

    public bool HaveAdLib() => m_adJo != null;

    public void ShowVideoAD(string param) => m_adJo?.ShowVideoAD(param);

    public void LoadAdReadyEvent(string param) => m_adJo?.LoadAdReadyEvent(param);

    public void PrepareGameLoadAd(string preLoadStr, string interstitialStr) => m_adJo?.PrepareGameLoadAd(preLoadStr, interstitialStr);

    /// <summary>
    /// For example, a "ret" of "-6" ends in OnCloseAd, "0" in OnSuccess with the whole text, and
    /// "7" in OnError with 7 and "msg".
    /// </summary>
    public void OnMessage(string text)
    {
        int ret;
        string error;
        try
        {
            var json = DJson.Deserialize(text) ?? throw new FormatException("no JSON");
            // A missing "ret" becomes an empty text, which int.Parse refuses with a
            // FormatException, so it ends in the catch below.
            ret = int.Parse(json.GetStringDataByKey("ret") ?? "", CultureInfo.InvariantCulture);
            error = json.GetStringDataByKey("msg") ?? "";
        }
        catch (Exception e) when (e is InvalidCastException or FormatException or OverflowException)
        {
            DCrashReport.ReportException("Parse Ad Call back failed", $"msg:{text}, err:{e.Message}", e.StackTrace ?? "");
            return;
        }

        if (ret == 0)
            m_callback?.OnSuccess(text);
        else if (ret == Closed)
            m_callback?.OnCloseAd();
        else if (ret == Clicked)
            m_callback?.OnClickAd();
        else
            m_callback?.OnError(ret, error);
    }
}
