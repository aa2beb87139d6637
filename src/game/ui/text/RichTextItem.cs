using System.Text;
using System.Text.RegularExpressions;

[assembly: TemplateElement("RichText", typeof(Holm.Game.RichTextItem))]

namespace Holm.Game;

/// <summary>How the lines of a text stand; in the middle unless told.</summary>
public enum TextPivotType
{
    None,
    Left,
    Right,
    Center,
}

/// <summary>
/// A text with pictures in its lines: sprites as "[icon_items/gold]", expressions that move as "[smile]", and links of six fields as
/// "[1|words|2|3|4|5]". Other brackets are shown as they stand.
/// </summary>
public sealed partial class RichTextItem : ZavLinkText
{
    // The rim and the shadow that code can ask for, as parts of the font size.
    private const float RimShare = 0.14f,
        ShadowShare = 0.06f;

    // As wide as its size says, and breaks lines like a word of its own.
    private const char Room = '口';

    private readonly List<Picture> m_pictures = [];
    private readonly List<Image> m_images = [];
    private string m_source = "";
    private Routine? m_animation;
    private float? m_newFrameStrideTime;
    private int m_frame;

    [GeneratedRegex(@"^\[\d+\|.+\|\d+\|\d+\|\d+\|\d+\]$")]
    private static partial Regex LinkToken { get; }

    /// <summary>Height of the pictures; 0 for a little more than that of the letters.</summary>
    public float m_iconSize { get; set; }

    /// <summary>Above 0, lines break at this width and the rectangle becomes as big as what is written, as for a speech bubble.</summary>
    public float m_oneLineWidth { get; set; }

    /// <summary>Seconds that a frame of an expression is seen.</summary>
    public float EXPRESSION_FRAME_STRIDE_TIME { get; set; } = 0.15f;

    /// <summary>Moves the pictures against the letters.</summary>
    public Vector2 IconOffset { get; set; }

    /// <summary>Handed to the links.</summary>
    public object? m_exData { get; set; }

    public RectTransform RectTrans => rectTransform;

    /// <summary>What the words take: the widest line, and all lines.</summary>
    public Vector2 Size => new(Width, Height);
    public float Width => layout.width;
    public float Height => preferredHeight;
    public int ContentRowNum => m_source == "" ? 0 : layout.lines.Count;

    /// <summary>As it was written, with its brackets.</summary>
    public override string text
    {
        get => m_source;
        set => UpdateLabel(value);
    }

    private float PictureHeight => m_iconSize > 0 ? m_iconSize : fontSize * 1.3f;

    public void SetPivot(TextPivotType pivot) =>
        alignment = pivot switch
        {
            TextPivotType.Left => TextAnchor.MiddleLeft,
            TextPivotType.Right => TextAnchor.MiddleRight,
            _ => TextAnchor.MiddleCenter,
        };

    public void UpdateLabel(string? content)
    {
        m_source = content ?? "";
        ClearLinks();
        m_pictures.Clear();
        base.text = ParseText(m_source.Replace("\t", "    "));
        ShowPictures();
        if (m_oneLineWidth > 0)
            FitToWords(Math.Max(m_oneLineWidth, PictureHeight));
    }

    /// <summary>Takes the looks of the parameter too, unless those of the template are to stay, and becomes as big as what is written.</summary>
    public void UpdateLabel(RTIParam param, bool bUseTemplateData = false)
    {
        if (!bUseTemplateData)
            TakeLooks(param);
        UpdateLabel(param.Content);
        if (m_oneLineWidth <= 0)
            FitToWords(preferredWidth + 1);
    }

    public void SetEmojiSpeed(float time) => EXPRESSION_FRAME_STRIDE_TIME = time;

    /// <summary>A time for each frame that holds over the usual one from now on.</summary>
    public void UpdateFrameStrideTime(float time)
    {
        if (time > 0)
            m_newFrameStrideTime = time;
    }

    /// <summary>Shows the next frame of each expression.</summary>
    public void UpdateExpressFrame()
    {
        m_frame++;
        for (var i = 0; i < m_pictures.Count; i++)
            RichTextCfgHelper.SetSprite(m_images[i], m_pictures[i].frames[m_frame % m_pictures[i].frames.Count]);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Animate();
    }

    protected override void OnPopulateMesh(CanvasMesh mesh)
    {
        base.OnPopulateMesh(mesh);
        // Where they stand depends on the lines, which are known only now; children are drawn after this.
        for (var i = 0; i < m_pictures.Count; i++)
            Place(m_images[i].rectTransform, m_pictures[i]);
    }

    private void TakeLooks(RTIParam param)
    {
        param.CheckValidWidth();
        SetPivot(param.PivotType == TextPivotType.None ? TextPivotType.Left : param.PivotType);
        (fontSize, color) = (param.FontSize, param.TextColor);
        (m_iconSize, m_oneLineWidth) = (param.IconSize, param.OneLineWidth);
        supportRichText = param.RichText;
        lineSpacing = 1 + param.TextSpaceY / fontSize;
        outlineColor = param.EffColor;
        // The shadow is the rim moved down.
        outlineWidth =
            fontSize
            * (
                param.m_outlineEffect ? RimShare
                : param.m_shadowEffect ? ShadowShare / 2
                : 0
            );
        shadowDistance = param.m_shadowEffect ? fontSize * ShadowShare : 0;
    }

    private void FitToWords(float lineWidth)
    {
        rectTransform.SetSizeWithCurrentAnchors(0, lineWidth);
        rectTransform.SetSizeWithCurrentAnchors(0, Math.Min(MathF.Ceiling(Width), lineWidth));
        rectTransform.SetSizeWithCurrentAnchors(1, Height);
    }

    private string ParseText(string source)
    {
        var output = new StringBuilder(source.Length);
        for (var i = 0; i < source.Length; )
        {
            var end = source[i] == '[' ? source.IndexOf(']', i) + 1 : 0;
            var token = source[i..Math.Max(end, i + 1)];
            if (end == 0 || !AddToken(output, token))
                output.Append(token);
            i += token.Length;
        }
        return output.ToString();
    }

    /// <summary>False for a bracket that means nothing but itself.</summary>
    private bool AddToken(StringBuilder output, string token)
    {
        if (RichTextCfgHelper.GetExpressionData(token) is { } expression)
            AddPicture(output, expression.m_listFrameIcon);
        else if (token.StartsWith(RichTextCfgHelper.m_iconPrefix, StringComparison.Ordinal))
            AddPicture(output, [token[RichTextCfgHelper.m_iconPrefix.Length..^1]]);
        else if (LinkToken.IsMatch(token))
            AddLink(output, token);
        else
            return false;
        return true;
    }

    private void AddPicture(StringBuilder output, IReadOnlyList<string> frames)
    {
        if (DResources.FindSprite(frames[0]) is not { } sprite)
            return;
        var width = PictureHeight * sprite.size.x / sprite.size.y;
        if (!supportRichText)
        {
            // Without tags only a blank can make room.
            m_pictures.Add(new Picture(output.Length, frames, new Vector2(fontSize, fontSize * PictureHeight / width)));
            output.Append('\u3000');
            return;
        }
        output.Append(CultureInfo.InvariantCulture, $"<size={width}><color=#00000000>");
        m_pictures.Add(new Picture(output.Length, frames, new Vector2(width, PictureHeight)));
        output.Append(Room).Append("</color></size>");
    }

    private void AddLink(StringBuilder output, string token)
    {
        if (RichTextCfgHelper.CreateLinkParam(token, m_exData) is not { } link)
            return;
        var start = output.Length;
        output.Append(link.GetText());
        AddLink(start, output.Length, link.LinkOnClick);
    }

    private void ShowPictures()
    {
        m_frame = 0;
        while (m_images.Count < m_pictures.Count)
            m_images.Add(CreateImage());
        for (var i = 0; i < m_images.Count; i++)
        {
            m_images[i].sceneObject.SetActive(i < m_pictures.Count);
            if (i < m_pictures.Count)
                RichTextCfgHelper.SetSprite(m_images[i], m_pictures[i].frames[0]);
        }
        Animate();
    }

    private Image CreateImage()
    {
        var image = SceneObject.CreateRect("sprite_icon", transform).AddComponent<Image>();
        image.raycastTarget = false;
        return image;
    }

    private void Place(RectTransform rect, in Picture picture)
    {
        var (foot, height) = GetCaret(picture.index);
        rect.sizeDelta = picture.size;
        rect.localPosition = foot + new Vector2(picture.size.x / 2, height / 2) + IconOffset;
    }

    /// <summary>Only expressions of several frames need to be looked at again.</summary>
    private void Animate()
    {
        m_animation?.Stop();
        m_animation =
            isActiveAndEnabled && m_pictures.Exists(static picture => picture.frames.Count > 1) ? StartRoutine(PlayFrames()) : null;
    }

    private System.Collections.IEnumerator PlayFrames()
    {
        while (true)
        {
            yield return new WaitForSeconds(m_newFrameStrideTime ?? EXPRESSION_FRAME_STRIDE_TIME);
            UpdateExpressFrame();
        }
    }

    private readonly record struct Picture(int index, IReadOnlyList<string> frames, Vector2 size);
}
