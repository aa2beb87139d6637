namespace Holm.Game;

/// <summary>A float and the integer of the same bits.</summary>
public static class DBitConverter
{
    public static float IntBitsToFloat(int i) => BitConverter.Int32BitsToSingle(i);

    public static int FloatToIntBits(float x) => BitConverter.SingleToInt32Bits(x);
}
