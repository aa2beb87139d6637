namespace Holm.Battle;

/// <summary>With what a player enters a battle: what it owns, and what the chapter's earlier stages have left.</summary>
public sealed class BattlePlayerCreateParam
{
    public ulong roleId;
    public byte bodyType;
    public uint fashionID;
    public uint bagFashionID;
    public uint wallFashionID;
    public uint mainGunFashionID;
    public uint mainGunSkillLevel;
    public uint mainGunBulletLevel;
    public uint mainGunEffectID;
    public uint leftPetID;
    public uint rightPetID;
    public int AddMaxReliveCnt;
    public int FreeRandomCnt;
    public byte IsOpenBattleTask;
    public ActorAttrData m_baseAttrData = new();
    public List<BattleGunFashionData> GunFashionStarDatas = [];
    public List<WeaponFashionEntry> WeaponFashionList = [];
    public List<ManHuaSkillEntry> ManHuaSkillEntryList = [];

    // What follows counts from the chapter's second stage on, but for the relives, the tasks and the bag.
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
    public List<BattleFreqLimitData> freqLimitData = [];
    public List<MergeBagUnlockGirdData> UnlockGridDataList = [];
    public List<BattleGridItemData> GridItemDatas = [];
    public List<BattleTaskData> BattleTaskDataList = [];
    public List<uint> SelectedBuildIdList = [];

    /// <summary>Made anew each time: the actors may change it.</summary>
    public GamePlayerCreateParam GenGamePlayerCreateParam()
    {
        var param = new GamePlayerCreateParam
        {
            bodyType = bodyType, fashionID = fashionID, bagFashionID = bagFashionID, wallFashionID = wallFashionID,
            gunFashionID = mainGunFashionID, gunSkillLevel = mainGunSkillLevel, gunBulletLevel = mainGunBulletLevel, gunGunEffectID = mainGunEffectID,
            leftPetID = leftPetID, rightPetID = rightPetID,
            m_gridItemDatas = GridItemDatas.ConvertAll(item => new BattleGridItemData { ItemId = item.ItemId, MergeLevel = item.MergeLevel, Pos = item.Pos }),
            m_gunFashionStarDatas = GunFashionStarDatas.ConvertAll(gun => new BattleGunFashionData { FashionID = gun.FashionID, StarLevel = gun.StarLevel }),
            m_weaponFashionDatas = WeaponFashionList.ConvertAll(weapon => new WeaponFashionEntry { WeaponFashionID = weapon.WeaponFashionID }),
        };
        param.m_baseAttrData.Set(m_baseAttrData);
        return param;
    }
}
