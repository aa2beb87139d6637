/*
 * Vector helpers built on the operators; Negate changes the vector itself in place.
 */
namespace Holm.Battle;

public partial struct TSVector
{
    public static void Subtract(in TSVector a, in TSVector b, out TSVector result) => result = a - b;

    public readonly bool IsZero() => sqrMagnitude == FP.Zero;

    public void Negate() => this = new TSVector(-x, -y, -z);
}
