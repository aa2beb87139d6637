namespace Holm.Battle;

/// <summary>With what a player enters a battle: what it owns, and what the chapter's earlier stages have left.</summary>
public sealed class BattlePlayerCreateParam
{
    public ulong roleId;
    public byte bodyType;
    public uint fashionID;
    public uint bagFashionID;
    public uint wallFashionID;
    public int playerLevel;
    public uint mainGunFashionID;
    public uint mainGunSkillLevel;
    public uint mainGunBulletLevel;
    public uint mainGunEffectID;
    public int AddMaxReliveCnt;
    public int FreeRandomCnt;
    public int FreeWishCnt;

    /// <summary>Items that each refresh brings on top.</summary>
    public int RefreshMoreCnt;
    public byte IsOpenBattleTask;
    public ActorAttrData m_baseAttrData = new();
    public List<AttrData> GlobalAttrList = [];
    public List<BagWeaponGroupAttrData> BagWeaponGroupAttrDatas = [];
    public List<BattlePickWeaponData> PickWeaponData = [];
    public List<BattleSuperWeaponEntry> BattleSuperWeaponEntryList = [];
    public List<BattleGunFashionData> GunFashionStarDatas = [];
    public List<WeaponFashionEntry> WeaponFashionList = [];
    public List<ManHuaSkillEntry> ManHuaSkillEntryList = [];
    public List<BattlePetData> PetDatas = [];

    /// <summary>Builds that the player owns outside of battles.</summary>
    public List<uint> BuildIDs = [];
    public List<int> GemList = [];
    public List<PlayerWishPoolOptionLvData> m_wishPoolOptionLvDataList = [];
    public BattleAfterKeepWeaponData BattleAfterKeepWeapon = new();

    // What follows counts from the chapter's second stage on, but for the relives, the tasks, the draws and the bag.
    public int hp;
    public int mp;

    /// <summary>The raw bits of an <see cref="FP"/>.</summary>
    public ulong Mana;
    public int shield;
    public int Gold;
    public int Level = 1;
    public int Exp;
    public int autoReliveNum;
    public int reliveCnt;
    public int StarChallengeCtn;
    public int RefreshCnt;
    public BattleKillMonsterNumData BattleKillMonsterNumData = new();
    public List<BattleWeaponDamageData> WeaponItemDamageDatas = [];
    public List<BattleFreqLimitData> freqLimitData = [];
    public List<MergeBagUnlockGirdData> UnlockGridDataList = [];
    public List<BattleGridItemData> GridItemDatas = [];
    public List<GroupRandomCntData> GroupRandomCntDatas = [];
    public List<LimitNumItemCntData> LimitNumItemCntDatas = [];
    public List<BattlePetRunData> PetBagDatas = [];
    public BagWeaponWishPoolData BagWeaponWishPoolData = new();
    public List<BattleTaskData> BattleTaskDataList = [];

    /// <summary>Builds chosen in earlier stages.</summary>
    public List<uint> SelectedBuildIdList = [];

    /// <summary>Offers of builds that wait for the player's choice.</summary>
    public List<RandomBuildNormalData> BattleCacheSkill = [];

    /// <summary>Made anew each time: the actors may change it.</summary>
    public GamePlayerCreateParam GenGamePlayerCreateParam()
    {
        var param = new GamePlayerCreateParam
        {
            bodyType = bodyType,
            fashionID = fashionID,
            bagFashionID = bagFashionID,
            wallFashionID = wallFashionID,
            gunFashionID = mainGunFashionID,
            gunSkillLevel = mainGunSkillLevel,
            gunBulletLevel = mainGunBulletLevel,
            gunGunEffectID = mainGunEffectID,
            m_gridItemDatas = GridItemDatas.ConvertAll(item => new BattleGridItemData
            {
                ItemId = item.ItemId,
                MergeLevel = item.MergeLevel,
                Pos = item.Pos,
            }),
            m_gunFashionStarDatas = GunFashionStarDatas.ConvertAll(gun => new BattleGunFashionData
            {
                FashionID = gun.FashionID,
                StarLevel = gun.StarLevel,
            }),
            m_weaponFashionDatas = WeaponFashionList.ConvertAll(weapon => new WeaponFashionEntry
            {
                WeaponFashionID = weapon.WeaponFashionID,
            }),
        };
        param.m_baseAttrData.Set(m_baseAttrData);
        for (var i = 0; i < PetDatas.Count; i++)
        {
            if (PetDatas[i].PetID == 0)
                continue;
            if (i == 0)
                param.leftPetID = PetDatas[i].PetID;
            else
                param.rightPetID = PetDatas[i].PetID;
        }
        return param;
    }
}
