using Holm.Core;

namespace Holm.Proto;

/// <summary>Test: has a battle played again and compared.</summary>
[Message(8001)]
public sealed partial class CSGmTestBattleReq
{
    public uint Uin;
    public CSBattleLevelStartParam StartParam;
    public CSBattlePackData InputData;
    public CSBattleRunCheckData PlayerRunCheckData;
    public int BattleVersion;
}

/// <summary>The comparison.</summary>
[Message(8002)]
public sealed partial class CSGmTestBattleRes
{
    public uint Uin;
    public uint BattleID;
    public int CheckResult; // CSBattleCheckResult
}

/// <summary>Test: creates a battle to be stepped.</summary>
[Message(8003)]
public sealed partial class CSBattleStepCreateReq
{
    public uint Uin;
    public CSBattleLevelStartParam StartParam;
}

[Message(8004)]
public sealed partial class CSBattleStepCreateRes
{
    public uint Uin;
    public uint BattleID;
}

/// <summary>Test: steps the battle to a frame.</summary>
[Message(8005)]
public sealed partial class CSBattleStepReq
{
    public uint Uin;
    public uint BattleID;
    public uint FrameID;
}

[Message(8006)]
public sealed partial class CSBattleStepRes
{
    public uint Uin;
    public uint BattleID;
    public uint FrameID;
}
