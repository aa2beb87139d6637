using System.Buffers.Binary;
using System.Runtime.CompilerServices;

namespace Holm.Core;

/// <summary>
/// Single big-endian numbers inside a run of bytes whose room was checked as a whole: the innermost steps of generated codecs.
/// Nothing here looks at bounds; <see cref="PbWriteBuf.claim"/> and <see cref="PbReadBuf.take"/> do.
/// </summary>
public static class Wire
{
    public static void Put(ref byte run, int at, byte value) => Unsafe.Add(ref run, at) = value;
    public static void Put(ref byte run, int at, short value) => Store(ref run, at, BinaryPrimitives.ReverseEndianness(value), value);
    public static void Put(ref byte run, int at, ushort value) => Store(ref run, at, BinaryPrimitives.ReverseEndianness(value), value);
    public static void Put(ref byte run, int at, int value) => Store(ref run, at, BinaryPrimitives.ReverseEndianness(value), value);
    public static void Put(ref byte run, int at, uint value) => Store(ref run, at, BinaryPrimitives.ReverseEndianness(value), value);
    public static void Put(ref byte run, int at, long value) => Store(ref run, at, BinaryPrimitives.ReverseEndianness(value), value);
    public static void Put(ref byte run, int at, ulong value) => Store(ref run, at, BinaryPrimitives.ReverseEndianness(value), value);
    public static void Put(ref byte run, int at, float value) => Put(ref run, at, BitConverter.SingleToUInt32Bits(value));

    public static void Get(ref byte run, int at, out byte value) => value = Unsafe.Add(ref run, at);
    public static void Get(ref byte run, int at, out short value) => value = (short)Load16(ref run, at);
    public static void Get(ref byte run, int at, out ushort value) => value = Load16(ref run, at);
    public static void Get(ref byte run, int at, out int value) => value = (int)Load32(ref run, at);
    public static void Get(ref byte run, int at, out uint value) => value = Load32(ref run, at);
    public static void Get(ref byte run, int at, out long value) => value = (long)Load64(ref run, at);
    public static void Get(ref byte run, int at, out ulong value) => value = Load64(ref run, at);
    public static void Get(ref byte run, int at, out float value) => value = BitConverter.UInt32BitsToSingle(Load32(ref run, at));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static void Store<T>(ref byte run, int at, T swapped, T value) where T : unmanaged =>
        Unsafe.WriteUnaligned(ref Unsafe.Add(ref run, at), BitConverter.IsLittleEndian ? swapped : value);

    private static ushort Load16(ref byte run, int at)
    {
        var value = Unsafe.ReadUnaligned<ushort>(ref Unsafe.Add(ref run, at));
        return BitConverter.IsLittleEndian ? BinaryPrimitives.ReverseEndianness(value) : value;
    }

    private static uint Load32(ref byte run, int at)
    {
        var value = Unsafe.ReadUnaligned<uint>(ref Unsafe.Add(ref run, at));
        return BitConverter.IsLittleEndian ? BinaryPrimitives.ReverseEndianness(value) : value;
    }

    private static ulong Load64(ref byte run, int at)
    {
        var value = Unsafe.ReadUnaligned<ulong>(ref Unsafe.Add(ref run, at));
        return BitConverter.IsLittleEndian ? BinaryPrimitives.ReverseEndianness(value) : value;
    }
}
