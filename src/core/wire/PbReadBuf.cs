using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using static Holm.Core.PbError.ErrorType;

namespace Holm.Core;

/// <summary>Read cursor of every binary format. What lies past the end reads as zero, without an error.</summary>
public sealed partial class PbReadBuf
{
    // Bytes that are no text turn into as many letters at most, so that a text never needs more room than it came in.
    private static readonly Encoding s_utf8 = Encoding.GetEncoding(
        "utf-8",
        EncoderFallback.ReplacementFallback,
        new DecoderReplacementFallback("?")
    );

    public byte[]? beginPtr;
    public int position;
    public int length;
    public bool IsNetEndian = true;

    /// <summary>Where texts hold several languages, and take as much room as those need: the one that is read, or "" for all. Null elsewhere.</summary>
    public string? language;

    // Stands in for a run that the data's end cuts off.
    private byte[] m_cutOff = [];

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

    public int getLeftSize() => length - position;

    public void setUsedSize(int pos)
    {
        if (pos >= 0 && pos < length)
            position = pos;
    }

    /// <summary>
    /// Passes over a run of numbers, which the caller loads from their wire form; a null reference when there is no array.
    /// Their widths matter when the data ends within the run: the numbers that are cut off read as zero.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public ref byte take(int size, ReadOnlySpan<byte> widths)
    {
        if (length - position < size || !IsNetEndian)
            return ref TakeSingly(size, widths);
        ref var run = ref MemoryMarshal.GetReference(beginPtr.AsSpan(position, size));
        position += size;
        return ref run;
    }

    public PbError.ErrorType readUInt8(out byte dest) => Read(out dest);

    public PbError.ErrorType readInt16(out short dest) => Read(out dest);

    public PbError.ErrorType readUInt16(out ushort dest) => Read(out dest);

    public PbError.ErrorType readInt32(out int dest) => Read(out dest);

    public PbError.ErrorType readUInt32(out uint dest) => Read(out dest);

    public PbError.ErrorType readInt64(out long dest) => Read(out dest);

    public PbError.ErrorType readUInt64(out ulong dest) => Read(out dest);

    public PbError.ErrorType readFloat(out float dest) => Read(out dest);

    // These read at a given place and leave the cursor alone, to look ahead at a packet's head.
    public PbError.ErrorType readInt16(out short dest, int pos) => ReadAt(out dest, pos);

    public PbError.ErrorType readUInt16(out ushort dest, int pos) => ReadAt(out dest, pos);

    public PbError.ErrorType readInt32(out int dest, int pos) => ReadAt(out dest, pos);

    public PbError.ErrorType readUInt32(out uint dest, int pos) => ReadAt(out dest, pos);

    /// <summary>Reads the first numbers of an array in place.</summary>
    public PbError.ErrorType readNumbers<T>(T[] dest, int count)
        where T : unmanaged
    {
        if (beginPtr == null)
            return count == 0 ? PB_NO_ERROR : PB_ERR_ARG_IS_NULL;
        if (dest.Length < count)
            return PB_ERR_REF_LEN_TOO_BIG;
        var bytes = MemoryMarshal.AsBytes(dest.AsSpan(0, count));
        var whole = Math.Min(bytes.Length, getLeftSize() / Unsafe.SizeOf<T>() * Unsafe.SizeOf<T>());
        if (IsNetEndian)
            Wire.Copy<T>(beginPtr.AsSpan(position, whole), bytes);
        else
            beginPtr.AsSpan(position, whole).CopyTo(bytes);
        bytes[whole..].Clear();
        position += whole;
        return PB_NO_ERROR;
    }

    public PbError.ErrorType readString(out string dest, int maxStrSize)
    {
        dest = "";
        var code = readInt32(out var count);
        if (code != PB_NO_ERROR)
            return code;
        if (count < 1)
            return PB_ERR_STR_LEN_TOO_SMALL;
        // A length that runs past the data is as wrong as one past the limit.
        if (count > maxStrSize && language == null || count > getLeftSize())
            return PB_ERR_STR_LEN_TOO_BIG;
        if (count > 1)
            dest = s_utf8.GetString(beginPtr!, position, count - 1);
        if (language != "")
            dest = language == null ? Multilingual.Plain(dest) : Multilingual.In(dest, language);
        position += count;
        return PB_NO_ERROR;
    }

    private PbError.ErrorType Read<T>(out T dest)
        where T : unmanaged
    {
        dest = default;
        ref var run = ref take(Unsafe.SizeOf<T>(), [(byte)Unsafe.SizeOf<T>()]);
        if (Unsafe.IsNullRef(ref run))
            return PB_ERR_ARG_IS_NULL;
        Wire.Get(ref run, 0, out dest);
        return PB_NO_ERROR;
    }

    private PbError.ErrorType ReadAt<T>(out T dest, int pos)
        where T : unmanaged
    {
        var here = position;
        position = pos;
        var code = Read(out dest);
        position = here;
        return code;
    }

    private ref byte TakeSingly(int size, ReadOnlySpan<byte> widths)
    {
        if (beginPtr == null)
            return ref Unsafe.NullRef<byte>();
        if (m_cutOff.Length < size)
            m_cutOff = new byte[size];
        var run = m_cutOff.AsSpan(0, size);
        run.Clear();
        foreach (var width in widths)
        {
            if (getLeftSize() >= width)
            {
                beginPtr.AsSpan(position, width).CopyTo(run);
                if (!IsNetEndian)
                    run[..width].Reverse();
                position += width;
            }
            run = run[width..];
        }
        return ref m_cutOff[0];
    }
}
