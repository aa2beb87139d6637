using Holm.Core;

namespace Holm.Proto;

[Message(11807)]
public sealed partial class CSSetQRVHeadReq
{
    [MaxBytes(60)] public string URL;
}

[Message(18111)]
public sealed partial class CSSetHeadReq
{
    public ulong GID;
    public uint HeadID;
    public byte Sex;
}

[Message(18112)]
public sealed partial class CSSetHeadRes
{
    public ProtoResult Result;
}

[Message(18113)]
public sealed partial class CSSetHeadFrameReq
{
    public uint HeadFrameID;
}

[Message(18114)]
public sealed partial class CSSetHeadFrameRes
{
    public ProtoResult Result;
}

[Message(18115)]
public sealed partial class CSUnlockHeadReq
{
    public ulong HeadID;
    public byte Sex;
}

[Message(18116)]
public sealed partial class CSUnlockHeadRes
{
    public ProtoResult Result;
}

[Message(18117)]
public sealed partial class CSUnlockHeadFrameReq
{
    public ulong HeadFrameID;
}

[Message(18118)]
public sealed partial class CSUnlockHeadFrameRes
{
    public ProtoResult Result;
}

[Message(18119)]
public sealed partial class CSUploadPhotoReq
{
    [MaxBytes(60)] public string URL;
}

[Message(18120)]
public sealed partial class CSUploadPhotoRes
{
    public ProtoResult Result;
}

[Message(18121)]
public sealed partial class CSDeletePhotoReq
{
    public ulong GID;
}

[Message(18122)]
public sealed partial class CSDeletePhotoRes
{
    public ProtoResult Result;
}

[Message(18123)]
public sealed partial class CSGetHeadInfoReq
{
    public byte Reverse;
}

[Message(18124)]
public sealed partial class CSGetHeadInfoRes
{
    public uint PhotoCnt;
    [Counted(nameof(PhotoCnt), 5)] public CSPhotoEntry[] PhotoList;
    public ulong CurrPhotoGID;
    public uint HeadCnt;
    [Counted(nameof(HeadCnt), 100)] public CSSysHeadEntry[] HeadList;
    public uint HeadID;
    public byte Sex;
    public uint HeadFrameCnt;
    [Counted(nameof(HeadFrameCnt), 100)] public CSHeadFrameEntry[] HeadFrameList;
    public uint HeadFrameID;
    public uint ChatFrameCnt;
    [Counted(nameof(ChatFrameCnt), 100)] public CSChatFrameEntry[] ChatFrameList;
    public uint ChatFrameID;
}

[Record]
public sealed partial class CSPhotoEntry
{
    [MaxBytes(60)] public string URL;
    public ulong GID;
    public byte IsVerified;
}

[Record]
public sealed partial class CSSysHeadEntry
{
    public uint HeadID;
    public byte Sex;
    public uint IsActive;
    public uint ActiveTime;
}

[Record]
public sealed partial class CSHeadFrameEntry
{
    public uint HeadFrameID;
    public uint IsActive;
    public uint ActiveTime;
}

[Record]
public sealed partial class CSChatFrameEntry
{
    public uint ChatFrameID;
    public uint IsActive;
    public uint ActiveTime;
}

[Message(18125)]
public sealed partial class CSSetChatFrameReq
{
    public uint ChatFrameID;
}

[Message(18126)]
public sealed partial class CSSetChatFrameRes
{
    public ProtoResult Result;
}

[Message(18127)]
public sealed partial class CSUnlockChatFrameReq
{
    public ulong ChatFrameID;
}

[Message(18128)]
public sealed partial class CSUnlockChatFrameRes
{
    public ProtoResult Result;
}

[Message(18808)]
public sealed partial class CSSetQRVHeadRes
{
    public ProtoResult Result;
}
