/*
 * Checks what builds give to the player's gun and bag weapons: attributes, buffs, shields, sub
 * skills and gold. Build makes the linked table rows of one build, and the local Run adds the
 * buff, weapon group and attribute library they refer to before it starts a battle. A test then
 * places items with Put, adds or removes builds through m_affixDataMgr or on an actor, and reads
 * the outcome with Actors, Gain and Has. Weapons are looked up only after a few frames have run.
 * Tests that need their own driver or start parameters bypass the local Run and must supply the
 * rows they use themselves.
 */
using Holm.Battle.Tables;
using static Holm.Battle.Tests.BagBattle;

namespace Holm.Battle.Tests;

/// <summary>What builds do to the gun, a sword and a spear. Build 1 has the effect; attribute library 1 is worth 1.</summary>
public sealed class AffixTests
{
    /// <summary>
    /// Values for the target fields of an effect. The number 3 means the weapon groups in
    /// AttrTargetType but everyone in BuffTargetType, so All and WeaponGroup are not
    /// interchangeable.
    /// </summary>
    private const uint Weapons = 1,
        Gun = 2,
        All = 3,
        WeaponGroup = 3;
    /// <summary>
    /// Buff is the row that the local Run supplies. OtherBuff is added only by the test that uses
    /// it.
    /// </summary>
    private const int Buff = 1,
        OtherBuff = 2;

    /// <summary>
    /// Library writes this attribute and Gain reads it, so both have to name the same one.
    /// </summary>
    private static readonly ActorAttrDataType s_attribute = ActorAttrDataType.CasterDamageRatio;

    /// <summary>What sword, spear and gun gain for skill 5, and the sword for others. Group 9 has the sword.</summary>
    [
        Theory,
        InlineData(Weapons, new uint[0], "1 1 0 1"),
        InlineData(Weapons, new uint[] { 0, 5 }, "1 1 0 0"),
        InlineData(Gun, new uint[0], "0 0 1 0")
    ]
    [InlineData(WeaponGroup, new uint[] { 8, 9 }, "1 0 0 1"), InlineData(WeaponGroup, new uint[] { 8 }, "0 0 0 0")]
    public void Attributes_reach_their_targets(uint target, uint[] parameters, string gains) =>
        Run(
            battle =>
            {
                string Look()
                {
                    var (sword, spear, gun) = Actors(battle);
                    return string.Join(' ', Gain(sword, 5), Gain(spear, 5), Gain(gun, 5), Gain(sword, 6));
                }
                var affixes = battle.Player.m_affixDataMgr;
                // Added before any weapon is in the bag, so the first check also covers weapons
                // that arrive after the build. The second AddAffix below finds them already there.
                affixes.AddAffix(1, 0, true);
                Put(battle, "11@0 21@1");
                battle.Run(2);
                Assert.Equal(gains, Look());
                affixes.AddAffix(1, 0, true);
                // A second copy doubles the gain, so every 1 becomes 2 and every 0 stays.
                Assert.Equal(gains.Replace('1', '2'), Look());
                affixes.RmvAffix(1, 0);
                affixes.RmvAffix(1, 0);
                // Two copies were added, so it takes two removals to bring the gains and the count
                // back to zero.
                Assert.Equal("0 0 0 0", Look());
                Assert.Equal(0, affixes.GetAffixSelectTimes(1));
            },
            Build(
                1,
                effect =>
                {
                    (effect.AttrTargetType, effect.AttrLibraryID) = (target, 1);
                    // Cells that are not given keep their default. For Weapons the second cell
                    // limits the gain to one skill, so with 0 and 5 the sword gains nothing for
                    // skill 6. For WeaponGroup the cells are group ids: 8 and 9 reach the sword
                    // through group 9, while 8 alone reaches nobody.
                    parameters.CopyTo(effect.AttrTargetParam, 0);
                }
            )
        );

    [Fact]
    public void An_actors_own_build_is_for_nobody_else() =>
        Run(
            battle =>
            {
                Put(battle, "11@0 21@1");
                battle.Run(2);
                var (sword, spear, _) = Actors(battle);
                // Given to the actor itself and not to the player. The effect targets weapons with
                // its attribute and everyone with its buff, yet the spear must get neither.
                sword.AddBuild(1, sword.ActorID);
                // The id is that of another actor, so this removal must leave the sword's build in
                // place.
                sword.RmvBuild(1, spear.ActorID);
                Assert.Equal((1, 0), (Gain(sword, 5), Gain(spear, 5)));
                Assert.Equal((true, false), (sword.Has(Buff), spear.Has(Buff)));
                sword.RmvBuild(1, sword.ActorID);
                Assert.Equal((0, false), (Gain(sword, 5), sword.Has(Buff)));
            },
            Build(
                1,
                effect => (effect.AttrTargetType, effect.AttrLibraryID, effect.BuffTargetType, effect.BuffID1) = (Weapons, 1, All, Buff)
            )
        );

    /// <summary>Build 1 belongs to the sword. The second sword comes after it.</summary>
    [
        Theory,
        InlineData(Weapons, "True False False True"),
        InlineData(Gun, "False False True False"),
        InlineData(All, "True True True True")
    ]
    public void Buffs_reach_their_targets_also_later_ones(uint target, string carriers) =>
        Run(
            battle =>
            {
                Put(battle, "11@0 21@1");
                battle.Run(2);
                // The first sword is there already and the second comes only afterwards, so both
                // ways of receiving the buff are covered.
                battle.Player.m_affixDataMgr.AddAffix(1, 0, true);
                Put(battle, "11@4");
                battle.Run(2);
                var (sword, spear, gun) = Actors(battle);
                // Belonging to the sword narrows the target Weapons, which leaves out the spear.
                // It does not narrow All, where the spear and the gun carry the buff too.
                Assert.Equal(
                    carriers,
                    string.Join(' ', sword.Has(Buff), spear.Has(Buff), gun.Has(Buff), battle.Player.m_bagWeaponList[^1].Has(Buff))
                );
                battle.Player.m_affixDataMgr.RmvAffix(1, 0);
                // Searches all actors in the list and not just the four above, so a carrier left
                // over elsewhere would show.
                Assert.DoesNotContain(battle.Context.actorMgr.m_listActor, actor => actor.Has(Buff));
            },
            Build(1, effect => (effect.BuffTargetType, effect.BuffID1) = (target, Buff), Sword)
        );

    [Theory, InlineData("", false), InlineData("51@2", true)]
    public void A_buff_may_need_an_item_at_the_moment_of_choice(string items, bool isGiven) =>
        Run(
            battle =>
            {
                Put(battle, items);
                battle.Player.m_affixDataMgr.AddAffix(1, 0, true);
                // Comes too late for the first case: the shell was missing when the build was
                // added, and the condition is not looked at again.
                Put(battle, "51@4");
                Assert.Equal(isGiven, battle.Player.PlayerEntity!.Has(Buff));
            },
            Build(1, effect => (effect.BuffTargetType, effect.BuffID1, effect.BuffITargetParam) = (Gun, Buff, Shell))
        );

    [Fact]
    public void A_build_keeps_a_buff_away_while_it_lasts() =>
        Run(
            battle =>
            {
                var (affixes, gun) = (battle.Player.m_affixDataMgr, battle.Player.PlayerEntity!);
                affixes.AddAffix(1, 0, true);
                affixes.AddAffix(2, 0, true);
                // Build 1 gave the buff, and build 2 took it away on arrival.
                Assert.False(gun.Has(Buff));
                affixes.RmvAffix(2, 0);
                // Build 1 still holds, so the buff returns as soon as nothing keeps it away.
                Assert.True(gun.Has(Buff));
                affixes.RmvAffix(1, 0);
                affixes.AddAffix(2, 0, true);
                affixes.AddAffix(1, 0, true);
                // The same two builds in the opposite order: build 2 is there first and stops
                // build 1 from giving the buff at all.
                Assert.False(gun.Has(Buff));
            },
            [
                .. Build(1, effect => (effect.BuffTargetType, effect.BuffID1) = (Gun, Buff)),
                .. Build(2, effect => (effect.BuffTargetType, effect.RmvBuffID1) = (Gun, Buff)),
            ]
        );

    /// <summary>A shield of a tenth of the health, from a build of an earlier stage.</summary>
    [Fact]
    public void A_shield_that_the_player_brings_along_is_given_once_and_takes_its_buff_with_it() =>
        BagBattle.Run(
            param => param.m_battlePlayerCreateParam[0].SelectedBuildIdList = [1],
            battle =>
            {
                var gun = battle.Player.PlayerEntity!;
                // The build is in the start parameters, so buff and shield are there before the
                // test runs a frame. Giving it twice would show as more than 100.
                Assert.Equal((100, true), (battle.Player.Shield, gun.Has(Buff)));
                // Emptying the shield by hand stands for damage using it up. The buff goes within
                // the next two frames.
                gun.ActorData.Shield = 0;
                battle.Run(2);
                Assert.False(gun.Has(Buff));
            },
            [
                .. Build(1, effect => (effect.BuffTargetType, effect.BuffID1) = (Gun, Buff)),
                .. Buffs.Row(Buff, (_, row) => (row.DotDamageData.AttrType, row.DotDamageData.Param1) = (11, FP.EN1 + FP.EN4)),
            ]
        );

    [Fact]
    public void A_sub_skill_joins_the_skill_of_its_weapon()
    {
        var driver = NewDriver()
            .AddSkill(Skills.Row(5), new SkillDispData())
            .Add(new SubSkillConfg { SkillID = 50, SkillDispID = 50 })
            .Add(
                Build(
                    1,
                    effect =>
                    {
                        effect.SkillID = 5;
                        effect.SubSkillTargetType = Weapons;
                        effect.AddSubSkillID[0] = 50;
                    },
                    Sword
                )
            );
        // The timeline of sub skill 50 holds one element. It is what must turn up in the sword's
        // skill 5 once the two are joined.
        driver.Timelines[50] = new SkillDispData { m_allElemBuff = [new SkillElemBuff()] };
        OwnThread.Run(
            driver,
            () =>
            {
                var battle = Start();
                Put(battle, "11@0 21@1");
                battle.Player.m_affixDataMgr.AddAffix(1, 0, true);
                battle.Run(2);
                var (sword, spear, _) = Actors(battle);
                // The effect targets weapons and the build belongs to the sword, so the spear's
                // skill 5 stays as it was.
                Assert.Equal((50u, null), (Find(sword), Find(spear)));
                Assert.Equal(1, sword.SkillCaster!.m_subSkillMgr!.GetAllSubSkillDatas(5)![0].m_stackNum);
                battle.Player.m_affixDataMgr.RmvAffix(1, 0);
                Assert.Null(Find(sword));
            }
        );

        // Skill 5 has no elements of its own here, so a first element can only come from a sub
        // skill. The result is null when the array is null; an empty array would throw.
        static uint? Find(ActorEntity actor) => actor.SkillCaster!.GetSkillDispData(5)!.m_allElemBuff?[0].m_subSkillID;
    }

    /// <summary>A gameplay skill stays when its build goes, and doesn't come twice when the build comes back.</summary>
    [Fact]
    public void A_build_that_comes_back_pays_once() =>
        Run(
            battle =>
            {
                var affixes = battle.Player.m_affixDataMgr;
                affixes.AddAffix(3, 0, true);
                affixes.RmvAffix(3, 0);
                affixes.AddAffix(3, 0, true);
                // Adding, removing and adding again pays 50 and not 100, since the count never
                // rose above one.
                Assert.Equal(50, battle.Player.Gold);
                affixes.AddAffix(3, 0, true);
                // Now two copies are held at once, more than have been paid for, so another 50
                // follows.
                Assert.Equal(100, battle.Player.Gold);
            },
            new BuildConfig { BuildID = 3, AffixEffectGroupID = 3 },
            new AffixEffectGroupCfg
            {
                EffectGroupID = 3,
                AffixEffectType = 2,
                AffixEffectLinkID = 3,
            },
            new GamePlaySkillCfg
            {
                GPSkillId = 3,
                FuncType = 1,
                FuncParam = [50, 0, 0, 0, 0],
            }
        );

    [Fact]
    public void Actors_hear_of_builds_and_of_their_weapons()
    {
        var driver = NewDriver()
            .AddSkill(Skills.Row(7), new SkillDispData())
            .Add([
                .. Build(1, _ => { }),
                .. Buffs.Func(3, BuffFuncType.FuncLearnBuildAddBuff, "1 2"),
                .. Buffs.Row(2),
                .. Buffs.Func(4, BuffFuncType.FuncAddSkillAndOptionTrigger, "7 1 1 0 2 9"),
                .. Buffs.Func(5, BuffFuncType.FuncAddSkillAndOptionTrigger, "7 2 1 0 1"),
            ]);
        OwnThread.Run(
            driver,
            () =>
            {
                var battle = Start();
                Put(battle, "11@0 21@1");
                battle.Run(2);
                var (sword, spear, gun) = Actors(battle);
                gun.Give(3);
                battle.Player.m_affixDataMgr.AddAffix(1, 0, true);
                // Buff 3 waits for build 1 and answers it with buff 2. The build's own effect is
                // empty, so buff 2 has no other source.
                Assert.True(gun.Has(OtherBuff));

                var casts = 0;
                // Counts the skills that the gun itself plays, which is how both triggers show
                // themselves.
                gun.Event.AddEventListener(
                    ActorEntityEventType.ActorSkillPlay,
                    (uint _) =>
                    {
                        casts++;
                    },
                    this
                );
                // Two hits of the sword with shot 9.
                gun.Give(4);
                foreach (var (weapon, shot) in new[] { (sword, 9), (spear, 9), (sword, 8), (sword, 9) })
                {
                    // Checked before each hit, so a trigger that comes too early fails here. The
                    // spear's hit and the sword's shot 8 must not count, which makes the fourth
                    // hit the second valid one.
                    Assert.Equal(0, casts);
                    weapon.Hit(gun, 0, 0, shot);
                }
                Assert.Equal(1, casts);

                // Any skill of the sword.
                gun.BuffMgr.RmvBuff(4);
                // Buff 4 has just been removed, so only buff 5 can answer the skills reported
                // below.
                gun.Give(5);
                ActorEntityEventHelper.SendSkillPlay(spear, 3);
                // A skill of the spear leaves the count at one.
                Assert.Equal(1, casts);
                battle.Run(60);
                ActorEntityEventHelper.SendSkillPlay(sword, 3);
                Assert.Equal(2, casts);
            }
        );
    }

    [Fact]
    public void A_buff_stays_until_the_last_build_that_gives_it_is_gone() =>
        Run(
            battle =>
            {
                var (affixes, gun) = (battle.Player.m_affixDataMgr, battle.Player.PlayerEntity!);
                affixes.AddAffix(1, 0, true);
                affixes.AddAffix(1, 0, true);
                affixes.RmvAffix(1, 0);
                // Two copies less one leaves one, and that is enough to keep the buff.
                Assert.True(gun.Has(Buff));
                affixes.RmvAffix(1, 0);
                Assert.False(gun.Has(Buff));
            },
            Build(1, effect => (effect.BuffTargetType, effect.BuffID1) = (Gun, Buff))
        );

    /// <summary>
    /// Adds the rows that the tests share: buff 1, group 9 with the sword, and attribute library 1.
    /// A test that needs a different row for buff 1 calls BagBattle.Run directly, so that the row
    /// isn't there twice.
    /// </summary>
    private static void Run(Action<TestBattle> test, params BProtoBaseStruct[] rows) =>
        BagBattle.Run(test, [.. rows, .. Buffs.Row(Buff), new BagWeaponGroupCfg { GroupID = 9, BagWeaponID = Sword }, Library()]);

    /// <summary>
    /// Returns the three rows of one build, linked by the same id: the build names the group, and
    /// the group names the effect. The change is applied to the effect before it is returned. A
    /// weapon other than 0 makes the build belong to that weapon.
    /// </summary>
    private static BProtoBaseStruct[] Build(uint id, Action<AffixSkillEffectCfg> change, int weapon = 0)
    {
        var effect = new AffixSkillEffectCfg { SkillEffectId = id };
        change(effect);
        return
        [
            new BuildConfig
            {
                BuildID = id,
                AffixEffectGroupID = id,
                RelevanceID = (uint)weapon,
            },
            effect,
            new AffixEffectGroupCfg
            {
                EffectGroupID = id,
                AffixEffectType = 1,
                AffixEffectLinkID = id,
            },
        ];
    }

    /// <summary>
    /// The value is 1, so the gain that Gain reads equals the number of copies at work.
    /// </summary>
    private static CommAttrLibConfig Library()
    {
        var library = new CommAttrLibConfig { ID = 1 };
        library.AttrData[0].DataType = (short)s_attribute;
        library.AttrData[0].AddType = 1;
        library.AttrData[0].Value = 1;
        return library;
    }

    /// <summary>
    /// Relies on the order in which the weapons were put: the sword first, the spear second. Fails
    /// if either is missing.
    /// </summary>
    private static (ActorEntity Sword, ActorEntity Spear, ActorEntity Gun) Actors(TestBattle battle) =>
        (battle.Player.m_bagWeaponList[0], battle.Player.m_bagWeaponList[1], battle.Player.PlayerEntity!);

    private static int Gain(ActorEntity actor, uint skill) => actor.SkillAttr!.GetImpactSkillAttr(s_attribute, skill, 0).AsInt;
}
