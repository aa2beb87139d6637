/*
 * Passes each web request unchanged to the one HttpConnection, which sends it.
 */
namespace Holm.Game;

public sealed class HttpRequestImp : IHttpRequest
{
    public void Request(string url, WebForm? form, DHttpRequest.CallBack? callback, int timeout, bool recordLog) =>
        HttpConnection.Instance.Request(url, form, callback, timeout, recordLog);
}
