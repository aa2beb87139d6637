using Holm.Core;

namespace Holm.Proto;

[Message(10164)]
public sealed partial class CSNotifyGrowFundCfg
{
    public CSFundParamConfig GrowFundParam;
    public int GrowFundCnt;
    [Counted(nameof(GrowFundCnt), 50)] public CSGrowFundAwardCfgEntry[] GrowFundCfg;
}

[Record]
public sealed partial class CSFundParamConfig
{
    public float ReturnRatio;
    public int AllDiamonCnt;
    public int ReceiveDiamonCnt;
    public int GoodsID;
}

[Record]
public sealed partial class CSGrowFundAwardCfgEntry
{
    public int RoleLevel;
    public CSBootyAwardList BootyAwardList;
}

[Message(10165)]
public sealed partial class CSNotifyGrowFundData
{
    public byte IsTotal;
    public byte IsBuyGrowFund;
    public int CurrRoleLevel;
    public int GrowFundCnt;
    [Counted(nameof(GrowFundCnt), 50)] public CSGrowFundAwardDataEntry[] GrowFundData;
}

[Record]
public sealed partial class CSGrowFundAwardDataEntry
{
    public int RoleLevel;
    public byte State;
}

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
