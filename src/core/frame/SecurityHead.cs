namespace Holm.Core;

/// <summary>The open part of a frame: its cipher and its whole length in bytes.</summary>
[Record]
public sealed partial class CSSecHeadEx
{
    public ushort Magic;
    public uint PkgLen;

    public void create() => Magic = PacketFrame.XxteaMagic;
}

/// <summary>The first numbers of a frame's ciphered part.</summary>
[Record]
public sealed partial class CSSecBody
{
    public uint Crc; // CRC-32 of the message alone
    public ushort Seq; // frames sent since the connection opened
}

/// <summary>The 12 bytes in front of every message.</summary>
[Record]
public sealed partial class CSSecPkgPartEx
{
    public CSSecHeadEx Head;
    public CSSecBody Body;

    public void create() => Head.create();
}
