/*
 * Checks fixed-point vectors and rotations against values worked out by hand. Forward is +z and
 * right is +x, so a positive turn about y leads from forward to right. Values that must come out
 * unchanged are compared exactly, rounded ones through AssertNear or a range.
 */
namespace Holm.Battle.Tests;

public sealed class VectorTests
{
    [Theory]
    [InlineData(1 << 17, false)] // squared raw 4: the three-component form scales, the others leave it
    [InlineData((1 << 17) - 1, true)]
    public void Short_vectors_keep_their_length(long raw, bool keeps)
    {
        var vector = new TSVector(new FP(raw), 0, 0);
        Assert.Equal(keeps, vector.normalized == vector);
        Assert.Equal(vector, TSVecterNormalizeUtil.TSVectorNormalized(vector));
        var flat = new TSVector2(new FP(raw), 0);
        Assert.Equal(flat, flat.normalized);
    }

    [Fact]
    public void Directions_turn_about_the_vertical_axis()
    {
        AssertNear(1, 0, 0, TSQuaternionUtil.RotateYAxis(TSVector.forward, 90));
        AssertNear(0, 0, -1, TSQuaternionUtil.RotateYAxis(TSVector.right, 90));
        AssertNear(1, 0, 0, TSQuaternion.Right90Rotate * TSVector.forward);
        // The vector 3, 0, 4 has length 5, hence 0.6 and 0.8.
        AssertNear(0.6, 0, 0.8, TSQuaternion.LookRotation(new TSVector(3, 0, 4)) * TSVector.forward);
        // Forward itself counts as 90 degrees here, whereas RotateYAxis takes a turn relative to
        // the given vector.
        Assert.InRange(TSQuaternionUtil.DirToYAxisDegree(TSVector.forward).AsFloat, 89.9, 90.1);
    }

    [Fact]
    public void Rotations_stop_at_their_goal()
    {
        AssertNear(0.5, 0, 0.866, TSVector.RotateTowards(TSVector.forward, TSVector.right, 30));
        AssertNear(1, 0, 0, TSVector.RotateTowards(TSVector.forward, TSVector.right, 120));
        var goal = TSQuaternion.LookRotation(TSVector.right);
        // The goal is 90 degrees away, so a step of 91 must land on it exactly.
        Assert.Equal<object>(goal, TSQuaternion.RotateTowards(TSQuaternion.identity, goal, 91));
    }

    private static void AssertNear(double x, double y, double z, TSVector actual)
    {
        // The worst of the three axes decides.
        var difference = Math.Max(Math.Abs(x - actual.x.AsFloat), Math.Max(Math.Abs(y - actual.y.AsFloat), Math.Abs(z - actual.z.AsFloat)));
        Assert.True(difference < 0.002, $"({x}, {y}, {z}) and {actual}");
    }
}
