namespace Holm.Battle;

/// <summary>The player's builds, and the attributes and buffs that the player brings along.</summary>
public sealed partial class BattlePlayer
{
    /// <summary>When a build is given. Others come at both moments.</summary>
    private const byte AtGameplayStart = 0;
    private const byte AtFightStart = 1;

    private const int FirstStage = 1;
    private const int TrialBuffEffect = 2;

    private FTimer? m_delayTriggerRandomSkillEventimer;

    /// <summary>How often the player has started a tower run anew.</summary>
    public int ResetBagWeaponCnt { get; private set; }

    private bool IsNewRun => Context.logic.GetCurProgress() == FirstStage && ReliveNum == 0;

    /// <summary>Offers builds; with a delay after the bag has moved out of sight.</summary>
    public void TriggerRandomSkillEvent(bool delay)
    {
        if (!delay)
        {
            OfferBuilds();
            return;
        }
        m_delayTriggerRandomSkillEventimer = Context.timerMgr.CreateOnceTimer(
            "TriggerRandomSkillEvent",
            ParamConfigMgr.Instance.GetFloatParam(FuncIdDef.MergeBagUImoveTime),
            OfferBuilds
        );
    }

    public void TriggerRandomOtherBuildEvent(uint libraryID)
    {
        if (PlayerEntity != null)
            m_randomBuildCtrl.RequestRandomOtherBuild(PlayerEntity.ActorID, libraryID);
    }

    public void TriggerBuilBoxRandomSkillEvent(uint libraryID, uint learnNum)
    {
        if (PlayerEntity != null)
            m_randomBuildCtrl.RequestRandomBoxBuild(PlayerEntity.ActorID, libraryID, learnNum);
    }

    /// <summary>The player has chosen one build of an offer.</summary>
    public void CheckAndSelectSkill(uint gid, int index)
    {
        var offer = m_randomBuildCtrl.CheckAndRmvSkill(gid);
        if (offer != null && (uint)index < (uint)offer.BuildIDs.Count)
            m_randomBuildCtrl.SelectBuild(offer.BuildIDs[index], true);
        m_randomBuildCtrl.CheckCacheSkill();
    }

    /// <summary>The player has opened a box.</summary>
    public void CheckAndSelectBoxSkill(uint gid, int learnCount)
    {
        if (m_randomBuildCtrl.CheckAndRmvSkill(gid, isBox: true) is { } offer && offer.BuildIDs.Count == learnCount)
            SelectAll(offer);
        m_randomBuildCtrl.CheckCacheSkill();
    }

    /// <summary>The player takes all builds of an offer, as often as the battle allows.</summary>
    public void CheckAndSelectAllSkill(uint gid)
    {
        if (!TryUseLimit(BattleParamFuncIdDef.ADGetAllSkillCnt))
            return;
        if (m_randomBuildCtrl.CheckAndRmvSkill(gid) is { } offer)
            SelectAll(offer);
        m_randomBuildCtrl.CheckCacheSkill();
    }

    /// <summary>Gives what the player's costume, weapons and elements bring, and the build of the weapon that was kept from the last battle.</summary>
    public void ProcessMergeBuildID()
    {
        if (PlayerEntity == null)
            return;
        foreach (var id in ListMergeBuilds())
            if (!IsTriggered(id, AtFightStart))
                m_affixDataMgr.AddAffix(id, 0, IsNewRun);
        // In later stages it comes back with the selected ones.
        var kept = (uint)m_createParam.BattleAfterKeepWeapon.BuildID;
        if (kept != 0 && !m_randomBuildCtrl.GetSelectedBuildIdList().Contains(kept))
            m_randomBuildCtrl.SelectBuild(kept, IsNewRun);
    }

    public void ProcessBuildID()
    {
        if (PlayerEntity == null)
            return;
        foreach (var id in ListBuilds())
            if (!IsTriggered(id, AtGameplayStart))
                m_affixDataMgr.AddAffix(id, 0, IsNewRun);
    }

    /// <summary>Gives the player's weapons all builds that their levels have unlocked, but those that they have by themselves.</summary>
    public void LearnBagWeaponAllUnlockBuild()
    {
        if (!Context.logic.CurIsFirstStage() || ReliveNum != 0)
            return;
        foreach (var weapon in m_createParam.PickWeaponData)
        foreach (var row in BattleBagCfgMgr.Instance.GetSkillUnlockCfgList((int)weapon.weaponId))
            if (weapon.Lv >= row.UnlockLv && m_affixDataMgr.GetAffixSelectTimes((uint)row.BuildID) == 0)
                m_randomBuildCtrl.SelectBuild((uint)row.BuildID, true);
    }

    public void ProcessGemAttr()
    {
        var player = PlayerEntity!;
        foreach (var gem in ListGems())
        {
            player.SkillAttr!.GemAttr.AddAttrImpact(gem.AttrLibraryID);
            m_affixDataMgr.AddAffix((uint)gem.BuildID, 0, true);
        }
        player.SkillAttr!.GemAttr.RefreshAttr();
    }

    public void AddGemBuff()
    {
        foreach (var gem in ListGems())
            if (gem.BuffID > 0)
                AddAllEntityBuff(gem.BuffID, BuffSource.FromGem);
    }

    public void AddLevelBuff()
    {
        if (Context.logic.LogicType != BattleLevelLogicType.TrialType)
            return;
        foreach (var id in Context.logic.GetTrialData().m_effectIDList)
            if (LevelCfgMgr.Instance.GetTrialRandEffectCfg(id) is { Type: TrialBuffEffect } effect)
                AddAllEntityBuff(effect.BuffID, BuffSource.FromTrial);
    }

    public void ProcessGlobalAttr()
    {
        var attributes = PlayerEntity!.SkillAttr!.GlobalAttr;
        foreach (var data in m_createParam.GlobalAttrList)
            attributes.AddAttrImpact(
                new ResAttrImpactData
                {
                    DataType = data.DataType,
                    AddType = data.AddType,
                    Value = data.Value,
                },
                -1
            );
        attributes.RefreshAttr();
    }

    public void ProcessGridBuild() => m_mergeBagMgr.ProcessGridBuild();

    public void ProcessBagWeaponElement()
    {
        foreach (var weapon in m_bagWeaponList)
        {
            if (!weapon.IsReadyToFight)
                weapon.ProcessElementBuild();
            weapon.IsReadyToFight = true;
        }
    }

    /// <summary>Adds an attribute library to an actor's gameplay skills, so many times.</summary>
    public void GPSkillAddGPAttrByEntity(ActorEntity? entity, uint attrLibraryID, FP ratio)
    {
        if (entity == null || entity.SkillAttr == null || ratio == FP.Zero)
            return;
        foreach (var row in AttrDataCfgMgr.Instance.GetCommAttrLibCfg(attrLibraryID) ?? [])
            entity.SkillAttr.GPAttr.AddAttrImpact(row.AttrData, ratio);
        entity.SkillAttr.GPAttr.RefreshAttr();
    }

    /// <summary>Starts a tower run anew, as often as the game allows: an empty bag, the tower's gold, and every draw as at first.</summary>
    public void ResetBagWeaponData()
    {
        if (
            Context.logic.LogicType != BattleLevelLogicType.TowerType
            || ResetBagWeaponCnt >= ParamConfigMgr.Instance.GetIntParam(FuncIdDef.TowerResetCnt)
        )
            return;
        ResetBagWeaponCnt++;
        ReBuildMergeBuildID();
        m_mergeBagMgr.ResetBagWeapon();
        m_petMergeBagMgr.ResetPetRunData();
        m_randomItemMgr.ClearRandomData();
        if (LevelCfgMgr.Instance.GetTowerCfg(Context.logic.GetCurProgress()) is not { } floor)
            return;
        Gold = floor.MoneyCnt;
        Tell(EntityVisualEvent.LEVEL_PLAYER_GOLD_CHG, canMerged: true);
        Tell(EntityVisualEvent.PLAYER_RESET_BAG_WEAPON, canMerged: true);
    }

    private static bool IsTriggered(uint buildId, byte moment) =>
        BuildConfigMgr.Instance.GetBuildConfig(buildId) is { } build && build.TriggerType == moment;

    private void OfferBuilds()
    {
        if (PlayerEntity != null)
            m_randomBuildCtrl.RequestRandomSkill(PlayerEntity.ActorID);
    }

    private void SelectAll(RandomBuildNormalData offer)
    {
        foreach (var id in offer.BuildIDs)
            m_randomBuildCtrl.SelectBuild(id, true);
    }

    private void ReBuildMergeBuildID()
    {
        if (PlayerEntity == null)
            return;
        foreach (var id in ListBuilds())
        {
            if (IsTriggered(id, AtFightStart))
                continue;
            m_affixDataMgr.RmvAffix(id, 0);
            m_affixDataMgr.AddAffix(id, 0, true);
        }
    }

    /// <summary>The costume's build, the player's own ones, and those that weapons have from the start.</summary>
    private List<uint> ListBuilds()
    {
        var builds = new List<uint>();
        if (FashionConfigMgr.Instance.GetFashionConfig(PlayerEntity!.FasionID) is { } costume)
            builds.Add(costume.BuildID);
        builds.AddRange(m_createParam.BuildIDs);
        builds.AddRange(GetBagDefaultGetBuildIdList());
        builds.RemoveAll(id => id == 0);
        return builds;
    }

    private List<uint> ListMergeBuilds()
    {
        var builds = ListBuilds();
        foreach (var weapon in m_createParam.PickWeaponData)
        foreach (var id in weapon.ElementIDList)
            if (BattleBagCfgMgr.Instance.GetElementBaseCfg((uint)id) is { BuildID: not 0 } element)
                builds.Add((uint)element.BuildID);
        return builds;
    }

    /// <summary>What the picked weapons give by themselves, as far as the player doesn't have it.</summary>
    private List<uint> GetBagDefaultGetBuildIdList()
    {
        var builds = new List<uint>();
        foreach (var weapon in m_createParam.PickWeaponData)
        {
            foreach (var row in BattleBagCfgMgr.Instance.GetSkillUnlockCfgList((int)weapon.weaponId))
            {
                if (row is not { BuildID: not 0, IsDefaultGet: not 0 } || weapon.Lv < row.UnlockLv)
                    continue;
                if (m_affixDataMgr.GetAffixSelectTimes((uint)row.BuildID) == 0)
                    builds.Add((uint)row.BuildID);
            }
        }
        return builds;
    }

    private List<GemBaseConfig> ListGems()
    {
        var gems = new List<GemBaseConfig>();
        foreach (var itemId in m_createParam.GemList)
            if (ItemConfigMgr.Instance.GetGemBaseConfig(itemId) is { } gem)
                gems.Add(gem);
        return gems;
    }

    private void AddAllEntityBuff(int buffID, BuffSource from)
    {
        PlayerEntity!.BuffMgr.AddBuff(buffID, PlayerEntity, from, 0);
        foreach (var weapon in m_bagWeaponList)
            weapon.BuffMgr.AddBuff(buffID, PlayerEntity, from, 0);
    }
}
