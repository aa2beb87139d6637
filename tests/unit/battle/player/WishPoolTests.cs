/*
 * Checks wishes: what they cost, what they grant and how energy is earned. Run builds a battle
 * whose pool offers a single option, gives the player 100 energy and empties the bag's lists, then
 * hands the battle to the test. The tests send wish commands, run a frame to have them carried
 * out, and read energy, free wishes, pool level, gold and items from the player. Costs and rewards
 * come from the rows in Run, so the expected strings change with them.
 */
using static Holm.Battle.Tests.BagBattle;

namespace Holm.Battle.Tests;

public sealed class WishPoolTests
{
    /// <summary>
    /// The numbers serve both as option IDs and as option types, since the rows in Run give the
    /// first four options a type equal to their ID. Options 5 and 6 reuse the types Gold and Item.
    /// </summary>
    private const int Gold = 1,
        Library = 2,
        Item = 3,
        Items = 4;

    /// <summary>Wishes with 100 energy at a price of 60, or for free. What is left of energy and free wishes, the level, the gold, and what lies beside the bag.</summary>
    [Theory]
    [InlineData(Gold, 1, 0, "40 0 2 30")]
    [InlineData(Gold, 2, 0, "40 0 2 30")] // the second can't be paid
    [InlineData(Gold, 1, 1, "100 0 1 30")]
    [InlineData(Gold, 2, 1, "40 0 2 60")]
    [InlineData(Item, 1, 0, "40 0 2 0 + 32")]
    [InlineData(Items, 1, 0, "40 0 2 0 + 21 + 21")]
    [InlineData(6, 1, 0, "100 0 1 0")] // a pocket has no place in the full bag
    [InlineData(9, 1, 0, "100 0 1 0")] // there is no such wish
    [InlineData(5, 1, 0, "100 0 1 0")] // nothing for the player's level of it
    public void A_wish_is_granted_for_energy(int option, int wishes, int free, string expected) =>
        Run(
            free,
            option,
            battle =>
            {
                // One that the well doesn't offer.
                battle.Input.SendWishCmd(battle.Player, option % Items + 1);
                // With all twelve cells open there is nothing left for a pocket to unlock. The
                // wish is then refused as a whole: energy stays at 100 and the level at 1.
                if (option == 6)
                    for (var cell = 0; cell < 12; cell++)
                        battle.Player.m_mergeBagMgr.UnlockGrid(cell, 0, 0);
                for (; wishes > 0; wishes--)
                {
                    // Example with two wishes for gold, one of them free: the first takes the free
                    // wish and leaves 100 energy and level 1, the second takes 60 and raises the
                    // level. That gives 40 energy, no free wish, level 2 and 2 × 30 gold.
                    battle.Input.SendWishCmd(battle.Player, option);
                    battle.Run();
                }
                var player = battle.Player;
                // The slice drops the 39 characters that Show writes for the bag itself and keeps
                // what lies beside it. There, + 32 is a hook of merge level 2, and + 21 a spear of
                // level 1.
                Assert.Equal(
                    expected,
                    $"{player.GetWishPoolEnergy()} {player.GetFreeWishCnt()} {player.GetWishPoolLevel()} {player.Gold}{Show(battle)[39..]}"
                );
            }
        );

    [Fact]
    public void Wished_refreshes_draw_elsewhere() =>
        Run(
            0,
            Library,
            battle =>
            {
                battle.Input.SendWishCmd(battle.Player, Library);
                battle.Run();
                battle.Player.Gold = 100;
                // The wish holds for two refreshes, which draw from library 2 with its spear. The
                // third goes back to library 1 and its sword.
                Assert.Equal(
                    [Spear, Spear, Sword],
                    Enumerable
                        .Range(0, 3)
                        .Select(_ =>
                        {
                            battle.Input.SendGenNextBagItemsCmd(battle.Player);
                            battle.Run();
                            // Single holds because one weapon is drawn at a time and a refresh
                            // replaces the one that was left lying.
                            return battle.Player.GetMergeBagData().AllItemDatas.Single().ItemID;
                        })
                );
            }
        );

    /// <summary>Who wishes for better pieces twice in a row has them twice as often.</summary>
    [Fact]
    public void Wished_refreshes_add_up() =>
        Run(
            0,
            Library,
            battle =>
            {
                // Exactly enough for two wishes at 60, so both are paid and nothing remains.
                battle.Player.GetWishPoolData().WishEnergy = 120;
                for (var wishes = 0; wishes < 2; wishes++)
                {
                    battle.Input.SendWishCmd(battle.Player, Library);
                    battle.Run();
                }
                // A wish adds two refreshes to those still open, so two wishes without a refresh
                // in between make 4.
                Assert.Equal((0, 4), (battle.Player.GetWishPoolEnergy(), battle.Player.GetWishPoolData().WishLastBagWeaponCnt));
            }
        );

    /// <summary>An item is worth its own energy times that of its level; levels without one are worth nothing.</summary>
    [Fact]
    public void Discarded_items_fill_the_pool() =>
        Run(
            0,
            Gold,
            battle =>
            {
                // Three swords of merge levels 1, 2 and 3, all beside the bag, where the
                // discarding below finds them.
                Put(battle, "11@-1 12@-1 13@-1");
                battle.Player.m_mergeBagMgr.DelectAllOutBagItem();
                // The sword's own energy is 10. Level 1 has ratio 1 and gives 10, level 2 has
                // ratio 3 and gives 30, and level 3 has no row and gives 0. They are added to the
                // 100 from the start.
                Assert.Equal(100 + 10 + 30, battle.Player.GetWishPoolEnergy());
            }
        );

    /// <summary>A team's time is up, and the pocket still lies beside the bag.</summary>
    [Fact]
    public void A_wished_pocket_waits_for_the_next_packing() =>
        Run(
            0,
            6,
            battle =>
            {
                battle.Input.SendWishCmd(battle.Player, 6);
                battle.Run();
                // Enters the fight stage on the bag directly, while the pocket is still unplaced.
                battle.Player.m_mergeBagMgr.OnFightStageEnter();
                Assert.Contains(Next(battle).Player.GetMergeBagData().AllOutBagItemDatas, item => item.ItemID == Pocket);
            }
        );

    /// <summary>
    /// Both pool levels ask 60 energy and offer the same option, so a second wish meets the same
    /// terms as the first. The zeros leave the other two places of the offer empty.
    /// </summary>
    private static void Run(int freeWishes, int offered, Action<TestBattle> test) =>
        OwnThread.Run(
            NewDriver(level => level.BagItemLibId = 1, chapter => chapter.WishPoolID = 1)
                .Add(
                    new WishPoolConfig
                    {
                        WishPoolID = 1,
                        Level = 1,
                        WishEnergy = 60,
                        OptionID = [offered, 0, 0],
                    },
                    new WishPoolConfig
                    {
                        WishPoolID = 1,
                        Level = 2,
                        WishEnergy = 60,
                        OptionID = [offered, 0, 0],
                    },
                    new WishPoolEnergyConfig { MergeLv = 1, EnergyRatio = 1 },
                    new WishPoolEnergyConfig { MergeLv = 2, EnergyRatio = 3 },
                    Option(Gold, 2, 30, 0),
                    Option(Library, 1, 2, 2),
                    Option(Item, 1, Hook, 2),
                    Option(Items, 1, 2, 2),
                    Option(5, 7, 1, 1),
                    Option(6, 1, Pocket, 1),
                    new WishPoolOptionConfig { OptionID = Gold, Type = Gold },
                    new WishPoolOptionConfig { OptionID = Library, Type = Library },
                    new WishPoolOptionConfig { OptionID = Item, Type = Item },
                    new WishPoolOptionConfig { OptionID = Items, Type = Items },
                    new WishPoolOptionConfig { OptionID = 5, Type = Gold },
                    new WishPoolOptionConfig { OptionID = 6, Type = Item },
                    Rows.Param(FuncIdDef.BattleRandomBagWeaponCnt, 1),
                    Group(1),
                    Draw(1, Sword),
                    Group(2, library: 2),
                    Draw(2, Spear)
                ),
            () =>
            {
                var battle = Start(param =>
                {
                    var player = param.m_battlePlayerCreateParam[0];
                    player.FreeWishCnt = freeWishes;
                    // Gold stands at level 2, which picks the row worth 30. Option 5 is of type
                    // Gold too but has a row for level 7 alone, so a wish for it finds nothing.
                    // The types not listed here use their rows of level 1.
                    player.m_wishPoolOptionLvDataList = [new PlayerWishPoolOptionLvData { OptionType = Gold, OptionLv = 2 }];
                    player.BagWeaponWishPoolData.WishEnergy = 100;
                });
                // Whatever the start dealt out would show up in the expected strings and break the
                // Single above, so both lists are emptied before the test.
                battle.Player.GetMergeBagData().AllItemDatas.Clear();
                battle.Player.GetMergeBagData().AllOutBagItemDatas.Clear();
                test(battle);
            }
        );

    /// <summary>
    /// Builds the reward row of an option at one level. What the parameters mean depends on the
    /// option's type: an amount for gold, an item and its merge level for an item.
    /// </summary>
    private static WishPoolOptionLibCfg Option(int option, int level, params int[] param) =>
        new()
        {
            OptionID = option,
            ID = option,
            Lv = level,
            Weight = 1,
            Param = param,
        };
}
