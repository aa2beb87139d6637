using Holm.Core;

namespace Holm.Proto;

/// <summary>Wears one of the player's pictures: a drawn head by id and sex, or a photo by its id.</summary>
[Message(18111)]
public sealed partial class CSSetHeadReq
{
    public ulong GID; // photo; 0 for a drawn head
    public uint HeadID;
    public byte Sex;
}

[Message(18112)]
public sealed partial class CSSetHeadRes
{
    public ProtoResult Result;
}

/// <summary>Chooses the frame around the head.</summary>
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

/// <summary>Unlocks a drawn head.</summary>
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

/// <summary>Unlocks a frame.</summary>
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

/// <summary>Adds a photo that was uploaded elsewhere.</summary>
[Message(18119)]
public sealed partial class CSUploadPhotoReq
{
    [MaxBytes(60)]
    public string URL;
}

[Message(18120)]
public sealed partial class CSUploadPhotoRes
{
    public ProtoResult Result;
}

/// <summary>Asks for all pictures and frames.</summary>
[Message(18123)]
public sealed partial class CSGetHeadInfoReq
{
    public byte Reverse;
}

/// <summary>The player's photos, heads and frames, and which are in use.</summary>
[Message(18124)]
public sealed partial class CSGetHeadInfoRes
{
    public uint PhotoCnt;

    [Counted(nameof(PhotoCnt), 5)]
    public CSPhotoEntry[] PhotoList;
    public ulong CurrPhotoGID; // 0 while a drawn head is worn
    public uint HeadCnt;

    [Counted(nameof(HeadCnt), 100)]
    public CSSysHeadEntry[] HeadList;
    public uint HeadID;
    public byte Sex;
    public uint HeadFrameCnt;

    [Counted(nameof(HeadFrameCnt), 100)]
    public CSHeadFrameEntry[] HeadFrameList;
    public uint HeadFrameID;
    public uint ChatFrameCnt;

    [Counted(nameof(ChatFrameCnt), 100)]
    public CSChatFrameEntry[] ChatFrameList;
    public uint ChatFrameID;
}

/// <summary>One of the player's photos.</summary>
[Record]
public sealed partial class CSPhotoEntry
{
    [MaxBytes(60)]
    public string URL;
    public ulong GID;
    public byte IsVerified; // 1: passed review
}

/// <summary>A drawn head, named by id and sex together.</summary>
[Record]
public sealed partial class CSSysHeadEntry
{
    public uint HeadID;
    public byte Sex;
    public uint IsActive;
    public uint ActiveTime; // server second at which the unlock ends
}

/// <summary>A frame for the head.</summary>
[Record]
public sealed partial class CSHeadFrameEntry
{
    public uint HeadFrameID;
    public uint IsActive;
    public uint ActiveTime; // server second at which the unlock ends
}

/// <summary>A frame for chat texts.</summary>
[Record]
public sealed partial class CSChatFrameEntry
{
    public uint ChatFrameID;
    public uint IsActive;
    public uint ActiveTime; // server second at which the unlock ends
}

/// <summary>Chooses the frame of one's chat texts.</summary>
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

/// <summary>Unlocks a chat frame.</summary>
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
