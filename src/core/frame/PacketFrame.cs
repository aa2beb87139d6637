using System.Text;

namespace Holm.Core;

/// <summary>What stands at the start of a receive buffer.</summary>
public enum FrameState
{
    Incomplete,
    Accepted,
    BadMagic,
    BadLength,
    BadCipherLength,
    BadCrc,
}

/// <summary>A look at a frame, with the numbers that a log wants when it is refused.</summary>
public readonly record struct FrameCheck(
    FrameState State,
    ushort Magic = 0,
    int PkgLen = 0,
    ushort Cmd = 0,
    uint Crc = 0,
    uint ExpectedCrc = 0
);

/// <summary>
/// Frames of one connection: 12 bytes of security head, the message, and padding up to the cipher's unit.
/// All but the first 6 bytes are ciphered, with XXTEA under the deployment's key or by XOR with four bytes that the server hands out at login.
/// </summary>
public sealed class PacketFrame
{
    public const ushort XxteaMagic = 12869,
        XorMagic = 12870;

    /// <summary>Bytes in front of the message, and those of them that stay readable.</summary>
    public const int HeadSize = 12,
        OpenSize = 6;

    // One byte more than a security head; and places inside the message's own head, which follows it.
    private const int SmallestFrame = 13,
        CmdAt = 14,
        MessageLengthAt = 16;

    private readonly Crc32 m_crc = new();
    private readonly CSSecPkgPartEx m_head = new();
    private readonly PbStack m_stack = new();
    private readonly PbReadBuf m_reader = new();
    private readonly PbWriteBuf m_writer = new();
    private readonly byte[] m_simpleEncKey = new byte[4];
    private uint[] m_encKey;
    private ushort m_encSeq;

    /// <summary>The key text comes from the settings; an empty one gives the all-zero key.</summary>
    public PacketFrame(string key = "") => m_encKey = ToKey(key);

    public void SetEncryptKey(string key) => m_encKey = ToKey(key);

    public uint[] GetEncodeKey() => m_encKey;

    public void SetSimpleEncKey(uint key)
    {
        for (var i = 0; i < 4; i++)
            m_simpleEncKey[i] = (byte)(key >> (24 - 8 * i));
    }

    /// <summary>Counts the next frame as the first of its connection.</summary>
    public void ResetSeq() => m_encSeq = 0;

    /// <summary>Builds an XXTEA frame of the message at the start of the other buffer and returns its length.</summary>
    public int EncMsgBuff(byte[] msgBuff, int msgBuffLen, byte[] encBuff) =>
        Build(msgBuff, msgBuffLen, encBuff, XxteaMagic, AlignEncLen(msgBuffLen + HeadSize - OpenSize));

    /// <summary>The same with the XOR cipher.</summary>
    public int EncSimpleMsgBuff(byte[] dataBuff, int dataLen, byte[] encBuff) =>
        Build(dataBuff, dataLen, encBuff, XorMagic, (dataLen + HeadSize - OpenSize + 3) & ~3);

    public static int AlignEncLen(int bodyLen) => (bodyLen + 15) & ~15;

    public void EncSimpleBuff(byte[] buff, int offset, int size)
    {
        for (var i = 0; i < size; i++)
            buff[offset + i] ^= m_simpleEncKey[i & 3];
    }

    public void DecSimpleBuff(byte[] buff, int offset, int size) => EncSimpleBuff(buff, offset, size);

    public uint CalcBuffCrc(byte[] buff, int offset, int size) => m_crc.ComputeChecksum(buff, offset, size);

    /// <summary>The checksum that a deciphered frame's message must have; null when the length it names doesn't fit the frame.</summary>
    public uint? CalcRecvBuffCrc(byte[] recvBuff, int pkgLen, int start = 0)
    {
        if (pkgLen < HeadSize + 5)
        {
            BLogger.Warning("bad proto content, invalid Pkglen[{0}]", pkgLen);
            return null;
        }
        m_reader.set(recvBuff, start + pkgLen);
        m_reader.readUInt32(out var length, start + MessageLengthAt);
        if (pkgLen < (long)length + HeadSize)
        {
            m_reader.readUInt16(out var cmd, start + CmdAt);
            BLogger.Warning("bad proto content, CmdID[{0}]", cmd);
            return null;
        }
        return CalcBuffCrc(recvBuff, start + HeadSize, (int)length);
    }

    /// <summary>
    /// Looks at the first of the received bytes, which run from start to tail, and deciphers the frame in place once it is there as a whole.
    /// An accepted frame's message begins <see cref="HeadSize"/> bytes behind its start.
    /// </summary>
    public FrameCheck Check(byte[] recvBuff, int tail, int start = 0)
    {
        if (tail - start < SmallestFrame)
            return default;
        m_reader.set(recvBuff, tail);
        m_reader.position = start;
        m_head.Head.unpack(m_reader, 1, m_stack);
        var magic = m_head.Head.Magic;
        var length = m_head.Head.PkgLen;
        if (magic is not (XxteaMagic or XorMagic))
            return new FrameCheck(FrameState.BadMagic, magic);
        if (length < SmallestFrame || length >= recvBuff.Length)
            return new FrameCheck(FrameState.BadLength, magic, (int)length);
        if (length > tail - start)
            return default;

        var size = (int)length;
        var ciphered = size - OpenSize;
        if (magic == XxteaMagic)
            FastXXTEA.DexxV2(recvBuff, start + OpenSize, ciphered, m_encKey);
        else if (ciphered % 4 != 0)
            return new FrameCheck(FrameState.BadCipherLength, magic, size);
        else
            DecSimpleBuff(recvBuff, start + OpenSize, ciphered);

        m_reader.set(recvBuff, start + size);
        m_reader.readUInt32(out var crc, start + OpenSize);
        m_reader.readUInt16(out var cmd, start + CmdAt);
        var expected = CalcRecvBuffCrc(recvBuff, size, start);
        return new FrameCheck(expected == crc ? FrameState.Accepted : FrameState.BadCrc, magic, size, cmd, crc, expected ?? 0);
    }

    private int Build(byte[] message, int length, byte[] frame, ushort magic, int ciphered)
    {
        var size = OpenSize + ciphered;
        if (frame.Length < size)
        {
            BLogger.Fatal("frame of {0} bytes in a buffer of {1}", size, frame.Length);
            throw new ArgumentException("the frame doesn't fit", nameof(frame));
        }
        m_head.Head.Magic = magic;
        m_head.Head.PkgLen = (uint)size;
        m_head.Body.Crc = CalcBuffCrc(message, 0, length);
        m_head.Body.Seq = m_encSeq++;
        m_writer.set(frame, HeadSize);
        m_head.pack(m_writer, 1, m_stack);
        message.AsSpan(0, length).CopyTo(frame.AsSpan(HeadSize));
        frame.AsSpan(HeadSize + length, size - HeadSize - length).Clear();
        if (magic == XxteaMagic)
            FastXXTEA.DoxxV2(frame, OpenSize, ciphered, m_encKey);
        else
            EncSimpleBuff(frame, OpenSize, ciphered);
        return size;
    }

    // Filled up to what the cipher needs, which would do so for each frame.
    private static uint[] ToKey(string text)
    {
        var key = FastXXTEA.ToUInt32Array(Encoding.UTF8.GetBytes(text), false);
        if (key.Length < 4)
            Array.Resize(ref key, 4);
        return key;
    }
}
