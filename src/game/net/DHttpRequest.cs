namespace Holm.Game;

public interface IHttpRequest
{
    void Request(string url, WebForm? form, DHttpRequest.CallBack? callback, int timeout, bool recordLog);
}

/// <summary>Web requests with an optional form. The answer's text comes with NoError, and is missing otherwise.</summary>
public sealed class DHttpRequest : BaseClsTemplate<IHttpRequest>
{
    public delegate void CallBack(CSMsgResult result, string? respone);

    public static void Request(string url, CallBack? callback, int timeout, bool recordLog) =>
        Request(url, null, callback, timeout, recordLog);

    public static void Request(string url, WebForm? form, CallBack? callback, int timeout, bool recordLog) =>
        m_imp?.Request(url, form, callback, timeout, recordLog);
}
