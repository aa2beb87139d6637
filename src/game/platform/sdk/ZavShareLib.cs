/*
 * Hands share requests to the platform's Share object and turns the "ret" of its JSON answer into
 * success or error on the callback given to Init.
 */
namespace Holm.Game;

/// <summary>The bridge to the platform's share module, which answers through <see cref="OnMessage"/>.</summary>
public sealed class ZavShareLib : Singleton<ZavShareLib>
{
    private ShareCallbackInterface? m_callback;

    public void Init(ShareCallbackInterface callback)
    {
        m_callback = callback;
        ZavLib.Try(NativeRole.Share, false, nameof(Init), $"_{nameof(ZavShareLib)}");
    }

    /// <summary>
    /// A module alone isn't enough: before Init there is no callback to take the answer, so
    /// ShowShare does nothing.
    /// </summary>
    public bool HaveShareLib() => m_callback != null && ZavLib.Find(NativeRole.Share) != null;

    public void ShowShare(string param)
    {
        if (HaveShareLib())
            ZavLib.Tell(NativeRole.Share, nameof(ShowShare), param);
    }

    public void OnMessage(string text)
    {
        var json = DJson.Deserialize(text);
        // A null json fails here too, which is why the later branches may use it without a check.
        if (!int.TryParse(json?.GetStringDataByKey("ret"), CultureInfo.InvariantCulture, out var ret))
            DCrashReport.ReportException("Parse Share Call back failed", $"msg:{text}, err:no ret", Environment.StackTrace);
        else if (ret != 0)
            m_callback?.OnError(ret, json!.GetStringDataByKey("msg") ?? "");
        else
            m_callback?.OnSuccess();
    }
}
