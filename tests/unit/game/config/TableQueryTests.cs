/*
 * Checks a long list of config queries against tables that hold a single row of ones.
 * TableFiles.OfOnes writes those tables, then Cases creates the managers and pairs each query with
 * the answer and log line expected of a miss. The test asks each query twice, first with Known,
 * which has to find something without logging, then with Unknown, which has to give exactly the
 * agreed miss. A new query needs one entry in Cases, made with Silent, Logged or LoggedPair, or
 * with a Case of its own if its message is worded differently.
 */
namespace Holm.Game.Tests.Config;

/// <summary>What each query answers, and whether it logs, when the table has no such row.</summary>
public sealed class TableQueryTests
{
    /// <summary>
    /// OfOnes sets all numbers of a row to 1, so 1 fits whichever field a table is keyed by, and 7
    /// fits none. The expected messages below spell out the 7, in \"key: 7\" or \"id 7\" for
    /// instance, so they have to change along with Unknown.
    /// </summary>
    private const int Known = 1,
        Unknown = 7;

    /// <summary>
    /// Miss is compared as a boxed object, so its type has to be that of the answer: a query
    /// returning uint needs 0u, since a boxed 0 isn't equal to it. A null Log means that the miss
    /// must stay quiet.
    /// </summary>
    private sealed record Case(string Name, Func<int, object?> Ask, object? Miss, string? Log);

    /// <summary>
    /// For queries whose callers may well ask for a row that isn't there: a miss has an agreed
    /// answer, null unless another is given, and logs nothing.
    /// </summary>
    private static Case Silent(string name, Func<int, object?> ask, object? miss = null) => new(name, ask, miss, null);

    /// <summary>
    /// T is the record whose table reports the miss, which needn't be what the query returns: the
    /// slot icon query answers a text but reports EquipTypeConfig. It can't be inferred from the
    /// arguments, so each call has to name it. Pass key where the table isn't keyed by the plain
    /// id.
    /// </summary>
    private static Case Logged<T>(string name, Func<int, object?> ask, object? miss = null, string key = "key: 7") =>
        new(name, ask, miss, $"ERROR get config {typeof(T).FullName} failed, {key}!");

    /// <summary>
    /// For tables that report two separate key parts. Those that pack both parts into one 64-bit
    /// number report a single key and use Logged with s_pair instead, so the choice between the two
    /// follows the message.
    /// </summary>
    private static Case LoggedPair<T>(string name, Func<int, object?> ask, object? miss = null) =>
        Logged<T>(name, ask, miss, "key1: 7, key2: 7");

    /// <summary>
    /// Both halves get the same id, as all fields of the row are 1: Pair(1) is 4294967297, the key
    /// of the one row, and Pair(7) is 30064771079, which no row has.
    /// </summary>
    private static ulong Pair(int id) => ResBinUtil.Make64Key((uint)id, (uint)id);

    /// <summary>
    /// Comes to \"key: 30064771079\", the packed form of 7 and 7 as the log prints it.
    /// </summary>
    private static readonly string s_pair = $"key: {Pair(Unknown)}";
    /// <summary>
    /// A marker, not a value to compare with: IsSame recognises it by reference and then accepts an
    /// empty collection of whatever element type. Writing another empty array as Miss would compare
    /// by Equals and fail.
    /// </summary>
    private static readonly object s_emptyList = Array.Empty<object>();

    /// <summary>
    /// Has to run while the files of OfOnes are mounted, as it already makes the managers and
    /// prepares one of them. The managers are made directly rather than taken from the shared
    /// instances, so their tables start unread on each call.
    /// </summary>
    private static Case[] Cases()
    {
        // Not all misses here are null. Names and descriptions fall back to an empty text, kinds
        // and qualities to 0, and the slot icon to a fixed icon name, which it gives while still
        // logging the missing slot.
        var items = new ItemConfigMgr();
        // Where a query takes a weapon and a star, the weapon stays Known and only the star
        // varies. The miss is then about a star lacking on a weapon that exists, not about an
        // unknown weapon, which the list queries cover.
        var weapons = new BagWeaponConfigMgr();
        // The one manager here that needs a call before it can be asked. Its luck steps answer an
        // empty list on a miss, but its quality list answers null.
        var research = new WeaponCenterCfgMgr();
        var gun = new GunConfigMgr();
        // The shape of an item is reached through the item, so an unknown item is reported as a
        // missing BattleBagItemConfig, while asking for an unknown shape directly reports
        // BattleBagItemGraphDataCfg. Just one line may be logged either way, and the answer is an
        // empty text.
        var bag = new BattleBagCfgMgr();
        var builds = new BuildConfigMgr();
        // C# doesn't check a cast from a number to an enum, so 7 reaches the query as it is,
        // whether or not the enum names it. The other enum queries in the list rely on the same.
        var battle = new BattleConfigMgr();
        var monsters = new MonsterConfigMgr();
        // The plain model query words its message in its own way, hence the Case written out in
        // full. The costume model is looked up by body type and costume packed into one key, and a
        // miss answers 0 as uint.
        var models = new ModelConfigMgr();
        var buffs = new BuffConfigMgr();
        // Two queries on an unknown library differ: the library's own list is null, but the list
        // of its tasks is empty, so only the latter can be looped over unchecked.
        var tasks = new BattleTaskConfigMgr();
        var drops = new DropItemConfigMgr();
        var audio = new AudioConfigMgr();
        var bubbles = new BubbleConfigMgr();
        // The guild parameter answers 0 without a word, unlike those of the trial and the tower,
        // which answer 0 and log.
        var guild = new JiaZuCfgMgr();
        var boss = new JiaZuBossConfigMgr();
        var trial = new ShiLianZhiDiCfgMgr();
        // Library 1 exists in these queries and the chapter is what's missing. The answer then
        // depends on the query: null for the chapter and its tasks, an empty list for the rewards
        // and 0 for the most stars.
        var star = new StarChallengeConfigMgr();
        var fight = new VirtualFightCfgMgr();
        var world = new WorldBossConfigMgr();
        var tower = new ElementTowerConfigMgr();
        // Its message says \"fail id 7!\" where Logged expects \"failed, key: 7!\", so it is
        // written out, as are those of the rewards and the common effects.
        var attributes = new AttrDataConfigMgr();
        // Avatars are asked by the packed key itself, so the query passes Pair(id) and not the id.
        // The plain id 1 wouldn't be the key 4294967297.
        var heads = new HeadConfigMgr();
        // One method name, two behaviours: asked by costume id it logs a miss, asked by costume
        // type and bullet it stays silent.
        var fashion = new FashionConfigMgr();
        var pets = new PetConfigMgr();
        var wish = new StarWishConfigMgr();
        var realm = new JingJieConfigMgr();
        var comics = new ManHuaConfigMgr();
        // The same table is searched by entry and by monster. Both are 1 in its row, and both
        // misses are reported with the same text.
        var codex = new TuJianConfigMgr();
        var levels = new PlayerExpConfigMgr();
        // GetShopConfigs appears twice because its second argument changes the miss: with -1 an
        // unknown currency gives null, with level 1 an empty list.
        var shop = new ShopConfigMgr();
        // An unknown price is logged with both key parts, whereas the number of its steps is
        // quietly 0.
        var ladder = new LadderPriceCfgMgr();
        var looks = new ActivityExtraCfgMgr();
        var missions = new MissionAchieveConfigMgr();
        var ranks = new RankConfigMgr();
        var guides = new GuideCfgMgr();
        // Float and whole parameters fall back to 0 of their own type, so a caller can't tell a
        // missing parameter from one that is 0. The battle parameter gives null instead.
        var parameters = new ParamConfigMgr();
        // Has to come before the cases are asked. Whatever it logs counts against no query, since
        // the test clears the log before each one.
        research.InitWeaponQuaDict();
        return
        [
            Silent("parameter", id => parameters.GetFloatParam(id), 0f),
            Silent("whole parameter", id => parameters.GetIntParam(id), 0),
            Silent("battle parameter", parameters.GetBattleParam),
            Logged<FuncOpenConfig>("function", id => new FuncOpenCfgMgr().GetFuncOpenCfg((uint)id)),
            Logged<ForceGuideConfig>("guide", guides.GetGuideConfig),
            LoggedPair<ForceGuideSequenceCfg>("guide step", id => guides.GetSequenceCfg(id, id)),
            Silent("goods", items.GetGoodsConfig),
            Silent("way", id => items.GetGetGoodsWayConfig((uint)id)),
            Silent("way name", id => items.GetWayName((uint)id), ""),
            Silent("merge rule", id => items.GetItemComposCfg((uint)id)),
            Logged<CurrencyTypeConfig>("currency", id => items.GetCurrencyTypeCfg((CurrencyType)id)),
            Silent("currency of item", id => items.GetCurrencyTypeCfgByItemId((uint)id)),
            Silent("item of reward kind", id => items.GetItemIdByBootyItemType((BootyItemType)id), 0u),
            Silent("equipment", id => items.GetEquipCfg((uint)id)),
            Logged<EquipTypeConfig>("slot", items.GetEquipTypeConfig),
            Logged<EquipTypeConfig>("slot name", id => items.GetRoleEquipPosTypeName((EquipPosDefine)id), ""),
            Logged<EquipTypeConfig>("slot icon", items.GetEquipTypeSlotIcon, "ty_icon_part_mz_b"),
            Silent("equipment level", id => items.GetEquipUpLevelCfg((uint)id, (uint)id)),
            Silent("highest equipment level", id => items.GetEquipMaxUpLevelConfig((uint)id)),
            Silent("prefix", id => items.GetEquipPrefixParamCfg((uint)id, (uint)id)),
            Silent("reforging", id => items.GetEquipReforgeCfg((uint)id, (uint)id, (uint)id)),
            Silent("fixed equipment", id => items.GetEquipBootyCfg((uint)id)),
            Silent("quality set", id => items.GetEquipQualitySuitCfg((uint)id, (uint)id)),
            Silent("equipment star", id => items.GetEquipUpStarLvConfig((EquipPosDefine)id, (uint)id)),
            Silent("gem", items.GetGemBaseConfig),
            Silent("gem kind", id => items.GetGemBaseConfigSkillType(id), 0),
            Silent("gem quality", id => items.GetGemBaseConfigQuality(id), 0),
            Silent("gem description", id => items.GetGemBaseConfigDesc((uint)id), ""),
            Silent("gem merge", items.GetGemComposeConfig),
            Silent("gem roll", items.GetGemRollConfig),
            Silent("roll of gem", id => items.GetGemRollConfigByItemId((uint)id)),
            Silent("gem can roll", id => items.CheckCanRoll((uint)id), false),
            Logged<WeaponElementBaseConfig>("element", id => items.GetWeaponElementBaseCfg((uint)id)),
            Logged<WeaponElementRefreshConfig>("element kind", items.GetWeaponElementRefreshCfg),
            Logged<WeaponElementXiLianConfig>("element recast", items.GetWeaponElementXiLianCfg),
            Silent("element merge", items.GetWeaponElementComposeCfg),
            Silent("socket", id => items.GetWeaponHoleCfg(id, id)),
            Logged<BagWeaponConfig>("weapon", weapons.GetBagWeaponConfig),
            Silent("weapon level", id => weapons.GetWeaponUpLevelConfig(id, id)),
            Silent("shown values", id => weapons.GetBagWeaponShowAttrDataList(id, id)),
            LoggedPair<BattleBagItemMergeCfg>("weapon piece", id => weapons.GetItemMergeCfg(id, id)),
            Logged<WeaponBagSlotConfig>("loadout slot", weapons.GetBagSlotCfg),
            Logged<BagWeaponShowTypeConfig>("value kind", weapons.GetBagWeaponShowTypeConfig),
            Silent("weapon attributes", weapons.GetBagWeaponLvAttrCfgList),
            Silent("weapon stars", weapons.GetBagWeaponStarCfgList),
            Silent("weapon star", id => weapons.GetBagWeaponStarCfg(Known, id)),
            Silent("weapon builds", weapons.GetSkillUnlockCfgList),
            Logged<SuperWeaponBaseConfig>("super weapon", id => weapons.GetSuperWeaponBaseConfig((uint)id)),
            Silent("super weapon of piece", weapons.GetSuperWeaponBaseConfigByLinkID),
            Logged<SuperWeaponMergeConfig>("recipe", id => weapons.GetSuperWeaponMergeConfig((uint)id)),
            Silent("super weapon stars", id => weapons.GetSuperWeaponStarConfig((uint)id)),
            Silent("values of super weapon", id => weapons.GetSuperWeaponShowAttrDataList(Known, (uint)id)),
            Silent("super weapon builds", id => weapons.GetSuperWeaponSkillUnlockCfgs((uint)id)),
            Silent("research parameter", id => research.GetBagWeaponResearchParamConfig((uint)id)),
            Silent("research price", id => research.GetBagWeaponResearchCostConfig((uint)id, (uint)id)),
            Silent("luck steps", id => research.GetBagWeaponLuckyRoundCfgShowList((uint)id), s_emptyList),
            Silent("research quality", id => research.GetQuailyList((uint)id)),
            Silent("gun level", gun.GetGunSkillConfig),
            Silent("gun build", id => gun.GetGunBuildConfig((uint)id)),
            Logged<GunAttrIconConfig>("gun icon", id => gun.GetGunAttrIconConfig((uint)id)),
            Logged<BattleBagItemConfig>("bag item", bag.GetBagItemCfg),
            Silent("bag item of weapon", id => bag.GetBattleBagItemConfig(Known, id)),
            Logged<BattleBagItemGraphDataCfg>("shape", bag.GetGraphData, ""),
            Logged<BattleBagItemConfig>("shape of item", bag.GetBagItemGraphData, ""),
            LoggedPair<BattleBagItemMergeCfg>("icon", id => bag.GetBagItemIcon(id, id), ""),
            Silent("merge levels", bag.GetBattleBagItemMergeCfgList),
            Silent("highest merge level", id => bag.GetItemMaxMergeLv(id), 0),
            Logged<BattleBagGridEffectCfg>("grid effect", id => bag.GetBagGridEffectCfg((uint)id)),
            Logged<BattleBagAddBagItemConfig>("bag extension", bag.GetAddBagItemCfg),
            Silent("affix effects", id => builds.GetAffixSkillEffectGourpCfgs((uint)id)),
            Logged<AffixSkillEffectCfg>("skill effect", id => builds.GetAffixSkillEffectCfg((uint)id)),
            Silent("shown builds", id => builds.GetBuildsByShowGroupID((uint)id)),
            Logged<AutoCombatConfig>("auto-combat", id => battle.GetAutoCombatCfg((AutoCombatFuncType)id)),
            Silent("waves", id => battle.GetLevelWaveCfg((uint)id)),
            Silent("monster pool", id => battle.GetMonsterPoolCfgs((uint)id)),
            Logged<MonsterCfg>("monster", id => monsters.GetMonsterCfg((uint)id)),
            new("model", id => models.GetModelConfig((uint)id), null, "ERROR get model config failed, id 7"),
            Logged<PlayerModelPairConfig>("costume model", id => models.GetFashionModelId((RoleBodyType)id, (uint)id), 0u, s_pair),
            Silent("weapon model", id => models.GetWeaponModelConfig((uint)id)),
            Silent("costume effects", id => models.GetFashionKindEffectCfg((uint)id, false)),
            Silent("buff", buffs.GetBuffConfig),
            Silent("buff visual", id => buffs.GetBuffVisualConfig(id, 1)),
            Logged<BattleTaskConfig>("battle task", id => tasks.GetBattleTaskCfg((uint)id)),
            Silent("task library", id => tasks.GetBattleTaskLibList((uint)id)),
            Silent("tasks of library", id => tasks.GetAllBattleTaskCfgList((uint)id), s_emptyList),
            Silent("drop", id => drops.GetDropItemCfg((uint)id)),
            Silent("sound", audio.GetSoundItemCfg),
            Silent("preloaded sound", new SoundConfigMgr().GetSoundItemCfg),
            Silent("hit sounds", id => audio.GetHitSoundId(id, id)),
            Silent("random sound", id => audio.GetRandomSoundID(id), 0),
            new(
                "common effect",
                id => new CommonEffectConfigMgr().GetCommonEffectConfig((uint)id),
                null,
                "ERROR get config ResDef.CommonEffectConfig fail id 7!"
            ),
            Logged<BubbleTriggerConfig>("bubble trigger", id => bubbles.GetTriggerCfgById((ushort)id)),
            Logged<BubbleTalkConfig>("bubble talk", bubbles.GetTalkCfgById),
            Silent("bubble group", bubbles.GetBubbleWeightConfigsById),
            Logged<LeagueGradeConfig>("guild level", guild.GetJiaZuGradeConfigByLv),
            Logged<LeaguePrivilegeConfig>("guild position", guild.GetJiaZuGrantConfigById),
            Silent("guild flags", guild.GetJiaZuFlagConfigsByType),
            Silent("guild parameter", id => guild.GetFloatParam((LeagueParamType)id), 0f),
            Logged<LeagueDiscountStoreConfig>("bargain", id => guild.GetDiscountStoreConfigById((uint)id)),
            Silent("bargain lines", id => guild.GetLeagueSayConfigsById((uint)id)),
            Logged<LeagueSystemConfig>("guild function", guild.GetSystemCfg),
            LoggedPair<LeagueBossDifficultyConfig>("boss difficulty", id => boss.GetGangBossDifficultyConfig(id, id)),
            Silent("boss rewards", boss.GetGangBossAwardConfig),
            Logged<LeagueBossFuncParamConfig>("boss parameter", id => boss.GetGangBossParamConfig((LeagueBossFuncParamType)id)),
            Logged<TrialRandEffectConfig>("trial effect", trial.GetEffectConfig),
            Logged<TrialRandChapterConfig>("trial chapter", trial.GetRandChapterCfg),
            Logged<TrialFuncConfig>("trial parameter", id => trial.GetFuncVal(id), 0),
            Logged<TrialInitGridConfig>("trial grid", trial.GetTrialInitGridConfig),
            Logged<ChallengeConfig>("challenge", new ChallengeConfigMgr().GetChallengeConfig),
            Logged<TowerConfig>("tower floor", tower.GetTowerConfig),
            Logged<TowerFuncConfig>("tower parameter", id => tower.GetFuncParam((TowerFuncType)id), 0),
            Silent("star library", star.GetStarChallengeChapterConfigs),
            Silent("star chapter", id => star.GetStarChallengeChapterConfig(Known, id)),
            Silent("star rewards", id => star.GetStarBootyList(Known, id), s_emptyList),
            Silent("star tasks", id => star.GetStarTaskInfoList(Known, id)),
            Silent("most stars", id => star.GetMaxStarCurChapter(Known, id), 0),
            Logged<StarChallengeStarConditionConfig>("star task text", star.GetTaskDes, ""),
            Logged<StarChallengeLibConfig>("star library row", star.GetChallengeLibConfig),
            Silent("units of kind", id => fight.GetDefUnitCfgListByUnitType((byte)id)),
            Logged<VirtualFightDefUnitConfig>("unit", id => fight.GetUnitCfgById((uint)id)),
            Silent("fight parameter", id => fight.GetIntParam((VirtualFightFuncID)id), 0),
            Logged<WorldBossChapterConfig>("world boss", world.GetWorldBossChapterConfig),
            Silent("world boss weapons", world.GetWorldBossWeaponLibConfigs),
            Logged<WorldBossParamConfig>("world boss parameter", id => world.GetWorldBossParamConfig((WorldBossFuncID)id)),
            new("attribute", attributes.GetAttrDataConfigByAttrID, null, "ERROR get config ResDef.AttrDataConfig fail id 7!"),
            Silent("attribute library", id => attributes.GetCommAttrLibCfg((uint)id)),
            Logged<HeadConfig>("avatar", id => heads.GetHeadCfg(Pair(id)), null, s_pair),
            Logged<HeadFrameConfig>("head frame", heads.GetHeadFrameCfg),
            Logged<ChatFrameConfig>("chat frame", heads.GetChatFrameCfg),
            Logged<TitleConfig>("title", id => heads.GetTitleFrameCfg((uint)id)),
            Logged<FashionConfig>("costume", id => fashion.GetFashionConfig((uint)id)),
            Silent("costume of bullet", id => fashion.GetFashionConfig(FashionType.ClothFashionType, (uint)id)),
            Silent("costumes of weapon", id => fashion.GetFashionConfigListByWeaponId((uint)id)),
            Silent("costume star", id => fashion.GetFashionUpStarConfig(Known, (uint)id)),
            Silent("costume stars", id => fashion.GetFashionUpStarConfigList((uint)id)),
            Silent("costume slots", id => fashion.GetFashionSlotConfigList((FashionType)id), s_emptyList),
            Logged<BagRelationConfig>("bag skin", id => fashion.GetBagRelationConfig((uint)id)),
            Logged<PetBaseConfig>("pet", id => pets.GetPetBaseCfg((uint)id)),
            LoggedPair<PetUpLevelConfig>("pet level", id => pets.GetPetUpLvCfg((uint)id, (uint)id)),
            Silent("pet star", id => pets.GetPetUpStarCfg(Known, (uint)id)),
            Silent("pet skill", id => pets.GetPetSkillConfig((uint)id)),
            Logged<PetSlotConfig>("pet slot", id => pets.GetPetSlotCfg((byte)id)),
            Silent("skill stars", id => pets.GetLockSkillStarList((uint)id), s_emptyList),
            Logged<StarWishLevelConfig>("wish level", wish.GetStarWishUpLevelConfig),
            Logged<StarWishBreakConfig>("wish stage", wish.GetStarWishBreakConfig),
            Logged<StarWishOptionUpConfig>("wish grade", id => wish.GetStarWishUpGradeConfig((uint)id, (uint)id), null, s_pair),
            Logged<JingJieExpConfig>("realm level", realm.GetExpConfigByLevel),
            Logged<DuJieConfig>("realm breakthrough", id => realm.GetDuJieConfigById((uint)id)),
            Logged<JingJieStateConfig>("realm state", id => realm.GetStateConfigById((uint)id, (uint)id), null, s_pair),
            Logged<ManhuaBaseConfig>("comic", comics.GetManHuaBaseConfig),
            Logged<ManhuaUpConfig>("comic level", id => comics.GetManHuaUpConfig(id, id), null, s_pair),
            Logged<MonsterTuJianConfig>("codex entry", id => codex.GetMonsterCfg((uint)id)),
            Logged<MonsterTuJianConfig>("codex of monster", id => codex.GetMonsterTuJianConfig((uint)id)),
            Silent("codex tab", codex.GetMonsterCfgs),
            Logged<BagWeaponTuJianConfig>("weapon codex", id => codex.GetWeaponCfg((uint)id)),
            Silent("codex of weapon", codex.GetWeaponCfgs),
            new("player level", id => levels.GetPlayerExpConfig((uint)id), null, "ERROR get player exp config failed, lv 7"),
            Silent("city wall", new CityWallConfigMgr().GetCityWallUpgradeConfig),
            new("reward", new BootyConfigMgr().GetBootyConfigByBootyID, null, "ERROR get config ResDef.BootyConfig fail id 7!"),
            Silent("boxes of kind", id => shop.GetBuyBoxConfigList((uint)id)),
            Silent("box for level", id => shop.GetBuyBoxConfigByLv(Known, (uint)id)),
            Silent("boxes for level", id => shop.GetAllBoxConfigsByLv((uint)id), s_emptyList),
            Silent("box", shop.GetBuyBoxConfig),
            Logged<BuyBoxConfig>("box of kind", id => shop.GetBuyBoxConfigByTypeAndBoxId((uint)id, (uint)id), null, s_pair),
            Silent("rates", id => shop.GetBoxRateList((uint)id)),
            Silent("packs", id => shop.GetShopConfigs((CurrencyType)id, -1)),
            Silent("packs for level", id => shop.GetShopConfigs((CurrencyType)id, Known), s_emptyList),
            Logged<ShopGoldConfig>("pack", shop.GetShopConfig),
            Logged<ShopTypeConfig>("shop", shop.GetShopTypeConfig),
            Logged<TargetGiftShowLogicConfig>("target gift group", id => shop.GetTargetGiftTypeGroupID(id), 0),
            LoggedPair<LadderPriceConfig>("ladder price", id => ladder.GetLadderPriceCfg(id, id)),
            Silent("ladder steps", id => ladder.GetMaxNum(id), 0),
            Logged<LoginActResConfig>("login look", id => looks.GetLoginActResCfg((uint)id)),
            Logged<StarUpRewardResConfig>("star-up look", id => looks.GetStarUpRewardActResCfg((uint)id)),
            Logged<SaleGiftResConfig>("sale look", id => looks.GetSaleGiftActResCfg((uint)id)),
            Logged<AchieveBaseConfig>("achievement", id => missions.GetAchieveBaseConfig((uint)id)),
            Logged<MissionConfig>("mission", id => missions.GetDailyMissionCfg((uint)id)),
            Logged<RankConfig>("leaderboard", id => ranks.GetRankCfgById((uint)id)),
            Silent("rank rewards", id => ranks.GetRankRewardList((CSRankIDCommonList)id)),
        ];
    }

    [Fact]
    public void Queries_find_their_rows_and_miss_as_agreed()
    {
        // Comes before Cases so that the managers meet the tables of ones, and is disposed after
        // the last query, which puts back the earlier content folder and log.
        using var files = TableFiles.OfOnes();
        // Collects the mismatches instead of stopping at the first, so one run shows all queries
        // that changed. A single query can add up to three lines.
        var wrong = new List<string>();
        foreach (var query in Cases())
        {
            // Cleared once per query and not again before the miss, so a line logged while finding
            // the row also spoils the comparison of the miss's log below.
            files.Log.Clear();
            var found = query.Ask(Known);
            // A hit is judged only by differing from the miss and by silence. It doesn't prove
            // that the right row or field was returned, as all of them hold the same ones.
            if (IsSame(found, query.Miss) || files.Log.Count > 0)
                wrong.Add($"{query.Name}: doesn't find its row: {string.Join(", ", files.Log)}");

            var missed = query.Ask(Unknown);
            if (!IsSame(missed, query.Miss))
                wrong.Add($"{query.Name}: answers a miss with {missed ?? "null"}");
            // The whole log is compared, so a miss that reports twice, or adds a warning, fails as
            // much as one that says nothing.
            if (!files.Log.SequenceEqual(query.Log == null ? [] : [query.Log]))
                wrong.Add($"{query.Name}: logs '{string.Join(", ", files.Log)}'");
        }
        Assert.Empty(wrong);
    }

    /// <summary>
    /// For the marker, null doesn't pass as an empty list, and neither does a collection without
    /// the non-generic ICollection; arrays and List have it. Otherwise Equals copes with null on
    /// either side and compares boxed numbers by type and value.
    /// </summary>
    private static bool IsSame(object? answer, object? miss) =>
        ReferenceEquals(miss, s_emptyList) ? answer is System.Collections.ICollection { Count: 0 } : Equals(answer, miss);
}
