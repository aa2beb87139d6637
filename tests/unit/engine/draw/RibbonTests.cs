/*
 * Checks the shapes of lines and trails. The line is drawn straight into a DrawList, two vertices
 * for each of its points, and the trail lives through engine steps.
 */
namespace Holm.Engine.Tests;

public sealed class RibbonTests : EngineTest
{
    private readonly DrawList m_list = new();

    [Fact]
    public void A_line_is_as_wide_as_its_curve_says_also_in_a_bend()
    {
        var line = new SceneObject("line").AddComponent<LineRenderer>();
        line.widthMultiplier = 2;
        line.widthCurve = Curve.Parse("[[0, 1], [1, 0]]");
        line.positionCount = 3;
        // The first point is left at the origin.
        line.SetPosition(1, new Vector3(4, 0, 0));
        line.SetPosition(2, new Vector3(4, 4, 0));
        line.Draw(m_list);
        var corners = m_list.Vertices;
        Assert.Equal(2, Vector3.Distance(corners[0].position, corners[1].position), 4);
        // Half the width is left in the middle; a right angle makes the cut across it longer by the root of two.
        Assert.Equal(MathF.Sqrt(2), Vector3.Distance(corners[2].position, corners[3].position), 4);
        // The curve ends at 0, so both edges meet in one point.
        Assert.Equal(corners[4].position, corners[5].position);
    }

    [Fact]
    public void A_trail_follows_and_fades()
    {
        var trail = new SceneObject("shot").AddComponent<TrailRenderer>();
        trail.time = 0.5f;
        trail.minVertexDistance = 0.5f;
        trail.autodestruct = true;
        for (var i = 0; i < 10; i++)
        {
            trail.transform.position = new Vector3(i, 0, 0);
            Engine.Step(0.1f);
        }
        // Each step moves by 1, more than the least distance of 0.5, and adds a point. Those of
        // the last half second remain, at 0.1 seconds a step.
        Assert.InRange(trail.positionCount, 5, 6);
        trail.emitting = false;
        Engine.Step(0.1f, 10);
        // The reference itself is still set; the comparison is true because the component was
        // destroyed.
        Assert.True(trail == null);
    }
}
