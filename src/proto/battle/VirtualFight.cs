using Holm.Core;

namespace Holm.Proto;

/// <summary>The player's own state: plans, defence, ranks, and what was taken.</summary>
[Message(6645)]
public sealed partial class CSNotifyVirtualFightData
{
    public int StartTime;
    public int HighestRank; // 0: none yet
    public short ChallengeCnt;
    public short DailyChallengeCnt;
    public short DailyBuyChallengeCnt;
    public short SlotCnt;

    [Counted(nameof(SlotCnt), 8)]
    public CSVirtualFightSlotEntry[] SlotList;
    public short RecvHighestRankAward; // awards down to this rank are taken
    public byte CurrWeaponPlan;
    public short PlanCnt;

    [Counted(nameof(PlanCnt), 3)]
    public CSVirtualFightPlanData[] PlanList;
    public int LastRecvHangBootyTime;
    public byte RecvDailyAward; // 1: taken today
    public short ItemAddChallengeCnt;
    public short UnLockDefUnitCnt;

    [Counted(nameof(UnLockDefUnitCnt), 3)]
    public CSVirtualFightDefUnitEntry[] UnLockDefUnitList;
}

/// <summary>A defence unit in its unlocked slot.</summary>
[Record]
public sealed partial class CSVirtualFightSlotEntry
{
    public int SlotID;
    public int UnitID;
}

/// <summary>A weapon plan.</summary>
[Record]
public sealed partial class CSVirtualFightPlanData
{
    public byte Plan; // counts from 1
    public short WeaponCnt;

    [Counted(nameof(WeaponCnt), 36)]
    public CSVirtualFightWeaponEntery[] WeaponList;
}

/// <summary>A weapon in the plan's bag.</summary>
[Record]
public sealed partial class CSVirtualFightWeaponEntery
{
    public int ItemID;
    public byte MergeLevel;
    public byte Pos; // its cell
}

/// <summary>Units of a type are unlocked up to this one.</summary>
[Record]
public sealed partial class CSVirtualFightDefUnitEntry
{
    public byte Type; // 1 to 3
    public uint UnitID;
}

/// <summary>Saves a plan.</summary>
[Message(6646)]
public sealed partial class CSVirtualFightSetWeaponPlanReq
{
    public CSVirtualFightPlanData Plan;
}

[Message(6647)]
public sealed partial class CSVirtualFightSetWeaponPlanRes
{
    public ProtoResult Result;
}

/// <summary>Uses another plan.</summary>
[Message(6648)]
public sealed partial class CSVirtualFightChooseWeaponPlanReq
{
    public byte Plan;
}

[Message(6649)]
public sealed partial class CSVirtualFightChooseWeaponPlanRes
{
    public ProtoResult Result;
    public byte Plan;
}

/// <summary>Sets the defence; every unlocked slot needs a unit.</summary>
[Message(6651)]
public sealed partial class CSVirtualFightSetSlotReq
{
    public short SlotCnt;

    [Counted(nameof(SlotCnt), 8)]
    public CSVirtualFightSlotEntry[] SlotList;
}

[Message(6652)]
public sealed partial class CSVirtualFightSetSlotRes
{
    public ProtoResult Result;
}

/// <summary>The opponents on offer.</summary>
[Message(6653)]
public sealed partial class CSVirtualFightNotifyMatchData
{
    public int DailyRefreshCnt;
    public int LastRefreshTime;
    public byte MatchCnt;

    [Counted(nameof(MatchCnt), 4)]
    public CSVirtualFightMatchEntry[] MatchList;
    public CSVirtualFightMatchEntry SaoDangPlayer; // can be beaten without a fight; role 0: nobody
}

/// <summary>A player with a rank. A role id below 10000 is a robot.</summary>
[Record]
public sealed partial class CSVirtualFightMatchEntry
{
    public CSRoleBaseShowData BaseShowData;
    public int Rank; // 0: unranked
}

/// <summary>Asks for other opponents.</summary>
[Message(6654)]
public sealed partial class CSVirtualFightRefreshMatchReq
{
    public byte Reserve;
}

[Message(6655)]
public sealed partial class CSVirtualFightRefreshMatchRes
{
    public ProtoResult Result;
}

/// <summary>Takes the awards for the best rank.</summary>
[Message(6656)]
public sealed partial class CSVirtualFightRecvRankAwardReq
{
    public byte Reserve;
}

[Message(6657)]
public sealed partial class CSVirtualFightRecvRankAwardRes
{
    public ProtoResult Result;
    public int RecvHighestRankAward;
    public CSBootyAwardList BootyList;
}

/// <summary>The latest fights; replaces the list before.</summary>
[Message(6658)]
public sealed partial class CSVirtualFightNotifyBattleRecordData
{
    public int BattleRecordCnt;

    [Counted(nameof(BattleRecordCnt), 8)]
    public CSVirtualFightBattleRecordEntry[] BattleRecordList;
}

/// <summary>A fight, with the ranks it was about.</summary>
[Record]
public sealed partial class CSVirtualFightBattleRecordEntry
{
    public uint Time;
    public byte Win; // 1: the attacker won
    public uint AtkRank;
    public uint DefRank;
    public CSRoleBaseShowData AtkPlayerData;
    public CSRoleBaseShowData DefPlayerData;
}

/// <summary>Looks at another player's defence.</summary>
[Message(6659)]
public sealed partial class CSVirtualFightGetFightPlanReq
{
    public ulong RoleID;
}

[Message(6660)]
public sealed partial class CSVirtualFightGetFightPlanRes
{
    public ProtoResult Result;
    public short SlotCnt;

    [Counted(nameof(SlotCnt), 8)]
    public CSVirtualFightSlotEntry[] SlotList;
}

/// <summary>Attacks a player.</summary>
[Message(6661)]
public sealed partial class CSVirtualFightStartBattleReq
{
    public ulong RoleID;
    public int Rank;
    public byte JumpBattle; // 1: skip the fight
}

[Message(6662)]
public sealed partial class CSVirtualFightStartBattleRes
{
    public ProtoResult Result;
}

/// <summary>Takes the income that gathered meanwhile.</summary>
[Message(6663)]
public sealed partial class CSVirtualFightRecvHangAwardReq
{
    public byte Reserve;
}

[Message(6664)]
public sealed partial class CSVirtualFightRecvHangAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
    public int LastDrawHangBootyTime;
}

/// <summary>The awards for the best rank.</summary>
[Message(6666)]
public sealed partial class CSVirtualFightNotifyCfg
{
    public int MaxRankAwardCfgCnt;

    [Counted(nameof(MaxRankAwardCfgCnt), 8)]
    public CSVirtualFightMaxRankAwardCfg[] MaxRankAwardCfgList;
}

/// <summary>The award from this rank on.</summary>
[Record]
public sealed partial class CSVirtualFightMaxRankAwardCfg
{
    public int MaxRank;
    public CSBootyAwardList BootyList;

    [MaxBytes(256)]
    public string Desc;
}

/// <summary>Takes the award of the day.</summary>
[Message(6667)]
public sealed partial class CSVirtualFightRecvDailyAwardReq
{
    public byte Reserve;
}

[Message(6668)]
public sealed partial class CSVirtualFightRecvDailyAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
    public byte RecvDailyAward;
}

/// <summary>Unlocks a defence slot.</summary>
[Message(6669)]
public sealed partial class CSVirtualFightUnlockSlotReq
{
    public int SlotID;
}

[Message(6670)]
public sealed partial class CSVirtualFightUnlockSlotRes
{
    public ProtoResult Result;
    public int SlotID;
}

/// <summary>Unlocks the next unit of a type.</summary>
[Message(6671)]
public sealed partial class CSVirtualFightUnlockUnitReq
{
    public int UnitType;
}

[Message(6672)]
public sealed partial class CSVirtualFightUnlockUnitRes
{
    public ProtoResult Result;
    public int UnitType;
    public int UnitID;
}

/// <summary>Asks for the season's first three.</summary>
[Message(6673)]
public sealed partial class CSVirtualFightGetShowTopReq
{
    public byte Reserve;
}

[Message(6674)]
public sealed partial class CSVirtualFightGetShowTopRes
{
    public ProtoResult Result;
    public short ShowTopCnt;

    [Counted(nameof(ShowTopCnt), 3)]
    public CSVirtualFightMatchEntry[] ShowTopList;
}
