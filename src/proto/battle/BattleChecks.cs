using Holm.Core;

namespace Holm.Proto;

/// <summary>A whole recorded battle. Battle record files hold exactly this message.</summary>
[Message(4019)]
public sealed partial class CSLevelVerifyBattleReq
{
    public int Uin;
    public ulong RoleID;
    public ulong BattleGID;
    public ChapterInfo Chapter;
    public int Stage;
    public CSBattleLevelStartParam StartParam;
    public CSBattlePackData InputData;
    public CSBattleRunCheckData PlayerRunCheckData;
    public int BattleVersion; // of the battle simulation
    public byte IsBattleFin; // 1: won
    public int SrcBusAddr;
    public byte IsDump;
}

/// <summary>What playing it again gave.</summary>
[Message(4020)]
public sealed partial class CSLevelVerifyBattleRes
{
    public int Uin;
    public ulong RoleID;
    public ulong BattleGID;
    public ChapterInfo Chapter;
    public int Stage;
    public int VerifyResult;
    public CSBattleRunCheckData PlayerRunCheckData;
    public byte IsBattleFin;

    [MaxBytes(256)]
    public string VerifyLogFile;
    public int BattleType;
    public int SrcBusAddr;
}
