using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Holm.Core;

/// <summary>Arrays of numbers between the machine's byte order and the wire's.</summary>
internal static class Numbers
{
    /// <summary>Copies numbers of T's width and turns each of them round; either side may start at any address.</summary>
    public static void Swap<T>(ReadOnlySpan<byte> from, Span<byte> to) where T : unmanaged
    {
        if (!BitConverter.IsLittleEndian || Unsafe.SizeOf<T>() == 1) from.CopyTo(to);
        else if (Unsafe.SizeOf<T>() == 2) BinaryPrimitives.ReverseEndianness(MemoryMarshal.Cast<byte, ushort>(from), MemoryMarshal.Cast<byte, ushort>(to));
        else if (Unsafe.SizeOf<T>() == 4) BinaryPrimitives.ReverseEndianness(MemoryMarshal.Cast<byte, uint>(from), MemoryMarshal.Cast<byte, uint>(to));
        else BinaryPrimitives.ReverseEndianness(MemoryMarshal.Cast<byte, ulong>(from), MemoryMarshal.Cast<byte, ulong>(to));
    }
}
