using Holm.Core;

namespace Holm.Proto;

/// <summary>A fund, bought once, that pays at role levels.</summary>
[Message(10164)]
public sealed partial class CSNotifyGrowFundCfg
{
    public CSFundParamConfig GrowFundParam;
    public int GrowFundCnt;

    [Counted(nameof(GrowFundCnt), 50)]
    public CSGrowFundAwardCfgEntry[] GrowFundCfg;
}

/// <summary>What the fund costs and returns.</summary>
[Record]
public sealed partial class CSFundParamConfig
{
    public float ReturnRatio;
    public int AllDiamonCnt;
    public int ReceiveDiamonCnt;
    public int GoodsID;
}

/// <summary>What it pays at a level.</summary>
[Record]
public sealed partial class CSGrowFundAwardCfgEntry
{
    public int RoleLevel;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>The player's fund.</summary>
[Message(10165)]
public sealed partial class CSNotifyGrowFundData
{
    public byte IsTotal; // 1: the list is complete
    public byte IsBuyGrowFund;
    public int CurrRoleLevel;
    public int GrowFundCnt;

    [Counted(nameof(GrowFundCnt), 50)]
    public CSGrowFundAwardDataEntry[] GrowFundData;
}

/// <summary>The state of one level's payment.</summary>
[Record]
public sealed partial class CSGrowFundAwardDataEntry
{
    public int RoleLevel;
    public byte State;
}

/// <summary>Takes the payment of a level.</summary>
[Message(10166, Member = "ReveiveGrowFundAwardReq")]
public sealed partial class CSReceiveGrowFundAwardReq
{
    public int RoleLevel;
}

[Message(10167, Member = "ReveiveGrowFundAwardRes")]
public sealed partial class CSReceiveGrowFundAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}
