namespace Holm.Game;

/// <summary>A rich text with the looks that code gives it, in place of those of its template.</summary>
public sealed class RTIParam(string content = "", TextPivotType pivotType = TextPivotType.Center, int fontSize = 22, int iconSize = 24)
{
    public string Content = content;
    public TextPivotType PivotType = pivotType;
    public int FontSize = fontSize;
    public int IconSize = iconSize;

    /// <summary>Whether tags of colour and size are read as such.</summary>
    public bool RichText = true;

    /// <summary>Added between the lines.</summary>
    public int TextSpaceY;

    /// <summary>Where lines break; 0 for nowhere.</summary>
    public int OneLineWidth;
    public bool m_shadowEffect;
    public bool m_outlineEffect;
    public Color EffColor = Color.black;
    public Color TextColor = Color.black;

    public void SetColor(Color color) => TextColor = color;

    /// <summary>A line has room for one letter or picture at least.</summary>
    public void CheckValidWidth()
    {
        if (OneLineWidth > 0)
            OneLineWidth = Math.Max(OneLineWidth, Math.Max(FontSize, IconSize));
    }
}
