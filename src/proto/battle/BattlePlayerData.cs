using Holm.Core;

namespace Holm.Proto;

[Record]
public sealed partial class CSBattlePlayerData
{
    public ulong RoleID;
    public CSBattlePlayerBaseData PlayerBaseData;
    public CSLevelActorRunData PlayerRunData;
}

[Record]
public sealed partial class CSBattlePlayerBaseData
{
    public CSGlobalAttrData GlobalAttrData;
    public CSBagWeaponGroupAttrData GroupAttrData;
    public int PlayerLevel;
    public CSActorBattleAttrData AttrData;
    public byte BodyType;
    public int MaxNormalChapterID;
    public int FreeRandomCnt;
    public int FreeWishCnt;
    public uint FashionID;
    public uint BagFashionID;
    public uint WallFashionID;
    public int AddReliveCnt;
    public CSBattleWeaponData WeaponData;
    public CSBattleGunData GunData;
    public int BuildCnt;
    [Counted(nameof(BuildCnt), 200)] public uint[] BuildList;
    public CSBattleEquipGemData BattleEquipGemData;
    public CSBattlePetData BattlePetData;
    public byte XiaKeRoad;
    public CSBattleAfterWeaponData BattleAfterWeaponData;
    public CSBattleSuperWeaponData SuperWeaponData;
    public int RefreshMoreCnt;
    public byte IsOpenBattleTask;
    public int WishPoolOptionLvCnt;
    [Counted(nameof(WishPoolOptionLvCnt), 5)] public CSBattleWishPoolOptionLvData[] WishPoolOptionLvList;
    public int ManHuaSkillCount;
    [Counted(nameof(ManHuaSkillCount), 2)] public CSManHuaSkillEntry[] ManHuaSkillList;
    public int WeaponFashionCount;
    [Counted(nameof(WeaponFashionCount), 8)] public CSWeaponFashionEntry[] WeaponFashionList;
}

[Record]
public sealed partial class CSGlobalAttrData
{
    public int AttrCount;
    [Counted(nameof(AttrCount), 10)] public CSAttrImpactData[] AttrList;
}

[Record]
public sealed partial class CSAttrImpactData
{
    public short DataType;
    public byte AddType;
    public long Value;
}

[Record]
public sealed partial class CSBagWeaponGroupAttrData
{
    public int GroupAttrCount;
    [Counted(nameof(GroupAttrCount), 10)] public CSGroupAttrData[] GroupAttrList;
}

[Record]
public sealed partial class CSGroupAttrData
{
    public int GroupID;
    public CSGlobalAttrData AttrData;
}

[Record]
public sealed partial class CSBattleWeaponData
{
    public uint WeaponCnt;
    [Counted(nameof(WeaponCnt), 8)] public CSBattleWeaponEntry[] WeaponList;
}

[Record]
public sealed partial class CSBattleWeaponEntry
{
    public uint WeaponId;
    public uint Lv;
    public uint Star;
    public int ElementCnt;
    [Counted(nameof(ElementCnt), 4)] public CSBattleBagWeaponElementEntry[] ElementList;
}

[Record]
public sealed partial class CSBattleBagWeaponElementEntry
{
    public int ElementID;
}

[Record]
public sealed partial class CSBattleGunData
{
    public uint GunFashionID;
    public uint GunSkillLevel;
    public uint GunBulletLevel;
    public uint FashionCnt;
    [Counted(nameof(FashionCnt), 400)] public CSBattleFashionEntry[] FashionList;
    public uint GunEffectID;
}

[Record]
public sealed partial class CSBattleFashionEntry
{
    public uint FashionID;
    public uint StarLevel;
}

[Record]
public sealed partial class CSBattleEquipGemData
{
    public int EquipCnt;
    [Counted(nameof(EquipCnt), 6)] public CSItemData[] EquipList;
    public int GemCnt;
    [Counted(nameof(GemCnt), 60)] public CSBattleInlayGemEntry[] GemList;
}

[Record]
public sealed partial class CSBattleInlayGemEntry
{
    public int ItemID;
}

[Record]
public sealed partial class CSBattlePetData
{
    public int PetCnt;
    [Counted(nameof(PetCnt), 3)] public CSBattlePetEntry[] PetList;
}

[Record]
public sealed partial class CSBattlePetEntry
{
    public byte SlotID;
    public uint PetID;
    public byte Star;
}

[Record]
public sealed partial class CSBattleAfterWeaponData
{
    public int WeaponID;
    public int WeaponLv;
    public int BuildID;
}

[Record]
public sealed partial class CSBattleSuperWeaponData
{
    public int WeaponCnt;
    [Counted(nameof(WeaponCnt), 8)] public CSBattleSuperWeaponEntry[] WeaponList;
}

[Record]
public sealed partial class CSBattleSuperWeaponEntry
{
    public uint SuperWeaponId;
    public uint Star;
}

[Record]
public sealed partial class CSBattleWishPoolOptionLvData
{
    public int OptionType;
    public int OptionLv;
}

[Record]
public sealed partial class CSManHuaSkillEntry
{
    public byte Pos;
    public int SkillID;
}

[Record]
public sealed partial class CSWeaponFashionEntry
{
    public int WeaponFashionID;
}

[Record]
public sealed partial class CSLevelActorRunData
{
    public int HP;
    public int MP;
    public ulong Mana;
    public int Shield;
    public int Gold;
    public int Level;
    public int Exp;
    public int AutoReliveNum;
    public int TotalReliveNum;
    public uint FreqLimitCnt;
    [Counted(nameof(FreqLimitCnt), 20)] public CSFreqLimitData[] FreqLimitList;
    public int UnlockGridDataCnt;
    [Counted(nameof(UnlockGridDataCnt), 50)] public CSMergeBagUnlockGirdData[] UnlockGridDataList;
    public int GridItemCnt;
    [Counted(nameof(GridItemCnt), 50)] public CSBattleGridItemData[] GridItemList;
    public int WeaponDamageDataCnt;
    [Counted(nameof(WeaponDamageDataCnt), 20)] public CSBattleWeaponDamageRunData[] WeaponDamageDataList;
    public int LimitNumItemRecordCnt;
    [Counted(nameof(LimitNumItemRecordCnt), 100)] public CSLimitNumItemRandomRecordData[] LimitNumItemRecordList;
    public int GroupRandomDataCnt;
    [Counted(nameof(GroupRandomDataCnt), 40)] public CSGroupRandomCntData[] GroupRandomDataList;
    public int BuildGroupKeyCount;
    [Counted(nameof(BuildGroupKeyCount), 200)] public long[] BuildGroupKeyLists;
    public CSBattleKillMonsterNumData KillMonsterNumData;
    public int PetCnt;
    [Counted(nameof(PetCnt), 3)] public CSBattlePetRunData[] PetList;
    public int CacheSkillCnt;
    [Counted(nameof(CacheSkillCnt), 30)] public CSBattleCacheSkill[] BattleCacheSkill;
    public int LeagueBossSchedule;
    public CSMergeBagWishPoolData MergeBagWishPoolData;
    public ulong TotalDamage;
    public int BattleTaskCnt;
    [Counted(nameof(BattleTaskCnt), 20)] public CSBattleTaskData[] BattleTaskDataList;
    public uint OnEnterFightStageTime;
    public int ChallengeStarCnt;
    public int RefreshCnt;
}

[Record]
public sealed partial class CSFreqLimitData
{
    public int Key;
    public int Value;
    public int AdCnt;
}

[Record]
public sealed partial class CSMergeBagUnlockGirdData
{
    public int GridIdx;
    public uint MagicType;
    public int BuildID;
}

[Record]
public sealed partial class CSBattleGridItemData
{
    public int ItemId;
    public int MergeLevel;
    public int Pos;
}

[Record]
public sealed partial class CSBattleWeaponDamageRunData
{
    public int ItemID;
    public uint SkillID;
    public long Damage;
}

[Record]
public sealed partial class CSLimitNumItemRandomRecordData
{
    public int GroupID;
    public int ItemID;
    public int Cnt;
}

[Record]
public sealed partial class CSGroupRandomCntData
{
    public int GroupID;
    public int Cnt;
}

[Record]
public sealed partial class CSBattleKillMonsterNumData
{
    public int NormalNum;
    public int EliteNum;
    public int BossNum;
}

[Record]
public sealed partial class CSBattlePetRunData
{
    public byte SlotID;
    public uint PetID;
    public int Energy;
    public int PetBagWeaponCnt;
    [Counted(nameof(PetBagWeaponCnt), 10)] public CSPetBagWeaponData[] PetBagWeaponList;
}

[Record]
public sealed partial class CSPetBagWeaponData
{
    public uint Uid;
    public int ItemId;
    public int MergeLevel;
}

[Record]
public sealed partial class CSBattleCacheSkill
{
    public uint ActorID;
    public uint GID;
    public int BuildCnt;
    [Counted(nameof(BuildCnt), 3)] public uint[] BuildIDs;
    public int LogicType;
    public uint LibraryID;
    public uint CanLearnNum;
    public byte RandomSkillEventType;
}

[Record]
public sealed partial class CSMergeBagWishPoolData
{
    public int WishLevel;
    public int WishEnergy;
    public int WishBagWeaponLibID;
    public int WishLastBagWeaponCnt;
}

[Record]
public sealed partial class CSBattleTaskData
{
    public uint BattleTaskId;
    public int TaskParam1;
    public int TaskParam2;
    public byte IsFin;
}
