using Holm.Core;

namespace Holm.Proto;

[Message(4167)]
public sealed partial class CSBattleZoneSendGifReq
{
    public int GifID;
}

[Message(4168)]
public sealed partial class CSBattleZoneSendGifRes
{
    public ProtoResult Result;
}

[Message(4169)]
public sealed partial class CSBattleZoneNotifyGif
{
    public int GifID;
    public ulong RoleID;
}

[Message(4170)]
public sealed partial class CSBattleZoneNotifyGifData
{
    public uint GifCnt;
    [Counted(nameof(GifCnt), 100)] public CSMultiplayerGifEntry[] GifList;
}

[Record]
public sealed partial class CSMultiplayerGifEntry
{
    public uint GifID;
    public byte IsActive;
    public uint ActiveTime;
}

[Message(4171)]
public sealed partial class CSBattleZoneUnlockGifReq
{
    public ulong GifID;
}

[Message(4172)]
public sealed partial class CSBattleZoneUnlockGifRes
{
    public ProtoResult Result;
}
