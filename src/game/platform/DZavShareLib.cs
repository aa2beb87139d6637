/*
 * Relays sharing to the implementation in m_imp, which reports the outcome to the callback given
 * to Init.
 */
namespace Holm.Game;

public interface IZavShareLib
{
    void Init(ShareCallbackInterface callback);
    void ShowShare(string param);
    bool HaveShareLib();
}

public interface ShareCallbackInterface
{
    void OnError(int errCode, string error);
    void OnSuccess();
}

/// <summary>Sharing with friends.</summary>
public sealed class DZavShareLib : BaseClsTemplate<IZavShareLib>
{
    public static void Init(ShareCallbackInterface callback) => m_imp?.Init(callback);

    public static void ShowShare(string param) => m_imp?.ShowShare(param);

    /// <summary>
    /// True without an implementation too, though ShowShare then does nothing.
    /// </summary>
    public static bool HaveShareLib() => m_imp?.HaveShareLib() ?? true;
}
