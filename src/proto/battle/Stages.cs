using Holm.Core;

namespace Holm.Proto;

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

[Message(4119)]
public sealed partial class CSNotifyLevelRoomStatus
{
    public ChapterInfo Chapter;
    public int Stage;
    public int MapID;
    public int LevelID;
    public int BattleStatus;
}

[Message(4120)]
public sealed partial class CSLevelFinStageReq
{
    public byte IsFin;
    public CSLevelFinStageClientData ClientData;
    public CSLevelFinStageLogData LogData;
}

[Record]
public sealed partial class CSLevelFinStageClientData
{
    public CSBattleLevelStartParam StartParam;
    public CSBattlePackData InputData;
    public CSBattleRunCheckData PlayerRunCheckData;
    public int BattleVersion;
    public uint LastTime;
}

[Record]
public sealed partial class CSLevelFinStageLogData
{
    public uint CostTotalStep;
}

[Message(4121)]
public sealed partial class CSLevelFinStageRes
{
    public ProtoResult Result;
    public uint MapID;
    public uint LevelID;
    public byte IsFinChapter;
}

[Message(4122)]
public sealed partial class CSLevelOpenNextStageReq
{
    public int SelectStageType;
}

[Message(4123)]
public sealed partial class CSLevelOpenNextStageRes
{
    public ProtoResult Result;
}

[Message(4124)]
public sealed partial class CSLevelNotifyEnterStage
{
    public ProtoResult Result;
    public ChapterInfo Chapter;
    public int Stage;
    public int MapID;
    public int LevelID;
    public int RandSeed;
    public uint LastOnlyBattleTime;
    public CSBattleGamePlayData GamePlayData;
    public int PlayerCnt;
    [Counted(nameof(PlayerCnt), 2)] public CSLevelPlayerData[] PlayerData;
    public CSLevelConfig LevelConfig;
    public byte IsHaveRelayRoomInfo;
    [Optional(nameof(IsHaveRelayRoomInfo))] public CSRoomInfo RelayRoomInfo;
    public int BattleStatus;
    public uint StartTime;
    public byte IsGuide;
    public ulong BattleGID;
    public byte MultiPlayerBattle;
    public ulong CaptainRoleID;
}

[Record]
public sealed partial class CSLevelPlayerData
{
    public CSMiniRoleBaseShowData PlayerShowData;
    public CSBattlePlayerData PlayerBattleData;
}

[Record]
public sealed partial class CSRoomInfo
{
    public uint RoomID;
    public uint RoomSeq;
    [MaxBytes(64)] public string RelaySvrHost;
    public int RelaySvrPort;
    [MaxBytes(64)] public string RelaySvrWsHost;
    public int RelaySvrWsPort;
}

[Message(4125)]
public sealed partial class CSNotifyUnFinishLevelData
{
    public ChapterInfo Chapter;
    public int Stage;
}
