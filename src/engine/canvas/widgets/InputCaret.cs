/*
 * Draws a field's caret and the mark on its selected or drafted letters as one mesh laid over the
 * text. InputField calls Show or Underline after a change; both store the places and ask for a new
 * mesh, which OnPopulateMesh builds from the text's layout. Blinking goes through isOn alone.
 */
namespace Holm.Engine;

/// <summary>The caret of an input field, and the colour behind what is selected.</summary>
internal sealed class InputCaret : Graphic
{
    private const float Width = 3,
        LineHeight = 2;

    /// <summary>
    /// Kept unsorted: m_to is where the caret stands, and may lie before m_from.
    /// </summary>
    private int m_from,
        m_to;
    private bool m_isDraft;

    public bool isOn
    {
        get;
        set => Change(ref field, value);
    }
    public Color selection { get; private set; }

    private Text Text => transform.parent!.GetComponent<Text>()!;

    public static InputCaret Add(Text text)
    {
        var rect = (RectTransform)SceneObject.CreateRect("caret", text.transform).transform;
        // Stretched over the text with the same pivot, so that places from GetCaret fit here
        // without conversion.
        rect.anchorMin = Vector2.zero;
        rect.anchorMax = Vector2.one;
        rect.pivot = text.rectTransform.pivot;
        rect.sizeDelta = Vector2.zero;
        var caret = rect.sceneObject.AddComponent<InputCaret>();
        caret.raycastTarget = false;
        return caret;
    }

    public void Show(int from, int to, Color selectionColor)
    {
        m_from = from;
        m_to = to;
        m_isDraft = false;
        selection = selectionColor;
        isOn = true;
        SetVerticesDirty();
    }

    /// <summary>Marks a word that isn't written yet; the caret stands at its end.</summary>
    public void Underline(int from, int to)
    {
        m_from = from;
        m_to = to;
        m_isDraft = true;
        isOn = true;
        SetVerticesDirty();
    }

    protected override void OnPopulateMesh(CanvasMesh mesh)
    {
        var text = Text;
        var (start, end) = (Math.Min(m_from, m_to), Math.Max(m_from, m_to));
        var lines = text.layout.lines;
        for (var i = 0; i < lines.Count; i++)
            if (lines[i].start < end && lines[i].end > start)
                AddSelection(mesh, text, Math.Max(start, lines[i].start), Math.Min(end, lines[i].end));
        // The selection is already in the mesh, so blinking hides only the caret.
        if (!isOn)
            return;
        var (foot, height) = text.GetCaret(m_to);
        mesh.AddRect(new Rect(foot.x - Width / 2, foot.y, Width, height), default, text.color);
    }

    private void AddSelection(CanvasMesh mesh, Text text, int start, int end)
    {
        var (foot, height) = text.GetCaret(start);
        var characters = text.layout.characters;
        // The end is exclusive, hence the right edge of the letter before it.
        var width = characters[end - 1].x + characters[end - 1].width - characters[start].x;
        if (m_isDraft)
            mesh.AddRect(new Rect(foot.x, foot.y, width, LineHeight), default, text.color);
        else
            mesh.AddRect(new Rect(foot.x, foot.y, width, height), default, selection);
    }
}
