using Holm.Core;

namespace Holm.Proto;

/// <summary>Battles that have a weapon plan of their own.</summary>
public enum FIGHT_PLAN_TYPE
{
    FIGHT_PLAN_TYPE_DEFAULT = 0,
    FIGHT_PLAN_TYPE_WORLD_BOSS = 1,
    FIGHT_PLAN_TYPE_STAR_CHALLENGE = 2,
    FIGHT_PLAN_TYPE_MAX = 3,
}

/// <summary>Bag weapons that changed.</summary>
[Message(4400)]
public sealed partial class CSNotifyWeaponBagData
{
    public byte IsAll;
    public uint BagWeaponCnt;

    [Counted(nameof(BagWeaponCnt), 64)]
    public CSBagWeaponEntry[] BagWeaponList;
}

/// <summary>A weapon that the role has collected.</summary>
[Record]
public sealed partial class CSBagWeaponEntry
{
    public int BagWeaponID;
    public int Level;
    public int StarLv;
    public int ChipCnt; // chips held for it
    public byte IsNew; // 1 until the player looked at it
    public uint ElementCnt;

    [Counted(nameof(ElementCnt), 4)]
    public CSBagWeaponHoleElement[] ElementList;
}

/// <summary>The element in one of a weapon's holes.</summary>
[Record]
public sealed partial class CSBagWeaponHoleElement
{
    public int HoleID;
    public uint ElementID;
    public int IsLock;
}

/// <summary>The weapons for each kind of battle; replaces all plans.</summary>
[Message(4401)]
public sealed partial class CSNotifyFightPlanData
{
    public int UnlockSlotID;
    public uint FightPlanNum;

    [Counted(nameof(FightPlanNum), 3)]
    public CSFightPlanEntry[] FightPlanList;
}

/// <summary>One plan.</summary>
[Record]
public sealed partial class CSFightPlanEntry
{
    public byte Plan; // FIGHT_PLAN_TYPE
    public uint BagWeaponCnt;

    [Counted(nameof(BagWeaponCnt), 8)]
    public CSFightBagWeaponEntry[] BagWeaponList;
}

/// <summary>A weapon of the plan.</summary>
[Record]
public sealed partial class CSFightBagWeaponEntry
{
    public int BagWeaponID;
}

/// <summary>Sets the weapons of a plan, in order.</summary>
[Message(4402)]
public sealed partial class CSFightPlanEnterReq
{
    public byte Plan; // FIGHT_PLAN_TYPE
    public uint BagWeaponCnt;

    [Counted(nameof(BagWeaponCnt), 8)]
    public uint[] BagWeaponList;
}

[Message(4403)]
public sealed partial class CSFightPlanEnterRes
{
    public ProtoResult Result;
}

/// <summary>Raises a weapon's level.</summary>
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

/// <summary>The player has looked at a new weapon.</summary>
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

/// <summary>Raises a weapon's star.</summary>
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
