namespace Holm.Game;

/// <summary>A text that can be clicked where a link stands in it.</summary>
public abstract class ZavLinkText : ZavText, IPointerDownHandler, IPointerClickHandler
{
    private readonly List<(int start, int end, Action onClick)> m_links = [];

    // Takes the press, so that the click comes here.
    public void OnPointerDown(PointerEvent e) { }

    public void OnPointerClick(PointerEvent e)
    {
        var point = e.In(rectTransform);
        foreach (var (start, end, onClick) in m_links)
        {
            if (!Covers(start, end, point)) continue;
            onClick();
            return;
        }
    }

    protected void ClearLinks() => m_links.Clear();

    /// <summary>Makes a part of the shown text, counted in characters of the string, do something when clicked.</summary>
    protected void AddLink(int start, int end, Action onClick) => m_links.Add((start, end, onClick));

    private bool Covers(int start, int end, Vector2 point)
    {
        var shown = layout;
        foreach (var line in shown.lines)
        {
            var (first, last) = (Math.Max(start, line.start), Math.Min(end, line.end) - 1);
            if (first > last) continue;
            var ((foot, height), right) = (GetCaret(first), GetCaret(last).foot.x + shown.characters[last].width);
            if (new Rect(foot.x, foot.y, right - foot.x, height).Contains(point)) return true;
        }
        return false;
    }
}
