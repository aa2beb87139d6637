/*
 * Checks where items beside the bag come from, what a refresh costs and what becomes of the items
 * it replaces. s_swords and WithLibraries make the draws predictable: a refresh brings one sword,
 * shown as 11, and an advert one spear, shown as 21. Tests send commands and let the battle run,
 * or call m_mergeBagMgr directly where they need no command. They compare gold, item counts or the
 * text from Show, in which items beside the bag follow a plus sign.
 */
using static Holm.Battle.Tests.BagBattle;

namespace Holm.Battle.Tests;

/// <summary>How items come to lie beside the bag, and what that costs.</summary>
public sealed class SupplyTests
{
    /// <summary>
    /// One item per draw and one kind per library leave nothing to chance. Another draw in a
    /// library or a higher count would upset the exact texts and counts expected below.
    /// </summary>
    private static readonly BProtoBaseStruct[] s_swords =
    [
        Rows.Param(FuncIdDef.BattleRandomBagWeaponCnt, 1),
        Group(1),
        Draw(1, Sword),
        Group(2, library: 2),
        Draw(2, Spear),
        Group(3, library: 3),
        Draw(3, Hook),
    ];

    /// <summary>Free refreshes go first, and nobody loses items for a refresh that can't be paid.</summary>
    [Fact]
    public void Refreshes_cost_gold_once_the_free_ones_are_used() =>
        Run(
            WithLibraries,
            param => param.m_battlePlayerCreateParam[0].FreeRandomCnt = 1,
            battle =>
            {
                // The first two clicks are free, the next two take 10 each, and the fifth finds
                // only 5 and is refused.
                battle.Player.Gold = 25;
                Assert.Equal(
                    [25, 25, 15, 5, 5],
                    Enumerable
                        .Range(0, 5)
                        .Select(_ =>
                        {
                            battle.Input.SendGenNextBagItemsCmd(battle.Player);
                            battle.Run();
                            return battle.Player.Gold;
                        })
                );
                // Item 1 came with the stage and the four refreshes that went through brought 2 to
                // 5. A refused click that still drew would have led to 6.
                Assert.Equal(5u, battle.Player.GetMergeBagData().AllOutBagItemDatas.Single().uid); // the first came with the stage
            },
            s_swords
        );

    [Fact]
    public void Adverts_bring_items_of_their_own_as_often_as_the_battle_allows() =>
        Run(
            WithLibraries,
            param => param.AddFreqLimitCfg(new BattleFreqLimitCfg { key = 6, maxValue = 1 }),
            battle =>
            {
                // The first advert replaces the sword with a spear from its own library.
                battle.Input.SendADRandomBagCmd(battle.Player);
                battle.Run();
                Assert.EndsWith("## + 21", Show(battle));
                var item = battle.Player.GetMergeBagData().AllItemDatas[0];
                battle.Input.SendADRandomBagCmd(battle.Player);
                battle.Run();
                // The limit of 1 is used up, so the very same object must still lie there. An
                // equal new spear would not do.
                Assert.Same(item, battle.Player.GetMergeBagData().AllItemDatas[0]);
                // Adverts do not use up a free refresh.
                Assert.Equal(1, battle.Player.m_mergeBagMgr.FreeRefreshCnt);
            },
            s_swords
        );

    /// <summary>Nobody loses what an advert or a task has brought without having said so; a draw is merely an offer.</summary>
    [Fact]
    public void What_was_won_belongs_to_the_player() =>
        Run(
            WithLibraries,
            param => param.AddFreqLimitCfg(new BattleFreqLimitCfg { key = 6, maxValue = 1 }),
            battle =>
            {
                // The list is fetched once and read again after the changes, so it shows what the
                // bag holds by then.
                var beside = battle.Player.GetMergeBagData().AllOutBagItemDatas;
                Assert.Equal(BagItemClaim.Offered, beside.Single().Claim);
                // The advert replaces the offered sword. What the task adds afterwards joins the
                // advert's item instead of replacing it, which makes two.
                battle.Player.m_mergeBagMgr.GenNextItemGrop(true, true, false);
                battle.Player.m_mergeBagMgr.BattleTaskAddItem(1, 1);
                Assert.Equal([BagItemClaim.Own, BagItemClaim.Own], beside.Select(static item => item.Claim));
            },
            s_swords
        );

    /// <summary>Two treasures and a sword go with the refresh; the pool takes what they are worth to it.</summary>
    [Fact]
    public void Discarded_items_are_worth_something() =>
        Run(
            WithLibraries,
            _ => { },
            battle =>
            {
                // Only the two treasures beside the bag are sold, 2 × 25 = 50 gold with one event
                // for each. The one in cell 0 stays and pays nothing.
                Put(battle, "61@-1 61@-1 61@0 11@-1");
                battle.Input.SendGenNextBagItemsCmd(battle.Player);
                battle.Run();
                Assert.Equal((50, 0), (battle.Player.Gold, battle.Player.GetWishPoolEnergy()));
                Assert.Equal("61 .. .. ## / .. .. .. ## / ## ## ## ## + 11", Show(battle));
                Assert.Equal(2, battle.Heard.Count(heard => heard == EntityVisualEvent.PLAYER_RECOVERY_TREASURE_ADD_GOLD));
            },
            [.. s_swords, new GoldMatchBootyConfig { ItemID = Pearl, Price = 25 }]
        );

    /// <summary>The weapon kept from the last battle comes with the first refresh; bullets become those of the gun.</summary>
    [Theory]
    [InlineData(Spear, " + 11 + 22")]
    [InlineData(Shell, " + 11 + 82")]
    public void A_kept_weapon_comes_back(int kept, string beside) =>
        Run(
            WithLibraries,
            param =>
                param.m_battlePlayerCreateParam[0].BattleAfterKeepWeapon = new BattleAfterKeepWeaponData { WeaponID = kept, WeaponLv = 2 },
            battle => Assert.EndsWith("##" + beside, Show(battle)),
            [
                .. s_swords,
                new BattleBagItemConfig
                {
                    ItemID = 8,
                    ItemType = 3,
                    LinkID = 0,
                    GraphDataID = 1,
                },
            ]
        );

    [Fact]
    public void Every_third_refresh_brings_a_weapon() =>
        Run(
            WithLibraries,
            _ => { },
            battle =>
            {
                // Each refresh draws one sword, and the third and sixth add a hook. The count
                // falls back to 1 afterwards because the next refresh clears the hook away as
                // well.
                battle.Player.m_mergeBagMgr.AddGPSkillEveryRandomXAddWeaponData(
                    new GPSkillEveryRefreshXTimesAddWeaponParam
                    {
                        randomX = 3,
                        weaponId = Hook,
                        weaponLv = 2,
                    }
                );
                battle.Player.m_mergeBagMgr.AddGPSkillEveryRandomXAddWeaponData(
                    new GPSkillEveryRefreshXTimesAddWeaponParam { weaponId = Hook, weaponLv = 2 }
                ); // 0: never
                // Far more than the 60 that six refreshes at 10 each could take.
                battle.Player.Gold = 1000;
                Assert.Equal(
                    [1, 1, 2, 1, 1, 2],
                    Enumerable
                        .Range(0, 6)
                        .Select(_ =>
                        {
                            battle.Player.m_mergeBagMgr.GenNextItemGrop(false, false, false);
                            return battle.Player.GetMergeBagData().AllItemDatas.Count;
                        })
                );
            },
            s_swords
        );

    /// <summary>Every level from 1 on, and never one that no item has.</summary>
    [Fact]
    public void Weapons_of_a_random_level_have_one() =>
        Run(
            WithLibraries,
            _ => { },
            battle =>
            {
                // Comes with every refresh and names neither weapon nor level, so both are left to
                // the draw.
                battle.Player.m_mergeBagMgr.AddGPSkillEveryRandomXAddWeaponData(
                    new GPSkillEveryRefreshXTimesAddWeaponParam { randomX = 1 }
                );
                battle.Player.Gold = 1000;
                var levels = Enumerable
                    .Range(0, 50)
                    .Select(_ =>
                    {
                        battle.Player.m_mergeBagMgr.GenNextItemGrop(false, false, false);
                        // The added weapon comes last, after the sword of the draw.
                        return battle.Player.GetMergeBagData().AllItemDatas[^1].MergeLv;
                    })
                    .ToHashSet();
                // The set has to match exactly: a level 0 or 3 fails, and so does a level that
                // never turned up in 50 draws.
                Assert.Equal([1, 2], levels.Order());
            },
            s_swords
        );

    [Fact]
    public void Merges_may_rise_further() =>
        Run(battle =>
        {
            // The items get the uids 1 to 4 in this order, which the calls below rely on.
            Put(battle, "11@0 11@-1 11@-1 11@-1");
            var bag = battle.Player.m_mergeBagMgr;
            bag.AddGPSkillMergeXLvUpYData(new GPSkillMergeXUpLvYParam { probX = 0, lvUpY = 1 });
            // A chance of 0 adds nothing, so two swords of level 1 make an ordinary level 2.
            bag.MoveBagItem(2, 0);
            bag.AddGPSkillMergeXLvUpYData(new GPSkillMergeXUpLvYParam { probX = 10001, lvUpY = 5 });
            // Now the bonus strikes, and 1 + 1 + 5 would go far beyond the top, so the merge stops
            // at level 3.
            bag.TryMergeItemOutBag(3, 4);
            Assert.Equal("12 .. .. ## / .. .. .. ## / ## ## ## ## + 13", Show(battle)); // the highest level there is
        });

    /// <summary>Purses pay at the beginning of each merge stage.</summary>
    [Fact]
    public void Purses_pay() =>
        Run(
            _ => { },
            param =>
            {
                // Only the purse in cell 0 pays. Its 5 and the player's 2 make 7, half as much
                // again is 10.5, and the fraction is dropped. The purse at -1 would push the sum
                // above 10 if it counted.
                param.m_battlePlayerCreateParam[0].m_baseAttrData.AddGold = 2;
                param.m_battlePlayerCreateParam[0].m_baseAttrData.AddGoldRatio = FP.Half;
                param.m_battlePlayerCreateParam[0].GridItemDatas =
                [
                    new BattleGridItemData
                    {
                        ItemId = 8,
                        MergeLevel = 1,
                        Pos = 0,
                    },
                    new BattleGridItemData
                    {
                        ItemId = 8,
                        MergeLevel = 1,
                        Pos = -1,
                    },
                ];
            },
            battle => Assert.Equal(10, battle.Player.Gold), // (5 + 2) × 1½
            new BattleBagItemConfig
            {
                ItemID = 8,
                ItemType = 5,
                GraphDataID = 1,
            },
            new BattleBagItemMergeCfg
            {
                ItemID = 8,
                mergeLv = 1,
                FuncType = 1,
                FuncParam = [5, 0, 0],
            }
        );

    [Fact]
    public void A_refresh_without_a_library_costs_nothing_and_keeps_the_offer() =>
        Run(
            level => level.BagItemLibId = 404,
            _ => { },
            battle =>
            {
                // A refresh must find its library before it throws the old offer away. There are
                // no rows for 404, so the sword has to stay.
                Put(battle, "11@-1");
                battle.Player.Gold = 100;
                battle.Input.SendGenNextBagItemsCmd(battle.Player);
                battle.Run();
                Assert.Equal((100, 1), (battle.Player.Gold, battle.Player.GetMergeBagData().AllOutBagItemDatas.Count));
            },
            s_swords
        );

    /// <summary>
    /// Ordinary refreshes draw from library 1 and adverts from library 2, so the item itself tells
    /// which way it came.
    /// </summary>
    private static void WithLibraries(LevelBaseConfig level) => (level.BagItemLibId, level.ADBagItemLibID) = (1, 2);
}
