/*
 * Rounds before casting, since a bare cast cuts towards zero: for -1.5 the ceiling is -1 and the
 * floor -2.
 */
namespace Holm.Game;

public static partial class ZavMath
{
    public static int CeilToInt(float f) => (int)MathF.Ceiling(f);

    public static int FloorToInt(float f) => (int)MathF.Floor(f);
}
