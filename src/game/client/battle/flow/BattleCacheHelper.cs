/*
 * Builds the list of what a stage will need, by following IDs through the config tables. Collect
 * makes a fresh helper, starts from the fixed effects and sounds, then walks the map, the monster
 * waves and each player, and returns the metadata that the methods here write into. Players,
 * items, gems and monsters all lead to skills and buffs, and a skill's timeline can summon
 * monsters whose skills are walked in turn. The two visited sets live as long as the helper and
 * keep that recursion finite. An ID of 0 means nothing is set and is skipped.
 */
namespace Holm.Game;

using Holm.Battle;
using FuncIdDef = ResDef.FuncIdDef;

/// <summary>Walks the tables from a stage's monsters and players down to models, effects, icons and sounds. A missing row ends only its own branch.</summary>
public sealed class BattleCacheHelper
{
    /// <summary>
    /// Equal numbers with unrelated uses: the first is compared with a group's AffixEffectType, the
    /// second is passed to the lookup of hit sounds.
    /// </summary>
    private const int SkillAffix = 1,
        PlainHit = 1;

    /// <summary>
    /// Collected for each stage, since no row of a monster, weapon or skill reached from here has
    /// to name them.
    /// </summary>
    private static readonly CommonEffectID[] NEED_PRELOAD_EFFECTIDS =
    [
        CommonEffectID.EffectMergeBagItemSucc,
        CommonEffectID.EffectBagItemAddGold_S,
        CommonEffectID.EffectBagItemAddGold_M,
        CommonEffectID.EffectBagItemAddGold_L,
        CommonEffectID.EffectBagFlyGold,
        CommonEffectID.BattleWishPoolRecovery,
        CommonEffectID.BattleWishPoolAddEnergy,
        CommonEffectID.BattleWishPoolEnergyFly,
        CommonEffectID.BattleSuperWeaponFly,
        CommonEffectID.BattleSuperWeaponMergeSucc,
    ];

    // What every fight plays, whoever is in it.
    private static readonly SysEffectSoundID[] s_sounds =
    [
        .. SkillImpactCmptVisual.m_wallAudio,
        SysEffectSoundID.SysSoundBattleHurt,
        SysEffectSoundID.SysSoundCriticalHit,
        SysEffectSoundID.SysSoundFuBenHuoBi,
        SysEffectSoundID.SysSoundBattleSelectSkillClick,
    ];

    /// <summary>
    /// The single output: each branch adds to it, and Collect hands it to the caller when the walk
    /// is over.
    /// </summary>
    private readonly BattleCacheMetaData m_meta = new();

    // Each is visited once, which also ends the circle of skills that summon their own casters.
    private readonly HashSet<uint> m_mergeSkill = [],
        m_mergeMonsterId = [];

    /// <summary>
    /// A null map costs only the map's own effects; monsters and players are still collected.
    /// </summary>
    public static BattleCacheMetaData Collect(StartLevelParam startParam, LevelMapConfig? map)
    {
        var helper = new BattleCacheHelper();
        foreach (var effect in NEED_PRELOAD_EFFECTIDS)
            helper.CollectEffectId((uint)effect);
        foreach (var sound in s_sounds)
            helper.m_meta.AddSound((int)sound);
        foreach (var drop in DropItemConfigMgr.Instance.All)
            helper.m_meta.AddResPath(drop.ModelPath);
        helper.CollectSceneEffectMeta(map);
        helper.CollectMonsterWaveMeta(startParam.m_levelID);
        // The wallet's item isn't among a player's picked weapons, so it is walked here by itself.
        helper.CollectBagItem(Params.Int(FuncIdDef.WalletItemID));
        startParam.m_battlePlayerCreateParam.ForEach(helper.CollectPlayer);
        return helper.m_meta;
    }

    private void CollectPlayer(BattlePlayerCreateParam player)
    {
        // The model depends on the body as well as the clothes. It is looked up with the ID of the
        // row that was found, because player.fashionID may be 0 while the default is worn.
        if (CollectFashion(player.fashionID, FuncIdDef.DefaultClothFashionID) is { } clothes)
            CollectModelId(ModelConfigMgr.Instance.GetFashionModelId((RoleBodyType)player.bodyType, clothes.FashionID));
        // Without a fashion row the model ID becomes 0, which CollectModelId ignores.
        CollectModelId(CollectFashion(player.bagFashionID, FuncIdDef.DefaultBagFashionID)?.ModelID ?? 0);
        CollectWallFashion(player.wallFashionID);
        CollectMainGunFashion(player.mainGunFashionID);

        foreach (var weapon in player.PickWeaponData)
            CollectBagWeaponMeta((int)weapon.weaponId);
        foreach (var build in player.SelectedBuildIdList)
            CollectAffixIdMeta((uint)build);
        // A build may also stand in SelectedBuildIdList. Walking it twice does no harm, as its
        // skills are stopped by m_mergeSkill the second time.
        player.BuildIDs.ForEach(CollectAffixIdMeta);
        foreach (var gem in player.GemList)
            CollectGemIdMeta((int)gem);
        foreach (var pet in player.PetDatas)
            if (pet.PetID != 0)
                CollectModelId(PetConfigMgr.Instance.GetPetBaseCfg(pet.PetID)?.ModelID ?? 0);
    }

    /// <summary>
    /// Only 0 is replaced by the default. An ID that is set but has no row gives null, and the
    /// default isn't tried. The fashion's skill and build are collected here, so callers add just
    /// the looks.
    /// </summary>
    private FashionConfig? CollectFashion(uint fashionId, FuncIdDef otherwise)
    {
        if (FashionConfigMgr.Instance.GetFashionConfig(fashionId != 0 ? fashionId : Params.UInt(otherwise)) is not { } fashion)
            return null;
        CollectSkillCache(fashion.RelationSkillID);
        CollectAffixIdMeta(fashion.BuildID);
        return fashion;
    }

    private void CollectWallFashion(uint fashionId)
    {
        if (CollectModelId(CollectFashion(fashionId, FuncIdDef.DefaultWallFashionID)?.ModelID ?? 0) is not { } wall)
            return;
        // The wall has a picture for each stage of damage, and the stage's number is the key: 1, 2
        // and 3 with the same frame file. A picture that isn't found is passed on as an empty
        // name.
        for (var stage = WallSkinStage.WALL_STAGE_1; stage <= WallSkinStage.WALL_STAGE_3; stage++)
            m_meta.AddIconName(BattleModels.FindWall(wall.FrameConfigFile, $"{(int)stage}")?.name ?? "");
    }

    private void CollectMainGunFashion(uint fashionId)
    {
        // A gun's model stands in the table of weapon models, so CollectModelId can't be used. If
        // that row is missing, the fashion's skill and build have been collected already.
        if (
            CollectFashion(fashionId, FuncIdDef.DefaultGunFashionID) is not { } fashion
            || ModelConfigMgr.Instance.GetWeaponModelConfig(fashion.ModelID) is not { } gun
        )
            return;
        m_meta.AddResPath(gun.ModelData.ModelFile);
        CollectFashionEffectId(gun.ModelData.EffectID);
    }

    private void CollectBagWeaponMeta(int weaponId)
    {
        // Comes before the weapon's row is looked up, so an item without such a row still brings
        // its merge levels.
        CollectBagItem(weaponId);
        if (BagWeaponConfigMgr.Instance.GetBagWeaponConfig(weaponId) is not { } weapon)
            return;
        CollectSkillCache((uint)weapon.SkillID);
        CollectBuffCache((int)weapon.BuffID);
    }

    private void CollectBagItem(int itemId)
    {
        if (itemId == 0)
            return;
        // All merge levels are taken, since an item can be merged upwards during the fight and
        // each level has its own build and icons.
        foreach (var level in BattleBagCfgMgr.Instance.GetBattleBagItemMergeCfgList(itemId) ?? [])
        {
            CollectAffixIdMeta((uint)level.BuildID);
            m_meta.AddIconName(level.Icon);
            m_meta.AddIconName(level.UIIcon);
        }
    }

    private void CollectGemIdMeta(int gemId)
    {
        if (ItemConfigMgr.Instance.GetGemBaseConfig(gemId) is not { } gem)
            return;
        CollectAffixIdMeta((uint)gem.BuildID);
        CollectBuffCache((int)gem.BuffID);
        foreach (var skill in gem.LinkSkill)
            CollectSkillCache((uint)skill);
    }

    private void CollectSceneEffectMeta(LevelMapConfig? map)
    {
        foreach (var effect in map?.MapEffectInfos ?? [])
            m_meta.AddResPath(effect.EffectPath);
    }

    private void CollectMonsterWaveMeta(uint levelId)
    {
        // The same monster often stands in several waves; m_mergeMonsterId lets it through once.
        foreach (var wave in BattleConfigMgr.Instance.GetLevelWaveCfg(levelId) ?? [])
        foreach (var row in BattleConfigMgr.Instance.GetMonsterPoolCfgs((uint)wave.MonsterPoolID) ?? [])
            CollectMonster(row.MonsterID);
    }

    private void CollectMonster(uint id)
    {
        // The ID is marked before the skills are walked. If skill 10 summons monster 5, and 5
        // casts 10, the second visit to 10 returns at once instead of recursing without end.
        if (id == 0 || !m_mergeMonsterId.Add(id) || MonsterConfigMgr.Instance.GetMonsterCfg(id) is not { } monster)
            return;
        CollectModelId(monster.ModelID);
        // Only the first skill counts here, and a monster without skills adds none.
        // BattleCorePreCache later hands this set to BattleReserves.Make.
        m_meta.m_crowdSkills.UnionWith(monster.Skills.Take(1));
        foreach (var skill in monster.Skills)
            CollectSkillCache(skill);
    }

    /// <summary>
    /// Returns the row so that a caller can read more from it, as the wall does with its frame
    /// file; null for 0 or a missing row.
    /// </summary>
    private ModelConfig? CollectModelId(uint modelId)
    {
        if (modelId == 0 || ModelConfigMgr.Instance.GetModelConfig(modelId) is not { } model)
            return null;
        m_meta.AddResPath(model.ModelFile);
        m_meta.AddResPath(BattleModels.FindRig(model));
        if (model.HitEffect != "")
            foreach (var hit in SkillImpactCmptVisual.GetHitEffects(model.HitEffect))
                m_meta.AddResPath(hit);
        m_meta.AddResPath(model.DeathEffect.Path);
        // Kept a second time because BattleCorePreCache.AtOnce asks this set how many copies to
        // stock: 10 for a death effect, where an ordinary path gets 1.
        m_meta.m_deathEffects.Add(model.DeathEffect.Path);
        // The frame file is taken only for ShowType 0; for other values it is left out even if the
        // row names one.
        if (model.ShowType == 0 && model.FrameConfigFile != "")
            m_meta.AddResPath(FrameSpriteManager.GetPath(model.FrameConfigFile));
        CollectEffectId((uint)model.RelifeEffID);
        CollectFashionEffectId(model.SelfEffectId);
        m_meta.AddSound((int)model.DeathEffectSound);
        if (model.HitSoundMatId > 0)
            AudioConfigMgr.Instance.GetHitSoundId(PlainHit, model.HitSoundMatId)?.ForEach(row => m_meta.AddSound(row.SoundID));
        return model;
    }

    private void CollectEffectId(uint id)
    {
        if (id != 0 && CommonEffectConfigMgr.Instance.GetCommonEffectConfig(id) is { } effect)
            m_meta.AddResPath(effect.EffectPath);
    }

    private void CollectFashionEffectId(uint effectId)
    {
        // One ID can stand for several rows, and the path of each is added.
        if (effectId != 0)
            ModelConfigMgr.Instance.GetFashionKindEffectCfg(effectId, true)?.ForEach(row => m_meta.AddResPath(row.Path));
    }

    private void CollectAffixIdMeta(uint affixId)
    {
        if (affixId == 0 || SkillConfigMgr.Instance.GetBuildConfig(affixId) is not { } build)
            return;
        foreach (var group in BuildConfigMgr.Instance.GetAffixSkillEffectGourpCfgs(build.AffixEffectGroupID) ?? [])
        {
            // Groups of another type are passed over before their link is looked up, since only
            // this type's link is read as a row of skill effects.
            if (
                group.AffixEffectType != SkillAffix
                || BuildConfigMgr.Instance.GetAffixSkillEffectCfg(group.AffixEffectLinkID) is not { } effect
            )
                continue;
            // Any of the three may be 0; the methods called here sort that out.
            CollectSkillCache(effect.SkillID);
            CollectBuffCache(effect.BuffID1);
            CollectBuffCache(effect.BuffID2);
        }
    }

    /// <summary>What its sub-skills add stands in the same timeline.</summary>
    private void CollectSkillCache(uint skillId)
    {
        if (skillId == 0 || !m_mergeSkill.Add(skillId))
            return;
        // Buffs named by the skill itself are collected even when it has no timeline.
        foreach (var buff in SkillConfigMgr.Instance.GetSkillBaseConfig(skillId)?.BuffID ?? [])
            CollectBuffCache(buff);
        var timelineId = SkillConfigMgr.Instance.GetSkillDispIdBySkillId(skillId);
        if (timelineId != 0 && SkillDispConfigMgr.Instance.GetSkillDispData(timelineId) is { } timeline)
            CollectSkillDispCache(timeline);
    }

    private void CollectSkillDispCache(SkillDispData timeline)
    {
        // Each list of a timeline may be null, which counts as empty.
        foreach (var element in timeline.m_allElemEffect ?? [])
        {
            SkillEffectInfo[] looks =
            [
                element.m_effectInfo,
                element.m_effectInfo2,
                element.m_effectInfo3,
                element.m_effectInfo4,
                element.m_effectInfoBack,
            ];
            Array.ForEach(looks, look => m_meta.AddResPath(look.m_templatePath));
        }
        foreach (var element in timeline.m_allElemBullet ?? [])
        {
            var bullet = element.m_bulletData;
            SkillBulletEffect[] looks = [bullet.m_bulletEffect, bullet.m_bulletEffect2, bullet.m_bulletEffect3, bullet.m_bulletEffect4];
            Array.ForEach(looks, look => m_meta.AddResPath(look.m_templatePath));
        }
        foreach (var element in timeline.m_allElemShootPoint ?? [])
            m_meta.AddResPath(element.m_effectInfo.m_templatePath);
        foreach (var element in timeline.m_allElemLightChain ?? [])
        {
            m_meta.AddResPath(element.m_chainData.m_startEffect.m_templatePath);
            m_meta.AddResPath(element.m_chainData.m_lightingEffect.m_templatePath);
        }
        foreach (var element in timeline.m_allElemSound ?? [])
            m_meta.AddSound(element.m_audioConfig.m_soundResId);
        foreach (var element in timeline.m_allElemBuff ?? [])
            CollectBuffCache(element.m_buffId);
        // Closes the circle: the summoned monster's skills lead back to CollectSkillCache. Both
        // visited sets are needed for this step to end.
        foreach (var element in timeline.m_allElemSummonNpc ?? [])
            CollectMonster(element.m_npcResID);
    }

    /// <summary>
    /// Needs no visited set, because a buff leads only to paths and never back to skills. Zero and
    /// negative IDs are ignored.
    /// </summary>
    private void CollectBuffCache(int buffId)
    {
        if (buffId <= 0 || BuffConfigMgr.Instance.GetBuffVisualConfig(buffId, 1) is not { } visual)
            return;
        foreach (var effect in visual.Effect)
            m_meta.AddResPath(effect.Effect);
        // Played when the buff ends, and held apart from the list above, so it has to be added
        // separately.
        m_meta.AddResPath(visual.EndEffect.Effect);
    }
}
