/*
 * Tests an effect that a sword in the bag has on the weapons beside it, on the gun or on itself.
 * Both tests lay out a sword, a spear and a shell with Put, which numbers them 1, 2 and 3,
 * register the effect with AddEffectFunc and then move the items. The affixes are counted after
 * battle.Run, whereas the link count is read straight after a move.
 */
using static Holm.Battle.Tests.BagBattle;

namespace Holm.Battle.Tests;

/// <summary>A sword does something for the weapons that touch it.</summary>
public sealed class GridEffectTests
{
    /// <summary>
    /// The same number is the BuildID in Run, so the affix and its build change together.
    /// </summary>
    private const uint Affix = 71;
    /// <summary>
    /// 1 puts the affix on the touching weapon, 2 makes the sword count for itself, and 3 gives the
    /// gun one affix for each touching weapon.
    /// </summary>
    private const int Neighbours = 1,
        Itself = 2,
        Gun = 3;
    /// <summary>
    /// 0 ignores the parameter, 1 compares it with the weapon's magic and 3 with its item.
    /// </summary>
    private const int AnyWeapon = 0,
        MagicOf = 1,
        Item = 3;

    /// <summary>
    /// The sword starts at cell 0, a spear at cell 5 and a shell at cell 2, and then they move. How often the spear and the gun have the affix after each step.
    /// </summary>
    [Theory]
    [InlineData(Neighbours, AnyWeapon, 0, "", "0 0")]
    [InlineData(Neighbours, AnyWeapon, 0, "2 1,2 5,2 1", "0 0, 1 0, 0 0, 1 0")]
    [InlineData(Neighbours, AnyWeapon, 0, "2 1,1 -1,1 0", "0 0, 1 0, 0 0, 1 0")]
    [InlineData(Neighbours, MagicOf, Spear, "2 1", "0 0, 1 0")]
    [InlineData(Neighbours, MagicOf, Hook, "2 1", "0 0, 0 0")]
    [InlineData(Neighbours, MagicOf, 0, "2 1", "0 0, 0 0")]
    [InlineData(Neighbours, Item, Spear, "2 1", "0 0, 1 0")]
    [InlineData(Gun, AnyWeapon, 0, "2 1,3 4,1 -1,1 0", "0 0, 0 1, 0 2, 0 0, 0 2")]
    [InlineData(Gun, AnyWeapon, 0, "2 1,2 -1", "0 0, 0 1, 0 0")]
    public void Neighbours_get_it_while_they_touch(int targetType, int trigger, int param, string moves, string expected) =>
        Run(
            battle =>
            {
                // Rows have four cells, so cell 0 touches only 1 and 4. The spear takes two cells,
                // 5 and 6, and starts out of reach; moved to 1 it covers 1 and 2.
                Put(battle, "11@0 21@5 51@2");
                battle.Player.m_bagGridEffectDataMgr.AddEffectFunc(Sword, 1, 1);
                battle.Run();
                var steps = new List<string> { Count(battle) };
                foreach (var move in moves.Split(',', StringSplitOptions.RemoveEmptyEntries))
                {
                    // A move is number and cell, with -1 for out of the bag. In "2 1,3 4,1 -1,1 0"
                    // the spear gives the gun 1, the shell at cell 4 makes it 2, without the sword
                    // it is 0, and its return gives 2 again.
                    battle.Player.m_mergeBagMgr.MoveBagItem(uint.Parse(move.Split(' ')[0]), int.Parse(move.Split(' ')[1]));
                    battle.Run();
                    steps.Add(Count(battle));
                }
                Assert.Equal(expected, string.Join(", ", steps));
            },
            new BattleBagGridEffectCfg
            {
                EffectID = 1,
                TargetType = (uint)targetType,
                TriggerType = (uint)trigger,
                TriggerParam = [param, 0, 0],
                EffectType = 1,
                AffixID = Affix,
            }
        );

    /// <summary>What the sword counts for itself follows its neighbours, and is the same after it has moved.</summary>
    [Fact]
    public void A_weapon_counts_its_neighbours() =>
        Run(
            battle =>
            {
                Put(battle, "11@0 21@4 51@1");
                battle.Player.m_bagGridEffectDataMgr.AddEffectFunc(Sword, 1, 1);
                Assert.Equal((2, 0), (battle.Player.GetGridEffectLinkCnt(1), battle.Player.GetGridEffectLinkCnt(2)));
                battle.Player.m_mergeBagMgr.MoveBagItem(3, 2);
                Assert.Equal(1, battle.Player.GetGridEffectLinkCnt(1));
                // At cell 6 the sword touches the shell at 2 and the spear at 5, so the count
                // rises from 1 to 2.
                battle.Player.m_mergeBagMgr.MoveBagItem(1, 6);
                Assert.Equal(2, battle.Player.GetGridEffectLinkCnt(1));
                battle.Player.m_mergeBagMgr.DeleteItem(battle.Player.GetMergeBagData().AllItemDatas[1]);
                Assert.Equal(1, battle.Player.GetGridEffectLinkCnt(1));
            },
            new BattleBagGridEffectCfg
            {
                EffectID = 1,
                TargetType = Itself,
                EffectType = 2,
                BuffID = 1,
            }
        );

    private static string Count(TestBattle battle) =>
        $"{CountOf(battle, battle.Player.GetBagEntityByUid(2))} {CountOf(battle, battle.Player.PlayerEntity)}";

    /// <summary>
    /// A weapon without an actor counts 0 and reads like one without the affix.
    /// </summary>
    private static int CountOf(TestBattle battle, ActorEntity? actor) =>
        actor == null
            ? 0
            : battle.Player.m_affixDataMgr.m_listAllAffixDatas.Count(affix =>
                affix.AffixID == Affix && affix.ThisActorIdOnly == actor.ActorID
            );

    /// <summary>The four cells around one.</summary>
    private static void Run(Action<TestBattle> test, BattleBagGridEffectCfg effect) =>
        BagBattle.Run(
            test,
            effect,
            new BattleBagGridAreaCfg
            {
                AreaID = 1,
                GraphData = "3010111010",
                LinkGraphStartIdx = 4,
            },
            new BuildConfig { BuildID = Affix }
        );
}
