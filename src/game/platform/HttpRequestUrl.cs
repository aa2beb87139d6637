namespace Holm.Game;

/// <summary>An address with its parameters, in the order in which they are added.</summary>
public sealed class HttpRequestUrl(string? url)
{
    private string m_params = "";

    public string UrlFullPath => m_params == "" ? url ?? "" : $"{url}?{m_params}";

    public HttpRequestUrl AddParam(string name, string? val)
    {
        m_params += $"{(m_params == "" ? "" : "&")}{Uri.EscapeDataString(name)}={Uri.EscapeDataString(val ?? "")}";
        return this;
    }
}
