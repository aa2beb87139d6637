/*
 * Drives a player's bag with random but repeatable commands and checks after each one that items,
 * merged pieces and HP are as they should be. NewBag builds the driver with the config rows the
 * tests share, and OwnThread.Run takes it together with the test body. TakeAlong and TakeAMate
 * equip a single player or a team, Send and Tidy turn draws from a seeded Random into commands,
 * and battle.Run lets them take effect before Check, Worth or the HP is read. Since the Random
 * decides each step, adding or reordering a draw changes every command after it.
 */
using static Holm.Battle.Tests.BagBattle;

namespace Holm.Battle.Tests;

public sealed class RandomPlayTests
{
    /// <summary>
    /// One ID serves the build and each row that HalfAsMuchAgain chains to it, and the wall test
    /// puts the same ID into SelectedBuildIdList, so all of them have to change together.
    /// </summary>
    private const uint Thicker = 9;

    /// <summary>Thousands of commands, sensible or not, in the merge stage and in the fight. Played again they end alike.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Whatever_players_do_the_bag_stays_whole(int seed) =>
        OwnThread.Run(
            NewBag(),
            () =>
            {
                // Both plays run on the same driver and thread, so state that the first leaves
                // behind shows up as a different second result.
                var first = Play(seed);
                Assert.Equal(first, Play(seed));
                // Two plays that go wrong in the same way would still be equal, so the driver's
                // list of exceptions has to be empty as well.
                Assert.Empty(((TestDriver)BattleContext.Driver).Exceptions);
            }
        );

    /// <summary>
    /// A team's battle from wave to wave, in which the time to pack always runs out. Merged pieces and super weapons go only where a command takes them:
    /// into better ones, for new pieces, or away for good.
    /// </summary>
    [Fact]
    public void Nothing_precious_goes_without_a_word() =>
        OwnThread.Run(
            NewBag(stage: 2),
            () =>
            {
                // The seed is fixed, so the command number in the failure message leads back to
                // the same situation on the next run.
                var random = new Random(1);
                var battle = Start(TakeAMate);
                for (var command = 0; command < 10000; command++)
                {
                    // Taken before the stage change and before Next, so both of these must
                    // preserve the pieces too. A piece counts 1 << level: two of level 2 count 4 +
                    // 4 and the level 3 made of them counts 8, so a merge keeps the sum. Pets'
                    // bags are included, so handing a piece to a pet is no loss.
                    var before = Worth(battle.Player);
                    if (command % 100 == 60)
                        battle.Context.logic.ChangeBattleStageLogic(BattleGamePlayStage.FightStage);
                    // Command 99 of each hundred is the change to the next battle instead of a
                    // command. The snapshot is not cleared here, so merged pieces and super
                    // weapons have to come along.
                    if (command % 100 == 99)
                        battle = Next(battle, TakeAMate);
                    else if (!Send(battle, random))
                        before.Clear();
                    // Set to exactly 10 each round, after battle may have been replaced, so that
                    // the new player gets it too.
                    battle.Player.Gold = 10;
                    battle.Run(2);
                    var after = Worth(battle.Player);
                    // More is allowed, because two pieces of level 1 are not counted until they
                    // merge into one of level 2. A kind that is gone counts as 0 and fails, while
                    // a cleared snapshot has nothing to compare and passes.
                    Assert.All(before, kind => Assert.True(after.GetValueOrDefault(kind.Key) >= kind.Value, $"{command}: {kind}"));
                }
            }
        );

    /// <summary>
    /// Three weapons that make the wall stronger, none like another, go everywhere in the bag and with the pets. New ones only would heal. A build from an
    /// earlier stage has them give half as much again.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Tidying_up_leaves_the_wall_as_it_was(bool isTeam)
    {
        var shields = Enumerable
            .Range(1, 3)
            .Select(level => new BattleGridItemData
            {
                ItemId = Shield,
                MergeLevel = level,
                Pos = level - 1,
            })
            .ToList();
        OwnThread.Run(
            NewBag(stage: 2).Add(ShieldRows()).Add(HalfAsMuchAgain()),
            () =>
            {
                // Created outside the loop over the battles, so that each of them sees different
                // commands.
                var random = new Random(1);
                // Counts the rounds in which the maximum stands at 1900, to prove below that the
                // wall really changes while the HP does not.
                var whole = 0;
                for (var battles = 0; battles < 100; battles++)
                {
                    var battle = Start(param =>
                    {
                        (isTeam ? (Action<StartLevelParam>)TakeAMate : TakeAlong)(param);
                        param.m_battlePlayerCreateParam[0].hp = 500;
                        param.m_battlePlayerCreateParam[0].SelectedBuildIdList.Add(Thicker);
                        param.m_battlePlayerCreateParam[0].GridItemDatas = shields;
                    });
                    for (var command = 0; command < 100; command++)
                    {
                        // A team goes on tidying up in the fight.
                        if (command == 50 && isTeam)
                            battle.Context.logic.ChangeBattleStageLogic(BattleGamePlayStage.FightStage);
                        Tidy(battle, random);
                        battle.Run(2);
                        // The maximum may rise and fall as the shields move, but the current HP
                        // must stay at the 500 it started with.
                        Assert.Equal(500, battle.Player.m_hp);
                        whole += battle.Player.m_maxHp == 1900 ? 1 : 0;
                    }
                }
                // Of 10,000 rounds at least 100 must show the maximum of 1900 and at least 100
                // another one. Otherwise the constant HP would prove little, as the shields would
                // hardly have come and gone.
                Assert.InRange(whole, 100, 9900);
            }
        );
    }

    /// <summary>
    /// The rows form a chain: the build names an effect group, the group links to a skill effect,
    /// and that names the attribute library with the ratio of one half. A broken link anywhere
    /// would leave the shields without the bonus.
    /// </summary>
    private static BProtoBaseStruct[] HalfAsMuchAgain() =>
        [
            new BuildConfig { BuildID = Thicker, AffixEffectGroupID = Thicker },
            new AffixEffectGroupCfg
            {
                EffectGroupID = Thicker,
                AffixEffectType = 1,
                AffixEffectLinkID = Thicker,
            },
            new AffixSkillEffectCfg
            {
                SkillEffectId = Thicker,
                AttrTargetType = 1,
                AttrLibraryID = Thicker,
            },
            new CommAttrLibConfig
            {
                ID = Thicker,
                AttrData =
                [
                    AttributeTests.Impact(ActorAttrDataType.BagWeaponAddHPRatio, ActorAttrAddType.ABSOLUTE_VAL, FP.Half),
                    new ResAttrImpactData(),
                    new ResAttrImpactData(),
                ],
            },
        ];

    /// <summary>
    /// Ordinary and advert refreshes both draw from library 1, four items at a time. The super
    /// weapon takes one sword of level 2 and one spear, a sword fewer than in SuperWeaponTests, and
    /// the other two entries of its recipe stay empty. Each test calls this anew and gets rows of
    /// its own.
    /// </summary>
    private static TestDriver NewBag(int stage = 1) =>
        NewDriver(
                level => (level.Stage, level.BagItemLibId, level.ADBagItemLibID, level.RandomSkillPoolID) = (stage, 1, 1, 1),
                chapter => chapter.WishPoolID = 1
            )
            .Add(
                Rows.Param(FuncIdDef.BattleRandomBagWeaponCnt, 4),
                Group(1, 4),
                Group(2),
                Group(3, 2, group => (group.RandomLimit, group.CerTainAppearCnt) = (1, 3))
            )
            .Add(Draw(1, Sword), Draw(1, Spear), Draw(1, Hook), Draw(2, Shell), Draw(2, Pearl), Draw(3, Pocket))
            .Add(
                new WishPoolEnergyConfig { MergeLv = 1, EnergyRatio = 9 },
                new WishPoolConfig
                {
                    WishPoolID = 1,
                    Level = 1,
                    WishEnergy = 50,
                }
            )
            .Add(
                new WishPoolOptionConfig { OptionID = 1, Type = 4 },
                new WishPoolOptionLibCfg
                {
                    OptionID = 1,
                    Lv = 1,
                    Weight = 1,
                    Param = [1, 3],
                }
            )
            .Add(
                new SuperWeaponMergeConfig
                {
                    SuperWeaponID = Tornado,
                    MergeItem = [new() { ID = Sword, Level = 2 }, new() { ID = Spear, Level = 1 }, new(), new()],
                }
            )
            .Add(
                new BattleBagGridAreaCfg
                {
                    AreaID = 1,
                    GraphData = "3010111010",
                    LinkGraphStartIdx = 4,
                },
                new BattleBagGridEffectCfg
                {
                    EffectID = 1,
                    TargetType = 3,
                    EffectType = 1,
                    AffixID = 71,
                }
            )
            .Add(
                new BuildLibraryConfig
                {
                    LibraryID = 1,
                    GroupID = 1,
                    Weight = 1,
                },
                new BuildConfig
                {
                    BuildID = 1,
                    GroupID = 1,
                    Weight = 1,
                    MaxSelectCount = 99,
                }
            );

    private static string Play(int seed)
    {
        var battle = Start(TakeAlong);
        battle.Player.m_bagGridEffectDataMgr.AddEffectFunc(Sword, 1, 1);
        var random = new Random(seed);
        var log = new BattleHashLog();
        for (var command = 0; command < 1500; command++)
        {
            // Commands 0 to 999 fall in the merge stage and the remaining 500 in the fight.
            if (command == 1000)
                battle.Context.logic.ChangeBattleStageLogic(BattleGamePlayStage.FightStage);
            // Gold is only topped up to 10, the price of a refresh in SupplyTests, and anything
            // above that is kept. So paid refreshes go on being possible to the end.
            battle.Player.Gold = Math.Max(battle.Player.Gold, 10);
            Send(battle, random);
            battle.Run();
            Check(battle);
            // Hashing after each command catches plays that part midway and yet end with the same
            // bag.
            log.AddFrame(battle.Context);
        }
        return $"{Show(battle)} {log.Hash}";
    }

    /// <summary>
    /// Pet bags are filled in only when there are none yet, so that weapons already recorded with
    /// the pets are not wiped when a later battle is set up.
    /// </summary>
    private static void TakeAlong(StartLevelParam param)
    {
        var player = param.m_battlePlayerCreateParam[0];
        player.BattleSuperWeaponEntryList = [new BattleSuperWeaponEntry { SuperWeaponId = Tornado }];
        player.PetDatas = [new BattlePetData { SlotID = 1, PetID = 1 }, new BattlePetData { SlotID = 2, PetID = 2 }];
        if (player.PetBagDatas.Count == 0)
            player.PetBagDatas = player.PetDatas.ConvertAll(pet => new BattlePetRunData { SlotID = pet.SlotID, PetID = pet.PetID });
    }

    private static void TakeAMate(StartLevelParam param)
    {
        TakeAlong(param);
        param.m_levelLogicType = (int)LevelLogicType.TeamworkType;
        param.AddPlayerCreateParam(new BattlePlayerCreateParam { roleId = 102, hp = 500 });
    }

    /// <summary>Of each kind what its precious pieces are made of, in pieces of level 1.</summary>
    private static Dictionary<int, int> Worth(BattlePlayer player) =>
        player
            .GetMergeBagData()
            .AllItemDatas.ConvertAll(item => (item.ItemID, item.MergeLv))
            .Concat(player.GetPetBagDatas().SelectMany(pet => pet.PetBagWeaponList).Select(item => (item.ItemID, MergeLv: item.Mergelevel)))
            .Where(item => item.MergeLv > 1 || item.ItemID == Tornado)
            .GroupBy(item => item.ItemID)
            .ToDictionary(kind => kind.Key, kind => kind.Sum(item => 1 << item.MergeLv));

    /// <summary>
    /// Sends one command that moves shields about and then a return to battle. Half of the draws
    /// move a shield within the bag or out of it at -1, the others go to, from or between the two
    /// pets.
    /// </summary>
    private static void Tidy(TestBattle battle, Random random)
    {
        var (input, player, slot) = (battle.Input, battle.Player, (byte)random.Next(1, 3));
        var items = player.GetMergeBagData().AllItemDatas.FindAll(item => item.ItemID == Shield);
        // With all shields on the pets there is none to pick, and a blank item goes into the
        // command instead.
        var item = items.Count == 0 ? new BattleBagItemData() : items[random.Next(items.Count)];
        switch (random.Next(6))
        {
            case < 3:
                input.SendMoveBagItemCmd(player, item.uid, random.Next(-1, 7));
                break;
            case 3:
                input.SendPetBagOperateCmd(player, true, item.uid, slot, (uint)item.ItemID, (uint)item.MergeLv);
                break;
            case 4:
                input.SendPetBagMergeInBagCmd(player, slot, random.Next(7));
                break;
            default:
                // 3 - slot is the other pet: 1 gives 2 and 2 gives 1.
                input.SendPetBagExchangeCmd(player, slot, (byte)(3 - slot));
                break;
        }
        input.SendReturnBattleCmd(player);
        // The right side of |= is evaluated even if the flag is set already, so the number of
        // draws does not depend on the flag.
        foreach (var each in battle.Context.playerMgr.m_listBattlePlayer)
            each.m_isCallRefreshHP |= random.Next(4) == 0; // somebody has chosen a skill
    }

    /// <summary>False for one that may give something precious away.</summary>
    private static bool Send(TestBattle battle, Random random)
    {
        var (input, player, items) = (battle.Input, battle.Player, battle.Player.GetMergeBagData().AllItemDatas);
        var item = items.Count == 0 ? new BattleBagItemData() : items[random.Next(items.Count)];
        // Falls back to the item itself when it has no equal, which makes the merge commands below
        // try to merge an item with itself.
        var twin = items.Find(other => other != item && other.ItemID == item.ItemID && other.MergeLv == item.MergeLv) ?? item;
        // Slots 1 to 3 are drawn although TakeAlong fills only 1 and 2, so some commands name a
        // pet that is not there.
        var slot = (byte)random.Next(1, 4);
        var kind = random.Next(24);
        switch (kind)
        {
            case < 8:
                // -1 means beside the bag, and the highest targets lie beyond the twelve cells
                // that Show prints.
                input.SendMoveBagItemCmd(player, item.uid, random.Next(-1, 14));
                break;
            case < 12:
                input.SendMoveBagItemCmd(player, item.uid, twin.GridIdx);
                break;
            case < 14:
                input.SendOutBagMergeCmd(player, item.uid, twin.uid);
                break;
            case 14:
                input.SendMoveBagGridCmd(player, random.Next(-1, 2), random.Next(-1, 2));
                break;
            case 15:
                input.SendGenNextBagItemsCmd(player);
                break;
            case 16:
                input.SendSellBagItemCmd(player, item.uid);
                break;
            case 17:
                input.SendWishCmd(player, 1);
                break;
            case 18:
                input.SendSuperWeaponMergeCmd(player, Tornado);
                break;
            case 19:
                input.SendPetBagOperateCmd(player, true, item.uid, slot, (uint)item.ItemID, (uint)item.MergeLv);
                break;
            case 20:
                input.SendPetBagMergeInBagCmd(player, slot, random.Next(12));
                break;
            case 21:
                input.SendPetBagExchangeCmd(player, slot, (byte)random.Next(1, 4));
                break;
            case 22:
                input.SendPetBagMergeOutBagCmd(player, slot, item.uid);
                break;
            default:
                input.SendReturnBattleCmd(player);
                break;
        }
        // A refresh, a sale and a super weapon merge may use up precious pieces. The answer
        // depends on the kind of command alone, not on whether it succeeded.
        return kind is not (15 or 16 or 18);
    }

    /// <summary>
    /// Compares the bag's separate records of the same items: the lists, the positions and the
    /// links from the cells.
    /// </summary>
    private static void Check(TestBattle battle)
    {
        var bag = battle.Player.GetMergeBagData();
        // Sorting keeps duplicates, so an item that lies in both lists or in neither is noticed.
        Assert.Equal(
            bag.AllItemDatas.Select(item => item.uid).Order(),
            bag.AllInBagItemDatas.Concat(bag.AllOutBagItemDatas).Select(item => item.uid).Order()
        );
        Assert.Equal(bag.UnlockNum, bag.UnlockGridDataList.Select(cell => cell.GridIdx).Distinct().Count());
        Assert.All(bag.AllOutBagItemDatas, item => Assert.Equal(-1, item.GridIdx));
        var covered = new List<int>();
        var cells = new List<int>();
        foreach (var item in bag.AllInBagItemDatas)
        {
            // An item must still fit where it lies. The call also fills cells with what the item
            // covers there, and each of these has to link back to this very item.
            Assert.True(battle.Player.m_mergeBagMgr.CheckCanMoveBagItem(item, item.GridIdx, cells));
            Assert.All(cells, cell => Assert.Same(item, bag.MapGridItems[cell].LinkBagItem));
            covered.AddRange(cells);
        }
        // The loop only looks at cells that items cover. Equal counts rule out a cell that still
        // links to an item which has gone.
        Assert.Equal(covered.Count, bag.MapGridItems.Count(cell => cell.LinkBagItem != null));
    }
}
