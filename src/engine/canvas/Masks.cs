namespace Holm.Engine;

/// <summary>Cuts everything below it at the edges of its rectangle.</summary>
public sealed class RectMask : Behaviour
{
    protected internal override void OnCreate() => ((RectTransform)transform).Clip = this;

    protected internal override void OnDestroy() => ((RectTransform)transform).Clip = null;
}

/// <summary>Shows of everything below it only what lies on the opaque pixels of its own graphic.</summary>
public sealed class Mask : Behaviour
{
    public bool showMaskGraphic { get; set; } = true;

    protected internal override void OnCreate() => ((RectTransform)transform).Mask = this;

    protected internal override void OnDestroy() => ((RectTransform)transform).Mask = null;
}
