using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Text;
using static Holm.Core.PbError.ErrorType;

namespace Holm.Core;

/// <summary>Write cursor of every binary format: big-endian numbers and length-prefixed texts, one after another.</summary>
public sealed class PbWriteBuf
{
    public byte[]? beginPtr;
    public int position;
    public int length;

    public PbWriteBuf() { }
    public PbWriteBuf(byte[]? ptr, int len) => set(ptr, len);
    public PbWriteBuf(int len) => set(new byte[len], len);

    public void set(byte[]? ptr, int len)
    {
        beginPtr = ptr;
        position = 0;
        length = ptr == null ? 0 : len;
    }

    public void _set(byte[]? ptr, int len) => set(ptr, len);
    public void _reset() => set(null, 0);
    public void clearUsedData() => position = 0;
    public int getUsedSize() => position;
    public byte[]? getBeginPtr() => beginPtr;

    public PbError.ErrorType reserve(int gap)
    {
        if (length < position || length - position < gap) return PB_ERR_WRITE_BUFF_INSUFFIX;
        position += gap;
        return PB_NO_ERROR;
    }

    public PbError.ErrorType writeUInt8(byte src)
    {
        var code = Room(position, 1);
        if (code != PB_NO_ERROR) return code;
        beginPtr![position++] = src;
        return PB_NO_ERROR;
    }

    public PbError.ErrorType writeInt16(short src) => Advance(writeInt16(src, position), 2);
    public PbError.ErrorType writeUInt16(ushort src) => writeInt16((short)src);
    public PbError.ErrorType writeInt32(int src) => Advance(writeInt32(src, position), 4);
    public PbError.ErrorType writeUInt32(uint src) => writeInt32((int)src);
    public PbError.ErrorType writeUInt64(ulong src) => writeInt64((long)src);
    public PbError.ErrorType writeFloat(float src) => writeInt32(BitConverter.SingleToInt32Bits(src));

    public PbError.ErrorType writeInt64(long src)
    {
        var code = Room(position, 8);
        if (code != PB_NO_ERROR) return code;
        BinaryPrimitives.WriteInt64BigEndian(beginPtr.AsSpan(position), src);
        position += 8;
        return PB_NO_ERROR;
    }

    /// <summary>Writes at a place already passed, such as a length in front of what it counts.</summary>
    public PbError.ErrorType writeInt16(short src, int pos)
    {
        var code = Room(pos, 2);
        if (code == PB_NO_ERROR) BinaryPrimitives.WriteInt16BigEndian(beginPtr.AsSpan(pos), src);
        return code;
    }

    public PbError.ErrorType writeInt32(int src, int pos)
    {
        var code = Room(pos, 4);
        if (code == PB_NO_ERROR) BinaryPrimitives.WriteInt32BigEndian(beginPtr.AsSpan(pos), src);
        return code;
    }

    public PbError.ErrorType writeUInt16(ushort src, int pos) => writeInt16((short)src, pos);
    public PbError.ErrorType writeUInt32(uint src, int pos) => writeInt32((int)src, pos);

    /// <summary>Writes the byte count with the closing zero, the UTF-8 text and the zero.</summary>
    public PbError.ErrorType writeString(string? src, int maxStrSize)
    {
        if (string.IsNullOrEmpty(src))
        {
            var code = writeInt32(1);
            return code != PB_NO_ERROR ? code : writeUInt8(0);
        }
        var closed = src[^1] == '\0';
        var count = Encoding.UTF8.GetByteCount(src) + (closed ? 0 : 1);
        if (count > maxStrSize) return PB_ERR_STR_LEN_TOO_BIG;
        var start = position;
        var room = Room(start, 4);
        if (room != PB_NO_ERROR) return room;
        position += 4;
        if (length - position < count) return PB_ERR_WRITE_BUFF_INSUFFIX;
        var written = Encoding.UTF8.GetBytes(src, beginPtr.AsSpan(position, count));
        if (!closed) beginPtr![position + written++] = 0;
        if (written != count) return PB_ERR_STRING_BUG;
        position += count;
        return writeInt32(count, start);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private PbError.ErrorType Room(int pos, int width)
    {
        if (beginPtr == null) return PB_ERR_ARG_IS_NULL;
        return length - pos < width ? PB_ERR_WRITE_BUFF_INSUFFIX : PB_NO_ERROR;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private PbError.ErrorType Advance(PbError.ErrorType code, int width)
    {
        if (code == PB_NO_ERROR) position += width;
        return code;
    }
}
