/*
 * Relays advert requests to the implementation in m_imp; outcomes are reported to the callback
 * given to Init, so call that first.
 */
namespace Holm.Game;

public interface IZavAdLib
{
    void Init(ADCallbackInterface callback);
    void ShowVideoAd(string param);
    bool HaveAdLib();
    void LoadAdReadyEvent(string param);
    void PrepareGameLoadAd(string preLoadStr, string interstitialStr);
}

/// <summary>How a rewarded advert ended.</summary>
public interface ADCallbackInterface
{
    void OnError(int errCode, string error);
    void OnSuccess(string param);
    void OnClickAd();
    void OnCloseAd();
}

/// <summary>Rewarded adverts.</summary>
public sealed class DZavAdLib : BaseClsTemplate<IZavAdLib>
{
    public static void Init(ADCallbackInterface callback) => m_imp?.Init(callback);

    public static void ShowVideoAd(string param) => m_imp?.ShowVideoAd(param);

    /// <summary>
    /// True without an implementation as well, so it doesn't prove that an advert can appear:
    /// ShowVideoAd then does nothing.
    /// </summary>
    public static bool HaveAdLib() => m_imp?.HaveAdLib() ?? true;

    public static void PrepareGameLoadAd(string preLoadStr, string interstitialStr) =>
        m_imp?.PrepareGameLoadAd(preLoadStr, interstitialStr);

    public static void LoadAdReadyEvent(string param)
    {
        // Stops the event just when an implementation itself answers false; a missing one passes
        // and ends at the null check.
        if (HaveAdLib())
            m_imp?.LoadAdReadyEvent(param);
    }
}
