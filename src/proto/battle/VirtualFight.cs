using Holm.Core;

namespace Holm.Proto;

[Message(6645)]
public sealed partial class CSNotifyVirtualFightData
{
    public int StartTime;
    public int HighestRank;
    public short ChallengeCnt;
    public short DailyChallengeCnt;
    public short DailyBuyChallengeCnt;
    public short SlotCnt;
    [Counted(nameof(SlotCnt), 8)] public CSVirtualFightSlotEntry[] SlotList;
    public short RecvHighestRankAward;
    public byte CurrWeaponPlan;
    public short PlanCnt;
    [Counted(nameof(PlanCnt), 3)] public CSVirtualFightPlanData[] PlanList;
    public int LastRecvHangBootyTime;
    public byte RecvDailyAward;
    public short ItemAddChallengeCnt;
    public short UnLockDefUnitCnt;
    [Counted(nameof(UnLockDefUnitCnt), 3)] public CSVirtualFightDefUnitEntry[] UnLockDefUnitList;
}

[Record]
public sealed partial class CSVirtualFightSlotEntry
{
    public int SlotID;
    public int UnitID;
}

[Record]
public sealed partial class CSVirtualFightPlanData
{
    public byte Plan;
    public short WeaponCnt;
    [Counted(nameof(WeaponCnt), 36)] public CSVirtualFightWeaponEntery[] WeaponList;
}

[Record]
public sealed partial class CSVirtualFightWeaponEntery
{
    public int ItemID;
    public byte MergeLevel;
    public byte Pos;
}

[Record]
public sealed partial class CSVirtualFightDefUnitEntry
{
    public byte Type;
    public uint UnitID;
}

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

[Message(6651)]
public sealed partial class CSVirtualFightSetSlotReq
{
    public short SlotCnt;
    [Counted(nameof(SlotCnt), 8)] public CSVirtualFightSlotEntry[] SlotList;
}

[Message(6652)]
public sealed partial class CSVirtualFightSetSlotRes
{
    public ProtoResult Result;
}

[Message(6653)]
public sealed partial class CSVirtualFightNotifyMatchData
{
    public int DailyRefreshCnt;
    public int LastRefreshTime;
    public byte MatchCnt;
    [Counted(nameof(MatchCnt), 4)] public CSVirtualFightMatchEntry[] MatchList;
    public CSVirtualFightMatchEntry SaoDangPlayer;
}

[Record]
public sealed partial class CSVirtualFightMatchEntry
{
    public CSRoleBaseShowData BaseShowData;
    public int Rank;
}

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

[Message(6658)]
public sealed partial class CSVirtualFightNotifyBattleRecordData
{
    public int BattleRecordCnt;
    [Counted(nameof(BattleRecordCnt), 8)] public CSVirtualFightBattleRecordEntry[] BattleRecordList;
}

[Record]
public sealed partial class CSVirtualFightBattleRecordEntry
{
    public uint Time;
    public byte Win;
    public uint AtkRank;
    public uint DefRank;
    public CSRoleBaseShowData AtkPlayerData;
    public CSRoleBaseShowData DefPlayerData;
}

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
    [Counted(nameof(SlotCnt), 8)] public CSVirtualFightSlotEntry[] SlotList;
}

[Message(6661)]
public sealed partial class CSVirtualFightStartBattleReq
{
    public ulong RoleID;
    public int Rank;
    public byte JumpBattle;
}

[Message(6662)]
public sealed partial class CSVirtualFightStartBattleRes
{
    public ProtoResult Result;
}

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

[Message(6665)]
public sealed partial class CSVirtualFightNotifyHangAwardData
{
    public int HangCurrencyType;
    public int HangCurrencyCnt;
    public int LastDrawHangBootyTime;
}

[Message(6666)]
public sealed partial class CSVirtualFightNotifyCfg
{
    public int MaxRankAwardCfgCnt;
    [Counted(nameof(MaxRankAwardCfgCnt), 8)] public CSVirtualFightMaxRankAwardCfg[] MaxRankAwardCfgList;
}

[Record]
public sealed partial class CSVirtualFightMaxRankAwardCfg
{
    public int MaxRank;
    public CSBootyAwardList BootyList;
    [MaxBytes(256)] public string Desc;
}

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
    [Counted(nameof(ShowTopCnt), 3)] public CSVirtualFightMatchEntry[] ShowTopList;
}
