/*
 * Copies its colour and width to the Text on the same object, at Start and on each Refresh.
 * SetOutLineColor refreshes by itself, but after setting either property directly, Refresh must be
 * called.
 */
namespace Holm.Game;

/// <summary>Gives the text on its object another rim.</summary>
public sealed class ZavTextOutline : Behaviour
{
    public Color m_OutlineColor { get; set; } = Color.black;
    public int m_OutlineWidth { get; set; } = 1;

    public void SetOutLineColor(Color color)
    {
        m_OutlineColor = color;
        Refresh();
    }

    /// <summary>
    /// An object without a Text is left alone.
    /// </summary>
    public void Refresh()
    {
        if (GetComponent<Text>() is { } text)
            (text.outlineColor, text.outlineWidth) = (m_OutlineColor, m_OutlineWidth);
    }

    protected override void Start() => Refresh();
}
