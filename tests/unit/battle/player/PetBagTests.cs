/*
 * Tests the slots in which pets carry weapons, and how weapons pass between them and the bag. The
 * private Run starts a battle with pets 1 and 2 in the slots of the same number and can give them
 * weapons from an earlier stage; two tests with needs of their own call BagBattle.Run directly. Do
 * turns one step of a script into a command and runs the battle, so that a step finds what the one
 * before has done.
 */
using static Holm.Battle.Tests.BagBattle;

namespace Holm.Battle.Tests;

public sealed class PetBagTests
{
    /// <summary>Two swords and a spear lie beside the bag. What the two pets carry afterwards, and what is left there.</summary>
    [Theory]
    [InlineData("put 1 1", "11 --", " + 11 + 21")]
    [InlineData("put 1 1,put 2 1", "12 --", " + 21")] // alike: merged
    [InlineData("put 1 1,put 1 1", "11 --", " + 11 + 21")] // a click too many
    [InlineData("put 1 1,put 3 1", "21 --", " + 11 + 11")]
    [InlineData("put 1 1,out 1", "-- --", " + 11 + 21 + 11")]
    [InlineData("put 1 1,swap 1 2", "-- 11", " + 11 + 21")]
    [InlineData("put 1 1,swap 1 1", "11 --", " + 11 + 21")]
    [InlineData("put 1 1,put 2 2,swap 1 2", "-- 12", " + 21")]
    [InlineData("put 1 1,put 3 2,swap 1 2", "21 11", " + 11")]
    [InlineData("put 1 1,merge 1 2", "-- --", " + 12 + 21")]
    [InlineData("put 1 1,merge 1 3", "11 --", " + 11 + 21")]
    [InlineData("put 1 1,drop 1 0,drop 1 0", "-- --", " + 11 + 21")]
    public void Weapons_move_between_bag_and_pets(string script, string slots, string beside) =>
        Run(
            1,
            battle =>
            {
                // These become numbers 1, 2 and 3. The scripts, and the "put" case in Do, rely on
                // 3 being the spear.
                Put(battle, "11@-1 11@-1 21@-1");
                foreach (var step in script.Split(','))
                    Do(battle, step.Split(' '));
                // A slot with exactly one weapon is shown as item and level, any other as --.
                // Swapping weapons that are alike merges them: after "put 1 1,put 2 2" both slots
                // hold 11, and "swap 1 2" leaves -- and 12, whereas a sword and a spear change
                // places.
                Assert.Equal(
                    slots,
                    string.Join(
                        ' ',
                        battle
                            .Player.GetPetBagDatas()
                            .Select(slot => slot.PetBagWeaponList is [var weapon] ? $"{weapon.ItemID}{weapon.Mergelevel}" : "--")
                    )
                );
                // The open cells are not compared, so the sword that "drop 1 0" lays into cell 0
                // is missing from the text. The second drop finds the slot empty and changes
                // nothing.
                Assert.EndsWith("##" + beside, Show(battle));
                // Actors follow, also those of weapons that have gone.
                battle.Run();
                Assert.Equal(slots.Split(' ').Count(slot => slot != "--"), battle.Player.m_bagWeaponList.Count(weapon => weapon.IsFromPet));
            }
        );

    [Theory]
    [InlineData("put 1 1")]
    [InlineData("put 2 1,merge 1 1")]
    public void A_pet_carries_and_merges_nothing_that_is_locked(string script) =>
        Run(
            1,
            battle =>
            {
                Put(battle, "11@-1 11@-1");
                battle.Player.GetMergeBagData().AllItemDatas[0].CurLockByAd = true;
                foreach (var step in script.Split(','))
                    Do(battle, step.Split(' '));
                // Number 1 must still be there at level 1: taken by the pet it would have left the
                // list, and a merge would have raised or removed it.
                Assert.Contains(battle.Player.GetMergeBagData().AllItemDatas, item => item is { uid: 1, MergeLv: 1 });
            }
        );

    /// <summary>Each merge stage 8 energy come back, at most 60; a merge costs 20 at level 1, and 30 at level 2.</summary>
    [Theory]
    [InlineData(Sword, 30, "12 18, 12 26, 13 4")]
    [InlineData(Sword, 55, "12 40, 13 18, 13 18")]
    [InlineData(Spear, 55, "21 60, 21 60, 21 60")] // not the pet's kind
    public void Pets_raise_their_weapon(int itemId, int energy, string stages) =>
        Run(
            2,
            battle =>
            {
                var slot = battle.Player.GetPetBagData(1)!;
                Assert.Equal(
                    stages,
                    string.Join(
                        ", ",
                        Enumerable
                            .Range(0, 3)
                            .Select(stage =>
                            {
                                // The start of the battle has already worked the skills once, so
                                // stage 0 only reads. From 30 energy that made 38, less 20 for
                                // level 2, leaving 18. The next call gives 26, short of 30; the
                                // one after reaches 34 and leaves 4 at level 3.
                                if (stage > 0)
                                    battle.Player.m_petMergeBagMgr.ProcessPetSkill();
                                // From 55 the 8 more would make 63, but the limit of 60 leaves 40
                                // after the first merge and 18 after the second. At level 3 the
                                // energy stays at 18 as well.
                                return $"{itemId}{slot.PetBagWeaponList[0].Mergelevel} {slot.Energy}";
                            })
                    )
                );
            },
            new BattlePetRunData
            {
                SlotID = 1,
                PetID = 1,
                Energy = energy,
                PetBagWeaponList =
                [
                    new BattlePetBagWeaponData
                    {
                        Uid = 5,
                        ItemID = itemId,
                        Mergelevel = 1,
                    },
                ],
            }
        );

    /// <summary>A team's bag stays open in the fight.</summary>
    [Fact]
    public void A_shell_loads_the_gun_only_while_the_pet_has_it() =>
        BagBattle.Run(
            param => param.m_battlePlayerCreateParam[0].PetDatas = [new BattlePetData { SlotID = 1, PetID = 1 }],
            battle =>
            {
                // The shell's row gets the build before a shell is put down, so that the count of
                // build 70 tells whether the gun is loaded.
                BattleBagCfgMgr.Instance.GetItemMergeCfg(Shell, 1)!.BuildID = 70;
                Put(battle, "51@-1");
                battle.Player.m_petMergeBagMgr.TryOperatePetBag(true, 1, 1, Shell, 1);
                battle.Context.logic.ChangeBattleStageLogic(BattleGamePlayStage.FightStage);
                battle.Player.ReturnBatlle();
                Assert.Equal(1, battle.Player.GetHadBuildCnt(70));
                // Taken away in the middle of the fight, the shell must take its build with it.
                battle.Player.m_petMergeBagMgr.TryOperatePetBag(false, 1, 1, Shell, 1);
                battle.Player.ReturnBatlle();
                Assert.Equal(0, battle.Player.GetHadBuildCnt(70));
            },
            new BuildConfig { BuildID = 70 }
        );

    /// <summary>The pet's weapon has kept its number from the last stage.</summary>
    [Fact]
    public void New_items_dont_take_the_numbers_of_what_pets_carry() =>
        Run(
            2,
            battle =>
            {
                Put(battle, "11@-1");
                // Number 5 belongs to the pet's spear, so the sword gets 5 + 1 and not 1.
                Assert.Equal(6u, battle.Player.GetMergeBagData().AllItemDatas[0].uid);
            },
            new BattlePetRunData
            {
                SlotID = 1,
                PetID = 1,
                PetBagWeaponList =
                [
                    new BattlePetBagWeaponData
                    {
                        Uid = 5,
                        ItemID = Spear,
                        Mergelevel = 1,
                    },
                ],
            }
        );

    /// <summary>Pet 2 has stayed at home since. The sword beside the bag is the first draw, which only the first floor has.</summary>
    [Theory]
    [InlineData(1, " + 11 + 33")]
    [InlineData(2, " + 33")]
    public void The_tower_keeps_what_pets_carried_in_the_last_climb(int floor, string beside) =>
        BagBattle.Run(
            level => (level.Stage, level.BagItemLibId) = (floor, 1),
            param =>
            {
                (param.m_levelLogicType, param.m_startStage) = ((int)LevelLogicType.Tower, floor);
                var player = param.m_battlePlayerCreateParam[0];
                // Pet 1 now sits in slot 2, and pet 3 is new in slot 1. Weapons follow the pet and
                // not the slot, so the spear turns up in slot 2, while the hook, whose pet is not
                // here, lands beside the bag.
                player.PetDatas = [new BattlePetData { SlotID = 1, PetID = 3 }, new BattlePetData { SlotID = 2, PetID = 1 }];
                player.PetBagDatas = [Carrying(1, Spear, 2), Carrying(2, Hook, 3)];
            },
            battle =>
            {
                // A slot becomes one number, ten times the item plus the level: 0 for the empty
                // one and 10 * 2 + 2 = 22 for the spear.
                var carried = battle
                    .Player.GetPetBagDatas()
                    .ConvertAll(slot => slot.PetBagWeaponList.Sum(item => 10 * item.ItemID + item.Mergelevel));
                Assert.Equal([0, 22], carried);
                Assert.Equal(Spear, Assert.Single(battle.Player.m_bagWeaponList).GetWeaponItemId()); // though the bag is empty
                Assert.EndsWith("##" + beside, Show(battle));
            },
            Rows.Param(FuncIdDef.BattleRandomBagWeaponCnt, 1),
            Group(1),
            Draw(1, Sword)
        );

    /// <summary>
    /// The slot gets the pet's number, as the pets sat in the last climb. The weapon's number is 5
    /// + pet, so that two carried weapons differ.
    /// </summary>
    private static BattlePetRunData Carrying(uint pet, int item, int level) =>
        new()
        {
            SlotID = (byte)pet,
            PetID = pet,
            PetBagWeaponList =
            [
                new BattlePetBagWeaponData
                {
                    Uid = 5 + pet,
                    ItemID = item,
                    Mergelevel = level,
                },
            ],
        };

    /// <summary>
    /// The scripts write put item slot, out slot, swap slot slot, merge slot item and drop slot
    /// cell, with items given by number.
    /// </summary>
    private static void Do(TestBattle battle, string[] step)
    {
        // The last word is read as a byte for all steps, though for "merge" and "drop" it is an
        // item or a cell and is read again there. A cell of -1 would therefore throw here.
        var (player, slot) = (battle.Player, byte.Parse(step[^1]));
        switch (step[0])
        {
            case "put":
                battle.Input.SendPetBagOperateCmd(player, true, uint.Parse(step[1]), slot, step[1] == "3" ? (uint)Spear : Sword, 1);
                break;
            case "out":
                // The slot must hold a weapon, as an empty list throws at this index. Number, item
                // and level are read from it, so the step works for whatever the pet carries.
                var weapon = player.GetPetBagData(slot)!.PetBagWeaponList[0];
                battle.Input.SendPetBagOperateCmd(player, false, weapon.Uid, slot, (uint)weapon.ItemID, (uint)weapon.Mergelevel);
                break;
            case "swap":
                battle.Input.SendPetBagExchangeCmd(player, byte.Parse(step[1]), slot);
                break;
            case "merge":
                battle.Input.SendPetBagMergeOutBagCmd(player, byte.Parse(step[1]), uint.Parse(step[2]));
                break;
            case "drop":
                battle.Input.SendPetBagMergeInBagCmd(player, byte.Parse(step[1]), int.Parse(step[2]));
                break;
        }
        battle.Run();
    }

    /// <summary>Two pets, of which the first raises swords.</summary>
    private static void Run(int stage, Action<TestBattle> test, params BattlePetRunData[] slots) =>
        BagBattle.Run(
            level => level.Stage = stage,
            param =>
            {
                // Pet 1 has two stars and the skills of both its rows: the 8 energy a stage come
                // from the first, and the second raises the limit from 40 to 60. Pet 2 has no row.
                var player = param.m_battlePlayerCreateParam[0];
                player.PetDatas =
                [
                    new BattlePetData
                    {
                        SlotID = 1,
                        PetID = 1,
                        Star = 2,
                    },
                    new BattlePetData
                    {
                        SlotID = 2,
                        PetID = 2,
                        Star = 1,
                    },
                ];
                player.PetBagDatas = [.. slots];
            },
            test,
            new PetUpStarConfig
            {
                PetID = 1,
                PetStar = 1,
                PetSkillList = [1, 2, 4, 0],
            },
            new PetUpStarConfig
            {
                PetID = 1,
                PetStar = 2,
                PetSkillList = [3, 0, 0, 0],
            },
            new PetSkillConfig
            {
                SkillId = 1,
                SkillType = 2,
                SkillParam = [0, 1, 0, 1, 0],
            },
            new PetSkillConfig
            {
                SkillId = 2,
                SkillType = 3,
                SkillParam = [40, 0, 0, 0, 0],
            },
            new PetSkillConfig
            {
                SkillId = 3,
                SkillType = 3,
                SkillParam = [60, 0, 0, 0, 0],
            },
            new PetSkillConfig
            {
                SkillId = 4,
                SkillType = 4,
                SkillParam = [0, 8, 0, 0, 0],
            }
        );
}
