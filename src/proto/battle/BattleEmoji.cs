using Holm.Core;

namespace Holm.Proto;

/// <summary>Shows an emoji in a battle of two.</summary>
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

/// <summary>A player shows an emoji.</summary>
[Message(4169)]
public sealed partial class CSBattleZoneNotifyGif
{
    public int GifID;
    public ulong RoleID;
}

/// <summary>The emoji that the player may show.</summary>
[Message(4170)]
public sealed partial class CSBattleZoneNotifyGifData
{
    public uint GifCnt;

    [Counted(nameof(GifCnt), 100)]
    public CSMultiplayerGifEntry[] GifList;
}

/// <summary>An emoji for battles.</summary>
[Record]
public sealed partial class CSMultiplayerGifEntry
{
    public uint GifID;
    public byte IsActive; // 1: unlocked
    public uint ActiveTime; // when it was unlocked
}
