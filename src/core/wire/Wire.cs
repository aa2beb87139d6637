using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Holm.Core;

/// <summary>
/// Numbers between the machine's byte order and the wire's, which is big-endian: the innermost steps of generated codecs.
/// Put and Get look at no bounds; <see cref="PbWriteBuf.claim"/> and <see cref="PbReadBuf.take"/> check a run of numbers as a whole.
/// </summary>
public static class Wire
{
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static void Put<T>(ref byte run, int at, T value)
        where T : unmanaged => Unsafe.WriteUnaligned(ref Unsafe.Add(ref run, at), Turn(value));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static void Get<T>(ref byte run, int at, out T value)
        where T : unmanaged => value = Turn(Unsafe.ReadUnaligned<T>(ref Unsafe.Add(ref run, at)));

    /// <summary>Copies an array of numbers of T's width; either side may start at any address.</summary>
    internal static void Copy<T>(ReadOnlySpan<byte> from, Span<byte> to)
        where T : unmanaged
    {
        if (!BitConverter.IsLittleEndian || Unsafe.SizeOf<T>() == 1)
            from.CopyTo(to);
        else if (Unsafe.SizeOf<T>() == 2)
            BinaryPrimitives.ReverseEndianness(MemoryMarshal.Cast<byte, ushort>(from), MemoryMarshal.Cast<byte, ushort>(to));
        else if (Unsafe.SizeOf<T>() == 4)
            BinaryPrimitives.ReverseEndianness(MemoryMarshal.Cast<byte, uint>(from), MemoryMarshal.Cast<byte, uint>(to));
        else
            BinaryPrimitives.ReverseEndianness(MemoryMarshal.Cast<byte, ulong>(from), MemoryMarshal.Cast<byte, ulong>(to));
    }

    // The compiler knows the size, so that one of these lines is left for each type.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static T Turn<T>(T value)
        where T : unmanaged
    {
        if (!BitConverter.IsLittleEndian || Unsafe.SizeOf<T>() == 1)
            return value;
        if (Unsafe.SizeOf<T>() == 2)
            return Unsafe.BitCast<ushort, T>(BinaryPrimitives.ReverseEndianness(Unsafe.BitCast<T, ushort>(value)));
        if (Unsafe.SizeOf<T>() == 4)
            return Unsafe.BitCast<uint, T>(BinaryPrimitives.ReverseEndianness(Unsafe.BitCast<T, uint>(value)));
        return Unsafe.BitCast<ulong, T>(BinaryPrimitives.ReverseEndianness(Unsafe.BitCast<T, ulong>(value)));
    }
}
