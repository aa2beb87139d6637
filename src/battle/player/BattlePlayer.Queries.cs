/*
 * Answers questions about the player by reading the parameters the battle was created with, the
 * list of fighting weapons, and the managers for bag, pets, builds and tasks. Lookups that find
 * nothing mostly give null, zero or an empty text instead of failing. Several methods hand out the
 * very list that the player works with, so callers should only read it. The one calculation with
 * state of its own is the preview in GetTempOutBagItemAttr, which reuses two scratch objects.
 */
namespace Holm.Battle;

/// <summary>What screens and other parts of the battle ask about the player.</summary>
public sealed partial class BattlePlayer
{
    /// <summary>
    /// Scratch objects for GetTempOutBagItemAttr, which clears and refills both at each call, so
    /// its result must not be kept.
    /// </summary>
    private readonly ActorAttrData m_tempAttrData = new();
    private readonly ActorAttrImpactMgr m_tempWeaponImpactMgr = new();

    /// <summary>
    /// An ID of 0 means that the player has chosen no gun costume, and the default from the
    /// parameters applies.
    /// </summary>
    public uint GetMainGunFashionId =>
        m_createParam.mainGunFashionID != 0
            ? m_createParam.mainGunFashionID
            : (uint)ParamConfigMgr.Instance.GetIntParam(FuncIdDef.DefaultGunFashionID);

    /// <summary>The bag item that loads the player's gun.</summary>
    public int? GetBulletItemID() =>
        FashionConfigMgr.Instance.GetFashionConfig(GetMainGunFashionId) is { } gun
            ? BattleBagCfgMgr.Instance.GetBagItemConfigByLinkID((uint)BattleBagItemType.BATTLE_BAG_ITEM_TYPE_BULLET, gun.BulletID)?.ItemID
            : null;

    // Picked weapons.

    public bool CheckIsPickWeaponItem(int weaponId) =>
        m_createParam.PickWeaponData.FindBy(static weapon => weapon.weaponId, weaponId) != null;

    /// <summary>
    /// Level 0 stands for a weapon that the player hasn't picked.
    /// </summary>
    public uint GetPickWeaponLv(uint weaponId) => m_createParam.PickWeaponData.FindBy(static weapon => weapon.weaponId, weaponId)?.Lv ?? 0;

    /// <summary>
    /// A super weapon that wasn't picked has 0 stars, and the preview below looks up its star
    /// config with that 0.
    /// </summary>
    public uint GetPickSuperWeaponStar(uint weaponID) =>
        m_createParam.BattleSuperWeaponEntryList.Find(weapon => weapon.SuperWeaponId == weaponID)?.Star ?? 0;

    /// <summary>The elements of all picked weapons.</summary>
    public List<uint> GetWeaponElementBuildIdList()
    {
        // An element that several weapons share is listed once for each of them.
        var elements = new List<uint>();
        foreach (var weapon in m_createParam.PickWeaponData)
        foreach (var id in weapon.ElementIDList)
            elements.Add((uint)id);
        return elements;
    }

    /// <summary>
    /// The entries name only a costume, so the weapon has to be looked up in the costume's config.
    /// An entry whose costume has no config never matches.
    /// </summary>
    public WeaponFashionEntry? GetWeaponFashionByWeaponId(int weaponId) =>
        m_createParam.WeaponFashionList.Find(fashion =>
            FashionConfigMgr.Instance.GetFashionConfig((uint)fashion.WeaponFashionID)?.WeaponID == weaponId
        );

    // Weapons that fight.

    /// <summary>Without those of the pets.</summary>
    public int GetbagWeaponCnt()
    {
        var count = 0;
        foreach (var weapon in m_bagWeaponList)
            if (!weapon.IsFromPet)
                count++;
        return count;
    }

    /// <summary>The actor of an item in the bag.</summary>
    public BagWeaponEntity? GetBagEntityByUid(uint itemUid)
    {
        // A pet's weapon is passed over even if its uid matches, whereas GetBagWeaponByUID returns
        // the first match whoever owns it.
        foreach (var weapon in m_bagWeaponList)
            if (!weapon.IsFromPet && weapon.GetWeaponUID() == itemUid)
                return weapon;
        return null;
    }

    /// <summary>The same, or that of a pet's weapon.</summary>
    public BagWeaponEntity? GetBagWeaponByUID(uint WeaponUID)
    {
        foreach (var weapon in m_bagWeaponList)
            if (weapon.GetWeaponUID() == WeaponUID)
                return weapon;
        return null;
    }

    /// <summary>
    /// An unknown uid gives zero, which a caller can't tell from a real zero percent.
    /// </summary>
    public FP GetBagWeaponSkillCDPercent(uint WeaponUID)
    {
        var weapon = GetBagWeaponByUID(WeaponUID);
        return weapon == null ? FP.Zero : GetSkillCDPercent(weapon, weapon.GetWeaponSkillID());
    }

    // The player's own skills.

    public List<ManHuaSkillEntry> GetManHuaSkillEntryList() => m_createParam.ManHuaSkillEntryList;

    public FP GetManHuaSkillCDPercent(uint skillID) => GetSkillCDPercent(PlayerEntity, skillID);

    /// <summary>
    /// Only skills on the player's ManHua list are checked, and they need a base config. A skill
    /// that isn't on the list passes.
    /// </summary>
    public bool CanUseSkill(uint skillID) =>
        !GetManHuaSkillEntryList().Exists(entry => entry.SkillID == skillID) || SkillConfigMgr.Instance.GetSkillBaseConfig(skillID) != null;

    // Bag, pets and wish pool.

    public MergeBagData GetMergeBagData() => m_mergeBagMgr.m_mergeBagData;

    public BattleBagItemData? GetBagItemDataByGridIdx(int gridIdx) => m_mergeBagMgr.GetBagItemDataByGridIdx(gridIdx);

    public bool CheckIsActiveMagicBuildByItem(uint gid) => m_mergeBagMgr.CheckIsActiveMagicBuildByItem(gid);

    public List<GridEffectFuncData>? GetGridEffectByCurBagItem(uint itemUid) => m_bagGridEffectDataMgr.GetGridEffectByCurBagItem(itemUid);

    /// <summary>How many neighbours the item counts, or gets something from, whichever is more.</summary>
    public int GetGridEffectLinkCnt(uint itemUid) => Math.Max(GetGridEffectSourceLinkCnt(itemUid), GetGridEffectTargetLinkCnt(itemUid));

    public int GetGridEffectSourceLinkCnt(uint itemUid) => m_bagGridEffectDataMgr.GetSourceLinkTargetCnt(itemUid);

    public int GetGridEffectTargetLinkCnt(uint itemUid) => m_bagGridEffectDataMgr.GetTargeLinkSourcetCnt(itemUid);

    /// <summary>
    /// This is the list of the creation parameters itself, not a copy.
    /// </summary>
    public List<BattlePetData> GetPetDatas() => m_createParam.PetDatas;

    public List<BattlePetRunData> GetPetBagDatas() => m_petMergeBagMgr.m_petRunData;

    public BattlePetRunData? GetPetBagData(byte slotId) => m_petMergeBagMgr.GetPetRunData(slotId);

    public PetBattleCfg? GetPetBattleCfg(uint petId) => m_petMergeBagMgr.GetPetBattleCfg(petId);

    /// <summary>A pet, or a weapon in its bag, hits as hard as the pet has stars.</summary>
    public FP GetPetRatio(uint petId) =>
        GetPetBattleCfg(petId) is { } pet
            ? PetConfigMgr.Instance.GetPetUpStarCfg(pet.PetID, (byte)pet.Star)?.FightDamageRatio ?? FP.One
            : FP.One;

    public BagWeaponWishPoolData GetWishPoolData() => m_mergeBagMgr.m_wishPoolData.m_curData;

    public int GetWishPoolLevel() => GetWishPoolData().WishLevel;

    public int GetWishPoolEnergy() => GetWishPoolData().WishEnergy;

    public int GetFreeWishCnt() => m_mergeBagMgr.m_wishPoolData.FreeWishCnt;

    // Builds and tasks.

    public int GetHadBuildCnt(uint buildId) => m_affixDataMgr.GetAffixSelectTimes(buildId);

    public List<uint> GetSelectedBuildIdList() => m_randomBuildCtrl.GetSelectedBuildIdList();

    public List<RandomBuildNormalData> GetCacheSkillData() => m_randomBuildCtrl.GetCacheSkillData();

    /// <summary>
    /// Without a task manager no task counts as finished, and GetBattleTaskProcess gives an empty
    /// text.
    /// </summary>
    public bool CheckTaskIsFinish(uint taskId) => m_battleTaskDataMgr != null && m_battleTaskDataMgr.CheckIsFinish(taskId);

    public string GetBattleTaskProcess(uint taskId, uint taskType) => m_battleTaskDataMgr?.GetBattleTaskProcess(taskId, taskType) ?? "";

    // Scores.

    public int GetKillMonsterNum() => GetTrialKillScore(1, 1, 1);

    /// <summary>
    /// The arguments are the points per kill. With 1, 3 and 10, a tally of 20 normal monsters, 2
    /// elites and 1 boss scores 20 + 6 + 10 = 36; GetKillMonsterNum passes 1 three times and so
    /// gets the plain count, 23.
    /// </summary>
    public int GetTrialKillScore(int normal, int elite, int boss) =>
        normal * BattleKillMonsterNumData.NormalNum + elite * BattleKillMonsterNumData.EliteNum + boss * BattleKillMonsterNumData.BossNum;

    /// <summary>
    /// Hands out the live list that GetTotalDamage sums up, so changing it would change the total.
    /// </summary>
    public List<BattleWeaponDamageData> GetCurWeaponDamageDatas() => m_damageDataList;

    public BigNumber GetTotalDamage()
    {
        BigNumber sum = 0;
        foreach (var data in m_damageDataList)
            sum += data.Damage;
        return sum;
    }

    /// <summary>The attributes that a weapon would have in the bag; nothing but zeros for other items. Valid until the next call.</summary>
    public ActorAttrData GetTempOutBagItemAttr(BattleBagItemData itemData)
    {
        // Both must be cleared before the early return below, or an item that is no weapon would
        // show the values of the previous call.
        m_tempWeaponImpactMgr.ClearImpact();
        m_tempAttrData.ClearAttr();
        var isSuperWeapon = itemData.Type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_SUPER_WEAPON;
        if (!isSuperWeapon && !itemData.IsBagWeapon())
            return m_tempAttrData;
        // The preview starts from the player's current attributes, and the weapon's impacts go on
        // top. Without an actor they are applied to zeros.
        if (PlayerEntity != null)
            m_tempAttrData.Set(PlayerEntity.ActorData.AttrData);
        if (isSuperWeapon)
        {
            // Super weapons grow by stars alone, so no merge level is added here.
            AddPreview(
                SuperWeaponCfgMgr
                    .Instance.GetStarCfg((uint)itemData.ItemID, (int)GetPickSuperWeaponStar((uint)itemData.ItemID))
                    ?.WeaponImpactData
            );
        }
        else
        {
            // An ordinary weapon gets two sets of impacts, which add up: one for the level it was
            // picked with, one for its merge level. At level 5 and merge level 2, the rows for
            // both numbers are used.
            AddPreview(
                BattleBagCfgMgr.Instance.GetBagWeaponLvCfg(itemData.ItemID, (int)GetPickWeaponLv((uint)itemData.ItemID))?.WeaponImpactData
            );
            AddPreview(BattleBagCfgMgr.Instance.GetBagWeaponMergeCfg(itemData.ItemID, itemData.MergeLv)?.WeaponImpactData);
        }
        // The impacts have only been collected so far; this step works them into the attributes,
        // so it must come after the last AddPreview.
        m_tempWeaponImpactMgr.RefreshFinalAttr(m_tempAttrData);
        return m_tempAttrData;
    }

    /// <summary>
    /// A missing actor and one without a skill caster both give zero, so the callers can pass
    /// PlayerEntity unchecked.
    /// </summary>
    private static FP GetSkillCDPercent(ActorEntity? actor, uint skillId) =>
        actor == null || actor.SkillCaster == null ? FP.Zero : actor.SkillCaster.GetSkillCDPercent(skillId);

    /// <summary>
    /// Null comes from a level, star or merge row that doesn't exist, and simply adds nothing to
    /// the preview.
    /// </summary>
    private void AddPreview(ResAttrImpactData[]? impacts)
    {
        if (impacts != null)
            m_tempWeaponImpactMgr.AddAttrImpact(impacts);
    }
}
