[assembly: TemplateElement("NestedScroll", typeof(Holm.Game.NestedScroll))]

namespace Holm.Game;

/// <summary>For a sideways scroll view in a row of a list: it takes drags only while it has more than fits, and leaves the others to the list.</summary>
public sealed class NestedScroll : Behaviour
{
    private ScrollRect m_scroll = null!;

    protected override void OnCreate() => m_scroll = GetComponent<ScrollRect>()!;

    protected override void LateUpdate()
    {
        var content = m_scroll.content!;
        m_scroll.enabled = content.rect.width * content.localScale.x > m_scroll.viewport.rect.width;
        if (!m_scroll.enabled)
            content.anchoredPosition = content.anchoredPosition with { x = 0 };
    }
}
