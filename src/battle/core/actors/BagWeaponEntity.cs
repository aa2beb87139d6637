/*
 * Turns a bag item and its config rows into an actor with skills, attributes and HP. Equipment is
 * set up through SetWeaponConfig and a super weapon through SetSuperWeaponConfig; both fill
 * WeaponItemID and lead to RefreshWeapon, which works out the HP. The builds come from merge
 * levels, elements and bag cells, and are added under the weapon's own ActorID, by which they are
 * removed again. Because the lookups for builds, elements and recorded damage go by WeaponItemID,
 * a config row must be set before they run.
 */
namespace Holm.Battle;

/// <summary>A weapon in the merge bag or in a pet's bag. It has no body; it owns the weapon's skill and attributes.</summary>
public sealed class BagWeaponEntity(BattleContext context) : ActorEntity(context)
{
    private const int BATTLE_BAG_ITEM_TYPE_EQUIP = 1;
    private const int BATTLE_BAG_ITEM_TYPE_SUPER_WEAPON = 4;

    // How a grid effect chooses its target, and what it gives.
    private const int LinkedItems = 1;
    private const int OwnItem = 2;
    private const int AffixEffect = 1;
    private const int BuffEffect = 2;

    /// <summary>
    /// What the last ProcessGridEffect gave, kept so that the next one can take back exactly that.
    /// An id given twice stands here twice and is removed twice.
    /// </summary>
    private readonly List<uint> m_curGridEffectAffixIdList = [];
    private readonly List<int> m_curGridEffectBuffIdList = [];
    private readonly GridEffectCounters m_gridEffectCounters = new();
    /// <summary>
    /// The very list last handed to SetCellBuilds, not a copy of it.
    /// </summary>
    private List<uint> m_cellBuildList = [];
    private BattleBagItemData? m_bagItemData;
    private BagWeaponConfig? m_weaponConfig;
    private SuperWeaponBaseConfig? m_superWeaponBaseConfig;
    private BagWeaponMergeConfig? m_weaponMergeCfg;
    private ActorAttrImpactMgr? m_weaponImpactMgr;

    // When the weapon was set up. The item may have been merged since; that tells its player to make a new actor.
    private int m_mergeLv;

    public PlayerEntity? MainPlayerEntity { get; private set; }
    public bool IsFromPet { get; private set; }
    public bool IsLeftPet { get; private set; }
    public uint PetID { get; private set; }
    public int WeaponItemID { get; private set; }

    /// <summary>It has what its elements bring to a fight.</summary>
    public bool IsReadyToFight { get; set; }

    /// <summary>
    /// Created and registered with the actor's attributes on first use, then reused, so it is
    /// registered only once. Both config setters clear it before they fill it; without that, a
    /// second setup would stack on the first.
    /// </summary>
    public ActorAttrImpactMgr WeaponImpactMgr
    {
        get
        {
            if (m_weaponImpactMgr != null)
                return m_weaponImpactMgr;
            m_weaponImpactMgr = FMemPool<ActorAttrImpactMgr>.Instance.Alloc();
            m_weaponImpactMgr.Init("Weabpon");
            ActorData.RegAttrImpact(m_weaponImpactMgr);
            return m_weaponImpactMgr;
        }
    }

    public override EntityTypeDefine GetTypeId() => EntityTypeDefine.EntityBagWeapon;

    public override uint ActorConfigId => (uint)WeaponItemID;
    public override ActorEntityType ActorType => ActorEntityType.eBagWeapon;

    public override ActorEntity? GetOwnerEntity() => MainPlayerEntity;

    /// <summary>
    /// Damage is credited to the player under the item's id, whichever skill dealt it. With no
    /// player, or a dead one, it is not recorded.
    /// </summary>
    public override void RecordDamage(uint skillId, BigNumber damage)
    {
        if (OwnPlayer != null && !OwnPlayer.IsDied())
            OwnPlayer.RecordWeaponDamage(WeaponItemID, damage);
    }

    protected override bool OnEnterMap()
    {
        if (!Context.IsSkillEditor)
            AddCmpt<ActorAddMpCmpt>();
        return true;
    }

    protected override void AfterCreated() => AddPlayerSkills();

    protected override void OnDestroy()
    {
        WeaponItemID = 0;
        IsFromPet = IsLeftPet = false;
        PetID = 0;
        // Clearing also returns the counters to their pool.
        m_gridEffectCounters.Clear();
    }

    // The player sets a weapon up in this order: bag data, main player, weapon row, skill, grid effects.

    public void InitBagData(BattleBagItemData item)
    {
        // The item itself is kept, so ProcessSkill reads its merge level as it is then, while the
        // merge row looked up here stays that of this call.
        m_bagItemData = item;
        m_mergeLv = item.MergeLv;
        m_weaponMergeCfg = BattleBagCfgMgr.Instance.GetBagWeaponMergeCfg(item.ItemID, item.MergeLv);
    }

    /// <summary>
    /// Builds a bag item of its own from the pet's data, so that the rest of the class needs no
    /// second path. An item without a config row gets type 0, for which there are no merge builds
    /// and the skill id is 0.
    /// </summary>
    public void InitPetBagData(BattlePetBagWeaponData data, uint petID, bool isLeftPet)
    {
        InitBagData(
            new BattleBagItemData
            {
                uid = data.Uid,
                ItemID = data.ItemID,
                MergeLv = data.Mergelevel,
                IsFromPet = true,
                ItemType = BattleBagCfgMgr.Instance.GetBagItemCfg(data.ItemID)?.ItemType ?? 0,
            }
        );
        PetID = petID;
        IsFromPet = true;
        IsLeftPet = isLeftPet;
    }

    /// <summary>
    /// Copies the player's base attributes into the weapon. This has to come before a config row is
    /// set, because RefreshWeapon starts from the base MaxHp.
    /// </summary>
    public void SetMainPlayer(PlayerEntity player)
    {
        MainPlayerEntity = player;
        ActorData.m_baseData.Set(player.ActorData.m_baseData);
    }

    public void SetWeaponConfig(BagWeaponConfig? row)
    {
        if (row == null)
            return;
        m_weaponConfig = row;
        WeaponItemID = row.WeaponID;
        // Without a merge row the weapon keeps its config and item id, but its impacts and HP are
        // left as they were.
        if (m_weaponMergeCfg == null)
            return;
        WeaponImpactMgr.ClearImpact();
        WeaponImpactMgr.AddAttrImpact(m_weaponMergeCfg.WeaponImpactData);
        RefreshWeapon(OwnPlayer?.BagWeapongMgr.GetWeaponData(WeaponItemID)?.m_impactMgr);
    }

    /// <summary>
    /// Needs no merge row: the impacts come only from what the player holds for this super weapon.
    /// The item id is the linked bag item's, and it must be set before the lookup below uses it.
    /// </summary>
    public void SetSuperWeaponConfig(SuperWeaponBaseConfig? row)
    {
        if (row == null)
            return;
        m_superWeaponBaseConfig = row;
        WeaponItemID = row.LinkBagItemId;
        WeaponImpactMgr.ClearImpact();
        RefreshWeapon(OwnPlayer?.BagWeapongMgr.GetSuperWeaponData(WeaponItemID)?.m_impactMgr);
    }

    /// <summary>Adds the builds of the weapon's merge levels, the lowest first.</summary>
    public void ProcessSkill()
    {
        // Equipment of merge level 3 gets the builds of levels 1, 2 and 3, passing over a level
        // with no row or with build 0. A super weapon gets that of level 1 only, and other types
        // get none.
        var levels = m_bagItemData?.ItemType switch
        {
            BATTLE_BAG_ITEM_TYPE_SUPER_WEAPON => 1,
            BATTLE_BAG_ITEM_TYPE_EQUIP => m_bagItemData.MergeLv,
            _ => 0,
        };
        for (var level = 1; level <= levels; level++)
            if (BattleBagCfgMgr.Instance.GetItemMergeCfg(WeaponItemID, level) is { BuildID: not 0 } row)
                AddBuild(row.BuildID, ActorID);
        ProcessGamePlaySkill();
    }

    public void ProcessGamePlaySkill()
    {
        if (SkillAttr != null)
            OwnPlayer?.m_gpSkillCtrl.GamePlaySkillProcessAdjustAttr(SkillAttr);
    }

    /// <summary>Adds the builds of the weapon's elements, but those that come by a trigger of their own.</summary>
    public void ProcessElementBuild()
    {
        // With no player, or no weapon data for this item, the list is empty and nothing is added.
        foreach (var elementId in OwnPlayer?.BagWeapongMgr.GetWeaponData(WeaponItemID)?.ElementIDList ?? [])
        {
            if (BattleBagCfgMgr.Instance.GetElementBaseCfg((uint)elementId) is not { } element)
                continue;
            if (BuildConfigMgr.Instance.GetBuildConfig((uint)element.BuildID) is { TriggerType: 0 })
                continue;
            AddBuild((uint)element.BuildID, ActorID);
        }
    }

    /// <summary>Gives the weapon the builds of its cells, in place of those of the cells on which it stood before.</summary>
    public void SetCellBuilds(List<uint> builds)
    {
        // The comparison heeds order: 7, 9 after 9, 7 counts as a change and swaps all the builds.
        // Since the list is kept and not copied, a caller must pass a new one for each change;
        // altering the old one would make it equal to itself here.
        if (builds.SequenceEqual(m_cellBuildList))
            return;
        foreach (var build in m_cellBuildList)
            RmvBuild(build, ActorID);
        m_cellBuildList = builds;
        foreach (var build in m_cellBuildList)
            AddBuild(build, ActorID);
    }

    /// <summary>Takes what the bag's cells gave the weapon, and gives it what they give now.</summary>
    public void ProcessGridEffect()
    {
        // The old effects go before the check for item and player, so a weapon that has lost
        // either still gives them up. The counters restart as well, so that each pass has the full
        // limits again.
        foreach (var affix in m_curGridEffectAffixIdList)
            RmvBuild(affix, ActorID);
        foreach (var buff in m_curGridEffectBuffIdList)
            BuffMgr.RmvBuff(buff);
        m_curGridEffectAffixIdList.Clear();
        m_curGridEffectBuffIdList.Clear();
        m_gridEffectCounters.Clear();
        if (m_bagItemData == null || OwnPlayer == null)
            return;

        var effects = OwnPlayer.m_bagGridEffectDataMgr;
        foreach (var link in effects.GetTargetItemLinkDataList(m_bagItemData.uid) ?? [])
            if (link.EffectData?.EffectCfg is { TargetType: LinkedItems } effect)
                TakeLinkedEffect(effect, link.SourceItemUid);
        foreach (var own in effects.GetGridEffectByCurBagItem(m_bagItemData.uid) ?? [])
        {
            if (own.EffectCfg is not { TargetType: OwnItem, EffectType: BuffEffect } effect)
                continue;
            // The buff stacks once for each linked target: three give 3 stacks, none gives no
            // buff.
            var stackNum = effects.GetSourceLinkTargetCnt(m_bagItemData.uid, own.Uid);
            if (stackNum > 0)
                AddGridBuff((int)effect.BuffID, this, stackNum);
        }
    }

    public bool CheckIsCurHasGridEffect() => m_curGridEffectAffixIdList.Count > 0 || m_curGridEffectBuffIdList.Count > 0;

    public BattleBagItemData? GetBagData() => m_bagItemData;

    public uint GetWeaponUID() => m_bagItemData?.uid ?? 0;

    public int GetWeaponMergeLv() => m_mergeLv;

    public int GetWeaponItemId() => m_bagItemData?.ItemID ?? 0;

    /// <summary>
    /// The item type decides which config row is asked; a row not yet set gives 0.
    /// </summary>
    public uint GetWeaponSkillID() =>
        m_bagItemData?.ItemType switch
        {
            BATTLE_BAG_ITEM_TYPE_SUPER_WEAPON => (uint)(m_superWeaponBaseConfig?.SkillID ?? 0),
            BATTLE_BAG_ITEM_TYPE_EQUIP => (uint)(m_weaponConfig?.SkillID ?? 0),
            _ => 0,
        };

    /// <summary>
    /// Merges what the player has picked for the weapon, then fills its HP to the new maximum, so
    /// calling it again also heals.
    /// </summary>
    private void RefreshWeapon(ActorAttrImpactMgr? picked)
    {
        if (picked != null)
            WeaponImpactMgr.Merge(picked);
        // Must precede the reading of AttrData, from which the HP is taken.
        ActorData.MarkBaseImpactDirty();

        var final = ActorData.AttrData;
        var hp = (FP)ActorData.m_baseData.MaxHp * final.BagWeaponAddHPRatio + final.BagWeaponHP;
        // With base HP 1000, add ratio 0.25, flat HP 50, merge ratio 0.5 and armor ratio 0.25 this
        // is 300 * 1.5 * 1.25 = 562.5, stored as 562.
        ActorData.MaxHp = (hp * (FP.One + final.MergeLvRatio) * (FP.One + final.ArmorHPRatio)).AsInt;
        ActorData.Hp = ActorData.MaxHp;
    }

    /// <summary>
    /// A buff is cast by the weapon that the effect comes from and isn't counted. An affix is added
    /// as a build only while its effect is below its limit; one refused leaves no entry and sends
    /// no event. The caller has checked that OwnPlayer is there.
    /// </summary>
    private void TakeLinkedEffect(BattleBagGridEffectCfg effect, uint sourceItemUid)
    {
        if (effect.EffectType == BuffEffect)
        {
            AddGridBuff((int)effect.BuffID, OwnPlayer!.GetBagEntityByUid(sourceItemUid), 0);
            return;
        }
        if (effect.EffectType != AffixEffect || !m_gridEffectCounters.TryCount(effect.EffectID))
            return;
        AddBuild(effect.AffixID, ActorID);
        m_curGridEffectAffixIdList.Add(effect.AffixID);
        Context.logic.SendVisualEvent(EntityVisualEvent.LEVEL_BAGITEM_FUNC_EFF_TRG, GetWeaponUID());
    }

    private void AddGridBuff(int buffId, ActorEntity? caster, int stackNum)
    {
        // An id of 0 or less means no buff, and it must stay out of the list of buffs to remove.
        if (buffId <= 0)
            return;
        BuffMgr.AddBuff(buffId, caster, BuffSource.None, stackNum);
        m_curGridEffectBuffIdList.Add(buffId);
    }
}
