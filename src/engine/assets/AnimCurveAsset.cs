namespace Holm.Engine;

/// <summary>A curve that content files hold.</summary>
public sealed class AnimCurveAsset
{
    public Curve m_curve = new();
}
