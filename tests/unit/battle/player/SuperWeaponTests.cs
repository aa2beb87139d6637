/*
 * Checks which items count as materials for a super weapon and that a merge uses up just those.
 * Run supplies the recipe, the player's right to build the tornado and one pet in slot 1. The
 * tests lay out items with Put, where 12@0 is item 1 of level 2 in cell 0 and -1 is beside the
 * bag, and then merge by command or directly.
 */
using static Holm.Battle.Tests.BagBattle;

namespace Holm.Battle.Tests;

/// <summary>The tornado is built from two swords of level 2 and a spear.</summary>
public sealed class SuperWeaponTests
{
    /// <summary>
    /// In the first row the sword of level 3 stays in the bag, because two of level 2 are there. In
    /// the second the spear of level 1 is taken and that of level 2 left over.
    /// </summary>
    [Theory]
    [InlineData("12@0 13@1 12@-1 21@-1", true, "## + 71")] // the lowest that will do go first
    [InlineData("12@0 12@1 21@4 22@-1", true, "## + 22 + 71")]
    [InlineData("12@0 11@1 21@4", false, "##")]
    [InlineData("12@0 12@1", false, "##")]
    public void Materials_become_a_super_weapon(string items, bool isPossible, string beside) =>
        Run(battle =>
        {
            Put(battle, items);
            Assert.Equal(isPossible, battle.Player.m_mergeBagMgr.GetBattleSuperWeaponEntryMergeList()!.Count == 1);
            // A click too many builds nothing from nothing.
            battle.Input.SendSuperWeaponMergeCmd(battle.Player, Tornado);
            battle.Input.SendSuperWeaponMergeCmd(battle.Player, Tornado);
            battle.Run();
            Assert.EndsWith(beside, Show(battle));
        });

    [Fact]
    public void What_is_locked_is_no_material() =>
        Run(battle =>
        {
            Put(battle, "12@0 12@1 21@-1");
            // The third item is the only spear, so locking it leaves the recipe one part short.
            battle.Player.GetMergeBagData().AllItemDatas[2].CurLockByAd = true;
            Assert.False(battle.Player.m_mergeBagMgr.TryMergeSuperWeapon(Tornado));
        });

    /// <summary>A pet's weapon must have exactly the level.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void Pets_help_out(int mergeLv, bool isPossible) =>
        Run(battle =>
        {
            Put(battle, $"12@0 12@1 2{mergeLv}@-1");
            // Hands the third item to the pet in slot 1. At level 2 the merge must fail and leave
            // the spear with the pet.
            battle.Player.m_petMergeBagMgr.TryOperatePetBag(true, 3, 1, Spear, (uint)mergeLv);
            Assert.Equal(isPossible, battle.Player.m_mergeBagMgr.TryMergeSuperWeapon(Tornado));
            Assert.Equal(isPossible ? 0 : 1, battle.Player.GetPetBagData(1)!.PetBagWeaponList.Count);
        });

    [Fact]
    public void One_weapon_on_a_pet_stands_for_one_only() =>
        Run(battle =>
        {
            Put(battle, "21@0 12@-1");
            battle.Player.m_petMergeBagMgr.TryOperatePetBag(true, 2, 1, Sword, 2);
            // Makes sure that the sword has reached the pet, as the merge below would fail without
            // it too.
            Assert.Single(battle.Player.GetPetBagData(1)!.PetBagWeaponList);
            Assert.False(battle.Player.m_mergeBagMgr.TryMergeSuperWeapon(Tornado));
        });

    /// <summary>
    /// The two swords are separate entries with the spear between them, so each needs a material of
    /// its own.
    /// </summary>
    private static void Run(Action<TestBattle> test) =>
        BagBattle.Run(
            param =>
            {
                param.m_battlePlayerCreateParam[0].BattleSuperWeaponEntryList = [new BattleSuperWeaponEntry { SuperWeaponId = Tornado }];
                param.m_battlePlayerCreateParam[0].PetDatas = [new BattlePetData { SlotID = 1, PetID = 1 }];
            },
            test,
            new SuperWeaponMergeConfig { SuperWeaponID = Tornado, MergeItem = [Part(Sword, 2), Part(Spear, 1), Part(Sword, 2), Part(0, 0)] }
        );

    private static SuperWeaponMergeItem Part(int item, int level) => new() { ID = item, Level = level };
}
