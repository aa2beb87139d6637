/*
 * Tests the bag in which items are placed, merged, sold and carried from stage to stage. Put lays
 * out items written as item, level and cell: 12@4 is item 1 of level 2 at cell 4, and -1 means
 * beside the bag. Commands sent through battle.Input are carried out by battle.Run. Show then
 * gives three rows of four cells, with .. for open and ## for locked, followed by what lies beside
 * the bag.
 */
using static Holm.Battle.Tests.BagBattle;

namespace Holm.Battle.Tests;

public sealed class MergeBagTests
{
    /// <summary>The last item is dropped on a cell.</summary>
    [Theory]
    [InlineData("11@0 11@1", 0, "12 .. .. ## / .. .. .. ## / ## ## ## ##")]
    [InlineData("11@0 12@1", 0, "12 .. .. ## / .. .. .. ## / ## ## ## ## + 11")] // another level takes its place
    [InlineData("13@0 13@-1", 0, "13 .. .. ## / .. .. .. ## / ## ## ## ## + 13")] // no level above it
    [InlineData("11@0 11@1 21@-1", 0, "21 21 .. ## / .. .. .. ## / ## ## ## ## + 11 + 11")]
    [InlineData("21@0", 1, ".. 21 21 ## / .. .. .. ## / ## ## ## ##")]
    [InlineData("21@0 21@4", 1, ".. 21 21 ## / .. .. .. ## / ## ## ## ## + 21")] // covers its like, but not from the same cell on
    [InlineData("21@0", 2, "21 21 .. ## / .. .. .. ## / ## ## ## ##")] // half of it on a locked cell
    [InlineData("21@0", 7, "21 21 .. ## / .. .. .. ## / ## ## ## ##")]
    [InlineData("11@0", 12, "11 .. .. ## / .. .. .. ## / ## ## ## ##")]
    [InlineData("11@0", int.MaxValue, "11 .. .. ## / .. .. .. ## / ## ## ## ##")]
    [InlineData("11@0", -1, ".. .. .. ## / .. .. .. ## / ## ## ## ## + 11")]
    [InlineData("31@0 31@-1", 0, ".. 32 .. ## / 32 32 .. ## / ## ## ## ##")] // the first cell of the shape is free
    [InlineData("11@0 31@-1", 0, "11 31 .. ## / 31 31 .. ## / ## ## ## ##")]
    [InlineData("41@-1", 8, ".. .. .. ## / .. .. .. ## / .. .. ## ##")]
    [InlineData("41@-1", 2, ".. .. .. ## / .. .. .. ## / ## ## ## ## + 41")] // one of the cells is open
    public void An_item_is_dropped(string items, int cell, string expected) =>
        Run(battle =>
        {
            // A move that needs a locked cell, or one past 11, leaves the item where it was: a
            // spear dropped on cell 2 would need cell 3 too. The pocket works the other way round:
            // at cell 8 it opens 8 and 9 and is used up, but it stays beside the bag when one of
            // its two cells is open already.
            Put(battle, items);
            battle.Input.SendMoveBagItemCmd(battle.Player, battle.Player.GetMergeBagData().AllItemDatas[^1].uid, cell);
            battle.Run();
            Assert.Equal(expected, Show(battle));
        });

    [Theory]
    [InlineData("11@0 11@-1", 1, 2, " + 12")] // out of the bag
    [InlineData("11@-1 11@-1", 2, 1, " + 12")]
    [InlineData("11@-1 11@0", 1, 2, " + 11")] // the target lies in the bag
    [InlineData("11@-1 12@-1", 1, 2, " + 11 + 12")]
    [InlineData("61@-1 61@-1", 1, 2, " + 61 + 61")] // treasures merge in the bag only
    [InlineData("11@-1", 1, 1, " + 11")]
    public void Items_merge_beside_the_bag(string items, uint item, uint target, string beside) =>
        Run(battle =>
        {
            Put(battle, items);
            battle.Input.SendOutBagMergeCmd(battle.Player, item, target);
            battle.Run();
            // This compares the locked last row and what lies beside, not the upper rows. In the
            // third case the sword in the bag is therefore not in the text, and " + 11" is the
            // dragged one, left where it was.
            Assert.EndsWith("## ## ## ##" + beside, Show(battle));
        });

    /// <summary>An item behind an advert lies there to be looked at.</summary>
    [Fact]
    public void A_locked_item_is_of_no_use() =>
        Run(battle =>
        {
            Put(battle, "11@0 11@-1 11@-1 61@-1");
            var (player, bag) = (battle.Player, battle.Player.m_mergeBagMgr);
            // Numbers 3 and 4 are locked. The flag is set on the item objects themselves, so going
            // through a slice of the list is enough.
            foreach (var locked in player.GetMergeBagData().AllItemDatas[2..])
                locked.CurLockByAd = true;
            // Sword 3 is tried on its like at cell 0, on the free cell 1, and both as the dragged
            // item and as the target of a merge with sword 2. Without the lock the first of these
            // would give a 12.
            battle.Input.SendMoveBagItemCmd(player, 3, 0);
            battle.Input.SendMoveBagItemCmd(player, 3, 1);
            battle.Input.SendOutBagMergeCmd(player, 3, 2);
            battle.Input.SendOutBagMergeCmd(player, 2, 3);
            battle.Input.SendSellBagItemCmd(player, 4);
            battle.Run();
            Assert.Equal("11 .. .. ## / .. .. .. ## / ## ## ## ## + 11 + 11 + 61", Show(battle));
        });

    [Theory]
    [InlineData(1, 1, "## ## ## ## / ## 11 .. .. / ## .. 21 21")]
    [InlineData(2, 0, "11 .. .. ## / .. 21 21 ## / ## ## ## ##")]
    [InlineData(0, -1, "11 .. .. ## / .. 21 21 ## / ## ## ## ##")]
    [InlineData(0, int.MaxValue, "11 .. .. ## / .. 21 21 ## / ## ## ## ##")]
    public void All_cells_are_shifted_with_what_lies_there(int x, int y, string expected) =>
        Run(battle =>
        {
            Put(battle, "11@0 21@5");
            // Taken before the shift, to show that a snapshot keeps its own cells: in the first
            // case the bag's become 5, 6, 7, 9, 10 and 11, while this list reads as before.
            var before = battle.Battle.GetCurrSnap().m_listPlayerData[0].m_unlockGridDataList;
            // x counts columns and y rows, so 1 and 1 add 5 to a cell: the sword goes from 0 to 5
            // and the spear from 5 to 10. Two columns would push cell 2 over the edge, and then
            // nothing moves at all.
            battle.Input.SendMoveBagGridCmd(battle.Player, x, y);
            battle.Run();
            Assert.Equal(expected, Show(battle));
            Assert.Equal([0, 1, 2, 4, 5, 6], before.Select(cell => cell.GridIdx));
        });

    [Fact]
    public void Treasures_are_sold_for_gold() =>
        Run(
            battle =>
            {
                Put(battle, "61@0 11@1");
                battle.Input.SendSellBagItemCmd(battle.Player, 1);
                // Only the pearl has a price, so the sword goes as well but adds no gold.
                battle.Input.SendSellBagItemCmd(battle.Player, 2);
                // There is no item 3, and the command changes nothing.
                battle.Input.SendSellBagItemCmd(battle.Player, 3);
                battle.Run();
                Assert.Equal(25, battle.Player.Gold);
                Assert.Equal(".. .. .. ## / .. .. .. ## / ## ## ## ##", Show(battle));
            },
            new GoldMatchBootyConfig { ItemID = Pearl, Price = 25 }
        );

    /// <summary>Cells of a magic have a build for weapons of that magic, one for each cell.</summary>
    [Fact]
    public void Cells_give_builds_to_weapons_of_their_magic() =>
        Run(
            battle =>
            {
                // Pocket, spear and sword are 1, 2 and 3. The pocket has to go first, since it
                // opens cells 8 and 9 and the spear needs both. Lying on two such cells, the spear
                // gets build 70 twice.
                Put(battle, "41@-1 21@-1 11@0");
                battle.Player.m_mergeBagMgr.MoveBagItem(1, 8);
                battle.Player.m_mergeBagMgr.MoveBagItem(2, 8);
                battle.Run();
                Assert.True(battle.Player.CheckIsActiveMagicBuildByItem(2));
                Assert.False(battle.Player.CheckIsActiveMagicBuildByItem(3));
                battle.Input.SendEndBagStageCmd(battle.Player);
                battle.Run();
                var spear = battle.Player.GetBagEntityByUid(2)!.ActorID;
                Assert.Equal(
                    [spear, spear],
                    battle
                        .Player.m_affixDataMgr.m_listAllAffixDatas.Where(affix => affix.AffixID == 70)
                        .Select(affix => affix.ThisActorIdOnly)
                );
            },
            new BattleBagAddBagItemConfig
            {
                ItemID = Pocket,
                MagicType = Spear,
                BuildID = 70,
            },
            new BuildConfig { BuildID = 70 }
        );

    [Fact]
    public void A_trial_has_cells_of_its_own() =>
        Run(
            param =>
            {
                param.m_levelLogicType = (int)LevelLogicType.TrialType;
                param.TrialData.UnlockGridIdx = 3;
            },
            battle =>
            {
                // The row opens cells 5 and 6 but gives its magic to 6 and 7. So cell 5 has magic
                // 0, cell 6 has 2, and 7 stays locked.
                Assert.Equal("## ## ## ## / ## .. .. ## / ## ## ## ##", Show(battle));
                Assert.Equal([0u, 2u], battle.Player.GetMergeBagData().UnlockGridDataList.Select(cell => cell.MagicType));
            },
            new TrialInitGridConfig
            {
                GridID = 3,
                InitUnlockGridIdxs = "5|6",
                EffectGridIdxs = "6|7",
                MagicType = 2,
                BuildID = 70,
            }
        );

    /// <summary>
    /// Two stages of one chapter. Beside the bag lie a spear of level 2, two swords, one of which was in the bag, and a tornado. "FIGHT" gives all of that up;
    /// when a team's time is over nobody has said so.
    /// </summary>
    [Theory]
    [InlineData(LevelLogicType.NormalLevelType, "fight", "")]
    [InlineData(LevelLogicType.TeamworkType, "time", " + 22 + 71")]
    [InlineData(LevelLogicType.NormalLevelType, "fight find", " + 31")] // a crate's content waits for the player
    [InlineData(LevelLogicType.NormalLevelType, "fight promise", " + 32")] // and so does what a skill has promised
    [InlineData(LevelLogicType.NormalLevelType, "fight find next", "")] // who leaves it then has seen it
    public void The_bag_goes_on_in_the_next_stage(LevelLogicType mode, string steps, string beside) =>
        Run(
            param => param.m_levelLogicType = (int)mode,
            battle =>
            {
                Put(battle, "12@4 41@-1 22@-1 11@-1 11@0 71@-1");
                battle.Player.m_mergeBagMgr.MoveBagItem(2, 8);
                battle.Player.m_mergeBagMgr.MoveBagItem(5, -1);
                foreach (var step in steps.Split(' '))
                    battle = Do(battle, step);
                // The bag is the same in all cases: the sword at cell 4, and cells 8 and 9 still
                // open thanks to the pocket. Of what lay beside, a team's timeout keeps the spear
                // of level 2 and the tornado, but not the two swords of level 1.
                Assert.Equal(".. .. .. ## / 12 .. .. ## / .. .. ## ##" + beside, Show(Next(battle)));
            }
        );

    /// <summary>While the rest flies to the well the bag is still to be seen. Whatever is asked of it then would be lost.</summary>
    [Fact]
    public void After_the_last_word_the_bag_takes_nothing() =>
        OwnThread.Run(
            NewDriver(level => level.BagItemLibId = 1, chapter => chapter.WishPoolID = 1)
                .Add(Rows.Param(FuncIdDef.BattleWishPoolEffectFlyTime, 1), Rows.Param(FuncIdDef.BattleRandomBagWeaponCnt, 1))
                .Add(Group(1), Draw(1, Sword)),
            () =>
            {
                var battle = Start();
                Put(battle, "11@0 11@1");
                battle.Player.Gold = 100;
                battle.Input.SendEndBagStageCmd(battle.Player);
                for (var frame = 0; frame < 60; frame++)
                {
                    battle.Input.SendGenNextBagItemsCmd(battle.Player);
                    // The last sword is dragged onto its like in cell 0, which would make a 12 if
                    // the bag still listened. The refresh before it would show in the free count
                    // or in the gold.
                    battle.Input.SendMoveBagItemCmd(battle.Player, battle.Player.GetMergeBagData().AllItemDatas[^1].uid, 0);
                    battle.Run();
                }
                Assert.True(battle.Context.logic.IsFightStage());
                Assert.Equal((100, 1), (battle.Player.Gold, battle.Player.m_mergeBagMgr.FreeRefreshCnt));
                Assert.Equal("11 11 .. ## / .. .. .. ## / ## ## ## ##", Show(battle));
            }
        );

    /// <summary>A team says that it is ready, each for himself.</summary>
    [Fact]
    public void Nobody_ends_his_mate_s_packing() =>
        Run(
            param => (param.m_levelLogicType, param.MultiPlayerBattle) = ((int)LevelLogicType.TeamworkType, true),
            battle =>
            {
                Put(battle, "12@-1");
                battle.Input.SendEndBagStageCmd(battle.Player);
                battle.Run();
                // One player's word does not start the fight here, and the sword beside the bag is
                // not given up.
                Assert.False(battle.Context.logic.IsFightStage());
                Assert.EndsWith("## + 12", Show(battle));
            },
            Rows.Param(FuncIdDef.TeamBagMergeReadyTime, 60)
        );

    /// <summary>
    /// Carries out one step and returns the battle to go on with, since "next" replaces it. A word
    /// without a case only runs the battle.
    /// </summary>
    private static TestBattle Do(TestBattle battle, string step)
    {
        switch (step)
        {
            case "fight":
                battle.Input.SendEndBagStageCmd(battle.Player);
                break;
            case "time":
                // The stage changes without the player's command, which is what sets this step
                // apart from "fight".
                battle.Context.logic.ChangeBattleStageLogic(BattleGamePlayStage.FightStage);
                break;
            case "find":
                battle.Player.m_mergeBagMgr.DropBagItem([Draw(1, Hook)]);
                break;
            case "promise":
                battle.Player.m_mergeBagMgr.AddGPSkillItemData(new GPSkillAddItemData { ItemID = Hook, MergeLv = 2 });
                break;
            case "next":
                // The new battle is in its bag stage again, and ending that gives up what the
                // crate brought.
                battle = Next(battle);
                battle.Input.SendEndBagStageCmd(battle.Player);
                break;
        }
        battle.Run(2);
        return battle;
    }
}
