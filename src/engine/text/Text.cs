namespace Holm.Engine;

public enum TextAnchor { UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight }

/// <summary>Wrap breaks lines at the rectangle's edge; Overflow runs over it; Shrink makes the letters up to a fifth smaller and then wraps.</summary>
public enum HorizontalOverflow { Wrap, Overflow, Shrink }
public enum VerticalOverflow { Truncate, Overflow }

/// <summary>
/// Writes text in any language. A piece in another colour or size stands between &lt;color=#RRGGBB&gt; or &lt;size=N&gt; and the closing tag.
/// Its mesh has four vertices for every character of the string, also for those that show nothing.
/// </summary>
public class Text : Graphic
{
    public virtual string text { get; set; } = "";
    public Font? font { get; set; }
    public float fontSize { get; set; } = 24;
    public TextAnchor alignment { get; set; } = TextAnchor.MiddleCenter;
    public float lineSpacing { get; set; } = 1;
    public bool supportRichText { get; set; } = true;
    public HorizontalOverflow horizontalOverflow { get; set; }
    public VerticalOverflow verticalOverflow { get; set; } = VerticalOverflow.Overflow;

    /// <summary>Takes the biggest size between the two limits at which the whole text fits.</summary>
    public bool resizeTextForBestFit { get; set; }
    public float resizeTextMinSize { get; set; } = 10;
    public float resizeTextMaxSize { get; set; } = 40;

    /// <summary>Width of the rim around the letters; the shadow is the rim moved down.</summary>
    public float outlineWidth { get; set; }
    public Color outlineColor { get; set; } = Color.black;
    public float shadowDistance { get; set; }

    /// <summary>Colours the letters are multiplied with at their top and bottom.</summary>
    public Color gradientTop { get; set; } = Color.white;
    public Color gradientBottom { get; set; } = Color.white;

    /// <summary>Width of the text on unbroken lines.</summary>
    public virtual float preferredWidth => throw new NotImplementedException();

    /// <summary>Height of the text within the width it has.</summary>
    public virtual float preferredHeight => throw new NotImplementedException();

    protected override void OnPopulateMesh(CanvasMesh mesh) => throw new NotImplementedException();
}
