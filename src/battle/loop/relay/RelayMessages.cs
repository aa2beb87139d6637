/*
 * Declares what travels between a battle client and its relay server: the command numbers, a short
 * head, a body with one optional member for each command, and the records those members hold. A
 * reader takes Cmd from the head and looks at the body member whose Case number is the same. An
 * array marked Counted goes with the count field named in its attribute, so both have to be set
 * together. RelayPackets packs and unpacks these records, and RelayFrameDataSet turns the frames
 * among them into frames of the battle.
 */
namespace Holm.Battle;

/// <summary>The packets between a co-op battle and its relay server.</summary>
public enum RelayCmd : byte
{
    LoginRoomReq = 1,
    LoginRoomRes = 2,
    SyncFrameDataReq = 3,
    BroadcastFrameData = 4,
    ReadyBattleReq = 6,
    ReadyBattleRes = 7,
    DebugLoginReq = 8,
    /// <summary>
    /// Comes from the server unasked, yet RelayPackets.Read lets it through along with the two
    /// answers and the frame broadcast.
    /// </summary>
    NotifyNeedReReady = 9,
    CloseReq = 10,
    HeartBeatReq = 11,
    /// <summary>
    /// RelayPackets.Read returns null for this command, since IsAnswer doesn't list it.
    /// </summary>
    HeartBeatRes = 12,
    SetSpeedUpReq = 13,
    SetSpeedUpRes = 14,
}

public enum CSRelayClientCloseReason
{
    CS_RELAY_CLOSE_BATTLE_FIN = 1,
    CS_RELAY_CLOSE_CLIENT = 2,
}

/// <summary>How a room stands. Any other number means that it has ended.</summary>
public enum RelayRoomStatus
{
    /// <summary>The other player isn't ready.</summary>
    WaitOther = 2,
    Battle = 3,
    Wait = 4,

    /// <summary>The battle goes on without waiting for those who come back.</summary>
    Rejoin = 5,
}

/// <summary>Only the member of the packet's command travels.</summary>
[Union]
public sealed partial class CSRelayPkgBody
{
    /// <summary>
    /// The Case numbers repeat those of RelayCmd, so a new command needs the same number in both
    /// places. 5 is taken in neither.
    /// </summary>
    [Case(1)]
    public CSRelayLoginRoomReq? RelayLoginRoomReq;

    [Case(2)]
    public CSRelayLoginRoomRes? RelayLoginRoomRes;

    [Case(3)]
    public CSRelaySyncFrameDataReq? RelaySyncFrameDataReq;

    [Case(4)]
    public CSRelayBroadcastFrameData? RelayBroadcastFrameData;

    [Case(6)]
    public CSRelayReadyBattleReq? ReadyBattleReq;

    [Case(7)]
    public CSRelayReadyBattleRes? ReadyBattleRes;

    [Case(8)]
    public CSRelayDebugLoginReq? RelayDebugLoginReq;

    [Case(9)]
    public CSRelayNotifyNeedReReady? RelayNotifyNeedReReady;

    [Case(10)]
    public CSRelayCloseReq? RelayCloseReq;

    [Case(11)]
    public CSRelayHeartBeatReq? RelayHeartBeatReq;

    [Case(12)]
    public CSRelayHeartBeatRes? RelayHeartBeatRes;

    [Case(13)]
    public CSRelaySetSpeedUpReq? RelaySetSpeedUpReq;

    [Case(14)]
    public CSRelaySetSpeedUpRes? RelaySetSpeedUpRes;
}

[BattleRecord]
public sealed partial class CSRelayPkgHead
{
    /// <summary>
    /// RelayPackets.Read compares this with CSRelayPkg.Magic and drops the datagram when they
    /// differ, before it looks at the length or the command.
    /// </summary>
    public byte Magic;
    /// <summary>
    /// A plain byte that may hold a number RelayCmd doesn't name. The cast to RelayCmd doesn't
    /// check it, so the reader has to filter.
    /// </summary>
    public byte Cmd;

    /// <summary>Bytes of the whole packet, this head included.</summary>
    public ushort PkgLen;
}

[BattleRecord]
public sealed partial class CSRelayRoomInfo
{
    public uint RoomID;
    public uint RoomSeq;
}

[BattleRecord]
public sealed partial class CSRelayRoomPlayerInfo
{
    public ulong RoleID;

    /// <summary>The player's number in the room, which its commands carry.</summary>
    public byte PlayId;
    public byte Status;
}

[BattleRecord]
public sealed partial class CSRelayRoomAllPlayerInfo
{
    /// <summary>
    /// Go by this and not by the array's length, as RelayFrameDataSet.Init does when it takes only
    /// the first playerCnt players.
    /// </summary>
    public byte PlayerCount;

    [Counted(nameof(PlayerCount), 2)]
    public CSRelayRoomPlayerInfo[] PlayerList;
}

[BattleRecord]
public sealed partial class CSRelayLoginRoomReq
{
    public CSRelayRoomInfo RoomInfo;
    public ulong RoleID;

    /// <summary>In tenths: 15 is one and a half times as fast.</summary>
    public uint SpeedUp;
}

[BattleRecord]
public sealed partial class CSRelayLoginRoomRes
{
    public uint Ret;
    public CSRelayRoomInfo RoomInfo;
    public int Fps;
    public CSRelayRoomAllPlayerInfo AllPlayerInfo;
    public byte SlowMode;
    /// <summary>
    /// An int here but a uint in the login request and in each frame, so copying between them takes
    /// a cast.
    /// </summary>
    public int SpeedUp;
}

[BattleRecord]
public sealed partial class CSRelayOnePlayerFrameCmd
{
    public byte PlayerID;
    public byte FrameCmdCount;

    [Counted(nameof(FrameCmdCount), 8)]
    public BattleFrameCmd[] FrameCmdData;
}

[BattleRecord]
public sealed partial class CSRelaySyncOneFrameData
{
    /// <summary>
    /// Arrives as the server's frame number, counted from 1. RelayFrameDataSet.ProcessFrameData
    /// overwrites it with the battle's numbers: with two battle frames to one of the server, frame
    /// 3 becomes 5 and then 6.
    /// </summary>
    public uint FrameID;
    public uint SpeedUp;
    /// <summary>
    /// ProcessFrameData sets this to 0 after the first battle frame it makes, so that the commands
    /// run once and the frames that follow carry none.
    /// </summary>
    public byte PlayerCount;

    [Counted(nameof(PlayerCount), 2)]
    public CSRelayOnePlayerFrameCmd[] PlayerData;
}

[BattleRecord]
public sealed partial class CSRelaySyncFrameDataReq
{
    public CSRelayRoomInfo RoomInfo;
    public byte RoomPlayerID;
    public uint ClientRunFrameID;
    public CSRelayOnePlayerFrameCmd FrameData;

    /// <summary>Up to here the client holds every frame of the server.</summary>
    public uint RevClientFrameID;
    public uint SeqID;
}

[BattleRecord]
public sealed partial class CSRelayBroadcastFrameData
{
    public CSRelayRoomInfo RoomInfo;
    public uint SvrFrameId;
    public byte FrameCount;

    /// <summary>
    /// The packet object around these is used again for the next broadcast, so a frame that must
    /// live longer has to be copied, as RelayFrameDataSet does.
    /// </summary>
    [Counted(nameof(FrameCount), 10)]
    public CSRelaySyncOneFrameData[] FrameData;
}

[BattleRecord]
public sealed partial class CSRelayReadyBattleReq
{
    public CSRelayRoomInfo RoomInfo;
    public byte RoomPlayerID;
    public uint ClientFrameId;
}

[BattleRecord]
public sealed partial class CSRelayReadyBattleRes
{
    public uint Ret;
    public CSRelayRoomInfo RoomInfo;
    public int Status;
    public uint ClientFrameId;
    public uint ServerFrameId;
    public CSRelayRoomAllPlayerInfo AllPlayerInfo;
}

[BattleRecord]
public sealed partial class CSRelayDebugLoginReq
{
    public ulong RoleId;
}

[BattleRecord]
public sealed partial class CSRelayNotifyNeedReReady
{
    public CSRelayRoomInfo RoomInfo;
    public int Status;
    public CSRelayRoomAllPlayerInfo AllPlayerInfo;
}

[BattleRecord]
public sealed partial class CSRelayCloseReq
{
    public CSRelayRoomInfo RoomInfo;
    public byte PlayerId;
    /// <summary>
    /// A plain int, so a CSRelayClientCloseReason has to be cast on its way in.
    /// </summary>
    public int Reason;
}

[BattleRecord]
public sealed partial class CSRelayHeartBeatReq
{
    public uint SeqID;
}

[BattleRecord]
public sealed partial class CSRelayHeartBeatRes
{
    public uint SeqID;
}

[BattleRecord]
public sealed partial class CSRelaySetSpeedUpReq
{
    public CSRelayRoomInfo RoomInfo;
    public int SpeedUp;
}

[BattleRecord]
public sealed partial class CSRelaySetSpeedUpRes
{
    public uint Ret;
    public CSRelayRoomInfo RoomInfo;
}
