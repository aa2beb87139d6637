using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Text;
using static Holm.Core.PbError.ErrorType;

namespace Holm.Core;

/// <summary>Read cursor of every binary format. What lies past the end reads as zero, without an error.</summary>
public sealed class PbReadBuf
{
    public byte[]? beginPtr;
    public int position;
    public int length;
    public bool IsNetEndian = true;

    public PbReadBuf() { }
    public PbReadBuf(byte[]? ptr, int len) => set(ptr, len);

    public void set(byte[]? ptr, int len)
    {
        beginPtr = ptr;
        position = 0;
        length = ptr == null ? 0 : len;
        IsNetEndian = true;
    }

    public int getUsedSize() => position;
    public int getTotalSize() => length;
    public int getLeftSize() => length - position;

    public void setUsedSize(int pos)
    {
        if (pos >= 0 && pos < length) position = pos;
    }

    public PbError.ErrorType readUInt8(out byte dest)
    {
        dest = 0;
        if (!Has(position, 1)) return Missing();
        dest = beginPtr![position++];
        return PB_NO_ERROR;
    }

    public PbError.ErrorType readInt16(out short dest)
    {
        var code = readInt16(out dest, position);
        if (Has(position, 2)) position += 2;
        return code;
    }

    public PbError.ErrorType readInt32(out int dest)
    {
        var code = readInt32(out dest, position);
        if (Has(position, 4)) position += 4;
        return code;
    }

    public PbError.ErrorType readInt64(out long dest)
    {
        dest = 0;
        if (!Has(position, 8)) return Missing();
        var bytes = beginPtr.AsSpan(position);
        dest = IsNetEndian ? BinaryPrimitives.ReadInt64BigEndian(bytes) : BinaryPrimitives.ReadInt64LittleEndian(bytes);
        position += 8;
        return PB_NO_ERROR;
    }

    public PbError.ErrorType readUInt16(out ushort dest)
    {
        var code = readInt16(out var value);
        dest = (ushort)value;
        return code;
    }

    public PbError.ErrorType readUInt32(out uint dest)
    {
        var code = readInt32(out var value);
        dest = (uint)value;
        return code;
    }

    public PbError.ErrorType readUInt64(out ulong dest)
    {
        var code = readInt64(out var value);
        dest = (ulong)value;
        return code;
    }

    public PbError.ErrorType readFloat(out float dest)
    {
        var code = readInt32(out var bits);
        dest = BitConverter.Int32BitsToSingle(bits);
        return code;
    }

    /// <summary>Reads at a given place and leaves the cursor alone, to look ahead at a packet's head.</summary>
    public PbError.ErrorType readInt16(out short dest, int pos)
    {
        dest = 0;
        if (!Has(pos, 2)) return Missing();
        var bytes = beginPtr.AsSpan(pos);
        dest = IsNetEndian ? BinaryPrimitives.ReadInt16BigEndian(bytes) : BinaryPrimitives.ReadInt16LittleEndian(bytes);
        return PB_NO_ERROR;
    }

    public PbError.ErrorType readInt32(out int dest, int pos)
    {
        dest = 0;
        if (!Has(pos, 4)) return Missing();
        var bytes = beginPtr.AsSpan(pos);
        dest = IsNetEndian ? BinaryPrimitives.ReadInt32BigEndian(bytes) : BinaryPrimitives.ReadInt32LittleEndian(bytes);
        return PB_NO_ERROR;
    }

    public PbError.ErrorType readUInt16(out ushort dest, int pos)
    {
        var code = readInt16(out var value, pos);
        dest = (ushort)value;
        return code;
    }

    public PbError.ErrorType readUInt32(out uint dest, int pos)
    {
        var code = readInt32(out var value, pos);
        dest = (uint)value;
        return code;
    }

    public PbError.ErrorType readString(out string dest, int maxStrSize)
    {
        dest = "";
        var code = readInt32(out var count);
        if (code != PB_NO_ERROR) return code;
        if (count < 1) return PB_ERR_STR_LEN_TOO_SMALL;
        // A length that runs past the data is as wrong as one past the limit.
        if (count > maxStrSize || count > getLeftSize()) return PB_ERR_STR_LEN_TOO_BIG;
        if (count > 1) dest = Encoding.UTF8.GetString(beginPtr!, position, count - 1);
        position += count;
        return PB_NO_ERROR;
    }

    /// <summary>Turns four bytes round in place.</summary>
    public static void ConvertBytesEndian(byte[] ptr, int pos) => Array.Reverse(ptr, pos, 4);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private bool Has(int pos, int width) => beginPtr != null && length - pos >= width;

    private PbError.ErrorType Missing() => beginPtr == null ? PB_ERR_ARG_IS_NULL : PB_ERR_READ_BUFF_INSUFFIX;
}
