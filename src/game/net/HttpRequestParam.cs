namespace Holm.Game;

/// <summary>What a web request carries: parameters in its address, fields and files in its form.</summary>
public sealed partial class HttpRequestParam
{
    public readonly Dictionary<string, string> m_mapParam = [];

    /// <summary>False when the address has parameters of its own, which these follow.</summary>
    public bool hasParamSign = true;

    public WebForm? Form { get; private set; }

    /// <summary>The parameters as they are appended to an address.</summary>
    public override string ToString()
    {
        var pairs = m_mapParam.Select(static pair => $"{Uri.EscapeDataString(pair.Key)}={Uri.EscapeDataString(pair.Value)}");
        return m_mapParam.Count == 0 ? "" : (hasParamSign ? "?" : "&") + string.Join('&', pairs);
    }
}
