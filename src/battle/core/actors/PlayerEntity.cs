/*
 * Runs the player's own actor and keeps the builds of its gun in step with the bags. OnCreate
 * stores the player and the creation parameters, on which the attribute and gun methods rely.
 * ProcessMainGunAttr sets up the gun and calls ProcessGunBuild for the bullets. ProcessGunBuild
 * and ProcessGunGridEffect may be called again whenever the bags change, because each keeps a list
 * of the builds it added and takes those back first.
 */
namespace Holm.Battle;

/// <summary>The player's own actor: the main gun.</summary>
public sealed partial class PlayerEntity(BattleContext context) : ActorEntity(context)
{
    /// <summary>The kind of bag item that loads the gun.</summary>
    private const int BATTLE_BAG_ITEM_TYPE_BULLET = 3;

    private readonly List<uint> m_gunBuildList = [];
    private readonly List<uint> m_curGridEffectAffixIdList = [];
    private readonly GridEffectCounters m_gridEffectCounters = new();
    private GamePlayerCreateParam m_playerCreateParam = null!;
    private BattlePlayer m_player = null!;

    public ulong m_roleId { get; private set; }
    public uint FasionID { get; private set; }

    /// <summary>The bag item under which the gun's damage is booked.</summary>
    public int ItemID { get; private set; }

    public override EntityTypeDefine GetTypeId() => EntityTypeDefine.EntityPlayer;

    public override uint ActorConfigId => 0;
    public override ActorEntityType ActorType => ActorEntityType.eGamePlayer;

    /// <summary>
    /// The index is ignored, as this actor has only the gun's skill. ProcessMainGunAttr sets
    /// WeaponSkillId, so it has to run before the first shot.
    /// </summary>
    public override uint GetSkillByIdx(int idx) => WeaponSkillId;

    public override uint GetAITaskID() => (uint)ParamConfigMgr.Instance.GetIntParam(FuncIdDef.PlayerAIID);

    public override void RecordDamage(uint skillId, BigNumber damage)
    {
        // Damage that lands after the player has died is dropped, not booked.
        if (!m_player.IsDied())
            m_player.RecordPlayerDamage(damage, ItemID, skillId);
    }

    protected override bool OnCreate(ActorEntityCreateData createData)
    {
        m_player = createData.m_ownPlayer!;
        m_playerCreateParam = createData.m_playerCreateParam!;
        m_roleId = m_player.PlayerID;
        FasionID = m_playerCreateParam.fashionID;
        // If the fashion or the bag item for its bullet is missing, creation still succeeds;
        // ItemID stays 0 and damage is booked under 0.
        var gun = FashionConfigMgr.Instance.GetFashionConfig(m_player.GetMainGunFashionId);
        if (gun != null && BattleBagCfgMgr.Instance.GetBagItemConfigByLinkID(BATTLE_BAG_ITEM_TYPE_BULLET, gun.BulletID) is { } bullet)
            ItemID = bullet.ItemID;
        return true;
    }

    protected override bool OnInitActorAttr()
    {
        // The given values go in first, so that the defaults are added to them and the refresh
        // sees both.
        ActorData.m_baseData.Set(m_playerCreateParam.m_baseAttrData);
        ActorAttrHelper.AddDefaults(ActorData.m_baseData);
        ActorData.RefreshAttr();
        return true;
    }

    protected override bool OnEnterMap()
    {
        MoveCmpt = AddCmpt<ActorMoveCmpt>();
        AddPlayerSkills();
        if (Context.IsSkillEditor)
            return true;
        AddCmpt<ActorAddMpCmpt>();
        AddCmpt<AICmpt>();
        return true;
    }

    protected override void OnDestroy()
    {
        Event.RemoveAllListenerByOwner(this);
        m_gunBuildList.Clear();
        ClearGridEffectCnt();
    }

    /// <summary>Applies the gun's fashion, upgrades and bullets; the fight begins with it.</summary>
    public void ProcessMainGunAttr()
    {
        var fashionId = m_playerCreateParam.gunFashionID;
        if (fashionId == 0)
            fashionId = (uint)ParamConfigMgr.Instance.GetIntParam(FuncIdDef.DefaultGunFashionID);
        if (FashionConfigMgr.Instance.GetFashionConfig(fashionId) is { } gun)
        {
            WeaponSkillId = gun.RelationSkillID;
            AddBuild(gun.BuildID, 0);
        }
        // Effects add up: with a gunGunEffectID of 3, the rows with EffectID 1, 2 and 3 all give
        // their builds, not the third alone.
        foreach (var row in GunConfigMgr.Instance.GetGunBuildConfigList())
            if (m_playerCreateParam.gunGunEffectID >= row.EffectID)
                AddBuild(row.BuildID, 0);

        AddGunStars();
        // Levels add up as well: level 3 brings the impacts of levels 1, 2 and 3, and level 0
        // brings none.
        for (var level = 1; level <= m_playerCreateParam.gunSkillLevel; level++)
            SkillAttr!.GunAttr.AddAttrImpact(GunConfigMgr.Instance.GetGunSkillConfig(level)?.ImpactData, -1);

        ProcessGunBuild();
        // The refreshes stand at the end so that they take in everything added above: fashion,
        // effects, stars, levels and bullets.
        SkillAttr!.GunAttr.RefreshAttr();
        ActorData.RefreshAttr();
    }

    /// <summary>Gives the gun the builds of the bullets that lie in the player's and the pets' bags now.</summary>
    public void ProcessGunBuild()
    {
        // The list has one entry for each build added, so a build that two bullets gave is removed
        // twice. The second argument has to match the 0 used in AddBulletBuild.
        foreach (var build in m_gunBuildList)
            RmvBuild(build, 0);
        m_gunBuildList.Clear();
        foreach (var item in m_player.GetMergeBagData()?.AllInBagItemDatas ?? [])
            if (item.ItemType == BATTLE_BAG_ITEM_TYPE_BULLET)
                AddBulletBuild(item.ItemID, item.MergeLv);
        // Only pets whose battle row says IsBattle lend their bullets; a pet without a row is
        // passed over.
        foreach (var pet in m_player.m_petMergeBagMgr?.m_petRunData ?? [])
            if (m_player.GetPetBattleCfg(pet.PetID) is { IsBattle: true })
                AddPetBullets(pet);
    }

    /// <summary>Gives the gun the effects of the bag's cells that aim at it now.</summary>
    public void ProcessGunGridEffect()
    {
        // Mirrors the AddBuild call below, with the same affix and the same ActorID.
        foreach (var affix in m_curGridEffectAffixIdList)
            RmvBuild(affix, ActorID);
        m_curGridEffectAffixIdList.Clear();
        // TryCount decides by these counters whether an effect is let in, so they start afresh;
        // otherwise the counts of the last run would weigh on this one.
        ClearGridEffectCnt();
        foreach (var item in m_player.GetMergeBagData()?.AllInBagItemDatas ?? [])
        {
            foreach (var link in m_player.m_bagGridEffectDataMgr.GetTargetItemLinkDataList(item.uid) ?? [])
            {
                // The order of the two tests matters: a link without an effect row is skipped
                // before it can be counted. Only effects that pass both are added and remembered
                // for removal.
                if (link.EffectData?.EffectCfg is not { } effect || !m_gridEffectCounters.TryCount(effect.EffectID))
                    continue;
                AddBuild(effect.AffixID, ActorID);
                m_curGridEffectAffixIdList.Add(effect.AffixID);
                Context.logic.SendVisualEvent(EntityVisualEvent.LEVEL_BAGITEM_FUNC_EFF_TRG, item.uid);
            }
        }
    }

    public void ClearGridEffectCnt() => m_gridEffectCounters.Clear();

    private void AddGunStars()
    {
        foreach (var star in m_playerCreateParam.m_gunFashionStarDatas)
        {
            var row = FashionConfigMgr.Instance.GetFashionUpStarConfig(star.FashionID, (int)star.StarLevel);
            // A missing row is reported but doesn't stop the loop; the other stars still count.
            if (row == null)
                BLogger.EditorWarning("找不到枪械升星配置: gunFashion{0}，startLevel{1}", star.FashionID, star.StarLevel);
            SkillAttr!.GunAttr.AddAttrImpact(row?.ImpactData, -1);
        }
    }

    private void AddPetBullets(BattlePetRunData pet)
    {
        foreach (var weapon in pet.PetBagWeaponList ?? [])
            if (BattleBagCfgMgr.Instance.GetBagItemCfg(weapon.ItemID) is { ItemType: BATTLE_BAG_ITEM_TYPE_BULLET })
                AddBulletBuild(weapon.ItemID, weapon.Mergelevel);
    }

    private void AddBulletBuild(int itemId, int mergeLv)
    {
        // A missing merge row or a BuildID of 0 returns before the list is touched, so
        // m_gunBuildList holds just what ProcessGunBuild has to take back.
        if (BattleBagCfgMgr.Instance.GetItemMergeCfg(itemId, mergeLv) is not { BuildID: not 0 } row)
            return;
        AddBuild(row.BuildID, 0);
        m_gunBuildList.Add(row.BuildID);
    }
}
