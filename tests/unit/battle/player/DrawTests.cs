/*
 * Checks how random items are drawn for the bag: which group comes up, which items suit the
 * player, which limits hold, and what merging gives in the star challenge. Most tests configure a
 * group with Group and its items with Draw, start a battle through BagBattle and call RandomItem
 * with the library and the number of items wanted. A battle remembers earlier draws, so the order
 * of the calls within a test is part of what is tested. Two theories describe their cases as short
 * texts of rules, which are turned into rows here.
 */
using static Holm.Battle.Tests.BagBattle;

namespace Holm.Battle.Tests;

public sealed class DrawTests
{
    /// <summary>How many items several draws of two bring, from one group that has no weight but by its rules.</summary>
    [Theory]
    [InlineData("weight=1", "222")]
    [InlineData("weight=1 limit=1", "111")]
    [InlineData("weight=1 limit=1 extra=1", "111")] // nothing is left for the extra one
    [InlineData("weight=1 extra=1", "333")]
    [InlineData("add=5 every=2 limit=1", "001001")]
    [InlineData("weight=1 from=3 limit=1", "001001")]
    [InlineData("certain=3 limit=1", "001001")]
    [InlineData("certain=2 from=4 limit=1", "00010001")]
    public void A_group_comes_by_its_rules(string rules, string draws) =>
        Run(
            battle => Assert.Equal(draws, string.Concat(draws.Select(_ => battle.Player.m_randomItemMgr.RandomItem(Library, 2)!.Count))),
            Group(
                1,
                weight: 0,
                group =>
                {
                    // The group starts with weight 0, so it comes up only through the rules given.
                    // Each digit of the expected text is the item count of one draw of two, all in
                    // the same battle: "001001" means that the third and the sixth draw bring one
                    // item each.
                    foreach (var rule in rules.Split(' '))
                    {
                        var value = int.Parse(rule[(rule.IndexOf('=') + 1)..]);
                        switch (rule.Split('=')[0])
                        {
                            // A plain weight brings the group into every draw, where it fills both
                            // places: "222".
                            case "weight":
                                group.BaseWeight = (uint)value;
                                break;
                            case "add":
                                group.AddWeight = (uint)value;
                                break;
                            // With add=5 and every=2 the group gains weight after being passed
                            // over twice, so it comes in the third draw; then the count starts
                            // again and it returns in the sixth.
                            case "every":
                                group.AddWeightNeedCnt = (uint)value;
                                break;
                            // The group can't come before this draw, counted anew after each
                            // appearance: from=3 leaves two draws empty.
                            case "from":
                                group.NeedRollCnt = value;
                                break;
                            // Brings the group in without any weight once enough draws have
                            // passed. It yields to "from": certain=2 with from=4 waits until the
                            // fourth draw.
                            case "certain":
                                group.CerTainAppearCnt = value;
                                break;
                            // The most that the group gives within one draw; the next draw starts
                            // afresh, hence "111".
                            case "limit":
                                group.RandomLimit = value;
                                break;
                            // Adds items beyond the number asked for, so two become three. The
                            // limit still counts, and with limit=1 one item is all that comes.
                            case "extra":
                                group.AdditionalGet = (byte)value;
                                break;
                        }
                    }
                }
            ),
            Draw(1, Sword)
        );

    /// <summary>A group that is chosen for being passed over leaves with all the weight that this has given it.</summary>
    [Fact]
    public void No_draw_is_lost_to_a_group_that_is_gone() =>
        Run(
            battle =>
            {
                // Group 2 gains 1000 for each draw that passes it over, yet gives one item at
                // most. If that weight stayed in the sum after the group had left, the second
                // place would nearly always fall to it and come out empty. A hundred draws give
                // this many chances to show.
                for (var i = 0; i < 100; i++)
                    Assert.Equal(2, battle.Player.m_randomItemMgr.RandomItem(Library, 2)!.Count);
            },
            Group(1),
            Draw(1, Sword),
            Group(2, weight: 1, group => (group.AddWeight, group.AddWeightNeedCnt, group.RandomLimit) = (1000, 1, 1)),
            Draw(2, Spear)
        );

    /// <summary>What can be drawn at all.</summary>
    [Theory]
    [InlineData("pick=0 item=1", true)]
    [InlineData("pick=0 item=9", false)] // a weapon that the player hasn't picked
    [InlineData("pick=0 item=6", false)] // no weapon
    [InlineData("item=9", true)]
    [InlineData("item=5", false)] // bullets for another gun
    [InlineData("item=10", false)] // there is no such item
    [InlineData("item=4", true)]
    [InlineData("item=4 open=10", true)]
    [InlineData("item=4 open=11", false)] // it needs two cells side by side
    [InlineData("item=4 from=9 open=11", true)] // which it has once the open ones are dragged aside
    [InlineData("min=6 max=6", true)]
    [InlineData("min=7", false)]
    [InlineData("max=5", false)]
    [InlineData("advert=1", true)]
    [InlineData("advert=1 used=1", false)]
    [InlineData("advert=1 team=1", false)] // nobody sees adverts in a team battle
    public void Items_must_suit_the_player(string rules, bool isDrawn)
    {
        // Reads one rule by its exact name, or gives the fallback when the text doesn't mention
        // it. Used both for the rows, before the battle exists, and inside the battle.
        int Rule(string name, int otherwise = 0) =>
            rules.Split(' ').Select(rule => rule.Split('=')).FirstOrDefault(rule => rule[0] == name) is { } rule
                ? int.Parse(rule[1])
                : otherwise;
        Run(
            param =>
            {
                if (Rule("team") == 1)
                    param.m_levelLogicType = (int)LevelLogicType.TeamworkType;
                // Key 4 limits the items that need an advert to one; used=1 spends it before the
                // draw.
                param.AddFreqLimitCfg(new BattleFreqLimitCfg { key = 4, maxValue = 1 });
            },
            battle =>
            {
                // Opens the cells from "from" up to, but not including, "open"; without "open" the
                // loop does nothing. Six of twelve are open already. open=10 leaves 10 and 11
                // locked, side by side, so the pocket fits; open=11 leaves just 11. from=9 with
                // open=11 leaves 3, 7, 8 and 11: enough cells, though no two are neighbours in a
                // row.
                for (var cell = Rule("from"); cell < Rule("open"); cell++)
                    battle.Player.m_mergeBagMgr.UnlockGrid(cell, 0, 0);
                if (Rule("used") == 1)
                    battle.Player.AddBattleFreqLimitData(4, 1);
                // One group with one item, so a draw of one shows directly whether that item is
                // allowed. The player has six open cells: min=7 and max=5 both exclude that, and 0
                // sets no bound.
                Assert.Equal(isDrawn ? 1 : 0, battle.Player.m_randomItemMgr.RandomItem(Library, 1)!.Count);
            },
            Group(1),
            Draw(
                1,
                Rule("item", Sword),
                change: row =>
                {
                    (row.NotNeedPick, row.IsADItem) = ((byte)Rule("pick", 1), (byte)Rule("advert"));
                    (row.AddBagMin, row.AddBagMax) = ((uint)Rule("min"), (uint)Rule("max"));
                }
            ),
            new BattleBagItemConfig
            {
                ItemID = 9,
                ItemType = 1,
                LinkID = 9,
                GraphDataID = 1,
            }
        );
    }

    /// <summary>Twice in a chapter, however many are drawn at once.</summary>
    [Fact]
    public void Limits_and_patience_last_for_the_chapter()
    {
        // The limit of two belongs to the item and the count of five to the group; neither may
        // start again with the next stage.
        BProtoBaseStruct[] rows = [Group(1, change: group => group.CerTainAppearCnt = 5), Draw(1, Spear, change: row => row.MaxLimit = 2)];
        Run(
            battle =>
            {
                Assert.Single(battle.Player.m_randomItemMgr.RandomItem(Library, 1)!);
                var result = battle.Battle.GetCurrSnap().m_listPlayerData[0];
                var next = Start(param =>
                {
                    param.m_battlePlayerCreateParam[0].LimitNumItemCntDatas = result.m_limitNumItemCntDatas;
                    // Set by hand as if the group had been passed over three times, so that the
                    // last check can tell a reset from a count that went on.
                    param.m_battlePlayerCreateParam[0].GroupRandomCntDatas = [new GroupRandomCntData { GroupID = 1, Cnt = 3 }];
                });
                // Three are asked for, but one of the two was drawn in the earlier stage, so a
                // single one is left and the next draw is empty.
                Assert.Single(next.Player.m_randomItemMgr.RandomItem(Library, 3)!);
                Assert.Empty(next.Player.m_randomItemMgr.RandomItem(Library, 3)!);
                // The first draw brought the group and set its count to 0, the empty second one
                // made it 1. Without the reset it would be 5.
                Assert.Equal(1, next.Battle.GetCurrSnap().m_listPlayerData[0].m_groupRandomCntDatas.Single().Cnt);
            },
            rows
        );
    }

    [Fact]
    public void An_item_can_be_made_likelier() =>
        Run(
            battle =>
            {
                var draws = battle.Player.m_randomItemMgr;
                // The changes add up: twice minus a half takes away the sword's whole weight, so
                // twenty draws bring nothing but spears.
                draws.AddRandomItemWidgetRatio(Sword, -FP.Half);
                draws.AddRandomItemWidgetRatio(Sword, -FP.Half);
                Assert.All(draws.RandomItem(Library, 20)!, row => Assert.Equal(Spear, row.ItemID));
            },
            Group(1),
            Draw(1, Sword),
            Draw(1, Spear)
        );

    /// <summary>In the star challenge two alike turn into something of the player's, by the size of its shape.</summary>
    [Theory]
    [InlineData(1, 0, 0, Sword)]
    [InlineData(0, 1, 0, Spear)]
    [InlineData(0, 0, 1, Pearl)]
    public void Merges_of_the_star_challenge_are_random(int oneWeight, int twoWeight, int walletWeight, int result) =>
        Run(
            param =>
            {
                // The random merge needs this battle type and a chapter row with IsRandomMerge,
                // found through the library number 5 that is set here.
                param.m_levelLogicType = (int)LevelLogicType.StarChallengeType;
                param.StarChallengeData.LIbID = 5;
            },
            battle =>
            {
                // Items 1 and 2 lie in neighbouring cells although a hook takes more room, because
                // the forced shape 1 makes each item one cell large. Items 3 and 4 lie beside the
                // bag.
                Put(battle, "31@0 31@1 31@-1 31@-1");
                // Moving item 2 onto item 1 merges inside the bag, and the next call merges the
                // two beside it; both ways must follow the same weights.
                battle.Player.m_mergeBagMgr.MoveBagItem(2, 0);
                battle.Player.m_mergeBagMgr.TryMergeItemOutBag(3, 4);
                // Just one weight is above 0 in each case, so the outcome is certain in spite of
                // the dice: a sword for one cell, a spear for two, or the item that the wallet
                // parameter names. The merge level rises to 2 as in a usual merge.
                Assert.Equal($"{result}2 .. .. ## / .. .. .. ## / ## ## ## ## + {result}2", Show(battle));
            },
            new ComposeRandomChangeCfg
            {
                GridCnt = 3,
                GridOneWeight = oneWeight,
                GridTwoWeight = twoWeight,
                WalletItemWeight = walletWeight,
            },
            Rows.Param(FuncIdDef.WalletItemID, Pearl),
            Rows.Param(FuncIdDef.StarChallengeForceGraphID, 1),
            new StarChallengeChapterConfig
            {
                LibID = 5,
                ChapterID = 1,
                IsRandomMerge = 1,
            }
        );
}
