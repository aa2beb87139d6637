using Holm.Core;

namespace Holm.Proto;

[Record]
public sealed partial class CSRoleData
{
    public byte HaveBaseData;
    [Optional(nameof(HaveBaseData))] public CSRoleBaseData BaseData;
    public byte HaveLevelData;
    [Optional(nameof(HaveLevelData))] public CSLevelData LevelData;
    public byte HaveBattleRecordData;
    [Optional(nameof(HaveBattleRecordData))] public CSBattleRecordData BattleRecordData;
    public byte HaveBattleSimpleRecordData;
    [Optional(nameof(HaveBattleSimpleRecordData))] public CSBattleSimpleRecordData BattleSimpleRecordData;
    public byte HaveBagData;
    [Optional(nameof(HaveBagData))] public CSBagData BagData;
    public byte HaveAttrData;
    [Optional(nameof(HaveAttrData))] public CSActorAttrData AttrData;
    public byte HaveKvAttrData;
    [Optional(nameof(HaveKvAttrData))] public CSActorAttrKvData KvAttrData;
    public byte HaveFashionData;
    [Optional(nameof(HaveFashionData))] public CSFashionData FashionData;
    public byte HaveEquipData;
    [Optional(nameof(HaveEquipData))] public CSEquipData EquipData;
    public byte HaveBuyBoxData;
    [Optional(nameof(HaveBuyBoxData))] public CSBuyBoxData BuyBoxData;
}

[Record]
public sealed partial class CSRoleBaseData
{
    public ulong RoleID;
    public uint RoleNO;
    public uint Uin;
    [MaxBytes(64)] public string RoleName;
    public int Head;
    public byte Sex;
    public ushort Level;
    public ushort VIPLevel;
    public uint Exp;
    public uint FightVal;
    public uint Diamond;
    public uint Gold;
    public uint Stma;
    public int LastLoginTime;
    public uint CreateTime;
    public byte IsFinGuide;
    [MaxBytes(128)] public string Sign;
    public byte HeadSex;
    [MaxBytes(60)] public string HeadURL;
    public int HeadFrame;
    public int ChatFrame;
    public byte IsBuyYueKa;
    public int DailyBuyStmaCount;
    public uint LastAddStmaTime;
    public ushort WorldID;
    public uint TotalRmb;
    public uint TitleID;
    public ulong LeagueID;
}

[Record]
public sealed partial class CSRoleBaseShowData
{
    public uint Uin;
    public ulong RoleID;
    public uint RoleNO;
    [MaxBytes(64)] public string RoleName;
    public byte Sex;
    public uint Level;
    public ushort VIPLevel;
    public uint Stma;
    public uint FightVal;
    public ushort Head;
    public byte HeadSex;
    [MaxBytes(60)] public string HeadURL;
    public int HeadFrame;
    public int ChatFrame;
    public uint TitleID;
    public uint ClothID;
    public uint GunID;
    public uint BagID;
    public uint LastLogoutTime;
    public byte IsBuyYueKa;
    public int WorldID;
    public ulong LeagueID;
}

[Record]
public sealed partial class CSMiniRoleBaseShowData
{
    public uint Uin;
    public ulong RoleID;
    public uint SvrID;
    public byte Online;
    public ulong FightVal;
    public ushort VIPLevel;
    [MaxBytes(64)] public string RoleName;
    public byte Sex;
    public ushort Head;
    public byte HeadSex;
    [MaxBytes(60)] public string HeadURL;
    public int HeadFrame;
    public uint ClothID;
    public uint GunID;
    public uint TitleID;
    public uint Level;
    public uint Stma;
    public int WorldID;
}
