/*
 * Checks the offers of builds from which a player chooses: which builds appear, how offers queue,
 * and how they are answered, rolled again and carried into the next stage. Trigger methods on the
 * player open offers at once, and Offers reads the queue. Answers are sent as input commands that
 * name an offer by its GID, and they are looked at after the battle has run on. The Run methods
 * here point the level at build library 1, whose rows each test adds or leaves out.
 */
using static Holm.Battle.Tests.BagBattle;

namespace Holm.Battle.Tests;

public sealed class BuildOfferTests
{
    [Fact]
    public void Offers_wait_for_each_other() =>
        Run(
            battle =>
            {
                battle.Player.TriggerRandomSkillEvent(false);
                battle.Player.TriggerRandomSkillEvent(false);
                battle.Player.TriggerBuilBoxRandomSkillEvent(1, 2);
                // The second offer waits in the queue with no builds; it gets its three once the
                // first is answered, as the counts below show. The box has its two from the start.
                Assert.Equal([3, 0, 2], Offers(battle).Select(offer => offer.BuildIDs.Count));
                // Kept because the offer leaves the queue when it is answered, while its builds
                // are still needed for the comparisons.
                var first = Offers(battle)[0];

                // Only a box is taken whole.
                battle.Input.SendSelectBoxSkillCmd(battle.Player, first.GID, 3);
                // The player clicks twice: the second click answers nothing.
                battle.Input.SendSelectRandomSkillCmd(battle.Player, first.GID, 1);
                // The next offer has moved up by then, so a click that went by position and not by
                // GID would take a build from it.
                battle.Input.SendSelectRandomSkillCmd(battle.Player, first.GID, 1);
                battle.Run();
                // The command counts from 0: index 1 took the second build. One build in the list
                // also shows that the box command on this offer and the second click took nothing.
                Assert.Equal([first.BuildIDs[1]], battle.Player.GetSelectedBuildIdList());
                Assert.Equal([3, 2], Offers(battle).Select(offer => offer.BuildIDs.Count));
                Assert.DoesNotContain(first.BuildIDs[1], Offers(battle)[0].BuildIDs); // each can be taken once

                // Index -1 closes the offer without taking a build. That is why the total below is
                // 3: one from the first offer, none from this one, two from the box.
                battle.Input.SendSelectRandomSkillCmd(battle.Player, Offers(battle)[0].GID, -1);
                battle.Run();
                // The box is now at the head of the queue, and all of its two builds are taken in
                // one go.
                battle.Input.SendSelectBoxSkillCmd(battle.Player, Offers(battle)[0].GID, 2);
                battle.Run();
                Assert.Empty(Offers(battle));
                Assert.Equal(3, battle.Player.GetSelectedBuildIdList().Count);
                // Heard once, for the real box; the box command that was sent for the ordinary
                // offer must not raise it.
                Assert.Single(battle.Heard, heard => heard == EntityVisualEvent.LEVEL_PLAYER_LEARN_BOX_SKILL);
            },
            Library(5)
        );

    /// <summary>The battle stands still while an offer is open: one without builds would hold it up for good.</summary>
    [Fact]
    public void Nothing_is_never_offered() =>
        Run(battle =>
        {
            // No library rows were passed to Run, so none of the three kinds of trigger finds a
            // build to offer.
            battle.Player.TriggerRandomSkillEvent(false);
            battle.Player.TriggerBuilBoxRandomSkillEvent(1, 2);
            battle.Player.TriggerRandomOtherBuildEvent(1);
            battle.Run();
            Assert.Empty(Offers(battle));
            Assert.DoesNotContain(EntityVisualEvent.LEVEL_SELECT_RANDOM_SKILL, battle.Heard);
        });

    /// <summary>
    /// Build 7 is the one build in the library, so an offer appears exactly when its rules allow
    /// it. Each rule is a name with numbers; need and never take the type of the condition and its
    /// two parameters. "need=1,7,2" asks for build 7 taken twice, so it fails after one and holds
    /// after two, while never turns that round. What a row leaves out falls back to weight 1, no
    /// weapon, and one selection at most.
    /// </summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("weight=0", false)]
    [InlineData("weapon=1", true)]
    [InlineData("weapon=9", false)]
    [InlineData("taken=1 most=1", false)]
    [InlineData("taken=1 most=2", true)]
    [InlineData("need=1,7,2 taken=1 most=9", false)] // build 7 twice
    [InlineData("need=1,7,2 taken=2 most=9", true)]
    [InlineData("never=1,7,2 taken=1 most=9", true)]
    [InlineData("never=1,7,2 taken=2 most=9", false)]
    [InlineData("need=2,1,3", true)] // the sword's level
    [InlineData("need=2,1,4", false)]
    [InlineData("need=3,5,0", true)] // the gun's
    [InlineData("need=3,6,0", false)]
    [InlineData("need=4,2,0", true)] // an element of that kind
    [InlineData("need=4,3,0", false)]
    [InlineData("need=5,50,0", true)] // that element
    [InlineData("need=5,51,0", false)]
    [InlineData("never=5,50,0", false)]
    public void A_build_has_conditions(string rules, bool isOffered) =>
        Run(
            level => level.RandomSkillPoolID = 1,
            param =>
            {
                // The values that the rows above measure against: gun level 5, sword level 3 and
                // element 50, which a row below makes an element of type 2. Thus "need=3,5,0"
                // holds and "need=3,6,0" doesn't.
                param.m_battlePlayerCreateParam[0].mainGunSkillLevel = 5;
                param.m_battlePlayerCreateParam[0].PickWeaponData[0].Lv = 3;
                param.m_battlePlayerCreateParam[0].PickWeaponData[0].ElementIDList = [50];
            },
            battle =>
            {
                // Taken directly through the controller, so that no offer is opened on the way and
                // the count below sees just the one triggered next.
                for (var i = Rule(rules, "taken")?[0] ?? 0; i > 0; i--)
                    battle.Player.m_randomBuildCtrl.SelectBuild(7, true);
                battle.Player.TriggerRandomSkillEvent(false);
                Assert.Equal(isOffered, Offers(battle).Count == 1);
            },
            new BuildLibraryConfig
            {
                LibraryID = 1,
                GroupID = 1,
                Weight = 1,
            },
            new WeaponElementBaseConfig { ItemID = 50, ElementType = 2 },
            new BuildConfig
            {
                BuildID = 7,
                GroupID = 1,
                Weight = Rule(rules, "weight")?[0] ?? 1,
                RelevanceID = Rule(rules, "weapon")?[0] ?? 0,
                MaxSelectCount = Rule(rules, "most")?[0] ?? 1,
                DependCondition = [Condition(Rule(rules, "need")), Condition(null), Condition(null)],
                ConflictCondition = [Condition(Rule(rules, "never")), Condition(null)],
            }
        );

    [Fact]
    public void Offers_are_rolled_again_or_taken_whole_as_often_as_the_battle_allows() =>
        Run(
            level => level.RandomSkillPoolID = 1,
            param =>
            {
                // Key 1 allows two normal rolls and key 3 one offer taken whole; the expected
                // numbers below follow from these two rows.
                param.AddFreqLimitCfg(new BattleFreqLimitCfg { key = 1, maxValue = 2 });
                param.AddFreqLimitCfg(new BattleFreqLimitCfg { key = 3, maxValue = 1 });
            },
            battle =>
            {
                battle.Player.TriggerRandomSkillEvent(false);
                Assert.Equal(
                    [2u, 3u, 3u, 3u],
                    new[]
                    {
                        ReRandSkillType.NORMAL_TYPE,
                        ReRandSkillType.NORMAL_TYPE,
                        ReRandSkillType.NORMAL_TYPE,
                        ReRandSkillType.AD_TYPE,
                    }.Select(type =>
                    {
                        // A roll that is granted replaces the offer by one with a new GID: 1
                        // becomes 2, then 3. The third normal roll is over the limit and the
                        // advert roll is refused too, so 3 stays.
                        battle.Input.SendReRandSkillCmd(battle.Player, type, 1);
                        battle.Run();
                        return Offers(battle).Single().GID;
                    })
                );
                // Offer 3 is what the rolls have left; all its three builds are taken, which uses
                // up the limit of key 3.
                battle.Input.SendSelectAllRandomSkillCmd(battle.Player, 3);
                battle.Run();
                Assert.Equal(3, battle.Player.GetSelectedBuildIdList().Count);
                battle.Player.TriggerRandomSkillEvent(false);
                battle.Input.SendSelectAllRandomSkillCmd(battle.Player, 4);
                battle.Run();
                // The second attempt is refused, and offer 4 must stay open for an ordinary
                // answer.
                Assert.Single(Offers(battle));
            },
            Library(9)
        );

    /// <summary>They go on with the chapter, and new ones don't take their numbers.</summary>
    [Fact]
    public void Open_offers_come_back_in_the_next_stage() =>
        Run(
            battle =>
            {
                // Two offers, so that one with builds and one still waiting go into the snapshot.
                battle.Player.TriggerRandomSkillEvent(false);
                battle.Player.TriggerRandomSkillEvent(false);
                var result = battle.Battle.GetCurrSnap().m_listPlayerData[0];
                var next = Start(param => param.m_battlePlayerCreateParam[0].BattleCacheSkill = result.m_battleCacheSkills);
                next.Player.TriggerRandomSkillEvent(false);
                // The restored offers keep numbers 1 and 2, and the new one gets 3. Numbers must
                // not repeat, since answers find their offer by them.
                Assert.Equal([1u, 2u, 3u], Offers(next).Select(offer => offer.GID));
                Assert.Equal(result.m_battleCacheSkills[0].BuildIDs, Offers(next)[0].BuildIDs);
            },
            Library(9)
        );

    /// <summary>Each player has dice of its own.</summary>
    [Fact]
    public void Offers_leave_the_battles_dice_alone() =>
        Run(
            battle =>
            {
                // The count is taken just before the trigger, so that draws made while the battle
                // started don't matter.
                var draws = battle.Context.random.DrawCount;
                battle.Player.TriggerRandomSkillEvent(false);
                Assert.Equal(draws, battle.Context.random.DrawCount);
                // A second battle with the same default seed must make the same offer, so the
                // player's dice still depend on the seed.
                var same = Start();
                same.Player.TriggerRandomSkillEvent(false);
                Assert.Equal(Offers(battle)[0].BuildIDs, Offers(same)[0].BuildIDs);
            },
            Library(30)
        );

    private static List<RandomBuildNormalData> Offers(TestBattle battle) => battle.Player.GetCacheSkillData();

    private static void Run(Action<TestBattle> test, params BProtoBaseStruct[] rows) =>
        BagBattle.Run(level => level.RandomSkillPoolID = 1, _ => { }, test, rows);

    /// <summary>
    /// Looks redundant but is needed: a method named Run in this class hides those that the static
    /// using brings in, so the longer form must be repeated here.
    /// </summary>
    private static void Run(
        Action<LevelBaseConfig> level,
        Action<StartLevelParam> change,
        Action<TestBattle> test,
        params BProtoBaseStruct[] rows
    ) => BagBattle.Run(level, change, test, rows);

    /// <summary>Library 1 with so many builds in two groups, each to be taken once.</summary>
    internal static BProtoBaseStruct[] Library(uint builds) =>
        [
            new BuildLibraryConfig
            {
                // The builds alternate between the groups by id % 2 + 1: of five builds, 2 and 4
                // fall into group 1, and 1, 3 and 5 into group 2. A test that takes several builds
                // needs a library large enough to fill its later offers.
                LibraryID = 1,
                GroupID = 1,
                Weight = 1,
            },
            new BuildLibraryConfig
            {
                LibraryID = 1,
                GroupID = 2,
                Weight = 3,
            },
            .. Enumerable
                .Range(1, (int)builds)
                .Select(id => new BuildConfig
                {
                    BuildID = (uint)id,
                    GroupID = (uint)(id % 2 + 1),
                    Weight = 1,
                    MaxSelectCount = 1,
                }),
        ];

    /// <summary>
    /// Gives the numbers after "name=", or null if the rule is absent, which lets callers choose a
    /// default with ??. "need=1,7,2" gives 1, 7 and 2. Values must be whole numbers without a sign,
    /// or parsing throws.
    /// </summary>
    private static uint[]? Rule(string rules, string name) =>
        rules.Split(' ').FirstOrDefault(rule => rule.StartsWith(name + "=", StringComparison.Ordinal)) is { } rule
            ? [.. rule[(name.Length + 1)..].Split(',').Select(uint.Parse)]
            : null;

    /// <summary>
    /// Null gives a blank condition, which doesn't restrict the build. Otherwise three values are
    /// required, and fewer throw.
    /// </summary>
    private static BuildConditionData Condition(uint[]? values) =>
        values == null
            ? new()
            : new()
            {
                Type = values[0],
                Param1 = values[1],
                Param2 = values[2],
            };
}
