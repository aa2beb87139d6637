[assembly: TemplateElement("UISimpleSorting", typeof(Holm.Game.UISimpleSorting))]

namespace Holm.Game;

/// <summary>Lines up the children that are switched on in the order of their names, when told to, and becomes as long as they are.</summary>
public sealed partial class UISimpleSorting : Behaviour
{
    [NotCloned]
    private readonly List<(RectTransform child, float length)> m_placed = [];

    /// <summary>From left to right, and not from top to bottom.</summary>
    public bool m_Horizontal { get; set; }

    public void ForceSorting()
    {
        var own = (RectTransform)transform;
        ResetTransState(own);
        m_placed.Clear();
        var at = 0f;
        var children = own.OfType<RectTransform>().Where(static child => child.sceneObject.activeSelf);
        foreach (var child in children.OrderBy(static child => child.name, StringComparer.InvariantCultureIgnoreCase))
        {
            ResetTransState(child);
            child.anchoredPosition = m_Horizontal ? new Vector2(at, 0) : new Vector2(0, -at);
            m_placed.Add((child, LengthOf(child)));
            at += LengthOf(child);
        }
        own.SetSizeWithCurrentAnchors(m_Horizontal ? 0 : 1, at);
    }

    private static void ResetTransState(RectTransform rect)
    {
        rect.pivot = new Vector2(0, 1);
        rect.anchorMin = rect.anchorMax = rect.pivot;
    }

    private float LengthOf(RectTransform child) => m_Horizontal ? child.rect.width : child.rect.height;
}
