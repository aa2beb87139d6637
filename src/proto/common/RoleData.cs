using Holm.Core;

namespace Holm.Proto;

/// <summary>The logged-in role in ten parts. Only those whose flag is 1 travel, and they replace exactly those parts of the player's data.</summary>
[Record]
public sealed partial class CSRoleData
{
    public byte HaveBaseData;

    [Optional(nameof(HaveBaseData))]
    public CSRoleBaseData BaseData;
    public byte HaveLevelData;

    [Optional(nameof(HaveLevelData))]
    public CSLevelData LevelData;
    public byte HaveBattleRecordData;

    [Optional(nameof(HaveBattleRecordData))]
    public CSBattleRecordData BattleRecordData;
    public byte HaveBattleSimpleRecordData;

    [Optional(nameof(HaveBattleSimpleRecordData))]
    public CSBattleSimpleRecordData BattleSimpleRecordData;
    public byte HaveBagData;

    [Optional(nameof(HaveBagData))]
    public CSBagData BagData;
    public byte HaveAttrData;

    [Optional(nameof(HaveAttrData))]
    public CSActorAttrData AttrData;
    public byte HaveKvAttrData;

    [Optional(nameof(HaveKvAttrData))]
    public CSActorAttrKvData KvAttrData;
    public byte HaveFashionData;

    [Optional(nameof(HaveFashionData))]
    public CSFashionData FashionData;
    public byte HaveEquipData;

    [Optional(nameof(HaveEquipData))]
    public CSEquipData EquipData;
    public byte HaveBuyBoxData;

    [Optional(nameof(HaveBuyBoxData))]
    public CSBuyBoxData BuyBoxData;
}

/// <summary>A role's own record.</summary>
[Record]
public sealed partial class CSRoleBaseData
{
    public ulong RoleID;
    public uint RoleNO;
    public uint Uin; // account

    [MaxBytes(64)]
    public string RoleName;
    public int Head;
    public byte Sex;
    public ushort Level;
    public ushort VIPLevel;
    public uint Exp;
    public uint FightVal; // fighting power
    public uint Diamond;
    public uint Gold;
    public uint Stma; // stamina
    public int LastLoginTime;
    public uint CreateTime;
    public byte IsFinGuide; // 1 when the tutorial is finished

    [MaxBytes(128)]
    public string Sign;
    public byte HeadSex;

    [MaxBytes(60)]
    public string HeadURL; // address of a platform's picture
    public int HeadFrame;
    public int ChatFrame;
    public byte IsBuyYueKa;
    public int DailyBuyStmaCount; // stamina purchases today
    public uint LastAddStmaTime;
    public ushort WorldID; // server
    public uint TotalRmb; // money paid in all
    public uint TitleID;
    public ulong LeagueID; // guild, 0 without one
}

/// <summary>What other players see of a role in chats, friend lists, boards and invitations.</summary>
[Record]
public sealed partial class CSRoleBaseShowData
{
    public uint Uin;
    public ulong RoleID;
    public uint RoleNO;

    [MaxBytes(64)]
    public string RoleName;
    public byte Sex;
    public uint Level;
    public ushort VIPLevel;
    public uint Stma;
    public uint FightVal;
    public ushort Head;
    public byte HeadSex;

    [MaxBytes(60)]
    public string HeadURL;
    public int HeadFrame;
    public int ChatFrame;
    public uint TitleID;
    public uint ClothID; // fashion worn as clothes, gun and bag
    public uint GunID;
    public uint BagID;
    public uint LastLogoutTime;
    public byte IsBuyYueKa; // 1 with the monthly card
    public int WorldID;
    public ulong LeagueID;
}

/// <summary>The shorter view of a role, in battle results and guild lists.</summary>
[Record]
public sealed partial class CSMiniRoleBaseShowData
{
    public uint Uin;
    public ulong RoleID;
    public uint SvrID;
    public byte Online;
    public ulong FightVal;
    public ushort VIPLevel;

    [MaxBytes(64)]
    public string RoleName;
    public byte Sex;
    public ushort Head;
    public byte HeadSex;

    [MaxBytes(60)]
    public string HeadURL;
    public int HeadFrame;
    public uint ClothID;
    public uint GunID;
    public uint TitleID;
    public uint Level;
    public uint Stma;
    public int WorldID;
}
