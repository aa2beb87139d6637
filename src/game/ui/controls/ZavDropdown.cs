[assembly: TemplateElement("Dropdown", typeof(Holm.Game.ZavDropdown))]

namespace Holm.Game;

/// <summary>A choice of words that tells when its list opens and closes.</summary>
public sealed class ZavDropdown : Dropdown
{
    /// <summary>Called when the list is about to open, so that its options can still be changed, and when it was closed.</summary>
    public Action? ClickAction { get; set; }
    public bool IsShowDrop { get; private set; }

    public override void OnPointerClick(PointerEvent e)
    {
        UIButton.PlayClick();
        Toggle();
        base.OnPointerClick(e);
    }

    protected override void DestroyBlocker(SceneObject blocker)
    {
        Toggle();
        base.DestroyBlocker(blocker);
    }

    private void Toggle()
    {
        IsShowDrop = !IsShowDrop;
        ClickAction?.Invoke();
    }
}
