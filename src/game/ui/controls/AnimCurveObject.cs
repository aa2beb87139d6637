[assembly: TemplateElement("AnimCurveObject", typeof(Holm.Game.AnimCurveObject))]

namespace Holm.Game;

/// <summary>Carries a curve from a template to the code of its window.</summary>
public sealed class AnimCurveObject : Behaviour
{
    public Curve m_animCurve { get; set; } = new(0);

    /// <summary>The curve as a template writes it: "[[0, 0], [1, 1]]".</summary>
    public string keys
    {
        set => m_animCurve = Curve.Parse(value);
    }
}
