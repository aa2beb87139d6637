[assembly: TemplateElement("ScrollFit", typeof(Holm.Game.ScrollFit))]

namespace Holm.Game;

/// <summary>Makes a scroll view as high as what is in it, within the least and most height that its template gives it.</summary>
public sealed class ScrollFit : Behaviour
{
    protected override void LateUpdate()
    {
        if (GetComponent<ScrollRect>()?.content is { } content && GetComponent<LayoutElement>() is { } layout)
            layout.preferredHeight = content.rect.height;
    }
}
