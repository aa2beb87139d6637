[assembly: TemplateElement("Toggle", typeof(Holm.Game.UIToggle))]

namespace Holm.Game;

/// <summary>A tick box, a switch or an option of a list: it clicks as buttons do.</summary>
public sealed class UIToggle : Toggle
{
    public override void OnPointerClick(PointerEvent e)
    {
        if (IsInteractable())
            UIButton.PlayClick();
        base.OnPointerClick(e);
    }
}
