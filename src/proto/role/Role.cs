using Holm.Core;

namespace Holm.Proto;

[Message(2021)]
public sealed partial class CSNotifyRoleDataDirty
{
    public CSRoleData RoleData;
}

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

[Message(2026)]
public sealed partial class CSSetPersonalSignReq
{
    [MaxBytes(128)] public string Sign;
}

[Message(2027)]
public sealed partial class CSSetPersonalSignRes
{
    public ProtoResult Result;
}

[Message(2028)]
public sealed partial class CSNotifySvrTime
{
    public uint SvrTime;
    public int tz_minuteswest;
    public uint tz_dsttime;
}

[Message(2029)]
public sealed partial class CSRoleDetailReq
{
    public ulong RoleID;
    public int WorldID;
    public uint Uin;
}

[Message(2030)]
public sealed partial class CSRoleDetailRes
{
    public ProtoResult Result;
    public CSPublicRoleData RoleData;
}

[Record]
public sealed partial class CSPublicRoleData
{
    public CSRoleBaseData BaseData;
    public CSEquipData EquipData;
    public CSNotifyEmojiData EmojiData;
    public CSLevelData LevelData;
    public CSFashionData FashionData;
    public int BagWeaponCnt;
    public CSNotifyWeaponBagData FightBagWeaponData;
    public CSNotifyPetData PetData;
}

[Message(14051)]
public sealed partial class CSNotifyEmojiData
{
    public byte Total;
    public uint EmojiCnt;
    [Counted(nameof(EmojiCnt), 128)] public uint[] EmojiList;
}

[Message(4400)]
public sealed partial class CSNotifyWeaponBagData
{
    public byte IsAll;
    public uint BagWeaponCnt;
    [Counted(nameof(BagWeaponCnt), 64)] public CSBagWeaponEntry[] BagWeaponList;
}

[Record]
public sealed partial class CSBagWeaponEntry
{
    public int BagWeaponID;
    public int Level;
    public int StarLv;
    public int ChipCnt;
    public byte IsNew;
    public uint ElementCnt;
    [Counted(nameof(ElementCnt), 4)] public CSBagWeaponHoleElement[] ElementList;
}

[Record]
public sealed partial class CSBagWeaponHoleElement
{
    public int HoleID;
    public uint ElementID;
    public int IsLock;
}

[Message(9300)]
public sealed partial class CSNotifyPetData
{
    public uint PetCnt;
    [Counted(nameof(PetCnt), 50)] public CSPetEntry[] PetList;
}

[Record]
public sealed partial class CSPetEntry
{
    public uint PetID;
    public uint Star;
    public uint Level;
    public uint FightVal;
}

[Message(2031)]
public sealed partial class CSNotifyKvAttrData
{
    public CSActorAttrKvData KvAttrData;
}

[Message(2035)]
public sealed partial class CSNotifyPrivilegeData
{
    public uint PrivilegeCnt;
    [Counted(nameof(PrivilegeCnt), 64)] public CSPrivilegeEntry[] PrivilegeList;
}

[Record]
public sealed partial class CSPrivilegeEntry
{
    public byte PrivilegeType;
    public uint Val;
}

[Message(2036)]
public sealed partial class CSCloseInviteShockReq
{
    public byte IsCloseInviteShock;
}

[Message(2037)]
public sealed partial class CSCloseInviteShockRes
{
    public ProtoResult Result;
}

[Message(2038)]
public sealed partial class CSSettingData
{
    public byte IsCloseInviteShock;
    public ushort ChangeNameCnt;
    public ushort DailyChangeNameCnt;
    public ushort ChangeBodyTypeCnt;
    public ushort DailyChangeBodyTypeCnt;
}

[Message(2039)]
public sealed partial class CSNotifyCurrencyData
{
    public uint CurrencyCnt;
    [Counted(nameof(CurrencyCnt), 20)] public CSCurrencyDataEntry[] CurrencyList;
}

[Record]
public sealed partial class CSCurrencyDataEntry
{
    public uint CurrencyType;
    public uint CurrencyValue;
}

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

[Message(2043)]
public sealed partial class CSNotifyLadderPriceConfig
{
    public uint Cnt;
    [Counted(nameof(Cnt), 200)] public CSLadderPriceCfgEntry[] List;
}

[Record]
public sealed partial class CSLadderPriceCfgEntry
{
    public int PriceID;
    public int Num;
    public int CurrencyType;
    public int CurrencyNum;
}

[Message(2044)]
public sealed partial class CSCommBootyNotifyMgrRecord
{
    public uint ActivityType;
    public byte IsAll;
    public uint RecordCnt;
    [Counted(nameof(RecordCnt), 30)] public CSCommBootyNotifyMgrRecordEntry[] RecordList;
}

[Record]
public sealed partial class CSCommBootyNotifyMgrRecordEntry
{
    [MaxBytes(64)] public string RoleName;
    public CSBootyAwardItem AwardItem;
    public uint Time;
}

[Message(2049)]
public sealed partial class CSNotifyStmaSaveData
{
    public int SaveCnt;
    public int MaxSaveCnt;
    public int BuyMoneyType;
    public int BuyMoneyCnt;
}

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
