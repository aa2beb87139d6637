/*
 * Checks what each type of gameplay skill gives: attributes for the gun or the weapons, or a
 * single payout of gold, merges or items. Run makes skill 1 from the type and parameters of a
 * case, Select takes it, and the tests then read attack values with Atk or the bag with Show. The
 * attribute library grants one attack each time, so an attack value tells how often it was
 * applied.
 */
using static Holm.Battle.Tests.BagBattle;

namespace Holm.Battle.Tests;

public sealed class GameplaySkillTests
{
    /// <summary>
    /// This is the attribute library and hides the constant of the same name in BagBattle, which
    /// must be written out in full where the item library is meant. Swords is a weapon group that
    /// contains the sword alone.
    /// </summary>
    private const int Library = 1,
        Swords = 5;

    /// <summary>How often the gun, three swords (the last one merged once) and a spear get the attribute, with 250 gold.</summary>
    [Theory]
    [InlineData(3, new[] { Library }, "1 1111")]
    [InlineData(4, new[] { Library }, "1 0000")]
    [InlineData(6, new[] { Library }, "0 1111")]
    [InlineData(9, new[] { Library }, "1 0000")]
    [InlineData(13, new[] { 100, Library, 0 }, "2 0000")]
    [InlineData(13, new[] { 100, Library, 1 }, "1 0000")]
    [InlineData(13, new[] { 300, Library, 0 }, "0 0000")]
    [InlineData(13, new[] { 0, Library, 0 }, "0 0000")]
    [InlineData(14, new[] { Swords, Library, 2 }, "0 2220")]
    [InlineData(15, new[] { Swords, Library }, "0 3330")]
    [InlineData(16, new[] { 2, Library }, "0 0010")]
    [InlineData(17, new[] { Library, 0 }, "0 2222")]
    [InlineData(18, new[] { Swords, Library, 2 }, "0 2222")]
    [InlineData(21, new[] { Sword, Spear, Library, 0 }, "0 0003")]
    [InlineData(21, new[] { Sword, 0, Library, 2 }, "0 2222")]
    public void Attributes_depend_on_what_the_player_has(int type, int[] param, string expected) =>
        Run(
            type,
            param,
            battle =>
            {
                Put(battle, "11@0 11@1 12@2 21@4");
                battle.Run();
                // For type 13 the first parameter is a price: 250 gold at 100 gives 2, at 300
                // gives 0, and a price of 0 gives nothing. Its third parameter caps the result,
                // with 0 for no cap.
                battle.Player.Gold = 250;
                Assert.True(Select(battle));
                battle.Input.SendEndBagStageCmd(battle.Player);
                battle.Run();
                // The gun comes first, then the weapons in the order in which they were put. "0
                // 0010" thus means that the merged sword alone got it.
                Assert.Equal(expected, $"{Atk(battle.Player.PlayerEntity!)} {string.Concat(battle.Player.m_bagWeaponList.Select(Atk))}");
            }
        );

    [Theory]
    [InlineData(3, 1)]
    [InlineData(4, 0)]
    [InlineData(6, 1)]
    public void Later_weapons_get_it_too(int type, int expected) =>
        Run(
            type,
            [Library],
            battle =>
            {
                // Selected while the bag is still empty, so the weapon can get the attribute only
                // when it joins.
                Select(battle);
                Put(battle, "11@0");
                battle.Run();
                Assert.Equal(expected, Atk(battle.Player.m_bagWeaponList.Single()));
            }
        );

    /// <summary>A build that comes back from an earlier stage has paid already.</summary>
    [Theory]
    [InlineData(1, new[] { 30 }, 30, "11 .. .. ## / .. .. .. ## / ## ## ## ##")]
    [InlineData(5, new[] { 1, 1 }, 0, "12 .. .. ## / .. .. .. ## / ## ## ## ##")]
    [InlineData(10, new[] { Spear, 2 }, 0, "11 .. .. ## / .. .. .. ## / ## ## ## ## + 22")]
    [InlineData(10, new[] { 9, 2 }, 0, "11 .. .. ## / .. .. .. ## / ## ## ## ##")] // the player hasn't picked that weapon
    public void Payouts_come_once(int type, int[] param, int gold, string bag) =>
        Run(
            type,
            param,
            battle =>
            {
                Put(battle, "11@0");
                // With false as second argument the skill counts as brought back: it is active but
                // pays nothing, even when the next items come.
                battle.Player.m_gpSkillCtrl.SelectSkill(1, false, true);
                // The item group has no items to draw, so whatever appears beside the bag comes
                // from the skill. Type 10 pays at this point, not on selection.
                battle.Player.m_mergeBagMgr.GenNextItemGrop(true, false, false);
                Assert.Equal((0, "11 .. .. ## / .. .. .. ## / ## ## ## ##"), (battle.Player.Gold, Show(battle)));
                // Now taken as new, the same skill pays.
                Select(battle);
                battle.Player.m_mergeBagMgr.GenNextItemGrop(true, false, false);
                Assert.Equal((gold, bag), (battle.Player.Gold, Show(battle)));
            }
        );

    /// <summary>
    /// Refusal is the returned false; the parameters are left at 0.
    /// </summary>
    [Theory]
    [InlineData(2)]
    [InlineData(8)]
    [InlineData(23)]
    public void Others_are_refused(int type) => Run(type, [], battle => Assert.False(Select(battle)));

    private static bool Select(TestBattle battle) => battle.Player.m_gpSkillCtrl.SelectSkill(1, true, true);

    private static int Atk(ActorEntity actor) => actor.SkillAttr!.GPAttr.AttrData.Atk.AsInt;

    /// <summary>
    /// The parameters are filled up with zeros to four, so a case may name fewer; more than four
    /// would throw. Item 9 is a weapon that exists but isn't picked, which one payout case needs.
    /// </summary>
    private static void Run(int type, int[] param, Action<TestBattle> test) =>
        BagBattle.Run(
            level => level.BagItemLibId = BagBattle.Library,
            _ => { },
            test,
            new GamePlaySkillCfg
            {
                GPSkillId = 1,
                FuncType = type,
                FuncParam = [.. param.Select(value => (FP)value), .. new FP[4 - param.Length]],
            },
            new CommAttrLibConfig
            {
                ID = Library,
                AttrData = [AttributeTests.Impact(ActorAttrDataType.Atk, ActorAttrAddType.ABSOLUTE_VAL, 1), new(), new()],
            },
            new BagWeaponGroupCfg { GroupID = Swords, BagWeaponID = Sword },
            Group(1),
            new BattleBagItemConfig
            {
                ItemID = 9,
                ItemType = 1,
                LinkID = 9,
                GraphDataID = 1,
            }
        );
}
