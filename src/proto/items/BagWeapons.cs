using Holm.Core;

namespace Holm.Proto;

public enum FIGHT_PLAN_TYPE
{
    FIGHT_PLAN_TYPE_DEFAULT = 0,
    FIGHT_PLAN_TYPE_WORLD_BOSS = 1,
    FIGHT_PLAN_TYPE_STAR_CHALLENGE = 2,
    FIGHT_PLAN_TYPE_MAX = 3,
}

[Message(4401)]
public sealed partial class CSNotifyFightPlanData
{
    public int UnlockSlotID;
    public uint FightPlanNum;
    [Counted(nameof(FightPlanNum), 3)] public CSFightPlanEntry[] FightPlanList;
}

[Record]
public sealed partial class CSFightPlanEntry
{
    public byte Plan;
    public uint BagWeaponCnt;
    [Counted(nameof(BagWeaponCnt), 8)] public CSFightBagWeaponEntry[] BagWeaponList;
}

[Record]
public sealed partial class CSFightBagWeaponEntry
{
    public int BagWeaponID;
}

[Message(4402)]
public sealed partial class CSFightPlanEnterReq
{
    public byte Plan;
    public uint BagWeaponCnt;
    [Counted(nameof(BagWeaponCnt), 8)] public uint[] BagWeaponList;
}

[Message(4403)]
public sealed partial class CSFightPlanEnterRes
{
    public ProtoResult Result;
}

[Message(4404)]
public sealed partial class CSBagWeaponUpLevelReq
{
    public int BagWeaponID;
}

[Message(4405)]
public sealed partial class CSBagWeaponUpLevelRes
{
    public ProtoResult Result;
}

[Message(4406)]
public sealed partial class CSBagWeaponMarkOldReq
{
    public int BagWeaponID;
}

[Message(4407)]
public sealed partial class CSBagWeaponMarkOldRes
{
    public ProtoResult Result;
}

[Message(4408)]
public sealed partial class CSBagWeaponUpStarReq
{
    public int BagWeaponID;
}

[Message(4409)]
public sealed partial class CSBagWeaponUpStarRes
{
    public ProtoResult Result;
}
