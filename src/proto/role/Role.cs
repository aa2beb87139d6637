using Holm.Core;

namespace Holm.Proto;

/// <summary>Parts of the role that changed.</summary>
[Message(2021)]
public sealed partial class CSNotifyRoleDataDirty
{
    public CSRoleData RoleData;
}

/// <summary>The tutorial is finished.</summary>
[Message(2024)]
public sealed partial class CSFinGuideReq
{
    public byte Reserve;
}

[Message(2025)]
public sealed partial class CSFinGuideRes
{
    public ProtoResult Result;
}

/// <summary>The server's clock.</summary>
[Message(2028)]
public sealed partial class CSNotifySvrTime
{
    public uint SvrTime; // UTC seconds
    public int tz_minuteswest; // seconds to add for the server's local time
    public uint tz_dsttime;
}

/// <summary>Looks at another player.</summary>
[Message(2029)]
public sealed partial class CSRoleDetailReq
{
    public ulong RoleID;
    public int WorldID;
    public uint Uin;
}

/// <summary>The other player's profile.</summary>
[Message(2030)]
public sealed partial class CSRoleDetailRes
{
    public ProtoResult Result;
    public CSPublicRoleData RoleData;
}

/// <summary>A profile that any player may open.</summary>
[Record]
public sealed partial class CSPublicRoleData
{
    public CSRoleBaseData BaseData;
    public CSEquipData EquipData;
    public CSNotifyEmojiData EmojiData;
    public CSLevelData LevelData;
    public CSFashionData FashionData;
    public int BagWeaponCnt; // a plain number: what follows is no list
    public CSNotifyWeaponBagData FightBagWeaponData;
    public CSNotifyPetData PetData;
}

/// <summary>Attributes of the role that changed.</summary>
[Message(2031)]
public sealed partial class CSNotifyKvAttrData
{
    public CSActorAttrKvData KvAttrData;
}

/// <summary>The role's privileges.</summary>
[Message(2035)]
public sealed partial class CSNotifyPrivilegeData
{
    public uint PrivilegeCnt;

    [Counted(nameof(PrivilegeCnt), 64)]
    public CSPrivilegeEntry[] PrivilegeList;
}

/// <summary>One privilege and how much of it.</summary>
[Record]
public sealed partial class CSPrivilegeEntry
{
    public byte PrivilegeType;
    public uint Val;
}

/// <summary>Push: the role's settings, and how often it changed its name and body, in all and today.</summary>
[Message(2038)]
public sealed partial class CSSettingData
{
    public byte IsCloseInviteShock;
    public ushort ChangeNameCnt;
    public ushort DailyChangeNameCnt;
    public ushort ChangeBodyTypeCnt;
    public ushort DailyChangeBodyTypeCnt;
}

/// <summary>Amounts of money of all kinds.</summary>
[Message(2039)]
public sealed partial class CSNotifyCurrencyData
{
    public uint CurrencyCnt;

    [Counted(nameof(CurrencyCnt), 20)]
    public CSCurrencyDataEntry[] CurrencyList;
}

/// <summary>How much of one currency the role has.</summary>
[Record]
public sealed partial class CSCurrencyDataEntry
{
    public uint CurrencyType; // CurrencyType
    public uint CurrencyValue;
}

/// <summary>Buys stamina.</summary>
[Message(2040)]
public sealed partial class CSBuyStmaReq
{
    public byte Reserve;
}

[Message(2041)]
public sealed partial class CSBuyStmaRes
{
    public ProtoResult Result;
}

/// <summary>Prices that rise with each purchase.</summary>
[Message(2043)]
public sealed partial class CSNotifyLadderPriceConfig
{
    public uint Cnt;

    [Counted(nameof(Cnt), 200)]
    public CSLadderPriceCfgEntry[] List;
}

/// <summary>The price of one step.</summary>
[Record]
public sealed partial class CSLadderPriceCfgEntry
{
    public int PriceID; // names the ladder
    public int Num; // which purchase it is
    public int CurrencyType;
    public int CurrencyNum;
}

/// <summary>Push: who won what in an activity.</summary>
[Message(2044)]
public sealed partial class CSCommBootyNotifyMgrRecord
{
    public uint ActivityType;
    public byte IsAll; // 1: the records of all activities start anew
    public uint RecordCnt;

    [Counted(nameof(RecordCnt), 30)]
    public CSCommBootyNotifyMgrRecordEntry[] RecordList;
}

/// <summary>One player's luck.</summary>
[Record]
public sealed partial class CSCommBootyNotifyMgrRecordEntry
{
    [MaxBytes(64)]
    public string RoleName;
    public CSBootyAwardItem AwardItem;
    public uint Time;
}

/// <summary>Stamina put by, and what one more piece of it costs.</summary>
[Message(2049)]
public sealed partial class CSNotifyStmaSaveData
{
    public int SaveCnt;
    public int MaxSaveCnt;
    public int BuyMoneyType; // CurrencyType
    public int BuyMoneyCnt;
}

/// <summary>Buys stamina that was put by.</summary>
[Message(2050)]
public sealed partial class CSBuySavedStmaReq
{
    public int BuyCnt;
}

[Message(2051)]
public sealed partial class CSBuySavedStmaRes
{
    public ProtoResult Result;
}
