using Holm.Core;

namespace Holm.Proto;

/// <summary>A player in a battle: what was brought along, and what a chapter carries from stage to stage.</summary>
[Record]
public sealed partial class CSBattlePlayerData
{
    public ulong RoleID;
    public CSBattlePlayerBaseData PlayerBaseData;
    public CSLevelActorRunData PlayerRunData;
}

/// <summary>What the player brings: attributes, weapons, gun, gems, pets, looks.</summary>
[Record]
public sealed partial class CSBattlePlayerBaseData
{
    public CSGlobalAttrData GlobalAttrData;
    public CSBagWeaponGroupAttrData GroupAttrData;
    public int PlayerLevel;
    public CSActorBattleAttrData AttrData;
    public byte BodyType;
    public int MaxNormalChapterID;
    public int FreeRandomCnt; // free refreshes of the offered row
    public int FreeWishCnt; // free wishes
    public uint FashionID;
    public uint BagFashionID;
    public uint WallFashionID;
    public int AddReliveCnt; // revivals beyond the usual ones
    public CSBattleWeaponData WeaponData;
    public CSBattleGunData GunData;
    public int BuildCnt;

    [Counted(nameof(BuildCnt), 200)]
    public uint[] BuildList; // builds that hold from the start
    public CSBattleEquipGemData BattleEquipGemData;
    public CSBattlePetData BattlePetData;
    public byte XiaKeRoad;
    public CSBattleAfterWeaponData BattleAfterWeaponData;
    public CSBattleSuperWeaponData SuperWeaponData;
    public int RefreshMoreCnt;
    public byte IsOpenBattleTask;
    public int WishPoolOptionLvCnt;

    [Counted(nameof(WishPoolOptionLvCnt), 5)]
    public CSBattleWishPoolOptionLvData[] WishPoolOptionLvList;
    public int ManHuaSkillCount;

    [Counted(nameof(ManHuaSkillCount), 2)]
    public CSManHuaSkillEntry[] ManHuaSkillList;
    public int WeaponFashionCount;

    [Counted(nameof(WeaponFashionCount), 8)]
    public CSWeaponFashionEntry[] WeaponFashionList;
}

/// <summary>Attributes changed from outside.</summary>
[Record]
public sealed partial class CSGlobalAttrData
{
    public int AttrCount;

    [Counted(nameof(AttrCount), 10)]
    public CSAttrImpactData[] AttrList;
}

/// <summary>One change of an attribute.</summary>
[Record]
public sealed partial class CSAttrImpactData
{
    public short DataType; // ActorAttrDataType
    public byte AddType; // ActorAttrAddType
    public long Value; // fixed-point, 32 fraction bits
}

/// <summary>Attributes changed for groups of bag weapons.</summary>
[Record]
public sealed partial class CSBagWeaponGroupAttrData
{
    public int GroupAttrCount;

    [Counted(nameof(GroupAttrCount), 10)]
    public CSGroupAttrData[] GroupAttrList;
}

/// <summary>The changes for one group.</summary>
[Record]
public sealed partial class CSGroupAttrData
{
    public int GroupID;
    public CSGlobalAttrData AttrData;
}

/// <summary>The chosen bag weapons.</summary>
[Record]
public sealed partial class CSBattleWeaponData
{
    public uint WeaponCnt;

    [Counted(nameof(WeaponCnt), 8)]
    public CSBattleWeaponEntry[] WeaponList;
}

/// <summary>A bag weapon with its elements.</summary>
[Record]
public sealed partial class CSBattleWeaponEntry
{
    public uint WeaponId;
    public uint Lv;
    public uint Star;
    public int ElementCnt;

    [Counted(nameof(ElementCnt), 4)]
    public CSBattleBagWeaponElementEntry[] ElementList;
}

/// <summary>An element in the weapon.</summary>
[Record]
public sealed partial class CSBattleBagWeaponElementEntry
{
    public int ElementID;
}

/// <summary>The main gun, and the gun fashions owned.</summary>
[Record]
public sealed partial class CSBattleGunData
{
    public uint GunFashionID;
    public uint GunSkillLevel;
    public uint GunBulletLevel;
    public uint FashionCnt;

    [Counted(nameof(FashionCnt), 400)]
    public CSBattleFashionEntry[] FashionList;
    public uint GunEffectID;
}

/// <summary>An owned gun fashion and its star.</summary>
[Record]
public sealed partial class CSBattleFashionEntry
{
    public uint FashionID;
    public uint StarLevel;
}

/// <summary>Gems by their item id; the server alone uses the equipment.</summary>
[Record]
public sealed partial class CSBattleEquipGemData
{
    public int EquipCnt;

    [Counted(nameof(EquipCnt), 6)]
    public CSItemData[] EquipList;
    public int GemCnt;

    [Counted(nameof(GemCnt), 60)]
    public CSBattleInlayGemEntry[] GemList;
}

/// <summary>A gem in place.</summary>
[Record]
public sealed partial class CSBattleInlayGemEntry
{
    public int ItemID;
}

/// <summary>Pets in battle.</summary>
[Record]
public sealed partial class CSBattlePetData
{
    public int PetCnt;

    [Counted(nameof(PetCnt), 3)]
    public CSBattlePetEntry[] PetList;
}

/// <summary>A pet with its slot and star.</summary>
[Record]
public sealed partial class CSBattlePetEntry
{
    public byte SlotID;
    public uint PetID;
    public byte Star;
}

/// <summary>The weapon kept from the battle before.</summary>
[Record]
public sealed partial class CSBattleAfterWeaponData
{
    public int WeaponID;
    public int WeaponLv;
    public int BuildID;
}

/// <summary>The super weapons.</summary>
[Record]
public sealed partial class CSBattleSuperWeaponData
{
    public int WeaponCnt;

    [Counted(nameof(WeaponCnt), 8)]
    public CSBattleSuperWeaponEntry[] WeaponList;
}

/// <summary>A super weapon and its star.</summary>
[Record]
public sealed partial class CSBattleSuperWeaponEntry
{
    public uint SuperWeaponId;
    public uint Star;
}

/// <summary>The level of one of the wish pool's options.</summary>
[Record]
public sealed partial class CSBattleWishPoolOptionLvData
{
    public int OptionType;
    public int OptionLv;
}

/// <summary>A comic's skill and its place.</summary>
[Record]
public sealed partial class CSManHuaSkillEntry
{
    public byte Pos;
    public int SkillID;
}

/// <summary>A fashion worn by bag weapons.</summary>
[Record]
public sealed partial class CSWeaponFashionEntry
{
    public int WeaponFashionID;
}

/// <summary>The player's state between two stages.</summary>
[Record]
public sealed partial class CSLevelActorRunData
{
    public int HP;
    public int MP;
    public ulong Mana; // fixed-point, 32 fraction bits
    public int Shield;
    public int Gold;
    public int Level;
    public int Exp;
    public int AutoReliveNum;
    public int TotalReliveNum;
    public uint FreqLimitCnt;

    [Counted(nameof(FreqLimitCnt), 20)]
    public CSFreqLimitData[] FreqLimitList;
    public int UnlockGridDataCnt;

    [Counted(nameof(UnlockGridDataCnt), 50)]
    public CSMergeBagUnlockGirdData[] UnlockGridDataList;
    public int GridItemCnt;

    [Counted(nameof(GridItemCnt), 50)]
    public CSBattleGridItemData[] GridItemList;
    public int WeaponDamageDataCnt;

    [Counted(nameof(WeaponDamageDataCnt), 20)]
    public CSBattleWeaponDamageRunData[] WeaponDamageDataList;
    public int LimitNumItemRecordCnt;

    [Counted(nameof(LimitNumItemRecordCnt), 100)]
    public CSLimitNumItemRandomRecordData[] LimitNumItemRecordList;
    public int GroupRandomDataCnt;

    [Counted(nameof(GroupRandomDataCnt), 40)]
    public CSGroupRandomCntData[] GroupRandomDataList;
    public int BuildGroupKeyCount;

    [Counted(nameof(BuildGroupKeyCount), 200)]
    public long[] BuildGroupKeyLists; // builds chosen so far
    public CSBattleKillMonsterNumData KillMonsterNumData;
    public int PetCnt;

    [Counted(nameof(PetCnt), 3)]
    public CSBattlePetRunData[] PetList;
    public int CacheSkillCnt;

    [Counted(nameof(CacheSkillCnt), 30)]
    public CSBattleCacheSkill[] BattleCacheSkill; // offers that wait for an answer
    public int LeagueBossSchedule;
    public CSMergeBagWishPoolData MergeBagWishPoolData;
    public ulong TotalDamage;
    public int BattleTaskCnt;

    [Counted(nameof(BattleTaskCnt), 20)]
    public CSBattleTaskData[] BattleTaskDataList;
    public uint OnEnterFightStageTime;
    public int ChallengeStarCnt;
    public int RefreshCnt;
}

/// <summary>How often a limited action was used, and how often an advert paid for it.</summary>
[Record]
public sealed partial class CSFreqLimitData
{
    public int Key;
    public int Value;
    public int AdCnt;
}

/// <summary>An unlocked cell of the merge bag. A weapon of this magic type gains the build while it stands there.</summary>
[Record]
public sealed partial class CSMergeBagUnlockGirdData
{
    public int GridIdx; // x + y * width, from the top left
    public uint MagicType;
    public int BuildID;
}

/// <summary>An item in the merge bag.</summary>
[Record]
public sealed partial class CSBattleGridItemData
{
    public int ItemId;
    public int MergeLevel;
    public int Pos; // its cell; -1 while it waits to be placed
}

/// <summary>Damage dealt by one item's skill.</summary>
[Record]
public sealed partial class CSBattleWeaponDamageRunData
{
    public int ItemID;
    public uint SkillID;
    public long Damage;
}

/// <summary>How often an item with a limit was drawn.</summary>
[Record]
public sealed partial class CSLimitNumItemRandomRecordData
{
    public int GroupID;
    public int ItemID;
    public int Cnt;
}

/// <summary>Draws of a group since its last rare item.</summary>
[Record]
public sealed partial class CSGroupRandomCntData
{
    public int GroupID;
    public int Cnt;
}

/// <summary>Monsters killed, by rank.</summary>
[Record]
public sealed partial class CSBattleKillMonsterNumData
{
    public int NormalNum;
    public int EliteNum;
    public int BossNum;
}

/// <summary>A pet with its energy and the items laid on it.</summary>
[Record]
public sealed partial class CSBattlePetRunData
{
    public byte SlotID;
    public uint PetID;
    public int Energy;
    public int PetBagWeaponCnt;

    [Counted(nameof(PetBagWeaponCnt), 10)]
    public CSPetBagWeaponData[] PetBagWeaponList;
}

/// <summary>An item on a pet.</summary>
[Record]
public sealed partial class CSPetBagWeaponData
{
    public uint Uid; // its own id in this battle
    public int ItemId;
    public int MergeLevel;
}

/// <summary>An offer of builds that the player hasn't answered yet.</summary>
[Record]
public sealed partial class CSBattleCacheSkill
{
    public uint ActorID; // who is to learn
    public uint GID; // the offer's own id
    public int BuildCnt;

    [Counted(nameof(BuildCnt), 3)]
    public uint[] BuildIDs;
    public int LogicType;
    public uint LibraryID; // where a box took its builds from
    public uint CanLearnNum; // how many may be taken
    public byte RandomSkillEventType; // 1 usual offer, 2 box, 3 another library, 0 a box that drew nothing
}

/// <summary>The wish pool: level, energy, and the wished refreshes that are left.</summary>
[Record]
public sealed partial class CSMergeBagWishPoolData
{
    public int WishLevel;
    public int WishEnergy;
    public int WishBagWeaponLibID;
    public int WishLastBagWeaponCnt;
}

/// <summary>A task within the battle.</summary>
[Record]
public sealed partial class CSBattleTaskData
{
    public uint BattleTaskId;
    public int TaskParam1;
    public int TaskParam2;
    public byte IsFin; // 1: done
}
