using static Holm.Battle.Tests.BagBattle;

namespace Holm.Battle.Tests;

public sealed class RandomPlayTests
{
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
                var first = Play(seed);
                Assert.Equal(first, Play(seed));
                Assert.Empty(((TestDriver)BattleContext.Driver).Exceptions);
            }
        );

    private static TestDriver NewBag() =>
        NewDriver(
                level => (level.BagItemLibId, level.ADBagItemLibID, level.RandomSkillPoolID) = (1, 1, 1),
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
        var battle = Start(param =>
        {
            var player = param.m_battlePlayerCreateParam[0];
            player.BattleSuperWeaponEntryList = [new BattleSuperWeaponEntry { SuperWeaponId = Tornado }];
            player.PetDatas = [new BattlePetData { SlotID = 1, PetID = 1 }, new BattlePetData { SlotID = 2, PetID = 2 }];
        });
        battle.Player.m_bagGridEffectDataMgr.AddEffectFunc(Sword, 1, 1);
        var random = new Random(seed);
        var log = new BattleHashLog();
        for (var command = 0; command < 1500; command++)
        {
            if (command == 1000)
                battle.Context.logic.ChangeBattleStageLogic(BattleGamePlayStage.FightStage);
            battle.Player.Gold = Math.Max(battle.Player.Gold, 10);
            Send(battle, random);
            battle.Run();
            Check(battle);
            log.AddFrame(battle.Context);
        }
        return $"{Show(battle)} {log.Hash}";
    }

    private static void Send(TestBattle battle, Random random)
    {
        var (input, player, items) = (battle.Input, battle.Player, battle.Player.GetMergeBagData().AllItemDatas);
        var item = items.Count == 0 ? new BattleBagItemData() : items[random.Next(items.Count)];
        var twin = items.Find(other => other != item && other.ItemID == item.ItemID && other.MergeLv == item.MergeLv) ?? item;
        var slot = (byte)random.Next(1, 4);
        switch (random.Next(24))
        {
            case < 8:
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
                input.SendReturnBattleCmd(player, true);
                break;
        }
    }

    private static void Check(TestBattle battle)
    {
        var bag = battle.Player.GetMergeBagData();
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
            Assert.True(battle.Player.m_mergeBagMgr.CheckCanMoveBagItem(item, item.GridIdx, cells));
            Assert.All(cells, cell => Assert.Same(item, bag.MapGridItems[cell].LinkBagItem));
            covered.AddRange(cells);
        }
        Assert.Equal(covered.Count, bag.MapGridItems.Count(cell => cell.LinkBagItem != null));
    }
}
