[assembly: TemplateElement("Circle", typeof(Holm.Game.CircleLayoutGroup))]

namespace Holm.Game;

/// <summary>Puts its children on a ring, the first one at the top, as on a wheel. Call Reposition after adding some.</summary>
public sealed class CircleLayoutGroup : Behaviour
{
    public enum Direction
    {
        /// <summary>Clockwise.</summary>
        Right,
        Left,
    }

    public int m_radius { get; set; }

    /// <summary>Degrees by which the first child stands along the way.</summary>
    public float m_rotate { get; set; }
    public Direction m_direction { get; set; }

    public void Reposition()
    {
        if (m_radius < 1)
            return;
        for (var i = 0; i < transform.childCount; i++)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(360f / transform.childCount * i + m_rotate));
            transform.GetChild(i).localPosition = new Vector3(m_direction == Direction.Right ? sin : -sin, cos, 0) * m_radius;
        }
    }

    protected override void Start() => Reposition();
}
