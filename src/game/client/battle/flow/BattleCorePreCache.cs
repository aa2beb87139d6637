namespace Holm.Game;

using Holm.Battle;

/// <summary>Finds out what a stage will show, and makes one of each while the loading screen is up, so that no fight stumbles over its first blast.</summary>
public sealed class BattleCorePreCache
{
    private const int PerFrame = 4;

    private readonly HashSet<string> m_preloadList = [];
    private readonly HashSet<uint> m_mergeSkill = [],
        m_mergeMonsterId = [];

    public IReadOnlyCollection<string> PreloadList => m_preloadList;

    public void CollectPreloadList(StartLevelParam startParam)
    {
        m_preloadList.Clear();
        m_mergeSkill.Clear();
        m_mergeMonsterId.Clear();
        foreach (var wave in BattleConfigMgr.Instance.GetLevelWaveCfg(startParam.m_levelID) ?? [])
        foreach (var row in BattleConfigMgr.Instance.GetMonsterPoolCfgs((uint)wave.MonsterPoolID) ?? [])
            CollectMonster(row.MonsterID);
        foreach (var player in startParam.m_battlePlayerCreateParam)
            CollectPlayer(player);
    }

    /// <summary>Steps for the loading routine: how much is done, from 0 to 1.</summary>
    public IEnumerable<float> SyncPreloadAsset()
    {
        var done = 0;
        foreach (var path in m_preloadList)
        {
            WorldObjects.Free(WorldObjects.Alloc(path));
            if (++done % PerFrame == 0)
                yield return done / (float)m_preloadList.Count;
        }
    }

    private void CollectPlayer(BattlePlayerCreateParam player)
    {
        CollectFashion(player.mainGunFashionID, ResDef.FuncIdDef.DefaultGunFashionID);
        CollectFashion(player.fashionID, ResDef.FuncIdDef.DefaultClothFashionID);
        CollectFashion(player.wallFashionID, ResDef.FuncIdDef.DefaultWallFashionID);
        foreach (var weapon in player.PickWeaponData)
            CollectSkill((uint)(BagWeaponConfigMgr.Instance.GetBagWeaponConfig((int)weapon.weaponId)?.SkillID ?? 0));
        foreach (var build in player.BuildIDs)
            CollectBuild(build);
        foreach (var pet in player.PetDatas)
            CollectModel(PetConfigMgr.Instance.GetPetBaseCfg(pet.PetID)?.ModelID ?? 0);
    }

    private void CollectFashion(uint fashionId, ResDef.FuncIdDef otherwise)
    {
        if (fashionId == 0)
            fashionId = (uint)ParamConfigMgr.Instance.GetIntParam((int)otherwise);
        if (FashionConfigMgr.Instance.GetFashionConfig(fashionId) is not { } fashion)
            return;
        CollectModel(fashion.ModelID);
        CollectSkill(fashion.RelationSkillID);
        CollectBuild(fashion.BuildID);
    }

    private void CollectMonster(uint id)
    {
        if (id == 0 || !m_mergeMonsterId.Add(id) || MonsterConfigMgr.Instance.GetMonsterCfg(id) is not { } monster)
            return;
        CollectModel(monster.ModelID);
        foreach (var skill in monster.Skills)
            CollectSkill(skill);
    }

    private void CollectModel(uint modelId)
    {
        if (modelId == 0 || ModelConfigMgr.Instance.GetModelConfig(modelId) is not { } model)
            return;
        Add(model.ModelFile);
        Add(model.HitEffect);
        Add(model.DeathEffect.Path);
    }

    private void CollectBuild(uint build)
    {
        if (build == 0 || SkillConfigMgr.Instance.GetBuildConfig(build) is not { } row)
            return;
        foreach (var group in BuildConfigMgr.Instance.GetAffixSkillEffectGourpCfgs(row.GroupID) ?? [])
            if (group.AffixEffectType == 1)
                CollectSkill(BuildConfigMgr.Instance.GetAffixSkillEffectCfg(group.AffixEffectLinkID)?.SkillID ?? 0);
    }

    /// <summary>Each skill once, which also ends the circle of those that summon their own casters.</summary>
    private void CollectSkill(uint skillId)
    {
        if (skillId == 0 || !m_mergeSkill.Add(skillId))
            return;
        foreach (var buff in SkillConfigMgr.Instance.GetSkillBaseConfig(skillId)?.BuffID ?? [])
            CollectBuff(buff);
        var timelineId = SkillConfigMgr.Instance.GetSkillDispIdBySkillId(skillId);
        if (timelineId == 0 || SkillDispConfigMgr.Instance.GetSkillDispData(timelineId) is not { } timeline)
            return;
        foreach (var element in timeline.m_allElemEffect ?? [])
            Add(element.m_effectInfo.m_templatePath);
        foreach (var element in timeline.m_allElemBullet ?? [])
            Add(element.m_bulletData.m_bulletEffect.m_templatePath);
        foreach (var element in timeline.m_allElemShootPoint ?? [])
            Add(element.m_effectInfo.m_templatePath);
        foreach (var element in timeline.m_allElemLightChain ?? [])
            Add(element.m_chainData.m_lightingEffect.m_templatePath);
        foreach (var element in timeline.m_allElemBuff ?? [])
            CollectBuff(element.m_buffId);
        foreach (var element in timeline.m_allElemSummonNpc ?? [])
            CollectMonster(element.m_npcResID);
    }

    private void CollectBuff(int buffId)
    {
        if (buffId <= 0 || BuffConfigMgr.Instance.GetBuffVisualConfig(buffId, 1) is not { } visual)
            return;
        foreach (var effect in visual.Effect)
            Add(effect.Effect);
    }

    private void Add(string path)
    {
        if (path != "")
            m_preloadList.Add(path);
    }
}
