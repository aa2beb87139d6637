using Holm.Core;

namespace Holm.Proto;

/// <summary>Where the server sees the player's battle.</summary>
public enum BattleStatus
{
    BATTLE_STATUS_INIT = 1,
    BATTLE_STATUS_START_CHAPTER = 2,
    BATTLE_STATUS_CREATE_RELAY_ROOM = 3,
    BATTLE_STATUS_START_STAGE = 4,
    BATTLE_STATUS_FIN_STAGE = 5,
    BATTLE_STATUS_FIN_CHAPTER = 6,
    BATTLE_STATUS_FREE = 7,
}

/// <summary>Where the server sees the battle, so that the client can find back into it.</summary>
[Message(4119)]
public sealed partial class CSNotifyLevelRoomStatus
{
    public ChapterInfo Chapter;
    public int Stage;
    public int MapID;
    public int LevelID;
    public int BattleStatus; // BattleStatus
}

/// <summary>A stage is over. The client sends it again until the reply comes, so it may arrive more than once.</summary>
[Message(4120)]
public sealed partial class CSLevelFinStageReq
{
    public byte IsFin; // 0: the player gave up
    public CSLevelFinStageClientData ClientData;
    public CSLevelFinStageLogData LogData;
}

/// <summary>The battle from its start to its end, for the server to check.</summary>
[Record]
public sealed partial class CSLevelFinStageClientData
{
    public CSBattleLevelStartParam StartParam;
    public CSBattlePackData InputData;
    public CSBattleRunCheckData PlayerRunCheckData;
    public int BattleVersion;
    public uint LastTime; // seconds that the battle took
}

[Record]
public sealed partial class CSLevelFinStageLogData
{
    public uint CostTotalStep; // always 0
}

/// <summary>Whether the chapter goes on.</summary>
[Message(4121)]
public sealed partial class CSLevelFinStageRes
{
    public ProtoResult Result;
    public uint MapID;
    public uint LevelID;
    public byte IsFinChapter; // 1: it is over, and its result follows
}

/// <summary>Asks for the next stage, which comes as a push.</summary>
[Message(4122)]
public sealed partial class CSLevelOpenNextStageReq
{
    public int SelectStageType; // always 0
}

[Message(4123)]
public sealed partial class CSLevelOpenNextStageRes
{
    public ProtoResult Result;
}

/// <summary>Begins a stage: all that the battle is built from.</summary>
[Message(4124)]
public sealed partial class CSLevelNotifyEnterStage
{
    public ProtoResult Result;
    public ChapterInfo Chapter;
    public int Stage;
    public int MapID;
    public int LevelID;
    public int RandSeed; // the battle's random numbers
    public uint LastOnlyBattleTime;
    public CSBattleGamePlayData GamePlayData;
    public int PlayerCnt; // 2: a battle of two, over a relay

    [Counted(nameof(PlayerCnt), 2)]
    public CSLevelPlayerData[] PlayerData;
    public CSLevelConfig LevelConfig;
    public byte IsHaveRelayRoomInfo;

    [Optional(nameof(IsHaveRelayRoomInfo))]
    public CSRoomInfo RelayRoomInfo;
    public int BattleStatus;
    public uint StartTime;
    public byte IsGuide;
    public ulong BattleGID; // names this battle
    public byte MultiPlayerBattle;
    public ulong CaptainRoleID;
}

/// <summary>What is seen of a player, and what fights.</summary>
[Record]
public sealed partial class CSLevelPlayerData
{
    public CSMiniRoleBaseShowData PlayerShowData;
    public CSBattlePlayerData PlayerBattleData;
}

/// <summary>The relay of a battle of two, for UDP and for WebSocket.</summary>
[Record]
public sealed partial class CSRoomInfo
{
    public uint RoomID;
    public uint RoomSeq;

    [MaxBytes(64)]
    public string RelaySvrHost;
    public int RelaySvrPort;

    [MaxBytes(64)]
    public string RelaySvrWsHost;
    public int RelaySvrWsPort;
}

/// <summary>A chapter that was interrupted.</summary>
[Message(4125)]
public sealed partial class CSNotifyUnFinishLevelData
{
    public ChapterInfo Chapter;
    public int Stage;
}
