using System.Text;
using System.Text.RegularExpressions;

[assembly: TemplateElement("Hyperlinks", typeof(Holm.Game.ZavHyperlinkText))]

namespace Holm.Game;

/// <summary>Shows &lt;a href=where&gt;words&lt;/a&gt; as words that can be clicked.</summary>
public sealed partial class ZavHyperlinkText : ZavLinkText
{
    private string m_source = "";
    private IZavLinkParam? m_linkParam;

    [GeneratedRegex(@"<a href=([^>\n\s]+)>(.*?)</a>", RegexOptions.Singleline)]
    private static partial Regex HrefRegex { get; }

    /// <summary>Tells where a clicked link leads.</summary>
    public Signal<string> onHrefClick { get; } = new();

    /// <summary>As it was written, with its tags.</summary>
    public override string text
    {
        get => m_source;
        set
        {
            m_source = value ?? "";
            base.text = GetOutputText(m_source);
        }
    }

    /// <summary>Shows a text whose links are handed to one object, one after the other.</summary>
    public void SetLinkInfo(string linkText, IZavLinkParam? linkParam) => (m_linkParam, text) = (linkParam, linkText);

    private string GetOutputText(string source)
    {
        ClearLinks();
        var (output, at) = (new StringBuilder(), 0);
        foreach (Match match in HrefRegex.Matches(source))
        {
            output.Append(source, at, match.Index - at);
            var (start, href) = (output.Length, match.Groups[1].Value);
            output.Append(match.Groups[2].Value);
            AddLink(start, output.Length, () => Follow(href));
            at = match.Index + match.Length;
        }
        return output.Append(source, at, source.Length - at).ToString();
    }

    private void Follow(string href)
    {
        m_linkParam?.InitParam(href, null);
        m_linkParam?.LinkOnClick();
        onHrefClick.Invoke(href);
    }
}
