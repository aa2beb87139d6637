namespace Holm.Battle;

/// <summary>The battle's dice (MT19937). How many numbers an operation draws is part of the battle's outcome.</summary>
public sealed class TSRandom
{
    public const int N = 624;
    public const int M = 397;
    public const uint MATRIX_A = 0x9908B0DF;
    public const uint UPPER_MASK = 0x80000000;
    public const uint LOWER_MASK = 0x7FFFFFFF;
    public const int MAX_RAND_INT = int.MaxValue;

    private readonly uint[] mt = new uint[N];
    private int mti = N;

    public TSRandom(int seed)
    {
        mt[0] = (uint)seed;
        for (var i = 1; i < N; i++)
            mt[i] = 1812433253 * (mt[i - 1] ^ (mt[i - 1] >> 30)) + (uint)i;
    }

    /// <summary>Peers that have drawn differently often have parted.</summary>
    public int DrawCount { get; private set; }

    public static int MaxRandomInt => MAX_RAND_INT;

    public static TSRandom New(int seed) => new(seed);

    public uint genrand_int32()
    {
        if (mti >= N)
            Regenerate();
        DrawCount++;
        var y = mt[mti++];
        y ^= y >> 11;
        y ^= (y << 7) & 0x9D2C5680;
        y ^= (y << 15) & 0xEFC60000;
        return y ^ (y >> 18);
    }

    public int genrand_int31() => (int)(genrand_int32() >> 1);

    public int Next() => genrand_int31();

    /// <summary>A number from the lower bound to below the upper one, in whichever order they come. Equal bounds draw nothing.</summary>
    public int Next(int minValue, int maxValue)
    {
        if (minValue == maxValue)
            return minValue;
        var lower = Math.Min(minValue, maxValue);
        return genrand_int31() % (Math.Max(minValue, maxValue) - lower) + lower;
    }

    /// <summary>A number from 0 to 1, both included.</summary>
    public FP NextFP() => new FP(genrand_int31()) / new FP(MAX_RAND_INT);

    /// <summary>A number between the bounds, in whichever order they come. Equal bounds draw nothing.</summary>
    public FP Next(FP min, FP max)
    {
        if (min == max)
            return min;
        var lower = TSMath.Min(min, max);
        return NextFP() * (TSMath.Max(min, max) - lower + FP.Precision) + lower;
    }

    public FP Next01() => Next(FP.Zero, FP.One);

    /// <summary>A point of the square that surrounds the circle.</summary>
    public TSVector2 RandomInsideCircle(FP radius)
    {
        var x = Next(-radius, radius);
        return new TSVector2(x, Next(-radius, radius));
    }

    private void Regenerate()
    {
        for (var k = 0; k < N; k++)
        {
            var y = (mt[k] & UPPER_MASK) | (mt[(k + 1) % N] & LOWER_MASK);
            mt[k] = mt[(k + M) % N] ^ (y >> 1) ^ ((y & 1) == 0 ? 0 : MATRIX_A);
        }
        mti = 0;
    }
}
