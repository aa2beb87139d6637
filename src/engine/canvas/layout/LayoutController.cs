namespace Holm.Engine;

/// <summary>Sets sizes and places, its own or those of its children, one axis after the other: 0 across, 1 up.</summary>
public abstract class LayoutController : Behaviour
{
    public RectTransform rectTransform => (RectTransform)transform;

    protected internal override void OnEnable() => LayoutRebuilder.Join(this);

    protected internal override void OnDisable() => LayoutRebuilder.Leave(this);

    protected internal abstract void Arrange(int axis);

    /// <summary>A number that changes whenever the layout has to be worked out anew.</summary>
    internal abstract int Fingerprint();

    /// <summary>Stores a setting that changes the layout.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        LayoutRebuilder.MarkLayoutForRebuild(rectTransform);
    }
}
