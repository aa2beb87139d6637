/*
 * Turns the game's tables into a list of bonuses, each a promised text with the actions that put
 * it into effect, so that a battle can be measured with and without it. Of a bonus's three
 * actions, Before and Brought change the parameters that a battle starts with, and Chosen acts on
 * the battle once it exists. Bonuses makes one sequence per kind, and All joins them in order. On
 * the way TextOf notes in m_given which builds have been spoken for. BattleSkills comes last and
 * offers the builds with a text that nobody noted.
 */
using Holm.Battle;
using Holm.Content.Balance;
using Holm.Core;
using Holm.Proto;
using ResDef;
using ActorAttrAddType = Holm.Battle.ActorAttrAddType;
using ActorAttrDataType = Holm.Battle.ActorAttrDataType;
using BattleData = Holm.Battle.AttrData;

namespace Holm.Content.Tests;

/// <summary>Something that a text promises, and how a player comes by it.</summary>
/// <param name="Name">Where it stands in the tables.</param>
public sealed record Bonus(string Name, string Text)
{
    /// <summary>
    /// Default for Before, so that a caller may run it or add it to another action without asking
    /// for null. Brought and Chosen start with empty actions for the same reason.
    /// </summary>
    public static readonly Action<StartLevelParam> Nothing = static _ => { };

    /// <summary>The weapon or piece that has it; 0 when it belongs to no single one.</summary>
    public int Weapon { get; init; }

    /// <summary>Its number in the table of builds, if it is one.</summary>
    public uint Build { get; init; }

    /// <summary>Which star of its battle it is.</summary>
    public int Star { get; init; }

    /// <summary>What is already so without the bonus: the battle's mode, or the step before this one.</summary>
    public Action<StartLevelParam> Before { get; init; } = Nothing;

    /// <summary>It counts from the first step, not from the one before.</summary>
    public bool AddsUp { get; init; }

    /// <summary>Brought along into battle.</summary>
    public Action<StartLevelParam> Brought { get; init; } = static _ => { };

    /// <summary>Got there, before the fight.</summary>
    public Action<ProvingGround> Chosen { get; init; } = static _ => { };

    /// <summary>
    /// Replaces the record's own listing of its properties, so a printed bonus shows just its place
    /// in the tables.
    /// </summary>
    public override string ToString() => Name;
}

/// <summary>All bonuses of the content, each kind at its least and at its greatest.</summary>
public sealed class Bonuses(GameTables tables)
{
    /// <summary>
    /// Merges tries level 2 and this one for weapons, and nothing between them.
    /// </summary>
    private const int TopMerge = 4;

    /// <summary>
    /// Needs each BuildID just once, for ToDictionary throws on a second one.
    /// </summary>
    private readonly Dictionary<uint, BuildConfig> m_builds = tables.All<BuildConfig>().ToDictionary(static build => build.BuildID);
    /// <summary>
    /// Looks of the gun among all costumes. Attributes leaves their stars out, since Guns tries the
    /// same lines by way of GunFashionStarDatas and not as the player's own attributes.
    /// </summary>
    private readonly HashSet<uint> m_guns = tables
        .All<FashionConfig>()
        .Where(static row => row.FashionType == (int)FashionType.GunFashionType)
        .Select(static row => row.FashionID)
        .ToHashSet();
    /// <summary>
    /// Builds that are already spoken for. It only grows, and it is complete only when the kinds
    /// before BattleSkills have been walked through.
    /// </summary>
    private readonly HashSet<uint> m_given = [];

    public IReadOnlyList<Bonus> All()
    {
        // Of what grows in steps only the ends are tried.
        m_given.UnionWith(tables.All<WeaponElementBaseConfig>().Select(static element => (uint)element.BuildID));
        // Ends drops the steps in between, so TextOf never sees their builds. Without this line
        // and the one above, the middle stars of a costume and the middle qualities of an element
        // could come back from BattleSkills as bonuses of their own.
        m_given.UnionWith(tables.All<FashionUpStarConfig>().SelectMany(static star => star.BuildID));
        // The rows are mostly walked in the joining below, one kind after the other, and not by
        // these calls. BattleSkills has to stay last, because it asks m_given, which the others
        // fill through TextOf while they are walked.
        IEnumerable<Bonus>[] kinds =
        [
            Gems(),
            Elements(),
            Attributes(),
            GunLevels(),
            GunModifications(),
            Stars(),
            Groups(),
            Merges(),
            SuperWeapons(),
            Costumes(),
            Guns(),
            Cheers(),
            FearedWeapons(),
            Trials(),
            Cells(),
            Neighbours(),
            Pets(),
            Comics(),
            StarBattles(),
            BattleSkills(),
        ];
        // Copying into a list walks all sequences right here, so a build that is missing from the
        // table throws from All and not later, when a bonus is tried.
        return [.. kinds.SelectMany(static kind => kind)];
    }

    /// <summary>
    /// Gives null when the player doesn't carry the weapon, and Elements and Stars use the result
    /// at once. They count on the weapon being in PickWeaponData before their actions run.
    /// </summary>
    private static BattlePickWeaponData WeaponOf(StartLevelParam level, int id) =>
        level.Player().PickWeaponData.Find(weapon => weapon.weaponId == id)!;

    /// <summary>
    /// The pattern asks for at least two steps: qualities 1 to 5 give 1 and 5, a single step comes
    /// back alone, and none gives an empty array. First and last go by position, so the steps have
    /// to come sorted.
    /// </summary>
    private static T[] Ends<T>(IEnumerable<T> steps) => steps.ToArray() is [var first, .., var last] ? [first, last] : [.. steps];

    /// <summary>
    /// Looking up a text also marks the build as given, and some callers want just that mark. A
    /// build that isn't in the table throws.
    /// </summary>
    private string TextOf(uint build)
    {
        m_given.Add(build);
        return m_builds[build].Desc;
    }

    /// <summary>
    /// Gems of one type and part form a ladder by quality. The build's text isn't quoted, since the
    /// gem has a description of its own; TextOf is called to keep the build out of BattleSkills.
    /// BuildID 0 means that there is no build to mark.
    /// </summary>
    private IEnumerable<Bonus> Gems() =>
        from kind in tables.All<GemBaseConfig>().GroupBy(static gem => (gem.GemType, gem.BindPart))
        from gem in Ends(kind.OrderBy(static gem => gem.Quality))
        let build = gem.BuildID == 0 ? "" : TextOf((uint)gem.BuildID)
        select new Bonus($"gem {gem.ItemID}", TextFormat.Fill(gem.Desc, gem.DescParam1))
        {
            // A gem is entered twice: by its id in GemList, and by its attribute, which Grow works
            // into the player's base values.
            Brought = level =>
            {
                level.Player().GemList.Add(gem.ItemID);
                Grow(level, gem.Attr);
            },
        };

    /// <summary>
    /// One ladder is one element type of one weapon. BuildID isn't tested for 0 here, unlike with
    /// gems, so each element that is tried needs a build in the table.
    /// </summary>
    private IEnumerable<Bonus> Elements() =>
        from kind in tables.All<WeaponElementBaseConfig>().GroupBy(static element => (element.BagWeaponID, element.ElementType))
        from element in Ends(kind.OrderBy(static element => element.Quality))
        let build = TextOf((uint)element.BuildID)
        select new Bonus($"element {element.ItemID}", TextFormat.Fill(element.Desc, element.DescParam1))
        {
            Weapon = element.BagWeaponID,
            Brought = level => WeaponOf(level, element.BagWeaponID).ElementIDList.Add((int)element.ItemID),
        };

    /// <summary>What gear, sets, costumes, the wall and all other ways to grow add to the player, as windows list it.</summary>
    private IEnumerable<Bonus> Attributes()
    {
        // Copied into the type that the other sources use, so that one query can sort and describe
        // them all.
        var extras = tables
            .All<ExtraAttrCfg>()
            .ConvertAll(static line => new ResAttrImpactData
            {
                DataType = line.ImpactData.DataType,
                AddType = line.ImpactData.AddType,
                Value = line.ImpactData.Value,
            });
        // Factor for an extra line at its best: with a greatest AttachAttrParam of 0.5 it is 1.5,
        // and a line of 0.04 is also tried as 0.06.
        var finest = 1 + tables.All<EquipPrefixParamConfig>().Max(static step => step.AttachAttrParam);
        (string From, IEnumerable<ResAttrImpactData> Lines)[] sources =
        [
            ("extra line", extras),
            (
                "finest extra line",
                extras.Select(line => new ResAttrImpactData
                {
                    DataType = line.DataType,
                    AddType = line.AddType,
                    Value = line.Value * finest,
                })
            ),
            ("set", tables.All<EquipQualitySuitConfig>().SelectMany(static row => row.ImpactData)),
            ("gear", tables.All<EquipConfig>().SelectMany(static row => row.ImpactData)),
            (
                "costume",
                tables.All<FashionUpStarConfig>().Where(row => !m_guns.Contains(row.FashionID)).SelectMany(static row => row.ImpactData)
            ),
            ("wall", tables.All<CityWallConfig>().SelectMany(static row => row.AttrList)),
            ("title", tables.All<TitleConfig>().SelectMany(static row => row.AttrList)),
            ("frame", tables.All<HeadFrameConfig>().SelectMany(static row => row.ImpactData)),
            ("bubble", tables.All<ChatFrameConfig>().SelectMany(static row => row.ImpactData)),
            ("comic", tables.All<ManhuaUpConfig>().SelectMany(static row => row.ImpactData)),
            ("wishing star", tables.All<StarWishLevelConfig>().SelectMany(static row => row.AttrList)),
            ("sign", tables.All<StarWishBreakConfig>().SelectMany(static row => row.AttrList)),
        ];
        // Within a source, lines of the same attribute and the same way of adding form a ladder.
        // Size goes without the sign, so -0.3 counts as greater than 0.1. Lines with no attribute
        // or a value of 0 are dropped beforehand, as they promise nothing.
        return from source in sources
            from kind in source
                .Lines.Where(static line => line.DataType != 0 && line.Value != 0)
                .GroupBy(static line => (line.DataType, line.AddType))
            from line in Ends(kind.OrderBy(static line => Math.Abs(line.Value)))
            select new Bonus($"{source.From}", Describe(line)) { Brought = level => Grow(level, line) };
    }

    /// <summary>
    /// All levels with a text are taken; of those without one only level 2 is, described by its
    /// first impact line. Before sets the level below, so that just this one step is measured.
    /// </summary>
    private IEnumerable<Bonus> GunLevels() =>
        from level in tables.All<GunSkillConfig>()
        where level.SkillDes != "" || level.Level == 2
        select new Bonus($"gun level {level.Level}", level.SkillDes != "" ? level.SkillDes : Describe(level.ImpactData[0]))
        {
            Before = start => start.Player().mainGunSkillLevel = (uint)level.Level - 1,
            Brought = start => start.Player().mainGunSkillLevel = (uint)level.Level,
        };

    /// <summary>
    /// Measured against the EffectID below, which takes it that a modification's number follows
    /// that of the step before. Brought writes the same field as Before and has to run after it.
    /// </summary>
    private IEnumerable<Bonus> GunModifications() =>
        from step in tables.All<GunBuildConfig>()
        select new Bonus($"gun modification {step.EffectID}", TextOf(step.BuildID))
        {
            Build = step.BuildID,
            Before = level => level.Player().mainGunEffectID = step.EffectID - 1,
            Brought = level => level.Player().mainGunEffectID = step.EffectID,
        };

    /// <summary>
    /// Star 1 is left out, as it has no step below to compare with. For star 4, Before gives the
    /// weapon 3 and Brought 4, while AddsUp says that the text counts from the start.
    /// </summary>
    private IEnumerable<Bonus> Stars() =>
        from star in tables.All<BagWeaponStarConfig>()
        where star.Star > 1
        select new Bonus($"star {star.Star} of weapon {star.WeaponID}", star.Desc)
        {
            Weapon = star.WeaponID,
            AddsUp = true,
            Before = level => WeaponOf(level, star.WeaponID).Star = (uint)star.Star - 1,
            Brought = level => WeaponOf(level, star.WeaponID).Star = (uint)star.Star,
        };

    /// <summary>A weapon's levels also help others.</summary>
    private IEnumerable<Bonus> Groups() =>
        from step in tables.All<BagWeaponLvAttrConfig>().DistinctBy(static step => (step.GroupID, step.Desc))
        select new Bonus($"level {step.Level} of weapon {step.WeaponID}", step.Desc)
        {
            // The first row for each pair of group and text is kept, so a text that several
            // weapons or levels repeat is tried once. Its lines are added for the whole group,
            // without raising the level of any weapon.
            Brought = level =>
                level
                    .Player()
                    .BagWeaponGroupAttrDatas.Add(
                        new BagWeaponGroupAttrData { GroupID = step.GroupID, AttrDataList = [.. step.ImpactData.Select(ToBattle)] }
                    ),
        };

    /// <summary>
    /// Weapons are tried with the texts of their first and top merge, other pieces with the builds
    /// that a merge gives them.
    /// </summary>
    private IEnumerable<Bonus> Merges()
    {
        foreach (var entry in tables.All<BagWeaponTuJianConfig>().Where(static entry => entry.MergeLv is 2 or TopMerge))
            yield return new Bonus($"merge {entry.MergeLv} of weapon {entry.RelationBagWeaponID}", entry.DescID)
            {
                Weapon = entry.RelationBagWeaponID,
                Chosen = ground => ground.Merge(entry.RelationBagWeaponID, entry.MergeLv),
            };
        foreach (var piece in tables.All<BattleBagItemMergeCfg>().Where(static piece => piece.BuildID != 0))
        {
            // Has to run before the question whether the piece is a weapon. A weapon's merge build
            // gives no bonus here, but it must be marked as given, or BattleSkills would offer it.
            var text = TextOf(piece.BuildID);
            if (!tables.Weapons.Exists(weapon => weapon.WeaponID == piece.ItemID))
                yield return new Bonus($"piece {piece.ItemID}, merge {piece.mergeLv}", text)
                {
                    Chosen = ground => ground.Place(piece.ItemID, piece.mergeLv),
                };
        }
    }

    /// <summary>
    /// Brought writes to the first entry of the list, which Before has to have added to the same
    /// parameters. The list must be empty until then, or the star goes to another super weapon.
    /// </summary>
    private IEnumerable<Bonus> SuperWeapons()
    {
        foreach (var star in tables.All<SuperWeaponStarConfig>())
            yield return new Bonus($"star {star.Star} of super weapon {star.SuperWeaponID}", star.Desc)
            {
                Weapon = (int)star.SuperWeaponID,
                Before = level =>
                    level.Player().BattleSuperWeaponEntryList.Add(new BattleSuperWeaponEntry { SuperWeaponId = star.SuperWeaponID }),
                Brought = level => level.Player().BattleSuperWeaponEntryList[0].Star = (uint)star.Star,
            };
        foreach (var trick in tables.All<SuperWeaponSkillUnlockCfg>())
            yield return new Bonus($"trick of super weapon {trick.SuperWeaponID}", TextOf((uint)trick.BuildID))
            {
                // The trick comes along as a plain build; no entry for the super weapon is added.
                Weapon = (int)trick.SuperWeaponID,
                Brought = level => level.Player().BuildIDs.Add((uint)trick.BuildID),
            };
    }

    /// <summary>
    /// Only stars with an effect text count. A gun's look has one build, in its own row; other
    /// costumes have theirs in the row of each star, where 0 marks an empty place. Joining the
    /// texts makes TextOf run for each build, which keeps them out of BattleSkills; the bonus
    /// itself quotes EffectDesc.
    /// </summary>
    private IEnumerable<Bonus> Costumes() =>
        from costume in tables.All<FashionConfig>()
        from star in Ends(
            tables
                .All<FashionUpStarConfig>()
                .Where(row => row.FashionID == costume.FashionID && row.EffectDesc != "")
                .OrderBy(static row => row.FashionStar)
        )
        let isGun = costume.FashionType == (int)FashionType.GunFashionType
        let builds = isGun ? [costume.BuildID] : star.BuildID.Where(static build => build != 0).ToArray()
        let text = string.Join(", and ", builds.Select(TextOf))
        select new Bonus($"costume {costume.FashionID} at star {star.FashionStar}", star.EffectDesc)
        {
            Weapon = (int)costume.WeaponID,
            Brought = level =>
            {
                // A gun's look is only named by its id, while the builds of other costumes are
                // handed over directly.
                if (isGun)
                    level.Player().mainGunFashionID = costume.FashionID;
                else
                    level.Player().BuildIDs.AddRange(builds);
            },
        };

    /// <summary>Each look of the gun that the player owns helps the one in use.</summary>
    private IEnumerable<Bonus> Guns() =>
        from kind in tables.All<FashionUpStarConfig>().Where(star => m_guns.Contains(star.FashionID)).GroupBy(static star => star.FashionID)
        from star in Ends(kind.OrderBy(static star => star.FashionStar))
        from line in star.ImpactData.Where(static line => line.DataType != 0)
        select new Bonus($"gun {star.FashionID} at star {star.FashionStar}", Describe(line))
        {
            // The look is added to those owned, and mainGunFashionID stays as it is. A star with
            // two filled lines gives two bonuses of the same name and action, each with the text
            // of its own line.
            Brought = level =>
                level
                    .Player()
                    .GunFashionStarDatas.Add(new BattleGunFashionData { FashionID = star.FashionID, StarLevel = (uint)star.FashionStar }),
        };

    /// <summary>
    /// Before enters the first level of the first league boss chapter, and Brought sets the build
    /// in that mode's own data, not in the player's.
    /// </summary>
    private IEnumerable<Bonus> Cheers() =>
        from cheers in tables.All<LeagueBossHelpConfig>()
        where cheers.BuffID != 0
        select new Bonus($"cheers {cheers.Layer}", TextOf((uint)cheers.BuffID))
        {
            Before = EnterChapter(tables.All<LeagueBossDifficultyConfig>()[0].ChapterID),
            Brought = level => level.LeagueBossData.BuildID = (uint)cheers.BuffID,
        };

    /// <summary>
    /// Goes like Cheers, but the build is added to the player's BuildIDs and belongs to a single
    /// weapon. The chapter is set in Before, so it doesn't count as part of the gain.
    /// </summary>
    private IEnumerable<Bonus> FearedWeapons() =>
        from feared in tables.All<WorldBossWeaponLibConfig>()
        select new Bonus($"feared weapon {feared.WeaponID}", TextOf((uint)feared.BuildID))
        {
            Weapon = feared.WeaponID,
            Before = EnterChapter(tables.All<WorldBossChapterConfig>()[0].ChapterID),
            Brought = level => level.Player().BuildIDs.Add((uint)feared.BuildID),
        };

    private IEnumerable<Bonus> Trials() =>
        from effect in tables.All<TrialRandEffectConfig>()
        select new Bonus($"trial rule {effect.EffectID}", effect.Desc)
        {
            Before = EnterChapter(tables.All<TrialRandChapterConfig>()[0].NormalChapterID),
            Brought = level => level.TrialData.m_effectIDList.Add(effect.EffectID),
        };

    /// <summary>
    /// The text is fetched before a weapon is looked for, so the build counts as given even when no
    /// weapon has this magic type and no bonus comes out. Of the weapons that fit, the first is
    /// enough.
    /// </summary>
    private IEnumerable<Bonus> Cells() =>
        from cell in tables.All<BattleBagAddBagItemConfig>()
        where cell.BuildID != 0
        let text = TextOf((uint)cell.BuildID)
        from weapon in tables.Weapons.Where(weapon => weapon.MagicType == cell.MagicType).Take(1)
        select new Bonus($"cells of piece {cell.ItemID}", text)
        {
            Weapon = weapon.WeaponID,
            Brought = level =>
            {
                // All unlocked cells get the type and the build, so among them it doesn't matter
                // where the weapon lies.
                foreach (var open in level.Player().UnlockGridDataList)
                    (open.MagicType, open.BuildID) = (cell.MagicType, cell.BuildID);
            },
        };

    /// <summary>What a piece gives its neighbours.</summary>
    private IEnumerable<Bonus> Neighbours()
    {
        const int ToTheGun = 3;
        foreach (var effect in tables.All<BattleBagGridEffectCfg>().Where(static effect => effect.AffixID != 0))
        {
            // The gun is written as 0, as in Bonus.Weapon. For other targets the first weapon of
            // the table stands in.
            var weapon = effect.TargetType == ToTheGun ? 0 : tables.Weapons[0].WeaponID;
            yield return new Bonus($"neighbour's effect {effect.EffectID}", TextOf(effect.AffixID))
            {
                Weapon = weapon,
                Chosen = ground =>
                {
                    // The build goes straight onto the actor that is to have it, and no
                    // neighbouring piece is placed. A weapon has to be in the player's list by
                    // then, otherwise Find gives null.
                    ActorEntity actor = weapon == 0 ? ground.Gun : ground.Player.m_bagWeaponList.Find(own => own.WeaponItemID == weapon)!;
                    actor.AddBuild(effect.AffixID, actor.ActorID);
                },
            };
        }
    }

    /// <summary>
    /// One star can give several bonuses of the same name: the first line of the pet's own text,
    /// then one for each of its skills, so two skills make three. Stars whose first skill is 0 are
    /// passed over.
    /// </summary>
    private IEnumerable<Bonus> Pets() =>
        from pet in tables.All<PetBaseConfig>()
        from star in Ends(
            tables
                .All<PetUpStarConfig>()
                .Where(star => star.PetID == pet.PetID && star.PetSkillList[0] != 0)
                .OrderBy(static star => star.PetStar)
        )
        from text in tables
            .All<PetSkillConfig>()
            .Where(skill => star.PetSkillList.Contains(skill.SkillId))
            .Select(static skill => skill.SkillDes)
            .Prepend(pet.EffectDesc.Split('\n')[0])
        select new Bonus($"pet {pet.PetID} at star {star.PetStar}", text)
        {
            Brought = level =>
                level
                    .Player()
                    .PetDatas.Add(
                        new BattlePetData
                        {
                            SlotID = 1,
                            PetID = pet.PetID,
                            Star = (byte)star.PetStar,
                        }
                    ),
        };

    /// <summary>
    /// Rows may share a skill, so each id is tried once. The gun casts it during the battle, and
    /// nothing is brought along.
    /// </summary>
    private IEnumerable<Bonus> Comics() =>
        from id in tables.All<ManhuaUpConfig>().Select(static row => row.SkillID).Where(static id => id != 0).Distinct()
        let skill = tables.All<SkillBaseConfg>().Find(skill => skill.SkillID == id)!
        select new Bonus($"comic's skill {id}", skill.SkillDesc)
        {
            Chosen = ground => ground.Gun.SkillCaster!.PlaySkill((uint)id, false, false, false, false),
        };

    private IEnumerable<Bonus> StarBattles()
    {
        var texts = tables.All<StarChallengeStarConditionConfig>().ToDictionary(static row => row.ConditionID, static row => row.Desc);
        // Empty conditions are dropped before Index counts: conditions 0, 7 and 9 give index 0 to
        // 7 and index 1 to 9. Judge looks for the won star at the bit of that number.
        var stars =
            from battle in tables.All<StarChallengeChapterConfig>()
            from star in battle.StarInfo.Where(static star => star.ConditionType != 0).Index()
            select (Battle: battle, star.Index, Asks: star.Item);
        // A ladder here is one kind of condition across all battles, sorted by its first
        // parameter.
        return from kind in stars.GroupBy(static star => star.Asks.ConditionType)
            from star in Ends(kind.OrderBy(static star => star.Asks.ConditionParam1))
            select new Bonus(
                $"star {star.Index + 1} of battle {star.Battle.ChapterID}",
                TextFormat.Fill(texts[star.Asks.ConditionType], star.Asks.ConditionParam1, star.Asks.ConditionParam2)
            )
            {
                Star = star.Index,
                Before = level =>
                {
                    // EnterChapter only returns an action, so it has to be called with the level
                    // here. These battles take the chapter's last stage, the other modes the
                    // first.
                    EnterChapter(star.Battle.ChapterID, isLast: true)(level);
                    level.StarChallengeData.LIbID = star.Battle.LibID;
                },
            };
    }

    /// <summary>What players choose in battle, what weapons can do from the start, and whatever else has a text and nobody has given yet.</summary>
    private IEnumerable<Bonus> BattleSkills() =>
        from build in m_builds.Values
        where build.Desc != "" && !m_given.Contains(build.BuildID)
        select new Bonus($"build {build.BuildID}", build.Desc)
        {
            Build = build.BuildID,
            Weapon = (int)build.RelevanceID,
            Chosen = ground => ground.Choose(build.BuildID),
        };

    /// <summary>
    /// The level is looked up once, when the bonus is made; the returned action only copies its
    /// values. Of stages 1 to 3 it takes 1, or 3 with isLast.
    /// </summary>
    private Action<StartLevelParam> EnterChapter(int chapter, bool isLast = false)
    {
        var levels = tables.Levels[chapter].OrderBy(static level => level.Stage).ToList();
        var level = isLast ? levels[^1] : levels[0];
        return start =>
        {
            start.m_levelLogicType = level.LogicType;
            start.m_levelID = level.LevelID;
            start.m_mapID = level.MapID;
            start.m_startStage = level.Stage;
        };
    }

    /// <summary>
    /// Makes a text for lines that have none. A value of 0.05 becomes "+5%" if the attribute is
    /// shown in percent or the line isn't added as an absolute value; otherwise 30 becomes "+30".
    /// The sign is written either way, with three decimals at most.
    /// </summary>
    private string Describe(ResAttrImpactData line)
    {
        var name = tables.Attributes[line.DataType].AttrShowName;
        var isShare = tables.Attributes[line.DataType].IsShowPercent != 0 || line.AddType != (int)ActorAttrAddType.ABSOLUTE_VAL;
        return isShare ? $"{name} {100 * line.Value:+0.###;-0.###}%" : $"{name} {line.Value:+0.###;-0.###}";
    }

    private static BattleData ToBattle(ResAttrImpactData line) =>
        new()
        {
            DataType = line.DataType,
            AddType = line.AddType,
            Value = (FP)(decimal)line.Value,
        };

    /// <summary>The player himself has it, as far as the server can tell the battle.</summary>
    private static void Grow(StartLevelParam level, ResAttrImpactData line)
    {
        // Gems hand over their attribute unchecked, and DataType 0 means that there is none.
        if (line.DataType == 0)
            return;
        var type = (ActorAttrDataType)line.DataType;
        // An attribute needs a field of the same name to be carried into battle. Without this
        // check the bonus would be measured as no gain and the reason would stay hidden. It throws
        // when Brought runs, not while the list is made.
        if (typeof(CSActorBattleAttrData).GetField(type.ToString()) == null)
            throw new InvalidDataException($"{type} doesn't come along into battles");
        // A new manager for each call holds this one line and nothing from earlier bonuses.
        var changes = new ActorAttrImpactMgr();
        changes.AddAttrImpact([ToBattle(line)]);
        changes.RefreshFinalAttr(level.Player().m_baseAttrData);
    }
}
