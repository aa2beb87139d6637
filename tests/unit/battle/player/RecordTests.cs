/*
 * Checks two sets of figures about weapons: the damage booked to each of them and the attack that
 * a screen shows for one lying beside the bag. Each test passes its start parameters, its checks
 * and the config rows it needs to the shared Run of BagBattle. The expected numbers come from
 * those rows, so the two have to be changed together.
 */
using static Holm.Battle.Tests.BagBattle;

namespace Holm.Battle.Tests;

public sealed class RecordTests
{
    /// <summary>Skills of the player have accounts of their own; the gun's is that of its bullets, with everything from earlier stages.</summary>
    [Fact]
    public void Damage_is_booked_where_it_comes_from() =>
        Run(
            param => param.m_battlePlayerCreateParam[0].WeaponItemDamageDatas = [new BattleWeaponDamageData { ItemID = Sword, Damage = 5 }],
            battle =>
            {
                // Skill 21 books its 10 to the shell that was passed along. Skill 22 has another
                // cast type and gets its own entry without an item, 20 + 30 = 50. The sword adds
                // 40 to the 5 it brought, and the total is 45 + 10 + 50 = 105.
                var player = battle.Player;
                player.RecordPlayerDamage(10, Shell, 21);
                player.RecordPlayerDamage(20, Shell, 22);
                player.RecordPlayerDamage(30, Shell, 22);
                player.RecordWeaponDamage(Sword, 40);
                Assert.Equal(
                    [(Sword, 0u, 45L), (Shell, 0u, 10L), (0, 22u, 50L)],
                    player.GetCurWeaponDamageDatas().Select(data => (data.ItemID, data.SkillID, (long)data.Damage))
                );
                Assert.Equal(105L, (long)player.GetTotalDamage());
            },
            new SkillBaseConfg { SkillID = 21, SkillCastType = 2 },
            new SkillBaseConfg { SkillID = 22, SkillCastType = 3 }
        );

    /// <summary>The player's attack of 10, with what a sword of level 3 and its merge level add.</summary>
    [Theory]
    [InlineData(Sword, 2, 10 + 1 + 20)]
    [InlineData(Sword, 1, 10 + 1)]
    [InlineData(Tornado, 1, 10 + 300)]
    [InlineData(Pocket, 1, 0)]
    public void Screens_show_what_a_weapon_would_have(int itemId, int mergeLv, int atk) =>
        Run(
            param =>
            {
                param.m_battlePlayerCreateParam[0].PickWeaponData[0].Lv = 3;
                param.m_battlePlayerCreateParam[0].BattleSuperWeaponEntryList =
                [
                    new BattleSuperWeaponEntry { SuperWeaponId = Tornado, Star = 2 },
                ];
            },
            battle =>
            {
                // At -1 the item lies beside the bag. Merge level 1 has no row below and adds
                // nothing, and the pocket shows 0 rather than the player's 10.
                var item = battle.Player.m_mergeBagMgr.CreateBagItemToBag(itemId, -1, mergeLv)!;
                Assert.Equal(atk, battle.Player.GetTempOutBagItemAttr(item).Atk.AsInt);
            },
            new BagWeaponUpLevelConfig
            {
                WeaponID = Sword,
                Level = 3,
                WeaponImpactData = [Atk(1), Atk(0), Atk(0)],
            },
            new BagWeaponMergeConfig
            {
                WeaponID = Sword,
                mergeLv = 2,
                WeaponImpactData = [Atk(20), Atk(0)],
            },
            new SuperWeaponStarConfig
            {
                SuperWeaponID = Tornado,
                Star = 2,
                WeaponImpactData = [Atk(300), Atk(0), Atk(0)],
            }
        );

    private static ResAttrImpactData Atk(int value) => AttributeTests.Impact(ActorAttrDataType.Atk, ActorAttrAddType.ABSOLUTE_VAL, value);
}
