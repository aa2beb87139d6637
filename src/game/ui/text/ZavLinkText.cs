namespace Holm.Game;

/// <summary>A text that can be clicked where a link stands in it.</summary>
public abstract class ZavLinkText : ZavText, IPointerDownHandler, IPointerClickHandler, IPointedAt
{
    private readonly List<(int start, int end, Action onClick)> m_links = [];

    // Takes the press, so that the click comes here.
    public void OnPointerDown(PointerEvent e) { }

    public void OnPointerClick(PointerEvent e)
    {
        if (FindLink(e) is not { } onClick)
            return;
        UIButton.PlayClick();
        onClick();
    }

    public PointerShape ShapeAt(PointerEvent e) => FindLink(e) == null ? PointerShape.Arrow : PointerShape.Hand;

    protected void ClearLinks() => m_links.Clear();

    /// <summary>Makes a part of the shown text, counted in characters of the string, do something when clicked.</summary>
    protected void AddLink(int start, int end, Action onClick) => m_links.Add((start, end, onClick));

    private Action? FindLink(PointerEvent e)
    {
        var point = e.In(rectTransform);
        return m_links.Find(link => Covers(link.start, link.end, point)).onClick;
    }

    private bool Covers(int start, int end, Vector2 point)
    {
        // Each question for a place may lay the text out again, so lines are taken one by one.
        for (var i = 0; i < layout.lines.Count; i++)
        {
            var line = layout.lines[i];
            var (first, last) = (Math.Max(start, line.start), Math.Min(end, line.end) - 1);
            if (first > last)
                continue;
            var (foot, height) = GetCaret(first);
            var width = GetCaret(last).foot.x + layout.characters[last].width - foot.x;
            if (new Rect(foot.x, foot.y, width, height).Contains(point))
                return true;
        }
        return false;
    }
}
