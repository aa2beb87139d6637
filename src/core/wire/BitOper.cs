using System.Runtime.CompilerServices;

namespace Holm.Core;

/// <summary>Stores numbers in the machine's own byte order and moves the offset behind them.</summary>
public interface IBitOper
{
    void WriteBytes(int val, byte[] dest, ref int offset);
    void WriteBytes(short val, byte[] dest, ref int offset);
    void WriteBytes(long val, byte[] dest, ref int offset);
    void FloatToInt(float val, out int iVal);
}

/// <summary>Stores a number as a whole, at any address.</summary>
public class UnsafeBitOper : IBitOper
{
    public void WriteBytes(int val, byte[] dest, ref int offset) => Store(val, dest, ref offset);

    public void WriteBytes(short val, byte[] dest, ref int offset) => Store(val, dest, ref offset);

    public void WriteBytes(long val, byte[] dest, ref int offset) => Store(val, dest, ref offset);

    public void FloatToInt(float val, out int iVal) => iVal = BitConverter.SingleToInt32Bits(val);

    protected virtual void Place<T>(T val, Span<byte> dest)
        where T : unmanaged => Unsafe.WriteUnaligned(ref dest[0], val);

    private void Store<T>(T val, byte[] dest, ref int offset)
        where T : unmanaged
    {
        ArgumentNullException.ThrowIfNull(dest);
        var width = Unsafe.SizeOf<T>();
        ArgumentOutOfRangeException.ThrowIfNegative(offset);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(offset, dest.Length - width);
        Place(val, dest.AsSpan(offset, width));
        offset += width;
    }
}

/// <summary>Stores a number byte by byte, for machines that fault on unaligned stores.</summary>
public sealed class SafeBitOper : UnsafeBitOper
{
    protected override void Place<T>(T val, Span<byte> dest)
    {
        for (var i = 0; i < dest.Length; i++)
            dest[i] = Unsafe.Add(ref Unsafe.As<T, byte>(ref val), i);
    }
}

public enum ProtoUnsafeBitMode
{
    UnsafeModeNoAlign,
    UnSafeModeAlign,
}

/// <summary>The way of storing that the platform wants. The wire buffers need no such choice: their stores are sound at every address.</summary>
public static class UnsafeBitConvert
{
    private static IBitOper m_oper = new UnsafeBitOper();
    private static ProtoUnsafeBitMode m_bitMode;

    public static ProtoUnsafeBitMode BitMode
    {
        set
        {
            if (m_bitMode == value)
                return;
            m_bitMode = value;
            if (value == ProtoUnsafeBitMode.UnSafeModeAlign)
                m_oper = new SafeBitOper();
            if (value == ProtoUnsafeBitMode.UnsafeModeNoAlign)
                m_oper = new UnsafeBitOper();
        }
    }

    public static void WriteBytes(int val, byte[] dest, ref int offset) => m_oper.WriteBytes(val, dest, ref offset);

    public static void WriteBytes(short val, byte[] dest, ref int offset) => m_oper.WriteBytes(val, dest, ref offset);

    public static void WriteBytes(long val, byte[] dest, ref int offset) => m_oper.WriteBytes(val, dest, ref offset);

    public static void FloatToInt(float val, out int iVal) => m_oper.FloatToInt(val, out iVal);
}
