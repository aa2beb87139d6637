/*
 * Declares a tree of plain data classes that MemoryPack and protobuf-net can both serialise, with
 * four roots named like the messages in ProtoBench: CSFriendDataRes, CSRoleLoginRes,
 * CSLevelFinStageReq and CSNotifyPetData. A root reaches its parts through nullable references and
 * arrays, and some parts, such as CSItemData, hang from several branches. MemoryPack writes fields
 * in the order of declaration, while protobuf-net numbers them by the alphabetical order of their
 * names; so moving a field changes the first format, and renaming one can change the second. The
 * separate namespace keeps the names from clashing with those in Holm.Proto.
 */
using MemoryPack;
using ProtoBuf;

namespace Holm.Bench.Peers;

// The benchmarked messages as one would declare them for the two other serializers: lists without counts, parts that may be null.

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSFriendDataRes
{
    /// <summary>
    /// The class is partial because MemoryPack's source generator adds the formatter to it.
    /// ImplicitFields.AllPublic spares protobuf-net an attribute on each field: here FriendData
    /// gets number 1, GetTiLiVal 2, IsAll 3 and SendTotalCnt 4. A new name that sorts between them
    /// moves the later numbers, and bytes written before that no longer match.
    /// </summary>
    public byte IsAll;
    /// <summary>
    /// MemoryPack gives a ushort two bytes whatever its value. protobuf-net writes a varint after
    /// the key, so 99 takes one byte and 65535 takes three.
    /// </summary>
    public ushort SendTotalCnt,
        GetTiLiVal;
    /// <summary>
    /// The array brings its own length, so no count has to be kept in step with it. MemoryPack
    /// tells null from empty by a length of -1 or 0; protobuf-net writes nothing for either, and an
    /// empty list comes back as null.
    /// </summary>
    public CSOneFriendData[]? FriendData;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSOneFriendData
{
    /// <summary>
    /// Null is allowed: MemoryPack then writes one marking byte, and protobuf-net leaves the field
    /// out. An entry without it takes six bytes in MemoryPack: the member count, the mark, two
    /// single bytes and a ushort.
    /// </summary>
    public CSRoleBaseShowData? RoleBaseData;
    public byte IsOnline,
        IsBattle;
    public ushort SendCnt;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSRoleBaseShowData
{
    /// <summary>
    /// There are 22 fields, and protobuf-net's one-byte keys reach only to number 15. The seven
    /// names that sort last, from number 16 on, pay two bytes for each key.
    /// </summary>
    public uint Uin;
    public ulong RoleID;
    public uint RoleNO;
    /// <summary>
    /// Both formats store texts as UTF-8. "Player 12 玩家" is 16 bytes, ten for the ASCII part and
    /// three for each Chinese character; MemoryPack puts two ints of length before it, which makes
    /// 24, and protobuf-net a key and one byte of length.
    /// </summary>
    public string? RoleName;
    public byte Sex;
    public uint Level;
    public ushort VIPLevel;
    public uint Stma,
        FightVal;
    public ushort Head;
    public byte HeadSex;
    public string? HeadURL;
    /// <summary>
    /// protobuf-net writes an int as a plain varint, so a negative one is widened to 64 bits and
    /// takes ten bytes. MemoryPack stays at four.
    /// </summary>
    public int HeadFrame,
        ChatFrame;
    public uint TitleID,
        ClothID,
        GunID,
        BagID,
        LastLogoutTime;
    public byte IsBuyYueKa;
    public int WorldID;
    public ulong LeagueID;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSRoleLoginRes
{
    /// <summary>
    /// The field has the same name as its type, which C# allows. protobuf-net sorts by the field's
    /// name, so UinInfo gets the last number, 4, although it's declared first.
    /// </summary>
    public UinInfo? UinInfo;
    public ProtoResult? Result;
    public uint LastLogoutTime;
    public CSRoleData? RoleData;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class UinInfo
{
    /// <summary>
    /// The two orders are exact opposites here: MemoryPack writes Uin, RoleID, CurrSvrID, AreaID,
    /// and protobuf-net numbers AreaID 1, CurrSvrID 2, RoleID 3, Uin 4. In MemoryPack the object is
    /// 21 bytes: one for the member count, then 4 + 8 + 4 + 4.
    /// </summary>
    public uint Uin;
    public ulong RoleID;
    public uint CurrSvrID,
        AreaID;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class ProtoResult
{
    public int Ret;
    /// <summary>
    /// The array may be null, but its elements shouldn't be: MemoryPack has a mark for a null text,
    /// while protobuf-net throws on a null element.
    /// </summary>
    public string[]? Params;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSRoleData
{
    /// <summary>
    /// Ten parts, each of which may be missing. With all of them null MemoryPack still writes 11
    /// bytes, the member count and ten marks, and protobuf-net writes none.
    /// </summary>
    public CSRoleBaseData? BaseData;
    public CSLevelData? LevelData;
    public CSBattleRecordData? BattleRecordData;
    public CSBattleSimpleRecordData? BattleSimpleRecordData;
    /// <summary>
    /// BagData and EquipData both lead to CSItemData, so a change to an item is felt in both
    /// branches.
    /// </summary>
    public CSBagData? BagData;
    public CSActorAttrData? AttrData;
    public CSActorAttrKvData? KvAttrData;
    public CSFashionData? FashionData;
    public CSEquipData? EquipData;
    public CSBuyBoxData? BuyBoxData;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSRoleBaseData
{
    /// <summary>
    /// Many names recur in CSRoleBaseShowData, but not with the same types: Head is an int here and
    /// a ushort there, Level a ushort here and a uint there, WorldID a ushort here and an int
    /// there. Copy between the two field by field, with care for the narrower side, and never by
    /// bytes.
    /// </summary>
    public ulong RoleID;
    public uint RoleNO,
        Uin;
    public string? RoleName;
    public int Head;
    public byte Sex;
    public ushort Level,
        VIPLevel;
    public uint Exp,
        FightVal,
        Diamond,
        Gold,
        Stma;
    public int LastLoginTime;
    public uint CreateTime;
    public byte IsFinGuide;
    public string? Sign;
    public byte HeadSex;
    public string? HeadURL;
    public int HeadFrame,
        ChatFrame;
    public byte IsBuyYueKa;
    public int DailyBuyStmaCount;
    public uint LastAddStmaTime;
    public ushort WorldID;
    public uint TotalRmb,
        TitleID;
    public ulong LeagueID;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSLevelData
{
    /// <summary>
    /// A class around a single list isn't free: MemoryPack adds a byte for the member count before
    /// the list's length, and protobuf-net a key and a length around all the entries.
    /// </summary>
    public CSUnLockChapterInfo[]? UnlockList;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSUnLockChapterInfo
{
    /// <summary>
    /// Four ints make 17 bytes in MemoryPack with the member count, whatever their values.
    /// </summary>
    public int ChapterType,
        ChapterID,
        Difficult,
        MaxStage;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleRecordData
{
    public CSChapterDataEntry[]? ChapterDataList;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSChapterDataEntry
{
    /// <summary>
    /// The chapter is an object of its own, nine bytes in MemoryPack, which brings the entry to 18:
    /// 1 + 9 + 4 + 4. With Chapter null it's 10.
    /// </summary>
    public ChapterInfo? Chapter;
    public int MaxStage;
    public uint FirstPassTime;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class ChapterInfo
{
    public int ChapterID,
        Difficult;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleSimpleRecordData
{
    public CSSimpleChapterDataEntry[]? SimpleChapterDataList;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSSimpleChapterDataEntry
{
    /// <summary>
    /// The same four names as in CSUnLockChapterInfo, but with Difficult before ChapterID.
    /// protobuf-net numbers both classes alike, so their bytes agree there; in MemoryPack the two
    /// middle values would change places.
    /// </summary>
    public int ChapterType,
        Difficult,
        ChapterID,
        MaxStage;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBagData
{
    public byte IsAll,
        IsOld;
    /// <summary>
    /// An array of classes isn't copied as one block. MemoryPack visits each element and writes a
    /// member count for it, and protobuf-net writes a key and a length before each.
    /// </summary>
    public CSItemData[]? ItemData;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSItemData
{
    /// <summary>
    /// Items occur in the bag, in the equipment, in the inlaid gems and in CSBattleEquipGemData, so
    /// a change here alters both CSRoleLoginRes and CSLevelFinStageReq.
    /// </summary>
    public uint ItemGID,
        ItemID,
        StackCnt;
    /// <summary>
    /// Nothing in the class ties this number to the part that is set in Detail. Both serializers
    /// treat them as independent fields, so whoever fills an item has to make them agree.
    /// </summary>
    public byte ItemType;
    public uint CreateTime;
    public CSItemDetail? Detail;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSItemDetail
{
    /// <summary>
    /// Four nullable fields stand side by side for the possible kinds of detail. With GoodsDetail
    /// alone MemoryPack takes nine bytes, 1 + 5 + 3 marks, while protobuf-net spends nothing on the
    /// absent three. If two parts are set, both are written.
    /// </summary>
    public CSGoodsDetail? GoodsDetail;
    public CSEquipDetail? EquipDetail;
    public CSGemDetail? GemDetail;
    public CSWeaponElementDetail? WeaponElementDetail;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSGoodsDetail
{
    public uint LastUseTime;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSEquipDetail
{
    /// <summary>
    /// The plain numbers and the member count make 29 bytes in MemoryPack, to which the two
    /// attribute lists are added; with both null the whole is 31.
    /// </summary>
    public uint Level;
    public int Quality;
    public byte InitQuality;
    public int Prefix;
    public byte InitPrefix;
    /// <summary>
    /// Both serializers write a tree and don't track references by default. If the two fields point
    /// to one object, it's written twice and comes back as two.
    /// </summary>
    public CSExtraAttrData? ExtraAttrData,
        XiLianTmpExtraAttrData;
    public int ReforgeUseQiHun;
    public byte IsLock;
    public uint StarLv,
        WishVal;
    public byte IsNew;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSExtraAttrData
{
    /// <summary>
    /// In MemoryPack the list costs 1 + 4 bytes and 11 for each entry, so three entries take 38.
    /// </summary>
    public CSExtraAttrEntry[]? ExtraAttrList;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSExtraAttrEntry
{
    /// <summary>
    /// The 11 bytes of an entry are 1 + 4 + 1 + 1 + 4. MemoryPack puts no padding between fields,
    /// so the float after the two single bytes isn't aligned.
    /// </summary>
    public int ZhaoShiID;
    public byte AttrID,
        AddType;
    public float AttrValue;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSGemDetail
{
    /// <summary>
    /// An int here, though CSEquipDetail has a byte of the same name. In MemoryPack that's four
    /// bytes against one; as a varint a small value is the same in both.
    /// </summary>
    public int IsLock;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSWeaponElementDetail
{
    public int IsLock;
    public byte IsNew;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSActorAttrData
{
    /// <summary>
    /// With 113 fields this is a wide, flat class. Every field has four bytes, so MemoryPack always
    /// writes 453, zeros included. It holds the member count in one byte and allows at most 249
    /// members, which limits further growth. In protobuf-net 98 of the fields have numbers above 15
    /// and need two-byte keys.
    /// </summary>
    public int MaxHp;
    /// <summary>
    /// A float has four bytes in protobuf-net too, after its key: Atk, number 3, takes five in all,
    /// and WaveAddHpRatio, number 112, takes six.
    /// </summary>
    public float MaxMana,
        StackShield,
        DamageAllowance,
        Atk,
        CritRatio,
        CritMulti,
        DodgeRatio,
        HitRatio;
    public int InitSkillCount,
        InitShopCount;
    public float SkillCD,
        SkillRange;
    public int SkillHitCount;
    public float SkillHitInterval,
        SkillDuration;
    public int ShootTimes,
        ShootCount,
        BulletThroughResistance;
    public float BulletFlySpeed;
    public int ChainCount;
    /// <summary>
    /// A long run of fields of one type hides mistakes. If two of them are swapped on one side
    /// only, MemoryPack still reads without an error, but the values change places.
    /// </summary>
    public float ShootRange,
        CasterPushRatio,
        TargetPushRatio,
        CasterPullRatio,
        TargetPullRatio,
        CasterDamage,
        CasterDamageRatio,
        CompoundDamageRatio,
        TargetDamageRatio,
        CasterPhysicalDamageRatio,
        CasterFireDamageRatio,
        CasterIceDamageRatio,
        CasterPoisonDamageRatio,
        CasterThunderDamageRatio,
        CasterBulletDamageRatio,
        CasterBoomDamageRatio,
        CasterGroundDamageRatio,
        PhysicalAtk,
        FireAtk,
        IceAtk,
        PoisonAtk,
        ThunderAtk,
        InitWeaponAtk,
        TargetPhysicalDamageRatio,
        TargetFireDamageRatio,
        TargetIceDamageRatio,
        TargetPoisonDamageRatio,
        TargetThunderDamageRatio,
        TargetBulletDamageRatio,
        TargetBoomDamageRatio,
        TargetGroundDamageRatio,
        CasterBleedStateDurationRatio,
        CasterBurnStateDurationRatio,
        CasterFrostbiteStateDurationRatio,
        CasterPoisoningStateDurationRatio,
        CasterParalysisStateDurationRatio,
        CasterStunStateDurationRatio,
        CasterFrozenStateDurationRatio,
        TargetBleedStateDurationRatio,
        TargetBurnStateDurationRatio,
        TargetFrostbiteStateDurationRatio,
        TargetPoisoningStateDurationRatio,
        TargetParalysisStateDurationRatio,
        TargetStunStateDurationRatio,
        TargetFrozenStateDurationRatio;
    /// <summary>
    /// Ints stand between the floats, and both are four bytes wide, so a shift by one field isn't
    /// noticed by length either. The bits are just read as the other type: an int of 100 becomes a
    /// float of about 1.4E-43.
    /// </summary>
    public int BulletThrough;
    public float MoveSpeed;
    public int ReflectEnemyCount,
        AddGold;
    public float AddGoldRatio,
        AtkSpeed;
    public int WaveAddGold;
    public float WaveAddGoldRatio;
    public int LightChainSpreadCount;
    public float BagWeaponAddHPRatio,
        GunDamageAddRatio,
        GunCritRatio,
        GunCritMulti,
        ExtendedDebuffDuration,
        ToDeBuffDamageRatio,
        ToMonsterDamageRatio,
        ToEliteDamageRatio,
        ToBossDamageRatio,
        SkillCountDamageRatio;
    /// <summary>
    /// An int, although its neighbours with Ratio in their names are floats, so it can't hold a
    /// fraction.
    /// </summary>
    public int StartFightRandomSkillRatio;
    public float WaveAddHpRatio,
        SecondKillRatio,
        GainExpRatio,
        PerkillGetGoldRatio;
    public int PerkillGetGoldNum;
    public float BagRefreshReqGoldRatio,
        DamageIncreasesByXItemPackRatio,
        IntervalTargetLeastDamageRatio,
        CasterExtendedDebuffDuration,
        ChangeBulletDir;
    public int RuleEventShootTimes;
    public float IgnorePhysicalDamage,
        IgnoreIceDamage,
        IgnoreFireDamage,
        IgnorePoisonDamage,
        IgnoreThunderDamage,
        IgnoreBulletDamage,
        IgnoreBoomDamage,
        IgnoreGroundDamage,
        CasterReduceMoveSpeedDurationRatio,
        TargetReduceMoveSpeedDurationRatio,
        OutSideDamageRatio,
        RecoverHpRatio;
    public int RecoverHp;
    public float RecoverShiledRatio;
    public int RecoverShiled,
        WeaponLvUpFixedValue;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSActorAttrKvData
{
    /// <summary>
    /// An entry has one typed value, so whole and fractional values go in separate lists. By name
    /// AttrFloatItem comes first for protobuf-net, although it's declared second.
    /// </summary>
    public CSActorAttrKvItem[]? AttrItem;
    public CSActorAttrKvFloatItem[]? AttrFloatItem;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSActorAttrKvItem
{
    /// <summary>
    /// Each entry names its attribute, so absent ones cost nothing. At seven bytes an entry in
    /// MemoryPack, 1 + 2 + 4, a short list is far smaller than the 453 bytes of CSActorAttrData.
    /// </summary>
    public ushort AttrID;
    public int Value;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSActorAttrKvFloatItem
{
    public ushort AttrID;
    public float Value;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSFashionData
{
    public CSFashionEntry[]? FashionList;
    /// <summary>
    /// Three lists with the same entry type: only their place in MemoryPack, or their number in
    /// protobuf-net, tells them apart.
    /// </summary>
    public CSFashionSlotEntry[]? SlotList,
        BagFashionSlotList,
        WallFashionSlotList;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSFashionEntry
{
    public int FashionID;
    public byte IsWear,
        StarLevel;
    public uint EndTime;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSFashionSlotEntry
{
    /// <summary>
    /// Ten bytes in MemoryPack: 1 + 4 + 4 + 1.
    /// </summary>
    public int SlotID,
        FashionID;
    public byte BuildIdx;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSEquipData
{
    public byte IsOpen;
    /// <summary>
    /// Whole items, each with its detail, and not just their ids.
    /// </summary>
    public CSItemData[]? EquipList;
    public uint FightVal,
        DailyQiHunNum;
    public int UsingPageID;
    /// <summary>
    /// The deepest branch of the login message: page, equipment type, gem entry, item, detail, and
    /// then the part for its kind. The counts multiply, so 2 pages of 6 types with 4 gems each
    /// already hold 48 items.
    /// </summary>
    public CSGemPageData[]? GemPageData;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSGemPageData
{
    public int GemPageID;
    /// <summary>
    /// Null and empty differ only in MemoryPack, at each level of this nesting.
    /// </summary>
    public CSEquipGemData[]? GemPageEquipData;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSEquipGemData
{
    public int Type;
    public CSEquipInlayGemEntry[]? GemList;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSEquipInlayGemEntry
{
    public int OrderID;
    /// <summary>
    /// An entry may have no item; MemoryPack then writes six bytes for it: 1 + 4 + 1.
    /// </summary>
    public CSItemData? GemData;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBuyBoxData
{
    public CSBuyBoxEntry[]? BuyBoxDataList;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBuyBoxEntry
{
    /// <summary>
    /// Two single bytes, a uint and an int make 11 bytes in MemoryPack with the member count.
    /// </summary>
    public byte BoxType,
        IsFree;
    public uint LastFreeTime;
    public int BaodiLeftTime;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSLevelFinStageReq
{
    /// <summary>
    /// By name ClientData comes before IsFin for protobuf-net, so the flag declared first is field
    /// 2 there.
    /// </summary>
    public byte IsFin;
    public CSLevelFinStageClientData? ClientData;
    public CSLevelFinStageLogData? LogData;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSLevelFinStageClientData
{
    /// <summary>
    /// The start parameters, the packed input and the check data are separate objects, and the
    /// report can be written with any of them missing.
    /// </summary>
    public CSBattleLevelStartParam? StartParam;
    public CSBattlePackData? InputData;
    public CSBattleRunCheckData? PlayerRunCheckData;
    public int BattleVersion;
    public uint LastTime;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleLevelStartParam
{
    /// <summary>
    /// MapID and LevelID are unsigned and the settings after them signed, which matters to
    /// protobuf-net: a negative RandomSeed takes ten bytes after its key, while a uint takes five
    /// at most.
    /// </summary>
    public uint MapID,
        LevelID;
    public int Fps,
        RandomSeed,
        LevelLogicType;
    public byte IsGuide;
    public CSBattleGamePlayData? GamePlayData;
    /// <summary>
    /// Each player brings base data and run data, both with many lists of their own, so the size
    /// grows almost in proportion to the number of players.
    /// </summary>
    public CSBattlePlayerData[]? PlayerData;
    public CSLevelConfig? LevelConfig;
    public uint LastOnlyBattleTime;
    public byte MultiPlayerBattle;
    public ulong CaptainRoleID;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleGamePlayData
{
    public int StartStage;
    public long MonsterWeakenHpRatio,
        WorldBossHpRatio;
    /// <summary>
    /// Six nullable parts follow, of which any number may be set. With these and
    /// BattleVirtualFightData null the object is 29 bytes in MemoryPack: 1 + 4 + 16 + 6 + 1 + 1.
    /// TowerData alone raises it to 33, as its five bytes replace a mark.
    /// </summary>
    public CSBattleTrialData? TrialData;
    public CSBattleTowerData? TowerData;
    public CSBattleLeagueBossData? LeagueBossData;
    public CSBattleWorldBossData? WorldBossData;
    public CSBattleStarChallengeData? StarChallengeData;
    public CSBattleGoldMatchData? GoldMatchData;
    /// <summary>
    /// A plain number that isn't derived from the next field. Neither serializer checks that it
    /// agrees with BattleVirtualFightData being null or not.
    /// </summary>
    public byte HaveVirtualFightData;
    public CSBattleVirtualFightData? BattleVirtualFightData;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleTrialData
{
    public long AtkRatio,
        HPRatio;
    /// <summary>
    /// An array of plain numbers needs no visit to each element in MemoryPack: after the four bytes
    /// of length its memory is copied as a block, so three ints take 16 bytes.
    /// </summary>
    public int[]? EffectList;
    public int UnlockGridIdx;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleTowerData
{
    public int LastStartStage;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleLeagueBossData
{
    public long DamageRate,
        HpRate;
    public uint BuildID,
        InitMoney;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleWorldBossData
{
    /// <summary>
    /// The fields are the same as in CSBattleGoldMatchData, and so are the bytes. Only the field of
    /// CSBattleGamePlayData that holds the object tells the two apart.
    /// </summary>
    public long AtkRate,
        HpRate;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleStarChallengeData
{
    public int LibID;
    public long AtkRate,
        HpRate;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleGoldMatchData
{
    public long AtkRate,
        HpRate;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleVirtualFightData
{
    public ulong DefRoleID;
    public int DefRank;
    public long AtkRate,
        HpRate;
    /// <summary>
    /// Each slot is four bytes in MemoryPack, 1 + 1 + 2, after the four bytes of the list's length.
    /// </summary>
    public CSBattleVirtualFightSlotData[]? SlotList;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleVirtualFightSlotData
{
    public byte SlotID;
    public ushort MonsterID;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattlePlayerData
{
    public ulong RoleID;
    /// <summary>
    /// What was set for the player is kept apart from PlayerRunData, so either can be absent
    /// without the other.
    /// </summary>
    public CSBattlePlayerBaseData? PlayerBaseData;
    public CSLevelActorRunData? PlayerRunData;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattlePlayerBaseData
{
    public CSGlobalAttrData? GlobalAttrData;
    public CSBagWeaponGroupAttrData? GroupAttrData;
    public int PlayerLevel;
    /// <summary>
    /// The same field name as in CSRoleData but another type: this one holds longs where that one
    /// holds floats, so one object can't be assigned to the other.
    /// </summary>
    public CSActorBattleAttrData? AttrData;
    public byte BodyType;
    public int MaxNormalChapterID,
        FreeRandomCnt,
        FreeWishCnt;
    public uint FashionID,
        BagFashionID,
        WallFashionID;
    public int AddReliveCnt;
    public CSBattleWeaponData? WeaponData;
    public CSBattleGunData? GunData;
    public uint[]? BuildList;
    /// <summary>
    /// Another place with whole CSItemData objects, and the one that brings items into the stage
    /// report.
    /// </summary>
    public CSBattleEquipGemData? BattleEquipGemData;
    public CSBattlePetData? BattlePetData;
    public byte XiaKeRoad;
    public CSBattleAfterWeaponData? BattleAfterWeaponData;
    public CSBattleSuperWeaponData? SuperWeaponData;
    public int RefreshMoreCnt;
    public byte IsOpenBattleTask;
    public CSBattleWishPoolOptionLvData[]? WishPoolOptionLvList;
    public CSManHuaSkillEntry[]? ManHuaSkillList;
    public CSWeaponFashionEntry[]? WeaponFashionList;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSGlobalAttrData
{
    public CSAttrImpactData[]? AttrList;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSAttrImpactData
{
    /// <summary>
    /// Signed, so a negative value is possible and costs ten bytes in protobuf-net after the key.
    /// In MemoryPack the entry is always 12 bytes: 1 + 2 + 1 + 8.
    /// </summary>
    public short DataType;
    public byte AddType;
    public long Value;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBagWeaponGroupAttrData
{
    public CSGroupAttrData[]? GroupAttrList;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSGroupAttrData
{
    public int GroupID;
    /// <summary>
    /// Reuses the list class of the global attributes, so a change to CSGlobalAttrData or
    /// CSAttrImpactData also changes each group.
    /// </summary>
    public CSGlobalAttrData? AttrData;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSActorBattleAttrData
{
    /// <summary>
    /// The same 113 names in the same order as CSActorAttrData, with each float turned into a long
    /// and the 19 ints kept. In MemoryPack that makes 829 bytes, 1 + 19 * 4 + 94 * 8, against 453.
    /// The bytes of the two classes can't be exchanged, so a copy has to go field by field.
    /// </summary>
    public int MaxHp;
    /// <summary>
    /// A long is a varint in protobuf-net: 99 takes one byte after the key, less than a float's
    /// four, but a large value takes up to nine and a negative one ten.
    /// </summary>
    public long MaxMana,
        StackShield,
        DamageAllowance,
        Atk,
        CritRatio,
        CritMulti,
        DodgeRatio,
        HitRatio;
    public int InitSkillCount,
        InitShopCount;
    public long SkillCD,
        SkillRange;
    public int SkillHitCount;
    public long SkillHitInterval,
        SkillDuration;
    public int ShootTimes,
        ShootCount,
        BulletThroughResistance;
    public long BulletFlySpeed;
    public int ChainCount;
    public long ShootRange,
        CasterPushRatio,
        TargetPushRatio,
        CasterPullRatio,
        TargetPullRatio,
        CasterDamage,
        CasterDamageRatio,
        CompoundDamageRatio,
        TargetDamageRatio,
        CasterPhysicalDamageRatio,
        CasterFireDamageRatio,
        CasterIceDamageRatio,
        CasterPoisonDamageRatio,
        CasterThunderDamageRatio,
        CasterBulletDamageRatio,
        CasterBoomDamageRatio,
        CasterGroundDamageRatio,
        PhysicalAtk,
        FireAtk,
        IceAtk,
        PoisonAtk,
        ThunderAtk,
        InitWeaponAtk,
        TargetPhysicalDamageRatio,
        TargetFireDamageRatio,
        TargetIceDamageRatio,
        TargetPoisonDamageRatio,
        TargetThunderDamageRatio,
        TargetBulletDamageRatio,
        TargetBoomDamageRatio,
        TargetGroundDamageRatio,
        CasterBleedStateDurationRatio,
        CasterBurnStateDurationRatio,
        CasterFrostbiteStateDurationRatio,
        CasterPoisoningStateDurationRatio,
        CasterParalysisStateDurationRatio,
        CasterStunStateDurationRatio,
        CasterFrozenStateDurationRatio,
        TargetBleedStateDurationRatio,
        TargetBurnStateDurationRatio,
        TargetFrostbiteStateDurationRatio,
        TargetPoisoningStateDurationRatio,
        TargetParalysisStateDurationRatio,
        TargetStunStateDurationRatio,
        TargetFrozenStateDurationRatio;
    /// <summary>
    /// Four bytes between fields of eight, so unlike in CSActorAttrData a field left out or moved
    /// across an int shifts the reading of what follows.
    /// </summary>
    public int BulletThrough;
    public long MoveSpeed;
    public int ReflectEnemyCount,
        AddGold;
    public long AddGoldRatio,
        AtkSpeed;
    public int WaveAddGold;
    public long WaveAddGoldRatio;
    public int LightChainSpreadCount;
    public long BagWeaponAddHPRatio,
        GunDamageAddRatio,
        GunCritRatio,
        GunCritMulti,
        ExtendedDebuffDuration,
        ToDeBuffDamageRatio,
        ToMonsterDamageRatio,
        ToEliteDamageRatio,
        ToBossDamageRatio,
        SkillCountDamageRatio;
    public int StartFightRandomSkillRatio;
    public long WaveAddHpRatio,
        SecondKillRatio,
        GainExpRatio,
        PerkillGetGoldRatio;
    public int PerkillGetGoldNum;
    public long BagRefreshReqGoldRatio,
        DamageIncreasesByXItemPackRatio,
        IntervalTargetLeastDamageRatio,
        CasterExtendedDebuffDuration,
        ChangeBulletDir;
    public int RuleEventShootTimes;
    public long IgnorePhysicalDamage,
        IgnoreIceDamage,
        IgnoreFireDamage,
        IgnorePoisonDamage,
        IgnoreThunderDamage,
        IgnoreBulletDamage,
        IgnoreBoomDamage,
        IgnoreGroundDamage,
        CasterReduceMoveSpeedDurationRatio,
        TargetReduceMoveSpeedDurationRatio,
        OutSideDamageRatio,
        RecoverHpRatio;
    public int RecoverHp;
    public long RecoverShiledRatio;
    public int RecoverShiled,
        WeaponLvUpFixedValue;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleWeaponData
{
    public CSBattleWeaponEntry[]? WeaponList;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleWeaponEntry
{
    public uint WeaponId,
        Lv,
        Star;
    /// <summary>
    /// A second level of lists, so each weapon writes its own length even when it has no elements.
    /// </summary>
    public CSBattleBagWeaponElementEntry[]? ElementList;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleBagWeaponElementEntry
{
    /// <summary>
    /// A class around one int costs five bytes per element in MemoryPack, where an int[] would take
    /// four and be copied as a block.
    /// </summary>
    public int ElementID;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleGunData
{
    public uint GunFashionID,
        GunSkillLevel,
        GunBulletLevel;
    public CSBattleFashionEntry[]? FashionList;
    public uint GunEffectID;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleFashionEntry
{
    /// <summary>
    /// StarLevel is a uint here and a byte in CSFashionEntry, so a copy in that direction has to
    /// narrow it.
    /// </summary>
    public uint FashionID,
        StarLevel;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleEquipGemData
{
    public CSItemData[]? EquipList;
    /// <summary>
    /// Gems appear here by id alone, in five bytes each, while CSEquipInlayGemEntry holds the whole
    /// item.
    /// </summary>
    public CSBattleInlayGemEntry[]? GemList;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleInlayGemEntry
{
    public int ItemID;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattlePetData
{
    public CSBattlePetEntry[]? PetList;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattlePetEntry
{
    /// <summary>
    /// Seven bytes in MemoryPack, 1 + 1 + 4 + 1, with PetID unaligned after SlotID.
    /// </summary>
    public byte SlotID;
    public uint PetID;
    public byte Star;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleAfterWeaponData
{
    public int WeaponID,
        WeaponLv,
        BuildID;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleSuperWeaponData
{
    public CSBattleSuperWeaponEntry[]? WeaponList;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleSuperWeaponEntry
{
    public uint SuperWeaponId,
        Star;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleWishPoolOptionLvData
{
    public int OptionType,
        OptionLv;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSManHuaSkillEntry
{
    public byte Pos;
    public int SkillID;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSWeaponFashionEntry
{
    public int WeaponFashionID;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSLevelActorRunData
{
    /// <summary>
    /// All 26 fields recur in CSBattlePlayerRunData with the same types, and in the same relative
    /// order. That class has four more, so neither can be read as the other, and a field added to
    /// one isn't added to the other by itself.
    /// </summary>
    public int HP,
        MP;
    public ulong Mana;
    public int Shield,
        Gold,
        Level,
        Exp,
        AutoReliveNum,
        TotalReliveNum;
    public CSFreqLimitData[]? FreqLimitList;
    public CSMergeBagUnlockGirdData[]? UnlockGridDataList;
    public CSBattleGridItemData[]? GridItemList;
    public CSBattleWeaponDamageRunData[]? WeaponDamageDataList;
    public CSLimitNumItemRandomRecordData[]? LimitNumItemRecordList;
    public CSGroupRandomCntData[]? GroupRandomDataList;
    /// <summary>
    /// Copied as a block in MemoryPack: 4 + 8 bytes for each key, so five keys take 44.
    /// </summary>
    public long[]? BuildGroupKeyLists;
    /// <summary>
    /// A single object among the lists: when it's null, MemoryPack writes one byte, while a null
    /// list takes four.
    /// </summary>
    public CSBattleKillMonsterNumData? KillMonsterNumData;
    public CSBattlePetRunData[]? PetList;
    public CSBattleCacheSkill[]? BattleCacheSkill;
    public int LeagueBossSchedule;
    public CSMergeBagWishPoolData? MergeBagWishPoolData;
    public ulong TotalDamage;
    public CSBattleTaskData[]? BattleTaskDataList;
    public uint OnEnterFightStageTime;
    public int ChallengeStarCnt,
        RefreshCnt;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSFreqLimitData
{
    /// <summary>
    /// Used for both the start state and the check data of a player, so a change here alters two
    /// branches of the stage report.
    /// </summary>
    public int Key,
        Value,
        AdCnt;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSMergeBagUnlockGirdData
{
    public int GridIdx;
    public uint MagicType;
    public int BuildID;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleGridItemData
{
    public int ItemId,
        MergeLevel,
        Pos;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleWeaponDamageRunData
{
    /// <summary>
    /// The damage is a signed long, while TotalDamage in the classes that hold these entries is a
    /// ulong; adding entries up into it needs a cast.
    /// </summary>
    public int ItemID;
    public uint SkillID;
    public long Damage;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSLimitNumItemRandomRecordData
{
    public int GroupID,
        ItemID,
        Cnt;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSGroupRandomCntData
{
    public int GroupID,
        Cnt;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleKillMonsterNumData
{
    public int NormalNum,
        EliteNum,
        BossNum;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattlePetRunData
{
    public byte SlotID;
    public uint PetID;
    public int Energy;
    /// <summary>
    /// A list inside the entries of a list: each pet writes its own length, and then 13 bytes in
    /// MemoryPack for each weapon.
    /// </summary>
    public CSPetBagWeaponData[]? PetBagWeaponList;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSPetBagWeaponData
{
    public uint Uid;
    public int ItemId,
        MergeLevel;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleCacheSkill
{
    public uint ActorID,
        GID;
    /// <summary>
    /// The array stands between plain numbers, so in MemoryPack LogicType and what follows have no
    /// fixed offset. Two ids put 12 bytes in front of them.
    /// </summary>
    public uint[]? BuildIDs;
    public int LogicType;
    public uint LibraryID,
        CanLearnNum;
    public byte RandomSkillEventType;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSMergeBagWishPoolData
{
    public int WishLevel,
        WishEnergy,
        WishBagWeaponLibID,
        WishLastBagWeaponCnt;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleTaskData
{
    /// <summary>
    /// MemoryPack takes 14 bytes: 1 + 4 + 4 + 4 + 1.
    /// </summary>
    public uint BattleTaskId;
    public int TaskParam1,
        TaskParam2;
    public byte IsFin;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSLevelConfig
{
    public CSFreqLimitCfg[]? FreqLimitCfgList;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSFreqLimitCfg
{
    /// <summary>
    /// Seven ints and a byte make 30 bytes in MemoryPack. IsBattleTeamOpen is an int, though most
    /// names that begin with Is have a byte in these classes.
    /// </summary>
    public int Key,
        MaxValue;
    public byte UsePhase;
    public int PriceLadderId,
        CostItemID,
        CostItemCnt,
        AdLimitValue,
        IsBattleTeamOpen;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattlePackData
{
    /// <summary>
    /// Both formats copy the bytes as they are, after a length: four bytes of it in MemoryPack, a
    /// key and a varint in protobuf-net. The content stays opaque to them.
    /// </summary>
    public byte[]? Data;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleRunCheckData
{
    public byte IsWin;
    public uint OnlyBattleTime;
    public int MonsterCount;
    /// <summary>
    /// One entry for each player, told apart by RoleID, as the position in the array carries no
    /// name.
    /// </summary>
    public CSBattlePlayerRunData[]? PlayerRunData;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattlePlayerRunData
{
    /// <summary>
    /// RoleID is one of the four fields that CSLevelActorRunData lacks. There CSBattlePlayerData
    /// holds it, beside the run data.
    /// </summary>
    public ulong RoleID;
    public int HP,
        MP;
    public ulong Mana;
    public int Shield,
        Gold,
        Level,
        Exp,
        AutoReliveNum,
        TotalReliveNum;
    public CSFreqLimitData[]? FreqLimitList;
    public CSMergeBagUnlockGirdData[]? UnlockGridDataList;
    public CSBattleGridItemData[]? GridItemList;
    /// <summary>
    /// The other three additions stand here, in the middle of the common fields. MemoryPack
    /// therefore writes WeaponDamageDataList and what follows at later positions than in
    /// CSLevelActorRunData.
    /// </summary>
    public CSBattleTaskEventData? TaskEventData;
    public CSBattleKillData[]? KillDataList;
    public CSBattleWeaponRecordData[]? WeaponRecordDataList;
    public CSBattleWeaponDamageRunData[]? WeaponDamageDataList;
    public CSLimitNumItemRandomRecordData[]? LimitNumItemRecordList;
    public CSGroupRandomCntData[]? GroupRandomDataList;
    public long[]? BuildGroupKeyLists;
    public CSBattleKillMonsterNumData? KillMonsterNumData;
    public CSBattlePetRunData[]? PetList;
    /// <summary>
    /// The field has the name of its element type, and unlike most lists here no List at its end.
    /// </summary>
    public CSBattleCacheSkill[]? BattleCacheSkill;
    public int LeagueBossSchedule;
    public CSMergeBagWishPoolData? MergeBagWishPoolData;
    public ulong TotalDamage;
    public CSBattleTaskData[]? BattleTaskDataList;
    public uint OnEnterFightStageTime;
    public int ChallengeStarCnt,
        RefreshCnt;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleTaskEventData
{
    public int KillEntityNum,
        KillBossNum;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleKillData
{
    /// <summary>
    /// Nine bytes in MemoryPack for each kind of monster, 1 + 4 + 4.
    /// </summary>
    public int MonsterId,
        MonsterNum;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSBattleWeaponRecordData
{
    public int WeaponId,
        MaxMergeLv;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSLevelFinStageLogData
{
    /// <summary>
    /// The only field, so the part takes five bytes in MemoryPack, or one as a mark when LogData is
    /// null.
    /// </summary>
    public uint CostTotalStep;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSNotifyPetData
{
    /// <summary>
    /// The smallest of the four roots: one list of plain numbers without texts or nested parts.
    /// Four pets take 73 bytes in MemoryPack, 1 + 4 + 4 * 17.
    /// </summary>
    public CSPetEntry[]? PetList;
}

[MemoryPackable, ProtoContract(ImplicitFields = ImplicitFields.AllPublic)]
public sealed partial class CSPetEntry
{
    /// <summary>
    /// With values from 1 to 99, protobuf-net needs two bytes for each field and two more around
    /// the entry, ten in all, against 17 in MemoryPack. Values near the top of a uint turn this
    /// round: five bytes and a key for each field.
    /// </summary>
    public uint PetID,
        Star,
        Level,
        FightVal;
}
