[assembly: TemplateElement("StripFit", typeof(Holm.Game.StripFit))]

namespace Holm.Game;

/// <summary>For a sideways scroll view: what is in it shrinks until all of it shows. Only more than that is left to scrolling.</summary>
public sealed class StripFit : Behaviour
{
    // A slot is 64 wide then.
    private const float LeastScale = 0.55f;

    private ScrollRect m_scroll = null!;
    private float? m_ownScale;

    protected override void OnCreate() => m_scroll = GetComponent<ScrollRect>()!;

    protected override void LateUpdate()
    {
        var content = m_scroll.content!;
        m_ownScale ??= content.localScale.x;
        var room = MathF.Floor(m_scroll.viewport.rect.width);
        var scale = Math.Min(m_ownScale.Value, Math.Max(room / Math.Max(content.rect.width, 1), LeastScale));
        if (scale != content.localScale.x)
            content.localScale = new Vector3(scale, scale, 1);
    }
}
