using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using static Holm.Core.PbError.ErrorType;

namespace Holm.Core;

/// <summary>Write cursor of every binary format: big-endian numbers and length-prefixed texts, one after another.</summary>
public sealed partial class PbWriteBuf
{
    public byte[]? beginPtr;
    public int position;
    public int length;

    /// <summary>Where texts may hold several languages: the one that is written, or "" for all, in as much room as those need. Null elsewhere.</summary>
    public string? language;

    public PbWriteBuf() { }

    public PbWriteBuf(byte[]? ptr, int len) => set(ptr, len);

    public PbWriteBuf(int len) => set(new byte[len], len);

    public void set(byte[]? ptr, int len)
    {
        beginPtr = ptr;
        position = 0;
        length = ptr == null ? 0 : len;
    }

    public void clearUsedData() => position = 0;

    public int getUsedSize() => position;

    public byte[]? getBeginPtr() => beginPtr;

    public PbError.ErrorType reserve(int gap)
    {
        if (length < position || length - position < gap)
            return PB_ERR_WRITE_BUFF_INSUFFIX;
        position += gap;
        return PB_NO_ERROR;
    }

    /// <summary>Passes over the room for a run of numbers, which the caller fills; a null reference when <see cref="refusal"/> tells why not.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public ref byte claim(int size)
    {
        if (length - position < size)
            return ref Unsafe.NullRef<byte>();
        ref var run = ref Place(position, size);
        position += size;
        return ref run;
    }

    /// <summary>Why there was no room.</summary>
    public PbError.ErrorType refusal => beginPtr == null ? PB_ERR_ARG_IS_NULL : PB_ERR_WRITE_BUFF_INSUFFIX;

    public PbError.ErrorType writeUInt8(byte src) => Write(src);

    public PbError.ErrorType writeInt16(short src) => Write(src);

    public PbError.ErrorType writeUInt16(ushort src) => Write(src);

    public PbError.ErrorType writeInt32(int src) => Write(src);

    public PbError.ErrorType writeUInt32(uint src) => Write(src);

    public PbError.ErrorType writeInt64(long src) => Write(src);

    public PbError.ErrorType writeFloat(float src) => Write(src);

    // These write at a place already passed, such as a length in front of what it counts.
    public PbError.ErrorType writeInt16(short src, int pos) => WriteAt(src, pos);

    public PbError.ErrorType writeUInt16(ushort src, int pos) => WriteAt(src, pos);

    public PbError.ErrorType writeInt32(int src, int pos) => WriteAt(src, pos);

    public PbError.ErrorType writeUInt32(uint src, int pos) => WriteAt(src, pos);

    /// <summary>Writes the first numbers of an array, one after another.</summary>
    public PbError.ErrorType writeNumbers<T>(T[]? src, int count)
        where T : unmanaged
    {
        if (count == 0)
            return PB_NO_ERROR;
        // A sender may have put an array of its own in place, shorter than its count says.
        if (src == null || src.Length < count)
            return PB_ERR_REF_LEN_TOO_BIG;
        if (length - position < (long)count * Unsafe.SizeOf<T>())
            return refusal;
        var bytes = MemoryMarshal.AsBytes(src.AsSpan(0, count));
        Wire.Copy<T>(bytes, beginPtr.AsSpan(position, bytes.Length));
        position += bytes.Length;
        return PB_NO_ERROR;
    }

    /// <summary>Writes the byte count with the closing zero, the UTF-8 text and the zero.</summary>
    public PbError.ErrorType writeString(string? src, int maxStrSize)
    {
        if (string.IsNullOrEmpty(src))
            return WriteEmptyString();
        if (language == "")
            maxStrSize = int.MaxValue;
        else if (language != null && (src = Multilingual.In(src, language)) == "")
            return WriteEmptyString();
        var closing = src[^1] == '\0' ? 0 : 1;
        var room = Math.Min(maxStrSize, length - position - 4) - closing;
        if (room < 0 || !Encoding.UTF8.TryGetBytes(src, beginPtr.AsSpan(position + 4, room), out var count))
            return Encoding.UTF8.GetByteCount(src) + closing > maxStrSize ? PB_ERR_STR_LEN_TOO_BIG : refusal;
        if (closing == 1)
            beginPtr![position + 4 + count++] = 0;
        Wire.Put(ref Place(position, 4), 0, count);
        position += 4 + count;
        return PB_NO_ERROR;
    }

    private PbError.ErrorType Write<T>(T src)
        where T : unmanaged
    {
        ref var run = ref claim(Unsafe.SizeOf<T>());
        if (Unsafe.IsNullRef(ref run))
            return refusal;
        Wire.Put(ref run, 0, src);
        return PB_NO_ERROR;
    }

    private PbError.ErrorType WriteAt<T>(T src, int pos)
        where T : unmanaged
    {
        if (beginPtr == null || length - pos < Unsafe.SizeOf<T>())
            return refusal;
        Wire.Put(ref Place(pos, Unsafe.SizeOf<T>()), 0, src);
        return PB_NO_ERROR;
    }

    private PbError.ErrorType WriteEmptyString()
    {
        ref var run = ref claim(5);
        if (Unsafe.IsNullRef(ref run))
            return refusal;
        Wire.Put(ref run, 0, 1);
        Wire.Put(ref run, 4, (byte)0);
        return PB_NO_ERROR;
    }

    // The slice looks at the array's real size: a cursor set up with too large a length fails here and writes nowhere else.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private ref byte Place(int pos, int size) => ref MemoryMarshal.GetReference(beginPtr.AsSpan(pos, size));
}
